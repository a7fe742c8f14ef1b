const handlers: (() => boolean)[] = [];

window.addEventListener('keydown', ({key}) => {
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
