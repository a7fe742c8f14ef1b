import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../../sandbox/drag';
import {playSandbox} from '../../../../../sandbox/playSandbox';
import {modifyFavProductList} from '../../../../core/api/favourites';
import type {SaveOrder} from '../FavProductListBase';
import {FavManagePanel} from './FavManagePanel';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const codes = () => play.world().managers[0].favourites.other_fund;

let isBroken = false;
const asked: string[] = [];

const open = async () => {
  isBroken = false;
  asked.length = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    asked.push(request.url.replace(/.*\//, ''));
    return isBroken ? new Response('', {status: 500}) : fetch(request);
  };
  const cancelManage = jest.fn();
  const data = (codes() ?? []).map((code) => ({code, name: `基金${code}`, type: 'other_fund'}));
  const saveOrder: SaveOrder = (order) => modifyFavProductList('other_fund', order);
  render(<FavManagePanel data={data} title="管理非货基" saveOrder={saveOrder} parent={{cancelManage}} />);
  await pass();
  return {cancelManage, data: data.map(({code}) => code)};
};

const press = async (control: string) => {
  fireEvent.press(screen.queryByLabelText(control) ?? screen.getByText(control));
  await pass();
};

test('saves the order in sight, but sends nothing if no row was moved', async () => {
  const {cancelManage, data} = await open();
  await press('完成');
  expect([asked, cancelManage.mock.calls.length]).toEqual([[], 1]);

  // The third row above the first, and the last one to the top.
  drag(screen.getByLabelText(`拖动基金${data[2]}`), {dy: -130, isHandle: true});
  await pass();
  await press(`置顶基金${data.at(-1)}`);
  isBroken = true;
  await press('完成');
  expect(cancelManage).toHaveBeenCalledTimes(1);
  isBroken = false;
  await press('完成');
  expect(cancelManage).toHaveBeenCalledTimes(2);
  expect(codes()).toEqual([data.at(-1), data[2], data[0], data[1], ...data.slice(3, -1)]);
});

test('a row disappears only once the server has deleted it', async () => {
  const {data} = await open();
  await press(`删除基金${data[1]}`);
  isBroken = true;
  await press('删除');
  expect(screen.queryByText(`基金${data[1]}`)).not.toBeNull();
  isBroken = false;
  await press(`删除基金${data[1]}`);
  await press('删除');
  expect([screen.queryByText(`基金${data[1]}`), codes()]).toEqual([null, [data[0], ...data.slice(2)]]);
});

test('an answer that comes after the panel has closed doesn’t close the next one', async () => {
  const {cancelManage} = await open();
  const {fetch} = play;
  play.fetch = (request) => new Promise((answer) => setTimeout(() => answer(fetch(request)), 1500));
  await press('全部删除');
  await press('确定删除全部');
  screen.unmount();
  await pass();
  expect([codes(), cancelManage.mock.calls]).toEqual([[], []]);
});
