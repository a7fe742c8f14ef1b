const known = [
  'Warning: isMounted(...) is deprecated',
  // A browser draws all animations itself.
  'Animated: `useNativeDriver` is not supported',
  // Screens hand each other functions. That only matters to who stores the navigator's state, and nobody does.
  'Non-serializable values were found in the navigation state',
];

let platformWarn: typeof console.warn | undefined;

/** Keeps a warning that libraries cause, and that nobody here can mend, out of the console. */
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
