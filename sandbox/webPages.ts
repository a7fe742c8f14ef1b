/*
 * Answers the app's requests for web pages and the files that belong to them. Handlers run in the
 * order in which they are added: a specific page that lacks its data calls next, and the request
 * ends at the catch-all for /finance/page/, which shows a plain page. That route must therefore
 * stay below the others with its prefix. Pages about a user's own data find the user through the
 * session cookies, and the rest of the data comes from the world in the context.
 */
import {readFileSync} from 'node:fs';
import {extname, join} from 'node:path';
import {type Context, Hono} from 'hono';
import {html} from 'hono/html';
import {writeDate} from '../src/core/texts/dates';
import {findReview} from './answers/performance';
import {cardPage, saveCard} from './cardPage';
import {contestPage} from './contestPage';
import {fundPage} from './fundPage';
import {morningReport} from './morningReport';
import type {Servers} from './operations';
import {page, pageWithBar} from './page';
import {pdf} from './pdf';
import {privacyPolicy, userPolicy} from './policies';
import {reportLines, reportPage} from './reportPage';
import {reviewPage} from './reviewPage';
import {signedIn} from './session';
import type {World} from './world/createWorld';
import {findFund} from './world/funds';
import {PAGES} from './world/pages';
import {PRODUCT_KINDS} from './world/productKinds';

/** Plain versions of the web pages that the servers keep for the app. */
export const webPages = new Hono<Servers>();

/** What the app adds for the layout of a page. */
const LAYOUT_FIELDS = ['statusHeight', 'bottomBarHeight', 'appTitleBarSet', 'sysStatusBarSet', 'showShare', 'noShare'];

/** Names the products behind codes, one or several with commas between them. */
const named = (world: World, value: string) => {
  // Collected anew for each call, since the products depend on the world of the request.
  const products = Object.values(PRODUCT_KINDS).flatMap((kind) => kind(world));
  return value
    .split(',')
    .map((text) => {
      // Only the part before the first dot is compared, so "000001.OF" finds the product with the
      // code "000001". A text that matches no product stays as it is, which lets ordinary
      // parameters pass through unchanged.
      const product = products.find(({code}) => code === text.split('.')[0]);
      return product ? `${product.name}（${product.code}）` : text;
    })
    .join('、');
};

/** Takes the place of a page that the sandbox doesn't have. It shows the page's title and the parameters from the app. */
const plainPage = (context: Context<Servers>, title: string) => {
  // Every parameter that isn't about layout is listed, so a tester sees what the app has sent.
  const fields = Object.entries(context.req.query()).filter(([name]) => !LAYOUT_FIELDS.includes(name));
  return context.html(
    pageWithBar(
      title,
      html`<p class="soft">这里是服务器网页“${title}”的简化版本。</p>
        <dl>
          ${fields.map(([name, value]) => html`<div><dt>${name}</dt><dd>${named(context.var.world, value)}</dd></div>`)}
        </dl>`,
    ),
  );
};

webPages.get('/finance/page/publicplacement/:kind', (context, next) => {
  const {world} = context.var;
  const {fund_code, period = ''} = context.req.query();
  const fund = findFund(world.funds, fund_code);
  if (!fund) {
    return next();
  }
  // The favourites are kept in several lists, which are joined here. Without a signed-in user the
  // list is empty, and the fund is shown as no favourite.
  const favourites = Object.values(signedIn(context, world)?.favourites ?? {}).flat();
  return context.html(fundPage(fund, world, period, favourites.includes(fund.code)));
});

/**
 * Serves both the article to read and the copy to edit, which differ in the title and the
 * contenteditable attribute. A missing or unknown seq leads to the plain page.
 */
const articlePage = (context: Context<Servers>, title: string, wanted: string | undefined, isEditable: boolean) => {
  const article = context.var.world.news.articles.find(({seq}) => seq === wanted);
  if (!article) {
    return plainPage(context, title);
  }
  // The time is in seconds, while Date takes milliseconds.
  const {source, time, picture, paragraphs} = article;
  return context.html(
    pageWithBar(
      title,
      html`<article ${isEditable && html`contenteditable`}>
        <h1>${article.title}</h1>
        <p class="soft">${source} ${writeDate(new Date(time * 1000), 'yyyy-MM-dd hh:mm')}</p>
        ${picture && html`<img src="${picture}" alt="" />`}
        ${paragraphs.map((text) => html`<p>${text}</p>`)}
      </article>`,
    ),
  );
};

webPages.get('/finance/page/commonnews', (context) => articlePage(context, '资讯', context.req.query('seq'), false));

/** The copy of an article that its user may change. */
webPages.get('/finance/page/editablenews', (context) =>
  articlePage(context, '编辑资讯', context.req.query('newstoken')?.replace('copy-', ''), true),
);

// The pattern admits two names. The second argument of morningReport is true for
// organizationreport and false for firstknows.
webPages.get('/finance/page/:report{firstknows|organizationreport}', ({req, html: send, var: {world}}) =>
  send(morningReport(world, req.param('report') === 'organizationreport')),
);

const CARD = '/finance/page/firstknows/aiuser';

// Whoever isn't signed in gets the plain page through next.
webPages.get(CARD, (context, next) => {
  const user = signedIn(context, context.var.world);
  return user ? context.html(cardPage(user)) : next();
});

// The catch-all answers only GET, so a post without a session ends in a 404 here. The form is read
// only once the user is known.
webPages.post(CARD, async (context) => {
  const {world} = context.var;
  const user = signedIn(context, world);
  return user ? context.html(saveCard(user, world, await context.req.formData())) : context.notFound();
});

