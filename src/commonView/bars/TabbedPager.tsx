import {Component, type ComponentProps, createRef, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {LinearGradientView} from '../../tessara/LinearGradientView';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {ViewPager} from '../../tessara/ViewPager';
import {TypeTabBar} from './TypeTabBar';

type Bar = Partial<ComponentProps<typeof TypeTabBar>>;

/** For tabs that aren't the screen's main ones. */
export const BLUE_TABS: Bar = {selLineColor: Colors.blue_3377FF, selectTextColor: Colors.blue_3377FF};

type Props = {
  titles: string[];
  /** The page of each title. It is drawn when it is first looked at, unless all are drawn at once. */
  children: ReactNode[];
  drawsAll?: boolean;
  /** Another page is looked at: its tab was tapped, or a finger has turned to it. */
  onSelected?: (index: number, isTapped: boolean) => void;
  initialPage?: number;
  /** Props of the strip of tabs that differ from the usual ones. */
  bar?: Bar;
  /** How a strip that goes on beyond the window's edge fades there. */
  fade?: {width: number; color: string};
  /** Drawn between the strip and the pages. */
  band?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Pages side by side, under a strip of tabs that follows them. */
export class TabbedPager extends Component<Props> {
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();

  /** Turns to a page as a tap on its tab does. */
  select(index: number) {
    this.tabs.current?.pressItem(index);
  }

  override render() {
    const {
      titles,
      children,
      drawsAll,
      onSelected,
      initialPage = 0,
      bar,
      fade = {width: 44, color: '#FFFFFF'},
      band,
      style,
    } = this.props;
    const {itemWidth, itemHeight = 44} = bar ?? {};
    const fades = itemWidth !== undefined && itemWidth * titles.length > windowWidth() + 1;
    return (
      <View style={[styles.page, style]}>
        <View>
          <TypeTabBar
            ref={this.tabs}
            typeArray={titles}
            selectedIndex={initialPage}
            selLineWidth={32}
            {...bar}
            itemHeight={itemHeight}
            roomAtEnd={fades ? fade.width : 0}
            onSelected={(index) => this.pager.current?.setPage(index, false, () => onSelected?.(index, true))}
          />
          {fades ? (
            <LinearGradientView
              startColor={`${fade.color}00`}
              endColor={fade.color}
              style={[styles.fade, {width: fade.width, height: itemHeight}]}
            />
          ) : null}
        </View>
        {band}
        <ViewPager
          ref={this.pager}
          initialPage={initialPage}
          drawsAll={drawsAll}
          onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
          onPageSelected={(index) => {
            this.tabs.current?.setSelectedIndex(index);
            onSelected?.(index, false);
          }}
        >
          {children}
        </ViewPager>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  fade: {position: 'absolute', top: 0, right: 0, pointerEvents: 'none'},
});
