import {GlobalData} from '../../core/GlobalData';
export const getUrlParam = (url: string): Record<string, string> | null => {
  if (!url.startsWith('http') || !url.includes('?')) return null;
  const out: Record<string, string> = {};
  for (const piece of url.slice(url.indexOf('?') + 1).split('&')) {
    const at = piece.indexOf('=');
    if (at > 0) out[piece.slice(0, at).trim()] = piece.slice(at + 1).trim();
  }
  return out;
};
export const appendingTempUseridCookie = () => `document.cookie="tempUserid=${GlobalData.tempUid}"`;
export const getNativeResultMsg = (code: number) =>
  ({2: '分享取消', 4: '分享成功', 5: '生成图片失败，请重试'})[code] ?? '未知错误，请稍后再试';
