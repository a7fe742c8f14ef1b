/** The page lies among the assets of the phone's app. `tools/webPages.js` makes it. */
export const chartPage = {uri: 'file:///android_asset/tpl.html'};
