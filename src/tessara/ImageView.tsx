import {useEffect, useState} from 'react';
import {Image, type ImageProps, type ImageSourcePropType, type ImageURISource, StyleSheet, View} from 'react-native';
import {fitPicture, type Limits, type Size} from './fitPicture';
import {scale} from './ScreenMetrics';

const placeholder = require('./pictures/netDefaultImg.png');

type Props = Omit<ImageProps, 'source'> & {
  source: ImageURISource | number;
  /** Shown until the picture has loaded, and in its place when there is none. */
  defImg?: ImageSourcePropType;
  /** Fits the picture into limits, where `style` leaves its width or height open. */
  boundary?: Limits;
};

const addressOf = (source: Props['source']) => (typeof source === 'number' ? String(source) : source.uri);

/** A picture from the network. */
export const ImageView = (props: Props) => <Picture key={addressOf(props.source)} {...props} />;

/**
 * The sizes of the pictures seen so far, in layout units. With them, a row that is scrolled back into view has its height at
 * once, and doesn't push the other rows away.
 */
const knownSizes = new Map<string, Size>();

/** Made anew for each address. */
const Picture = ({source, style, defImg = placeholder, boundary, onLoad, ...others}: Props) => {
  const address = addressOf(source);
  const {resizeMode, tintColor, objectFit, overlayColor, ...box} = StyleSheet.flatten(style) ?? {};
  const limits = address?.startsWith('http') && !(box.width && box.height) ? boundary : undefined;
  const [size, setSize] = useState(address ? knownSizes.get(address) : undefined);
  const [isLoaded, setLoaded] = useState(false);
  const isFitted = !limits || size !== undefined;

  useEffect(() => {
    if (isFitted || !address) {
      return;
    }
    let isGone = false;
    const take = (width: number, height: number) => {
      const taken = {width: width / scale, height: height / scale};
      knownSizes.set(address, taken);
      if (!isGone) {
        setSize(taken);
      }
    };
    Image.getSize(address, take, () => {}); // Without a size, the placeholder stays.
    return () => {
      isGone = true;
    };
  }, [address, isFitted]);

  return (
    <View style={[styles.box, box, limits && (size ? fitPicture(size, limits) : styles.unknown)]}>
      {isLoaded ? null : <Image source={defImg} style={styles.placeholder} />}
      {isFitted && address && address !== 'null' ? (
        <Image
          {...others}
          source={source}
          style={[styles.picture, {resizeMode, tintColor, objectFit, overlayColor}]}
          onLoad={(event) => {
            setLoaded(true);
            onLoad?.(event);
          }}
        />
      ) : null}
    </View>
  );
};

/** For a picture that fills the view around it. Not 100%: on a phone, that would be without the padding of that view. */
export const filling = {...StyleSheet.absoluteFill, width: 'auto', height: 'auto'} as const;

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  unknown: {width: 80, height: 80},
  // With a `maxHeight` in place of `flexShrink`, a phone would draw it too high up in a small box.
  placeholder: {maxWidth: '100%', flexShrink: 1, resizeMode: 'contain'},
  picture: filling,
});
