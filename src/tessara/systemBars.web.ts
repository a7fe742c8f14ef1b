/** The page around the app draws the status bar, and tells its height in the address. */
export const systemStatusBarHeight = Number(new URLSearchParams(window.location.search).get('statusBar') ?? 0);
