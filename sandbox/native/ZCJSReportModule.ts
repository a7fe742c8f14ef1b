/*
 * Keeps report files by user and report, and shares, measures, checks and deletes them. The user,
 * the report and the title together form a file's name in the shared store, and deleting works by
 * the beginning of that name. Most requests go through `answerWith`, so a task that fails still
 * gets an answer.
 */
import type {Host} from '../../src/core/native/host.types';
import {SHARE_RESULT_CODE_WX_NOT_INSTALL} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';
import {answerWith, download, notice, pathOf} from './page';
import {share} from './share';

const SAVED = 0;
const FAILED = 1;

/**
 * `folderOf('a', '7')` is "reports a/7/" and `folderOf('a')` is "reports a/", the beginning of all
 * names of that user. The closing slash keeps user 1 apart from user 12.
 */
const folderOf = (userId: string, reportId = '') => `reports ${userId}/${reportId && `${reportId}/`}`;

export const createZCJSReportModule = ({files}: Surroundings): Host['ZCJSReportModule'] => {
  const find = (title: string, reportId: string, userId: string) => files.find(folderOf(userId, reportId) + title);

  return {
    shareReportFile: async (title, reportId, userId) => {
      const content = await find(title, reportId, userId);
      if (!content) {
        notice('文件不存在');
      } else if ((await share({files: [new File([content], title, content)]})) === SHARE_RESULT_CODE_WX_NOT_INSTALL) {
        // Reached only if the browser can't share files. After a cancelled or failed share nothing
        // is downloaded.
        await download(pathOf(content), title);
        notice('此浏览器无法分享文件，已下载');
      }
    },
    reportFileLength: (title, reportId, userId, answer) =>
      answerWith(answer, 0, async () => (await find(title, reportId, userId))?.size ?? 0),
    transferReportData: (data, title, reportId, _tag, isBase64, userId, answer) =>
      answerWith(answer, FAILED, async () => {
        // `atob` gives one character for each byte, so the character codes are the file's bytes. A
        // leading "data:…," isn't base64 and has to go first.
        const content = isBase64
          ? Uint8Array.from(atob(data.replace(/^data:.*?,/, '')), (byte) => byte.charCodeAt(0))
          : data;
        await files.save(folderOf(userId, reportId) + title, new Blob([content]));
        return SAVED;
      }),
    reportFileExist: (title, reportId, userId, answer) =>
      answerWith(answer, FAILED, async () => ((await find(title, reportId, userId)) ? SAVED : FAILED)),
    deleteReportDir: (reportId, userId, answer) =>
      answerWith(answer, undefined, () => files.remove(folderOf(userId, reportId))),
    deleteAllReport: (userId, answer) => answerWith(answer, undefined, () => files.remove(folderOf(userId))),
  };
};
