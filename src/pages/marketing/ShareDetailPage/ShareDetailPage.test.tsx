/*
 * Checks the detail page's tab by module against the sandbox's own records: the names on screen
 * must be those of the visitors who read the module in the heading. openReport finds a suitable
 * report and renders the page; readersOf then gives the expected names, and shown gives the
 * visible ones. The variable lost holds a part of a URL whose requests fail, which lets a test
 * break one call and then mend it before pressing retry.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Visitor} from '../../../../sandbox/world/clients';
import type {Share} from '../../../../sandbox/world/visits';
import {marketingShareList, type SharedContent} from '../../../core/api/marketing';
import {nameOf} from '../../../core/people/nameOf';
import {ShareDetailPage} from './ShareDetailPage';

const play = playSandbox();

let lost = '';

const pass = (time = 1500) => act(() => jest.advanceTimersByTimeAsync(time));

const press = async (text: string | RegExp) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

/**
 * Expected and visible names both come through here in the order of the manager's visitors, so the
 * comparison does not depend on the order of rows on screen.
 */
const namesOf = (isMeant: (visitor: Visitor, name: string) => unknown) =>
  play
    .world()
    .managers[0].visitors.map((visitor) => ({visitor, name: nameOf({...visitor, remark_name: visitor.remarkName})}))
    .filter(({visitor, name}) => isMeant(visitor, name))
    .map(({name}) => name);

/** The names in the tab that is shown. */
const shown = () => namesOf((_visitor, name) => screen.queryByText(name, {includeHiddenElements: false}));

/**
 * For a|b this gives b. Without a bar, indexOf gives -1 and the slice from 0 keeps the whole text.
 */
const nameIn = (module: string) => module.slice(module.indexOf('|') + 1);

/** Opens a report each of whose modules was read. */
const openReport = async () => {
  const {visits, shares} = play.world().managers[0];
  const readersOf = (report: Share, module?: string) =>
    namesOf((person) =>
      visits.some((one) => one.visitor === person && one.share === report && one.module === module && !one.isForward),
    );
  // The first test switches through three modules, and each needs a reader, or an empty list would
  // pass for a right one.
  const report = shares.find(
    (one) => one.modules.length > 2 && one.modules.every((module) => readersOf(one, module).length > 0),
  ) as Share;
  const contents = await new Promise<SharedContent[]>((resolve) => {
    marketingShareList(1, 200, '', '', '', (_isSucc, rows) => resolve(rows as SharedContent[]));
  });
  const data = contents.find(({content_id}) => content_id === report.id);
  const {navigation} = playNavigation();
  render(<ShareDetailPage navigation={navigation} route={{key: 'a', name: 'ShareDetailPage', params: {data}}} />);
  await pass();
  return {modules: report.modules, readersOf: (module?: string) => readersOf(report, module)};
};

beforeEach(() => {
  lost = '';
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (lost && request.url.includes(lost)) {
      throw new TypeError('Failed to fetch');
    }
    return fetch(request);
  };
});

test('the list shows the visitors of the module in the heading, also after a failure', async () => {
  const {modules, readersOf} = await openReport();
  const [first = '', second = '', third = ''] = modules;
  await press('模块浏览');
  expect(shown()).toEqual(readersOf(first));

  await press(nameIn(first));
  await press(second);
  expect(shown()).toEqual(readersOf(second));

  // The third module is chosen while its visitors cannot load. The second's names must be gone by
  // then, and the retry must ask for the third.
  lost = 'visitor_list';
  await press(nameIn(second));
  await press(third);
  expect(shown()).toEqual([]);
  lost = '';
  await press('重新试试');
  expect(shown()).toEqual(readersOf(third));
});

test('if the modules of a report fail to load, the user can try again', async () => {
  const {modules, readersOf} = await openReport();
  lost = 'subtype_list';
  await press('模块浏览');
  expect(shown()).toEqual([]);
  lost = '';
  await press('重新试试');
  expect(shown()).toEqual(readersOf(modules[0]));
});
