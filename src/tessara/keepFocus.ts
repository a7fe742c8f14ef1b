/** For what is pressed while somebody types: a phone leaves the keyboard up by itself. */
export const keepFocus: object = {};
