const handlers: (() => boolean)[] = [];

// We listen for the same event as modal windows do. They hear it first and keep it from us, so that one press doesn't also
// close the screen below.
window.addEventListener('keyup', ({key}) => {
  if (key === 'Escape') {
    [...handlers].reverse().some((handle) => handle());
  }
});

/** The escape key stands in for the phone's back key. */
export const onHardwareBack = (handle: () => boolean) => {
  handlers.push(handle);
  return () => {
    const index = handlers.lastIndexOf(handle);
    if (index >= 0) {
      handlers.splice(index, 1);
    }
  };
};
