/** A visitor as the manager knows them: under the manager's own name, where there is one, with the chat app's behind it. */
export const nameOf = ({name, remark_name}: {name?: string | null; remark_name?: string | null} = {}) =>
  remark_name ? `${remark_name}(${name ?? ''})` : (name ?? '');
