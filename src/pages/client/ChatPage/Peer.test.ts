/*
 * Runs `Peer` against a sandbox world and compares the chat id it finds with the one in the
 * visitor's sandbox account. The tests change a client's record in place, so that a later query
 * meets another linked visitor. They also check the events raised and the handling of a change in
 * mid-lookup.
 */
import {playSandbox} from '../../../../sandbox/playSandbox';
import {chatAccount} from '../../../../sandbox/world/chats';
import {MSG_CHANGE_RELEVANCE_STAUTS} from '../../../core/EventNames';
import {hearEvent} from '../../../core/events';
import type {Id} from '../../../core/ids';
import {Peer} from './Peer';

const play = playSandbox();

const ridOf = (visitorId: Id = '') => chatAccount('MINI', visitorId).ims_id;

/** A client who is a visitor, with two other visitors. */
const people = () => {
  const {clients, visitors} = play.world().managers[0];
  const client = clients.find(({record}) => record.related_visitor_id);
  // Visitors linked to a client are left out, so linking one of these is a real change.
  const others = visitors.filter(({id}) => !clients.some(({record}) => record.related_visitor_id === id));
  return {id: client?.id, record: client?.record ?? {}, visitorId: client?.record.related_visitor_id, others};
};

test('a client is the visitor whom their record names, and other screens hear of a link changed on another phone', async () => {
  const tell = jest.fn();
  const subscription = hearEvent(MSG_CHANGE_RELEVANCE_STAUTS, tell);
  const {id: client_id, record, visitorId: visitor_id, others} = people();
  // Each new `Peer` starts with the first `visitor_id`, which is outdated once the record changes.
  const find = () => new Peer({client_id, visitor_id}, () => {}).initData();
  expect(await find()).toEqual({rid: ridOf(visitor_id)});
  expect(tell).not.toHaveBeenCalled();
  Object.assign(record, {related_visitor_id: others[0]?.id});
  expect(await find()).toEqual({rid: ridOf(others[0]?.id)});
  Object.assign(record, {related_visitor_id: undefined});
  expect(await find()).toEqual({problem: '获取对方ims_id出错'});
  expect(tell.mock.calls.map(([{relevanceData}]) => relevanceData?.id)).toEqual([others[0]?.id, undefined]);
  subscription.remove();
});

test.each(['after', 'during'])('if the link changes %s the lookup, the new visitor is found', async (when) => {
  const {id: client_id, record, others} = people();
  const [other] = others;
  const peer = new Peer({client_id}, () => {});
  const asked = peer.initData();
  if (when === 'after') {
    await asked;
  }
  Object.assign(record, {related_visitor_id: other?.id});
  // After a lookup, `follow` starts the next one itself. During one, it makes `Peer` drop the
  // answer on its way and ask again within the same promise, so `asked` gets the new id too.
  peer.follow({type: 'edited', link: {client_id, relevanceData: other}});
  expect(await peer.initData()).toEqual({rid: ridOf(other?.id)});
  if (when === 'during') {
    expect(await asked).toEqual({rid: ridOf(other?.id)});
  }
});
