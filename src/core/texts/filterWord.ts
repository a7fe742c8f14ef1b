/** A word as product names are searched by: Chinese characters, Latin letters and digits. */
export const filterWord = (text: string) => text.replace(/[^\u4E00-\u9FA5\uF900-\uFA2DA-Za-z0-9]/g, '');
