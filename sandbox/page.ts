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
      <script src="/pages/page.js"></script>
    </head>
    <body>
      ${content}
    </body>
  </html>`;

/** A page with its own title bar, which is only shown where the app has none above the page. */
export const pageWithBar = (title: string, content: Content) =>
  page(
    title,
    html`<header class="bar" hidden>
        <button class="back" aria-label="返回"></button>${title}
        <span class="asks">
          <button class="ask" data-share="1">截图</button><button class="ask" data-share="0">分享</button>
        </span>
      </header>
      ${content}`,
  );
