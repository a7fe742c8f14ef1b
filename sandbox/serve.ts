import {readFileSync} from 'node:fs';
import {createServer, type IncomingMessage} from 'node:http';
import {connect} from 'node:net';
import {join} from 'node:path';
import type {Duplex} from 'node:stream';
import {getRequestListener} from '@hono/node-server';
import {serveStatic} from '@hono/node-server/serve-static';
import {RESPONSE_ALREADY_SENT} from '@hono/node-server/utils/response';
import type {Context} from 'hono';
import {proxy} from 'hono/proxy';
import {createAgents} from './assistant/agents';
import {createChatServer} from './broker';
import {createSandbox} from './createSandbox';
import {ConnectionLost} from './scenarios';

/** Where the app's own files come from: the bundler while it is worked on, or a folder that was built. */
type AppFiles = {bundlerPort: number} | {folder: string};

/** Serves the app in its phone frame and the sandbox's servers, all at one address of this machine. */
export const serve = (port: number, files: AppFiles) => {
  // Whoever works on the app sees at once which request the servers couldn't answer. Journeys look for it at their end.
  const {app: site, world} = createSandbox({onFault: 'bundlerPort' in files ? console.error : undefined});
  const chat = createChatServer(world);
  const agents = createAgents();
  const show = (file: string) => (context: Context) =>
    context.html(readFileSync(join(__dirname, 'pages', file), 'utf8'));
  site.get('/', show('phone.html'));
  if ('folder' in files) {
    site.get('/app', (context) => context.html(readFileSync(join(files.folder, 'index.html'), 'utf8')));
    site.use(serveStatic({root: files.folder}));
  } else {
    const bundler = `http://localhost:${files.bundlerPort}`;
    site.get('/app', () => proxy(`${bundler}/`));
    site.get('/gallery', show('phone.html'));
    site.get('/gallery/app', show('gallery.html'));
    site.all('*', ({req}) => proxy(bundler + req.url.slice(new URL(req.url).origin.length), {raw: req.raw}));
  }

  const server = createServer(
    getRequestListener(async (request, env) => {
      try {
        return await site.fetch(request, env);
      } catch (error) {
        if (error instanceof ConnectionLost && 'incoming' in env) {
          env.incoming.socket.destroy();
          return RESPONSE_ALREADY_SENT;
        }
        throw error;
      }
    }),
  );
  server.on('upgrade', (request, socket, head) => {
    if (request.url === '/mqtt') {
      chat.accept(request, socket, head);
    } else if (request.url === '/websocket') {
      agents.accept(request, socket, head);
    } else if ('bundlerPort' in files) {
      passOn(files.bundlerPort, request, socket, head);
    } else {
      socket.destroy();
    }
  });
  server.on('close', chat.close);
  server.on('close', agents.close);
  return new Promise<typeof server>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, 'localhost', () => resolve(server));
  });
};

/** Hands a web socket to the bundler, which tells the page over it what was edited. */
const passOn = (port: number, request: IncomingMessage, socket: Duplex, head: Buffer) => {
  const bundler = connect(port, 'localhost', () => {
    const headers = request.rawHeaders.reduce((text, part, i) => text + part + (i % 2 ? '\r\n' : ': '), '');
    bundler.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers}\r\n`);
    bundler.write(head);
    socket.pipe(bundler).pipe(socket);
  });
  const close = () => {
    socket.destroy();
    bundler.destroy();
  };
  socket.on('error', close);
  bundler.on('error', close);
};
