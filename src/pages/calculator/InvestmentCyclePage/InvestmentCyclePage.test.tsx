import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {InvestmentCyclePage} from './InvestmentCyclePage';

const play = playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (params: object = {}) => {
  const fund = play.world().funds.find(({kind, founded}) => kind.code !== 'HB' && founded < '2014');
  const {navigation} = playNavigation();
  const added = jest.fn();
  const route = {
    key: 'a',
    name: 'InvestmentCyclePage',
    params: {name: fund?.name, code: fund?.code, addFund: added, jishuanNum: 0, ...params},
  };
  const {unmount} = render(<InvestmentCyclePage navigation={navigation} route={route} />);
  await pass();
  return {added, end: unmount};
};

/** Holds back the answers to one operation. The returned function lets them through. */
const holdBack = (operation: string) => {
  const held: (() => void)[] = [];
  const real = globalThis.fetch;
  globalThis.fetch = async (address, options) => {
    if (String(address).includes(operation)) {
      await new Promise<void>((resolve) => held.push(resolve));
    }
    return real(address, options);
  };
  return async () => {
    for (const letGo of held.splice(0)) {
      letGo();
    }
    await pass();
  };
};

test('typed fees are kept, even if the fund’s own fees arrive later', async () => {
  const letFeesGo = holdBack('default_fee');
  const {added, end} = await open();
  fireEvent.changeText(screen.getByPlaceholderText('请输入定投金额'), '1000');
  fireEvent.press(screen.getByText('更多设置'));
  fireEvent.press(screen.getByText('使用默认费率'));
  fireEvent.changeText(screen.getByLabelText('申购费率'), '1.1');
  await letFeesGo();
  fireEvent.press(screen.getByText('保存'));
  fireEvent.press(screen.getByText('保存'));
  await pass();
  // The fund is there as soon as this is said: the user may leave without an answer.
  expect(screen.getByText('添加成功')).toBeOnTheScreen();
  expect(added.mock.calls).toEqual([
    [
      {
        data: expect.objectContaining({
          regularMoney: '1000.00',
          applyRate: '1.10',
          redeemRate: '0.00',
          defaultRate: '0',
          regularStartDate: '20150101',
        }),
      },
    ],
  ]);
  end();
});

test('saving waits for the fund’s own fees', async () => {
  const letFeesGo = holdBack('default_fee');
  const {added, end} = await open({jishuanNum: 3});
  const amount = screen.getByPlaceholderText('请输入定投金额');
  fireEvent.changeText(amount, '1000');
  fireEvent.press(screen.getByText('保存'));
  fireEvent(amount, 'blur');
  await pass();
  expect(added).not.toHaveBeenCalled();
  await letFeesGo();
  expect(added).toHaveBeenCalledTimes(1);
  expect(added).toHaveBeenCalledWith(
    expect.objectContaining({
      data: expect.objectContaining({defaultRate: '1', applyRate: expect.stringMatching(/^0\.[1-9]/)}),
    }),
  );
  end();
});

test('fees that come again on a new day, while the setting is being saved, do not save it twice', async () => {
  const {added, end} = await open({jishuanNum: 3});
  fireEvent.changeText(screen.getByPlaceholderText('请输入定投金额'), '1000');
  await pass();
  const letDatesGo = holdBack('judge_fund_date');
  fireEvent.press(screen.getByText('保存'));
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  await pass();
  await letDatesGo();
  expect(added).toHaveBeenCalledTimes(1);
  end();
});

test('when the user chooses the fund’s own fees again, they replace a typed fee', async () => {
  const {added, end} = await open({jishuanNum: 3});
  fireEvent.changeText(screen.getByPlaceholderText('请输入定投金额'), '1000');
  fireEvent.press(screen.getByText('更多设置'));
  fireEvent.press(screen.getByText('使用默认费率'));
  fireEvent.changeText(screen.getByLabelText('申购费率'), '9.9');
  fireEvent.press(screen.getByText('使用默认费率'));
  await pass();
  // The field loses the focus only now, after it was locked. That must not bring the typed fee back.
  fireEvent(screen.getByLabelText('申购费率'), 'blur');
  fireEvent.press(screen.getByText('保存'));
  await pass();
  expect(added.mock.lastCall[0].data).toEqual(expect.objectContaining({defaultRate: '1', applyRate: '0.15'}));
  end();
});

test('a stored setting keeps its dates when those of the fund arrive, and is saved in its old place', async () => {
  const stored = {
    fundCode: play.world().funds.find(({founded}) => founded < '2014')?.code,
    fundName: '某基金',
    cycle: 'weekly',
    regularDay: 'Thur',
    regularStartDate: '20190304',
    regularEndDate: '20200306',
    redemptionDate: '20200306',
    regularMoney: '500.00',
    method: 'bonus',
    rateType: 'front',
    applyRate: '0.15',
    redeemRate: '0.50',
    defaultRate: '1',
    index: 2,
  };
  const {added, end} = await open({editAgain: true, selectData: stored});
  fireEvent.press(screen.getByText('保存'));
  await pass();
  const {index, ...data} = stored;
  expect(added).toHaveBeenCalledWith({data, didEdit: true, index});
  end();
});

test('after midnight, a new setting ends on the new day, and an unchanged stored one closes without a question', async () => {
  const beginDay = async () => {
    jest.setSystemTime(new Date(2026, 11, 31, 8));
    act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
    await pass();
  };
  jest.setSystemTime(new Date(2026, 11, 30, 23));
  const {added, end} = await open({jishuanNum: 3});
  await beginDay();
  fireEvent.changeText(screen.getByPlaceholderText('请输入定投金额'), '1000');
  fireEvent.press(screen.getByText('保存'));
  await pass();
  const {data} = added.mock.lastCall[0];
  expect(data).toEqual(
    expect.objectContaining({regularStartDate: '20150101', regularEndDate: '20261231', redemptionDate: '20261231'}),
  );
  end();

  jest.setSystemTime(new Date(2026, 11, 30, 23));
  const stored = await open({editAgain: true, selectData: {...data, redemptionDate: '20261230'}});
  await beginDay();
  fireEvent.press(screen.getByLabelText('返回'));
  expect(screen.queryByText('当前内容未保存，是否离开？')).toBeNull();
  stored.end();
});
