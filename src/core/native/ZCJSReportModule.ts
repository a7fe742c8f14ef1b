import {isIPhone} from '../../tessara/ScreenMetrics';
import {GlobalData} from '../GlobalData';
import {askHost, tellHost} from './askHost';

/** The host keeps the report files of each user apart. */
const userId = () => GlobalData.userInfo.userId;

/** Whether a title or id from outside may become a part of a file's path: it mustn't lead out of the report's folder. */
export const isFileName = (name: string) => !/^\.?$|[/\\]|\.\./.test(name);

export const shareReportFile = (reportTitle: string, reportId: string) =>
  tellHost('ZCJSReportModule', 'shareReportFile', reportTitle, reportId, userId());

export const reportFileLength = (reportTitle: string, reportId: string, callback: (bytes: number) => void) =>
  askHost('ZCJSReportModule', 'reportFileLength', [reportTitle, reportId, userId()], [0], callback);

/** Stores what a report's web page hands over as the report's file. */
export const transferReportData = (
  reportData: string,
  reportTitle: string,
  reportId: string,
  reportTag: string,
  isBase64: boolean,
  callback: (statusCode: number) => void,
) =>
  askHost(
    'ZCJSReportModule',
    'transferReportData',
    [reportData, reportTitle, reportId, reportTag, isBase64, userId()],
    [1],
    callback,
  );

/** Answers 0 when there is such a file. */
export const reportFileExist = (fileName: string, reportId: string, callback: (code: number) => void) =>
  askHost('ZCJSReportModule', 'reportFileExist', [fileName, reportId, userId()], [1], callback);

/** Only iPhones upload reports; nobody else answers. */
export const uploadReportData = (reportIndex: string, reportId: string, callback: (result: object) => void) => {
  if (isIPhone) {
    askHost('ZCJSReportModule', 'uploadReportData', [reportIndex, reportId, userId()], [{}], callback);
  }
};

export const deleteReportDir = (reportId: string, callback?: () => void) =>
  askHost('ZCJSReportModule', 'deleteReportDir', [reportId, userId()], [], callback);

export const deleteAllReport = (callback?: () => void) =>
  askHost('ZCJSReportModule', 'deleteAllReport', [userId()], [], callback);
