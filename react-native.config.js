// What a host links, as React Native's own tools list it. Of expo the bundle uses nothing native, and its Gradle file needs plugins
// that a plain host lacks.
module.exports = {dependencies: {expo: {platforms: {android: null}}}};
