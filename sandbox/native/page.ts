/** Whether the app runs in a browser's page. Tests have none, so whatever needs one fails there. */
export const isPage = typeof document !== 'undefined';

/** Calls `answer` with the result of a task, or with `failure` if the task fails. */
export const answerWith = async <Result>(
  answer: (result: Result) => void,
  failure: Result,
  task: () => Promise<Result>,
) => answer(await task().catch(() => failure));

/** A file's path is an address that can be fetched for as long as the page is open. */
export const pathOf = (content: Blob) => URL.createObjectURL(content);

export const read = async (path: string) => {
  const response = await fetch(path);
  if (!response.ok) {
    throw new Error(`${path}: ${response.status}`);
  }
  return response.blob();
};

/** The file as a text, "data:image/png;base64,…". */
export const dataOf = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = reject;
    reader.readAsDataURL(content);
  });

/** A browser has no photo album and no folders, so files go to its downloads. */
export const download = async (address: string, name: string) => {
  const link = document.createElement('a');
  link.href = pathOf(await read(address));
  link.download = name;
  link.click();
};

/** The host's own short message, near the lower edge. */
export const notice = (text: string) => {
  if (!isPage) {
    return;
  }
  const box = document.createElement('div');
  box.textContent = text;
  box.setAttribute('role', 'status');
  box.style.cssText = `position: fixed; left: 50%; bottom: 96px; transform: translateX(-50%); z-index: 1000;
    width: max-content; max-width: 72%; box-sizing: border-box; padding: 10px 16px; border-radius: 20px;
    background: #2c2f36e6; color: #fff; font: 14px/20px system-ui, sans-serif; text-align: center;`;
  document.body.append(box);
  setTimeout(() => box.remove(), 2500);
};
