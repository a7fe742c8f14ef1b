import type {ChatMail} from './broker';
import type {ChatMark, ChatMessage, chatAccount} from './world/chats';

type Listeners = {
  /** The first mail after the link came up brings everything anew. */
  onMail: (mail: ChatMail) => void;
  /** The link broke or was refused. One that broke comes back by itself. */
  onDown: () => void;
};

/** Links somebody to the chat's server. */
export const openChatLink = async (
  address: string,
  {ims_id, ims_token}: ReturnType<typeof chatAccount>,
  {onMail, onDown}: Listeners,
) => {
  // Only who chats should have to load it.
  const {connect} = await import('mqtt');
  const client = connect(address, {username: ims_id, password: ims_token, reconnectPeriod: 2000, resubscribe: false});
  client.on('connect', () => client.subscribe(`inbox/${ims_id}`, {qos: 1}));
  client.on('message', (_topic, payload) => onMail(JSON.parse(String(payload))));
  client.on('close', onDown);
  // The link closes then too.
  client.on('error', () => {});
  const publish = (kind: string, content: object) =>
    client.publishAsync(`${kind}/${ims_id}`, JSON.stringify(content), {qos: 1});

  return {
    /** Done when the server has the message. What a breaking link took with it is sent again. */
    send: (message: Omit<ChatMessage, 'sid' | 'time'>) => publish('send', message),
    mark: (marks: Record<string, ChatMark>) => publish('mark', marks),
    end: () => {
      client.off('close', onDown);
      client.end(true);
    },
  };
};

export type ChatLink = Awaited<ReturnType<typeof openChatLink>>;
