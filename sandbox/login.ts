import {Hono} from 'hono';
import {html} from 'hono/html';
import settings from '../src/core/settings';
import type {Servers} from './operations';
import {page} from './page';
import {signIn} from './session';
import {TEST_ACCOUNT} from './world/managers';

/** The account service. The app shows its login page, and knows that the login has worked when that goes to `loginSuccessUrl`. */
export const login = new Hono<Servers>();

const form = (account: string, password: string, message = '') =>
  page(
    '登录',
    html`
      <form method="post" class="login">
        <h1>Ventaro</h1>
        <p class="soft">用账号登录理财经理工作台</p>
        <label>账号<input name="account" value="${account}" autocomplete="username" autocapitalize="off" required /></label>
        <label>密码<input name="password" type="password" value="${password}" autocomplete="current-password" required /></label>
        <p class="problem" role="alert">${message}</p>
        <button>登录</button>
        <p class="soft small">这里是本机的模拟账户服务。测试账号已填好，直接登录即可。</p>
      </form>
    `,
  );

/** Refuses a link that would lead to any other address after the login, as a forged one could. */
login.use('/login', (context, next) =>
  context.req.query('redir') === settings.loginSuccessUrl
    ? next()
    : Promise.resolve(context.html(page('登录', html`<h1>无法登录</h1><p>登录后的跳转地址无效。</p>`), 400)),
);

login.get('/login', (context) => context.html(form(TEST_ACCOUNT.account, TEST_ACCOUNT.password)));

login.post('/login', async (context) => {
  const {account = '', password = ''} = (await context.req.parseBody()) as Record<string, string>;
  const user = context.var.world.managers.find((one) => one.account === account.trim() && one.password === password);
  if (!user) {
    return context.html(form(account, '', '账号或密码错误'), 401);
  }
  signIn(context, user);
  return context.redirect(settings.loginSuccessUrl);
});

login.get('/login/success', (context) => context.html(page('登录成功', html`<h1>登录成功</h1><p>正在返回应用…</p>`)));
