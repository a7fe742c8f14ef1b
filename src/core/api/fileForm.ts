export type UploadedFile = {
  /** The form's field. */
  field: string;
  /** Where the phone keeps the file. */
  path: string;
  /** The file's name and type, as the server gets them. */
  name: string;
  type: string;
};

/** A form with one file, which the platform reads when it sends the form. */
export const fileForm = async ({field, path, name, type}: UploadedFile) => {
  const form = new FormData();
  form.append(field, {uri: `file://${path}`, name, type} as unknown as Blob);
  return form;
};
