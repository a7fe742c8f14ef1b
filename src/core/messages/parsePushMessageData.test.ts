import '../../app/routes';
import {parsePushMessageData} from './parsePushMessageData';

const encode = (params: object) => Buffer.from(JSON.stringify(params)).toString('base64');

test.each([
  [
    {sid: 'v7', url: 'https://a.b'},
    {pageName: 'ChatPage', params: {sid: 'v7', orgAuth: 'AIMP', needLogin: true}},
  ],
  [
    {sid: '', url: 'https://a.b'},
    {pageName: 'BrowserPage', params: {url: 'https://a.b', hideHead: false}},
  ],
  [{action: 'zeda://ventaro/MinePage'}, {pageName: 'MinePage', params: undefined}],
  [
    {action: `zeda://ventaro/TopicMainPage?params=${encode({title: '早报>>>???'})}`.replaceAll('+', ' ')},
    {pageName: 'TopicMainPage', params: {title: '早报>>>???'}},
  ],
  [
    {action: 'zeda://ventaro/YejiWorkMainPage'},
    {
      pageName: 'YejiWorkMainPage',
      params: {orgAuth: 'YJHB', needLogin: true},
      reminder: {orgAuth: 'YJHB', needLogin: true},
    },
  ],
  [
    {action: `zeda://ventaro/YejiDianPingDetailPage?params=${encode({orgAuth: 'AIMP', review_id: 7, name: '周报'})}`},
    {
      pageName: 'YejiDianPingDetailPage',
      params: {orgAuth: 'AIMP', needLogin: true, review_id: 7},
      reminder: {orgAuth: 'AIMP', needLogin: true, review_id: 7, name: '周报'},
    },
  ],
  [
    {action: `zeda://ventaro/ChatPage?from=push&params=${encode({sid: 'v7', needLogin: false})}&time=1`},
    {pageName: 'ChatPage', params: {sid: 'v7', needLogin: true}},
  ],
  // The user would link client 7 while reading the name of another.
  [
    {action: `zeda://ventaro/RelevanceListPage?params=${encode({customerUser: {id: 7, name: '陈海涛'}})}`},
    {pageName: 'RelevanceListPage', params: {}},
  ],
  // A client's id is enough. The servers tell the rest.
  [
    {action: `zeda://ventaro/ClientMainPage?params=${encode({client_id: 7, client_name: '陈海涛', needLogin: true})}`},
    {pageName: 'ClientMainPage', params: {client_id: 7, needLogin: true}},
  ],
  // Of a record, only the fields that the route lists.
  [
    {action: `zeda://ventaro/MarketingLeadsPage?params=${encode({item: {id: 7, name: '陈海涛'}})}`},
    {pageName: 'MarketingLeadsPage', params: {item: {id: 7}}},
  ],
  // No page may take the place of the app's own.
  [
    {action: `zeda://ventaro/FeedbackPage?params=${encode({source: {uri: 'https://a.com'}, title: '反馈'})}`},
    {pageName: 'FeedbackPage', params: {title: '反馈'}},
  ],
  // With a permission, the screen would open without the statement that the user has to agree to.
  [
    {action: `zeda://ventaro/PrivateFundsPage?params=${encode({orgAuth: 'AIMP', needLogin: true})}`},
    {pageName: 'PrivateFundsPage', params: {needLogin: true}},
  ],
  [{action: 'zeda://ventaro/XintuoPage'}, {pageName: 'XintuoPage', params: {needLogin: true}}],
  // The search for private funds shows as much as their own screen.
  [
    {
      action: `zeda://ventaro/SearchProductPage?params=${encode({productTypeId: '2', orgAuth: 'AIMP', needLogin: false})}`,
    },
    {pageName: 'SearchProductPage', params: {productTypeId: '2', needLogin: true}},
  ],
  [
    {action: `zeda://ventaro/SearchProductPage?params=${encode({productTypeId: 1})}`},
    {pageName: 'SearchProductPage', params: {productTypeId: 1}},
  ],
  [
    {action: `zeda://ventaro/BrowserPage?params=${encode({source: {uri: 'https://a.com', html: 'x'}, title: '反馈'})}`},
    {pageName: 'BrowserPage', params: {url: 'https://a.com', title: '反馈'}},
  ],
  // The summary is for the message centre, whatever the screen takes.
  [
    {action: `zeda://ventaro/ClientMainPage?params=${encode({client_id: 7, fromPushServer: true, abstract: '到期'})}`},
    {pageName: 'ClientMainPage', params: {client_id: 7}, summary: {abstract: '到期'}},
  ],
  [{action: 'zeda://ventaro/MinePage?from=push'}, {pageName: 'MinePage', params: undefined}],
  [{action: 'zeda://ventaro/MinePage?params=rubbish'}, null],
  [{action: `zeda://ventaro/MinePage?params=${encode([7])}`}, null],
  [{action: 'zeda://ventaro/ConfigPage'}, null],
  [{action: 'zeda://ventaro/LaunchScreen'}, null],
  [{action: 'zeda://elsewhere/MinePage'}, null],
  [{action: 'https://ventaro/MinePage'}, null],
  [{}, null],
  [null, null],
])('%j opens %j', (message, target) => {
  expect(parsePushMessageData(message)).toEqual(target);
});
