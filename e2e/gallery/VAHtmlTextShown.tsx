/*
 * Shows what `parse` makes of short HTML answers, all with the same text style.
 */
import {View} from 'react-native';
import {parse} from '../../src/voiceassistant/cards/VAHtmlText';

/**
 * Covers nested tags, entities, line breaks, links and a bare "<" as in MA5<MA10. The texts also
 * serve as keys, so they must differ.
 */
const ANSWERS = [
  '<p>截至昨日收盘，<strong class="name">沪深300指数增强A</strong>近一年收益率<em>+12.35%</em>，同类排名前5%。</p>',
  '第一，看回撤&lt;10%；<br/>第二，看规模&gt;2亿&nbsp;元，或MA5<MA10。<br/><a href="https://host/detail">查看<strong class="b">基金详情</strong></a>',
  '<span>在应用商店里</span><a href="https://host/ios">下载iOS版</a>',
];

export const Shown = () => (
  <View style={{padding: 20, gap: 24}}>
    {ANSWERS.map((answer) => (
      <View key={answer}>{parse(answer, {fontSize: 16, lineHeight: 24, color: '#323232'})}</View>
    ))}
  </View>
);
