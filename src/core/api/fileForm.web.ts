import type {UploadedFile} from './fileForm';

/** In the browser a chosen file's path is an address that can be read. */
export const fileForm = async ({field, path, name, type}: UploadedFile) => {
  const content = await (await fetch(path)).blob();
  const form = new FormData();
  form.append(field, new File([content], name, {type}));
  return form;
};
