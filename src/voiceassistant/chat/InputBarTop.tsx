/*
 * Shows a strip of labels and turns a tap on one into a question, a dialog, a page or a change of
 * the bar. The labels come from the store: those in `query` win, and `origin` stands in when there
 * are none, except within a topic. A change of labels makes the strip slide in, and a tap looks up
 * the label's clickType in TAPS, whose thunks mostly end in doAsk; loading news is handled in
 * Label itself. VAGlobalStatus is read directly and not through a selector, so a change there
 * shows only at the next render or tap.
 */
import {useEffect, useRef, useState} from 'react';
import {Animated, Easing, Image, Keyboard, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Images} from '../../core/Images';
import {Logger} from '../../core/Logger';
import {keepFocus} from '../../tessara/keepFocus';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {CustomerWebSocket} from '../conversation/CustomerWebSocket';
import {getReCommendLabel} from '../conversation/inputBarLabels';
import {doShowNextNews} from '../conversation/recommendations';
import {newClientMessage} from '../conversation/VAQueryService';
import {isHKUSFenshiOrKlineComefrom} from '../language/contentSources';
import {TYPE_CUSTOMER_QUEUE_SELECT, TYPE_CUSTOMER_TIPS} from '../language/VABubbleTypes';
import * as Constants from '../language/VAConstants';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {TYPE_MODAL_ADDCONDITION} from '../language/VAModalTypes';
import {HUICE} from '../language/VAUrls';
import {jumpBrowser} from '../services/VAHostBridge';
import {doShowModalAddCondition} from '../state/addCondition';
import {doDisableAllBottomBar} from '../state/BottomComponentReducer';
import {
  doShowModalLabelFilter,
  doUpdateInputBarLabelQueryData,
  doUpdateInputBarPlaceHolderData,
  type InputBarLabel,
} from '../state/BottomSuggestionReducer';
import {doDeletMessageForCusBubbleTypes} from '../state/BubbleMessageReducer';
import {doAddLocalDataBottomDot} from '../state/LocalDataReducer';
import type {Do, VADispatch, VAState} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

/**
 * The longest a slide may take. A strip with few labels gets LABEL_MS for each of them instead.
 */
const SLIDE_MS = 500;
const LABEL_MS = 100;

/**
 * One shared array, because a new one at each render would run the effect in useLabelsComingIn
 * every time.
 */
const NO_LABELS: InputBarLabel[] = [];

/** The name of the host's stock, to be put before a question. A foreign stock's code is added. */
const stockName = () => {
  // The host may have no stock. The result is then an empty string, which doAsk can put before a
  // question without a check. With name A and code B, a foreign source gives A（B） and others give
  // A.
  const {stockInfo, contentConfigComefrom} = VAGlobalStatus.hostConfig;
  const {stockName: name, stockCode} = stockInfo ?? {};
  return name && isHKUSFenshiOrKlineComefrom(String(contentConfigComefrom)) ? `${name}（${stockCode}）` : (name ?? '');
};

/**
 * Tells the caller whether the question went out: false if the label has no text, otherwise what
 * newClientMessage returns.
 */
const doAsk =
  (label: InputBarLabel, sendType = Constants.MESSAGE_SENDING_TYPE_CLICK): Do<boolean> =>
  (dispatch) => {
    const {displaycontent, askcontent, otherqueryinfo, question, secondarySource, clickType} = label;
    // An empty askcontent counts as missing too, so the visible text is asked instead.
    const text = askcontent || displaycontent;
    if (!text) {
      Logger.log('Label数据点击错误');
      return false;
    }
    // The label's `question` travels separately as `query`; the text is what the label asks, with
    // the stock's name in front if otherqueryinfo is set.
    return dispatch(
      newClientMessage(`${otherqueryinfo ? stockName() : ''}${text}`, {
        sendType,
        params: {secondary_intent: secondarySource},
        query: question,
        isFurther: clickType === Constants.LABEL_CLICK_TYPE_FUTHER_FILTERING,
      }),
    );
  };

