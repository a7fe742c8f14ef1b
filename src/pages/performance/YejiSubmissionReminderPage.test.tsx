/*
 * Opens reminder messages with various params and checks the button below them: which screen it
 * leads to, and when it is disabled. `open` sets the server's answer before rendering, because the
 * page asks for the state on mounting, and returns the requests and the navigation for the checks.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {YejiSubmissionReminderPage} from './YejiSubmissionReminderPage';

const play = playSandbox();

/**
 * Names a report completely. The tests add to it or override its fields.
 */
const REPORT = {date: '2026-03-06', staff_id: 317, dept_id: 20, plan_id: 1};

/** Opens the message while the server says this of its report. */
const open = async (params: object, state = 'pending') => {
  // Collects the body of each request, so that a test can tell whether the page asked at all.
  const asked: unknown[] = [];
  play.fetch = async (request: Request) => {
    asked.push(await request.json());
    return Response.json(envelope(state));
  };
  const {navigation} = playNavigation();
  render(<YejiSubmissionReminderPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  return {asked, navigation};
};

// The number is how many requests are expected. The team's report has `staff_id` as the text '0'
// and an empty `review_id`, which must not turn it into a review. The last message names a report
// too, yet its `review_id` takes precedence.
test.each([
  ['a report', REPORT, '立即填报', 1, 'YejiTianbaoPage'],
  ["a team's report", {...REPORT, staff_id: '0', review_id: ''}, '立即填报', 1, 'YejiTianbaoAdminPage'],
  ['no report in particular', {name: '周业绩汇报'}, '立即填报', 0, 'YejiWorkMainPage'],
  ['a review', {...REPORT, review_id: 7}, '查看点评', 0, 'YejiDianPingDetailPage'],
])('the button below a message about %s opens the right screen', async (_, params, button, requests, pageName) => {
  const {asked, navigation} = await open(params);
  expect(asked).toHaveLength(requests);
  fireEvent.press(screen.getByText(button));
  // A page name is the first argument of `navigate`, or is inside the action given to `dispatch`.
  // This takes whichever was used.
  expect(navigation.navigate.mock.lastCall?.[0] ?? navigation.dispatch.mock.lastCall?.[0].payload.name).toBe(pageName);
});

test.each([
  ['submitted', '已提交'],
  ['expired', 'expired'],
])('a report that is %s can’t be opened', async (state, button) => {
  await open(REPORT, state);
  expect(screen.getByRole('button', {name: button})).toBeDisabled();
});

test('after the report was handed in, it can’t be opened again', async () => {
  const {navigation} = await open({...REPORT, name: '周业绩汇报'});
  fireEvent.press(screen.getByText('立即填报'));
  const [{payload}] = navigation.dispatch.mock.calls[0];
  expect(payload.params.data).toEqual({...REPORT, name: '周业绩汇报'});
  // Stands in for the report screen, which calls this after handing in. The button keeps its text
  // and is just disabled.
  act(() => payload.params.callback());
  expect(screen.getByRole('button', {name: '立即填报'})).toBeDisabled();
});
