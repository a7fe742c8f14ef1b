import {isIPhone} from '../../tessara/ScreenMetrics';
import {GlobalData} from '../GlobalData';
import type {Id} from '../ids';
import {askHost, PATIENCE, tellHost} from './askHost';

/** The host keeps the report files of each user apart. */
const userId = () => GlobalData.userInfo.userId;

/** Whether a title or id from outside may become a part of a file's path: it mustn't lead out of the report's folder. */
export const isFileName = (name: string) => !/^\.?$|[/\\]|\.\./.test(name);

export const shareReportFile = (reportTitle: string, reportId: Id) =>
  tellHost('ZCJSReportModule', 'shareReportFile', reportTitle, String(reportId), userId());

export const reportFileLength = (reportTitle: string, reportId: Id, callback: (bytes: number) => void) =>
  askHost(
    'ZCJSReportModule',
    'reportFileLength',
    [reportTitle, String(reportId), userId()],
    [0],
    callback,
    PATIENCE.work,
  );

/** Stores what a report's web page hands over as the report's file. */
export const transferReportData = (
  reportData: string,
  reportTitle: string,
  reportId: Id,
  reportTag: string,
  isBase64: boolean,
  callback: (statusCode: number) => void,
) =>
  askHost(
    'ZCJSReportModule',
    'transferReportData',
    [reportData, reportTitle, String(reportId), reportTag, isBase64, userId()],
    [1],
    callback,
    PATIENCE.largeFile,
  );

/** Answers 0 when there is such a file. */
export const reportFileExist = (fileName: string, reportId: Id, callback: (code: number) => void) =>
  askHost('ZCJSReportModule', 'reportFileExist', [fileName, String(reportId), userId()], [1], callback, PATIENCE.work);

/** Only iPhones upload reports. On other phones `callback` is never called. */
export const uploadReportData = (reportIndex: string, reportId: Id, callback: (result: object) => void) => {
  if (isIPhone) {
    askHost('ZCJSReportModule', 'uploadReportData', [reportIndex, String(reportId), userId()], [{}], callback);
  }
};

export const deleteReportDir = (reportId: Id, callback?: () => void) =>
  askHost('ZCJSReportModule', 'deleteReportDir', [String(reportId), userId()], [], callback, PATIENCE.work);

export const deleteAllReport = (callback?: () => void) =>
  askHost('ZCJSReportModule', 'deleteAllReport', [userId()], [], callback, PATIENCE.work);
