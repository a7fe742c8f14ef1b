/*
 * Assembles a page of headers, tabs, chips, a swipeable list and a bottom bar, wired together as a
 * real screen would be. Two styles of control meet here: the list and the chips follow React
 * state, while the tab line, the select-all bar, the bottom button and the sheet are driven by
 * method calls on refs. Scrolling the pager moves the line of the first tab bar, and pressing
 * select-all recolours the bottom button. Deleting a row changes the list of plans and nothing
 * else.
 */
import {createRef, useRef, useState} from 'react';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import {BottomButtonBar} from '../../src/commonView/bars/BottomButtonBar';
import {
  headerRightViewStyles,
  RightViewTextButton,
  RightViewWithTwoButton,
} from '../../src/commonView/bars/HeaderRightView';
import {TypeTabBar} from '../../src/commonView/bars/TypeTabBar';
import {Tag} from '../../src/commonView/labels/Tag';
import {TickChip} from '../../src/commonView/labels/TickChip';
import {VerticalSeparator} from '../../src/commonView/labels/VerticalSeparator';
import {AssetsTemplateSelectAllBar} from '../../src/commonView/lists/AssetsTemplateSelectAllBar';
import {SwipeDeleteHiddenItem} from '../../src/commonView/lists/SwipeDeleteHiddenItem';
import {ActionSheetDialog} from '../../src/commonView/sheets/ActionSheetDialog';
import {Colors} from '../../src/core/Colors';
import {Images} from '../../src/core/Images';
import {CommonListView} from '../../src/tessara/CommonListView';
import {Header} from '../../src/tessara/Header';
import {Overlay} from '../../src/tessara/Overlay';
import {Text} from '../../src/tessara/Text';
import {Toast} from '../../src/tessara/Toast';

/**
 * Module-level refs are shared by all copies of the screen, so they fit one mounted copy. They are
 * null before mounting, hence the optional calls below.
 */
const sheet = createRef<ActionSheetDialog>();
const all = createRef<AssetsTemplateSelectAllBar>();
const bottom = createRef<BottomButtonBar>();
const list = createRef<CommonListView<string>>();
const tabs = createRef<TypeTabBar>();

/**
 * Supplies both the tabs and the pages of the pager, so tab i and page i belong together. The
 * titles are also the keys of the pages and must be unique.
 */
const titles = ['全部', '混合型', '股票型', '债券型', '指数型', '货币型', 'QDII'];

/**
 * Holds its own state, so choosing a currency renders only these three chips again and not the
 * whole page. Comparing each name with the single chosen one keeps exactly one chip marked, and
 * pressing the marked chip again leaves it marked.
 */
const Currencies = () => {
  const [chosen, setChosen] = useState('美元');
  return (
    <View style={{flexDirection: 'row', justifyContent: 'space-evenly', marginVertical: 12}}>
      {['人民币', '美元', '港币'].map((name) => (
        <TickChip key={name} text={name} isChosen={name === chosen} onPress={() => setChosen(name)} />
      ))}
    </View>
  );
};

