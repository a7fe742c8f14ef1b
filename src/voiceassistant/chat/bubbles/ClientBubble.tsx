/*
 * Shows what the user has asked, with a button to keep it if its bookmark status is known. A tap
 * on the text sends it as an event to the input field, and only works while there is such a field.
 * Keeping a question stores the bookmark and lets a star fly from the button to the lower left.
 * While something other than the input bar is open at the bottom, the button only closes that.
 */
import {useRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch, useSelector, useStore} from 'react-redux';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {isUserTemp} from '../../../core/native/SmartOrder';
import {findPlace} from '../../../tessara/findPlace';
import {gradient} from '../../../tessara/gradient';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {distance} from '../../language/numbers';
import {
  BOOKMARK_CLIENT_STATUS_MARKED,
  BOOKMARK_CLIENT_STATUS_UNKNOWN,
  BOOKMARK_CLIENT_STATUS_UNMARKED,
  FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
} from '../../language/VAConstants';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {addBookmarkData} from '../../services/BookmarkDataProcessor';
import {hasInputField} from '../../state/BottomComponentReducer';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import {CLOSE_MENU, CLOSE_SPEECH, PASTE_TO_TEXT_INPUT} from '../../state/chatEvents';
import {doUpdateFullScreenAnimation} from '../../state/FullScreenAnimationReducer';
import type {VADispatch, VAState} from '../../state/reducers';

const MOST_CHARACTERS = 1000;

/**
 * For display only: pasting and keeping use the whole content. A text of 1200 characters is shown
 * as 1000 and three dots.
 */
const shortened = (text: string) => (text.length > MOST_CHARACTERS ? `${text.slice(0, MOST_CHARACTERS)}...` : text);

/** The user's own question. A tap puts it into the field again; the newest one can be kept. */
export const ClientBubble = ({bubble}: {bubble: BubbleMessage}) => {
  // A bubble without a status counts as unknown and gets no button.
  const {content, bookmark = BOOKMARK_CLIENT_STATUS_UNKNOWN, historyServer} = bubble;
  const canWrite = useSelector(({BottomComponentReducer}: VAState) => hasInputField(BottomComponentReducer));
  return (
    <View style={styles.whole}>
      <View style={styles.row}>
        {bookmark === BOOKMARK_CLIENT_STATUS_UNKNOWN ? null : <BookmarkButton bubble={bubble} />}
        <TouchableOpacity
          style={styles.bubble}
          accessibilityRole={canWrite ? 'button' : 'text'}
          disabled={!canWrite}
          onPress={() => raiseEvent(PASTE_TO_TEXT_INPUT, {type: 'clientBubble', text: content})}
        >
          <Text style={styles.text}>{shortened(String(content))}</Text>
        </TouchableOpacity>
      </View>
      {historyServer ? <Text style={styles.hint}>点击问句重新发送</Text> : null}
    </View>
  );
};

/**
 * Mounted only for a known status, so here `bookmark` is either marked or not.
 */
const BookmarkButton = ({bubble}: {bubble: BubbleMessage}) => {
  const dispatch = useDispatch<VADispatch>();
  const store = useStore<VAState>();
  const star = useRef<View>(null);
  const {bubbleId, content, bookmark} = bubble;

  const keep = async () => {
    // Read at the moment of the tap, so the layout is current and the button needn't redraw
    // whenever it changes.
    const {showType, y, height} = store.getState().LayoutStateReducer.vaMain;
    if (showType !== VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR) {
      raiseEvent(showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU ? CLOSE_MENU : CLOSE_SPEECH);
      return;
    }
    // Only an unmarked question goes on. The status is tested first, so a kept one doesn't ask
    // about the user.
    if (bookmark !== BOOKMARK_CLIENT_STATUS_UNMARKED || (await isUserTemp())) {
      return;
    }
    findPlace(star.current, ({x, y: top}) => {
      const startPos = {x, y: top};
      // The star lands near the left edge, a little above the lower edge of `vaMain`, which is `y
      // + height`.
      const endPos = {x: pxToDim(48), y: y + height - pxToDim(85)};
      // The way in window widths, at 400 ms for each, held between 400 and 500 ms. A way of 0.5
      // gives 200 and so 400, 1.1 gives 440, and 2 gives 800 and so 500.
      const far = distance(startPos.x, startPos.y, endPos.x, endPos.y) / windowWidth();
      dispatch(
        doUpdateFullScreenAnimation({
          animationType: FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR,
          animationData: {startPos, endPos, duration: Math.min(500, Math.max(400, 400 * far)), delay: 0},
        }),
      );
    });
    // Outside the callback, so the question is kept even if the star's place isn't found.
    dispatch(addBookmarkData(bubbleId, content));
  };

  const isKept = bookmark === BOOKMARK_CLIENT_STATUS_MARKED;
  return (
    <TouchableOpacity
      style={styles.keep}
      hitSlop={getHitSlopWithSize(16)}
      accessibilityRole="button"
      accessibilityLabel={isKept ? '已收藏' : '收藏'}
      onPress={keep}
    >
      <View ref={star}>
        <Image source={isKept ? Images.va_star_on : Images.va_star_off} />
      </View>
      <Text style={styles.small}>收藏</Text>
    </TouchableOpacity>
  );
};

/**
 * `flexShrink` lets a long question give way, so that the button beside it keeps its room.
 */
const styles = StyleSheet.create({
  whole: {alignItems: 'flex-end'},
  row: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end'},
  bubble: {
    flexShrink: 1,
    maxWidth: pxToDim(560),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(20),
    borderRadius: pxToDim(20),
    borderTopRightRadius: 0,
    ...gradient('linear-gradient(to right, #fb4c4c, #fc6d47)'),
  },
  text: {fontSize: pxToDim(32), lineHeight: pxToDim(40), color: '#ffffff'},
  keep: {alignItems: 'center', marginRight: pxToDim(20)},
  small: {fontSize: pxToDim(24), color: '#666666'},
  hint: {marginTop: pxToDim(8), fontSize: pxToDim(24), color: '#999999'},
});
