const known = [
  'Warning: isMounted(...) is deprecated',
  // Browsers have no native module for animations, and need none.
  'Animated: `useNativeDriver` is not supported',
  // Screens pass functions to each other as parameters. That is a problem only for apps that store the navigator's state.
  'Non-serializable values were found in the navigation state',
];

let platformWarn: typeof console.warn | undefined;

/** Keeps warnings out of the console that come from libraries and that we can't mend. */
export const dropKnownWarnings = () => {
  if (platformWarn) {
    return;
  }
  const warn = console.warn;
  platformWarn = warn;
  console.warn = (...parts: unknown[]) => {
    if (!known.some((text) => String(parts[0]).startsWith(text))) {
      warn(...parts);
    }
  };
};
