// React Native's tools read here which packages the Android host links. This leaves out expo: the bundle uses no native code of
// it, and its Gradle file needs plugins that a plain host doesn't have.
module.exports = {dependencies: {expo: {platforms: {android: null}}}};
