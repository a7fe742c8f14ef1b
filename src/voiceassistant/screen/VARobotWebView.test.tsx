import {act, render} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import {VA_ROBOT_URL} from '../language/VAUrls';
import {doOpenAssistant} from '../services/NativeInitActions';
import {reducers} from '../state/reducers';
import {doPostMessage} from '../state/VARobotReducer';
import {VARobotWebView} from './VARobotWebView';

playSandbox();

/** A page that lists what it hears. */
const mockHeard: string[] = [];
let mockPage: VAWebViewProps;
jest.mock('../../commonView/BrowserPage/VAWebView', () => {
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react');
  const sn = {
    yuyinzhushou: {
      appCallWebview: (text: string) => {
        const {operation, content} = JSON.parse(text);
        mockHeard.push(operation === 'appQuestion' ? content.question : operation);
      },
    },
  };
  return {
    VAWebView: ({ref, ...props}: VAWebViewProps & {ref: React.Ref<object>}) => {
      mockPage = props;
      useImperativeHandle(ref, () => ({injectJavaScript: (script: string) => new Function('sn', script)(sn)}));
      return null;
    },
  };
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const open = () => {
  const store = createStore(reducers, applyMiddleware(thunk));
  const visit = () => {
    const close = store.dispatch(doOpenAssistant());
    const {unmount} = render(
      <Provider store={store}>
        <VARobotWebView onFailure={() => {}} />
      </Provider>,
    );
    return () => {
      unmount();
      close();
    };
  };
  const post = (...questions: string[]) =>
    act(() => {
      for (const question of questions) {
        store.dispatch(doPostMessage({operation: 'appQuestion', content: {question}}));
      }
    });
  return {visit, post};
};
const load = (url = VA_ROBOT_URL) =>
  act(() => mockPage.onMessage?.({nativeEvent: {url, data: '{"operation":"pageLoaded"}'}}));

beforeEach(() => {
  mockHeard.length = 0;
});

test('the page hears its configuration first, and then all that was asked, once and in order', async () => {
  const {visit, post} = open();
  visit();
  post('甲', '乙');
  load();
  await pass(3000);
  post('丙', `'"\\\n</script>\u2028`);
  expect(mockHeard).toEqual(['initComeFrom', '甲', '乙', '丙', `'"\\\n</script>\u2028`]);
});

test('what was asked in one visit is not asked in the next', async () => {
  const {visit, post} = open();
  const leave = visit();
  post('甲');
  leave();
  visit();
  load();
  await pass(3000);
  expect(mockHeard).toEqual(['initComeFrom']);
});

test('a page of another host is neither heard nor told anything', async () => {
  const {visit, post} = open();
  visit();
  load('https://elsewhere.example/robot');
  await pass(3000);
  expect(mockHeard).toEqual([]);
  load();
  await pass(3000);
  act(() => mockPage.onNavigationStateChange?.({url: 'https://elsewhere.example/'} as never));
  post('甲');
  expect(mockHeard).toEqual(['initComeFrom']);
});
