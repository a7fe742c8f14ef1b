import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {TypeTabBar} from '../../../commonView/TypeTabBar';
import {Colors} from '../../../core/Colors';
import {windowWidth} from '../../../core/ScreenMetrics';
import {ViewPager} from '../../../tessara/ViewPager';

type Props = {
  titles: string[];
  /** The page of each title. It is drawn when it is first looked at. */
  children: ReactNode[];
  /** Another page is looked at. */
  onSelected: (index: number) => void;
};

/** The places from which funds can be taken over. */
export const ImportTabs = ({titles, children, onSelected}: Props) => {
  const tabs = useRef<TypeTabBar>(null);
  const pager = useRef<ViewPager>(null);
  return (
    <View style={styles.page}>
      <TypeTabBar
        ref={tabs}
        typeArray={titles}
        itemWidth={windowWidth / titles.length}
        itemHeight={44}
        selLineWidth={32}
        selLineColor={Colors.blue_3377FF}
        selectTextColor={Colors.blue_3377FF}
        onSelected={(index) => pager.current?.setPage(index, false, () => onSelected(index))}
      />
      <ViewPager
        ref={pager}
        onPageScroll={(position, offset) => tabs.current?.scrollSelLine(position, offset)}
        onPageSelected={(index) => {
          tabs.current?.setSelectedIndex(index);
          onSelected(index);
        }}
      >
        {children}
      </ViewPager>
    </View>
  );
};

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
