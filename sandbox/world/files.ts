/** The pictures and recordings that the app has sent, by the id that they are given. */
export const createFiles = () => {
  const files: File[] = [];
  return {
    add: (file: File) => String(files.push(file) - 1),
    find: (id: string) => files[Number(id)],
  };
};
