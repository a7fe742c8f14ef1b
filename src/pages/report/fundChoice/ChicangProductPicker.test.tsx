/*
 * Plays the fund choosers against a sandbox: a test opens a screen with route parameters, taps
 * through it as a user would, and then compares the report in the sandbox with what it held
 * before. `reportOf` gives the live report together with the parameters that name it, and `open`
 * mounts the page with a mock navigation. Where amounts must still be entered, the check ends at
 * the parameters sent to the next screen, since nothing new is saved by then. The timers are
 * mocked, so a step that waits for an answer needs a `pass` before the next check.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {ChicangItem} from '../../../core/api/reports';
import type {BasePage} from '../../../core/BasePage';
import {ChiCangListManagePage} from '../ChiCangListManagePage';
import {INPUT_JIANYISHU, INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU} from '../holdings';
import {ChooseFundPage} from './ChooseFundPage';
import {FundZuheDetailPage} from './FundZuheDetailPage';
import {ZPHChooseFundSearchPage} from './ZPHChooseFundSearchPage';

const play = playSandbox();

/**
 * Moves the mocked clock on inside `act`, so that answers and the redraws they cause are done
 * before the test reads the screen again.
 */
const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

type Page = new (...args: any[]) => BasePage<any, any>;

/** Opens a screen, and `Above` on top of it if given. The result is about the first one only. */
const open = async (params: object, Page: Page, Above?: Page) => {
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'the page', params};
  render(
    <>
      <Page navigation={navigation} route={route} />
      {Above ? <Above navigation={playNavigation().navigation} route={route} /> : null}
    </>,
  );
  await pass();
  // `opened` reads the last dispatch at the moment it is called, so call it after the tap that
  // navigates. Before any dispatch it gives undefined.
  return {navigation, opened: () => navigation.dispatch.mock.calls.at(-1)?.[0].payload};
};

/** A report of the sandbox, as its editor hands it to the choosers. */
const reportOf = (type: string) => {
  const [manager] = play.world().managers;
  // More than one fund is required, so that the list still has something in it after a test has
  // removed one.
  const report = manager.reports.find((one) => one.type === type && one.position.length > 1);
  if (!report) {
    throw new Error('There is no such report');
  }
  const {report_id: reportId, report_name: reportName, risk: riskLevelValue} = report;
  return {report, head: {reportId, reportName, riskLevelValue}};
};

const codesOf = (funds: ChicangItem[]) => funds.map(({hold_product_code}) => hold_product_code);

const search = async (word: string) => {
  fireEvent.changeText(screen.getByPlaceholderText('基金简称/代码/拼音'), word);
  await pass();
};

test('removing a fund saves the list without that fund, and without those that are only chosen so far', async () => {
  const {report, head} = reportOf('proposal');
  const [first, ...rest] = report.position as [ChicangItem, ...ChicangItem[]];
  const other = play.world().funds.find(({code}) => !codesOf(report.position).includes(code));
  // The page gets its codes with an ending that the sandbox's codes lack. The plain code searched
  // for below must still be shown as chosen, which checks that funds are matched by `isSameFund`
  // and not by equal strings.
  const choosedData = report.position.map((fund) => ({...fund, hold_product_code: `${fund.hold_product_code}.OF`}));
  const {opened} = await open({...head, choosedData}, ChooseFundPage);

  await search(other?.code ?? '');
  fireEvent.press(screen.getByLabelText('未选'));
  await search(first.hold_product_code);
  fireEvent.press(screen.getByLabelText('已选'));
  await pass();
  // The tap has opened the question and nothing more; the report must be untouched until the
  // answer.
  expect(report.position).toHaveLength(rest.length + 1);
  fireEvent.press(screen.getByText('删除'));
  await pass();
  expect(codesOf(report.position)).toEqual(codesOf(choosedData.slice(1)));

  fireEvent.press(screen.getByText('确定'));
  expect(opened()).toMatchObject({
    name: 'FundInfoEditPage',
    params: {...head, choosedData: [{hold_product_code: other?.code}], otherData: choosedData.slice(1)},
  });
});

