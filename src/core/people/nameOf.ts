/** A visitor's name: the one that the manager has given them, if any, with the one from the chat app in brackets behind it. */
export const nameOf = ({name, remark_name}: {name?: string | null; remark_name?: string | null} = {}) =>
  remark_name ? `${remark_name}(${name ?? ''})` : (name ?? '');
