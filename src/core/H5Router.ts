/**
 * The path of each of the server's web pages, by page id. `getH5RouterAndSet` fills it at the start. It has a file of its own
 * because `environment.ts` reads it, and `getH5RouterAndSet` needs `environment.ts`: together they would import each other.
 */
export const h5RouterMap: Partial<Record<string, string>> = {};
