import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {restoreSession} from '../../src/app/restoreSession';
import {hearEvent} from '../../src/core/events';
import {Overlay} from '../../src/tessara/Overlay';
import {Toast} from '../../src/tessara/Toast';
import {VAModalHost} from '../../src/voiceassistant/chat/modals/VAModalHost';
import {ShootingStar} from '../../src/voiceassistant/chat/ShootingStar';
import {VAMain} from '../../src/voiceassistant/chat/VAMain';
import {JUMP_BROWSER} from '../../src/voiceassistant/state/chatEvents';
import {reducers} from '../../src/voiceassistant/state/reducers';

const navigation = {isFocused: () => true};

/**
 * The assistant's own chat, with the sandbox's query service and agents. It begins with the user's last conversation. To see each
 * kind of answer, ask "答案示例": the chat lists a question for each.
 */
export const Shown = () => {
  const [store] = useState(() => createStore(reducers, applyMiddleware(thunk)));
  const [isRestored, setIsRestored] = useState(false);
  useEffect(() => {
    restoreSession().then(() => setIsRestored(true));
  }, []);
  useEffect(() => {
    // In the app, the assistant's screen opens these pages.
    const subscription = hearEvent(JUMP_BROWSER, ({url}) => Toast.show(decodeURI(url)));
    return () => subscription.remove();
  }, []);
  return isRestored ? (
    <Provider store={store}>
      <View style={styles.page}>
        <VAMain navigation={navigation} />
        <VAModalHost backCallback={() => {}} />
        <ShootingStar />
        <Overlay />
      </View>
    </Provider>
  ) : null;
};

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: '#f5f5f5'}});
