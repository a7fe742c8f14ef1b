/*
 * Turns a result code of the host into the Chinese text for the user. One table serves sharing,
 * capturing, saving, choosing and downloading, and a code without an entry gets a general text.
 */
import * as Codes from './NativeResultCodes';

/**
 * The keys are the codes' numbers, so these must differ across all groups: of two equal ones, the
 * later text would win.
 */
const messages: Partial<Record<number, string>> = {
  [Codes.SHARE_RESULT_CODE_SHARE_SUCCESS]: '分享成功',
  [Codes.SHARE_RESULT_CODE_USER_CANCELED]: '分享取消',
  [Codes.SHARE_RESULT_CODE_WX_NOT_INSTALL]: '未检测到微信客户端，请安装后重试',
  [Codes.CAPTURE_RESULT_CODE_CAPTURE_SUCCESS]: '生成图片成功',
  [Codes.CAPTURE_RESULT_CODE_UNKNOWN_ERROR]: '生成图片失败，请重试',
  [Codes.SAVE_PIC_RESULT_CODE_SAVE_SUCCESS]: '保存图片成功',
  [Codes.SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR]: '保存失败，请重试',
  [Codes.SAVE_PIC_RESULT_CODE_NO_PERMISSION]: '无法访问相册，请到设置中授予相册权限',
  [Codes.CHOOSE_PIC_RESULT_CODE_NO_ALBUM_PERMISSION]: '无法访问相册，请到设置中授予相册权限',
  [Codes.CHOOSE_PIC_RESULT_CODE_UNKNOWN_ERROR]: '获取图片失败，请重试',
  [Codes.CHOOSE_PIC_RESULT_CODE_USER_CANCELED]: '取消上传',
  [Codes.CHOOSE_PIC_RESULT_CODE_NO_CAMERA_PERMISSION]: '无法访问摄像头，请在设置中授予相机权限',
  [Codes.DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED]: '下载失败，请检查你的网络设置并重试',
  [Codes.DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS]: '下载完成',
};

/** What the user reads when the host has answered with this code. */
export const getNativeResultMsg = (code: number) => messages[code] ?? '未知错误，请稍后再试';
