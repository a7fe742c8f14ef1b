import {html} from 'hono/html';
import {page} from '../page';
import type {Answer} from './answers';

/** The assistant's web page: a chat, a button for each thing that it can ask of the app, and a list of what the app sends. */
export const robotPage = (greeting: Answer) =>
  page(
    '投资助理',
    html`<link rel="stylesheet" href="/pages/robot.css" />
    <main id="chat" aria-live="polite" data-greeting="${JSON.stringify(greeting)}"></main>
    <details id="tools">
      <summary>试试页面能做的事</summary>
      <div id="asks"></div>
      <ol id="heard"></ol>
    </details>
    <script src="/pages/robot.js"></script>`,
  );
