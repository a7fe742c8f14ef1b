/*
 * Keeps a row of tabs and a swipeable pager of cards on the same kind of report. Scrolling the
 * pager moves the line under the tabs, marks the nearest tab and reports it to the parent. A tap
 * on a tab goes the other way: it sets the pager's page and reports the index from the callback
 * given to `setPage`.
 */
import {type ReactElement, useRef} from 'react';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {Colors} from '../../../core/Colors';
import {ViewPager} from '../../../tessara/ViewPager';
import {type KindInfo, reportKinds} from '../reportKinds';

type Props = {
  position: number;
  /** Called as soon as more than half of another card is in sight. */
  onSelect: (position: number) => void;
  renderCard: (kind: KindInfo) => ReactElement;
};

/** Chooses a kind of report, by a tap on its name or by swiping the cards. */
export const KindPager = ({position, onSelect, renderCard}: Props) => {
  const tabs = useRef<TypeTabBar>(null);
  const pager = useRef<ViewPager>(null);

  // Runs for each scroll event of the pager, so `onSelect` can get the same position many times in
  // one swipe.
  const follow = (index: number, offset: number) => {
    // Index 1 with offset 0.4 is still card 1; with offset 0.6 it is card 2.
    const nearest = Math.round(index + offset);
    tabs.current?.scrollSelLine(index, offset);
    tabs.current?.setSelectedIndex(nearest);
    onSelect(nearest);
  };

  return (
    <>
      <TypeTabBar
        ref={tabs}
        typeArray={reportKinds.map(({title}) => title)}
        itemHeight={44}
        selectedIndex={position}
        selLineWidth={32}
        selLineColor={Colors.white}
        textSize={14}
        selectTextSize={15}
        textColor={Colors.white}
        selectTextColor={Colors.white}
        backgroundColor="transparent"
        topBgColor="transparent"
        onSelected={(index) => pager.current?.setPage(index, false, () => onSelect(index))}
      />
      <ViewPager ref={pager} initialPage={position} minHeight={190} drawsAll onPageScroll={follow}>
        {reportKinds.map(renderCard)}
      </ViewPager>
    </>
  );
};
