const digit = (template: string) => {
  const random = Math.floor(Math.random() * 16);
  return (template === 'y' ? (random % 4) + 8 : random).toString(16);
};

/**
 * A version-4 UUID. Packages for UUIDs need `crypto`, which the phone's engine doesn't have. `Math.random` is enough, because
 * no secret depends on these ids.
 */
export const newId = () => 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, digit);
