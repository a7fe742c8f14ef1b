import {html} from 'hono/html';
import {page} from '../page';

/** The page that answers: a chat, a button for each thing that it may ask of the app, and whatever it hears from there. */
export const robotPage = page(
  '投资助理',
  html`<link rel="stylesheet" href="/pages/robot.css" />
    <main id="chat" aria-live="polite"></main>
    <details id="tools">
      <summary>试试页面能做的事</summary>
      <div id="asks"></div>
      <ol id="heard"></ol>
    </details>
    <script src="/pages/robot.js"></script>`,
);
