/** For what is pressed while somebody types: a browser would take the focus from the field before the press arrives. */
export const keepFocus = {onMouseDown: (event: Event) => event.preventDefault()} as object;
