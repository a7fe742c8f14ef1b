/** Sends the app one message, as its own pages do. */
const tellApp = (message) => {
  const app = window.ReactNativeWebView ?? {postMessage: (text) => parent.postMessage(text, '*')};
  app.postMessage(JSON.stringify(message));
};

/** Hears what the app answers or asks. */
const hearApp = (hear) => {
  const onMessage = ({data}) => {
    try {
      hear(typeof data === 'string' ? JSON.parse(data) : {});
    } catch {
      // Not from the app.
    }
  };
  window.addEventListener('message', onMessage);
  document.addEventListener('message', onMessage);
};

const closePage = () => tellApp({protocol: 'closeWebPage', params: {}});

// Where the app shows no title bar of its own, it passes the back key on to the page.
hearApp(({protocol, params}) => {
  if (protocol === 'pressKey' && params.key === 'back') {
    closePage();
  }
});

/** Asks the app to share the page: 0 its address, 1 a picture of it. */
const share = (type) => {
  const title = document.querySelector('h1')?.textContent ?? document.title;
  const desc = document.querySelector('p:not(.soft)')?.textContent ?? '';
  tellApp({protocol: 'share', params: {type, channel: 0, url: location.href, title, desc}});
};

/** Shows the page's own title bar where the app has none, below the status bar if the page lies beneath it. */
const showBar = (bar) => {
  const top = window.frameElement?.getBoundingClientRect().top ?? 0;
  const status = Number(new URLSearchParams(location.search).get('statusHeight'));
  document.documentElement.style.setProperty('--status', `${status}px`);
  // If the page begins below this, the app's title bar is above it. A status bar alone is less high.
  bar.hidden = top >= 44;
  bar.querySelector('.back').onclick = closePage;
  for (const button of bar.querySelectorAll('[data-share]')) {
    button.onclick = () => share(Number(button.dataset.share));
  }
};

/** Adds the product to the user's favourites, or takes it out. */
const switchFavourite = (button) => {
  const {type, code, name} = button.dataset;
  const show = () => {
    button.textContent = button.dataset.favourite === 'true' ? '删除自选' : '添加自选';
  };
  show();
  button.onclick = async () => {
    const action = button.dataset.favourite === 'true' ? 'remove' : 'add';
    const response = await fetch(`/bank/products/self_pick/${action}`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({type, code, name}),
    });
    const {status_code, status_msg} = await response.json();
    if (status_code !== '000') {
      button.textContent = status_msg;
      return;
    }
    button.dataset.favourite = action === 'add';
    show();
  };
};

document.addEventListener('DOMContentLoaded', () => {
  document.querySelectorAll('.bar').forEach(showBar);
  document.querySelectorAll('[data-favourite]').forEach(switchFavourite);
});
