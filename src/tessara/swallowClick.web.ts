const swallow = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

/** The browser sends a click after a drag with the mouse: what was dragged must not open. Call it as the drag ends. */
export const swallowClick = () => {
  window.addEventListener('click', swallow, {capture: true, once: true});
  setTimeout(() => window.removeEventListener('click', swallow, {capture: true}), 30);
};
