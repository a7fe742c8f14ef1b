/** The web pages that the servers keep for the app, with their titles. */
export const PAGES: Record<string, string> = {
  'aicard/main': '财富微店',
  feedback: '意见反馈',
};
