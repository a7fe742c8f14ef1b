import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Image} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {ExamResultPage} from './ExamResultPage';

const play = playSandbox();

const CODE = '/bank/exam/query_check_code';

/** `codes` are the next answers to the question for a code. `sent` is all that the app has sent. */
let codes: object[] = [];
let sent: {path: string; body: any}[] = [];

beforeEach(() => {
  GlobalData.examResultCookie = {};
  sent = [];
  codes = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const path = new URL(request.url).pathname;
    sent.push({path, body: await request.clone().json()});
    const code = path === CODE && codes.shift();
    return code ? Response.json(envelope(code)) : fetch(request);
  };
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const asked = () => sent.filter(({path}) => path === CODE).length;

const picture = () => screen.UNSAFE_getAllByType(Image).find(({props}) => props.source?.headers) as ReactTestInstance;

const open = async () => {
  render(<ExamResultPage navigation={playNavigation().navigation} />);
  await pass();
};

const another = async () => {
  fireEvent.press(screen.getByLabelText('换一张验证码'));
  await pass();
};

test('the picture is loaded with the cookies that came with it and with earlier ones', async () => {
  codes = [
    {icon: 'https://grades.test/code', cookie: {seed: 'a!b!c', site: '1'}},
    {icon: 'https://grades.test/code', cookie: {seed: 'd'}},
  ];
  await open();
  expect(picture().props.source).toMatchObject({cache: 'reload', headers: {Cookie: 'seed=ab!c; site=1; '}});
  await another();
  expect(asked()).toBe(1);

  fireEvent(picture(), 'load', {});
  await another();
  expect(sent.at(-1)?.body).toEqual({cookies: {seed: 'a!b!c', site: '1'}});
  expect(picture().props.source.headers).toEqual({Cookie: 'seed=d; site=1; '});
});

test('after three pictures in a row that fail to load, or an answer without one, no other is fetched', async () => {
  await open();
  for (const count of [2, 3, 3]) {
    fireEvent(picture(), 'error', {});
    await pass();
    expect(asked()).toBe(count);
  }
  codes = [{icon: '', cookie: {}}];
  await another();
  await another();
  expect(asked()).toBe(5);
});

test('a wrong code removes the last grades, and each query needs a new picture', async () => {
  await open();
  const query = async (code?: string) => {
    fireEvent(picture(), 'load', {});
    fireEvent.changeText(screen.getByPlaceholderText('请输入18位身份证号'), ' 110101 19900307 851X');
    fireEvent.changeText(screen.getByPlaceholderText('请输入验证码'), code);
    fireEvent.press(screen.getByText('查询'));
    await pass();
  };
  await query(GlobalData.examResultCookie.gradecode);
  expect(sent.find(({path}) => path.endsWith('query_grade_info'))?.body.card_no).toBe('11010119900307851X');
  expect(screen.getByText('考生姓名')).toBeOnTheScreen();
  expect(screen.getByPlaceholderText('请输入验证码').props.value).toBe('');
  expect(asked()).toBe(2);

  await query('wrong');
  expect(screen.queryByText('考生姓名')).toBeNull();
  expect(asked()).toBe(3);
});
