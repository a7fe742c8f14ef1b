import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {AppState} from 'react-native';
import {CommonListView} from '../tessara/CommonListView';
import {Text} from '../tessara/Text';
import {BasePage} from './BasePage';
import {getTimeDiff} from './texts/relativeTimes';

const request = jest.fn((_page, _size, done) => done(true, [{id: '1'}]));

/** Shows when it was opened, by itself and in a list that isn't drawn with it. */
class OpenedPage extends BasePage {
  private opened = Date.now();
  private time = () => <Text>{getTimeDiff(this.opened)}</Text>;
  private list = <CommonListView request={request} renderItem={this.time} initRefresh scrollEnabled={false} />;

  override renderPage() {
    return (
      <>
        {this.time()}
        {this.list}
      </>
    );
  }
}

test('whoever comes back to the app after hours reads no "刚刚" any more, and nothing is loaded for that', () => {
  jest.setSystemTime(new Date(2026, 11, 30, 8, 15));
  render(<OpenedPage />);
  expect(screen.getAllByText('刚刚')).toHaveLength(2);
  jest.setSystemTime(new Date(2026, 11, 30, 16, 15));
  act(() => {
    for (const [, turn] of jest.mocked(AppState.addEventListener).mock.calls) {
      turn('active');
    }
  });
  expect(screen.getAllByText('08:15')).toHaveLength(2);
  expect(request).toHaveBeenCalledTimes(1);
});

class AskingPage extends BasePage {
  override pageTitle = '设置';

  override renderPage() {
    return <Text>推送设置</Text>;
  }
}

test('while a question stands, a screen reader finds nothing but the question', () => {
  const page = createRef<AskingPage>();
  render(<AskingPage ref={page} route={{key: 'a', name: 'a'}} />);
  const isRead = (text: string) => screen.queryByText(text, {includeHiddenElements: false}) !== null;
  const heard = () => ['设置', '推送设置', '确定退出登录?'].filter(isRead);
  act(() => page.current?.showTwoBtnDialog(null, '确定退出登录?', '取消', '确定'));
  expect(heard()).toEqual(['确定退出登录?']);
  act(() => page.current?.dimissDialog());
  expect(heard()).toEqual(expect.arrayContaining(['设置', '推送设置']));
});
