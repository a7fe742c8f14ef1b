/** What the app's native part keeps on the phone, by name. */
export type Files = {
  save: (name: string, content: Blob) => Promise<void>;
  find: (name: string) => Promise<Blob | undefined>;
  /** Forgets all files whose names begin like this. */
  remove: (beginning: string) => Promise<void>;
};

/** For tests, which have no browser to keep the files. */
export const keepFiles = (): Files => {
  const kept = new Map<string, Blob>();
  return {
    save: async (name, content) => {
      kept.set(name, content);
    },
    find: async (name) => kept.get(name),
    remove: async (beginning) => {
      for (const name of [...kept.keys()].filter((one) => one.startsWith(beginning))) {
        kept.delete(name);
      }
    },
  };
};

const cache = () => caches.open('native files');
const addressOf = (name: string) => `/native-files/${encodeURIComponent(name)}`;

/** Keeps the files in the browser's cache, where they still are on the next visit. */
export const pageFiles: Files = {
  save: async (name, content) => (await cache()).put(addressOf(name), new Response(content)),
  find: async (name) => (await (await cache()).match(addressOf(name)))?.blob(),
  remove: async (beginning) => {
    const files = await cache();
    const found = (await files.keys()).filter(({url}) => url.includes(addressOf(beginning)));
    await Promise.all(found.map((request) => files.delete(request)));
  },
};
