/*
 * Shows a contest's pictures in a `Banner` as wide as the window, with dots that mark the present
 * one. The banner reports its page through `onPage`, and that index is the only state here. A tap
 * on a picture with an address is counted and then opens that address in the browser page.
 */
import {useEffect, useState} from 'react';
import {Pressable, StyleSheet, useWindowDimensions, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import type {ContestBanner} from '../../../core/api/contest';
import {postEvent} from '../../../core/api/statistics';
import {Logger} from '../../../core/Logger';
import {useOpeners} from '../../../core/navigation';
import {PAGE_VENTARO_CHAOJI} from '../../../core/StatIds';
import {buildGetUrl} from '../../../core/texts/buildGetUrl';
import {Banner} from '../../../tessara/Banner';
import {ImageView} from '../../../tessara/ImageView';
import {statusBarHeight} from '../../../tessara/ScreenMetrics';

type Props = {
  imgList: ContestBanner[];
  /** True on the contest's main page. The pictures are higher there, as the first card covers their lower edge. */
  fromCus?: boolean;
};

/** How much of the pictures the card covers. */
export const COVERED = 50;

/** A contest's pictures, one after the other. */
export const MoniChaoJiBroadcast = ({imgList, fromCus = false}: Props) => {
  // Used for the dots alone. The banner moves by itself and isn't steered by this.
  const [current, setCurrent] = useState(0);
  const {push} = useOpeners();
  const {width} = useWindowDimensions();
  // Logs again only when the parent passes another array, not each time the page changes.
  useEffect(() => Logger.log('MoniChaoJiBroadcast', imgList), [imgList]);

  // A picture without an address ignores the tap. Events are counted from one, so the first
  // picture, index 0, sends "banner.1".
  const press = ({url}: ContestBanner, index: number) => {
    if (url) {
      postEvent(`banner.${index + 1}`, PAGE_VENTARO_CHAOJI);
      openBrowserPage(push, buildGetUrl(url, {statusHeight: statusBarHeight()}), true, {hideStatus: true});
    }
  };

  // On the main page the dots are raised by what the card covers: of 206, the lower 50 are hidden,
  // so the dots sit at the lower edge of the visible 156. A single picture gets no dots.
  return (
    <View>
      <Banner
        data={imgList}
        horizontal
        itemWidOrHei={width}
        timeInterval={3000}
        hasCircularPoint={false}
        onPage={setCurrent}
        renderItem={(picture, index) => (
          <Pressable accessibilityRole="imagebutton" aria-label="比赛图片" onPress={() => press(picture, index)}>
            <ImageView source={{uri: picture.img_url}} style={{height: fromCus ? 206 : 140}} />
          </Pressable>
        )}
      />
      {imgList.length > 1 ? (
        <View style={[styles.dots, fromCus && {bottom: COVERED}]}>
          {imgList.map((_, i) => (
            <View key={i} style={[styles.dot, i === current && styles.current]} />
          ))}
        </View>
      ) : null}
    </View>
  );
};

/**
 * The dots lie over the pictures, and `pointerEvents` lets touches through to the picture below.
 */
const styles = StyleSheet.create({
  dots: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    height: 10,
    flexDirection: 'row',
    gap: 10,
    pointerEvents: 'none',
  },
  dot: {width: 12, height: 5, borderRadius: 2.5, backgroundColor: '#FFFFFF54'},
  current: {backgroundColor: '#FFFFFF'},
});
