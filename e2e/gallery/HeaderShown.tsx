/*
 * Stacks headers that differ in title length, subtitle, colours, separator and custom left, middle
 * and right views, so that their layouts can be compared on one screen.
 */
import {ScrollView, View} from 'react-native';
import {Header} from '../../src/tessara/Header';
import {Text} from '../../src/tessara/Text';

/**
 * goBack does nothing, so a header that calls it leaves the page where it is. The object is made
 * once and shared by the first three headers.
 */
const navigation = {goBack: () => undefined};

/**
 * The grey background makes the edges of the headers and the gaps of 12 visible. The last header
 * replaces the title with a view of its own.
 */
export const Shown = () => (
  <ScrollView style={{backgroundColor: '#F5F5F7'}} contentContainerStyle={{gap: 12}}>
    <Header title="客户分析" canGoBack navigation={navigation} />
    <Header title="公募基金" canGoBack navigation={navigation} hideSeparator rightView={<Text>管理</Text>} />
    <Header title="持仓诊断" subTitle="数据更新至 2026-12-21" canGoBack navigation={navigation} />
    <Header title="交易提醒" subTitle="行情服务中断" subTitleStyle={{color: '#FF4931'}} />
    <Header title="南方中证五百交易型开放式指数证券投资基金联接基金" canGoBack rightView={<Text>分享</Text>} />
    <Header
      title="超级比赛"
      titleStyle={{color: '#ffffff', fontSize: 17}}
      backgroundStartColor="#3377FF"
      backgroundEndColor="#1F61FB"
      hideStatusBar
    />
    <Header
      leftView={<Text style={{marginLeft: 15}}>取消</Text>}
      titleView={
        <View style={{flexDirection: 'row', gap: 24}}>
          <Text style={{fontWeight: '600'}}>产品</Text>
          <Text>客户</Text>
        </View>
      }
      rightView={<Text style={{color: '#3377ff'}}>完成</Text>}
    />
  </ScrollView>
);
