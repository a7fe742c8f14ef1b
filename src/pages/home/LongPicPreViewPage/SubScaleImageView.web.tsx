import {useEffect, useState} from 'react';
import {Image, ScrollView} from 'react-native';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import type {SubScaleImageViewProps} from './SubScaleImageView.types';

/** A browser shows the picture as wide as the window, and scrolls it. */
export const SubScaleImageView = ({imageUri, style}: SubScaleImageViewProps) => {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    Image.getSize(
      imageUri,
      (width, itsHeight) => setHeight((itsHeight * windowWidth) / width),
      () => setHeight(0),
    );
  }, [imageUri]);
  return (
    <ScrollView style={style}>
      <Image source={{uri: imageUri}} style={{width: windowWidth, height}} accessibilityLabel="长图" />
    </ScrollView>
  );
};
