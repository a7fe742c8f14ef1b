import {requireNativeComponent} from 'react-native';
import type {SubScaleImageViewProps} from './SubScaleImageView.types';

/** Shows a long picture in full, and is panned and zoomed by fingers. */
export const SubScaleImageView = requireNativeComponent<SubScaleImageViewProps>('SubScaleImageView');
