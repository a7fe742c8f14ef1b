/*
 * Draws one piece of material: icon, title, foldable text, then either a link box or the pictures,
 * and at the bottom its age and the forwarding button. It keeps no state and reports presses
 * through the three callbacks, so the page decides what happens. The width of a picture is worked
 * out from the window, not measured.
 */
import {Image, Pressable, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import type {SharePicItem} from '../../../core/api/news';
import {Images} from '../../../core/Images';
import {getNotExactTimeDiff} from '../../../core/texts/relativeTimes';
import {ImageView} from '../../../tessara/ImageView';
import {ReadMore} from '../../../tessara/ReadMore';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {linkPictureOf} from './forwardSheet';

/**
 * `oneImgMaxWid` depends on this size. At a scale of 1 it subtracts 46 + 30 = 76, which is the
 * icon of 44, the gap of 8 and the padding of 12 on both sides. Whoever changes one of these must
 * change the formula too.
 */
const ICON = 44 * adjustScale;
/** As wide as the texts beside the icon. */
export const oneImgMaxWid = (width: number) => width - 46 * adjustScale - 30;

type Props = {
  item: SharePicItem;
  onPressLink: (item: SharePicItem) => void;
  onPressPicture: (pictures: string[], index: number) => void;
  onPressForward: (item: SharePicItem) => void;
};

/** Something that an institution has made for its clients, with the button that forwards it. */
export const MaterialRow = ({item, onPressLink, onPressPicture, onPressForward}: Props) => {
  const {icon, title, content, time} = item;
  // Material without pictures gets an empty list, so the tests of the length below need no check
  // for undefined.
  const pictures = item.pictures ?? [];
  // This must keep the same limit as `pressForward` in the page. Otherwise the button would
  // promise to save and open the channels instead, or the other way round.
  const isMany = pictures.length > 1;
  // The label is bound first. The function that results is what `ReadMore` calls with its own
  // handler for folding and unfolding.
  const renderFold = (label: string) => (handlePress: () => void) => (
    <Text style={styles.fold} onPress={handlePress} accessibilityRole="button">
      {label}
    </Text>
  );
  // A text beside pictures is folded after 5 lines, one without them after 10. For a link only the
  // link box is drawn, even if it has pictures, but their number still sets the label of the
  // button.
  return (
    <View style={styles.row}>
      <ImageView source={{uri: icon, cache: 'force-cache'}} style={styles.icon} />
      <View style={styles.body}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        {content ? (
          <ReadMore
            text={content}
            numberOfLines={pictures.length > 0 ? 5 : 10}
            renderTruncatedFooter={renderFold('全文')}
            renderRevealedFooter={renderFold('收起')}
          >
            <Text style={styles.content}>{content}</Text>
          </ReadMore>
        ) : null}
        {item.type === 'link' ? (
          <Pressable style={styles.link} onPress={() => onPressLink(item)} accessibilityRole="link">
            <ImageView source={{uri: linkPictureOf(item), cache: 'force-cache'}} style={styles.linkPicture} />
            <Text style={styles.linkTitle} numberOfLines={2}>
              {item.link_title}
            </Text>
          </Pressable>
        ) : (
          <Pictures pictures={pictures} onPress={(index) => onPressPicture(pictures, index)} />
        )}
        <View style={styles.bottom}>
          <Text style={styles.time}>{getNotExactTimeDiff(time)}</Text>
          <TouchableOpacity
            style={styles.forward}
            onPress={() => onPressForward(item)}
            accessibilityRole="button"
            hitSlop={12}
          >
            <Image source={isMany ? Images.icon_savelocal : Images.icon_tw_forward} style={styles.forwardIcon} />
            <Text style={styles.forwardText}>{isMany ? '存至本地' : '一键转发'}</Text>
          </TouchableOpacity>
        </View>
      </View>
    </View>
  );
};

const Pictures = ({pictures, onPress}: {pictures: string[]; onPress: (index: number) => void}) => {
  // In a window 376 wide, at a scale of 1, this gives 300, and a side of 300 / 3 - 10 = 90. Three
  // squares with two gaps of 5 take 280 and fit, while four would need 375, so a line holds three.
  // The hook stands before the early return because React needs the same hooks in each render.
  const maxWidth = oneImgMaxWid(useWindowDimensions().width);
  const side = maxWidth / 3 - 10;
  if (pictures.length === 0) {
    return null;
  }
  // A single picture gets no frame, so only `boundary` limits its size. Several are put into equal
  // squares. Their key is the index because the same address may occur twice.
  const isOne = pictures.length === 1;
  return (
    <View style={styles.pictures}>
      {pictures.map((uri, index) => (
        <Pressable
          key={index}
          style={isOne ? undefined : {width: side, height: side}}
          onPress={() => onPress(index)}
          accessibilityRole="imagebutton"
          aria-label={`图片${index + 1}`}
        >
          <ImageView
            source={{uri, cache: 'force-cache'}}
            style={isOne ? undefined : styles.picture}
            boundary={{maxWidth, maxHeight: 240, minWidth: 40, minHeight: 40}}
          />
        </Pressable>
      ))}
    </View>
  );
};

/**
 * The forwarding button is just 24 high, and its `hitSlop` of 12 on each side makes 48 of it for
 * the finger.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingHorizontal: 12, paddingVertical: 16, gap: 8},
  icon: {width: ICON, height: ICON, borderRadius: 4 * adjustScale},
  body: {flex: 1},
  title: {marginBottom: 6, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: '#1b1b28'},
  content: {fontSize: 15, lineHeight: 23, color: '#333849'},
  fold: {alignSelf: 'flex-start', marginTop: 4, fontSize: 14 * adjustScale, color: '#3377FF'},
  link: {
    marginTop: 10,
    padding: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 4,
    backgroundColor: '#F5F6F8',
  },
  linkPicture: {width: 38, height: 38, borderRadius: 2},
  // Without `minWidth`, a text in a browser is at least as wide as its longest word.
  linkTitle: {flex: 1, minWidth: 0, fontSize: 14, lineHeight: 19, color: '#333849'},
  pictures: {marginTop: 10, flexDirection: 'row', flexWrap: 'wrap', gap: 5},
  picture: {width: '100%', height: '100%'},
  bottom: {height: 24, marginTop: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  time: {fontSize: 12, color: '#9FA9BA'},
  forward: {height: 24, flexDirection: 'row', alignItems: 'center', gap: 4},
  forwardIcon: {width: 16, height: 16},
  forwardText: {fontSize: 14, color: '#3377FF'},
});