test('funds that were deleted to make room don’t come back when the new ones are saved', async () => {
  const {report, head} = reportOf('proposal');
  const [gone, ...rest] = report.position;
  const [portfolio] = play.world().managers[0].portfolios;
  const fund = portfolio?.holdings[0]?.fund;
  const params = {...head, type: INPUT_JIANYISHU, choosedData: report.position, code: portfolio?.code};
  // Both screens start from the same list, and the deletion happens in the upper one. The lower
  // one has to hear of it, or its import would save the old list, with the deleted fund in it.
  const {navigation} = await open(params, FundZuheDetailPage, ChiCangListManagePage);

  fireEvent.press(screen.getByText(gone?.hold_product_name ?? ''));
  fireEvent.press(screen.getByText('删除'));
  await pass();
  fireEvent.press(screen.getByText('确定删除'));
  await pass();
  expect(report.position).toEqual(rest);

  fireEvent.press(screen.getByText(fund?.name ?? ''));
  fireEvent.press(screen.getByText('导入'));
  await pass();
  expect(codesOf(report.position)).toEqual([fund?.code, ...codesOf(rest)]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('opened without the funds that a report has, a chooser can’t delete them', async () => {
  const {report, head} = reportOf('proposal');
  const before = report.position;
  const [portfolio] = play.world().managers[0].portfolios;
  await open({...head, type: INPUT_JIANYISHU, code: portfolio?.code}, FundZuheDetailPage);
  fireEvent.press(screen.getByText(portfolio?.holdings[0]?.fund.name ?? ''));
  fireEvent.press(screen.getByText('导入'));
  await pass();
  expect(report.position).toEqual(before);
});

// `choosedData` carries `origin` and `xjData` carries `position` in both cases, though a different
// one is edited each time. `name` is the parameter under which the untouched list must reach the
// next page.
test.each([
  {type: INPUT_ZPHJIANYISHU, page: 'ZPHFundInfoEditPage', changed: 'origin', kept: 'position', name: 'xjData'},
  {type: INPUT_ZPHXJJIANYISHU, page: 'ZPHXJFundInfoEditPage', changed: 'position', kept: 'origin', name: 'chicangData'},
] as const)('of the two lists of a rebalance, only the $changed changes', async ({type, page, changed, kept, name}) => {
  const {report, head} = reportOf('balance');
  report.position = report.position.slice(1);
  // These are the arrays themselves, not copies, so the checks below count on a save putting a new
  // array into the report.
  const before = {position: report.position, origin: report.origin};
  const {opened} = await open(
    {...head, type, choosedData: report.origin, xjData: report.position},
    ZPHChooseFundSearchPage,
  );

  // A tick stays through a search, even if a fund is removed from the list there.
  fireEvent.press(screen.getByText('自选组合'));
  await pass();
  const favourite = play.world().managers[0].favourites.other_fund?.[0];
  const fund = play.world().funds.find(({code}) => code === favourite);
  fireEvent.press(screen.getByText(fund?.name ?? ''));
  const last = before[changed].at(-1)?.hold_product_code ?? '';
  await search(last);
  fireEvent.press(screen.getByLabelText('已选'));
  await pass();
  // Both rebalance types label the dialog's button 确定, a text that can occur elsewhere on the
  // screen too, so the last match is pressed.
  fireEvent.press(screen.getAllByText('确定').at(-1) as never);
  await pass();
  expect(report[changed]).toEqual(before[changed].slice(0, -1));
  expect(report[kept]).toEqual(before[kept]);

  await search('');
  fireEvent.press(screen.getByText('导入'));
  expect(opened()).toMatchObject({
    name: page,
    params: {
      choosedData: [{hold_product_code: favourite}],
      otherData: before[changed].slice(0, -1),
      [name]: before[kept],
    },
  });
});
