const digit = (template: string) => {
  const random = Math.floor(Math.random() * 16);
  return (template === 'y' ? (random % 4) + 8 : random).toString(16);
};

/** A version-4 UUID. The phone's engine has no `crypto`, on which packages for them stand; nothing secret hangs on these. */
export const newId = () => 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, digit);
