/**
 * Gives the chart its page as the bundler's own address for it.
 */
export const chartPage = {uri: require('../../../build/pages/tpl.html') as string};
