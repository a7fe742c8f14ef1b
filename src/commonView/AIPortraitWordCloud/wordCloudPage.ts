/** The page lies among the assets of the phone's app. `tools/webPages.js` makes it. */
export const wordCloudPage = {uri: 'file:///android_asset/wordCloud.html'};
