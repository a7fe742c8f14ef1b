import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {Overlay} from '../../tessara/Overlay';
import {CustomerRemarkPage} from './CustomerRemarkPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

/** Opens the page for a visitor who is called 老王. */
const open = () => {
  const [visitor] = play.world().managers[0].visitors;
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'CustomerRemarkPage', params: {visitorId: visitor?.id, remark: '老王'}};
  render(
    <>
      <CustomerRemarkPage navigation={navigation} route={route} />
      <Overlay />
    </>,
  );
  const save = async (remark: string) => {
    fireEvent.changeText(screen.getByPlaceholderText('添加备注名'), remark);
    fireEvent.press(screen.getByText('保 存'));
    await pass();
  };
  return {visitor, navigation, save};
};

test.each([
  ['王 芳', '禁止输入表情或空格'],
  ['王芳😀', '禁止输入表情或空格'],
  ['一二三四五六七八九十一', '最多10个字符'],
])('the name %s is not sent', async (remark, reason) => {
  const {visitor, save} = open();
  const before = visitor?.remarkName;
  await save(remark);
  expect(screen.getByText(reason)).toBeOnTheScreen();
  expect(visitor?.remarkName).toBe(before);
});

test('a name that could not be saved stays for another try, and an empty one removes it', async () => {
  const {visitor, navigation, save} = open();
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  await save('一二三四五六七八九十');
  expect(screen.getByText('保存失败，请稍后再试')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('一二三四五六七八九十')).toBeOnTheScreen();
  expect(navigation.goBack).not.toHaveBeenCalled();

  play.fetch = fetch;
  await save('一二三四五六七八九十');
  expect(visitor?.remarkName).toBe('一二三四五六七八九十');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  await save('');
  expect(visitor?.remarkName).toBe('');
});
