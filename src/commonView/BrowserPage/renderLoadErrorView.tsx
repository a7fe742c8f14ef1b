import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../core/Images';
import {Logger} from '../../core/Logger';
import type {Navigation} from '../../core/navigation';
import {Header} from '../../tessara/Header';
import {Text} from '../../tessara/Text';

/**
 * Draws what stands in place of a page that can't be loaded. If the screen has no title bar (`hideHead`), this draws one with a
 * back arrow. It leaves room for the status bar if the page reaches up there (`hideStatus`).
 */
export const renderLoadErrorView =
  (hideHead: boolean, onRetry: () => void, navigation?: Navigation, hideStatus = false) =>
  () => {
    Logger.log('BrowserPage', 'renderLoadErrorView');
    return (
      <View style={styles.page}>
        {hideHead ? <Header canGoBack hideStatusBar={!hideStatus} navigation={navigation} /> : null}
        <TouchableOpacity style={styles.content} accessibilityRole="button" onPress={onRetry}>
          <Image source={Images.noData} style={styles.picture} />
          <Text style={styles.text}>对不起~你访问的页面出现了错误</Text>
          <Text style={[styles.text, styles.retry]}>重新试试</Text>
        </TouchableOpacity>
      </View>
    );
  };

const styles = StyleSheet.create({
  page: {...StyleSheet.absoluteFill, backgroundColor: '#ffffff'},
  content: {flex: 1, alignItems: 'center'},
  picture: {marginTop: 92},
  text: {marginTop: 16, fontSize: 14, color: '#999999', textAlign: 'center'},
  retry: {color: '#3377FF'},
});
