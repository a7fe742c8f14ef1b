/*
 * Draws the bar over the robot's page and lays a dark cover on it when the state asks for one. The
 * back button stops speech and then calls the parent, and the settings button only dispatches.
 * While mounted, the bar also listens for the red point's event and clears the mark in storage and
 * in the state.
 */
import {useEffect, useRef, useState} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {hearEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {stopSpeaking} from '../../core/native/TalvoSpeech';
import {useStatusBarHeight} from '../../tessara/ScreenMetrics';
import {getHitSlopWithSize, pxToDim} from '../language/VALayoutUtils';
import {EVENTNAME_SHOW_RED_POINT} from '../services/VAHostBridge';
import {setMessageCenterRedPoint} from '../services/VAStorage';
import {doShowSettingsModal} from '../state/BottomSuggestionReducer';
import {doUpdateRedPointState} from '../state/GlobalConfigReducer';
import type {VADispatch, VAState} from '../state/reducers';

/**
 * The cover's full strength, used both for the first render and whenever it comes back.
 */
const COVER_OPACITY = 0.6;
const COVER_FADE_MS = 100;

/** From this build of the host on, the screen begins behind the status bar. */
const FIRST_BUILD_BEHIND_STATUS_BAR = 19;

/** The way back, the robot's name, and the settings. */
export const VATopBar = ({backCallback}: {backCallback: () => void}) => {
  const dispatch = useDispatch<VADispatch>();
  const statusBar = useStatusBarHeight();
  // Selects the comparison's result and not the build number, so the bar renders again only when
  // the answer flips. Build 18 gives no padding, and build 19 gives the status bar's height.
  const isBehindStatusBar = useSelector(
    ({GlobalConfigReducer}: VAState) => GlobalConfigReducer.build_version >= FIRST_BUILD_BEHIND_STATUS_BAR,
  );

  useEffect(() => {
    // Anything but a strict `true` clears the mark, including an event without a payload. `true`
    // itself changes nothing here.
    const subscription = hearEvent(EVENTNAME_SHOW_RED_POINT, async (news?: {showRedPoint?: unknown}) => {
      if (news?.showRedPoint !== true) {
        // The state follows only once the stored mark has been written.
        await setMessageCenterRedPoint(false);
        dispatch(doUpdateRedPointState(false));
      }
    });
    return () => subscription.remove();
  }, [dispatch]);

  // Runs for a tap on the back button. Unmounting the bar doesn't stop speech by itself.
  const close = () => {
    stopSpeaking(true);
    backCallback();
  };

  return (
    <View style={{paddingTop: isBehindStatusBar ? statusBar : 0}}>
      <View style={styles.bar}>
        <TouchableOpacity
          hitSlop={getHitSlopWithSize(28)}
          accessibilityRole="button"
          accessibilityLabel="返回"
          onPress={close}
        >
          <Image source={Images.ic_back_black} />
        </TouchableOpacity>
        <View style={styles.logo}>
          <Image source={Images.ic_entrance_assistant} />
        </View>
        <TouchableOpacity
          hitSlop={getHitSlopWithSize(28)}
          accessibilityRole="button"
          accessibilityLabel="设置"
          onPress={() => dispatch(doShowSettingsModal())}
        >
          <Image source={Images.shezhi} />
        </TouchableOpacity>
      </View>
      <Cover />
    </View>
  );
};

/** The robot's page darkens the bar when it shows a window over itself. */
const Cover = () => {
  const isCovered = useSelector(({VATopReducer}: VAState) => VATopReducer.status.topStatus === 'cover');
  // Lags behind `isCovered` when the cover goes, so that the view stays mounted until the fade has
  // ended.
  const [isShown, setIsShown] = useState(isCovered);
  const opacity = useRef(new Animated.Value(COVER_OPACITY)).current;
  useEffect(() => {
    if (isCovered) {
      // An earlier fade has left the value at 0 or somewhere on the way, so it is put back before
      // the view shows. The cover thus appears at once and only its going is animated.
      opacity.setValue(COVER_OPACITY);
      setIsShown(true);
      return;
    }
    const fade = Animated.timing(opacity, {toValue: 0, duration: COVER_FADE_MS, useNativeDriver: true});
    // A fade that was stopped reports `finished` as false. Without this check, a cover that
    // returns in the middle of a fade could be hidden again.
    fade.start(({finished}) => finished && setIsShown(false));
    return () => fade.stop();
  }, [isCovered, opacity]);
  return isShown ? <Animated.View style={[StyleSheet.absoluteFill, styles.cover, {opacity}]} /> : null;
};

/**
 * The logo fills the whole bar and is drawn over the back button, and the cover lies over
 * everything. Both let touches through, or the buttons would get none.
 */
const styles = StyleSheet.create({
  bar: {
    height: pxToDim(96),
    paddingLeft: pxToDim(32),
    paddingRight: pxToDim(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  logo: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  cover: {backgroundColor: '#000000', pointerEvents: 'none'},
});
