import {useCallback, useEffect, useState} from 'react';
import {ActivityIndicator, Keyboard, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {renderLoadErrorView} from '../../commonView/BrowserPage/renderLoadErrorView';
import {hearEvent} from '../../core/events';
import type {Navigation} from '../../core/navigation';
import {whileInSight} from '../../core/whileInSight';
import {AssistantBody} from '../chat/AssistantBody';
import {InputBar} from '../chat/InputBar';
import {TYPE_NATIVE_POST_FLAG_SCROLL_TO} from '../language/RobotOperations';
import {indicatorSize} from '../language/VAScreenConstants';
import {doLosePage, doNativePostFlag} from '../services/VARobotMessageBridge';
import {GLOBAL_LOADING} from '../state/chatEvents';
import type {VADispatch} from '../state/reducers';
import {VARobotWebView} from './VARobotWebView';

/** What lies over the robot's page: nothing, a cover until it is there, or a way to try once more. */
type Cover = 'none' | 'loading' | 'failed';

/** The robot's page, with the input bar over its lower end. */
export const VARobotMain = ({navigation}: {navigation: Navigation}) => {
  const dispatch = useDispatch<VADispatch>();
  const [cover, setCover] = useState<Cover>('loading');
  /** A web view whose page has crashed can't show another one. So each attempt gets a new web view. */
  const [attempt, setAttempt] = useState(1);

  useEffect(() => {
    const tellKeyboard = (type: string) => dispatch(doNativePostFlag(TYPE_NATIVE_POST_FLAG_SCROLL_TO, {type}));
    /** Set while the keyboard is open for this screen. One that opens over another screen is no matter of the page. */
    let opening: ReturnType<typeof setTimeout> | undefined;
    const endSight = whileInSight(navigation, () => {
      const subscription = Keyboard.addListener('keyboardDidShow', () => {
        clearTimeout(opening);
        // The page gets its new height only after this event.
        opening = setTimeout(tellKeyboard, 0, 'keyboardDidShow');
      });
      return () => subscription.remove();
    });
    const subscriptions = [
      // Often comes when another screen has just covered this one.
      Keyboard.addListener('keyboardDidHide', () => {
        if (opening !== undefined) {
          clearTimeout(opening);
          opening = undefined;
          tellKeyboard('keyboardDidHide');
        }
      }),
      hearEvent(GLOBAL_LOADING, (isLoading) => setCover(isLoading ? 'loading' : 'none')),
    ];
    return () => {
      endSight();
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, [dispatch, navigation]);

  const fail = useCallback(() => {
    dispatch(doLosePage());
    setCover('failed');
  }, [dispatch]);
  const retry = () => {
    setCover('loading');
    setAttempt(attempt + 1);
  };

  return (
    <AssistantBody
      navigation={navigation}
      bottom={<InputBar isCovered={cover !== 'none'} />}
      liesOver
      cover={
        <>
          {cover === 'loading' ? (
            <View style={styles.cover}>
              <ActivityIndicator size={indicatorSize} />
            </View>
          ) : null}
          {cover === 'failed' ? renderLoadErrorView(false, retry)() : null}
        </>
      }
    >
      <VARobotWebView key={attempt} onFailure={fail} />
    </AssistantBody>
  );
};

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f5f5f5'},
});
