export const wordCloudPage = {uri: require('../../../build/pages/wordCloud.html') as string};
