/** Whether the phone itself repeats an animation, however busy the app is. */
export const hasNativeLoops = true;
