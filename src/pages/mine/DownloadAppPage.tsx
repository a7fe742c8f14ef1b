/*
 * Shows another app's icon and name with a single button that opens the market entry for its
 * package. Everything comes from the `appData` parameter; nothing is loaded or kept in state.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {openUrl} from '../../core/addresses';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type App = {appName?: string; appIcon?: ImageSourcePropType; packageName?: string};

type Params = {
  appData: App;
};

/** Tells that another app isn't installed, and leads to it in the app market. */
export class DownloadAppPage extends BasePage<object, Params> {
  override pageTitle = '下载APP';

  override renderPage() {
    const {appName, appIcon, packageName} = this.getParam('appData', {});
    // The market address is built from the package name, so without one the button would lead
    // nowhere and the page body stays empty.
    if (!packageName) {
      return null;
    }
    // `ImageSourcePropType` also allows an array of sources. Such an icon is left out, and the
    // text and button are shown without it.
    return (
      <View style={styles.page}>
        {appIcon && !Array.isArray(appIcon) ? <Image source={appIcon} style={styles.icon} /> : null}
        <Text style={styles.text}>{`暂未安装"${appName}"`}</Text>
        <WideButton
          text="前往应用市场"
          style={styles.button}
          onPress={() => openUrl(`market://details?id=${encodeURIComponent(packageName)}`)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', paddingHorizontal: 19, backgroundColor: Colors.white},
  icon: {width: 80, height: 80, marginTop: 120, borderRadius: 16},
  text: {marginTop: 20, marginBottom: 40, fontSize: 16, color: Colors.black_262626},
  button: {alignSelf: 'stretch'},
});
