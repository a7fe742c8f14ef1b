import type {StyleProp, ViewStyle} from 'react-native';
import type {HostViews} from '../../../core/native/host.types';

export type SubScaleImageViewProps = HostViews['SubScaleImageView']['props'] & {style?: StyleProp<ViewStyle>};
