import type {StyleProp, ViewStyle} from 'react-native';

export type SubScaleImageViewProps = {
  /** The path of a picture on the phone. */
  imageUri: string;
  style?: StyleProp<ViewStyle>;
};
