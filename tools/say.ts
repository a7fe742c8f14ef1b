// npm run say [-- PERSON [TEXT]]: plays a client in the chat. Without a text it shows the talk and sends what is typed.
import {createInterface} from 'node:readline';
import {openChatLink} from '../sandbox/openChatLink';
import {chatAccount} from '../sandbox/world/chats';
import {createWorld} from '../sandbox/world/createWorld';

const [wanted = '', ...words] = process.argv.slice(2);
const text = words.join(' ');

const [manager] = createWorld().managers;
const people = manager.visitors.map(({id, name, remarkName}) => {
  const client = manager.clients.find(({record}) => record.related_visitor_id === id);
  return {id, name: client?.record.client_name ?? (remarkName || name)};
});
const person = people.find(({id, name}) => id === wanted || name.includes(wanted));
if (!person) {
  console.error(`Nobody is called "${wanted}". There are ${people.map(({name}) => name).join(', ')}.`);
  process.exit(1);
}

const me = chatAccount('MINI', person.id);
const rid = chatAccount('APP', manager.userId).ims_id;
const address = `ws://localhost:${process.env.PORT || 8080}/mqtt`;

const main = async () => {
  const link = await openChatLink(address, me, {
    onMail: ({messages}) => {
      for (const {sid, mtype, msg} of text ? [] : messages.slice(-10)) {
        console.log(`${sid === rid ? manager.profile.nick_name : person.name}: ${mtype === 'img' ? '[图片]' : msg}`);
      }
    },
    onDown: () => {
      console.error(`No chat at ${address}. Is the app started?`);
      process.exit(1);
    },
  });
  const say = (msg: string) => link.send({id: Math.random().toString(36).slice(2), rid, mtype: 'txt', msg});
  if (text) {
    await say(text);
    link.end();
    return;
  }
  createInterface({input: process.stdin})
    .on('line', (line) => line && say(line))
    .on('close', link.end);
};

main();