/** What a tap on a label does. */
const TAPS: Partial<Record<string, (label: InputBarLabel) => Do>> = {
  // The question goes first, and the bar is disabled only if it was accepted. After a failure in a
  // topic the labels stay, so the user can tap again.
  [Constants.LABEL_CLICK_TYPE_BUBBLE]: (label) => (dispatch) => {
    if (dispatch(doAsk(label)) && VAGlobalStatus.isInTopicStatus) {
      dispatch(doDisableAllBottomBar());
    }
  },
  // Differs from the entry above in the sending type, and it leaves the bottom bar alone even
  // within a topic.
  [Constants.LABEL_CLICK_TYPE_SUG]: (label) => (dispatch) => {
    dispatch(doAsk(label, Constants.MESSAGE_SENDING_TYPE_SUG));
  },
  // Needs nothing more here, because doAsk derives isFurther from the clickType.
  [Constants.LABEL_CLICK_TYPE_FUTHER_FILTERING]: (label) => (dispatch) => {
    dispatch(doAsk(label));
  },
  [Constants.LABEL_CLICK_TYPE_ADD_CONDITION]: () => (dispatch) => {
    dispatch(doShowModalAddCondition());
  },
  // Only the type for adding conditions has a dialog of its own. Any other modalType, also a
  // missing one, opens the filter for this label's text.
  [Constants.LABEL_CLICK_TYPE_MODAL]:
    ({displaycontent, modalType}) =>
    (dispatch) => {
      dispatch(
        modalType === TYPE_MODAL_ADDCONDITION ? doShowModalAddCondition() : doShowModalLabelFilter(displaycontent),
      );
    },
  [Constants.LABEL_CLICK_TYPE_ASK_STH_ELSE]:
    ({isUpdatePlaceHolder}) =>
    (dispatch) => {
      // Without query labels the strip falls back to the standing ones, or disappears within a
      // topic.
      dispatch(doUpdateInputBarLabelQueryData([]));
      if (isUpdatePlaceHolder) {
        dispatch(doUpdateInputBarPlaceHolderData());
      }
    },
  [Constants.LABEL_CLICK_TYPE_JUMP]:
    ({url = ''}) =>
    () =>
      jumpBrowser(url),
  [Constants.LABEL_CLICK_TYPE_BACK_TEST]:
    ({question}) =>
    () => {
      // The question is appended to an address, so it must be encoded. Without one, no page is
      // opened.
      if (question) {
        jumpBrowser(HUICE + encodeURIComponent(question));
      }
    },
  [Constants.LABEL_CLICK_TYPE_EXIT_KEFU]: () => (dispatch) => {
    dispatch(doDeletMessageForCusBubbleTypes([TYPE_CUSTOMER_QUEUE_SELECT, TYPE_CUSTOMER_TIPS]));
    CustomerWebSocket.close(true);
  },
};

/** After a tap on these labels the user goes on typing, so the keyboard stays. */
const KEEPS_KEYBOARD = [Constants.LABEL_CLICK_TYPE_ASK_STH_ELSE, Constants.LABEL_CLICK_TYPE_EXIT_KEFU];

/** What can be asked or chosen now, in a strip above the input field. */
export const InputBarTop = ({isAlone = false}: {isAlone?: boolean}) => {
  const labelData = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.inputBarLabelData);
  // At 0 the strip stays mounted and keeps its place, but it takes no touches.
  const opacity = useSelector(({BottomComponentReducer}: VAState) => BottomComponentReducer.opacity);
  const {origin, query} = labelData;
  // Within a topic only the labels in `query` may show, so the standing ones are held back.
  const standing = VAGlobalStatus.isInTopicStatus ? NO_LABELS : origin;
  const labels = query.length > 0 ? query : standing;
  const strip = useRef<ScrollView>(null);
  // Called even when there are no labels. The hook then remembers the empty list, so the same
  // labels slide in again when they return.
  const translateX = useLabelsComingIn(strip, labels, query.length > 0);

  return labels.length > 0 ? (
    <Animated.View style={{opacity, transform: [{translateX}], pointerEvents: opacity ? 'auto' : 'none'}}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={[styles.strip, isAlone && styles.alone]}
      >
        {labels.map((label, i) => (
          <Label key={i} label={label} isLarge={isAlone} />
        ))}
      </ScrollView>
    </Animated.View>
  ) : null;
};

/**
 * The strip's place while it slides in. It comes from beyond the left edge. But if the labels belong to no answer, and neither
 * did the last ones, it may come from close by.
 */
