import {playSandbox} from '../../../../sandbox/playSandbox';
import {chatAccount} from '../../../../sandbox/world/chats';
import type {Id} from '../../../core/ids';
import {Peer} from './Peer';

const play = playSandbox();

const ridOf = (visitorId: Id = '') => chatAccount('MINI', visitorId).ims_id;

/** A client who is a visitor, with two other visitors. */
const people = () => {
  const {clients, visitors} = play.world().managers[0];
  const client = clients.find(({record}) => record.related_visitor_id);
  const others = visitors.filter(({id}) => !clients.some(({record}) => record.related_visitor_id === id));
  return {id: client?.id, record: client?.record ?? {}, visitorId: client?.record.related_visitor_id, others};
};

test('a client is only the visitor whom their record names, whatever was known before', async () => {
  const {id: client_id, record, visitorId: visitor_id, others} = people();
  const find = () => new Peer({client_id, visitor_id}, () => {}).initData();
  expect(await find()).toEqual({rid: ridOf(visitor_id)});
  Object.assign(record, {related_visitor_id: others[0]?.id});
  expect(await find()).toEqual({rid: ridOf(others[0]?.id)});
  Object.assign(record, {related_visitor_id: undefined});
  expect(await find()).toEqual({problem: '获取对方ims_id出错'});
});

test('whoever asks while somebody changes gets the person of after the change', async () => {
  const {id: client_id, record, others} = people();
  const peer = new Peer({client_id}, () => {});
  const asked = peer.initData();
  Object.assign(record, {related_visitor_id: others[0]?.id});
  peer.follow({type: 'edited'});
  expect(await Promise.all([asked, peer.initData()])).toEqual(Array(2).fill({rid: ridOf(others[0]?.id)}));
});
