import {useEffect, useState} from 'react';
import {ActivityIndicator, DeviceEventEmitter, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {setCanStartSynthesisFlag} from '../../core/native/TalvoSpeech';
import type {Navigation} from '../../core/navigation';
import {Text} from '../../tessara/Text';
import {init} from '../conversation/VAInit';
import {pxToDim} from '../language/VALayoutUtils';
import type {VADispatch} from '../state/reducers';
import {AssistantBody} from './AssistantBody';
import {BubbleList} from './BubbleList';
import {InputBarContainer} from './InputBarContainer';

/** The chat that the app draws itself. It begins when this is first shown, and ends with it. */
export const VAMain = ({navigation}: {navigation: Pick<Navigation, 'isFocused'>}) => {
  const dispatch = useDispatch<VADispatch>();
  const [waitingFor, setWaitingFor] = useState('');
  useEffect(() => {
    setCanStartSynthesisFlag(true);
    const close = dispatch(init());
    const subscription = DeviceEventEmitter.addListener('globalLoading', (text) =>
      setWaitingFor(typeof text === 'string' ? text : ''),
    );
    return () => {
      subscription.remove();
      close();
    };
  }, [dispatch]);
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
      <BubbleList />
    </AssistantBody>
  );
};

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: pxToDim(30),
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
  text: {fontSize: pxToDim(28), color: '#666666'},
});
