export const chartPage = {uri: require('./tpl.html') as string};
