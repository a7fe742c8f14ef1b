import {html} from 'hono/html';

type Content = ReturnType<typeof html>;

/** The frame of every web page here: plain, and made for a phone. */
export const page = (title: string, content: Content) => html`<!doctype html>
  <html lang="zh-CN">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
      <title>${title}</title>
      <link rel="stylesheet" href="/pages/page.css" />
    </head>
    <body>
      ${content}
    </body>
  </html>`;
