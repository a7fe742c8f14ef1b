import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {ChiCangClientPage} from './ChiCangClientPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (params = {}) => {
  const {navigation} = playNavigation();
  render(<ChiCangClientPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await pass();
  return navigation;
};

/** Takes the holdings away from all clients but one, who is on a later page of the list. */
const leaveLastHolder = () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const response = await fetch(request);
    if (!request.url.includes('query_client_list')) {
      return response;
    }
    const {data, ...answer} = await response.json();
    for (const client of data.flatMap((section: {data: object[]}) => section.data)) {
      if (client.id !== holder?.id) {
        client.portfolio_code = '';
      }
    }
    return Response.json({...answer, data});
  };
  const holder = play.world().managers[0].clients.find(({record}) => record.client_name.startsWith('赵'));
  Object.assign(holder?.record ?? {}, {client_name: '赵·欧阳 明明明', sex: 'F'});
  return holder;
};

test('a client with holdings is found behind pages of clients without any, and the holdings become a report', async () => {
  const holder = leaveLastHolder();
  const navigation = await open();
  expect(screen.getAllByText('使用数据')).toHaveLength(1);
  fireEvent.press(screen.getByText('使用数据'));
  fireEvent.press(screen.getByText('使用数据'));
  await pass();
  const [report] = play.world().managers[0].reports;
  expect(report?.report_name).toBe('赵欧阳明明明女士的基金诊断报告');
  expect(report?.position.length).toBe(holder?.portfolio.holdings.filter(({soldBack}) => !soldBack).length);
  expect(navigation.dispatch.mock.calls.map(([{payload}]) => payload)).toEqual([
    {
      name: 'CompileReportPage',
      params: {reportId: report?.report_id, name: '赵·欧阳 明女士的基金诊断报告', isNeedList: true},
    },
  ]);
});

test('opened with a callback, it hands back the client instead', async () => {
  const holder = leaveLastHolder();
  const callback = jest.fn();
  const navigation = await open({callback});
  fireEvent.press(screen.getByText('使用数据'));
  expect(callback.mock.calls).toEqual([[{clientId: holder?.id}]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
