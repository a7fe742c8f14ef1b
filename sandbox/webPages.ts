import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {Hono} from 'hono';
import {html} from 'hono/html';
import type {Servers} from './operations';

/** Plain versions of the web pages that the servers keep for the app. */
export const webPages = new Hono<Servers>();

webPages.get('/pages/page.css', ({body}) =>
  body(readFileSync(join(__dirname, 'pages/page.css'), 'utf8'), 200, {'content-type': 'text/css'}),
);

webPages.get('/pages/files/:id', ({req, var: {world}, notFound}) => {
  const file = world.files.find(req.param('id'));
  return file ? new Response(file) : notFound();
});

/** A face for everyone: the last letter of the name on a colour of its own. */
webPages.get('/pages/portraits/:file', ({req, body}) => {
  const name = req.param('file').replace('.svg', '');
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 37, 0) % 360;
  const svg = html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
    <rect width="80" height="80" fill="hsl(${hue} 55% 62%)" />
    <text x="40" y="53" font-size="36" font-family="sans-serif" text-anchor="middle" fill="#fff">${name.at(-1)}</text>
  </svg>`;
  return body(String(svg), 200, {'content-type': 'image/svg+xml'});
});
