/*
 * Shows the title bar of web pages on a blue background, which makes transparent parts visible:
 * with a long title, a subtitle, no title, or no status bar.
 */
import {View} from 'react-native';
import {WebTitleBar} from '../../src/commonView/BrowserPage/WebTitleBar';
import {Text} from '../../src/tessara/Text';

/**
 * One element can be used in several bars, because it holds no state.
 */
const share = <Text style={{fontSize: 16, color: '#1379ff'}}>分享</Text>;

export const Shown = () => (
  <View style={{flex: 1, gap: 16, backgroundColor: '#5C98FF'}}>
    <WebTitleBar title="意见反馈" rightView={share} />
    <WebTitleBar title="启衡稳健收益债券型证券投资基金B类份额" subTitle="980008" rightView={share} />
    <WebTitleBar hideBaseLine />
    <WebTitleBar title="在页面上" topStyle={{opacity: 0}} titleStyle={{color: '#fff'}} blackType hideBaseLine />
    <WebTitleBar title="状态栏以下" hideStatus />
  </View>
);
