import {GlobalData} from '../../core/GlobalData';
import {downloadAndInstallApk} from '../../core/native/FileManagerModule';
import type {CommonDialog} from '../../tessara/CommonDialog';
import {Toast} from '../../tessara/Toast';
import {NewVersionDialog} from './NewVersionDialog';

/** Offers the new version in the given dialog. */
export const showNewVersionAppDialog = (dialog: CommonDialog | null) => {
  const {versionName, description, url} = GlobalData.newVersionInfo ?? {};
  dialog?.setContentView(
    <NewVersionDialog
      versionCode={versionName}
      newVersionContent={description}
      clickButton={() => {
        dialog.close();
        const address = url?.trim();
        if (address) {
          Toast.show('正在后台下载安装');
          downloadAndInstallApk(address);
        } else {
          Toast.show('暂时无法下载新版本，请稍后再试');
        }
      }}
      clickClose={() => dialog.close()}
    />,
  );
  dialog?.show();
};
