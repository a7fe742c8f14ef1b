import type {Host} from '../../src/core/native/host.types';

export const createZCJSReportModule = (): Host['ZCJSReportModule'] => ({
  shareReportFile: () => {},
  reportFileLength: (_title, _reportId, _userId, answer) => answer(0),
  transferReportData: (_data, _title, _reportId, _tag, _isBase64, _userId, answer) => answer(1),
  reportFileExist: (_fileName, _reportId, _userId, answer) => answer(1),
  deleteReportDir: (_reportId, _userId, answer) => answer(),
  deleteAllReport: (_userId, answer) => answer(),
});
