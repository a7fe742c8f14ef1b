import type {ImageSourcePropType, ImageURISource} from 'react-native';

const STYLE = {flexShrink: 0};

/**
 * Uses the browser's own element. The `Image` of react-native-web is measured first and drawn several times, which slows down
 * a list that scrolls fast.
 */
export const Icon = ({source}: {source: ImageSourcePropType}) => {
  const {uri, width, height} = source as ImageURISource;
  return <img src={uri} width={width} height={height} alt="" draggable={false} style={STYLE} />;
};
