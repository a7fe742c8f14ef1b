/*
 * Renders two MessageCenterBubble cards over a Redux store of their own: a current one with a
 * welcome and no decision block, and a history one with it. Both get the same messages, which vary
 * in model, age and the presence of content and picture.
 */
import {useState} from 'react';
import {ScrollView} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {MessageCenterBubble} from '../../src/voiceassistant/cards/MessageCenterBubble';
import {reducers} from '../../src/voiceassistant/state/reducers';

/**
 * Seconds, not the milliseconds of Date.now. The other ages are subtracted from it: 86,400 is one
 * day, and 9,000,000 is about 104 days.
 */
const now = Math.floor(Date.now() / 1000);
const picture = `${window.location.origin}/pages/covers/收评.svg`;
const MESSAGES = [
  {
    id: 1,
    model: '1',
    name: '投研快讯',
    time: now,
    title: '收评：两市成交额连续三日过万亿，医药板块领涨',
    content: '北向资金全天净流入六十二亿元，其中医药、电子居前；机构认为估值修复仍将延续。',
    artpic: picture,
    recommend: '{"name":"$name怎么样"}',
    style: {stockname: '远岫医药'},
  },
  {
    id: 2,
    model: '2',
    name: '产品提醒',
    time: now - 86_400,
    title: '您关注的产品将于周五开放申购',
    content: '额度有限，请提前联系客户。',
  },
  {
    id: 3,
    model: '2',
    name: '活动',
    time: now - 9_000_000,
    title: '只有标题的消息，也可以写得很长很长，直到第二行才说完',
  },
];
const decision = {
  name: '决策中心',
  time: now,
  title: [
    {name: '龙虎榜', unread: 2},
    {name: '北向资金', unread: 11},
  ],
};

export const Shown = () => {
  // The initializer runs once per mount, so renders keep the same store and its state. The thunk
  // middleware lets components dispatch functions.
  const [store] = useState(() => createStore(reducers, applyMiddleware(thunk)));
  return (
    <Provider store={store}>
      <ScrollView
        style={{backgroundColor: '#f5f5f5'}}
        contentContainerStyle={{padding: 16, paddingTop: statusBarHeight(), gap: 24}}
      >
        <MessageCenterBubble content={{unread: 3, decision: null, messages: MESSAGES, showWelcome: true}} />
        <MessageCenterBubble content={{unread: 12, decision, messages: MESSAGES}} isHistory />
      </ScrollView>
    </Provider>
  );
};