/**
 * Searches only the reports of the signed-in user, so the id of somebody else's report finds
 * nothing. The report's page and its PDF both rely on this.
 */
const reportOf = (context: Context<Servers>, id?: string) => {
  const user = signedIn(context, context.var.world);
  const report = user?.reports.find(({report_id}) => report_id === id);
  return user && report && {user, report};
};

// The report is chosen by the query alone. What follows bondsdiaginosis/ in the path makes no
// difference.
webPages.get('/finance/page/bondsdiaginosis/*', (context, next) => {
  const {report_id, first_report} = context.req.query();
  const found = reportOf(context, report_id);
  return found ? context.html(reportPage(found.report, found.user, context.var.world, first_report === 'Y')) : next();
});

// Without a user findReview isn't called, and the plain page follows.
webPages.get('/finance/page/performancereport', (context, next) => {
  const user = signedIn(context, context.var.world);
  const review = user && findReview(user, context.req.query('review_id'));
  return review ? context.html(reviewPage(review)) : next();
});

// The user may be undefined here, so contestPage has to cope with that.
webPages.get('/finance/page/fundcompetition', (context, next) => {
  const {world} = context.var;
  const shown = contestPage(world, signedIn(context, world), context.req.query('portfolio_code'));
  return shown ? context.html(shown) : next();
});

// A path that PAGES doesn't list takes its last part as the title: /finance/page/a/b becomes "b".
webPages.get('/finance/page/*', (context) =>
  plainPage(context, PAGES[context.req.path.replace('/finance/page/', '')] ?? context.req.path.replace(/.*\//, '')),
);

/** For some pages the app puts the name behind a "#", which browsers don't send. This page reads it and opens the right page. */
webPages.get('/finance/', ({html: send}) =>
  send('<script>location.replace(location.hash.replace(/^#\\/?/, "/finance/page/"))</script>'),
);

webPages.get('/finance/static/iquorra/VentaroPrivacyPolicyAndroid.html', ({html: send}) => send(privacyPolicy));
webPages.get('/finance/static/iquorra/VentaroUserPolicy.html', ({html: send}) => send(userPolicy));
// These addresses lie outside /finance/page/, where the catch-all doesn't reach, so each needs a
// route and a title of its own.
webPages.get('/new/server/html/4910.html', (context) => plainPage(context, '服务说明'));
webPages.get('/exams/fund', (context) => plainPage(context, '基金从业资格考试'));
webPages.get('/exams/securities', (context) => plainPage(context, '证券从业资格考试'));

/** From this page the app expects its messages in a list, from all others one at a time. */
webPages.get('/bindingCheck/mobileAccountWithdraw.html', ({html: send}) =>
  send(
    page(
      '注销账号',
      html`<h1>注销账号</h1>
        <p>注销后，您的账号资料将被删除，且无法恢复。</p>
        <button id="cancel">确认注销</button>
        <script>
          cancel.onclick = () => tellApp([{handlerName: 'goback', data: {type: 'component'}}]);
        </script>`,
    ),
  ),
);

const FILE_TYPES: Record<string, string> = {'.css': 'text/css', '.js': 'text/javascript', '.html': 'text/html'};

// Only the six names in the pattern are served. A name with a new ending also needs an entry in
// FILE_TYPES, or its content type would begin with "undefined". The file is read for each request,
// so an edit shows without a restart.
webPages.get('/pages/:file{robot\\.css|robot\\.js|page\\.css|page\\.js|report\\.js|closed\\.html}', ({req, body}) => {
  const file = req.param('file');
  const type = `${FILE_TYPES[extname(file)]}; charset=utf-8`;
  return body(readFileSync(join(__dirname, 'pages', file), 'utf8'), 200, {'content-type': type});
});

/** For trying out everything that a web page can ask of the app. The app contains this page, too. */
webPages.get('/pages/bridge.html', ({html: send}) =>
  send(readFileSync(join(__dirname, '../src/pages/mine/H5ProtocolTestPage/h5_protocol.html'), 'utf8')),
);

webPages.get('/pages/files/:id', ({req, var: {world}, notFound}) => {
  const file = world.files.find(req.param('id'));
  return file ? new Response(file) : notFound();
});

/**
 * The length counts characters, which equals the bytes sent only as long as pdf returns pure
 * ASCII.
 */
const sendPdf = ({body}: Context<Servers>, file: string) =>
  body(file, 200, {'content-type': 'application/pdf', 'content-length': String(file.length)});

// Must stay above the route for other PDFs, whose pattern matches these addresses, too. The file
// name without .pdf is the report's id.
webPages.get('/pages/reports/:file', (context) => {
  const found = reportOf(context, context.req.param('file').replace('.pdf', ''));
  return found ? sendPdf(context, pdf(reportLines(found.report, found.user, context.var.world))) : context.notFound();
});

// Any other PDF is made up on the spot, with its own path as the text.
webPages.get('/pages/:path{.+\\.pdf}', (context) => sendPdf(context, pdf([context.req.param('path')], 800_000)));

/** A face for everyone: the last letter of the name on a colour of its own. */
webPages.get('/pages/portraits/:file', ({req, body}) => {
  const name = req.param('file').replace('.svg', '');
  // The hue depends only on the name, so a person keeps the same colour. For "ab" it is (97 + 98)
  // * 37 = 7215, and 7215 % 360 = 15.
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 37, 0) % 360;
  const svg = html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
    <rect width="80" height="80" fill="hsl(${hue} 55% 62%)" />
    <text x="40" y="53" font-size="36" font-family="sans-serif" text-anchor="middle" fill="#fff">${name.at(-1)}</text>
  </svg>`;
  return body(String(svg), 200, {'content-type': 'image/svg+xml'});
});
