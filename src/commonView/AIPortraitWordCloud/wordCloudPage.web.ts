export const wordCloudPage = {uri: require('./wordCloud.html') as string};
