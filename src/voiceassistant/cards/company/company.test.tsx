/*
 * Draws answers about a company and compares what can be read on the screen with whole texts, so
 * that a word that is added, lost or moved makes a test fail. `company` draws the full answer with
 * section names and links, `section` the bare sections. `shown` draws a bare section and cuts the
 * title off, which leaves the text of the section itself. The last test also taps names and draws
 * the answer again, to see what is remembered.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {aboutStock, pieces} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer, said} from '../../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../../core/events';
import {JUMP_BROWSER} from '../../state/chatEvents';

const draw = (answer: object) => drawAnswer(answer, {showFeedBackView: false});
const company = (data: object) => aboutStock({show_type: 'ften', data});
/** The sections alone, without their names and links. */
const section = (data: object) => pieces({show_type: 'ften1', data});
/**
 * The space at the end belongs to it: `shown` cuts it off with the title, so expected texts begin
 * with the first word of the section.
 */
const TITLE = '远岫医药 600888 78.88 +2.35% ';
const shown = (data: object) => {
  draw(section(data));
  return said().replace(TITLE, '');
};
/**
 * The text must stand on the screen exactly once, as `getByText` throws otherwise.
 */
const colourOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;

test('each section has its name and a link to more, and a profile is shown without other sections', () => {
  const opened = jest.fn();
  const subscription = hearEvent(JUMP_BROWSER, ({url}) => opened(new URL(url).pathname));
  // `concept` is empty but still gets its section, filled with 无, while `main`, which is null,
  // gets none.
  const data = {bonus: {report: '2023年报', process: '不分配'}, other: {}, main: null, concept: {}};
  draw(company(data));
  expect(said()).toBe(
    `${TITLE}分红融资 2023年报 不分配 查看更多 概念题材 无 最相关概念 无 题材要点 无 龙头股 查看更多`,
  );
  for (const more of screen.getAllByText('查看更多')) {
    fireEvent.press(more);
  }
  // One link for each of the two sections, in their order on the screen. Only the paths are
  // compared, as `pathname` leaves out host and query.
  expect(opened.mock.calls).toEqual([['/mobile/600888/bonusn.html'], ['/mobile/600888/conceptn.html']]);
  subscription.remove();

  // The same data again, so the bonus and concept sections would be back if the profile didn't
  // replace them.
  draw(company({...data, profile: {area: '浙江省'}}));
  expect(said()).toBe(`${TITLE}公司资料 所属区域 浙江省 所属行业 -- 主营业务 --`);
});

test.each<[string, object, string]>([
  [
    'no shareholders',
    {},
    '总股本 -- 流通股本 -- 股东人数 -- 第一大股东 -- 前十大股东占比 -- 机构投资者占比 无机构持仓',
  ],
  [
    'shareholders',
    {
      zgb: {value: 12.3, unit: '亿'},
      ltgb: 0,
      gdrs: {value: 5, unit: '万'},
      rsbh: '减少3%',
      flash: [{name: '甲'}],
      dydgd: '乙',
      jgcgbl: 35.2,
      jgcgjs: 8,
    },
    '总股本 12.3亿 流通股本 0 股东人数 5万较上期减少3% 第一大股东 甲 前十大股东占比 -- 机构投资者占比 35.2%(8家)',
  ],
  [
    'half of it',
    {gdrs: '5万', flash: [], dydgd: '乙', jgcgbl: '35.2'},
    '总股本 -- 流通股本 -- 股东人数 5万 第一大股东 乙 前十大股东占比 -- 机构投资者占比 35.2%',
  ],
])('a company with %s', (_, holder, text) => {
  // A zero is a figure and reads 0, a missing field reads --. The first name in `flash` goes
  // before `dydgd`, which counts only if `flash` is empty: 甲 in the second row, 乙 in the third.
  expect(shown({holder})).toBe(text);
});

test('a holding has the colour of its change, also where its size is unknown', () => {
  const period = (rate: unknown, change?: unknown) => ({
    enddatename: '年报',
    total: {num: 3, stock: null, rate, change},
  });
  // Three periods go in and two come out, so the rate of 1 must not appear. A change of 0 is
  // coloured like a rise, not like a fall.
  const position = {info: [period('12.5', '-3'), period(13.5, 0), period(1, 1)]};
  expect(shown({position})).toBe('报告期 年报 年报 机构数量(家) 3 3 累积持股(股) 0 0 持仓比例(%) 12.5 13.5');
  expect(['12.5', '13.5'].map(colourOf)).toEqual(['#009900', '#e93030']);
  expect(shown({position: {info: [period('--', -1)]}})).toContain('持仓比例(%) -- --');
  expect(shown({position: {}})).toBe('报告期 -- -- 机构数量(家) 0 0 累积持股(股) 0 0 持仓比例(%) 0 0');
});

test('a manager’s figures lose the unit that the header names, and no other', () => {
  // The header says 万股, so 9.50万股 becomes 9.50, but 1.2亿股 keeps its unit, as it would otherwise
  // read as 1.2万. The null in between gets no row.
  const manager = [{name: '王一', hold: '9.50万股', salary: '120'}, null, {hold: '1.2亿股', salary: ''}];
  expect(shown({manager})).toBe('名字、职务 持股数(万股) 薪酬(万元) 王一 -- 9.50 120 -- -- 1.2亿股 --');
  expect(shown({manager: 'none'})).toBe('名字、职务 持股数(万股) 薪酬(万元)');
});

test('the managers whose past was opened are open when the answer is seen again, in each part for itself', () => {
  const manager = ['王一', '李二', '张三'].map((name) => ({name, resume: `${name}的过去`}));
  // Both parts hold the same managers, so what is open can't be remembered by name alone.
  const {again} = draw(aboutStock({show_type: 'ften', data: {manager}}, {show_type: 'ften', data: {manager}}));
  const tap = (name: string, part: number) => fireEvent.press(screen.getAllByText(name)[part] as any);
  const open = () => screen.queryAllByText(/的过去/).map((text) => text.props.children);
  tap('王一', 0);
  tap('张三', 0);
  tap('李二', 1);
  // The second tap on the same name closes it again, so only 张三 stays open in the first part.
  tap('王一', 0);
  expect(open()).toEqual(['张三的过去', '李二的过去']);
  again();
  expect(open()).toEqual(['张三的过去', '李二的过去']);
});
