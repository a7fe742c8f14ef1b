/** A browser sends a click after a drag with the mouse. A phone doesn't. */
export const swallowClick = () => {};
