import {useEffect, useState} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {FULLSCREEN_ANIMATION_TYPE_UNKNOWN} from '../language/VAConstants';
import {getHitSlopWithSize, pxToDim} from '../language/VALayoutUtils';
import {setMessageCenterGuideStorage} from '../services/VAStorage';
import {
  doRemoveFullScreenGuide,
  doUpdateFullScreenAnimation,
  type FullScreenAnimation,
  type FullScreenGuide,
} from '../state/FullScreenAnimationReducer';
import type {VADispatch, VAState} from '../state/reducers';

const SAMPLES = 51;
/** How high the star rises before it comes down. */
const RISE = 100;
/** The star disappears after this part of its way. */
const VISIBLE = 0.64;
/** The whole way would take this part of the flight's `duration`. */
const FLYING = 0.8;

/** A layer over the whole assistant: for the star that flies when a question is kept, and for tips about something new. */
export const ShootingStar = () => {
  const {animationData, guideList} = useSelector(({FullScreenAnimationReducer}: VAState) => FullScreenAnimationReducer);
  const [guide] = guideList;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {animationData ? <Star flight={animationData} /> : null}
      {guide ? <GuideTipBubble key={guide.guideType} guide={guide} /> : null}
    </View>
  );
};

type Flight = NonNullable<FullScreenAnimation['animationData']>;

/** Points along an arc. The phone moves the star from one to the next, but can't compute a curve by itself. */
const arc = ({startPos, endPos}: Flight, side: 'x' | 'y') => {
  const top = side === 'x' ? (startPos.x + endPos.x) / 2 : startPos.y - RISE;
  return Array.from({length: SAMPLES}, (_, i) => {
    const t = i / (SAMPLES - 1);
    return (1 - t) ** 2 * startPos[side] + 2 * (1 - t) * t * top + t ** 2 * endPos[side];
  });
};

/** It keeps its first `flight`, whatever comes while it flies. */
const Star = ({flight: first}: {flight: Flight}) => {
  const dispatch = useDispatch<VADispatch>();
  const [flight] = useState(first);
  const [progress] = useState(() => new Animated.Value(0));
  const inputRange = Array.from({length: SAMPLES}, (_, i) => i / (SAMPLES - 1));
  useEffect(() => {
    const {duration, delay} = flight;
    const fly = Animated.timing(progress, {
      toValue: VISIBLE,
      duration: VISIBLE * FLYING * duration,
      delay,
      useNativeDriver: true,
    });
    const forget = () =>
      dispatch(doUpdateFullScreenAnimation({animationType: FULLSCREEN_ANIMATION_TYPE_UNKNOWN, animationData: null}));
    fly.start(({finished}) => {
      if (finished) {
        forget();
      }
    });
    return () => {
      fly.stop();
      forget();
    };
  }, [dispatch, flight, progress]);
  const translateX = progress.interpolate({inputRange, outputRange: arc(flight, 'x')});
  const translateY = progress.interpolate({inputRange, outputRange: arc(flight, 'y')});
  return (
    <Animated.View style={[styles.star, {transform: [{translateX}, {translateY}]}]}>
      <Image source={Images.va_star_on} />
    </Animated.View>
  );
};

const MARGIN = pxToDim(30);
const ARROW = {width: 12, height: 7};

/** A tip that points up at a place and says what is there, until the user closes it. */
const GuideTipBubble = ({guide: {guideType, guideData}}: {guide: FullScreenGuide}) => {
  const dispatch = useDispatch<VADispatch>();
  const {width: windowWidth} = useWindowDimensions();
  const [width, setWidth] = useState(0);
  const {x, y, text} = guideData;
  const left = Math.max(MARGIN, Math.min(x - width / 2, windowWidth - MARGIN - width));
  const dismiss = () => {
    setMessageCenterGuideStorage();
    dispatch(doRemoveFullScreenGuide(guideType));
  };
  return (
    <>
      <View style={[styles.arrow, {left: x - ARROW.width / 2, top: y}]} />
      <View
        style={[styles.guide, {left, top: y + ARROW.height, opacity: width ? 1 : 0}]}
        onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}
      >
        <Text style={styles.text}>{text}</Text>
        <View style={styles.line} />
        <TouchableOpacity
          hitSlop={getHitSlopWithSize(20)}
          accessibilityRole="button"
          accessibilityLabel="关闭"
          onPress={dismiss}
        >
          <Image source={Images.white_close} style={styles.close} />
        </TouchableOpacity>
      </View>
    </>
  );
};

const BLUE = 'rgba(70, 145, 238, 0.96)';

const styles = StyleSheet.create({
  layer: {pointerEvents: 'box-none'},
  star: {position: 'absolute', left: 0, top: 0, pointerEvents: 'none'},
  arrow: {
    position: 'absolute',
    borderLeftWidth: ARROW.width / 2,
    borderRightWidth: ARROW.width / 2,
    borderBottomWidth: ARROW.height,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: BLUE,
  },
  guide: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: pxToDim(24),
    paddingVertical: pxToDim(20),
    borderRadius: pxToDim(4),
    backgroundColor: BLUE,
  },
  text: {fontSize: 14, color: '#ffffff'},
  line: {width: 1, height: 14, marginHorizontal: pxToDim(24), backgroundColor: 'rgba(255, 255, 255, 0.3)'},
  close: {width: 12, height: 12},
});
