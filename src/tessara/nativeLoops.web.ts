/** A browser would run an animation that is left to the phone only once. */
export const hasNativeLoops = false;
