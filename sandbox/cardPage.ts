import {html} from 'hono/html';
import {addressOf} from './addresses';
import {page, pageWithBar} from './page';
import type {World} from './world/createWorld';
import type {Manager} from './world/managers';

const TEXTS = {real_name: '姓名', title: '职位', mobile: '电话'} as const;
const PICTURES = {avatar: '头像', qr_code_image: '微信二维码'} as const;

/** Where a manager edits the business card that the app puts under shared pictures. */
export const cardPage = ({profile}: Manager) =>
  pageWithBar(
    '编辑名片信息',
    html`<form class="login" style="padding: 0" method="post" enctype="multipart/form-data">
      ${Object.entries(TEXTS).map(
        ([name, label]) =>
          html`<label>${label}<input name="${name}" value="${profile[name as keyof typeof TEXTS]}" /></label>`,
      )}
      ${Object.entries(PICTURES).map(
        ([name, label]) => html`<label>${label}<input name="${name}" type="file" accept="image/*" /></label>`,
      )}
      <p></p>
      <button>保存</button>
    </form>`,
  );

/** Stores what was entered. The answer is a page that tells the app to close it. */
export const saveCard = ({profile}: Manager, {files}: World, form: FormData) => {
  for (const name of Object.keys(TEXTS) as (keyof typeof TEXTS)[]) {
    profile[name] = String(form.get(name) ?? '').trim();
  }
  for (const name of Object.keys(PICTURES) as (keyof typeof PICTURES)[]) {
    const file = form.get(name);
    if (file instanceof File && file.size > 0) {
      profile[name] = addressOf(`/pages/files/${files.add(file)}`);
    }
  }
  return page('已保存', html`<p class="soft">已保存</p><script>closePage()</script>`);
};
