/** A long name's first ten characters, for a line that has room for little more. */
export const shortName = (name: string) => (name.length > 10 ? `${name.slice(0, 10)}...` : name);
