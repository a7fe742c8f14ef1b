const handlers: (() => boolean)[] = [];

// A modal window hears of the key's release first, and keeps it for itself.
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
