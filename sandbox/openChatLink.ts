import type {ChatMail} from './broker';
import type {ChatMark, ChatMessage, chatAccount} from './world/chats';

type Listeners = {
  /** Each time the connection is made, the first mail has all messages again. */
  onMail: (mail: ChatMail) => void;
  /** The connection has broken, or was refused. After a break it is made again automatically. */
  onDown: () => void;
};

/** Connects a manager or a client to the chat's server. */
export const openChatLink = async (
  address: string,
  {ims_id, ims_token}: ReturnType<typeof chatAccount>,
  {onMail, onDown}: Listeners,
) => {
  // Imported here, so that it is loaded only when the chat is used.
  const {connect} = await import('mqtt');
  const client = connect(address, {username: ims_id, password: ims_token, reconnectPeriod: 2000, resubscribe: false});
  client.on('connect', () => client.subscribe(`inbox/${ims_id}`, {qos: 1}));
  client.on('message', (_topic, payload) => onMail(JSON.parse(String(payload))));
  client.on('close', onDown);
  // Without a listener, an error would be thrown. The connection closes then, too, which `onDown` reports.
  client.on('error', () => {});
  const publish = (kind: string, content: object) =>
    client.publishAsync(`${kind}/${ims_id}`, JSON.stringify(content), {qos: 1});

  return {
    /** Resolves when the server has the message. If the connection breaks before that, the message is sent again later. */
    send: (message: Omit<ChatMessage, 'sid' | 'time'>) => publish('send', message),
    mark: (marks: Record<string, ChatMark>) => publish('mark', marks),
    end: () => {
      client.off('close', onDown);
      client.end(true);
    },
  };
};

export type ChatLink = Awaited<ReturnType<typeof openChatLink>>;
