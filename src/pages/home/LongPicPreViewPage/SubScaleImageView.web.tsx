import {useEffect, useState} from 'react';
import {Image, ScrollView} from 'react-native';
import type {SubScaleImageViewProps} from './SubScaleImageView.types';

/** A browser shows the picture as wide as the window, and scrolls it. */
export const SubScaleImageView = ({imageUri, style}: SubScaleImageViewProps) => {
  const [aspectRatio, setAspectRatio] = useState<number>();
  useEffect(() => {
    Image.getSize(
      imageUri,
      (width, height) => setAspectRatio(width / height),
      () => setAspectRatio(undefined),
    );
  }, [imageUri]);
  return (
    <ScrollView style={style}>
      <Image source={{uri: imageUri}} style={{width: '100%', aspectRatio}} accessibilityLabel="长图" />
    </ScrollView>
  );
};