export const Shown = () => {
  // The pager's pages are set to this width and the scroll handler divides by it. Both must use
  // the same number, or the page index worked out from the offset would drift.
  const {width} = useWindowDimensions();
  // The names double as list keys and as the value by which a row is deleted. Two equal names
  // would clash as keys and disappear together.
  const [plans, setPlans] = useState(['稳健增值方案', '养老定投方案', '子女教育金方案', '科技成长方案']);
  // A ref rather than state, because flipping it must not render the page again: the widgets that
  // depend on it are updated directly in choose.
  const isAll = useRef(false);
  // The flag is flipped first, since the colour is chosen from its new value. updateSelAll
  // receives no value, so the bar keeps its own mark, and the two stay in step only while each
  // change goes through here. The first press makes the flag true and the button full red; the
  // second returns it to the pale red it started with.
  const choose = () => {
    isAll.current = !isAll.current;
    all.current?.updateSelAll();
    bottom.current?.updateBottom('', isAll.current ? Colors.red_FF3D33 : Colors.red_FF3D3333, true);
  };
  // The second header hides its status bar area because the first one already leaves that space.
  // Rows open to the left by 75 to uncover the delete button, and swiping right is turned off.
  // Deleting filters the current plans by name, and the new array makes the list render again. The
  // action sheet reports a zero-based index, so the first option shows 第1项; its options only show
  // a toast and leave the plans unchanged.
  return (
    <View style={{flex: 1}}>
      <Header
        title="我的方案"
        canGoBack
        rightViewContainerStyle={headerRightViewStyles.rightViewWithTwoButtonContainer}
        rightView={
          <RightViewWithTwoButton
            leftIcon={Images.searchButton}
            leftLabel="搜索"
            onLeftButtonPress={() => Toast.show('搜索')}
            rightIcon={Images.filterimg}
            rightLabel="筛选"
            onRightButtonPress={() => Toast.show('筛选')}
          />
        }
      />
      <Header title="选择产品" rightView={<RightViewTextButton buttonText="确定" />} hideStatusBar />
      <TypeTabBar
        ref={tabs}
        typeArray={titles}
        itemWidth={80}
        itemHeight={44}
        selectedIndex={3}
        onSelected={(i) => Toast.show(titles[i] ?? '')}
      />
      <TypeTabBar typeArray={['客户组合', '自定义组合']} itemHeight={44} selLineWidth={32} />
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={{flexGrow: 0}}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => {
          // The position in pages, with a fraction during a swipe. With a width of 400, an offset
          // of 500 gives 1.25 and an offset of 600 gives 1.5.
          const place = nativeEvent.contentOffset.x / width;
          // Passes the page on the left and the share of the way to the next one: 1.25 becomes 1
          // and 0.25. The line can so follow the finger instead of jumping at the end.
          tabs.current?.scrollSelLine(Math.floor(place), place % 1);
          // Rounding switches the selected tab halfway between two pages: 1.25 still selects tab
          // 1, while 1.5 selects tab 2. This runs on each scroll event, so the same index is often
          // set repeatedly.
          tabs.current?.setSelectedIndex(Math.round(place));
        }}
      >
        {titles.map((title) => (
          <Text key={title} style={{width, padding: 20, textAlign: 'center', backgroundColor: '#F6F7FA'}}>
            {title}
          </Text>
        ))}
      </ScrollView>
      <Currencies />
      <AssetsTemplateSelectAllBar ref={all} onClickSelAll={choose} />
      <VerticalSeparator height={10} backgroundColor={Colors.gray_F5F5F7} />
      <View style={{flex: 1}}>
        <CommonListView
          ref={list}
          data={plans}
          keyExtractor={(plan) => plan}
          useSwipeList
          rightOpenValue={-75}
          disableRightSwipe
          closeOnRowPress
          renderItem={({item}) => (
            <View
              style={{
                height: 56,
                paddingHorizontal: 15,
                flexDirection: 'row',
                alignItems: 'center',
                gap: 8,
                backgroundColor: '#fff',
              }}
            >
              <Text style={{fontSize: 16}}>{item}</Text>
              <Tag tagText="公募基金" tagColor={Colors.blue_3377FF} backColor={Colors.blue_EBF1FF} />
            </View>
          )}
          renderHiddenItem={(data, rowMap) => (
            <SwipeDeleteHiddenItem
              data={data}
              rowMap={rowMap}
              onRowDelete={(plan) => setPlans(plans.filter((other) => other !== plan))}
            />
          )}
        />
      </View>
      <BottomButtonBar
        ref={bottom}
        bottomBtnTxt="删除"
        bottomBtnBg={Colors.red_FF3D3333}
        onClickBottom={() =>
          sheet.current?.showView([{text: '确定删除全部', color: Colors.red_FF3D33}, {text: '仅删除已过期'}], (i) =>
            Toast.show(`第${i + 1}项`),
          )
        }
      />
      <ActionSheetDialog ref={sheet} useModal showCancelBtn />
      <Overlay />
    </View>
  );
};
