const chat = document.querySelector('#chat');
const heard = document.querySelector('#heard');

const add = (parent, name, text = '', className = '') => {
  const element = document.createElement(name);
  element.textContent = text;
  element.className = className;
  parent.append(element);
  return element;
};

const toApp = (operation, content) => tellApp({operation, content});

const showAnswer = ({text, rows = [], url, next = []}) => {
  const bubble = add(chat, 'div', text, 'bubble');
  if (rows.length > 0) {
    const list = add(bubble, 'dl');
    for (const {name, value} of rows) {
      const row = add(list, 'div');
      add(row, 'dt', name);
      add(row, 'dd', value, {'-': 'fall', '+': 'rise'}[value[0]]);
    }
  }
  if (url) {
    const more = add(bubble, 'a', '查看详情');
    more.href = url;
    more.onclick = (event) => {
      event.preventDefault();
      toApp('jump', {type: 'browser', data: {url: more.href}});
    };
  }
  const chips = add(chat, 'div', '', 'next');
  for (const question of next) {
    add(chips, 'button', question).onclick = () => ask(question);
  }
  scrollTo({top: document.body.scrollHeight, behavior: 'smooth'});
  toApp('voice', {type: 'speak', data: {text}});
  toApp('updateInputBarHint', {hintList: [next[0] ?? ''], question: next[0] ?? '', sendMode: 1});
};

/** Asks the app to set a price alarm. The app answers with the operation "commandData". */
const setAlarm = (params) => {
  const display_answer = JSON.stringify({action: 'alarm', functionsName: ['AddAlarm'], params});
  const command = JSON.stringify({data: JSON.stringify({display_answer}), id: Date.now()});
  toApp('commandHandleData', {type: 'kefuCommand', data: {command}});
};

const ask = async (question) => {
  add(chat, 'div', question, 'bubble own');
  const dots = add(chat, 'div', '…', 'bubble');
  scrollTo({top: document.body.scrollHeight, behavior: 'smooth'});
  const answer = await fetch(`answer?question=${encodeURIComponent(question)}`)
    .then((response) => (response.ok ? response.json() : Promise.reject()))
    .catch(() => ({text: '网络好像有点问题，请稍后再问我一次。'}));
  if (!dots.isConnected) {
    // Another user has signed in meanwhile, and the chat has been cleared.
    return;
  }
  if (answer.alarm) {
    dots.classList.add('order');
    setAlarm(answer.alarm);
  } else {
    dots.remove();
    showAnswer(answer);
  }
};

let user;

/** Greets a new user, who must not see what the last one has asked. */
const greet = ({userid, username}) => {
  if (userid === user) {
    return;
  }
  user = userid;
  chat.replaceChildren();
  const {text, next} = JSON.parse(chat.dataset.greeting);
  // Users who aren't signed in have no real name, only "mo_" and a number.
  showAnswer({text: username.startsWith('mo_') ? text : `${username}，${text}`, next});
};

/** What the page does when the app sends a message, by operation. Other messages are only listed. */
const HEAR = {
  initComeFrom: greet,
  updateInitComeFrom: greet,
  appQuestion: ({question}) => ask(question),
  commandData: ({content}) => {
    chat.querySelector('.order')?.remove();
    showAnswer({text: JSON.parse(content.data).commandDisplayText || '这件事我还做不了'});
  },
  updateBottomHeight: ({height}) => document.body.style.setProperty('--bottom', `${height + 12}px`),
  nativePostFlag: ({type}) => type === 'tryToAsk' && showAnswer({text: '我没有听清，请再说一次。'}),
  uploadPic: ({content: {data, responseMsg}}) => {
    if (data.resultCode === 1) {
      // The app always writes "https:", but the sandbox may have only HTTP.
      add(chat, 'img', '', 'sent').src = data.imagePath.replace('https:', location.protocol);
    }
    showAnswer({text: responseMsg});
  },
};

window.sn = {
  yuyinzhushou: {
    appCallWebview: (text) => {
      const {operation, content} = JSON.parse(text);
      add(heard, 'li', `${operation} ${JSON.stringify(content ?? null).slice(0, 120)}`);
      HEAR[operation]?.(content ?? {});
    },
  },
};

const ASKS = {
  填入问题: ['changeBottom', {bottomType: 'textInput', status: {value: ['医药基金', '近一年收益']}}],
  补充条件: [
    'updateInputBarHint',
    {hintList: ['在医药基金里接着筛选，例如近一年收益靠前、规模大于十亿'], question: '医药基金', sendMode: 2},
  ],
  隐藏输入框: ['changeBottom', {bottomType: 'hide'}],
  显示输入框: ['changeBottom', {bottomType: 'show'}],
  遮住顶栏: ['changeTop', {topStatus: 'cover'}],
  露出顶栏: ['changeTop', {topStatus: ''}],
  朗读: ['voice', {type: 'speak', data: {text: '市场有风险，投资需谨慎。'}}],
  提示: ['webviewPostFlag', {type: 'toast', data: {text: '来自页面的提示'}}],
  消息红点: ['messageCenter', {type: 'updateRedPointState', data: {showing: true}}],
  打开网页: ['jump', {type: 'browser', data: {url: `${location.origin}/finance/page/firstknows`}}],
  收藏问句: ['addSubscribe', {}],
};

for (const [title, [operation, content]] of Object.entries(ASKS)) {
  add(document.querySelector('#asks'), 'button', title).onclick = () => toApp(operation, content);
}

toApp('pageLoaded');
