import {VAGlobalStatus} from '../state/VAGlobalStatus';

/** The scene whose labels a host's channel gets. */
const SCENES: Partial<Record<string, string>> = {
  100009: '10',
  1000010: '11',
  1000011: '12',
  // Hong Kong's market, and the American one.
  1000012: '13',
  1000013: '14',
  1000014: '15',
};

export const channelMapping = (channel: string) => SCENES[channel];

/** Where the assistant was opened, as the labels below the chat are chosen by it. */
export const getBottomSceneType = () => {
  const {contentConfigComefrom, channel, bottomContentComefrom} = VAGlobalStatus.hostConfig;
  return contentConfigComefrom || channelMapping(channel) || bottomContentComefrom;
};
