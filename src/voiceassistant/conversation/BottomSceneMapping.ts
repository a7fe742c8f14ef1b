import {VAGlobalStatus} from '../state/VAGlobalStatus';

/** For each channel of a host, the scene that decides which labels stand above the input field. */
const SCENES: Partial<Record<string, string>> = {
  100009: '10',
  1000010: '11',
  1000011: '12',
  // The next two are the markets of Hong Kong and the United States.
  1000012: '13',
  1000013: '14',
  1000014: '15',
};

export const channelMapping = (channel: string) => SCENES[channel];

/** Where the assistant was opened. The servers choose the labels above the input field by it. */
export const getBottomSceneType = () => {
  const {contentConfigComefrom, channel, bottomContentComefrom} = VAGlobalStatus.hostConfig;
  return contentConfigComefrom || channelMapping(channel) || bottomContentComefrom;
};
