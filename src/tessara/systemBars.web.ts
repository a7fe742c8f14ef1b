const height = Number(new URLSearchParams(window.location.search).get('statusBar') ?? 0);

/** The page around the app draws the status bar, and tells its height in the address. It never changes. */
export const systemStatusBarHeight = () => height;
export const useSystemStatusBarHeight = systemStatusBarHeight;
export const watchStatusBar = (_tell: () => void) => () => {};
export const StatusBarWatch = () => null;
