/*
 * Tests the host as it behaves without a browser page: what needs one must answer with a failure,
 * while files are kept in memory and still work. One host and one `emit` mock serve all tests, so
 * saved files and recorded events last from one test to the next. Requests that answer through a
 * callback are turned into promises by `ask`.
 */
import {
  CAPTURE_RESULT_CODE_UNKNOWN_ERROR,
  CONNECT_FAIL,
  DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS,
  FILE_NOT_EXIST,
  GET_PDF_RESULT_CODE_UNKNOWN_ERROR,
  PLAY_FAIL,
  RECORD_FAIL,
  SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR,
  SEND_MESSAGE_FAIL,
  SHARE_RESULT_CODE_UNKNOWN_ERROR,
} from '../../src/core/native/NativeResultCodes';
import {addressOf} from '../addresses';
import {playSandbox} from '../playSandbox';
import {createHost} from './createHost';

playSandbox();

const emit = jest.fn();
const host = createHost({emit});

/**
 * Resolves with all values of the answer as an array, because some requests answer with several. A
 * request that never answers leaves the test waiting until it times out.
 */
const ask = <Answer extends unknown[]>(question: (answer: (...values: Answer) => void) => void) =>
  new Promise<Answer>((resolve) => question((...answer) => resolve(answer)));

const {CaptureModule, FileManagerModule, NativeShareManager, TLIMModule, UserModule, VoiceModule, ZCJSReportModule} =
  host;

// Each row has a name, a request and the first value expected in its answer. For pictures that is
// an empty list, the same as when nothing is chosen.
test.each<[string, (answer: (...values: any[]) => void) => void, unknown]>([
  ['choose pictures', (answer) => UserModule.chooseImage(1, 0, 0, answer), []],
  ['crop', (answer) => UserModule.cropImage('', '/a.png', '', 1, 1, false, answer), {statusCode: 1}],
  ['share', (answer) => NativeShareManager.shareText(0, 'text', answer), SHARE_RESULT_CODE_UNKNOWN_ERROR],
  ['capture', (answer) => CaptureModule.captureView(1, answer), {code: -1}],
  ['capture a web page', CaptureModule.captureWebView, {code: CAPTURE_RESULT_CODE_UNKNOWN_ERROR}],
  ['save a picture', (answer) => CaptureModule.savePic('/a.png', answer), SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR],
  ['record', VoiceModule.startSpeech, RECORD_FAIL],
  ['play', (answer) => VoiceModule.startPlay('1', '/a.wav', answer), PLAY_FAIL],
  ['chat', (answer) => TLIMModule.sendTextMessage('mini_V8801', '您好', answer), SEND_MESSAGE_FAIL],
])('without a browser, the request to %s is answered with a failure', async (_name, question, failure) => {
  const [answer] = await ask(question);
  // Some answers are plain numbers, which `toMatchObject` doesn't accept, so both sides are
  // wrapped in an object. Of an answer that is an object, only the fields in the table are
  // compared.
  expect({answer}).toMatchObject({answer: failure});
});

test('without a server, connecting the chat fails', () => {
  TLIMModule.loginMQTT('528100317', 'app_528100317', 'ims-528100317', '林知远', true);
  // Nothing is awaited before this, so the failure has to be reported during the call itself.
  expect(emit).toHaveBeenCalledWith('status_change', CONNECT_FAIL);
});

test('a PDF has to be downloaded before it can be opened', async () => {
  const url = addressOf('/pages/bulletins/1.pdf');
  expect(await ask((answer) => FileManagerModule.openPdf(url, answer))).toEqual([FILE_NOT_EXIST]);
  expect(await ask((answer) => FileManagerModule.downloadPdf(url, answer))).toEqual([
    DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS,
  ]);
  // The last event raised by the download is the one that must show it as complete.
  const [event, progress] = emit.mock.lastCall;
  expect(event).toBe('updateProgress');
  // `\1` repeats the first number, so "2048/2048" passes and "1024/2048" doesn't.
  expect(progress).toMatch(/^(\d+)\/\1$/);
  // The file has been downloaded, but without a browser it can't be shown.
  expect(await ask((answer) => FileManagerModule.openPdf(url, answer))).toEqual([GET_PDF_RESULT_CODE_UNKNOWN_ERROR]);
});

test('each user has their own report files, until they are deleted', async () => {
  // The text "pdf" is sent as base64 and decoded again when saved, which makes the 3 bytes
  // expected below.
  const save = (user: string) =>
    ask((answer) => ZCJSReportModule.transferReportData(btoa('pdf'), '报告.pdf', '7', '', true, user, answer));
  // The sizes for users a and b, in this order. A file that doesn't exist counts as 0.
  const sizes = () =>
    Promise.all(
      ['a', 'b'].map(async (user) => {
        const [bytes] = await ask((answer) => ZCJSReportModule.reportFileLength('报告.pdf', '7', user, answer));
        return bytes;
      }),
    );
  await save('a');
  expect(await sizes()).toEqual([3, 0]);
  await save('b');
  await ask((answer) => ZCJSReportModule.deleteAllReport('a', answer));
  expect(await sizes()).toEqual([0, 3]);
});
