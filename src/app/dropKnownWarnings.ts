const known = 'Warning: isMounted(...) is deprecated';

let platformWarn: typeof console.warn | undefined;

/** Keeps a warning that libraries cause, and that nobody here can mend, out of the console. */
export const dropKnownWarnings = () => {
  if (platformWarn) {
    return;
  }
  const warn = console.warn;
  platformWarn = warn;
  console.warn = (...parts: unknown[]) => {
    if (!String(parts[0]).startsWith(known)) {
      warn(...parts);
    }
  };
};