const useLabelsComingIn = (strip: {current: ScrollView | null}, labels: InputBarLabel[], isOfAnswer: boolean) => {
  // Starts beyond the edge, so the first frame doesn't show the labels in their final place before
  // the effect has run.
  const translateX = useRef(new Animated.Value(-windowWidth())).current;
  const last = useRef<{text: string; isOfAnswer: boolean}>(undefined);
  useEffect(() => {
    // Compared by content, because the store may deliver a new array with the same labels. These
    // must not slide in again.
    const text = JSON.stringify(labels);
    const before = last.current;
    // Stored before the early return, so that isOfAnswer is up to date even when the text hasn't
    // changed.
    last.current = {text, isOfAnswer};
    const isSame = before?.text === text;
    // The same labels glide back to their beginning. New ones jump there, since the slide below is
    // movement enough.
    strip.current?.scrollTo({x: 0, animated: isSame});
    if (isSame) {
      return;
    }
    // The first labels never count as close, because there is nothing before them. Besides the two
    // conditions on answers, one label must carry exactly this text.
    const isClose =
      before !== undefined &&
      !before.isOfAnswer &&
      !isOfAnswer &&
      labels.some(({displaycontent}) => displaycontent === '热门问句');
    // The width is measured again here, as the window may have changed since the first render.
    translateX.setValue(isClose ? -100 : -windowWidth());
    // Three labels take 300 ms, five or more take 500. Within a topic it is 500 for any number. A
    // close strip waits 400 ms at -100 and then takes 500, so it arrives after 900 ms.
    Animated.timing(translateX, {
      toValue: 0,
      delay: isClose ? 400 : 0,
      duration: isClose || VAGlobalStatus.isInTopicStatus ? SLIDE_MS : Math.min(SLIDE_MS, LABEL_MS * labels.length),
      easing: Easing.out(Easing.sin),
      useNativeDriver: true,
    }).start();
  }, [strip, labels, isOfAnswer, translateX]);
  return translateX;
};

const Label = ({label, isLarge}: {label: InputBarLabel; isLarge: boolean}) => {
  const dispatch = useDispatch<VADispatch>();
  const {displaycontent, iscolor, clickType = ''} = label;
  // iscolor may be the number 1 or the string '1'. The dot is remembered by the label's text, so
  // labels with equal texts lose it together.
  const hasDot = useSelector(
    ({LocalDataReducer}: VAState) => String(iscolor) === '1' && !LocalDataReducer.bottomDots.includes(displaycontent),
  );
  // Holds the label and not just a flag. The strip uses the index as key, so another label can
  // move into this component while news is loading, and that one must not be disabled.
  const [asking, setAsking] = useState<InputBarLabel>();
  const isNews = clickType === Constants.LABEL_CLICK_TYPE_REQUEST_ZX;
  // Decides two things: whether the tap dismisses the keyboard, and whether the Pressable gets the
  // props of keepFocus.
  const keepsKeyboard = KEEPS_KEYBOARD.includes(clickType);

  const tap = async () => {
    // Done for every kind of label, before its action, so the dot goes even if the action does
    // nothing.
    if (hasDot) {
      dispatch(doAddLocalDataBottomDot(displaycontent));
    }
    if (!keepsKeyboard) {
      Keyboard.dismiss();
    }
    if (isNews) {
      // Disables the label until the news has come, so a second tap can't ask for more meanwhile.
      setAsking(label);
      await dispatch(doShowNextNews());
      setAsking(undefined);
    } else {
      // A clickType without an entry, also the empty default, dispatches a thunk that does
      // nothing.
      dispatch(TAPS[clickType]?.(label) ?? (() => {}));
    }
  };
  return (
    <Pressable
      style={[styles.label, isLarge && styles.large]}
      disabled={asking === label}
      accessibilityRole="button"
      onPress={tap}
      {...(keepsKeyboard && keepFocus)}
    >
      {isNews && displaycontent === getReCommendLabel().displaycontent ? <Image source={Images.va_news} /> : null}
      <Text style={[styles.text, isLarge && styles.largeText]}>{displaycontent}</Text>
      {hasDot ? <View style={styles.dot} /> : null}
    </Pressable>
  );
};

/**
 * A strip that stands alone is centred while its labels fit, because flexGrow fills the width, and
 * it still scrolls when they don't. The radii are half the heights, 34 for 68 and 40 for 80, which
 * gives round ends; whoever changes one must change the other.
 */
const styles = StyleSheet.create({
  strip: {paddingHorizontal: pxToDim(24), paddingTop: pxToDim(12), gap: pxToDim(16)},
  alone: {flexGrow: 1, justifyContent: 'center', paddingBottom: pxToDim(32)},
  label: {
    height: pxToDim(68),
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(8),
    paddingHorizontal: pxToDim(28),
    borderWidth: onePx,
    borderColor: '#cccccc',
    borderRadius: pxToDim(34),
    backgroundColor: '#ffffff',
  },
  large: {height: pxToDim(80), paddingHorizontal: pxToDim(32), borderWidth: 0, borderRadius: pxToDim(40)},
  text: {fontSize: pxToDim(28), color: '#323232'},
  largeText: {fontSize: pxToDim(32), color: '#ff5e33'},
  dot: {
    position: 'absolute',
    top: 1,
    right: pxToDim(8),
    width: pxToDim(12),
    height: pxToDim(12),
    borderRadius: pxToDim(6),
    backgroundColor: '#e93030',
  },
});
