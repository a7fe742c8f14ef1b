import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {InputBarContainer} from '../../src/voiceassistant/chat/InputBarContainer';
import {VAModalHost} from '../../src/voiceassistant/chat/modals/VAModalHost';
import {
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
} from '../../src/voiceassistant/language/VAConstants';
import {doShowAllBottomBar, doShowInputBarOnly} from '../../src/voiceassistant/state/BottomComponentReducer';
import {
  doShowModalBookmark,
  doShowModalGuide,
  doShowSettingsModal,
} from '../../src/voiceassistant/state/BottomSuggestionReducer';
import {doUpdateVAMainBottomShowType} from '../../src/voiceassistant/state/LayoutStateReducer';
import {reducers} from '../../src/voiceassistant/state/reducers';
import {Action} from './Action';

/** What the assistant's own chat has at its end, and the windows that no button opens yet. */
export const Shown = () => {
  const [store] = useState(() => createStore(reducers, applyMiddleware(thunk)));
  const show = (action: {type: string}) => () => {
    store.dispatch(action);
  };
  return (
    <Provider store={store}>
      <View style={styles.page}>
        <Action label="整条输入栏" run={show(doShowAllBottomBar())} />
        <Action label="话题回复" run={show(doShowInputBarOnly(6, 2, '请输入2到6个字', '字数不对，请重新输入'))} />
        <Action label="菜单" run={show(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU))} />
        <Action label="收起菜单" run={show(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR))} />
        <Action label="使用攻略" run={show(doShowModalGuide())} />
        <Action label="我的问句" run={show(doShowModalBookmark())} />
        <Action label="设置" run={show(doShowSettingsModal())} />
        <View style={styles.bottom}>
          <InputBarContainer />
        </View>
      </View>
      <VAModalHost backCallback={() => {}} />
    </Provider>
  );
};

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: statusBarHeight, backgroundColor: '#f5f5f5'},
  bottom: {flex: 1, justifyContent: 'flex-end'},
});
