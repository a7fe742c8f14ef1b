/*
 * Draws a tappable row as wide as the card and leads to one of two targets. A press hands a web
 * address to the host bridge, or else dispatches a jump to a named page along with the stock code
 * and data.
 */
import {Pressable, StyleSheet} from 'react-native';
import Svg, {Polyline} from 'react-native-svg';
import {useDispatch} from 'react-redux';
import type {ScreenName} from '../../core/navigation';
import {Text} from '../../tessara/Text';
import {onePx, pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {jumpBrowser} from '../services/VAHostBridge';
import {jumpToPage} from '../state/PageJumpReducer';
import type {VADispatch} from '../state/reducers';

type Props = {
  /** A web page. Without it, `jumpPage` opens, a page of the assistant's own. */
  url?: string;
  jumpPage?: ScreenName;
  stockCode?: string;
  /** Handed over to `jumpPage`. */
  data?: unknown;
  /**
   * Adds the left, right and bottom borders only. The top one depends on `deleteTopLine` alone, so
   * setting both leaves a frame that is open at the top.
   */
  showBorderLine?: boolean;
  deleteTopLine?: boolean;
};

/** The last row of a card: a link to a page that tells more. */
export const MoreView = ({url, jumpPage, stockCode = '', data, showBorderLine, deleteTopLine}: Props) => {
  const width = useCardWidth();
  const dispatch = useDispatch<VADispatch>();
  const open = () => {
    // `url` wins if both targets are given, and `stockCode` and `data` are then unused. An empty
    // `url` counts as none. With neither target, a press does nothing.
    if (url) {
      jumpBrowser(url);
    } else if (jumpPage) {
      dispatch(jumpToPage(jumpPage, [], stockCode, data));
    }
  };
  return (
    <Pressable
      style={[styles.row, {width}, !deleteTopLine && styles.line, showBorderLine && styles.frame]}
      accessibilityRole="link"
      onPress={open}
    >
      <Text style={styles.text}>查看更多</Text>
      <Svg width={8} height={10}>
        <Polyline points="2,1 6,5 2,9" fill="none" stroke="#999999" />
      </Svg>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: pxToDim(16),
    height: pxToDim(72),
    borderColor: '#eeeeee',
  },
  line: {borderTopWidth: onePx},
  frame: {borderLeftWidth: onePx, borderRightWidth: onePx, borderBottomWidth: onePx},
  text: {fontSize: pxToDim(28), color: '#323232'},
});
