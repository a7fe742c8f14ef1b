/** Where the server keeps each of its web pages, by page id; asked for at the start. Imports nothing of ours. */
export const h5RouterMap: Partial<Record<string, string>> = {};
