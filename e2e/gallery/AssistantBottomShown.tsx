/*
 * Mounts the assistant's input bar and its modal host on a private Redux store and drives both
 * from a row of buttons. Each button dispatches one or more actions, and the bar and the modals
 * sit under the same Provider, so they react to what the buttons changed. Before that, an effect
 * sets the global user and opens the assistant. The screen component itself does not subscribe to
 * the store, so a dispatch alone does not render it again.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {SUGGESTIONS} from '../../sandbox/assistant/samples';
import {TEST_ACCOUNT} from '../../sandbox/world/managers';
import {GlobalData} from '../../src/core/GlobalData';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {InputBarContainer} from '../../src/voiceassistant/chat/InputBarContainer';
import {VAModalHost} from '../../src/voiceassistant/chat/modals/VAModalHost';
import {
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
} from '../../src/voiceassistant/language/VAConstants';
import {queryForBookmarkData} from '../../src/voiceassistant/services/BookmarkDataProcessor';
import {doOpenAssistant} from '../../src/voiceassistant/services/NativeInitActions';
import {loadDataSourceFromServer} from '../../src/voiceassistant/services/StrategyProcessor';
import {doShowAllBottomBar, doShowInputBarOnly} from '../../src/voiceassistant/state/BottomComponentReducer';
import {
  doShowDialogMistakeShake,
  doShowFeedBackModal,
  doShowImageViewer,
  doShowModalBookmark,
  doShowModalConditionFilter,
  doShowModalDde,
  doShowModalDisambiguation,
  doShowModalGuide,
  doShowModalLabelFilter,
  doShowSettingsModal,
  doUpdateConditionFilterData,
  doUpdateLabelFilterData,
} from '../../src/voiceassistant/state/BottomSuggestionReducer';
import {doUpdateVAMainBottomShowType} from '../../src/voiceassistant/state/LayoutStateReducer';
import {type Do, reducers} from '../../src/voiceassistant/state/reducers';
import {Action} from './Action';

/**
 * Twenty made-up deals, newest first. Row 0 is 14:59:07, a sale of 1,234,567 and 1200手; row 19 is
 * 14:40:07 with 24,691,340 and 1219手. Rows 0, 3, 6 and so on are sales, the others purchases. The
 * minute is 59 - i, so a length above 60 would give negative minutes.
 */
const DEALS = Array.from({length: 20}, (_, i) => ({
  time: `14:${String(59 - i).padStart(2, '0')}:07`,
  direction: i % 3 === 0 ? '卖出' : '买入',
  dealMoney: 1_234_567 * (i + 1),
  dealCount: `${1200 + i}手`,
  avaCost: '10.28',
}));

/** The input bar of the assistant's own chat, and the windows that no button opens yet. */
export const Shown = () => {
  // The initializer form builds the store once per mount. Calling createStore directly in the body
  // would make a new store on each render and lose the state of the bar and the modals.
  const [store] = useState(() => createStore(reducers, applyMiddleware(thunk)));
  // Returns a press handler instead of dispatching at once, because its calls stand directly in
  // the JSX. The action creators therefore run during render, but their actions reach the store
  // only on a press, and the same action objects are sent again on later presses.
  const show =
    (...actions: ({type: string} | Do<unknown>)[]) =>
    () => {
      // Order matters: the buttons with two actions load or update the data first and then open
      // the window that goes with it. Nothing is awaited, so if a thunk fetches asynchronously,
      // the window's action is dispatched before the fetch ends.
      for (const action of actions) {
        // The list mixes plain actions with thunks, which the store's own type does not accept.
        // The cast only quiets the compiler; at run time the thunk middleware catches the
        // functions before they reach the reducers.
        store.dispatch(action as {type: string});
      }
    };
  // The user must be set before doOpenAssistant is dispatched, since work started by that action
  // could otherwise run without one. GlobalData is shared by the whole app, and the user stays set
  // after this screen unmounts.
  useEffect(() => {
    // The sandbox has saved questions for this user.
    GlobalData.userInfo = {userId: '528100317', userName: TEST_ACCOUNT.account};
    // The thunk middleware passes back whatever a thunk returns, and React takes the effect's
    // result as its cleanup. The opening action therefore has to yield a function or undefined.
    return store.dispatch(doOpenAssistant());
  }, [store]);
  return (
    <Provider store={store}>
      <View style={[styles.page, {paddingTop: statusBarHeight()}]}>
        <View style={styles.actions}>
          <Action label="整条输入栏" run={show(doShowAllBottomBar())} />
          <Action label="话题回复" run={show(doShowInputBarOnly(6, 2, '请输入2到6个字', '字数不对，请重新输入'))} />
          <Action label="菜单" run={show(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU))} />
          <Action label="收起菜单" run={show(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR))} />
          <Action label="使用攻略" run={show(loadDataSourceFromServer(), doShowModalGuide())} />
          <Action label="我的问句" run={show(queryForBookmarkData(), doShowModalBookmark())} />
          <Action label="设置" run={show(doShowSettingsModal())} />
          <Action label="请选择具体问句" run={show(doShowModalDisambiguation({content: SUGGESTIONS.common.sugs}))} />
          <Action
            label="标签"
            run={show(doUpdateLabelFilterData(SUGGESTIONS.tab_popup.sugs), doShowModalLabelFilter('规模'))}
          />
          <Action
            label="筛选条件"
            run={show(doUpdateConditionFilterData({content: SUGGESTIONS.tab_popup.sugs}), doShowModalConditionFilter())}
          />
          <Action label="大单" run={show(doShowModalDde(DEALS))} />
          <Action label="误触" run={show(doShowDialogMistakeShake())} />
          <Action label="反馈" run={show(doShowFeedBackModal('', 'zhengu'))} />
          <Action label="图片" run={show(doShowImageViewer('/pages/covers/1.svg'))} />
        </View>
        <View style={styles.bottom}>
          <InputBarContainer />
        </View>
      </View>
      <VAModalHost backCallback={() => {}} />
    </Provider>
  );
};

/**
 * The lower area takes the height left by the buttons and aligns its content to the end, which
 * keeps the input bar at the bottom edge. The buttons wrap, so a narrow window gives them more
 * rows and the lower area less height.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#f5f5f5'},
  actions: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, paddingHorizontal: 16},
  bottom: {flex: 1, justifyContent: 'flex-end'},
});
