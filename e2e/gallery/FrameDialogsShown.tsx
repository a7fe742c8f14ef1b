/*
 * Opens two dialogs from three buttons, through refs to the mounted dialog components. The version
 * dialog is driven by a helper that receives the CommonDialog, the link dialog by its own
 * showDialog method.
 */
import {useRef} from 'react';
import {View} from 'react-native';
import {GlobalData} from '../../src/core/GlobalData';
import {ForwardFairyLinkDialog} from '../../src/pages/home/ForwardFairyLinkDialog';
import {showNewVersionAppDialog} from '../../src/pages/mine/showNewVersionAppDialog';
import {Button} from '../../src/tessara/Button';
import {CommonDialog} from '../../src/tessara/CommonDialog';

// Runs when the module loads, so the version data is in place before a button can be pressed. The
// description carries its own line breaks.
GlobalData.newVersionInfo = {
  versionName: 'V8.16.0',
  description: '1.持仓诊断报告支持导出Word\n2.基金筛选器新增最大回撤条件\n3.修复了若干问题，使用更流畅',
};

const url = 'https://mp.weixin.qq.com/s/zYv5Gx2mQ1dO4h7T6u8w9A';
const title = '央行再度降准，四季度债市还有哪些机会？一文看懂利率下行周期的资产配置';

/** The dialogs of the app's frame. */
export const Shown = () => {
  const dialog = useRef<CommonDialog>(null);
  // Two buttons share this dialog with equal arguments, except that the second adds true at the
  // end.
  const link = useRef<ForwardFairyLinkDialog>(null);
  return (
    <View style={{flex: 1}}>
      <Button text="新版本" onPress={() => showNewVersionAppDialog(dialog.current)} />
      <Button text="复制了链接" onPress={() => link.current?.showDialog(url, title, 't', {} as never)} />
      <Button text="转发精灵中" onPress={() => link.current?.showDialog(url, title, 't', {} as never, true)} />
      <CommonDialog ref={dialog} />
      <ForwardFairyLinkDialog ref={link} useModal />
    </View>
  );
};
