import {md5} from 'js-md5';

/** The MD5 digest in hex, by which the statistics and push services know their callers. It protects nothing. */
export const md5str = (text: string): string => md5(text);
