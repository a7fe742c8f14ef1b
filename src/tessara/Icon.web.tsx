import type {ImageSourcePropType, ImageURISource} from 'react-native';

const STYLE = {flexShrink: 0};

/** The browser's own element. The framework's picture is measured first and drawn several times, which a fling feels. */
export const Icon = ({source}: {source: ImageSourcePropType}) => {
  const {uri, width, height} = source as ImageURISource;
  return <img src={uri} width={width} height={height} alt="" draggable={false} style={STYLE} />;
};
