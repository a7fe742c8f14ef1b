import {act, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {GlobalData} from '../../../core/GlobalData';
import {CommonListView} from '../../../tessara/CommonListView';
import {ClientAssetsTab} from './ClientAssetsTab';

jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test.each([1, 2])(
  'whoever comes back from an article reads on, even if page %i has a row that can’t be read',
  async (broken) => {
    GlobalData.localData.is_first_open_client_detail = false;
    const {fetch} = play;
    const asked: number[] = [];
    play.fetch = async (request: Request) => {
      if (!/sentiment/.test(request.url)) {
        return fetch(request);
      }
      const page = Number(new URL(request.url).searchParams.get('page'));
      asked.push(page);
      if (page === 3) {
        return new Response('', {status: 500});
      }
      const answer = await (await fetch(request)).json();
      const [one] = answer.data;
      answer.data = Array.from({length: 10}, (_, i) => ({...one, uid: `${page} ${i}`}));
      if (page === broken) {
        answer.data[3] = null;
      }
      return Response.json(answer);
    };
    const client = play.world().managers[0].clients[0];
    const {navigation, cover, uncover} = playNavigation();
    render(
      <ClientAssetsTab
        navigation={navigation}
        name=""
        client_id={client?.id ?? ''}
        portfolio_code={client?.portfolio.code ?? ''}
        isShown
        onEditClient={() => {}}
        showBind={() => {}}
        callback={() => {}}
        clickMore={() => {}}
      />,
    );
    const list: CommonListView<unknown> = screen.UNSAFE_getByType(CommonListView).instance;
    act(() => list.refresh());
    await pass();
    const count = list.getData().length;
    cover();
    uncover();
    await pass();
    expect(list.getData()).toHaveLength(count);
    act(() => list.refresh(false, true));
    await pass();
    expect(asked).toEqual([1, 2, 3, 1, 3]);
  },
);
