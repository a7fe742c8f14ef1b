const known = [
  'Warning: isMounted(...) is deprecated',
  // Browsers have no native module for animations, and need none.
  'Animated: `useNativeDriver` is not supported',
  // Screens pass functions to each other as parameters. That is a problem only for apps that store the navigator's state.
  'Non-serializable values were found in the navigation state',
  // Only in tests: React Native calls itself version 1000.0 there, which the stack navigator takes for an old one.
  'InteractionManager has been deprecated',
  // It still works, and the package that replaces it would be one more native part for the host to link.
  'Clipboard has been extracted from react-native core',
];

/** Whether a warning comes from a library and can't be mended here. */
export const isKnownWarning = (text: string) => known.some((start) => text.startsWith(start));

let platformWarn: typeof console.warn | undefined;

/** Keeps known warnings out of the console. */
export const dropKnownWarnings = () => {
  if (platformWarn) {
    return;
  }
  const warn = console.warn;
  platformWarn = warn;
  console.warn = (...parts: unknown[]) => {
    if (!isKnownWarning(String(parts[0]))) {
      warn(...parts);
    }
  };
};
