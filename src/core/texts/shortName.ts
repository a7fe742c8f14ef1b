/** A long name's first characters, for a line that has room for little more. No emoji is cut in half. */
export const shortName = (name: string, most = 10) => {
  const characters = [...name];
  return characters.length > most ? `${characters.slice(0, most).join('')}...` : name;
};
