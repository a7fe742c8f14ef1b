/** Browsers measure what they draw: the page's own font stays. */
export const usePlainFont = (): {fontFamily?: string} | undefined => undefined;
