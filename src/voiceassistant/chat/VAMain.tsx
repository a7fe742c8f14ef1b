import {useEffect, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {MSG_LOGIN, MSG_LOGOUT} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import type {Navigation} from '../../core/navigation';
import {gradient} from '../../tessara/gradient';
import {onHardwareBack} from '../../tessara/hardwareBack';
import {Text} from '../../tessara/Text';
import {CustomerWebSocket} from '../conversation/CustomerWebSocket';
import {init} from '../conversation/VAInit';
import {pxToDim} from '../language/VALayoutUtils';
import {GLOBAL_LOADING} from '../state/chatEvents';
import type {VADispatch} from '../state/reducers';
import {AssistantBody} from './AssistantBody';
import {BubbleList} from './BubbleList';
import {InputBarContainer} from './InputBarContainer';

/** The chat that the app draws itself. It begins when this view is first shown, and ends when the view goes. */
export const VAMain = ({navigation}: {navigation: Pick<Navigation, 'isFocused'>}) => {
  const dispatch = useDispatch<VADispatch>();
  const [waitingFor, setWaitingFor] = useState('');
  const [chat, setChat] = useState(0);
  useEffect(() => {
    let close = dispatch(init());
    const beginAgain = () => {
      close();
      close = dispatch(init());
      setChat((last) => last + 1);
    };
    const subscriptions = [
      hearEvent(GLOBAL_LOADING, (text) => setWaitingFor(text || '')),
      // The next user must neither read the last one's chat nor write to their agent.
      ...[MSG_LOGOUT, MSG_LOGIN].map((event) => hearEvent(event, beginAgain)),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
      close();
    };
  }, [dispatch]);
  // While an agent is being called, the back key ends the call.
  useEffect(
    () =>
      waitingFor
        ? onHardwareBack(() => {
            if (!navigation.isFocused()) {
              return false;
            }
            CustomerWebSocket.close();
            return true;
          })
        : undefined,
    [waitingFor, navigation],
  );
  return (
    <AssistantBody
      navigation={navigation}
      bottom={<InputBarContainer />}
      cover={
        waitingFor ? (
          <View style={styles.cover}>
            <ActivityIndicator size="large" />
            <Text style={styles.text}>{waitingFor}</Text>
          </View>
        ) : null
      }
    >
      {/* A new list for each chat. The old one may still be loading older questions of the last user. */}
      <BubbleList key={chat} />
      <View style={styles.fade} />
    </AssistantBody>
  );
};

const styles = StyleSheet.create({
  // Bubbles fade away towards the input bar.
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: pxToDim(78),
    pointerEvents: 'none',
    ...gradient('linear-gradient(to top, #f5f5f5, rgba(245, 245, 245, 0))'),
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: pxToDim(30),
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  text: {fontSize: pxToDim(28), color: '#666666'},
});
