/*
 * Shows sample questions under tabs and sends the one that is tapped. `GuideModal` makes a page
 * for each entry of `STRATEGY_TABS`, and each page gets its stocks from `useGuideStocks`, which
 * reads `strategyData` in the store. `questionWith` puts the stocks into a sample, and the text on
 * the row is the very text that is sent. A page that needs stocks shows a spinner until the
 * request for them is no longer running.
 */
import {useState} from 'react';
import {ActivityIndicator, Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {TabbedPager} from '../../../commonView/bars/TabbedPager';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';
import {STATE_REQUEST_SENDING} from '../../language/VAMessageStates';
import {indicatorSize} from '../../language/VAScreenConstants';
import {doQuery} from '../../services/VARobotMessageBridge';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';
import {guideStocks, questionWith} from './guideStocks';
import {ModalContainer} from './ModalContainer';
import {STRATEGY_TABS, type StrategyTab} from './samples';
import {TalvoModalTitle} from './TalvoModalTitle';

const HEIGHT = pxToDim(1060);
/**
 * Shared by the selected tab, its line and the dots before the headings, so that they keep one
 * colour.
 */
const ACTIVE = '#e93030';

/** Sample questions, which show what can be asked. A tap asks one. */
export const GuideModal = () => (
  <ModalContainer childrenHeight={HEIGHT}>
    <TalvoModalTitle middleText="使用攻略" />
    <TabbedPager
      titles={STRATEGY_TABS.map(({title}) => title)}
      drawsAll
      style={styles.pages}
      bar={{selLineColor: ACTIVE, selectTextColor: ACTIVE, textColor: '#666666', selectTextSize: pxToDim(28)}}
    >
      {STRATEGY_TABS.map((tab) => (
        <StrategyTabPage key={tab.title} tab={tab} />
      ))}
    </TabbedPager>
  </ModalContainer>
);

/** The stocks in the samples. They stay the same while the guide is open, so that no question changes under a finger. */
const useGuideStocks = () => {
  // Only the sending state means waiting. After a failed request `guideStocks` is called as well,
  // with whatever `data` holds then.
  const {state, data} = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.strategyData);
  // Undefined until the stocks are chosen. Every page that calls this hook has its own copy,
  // filled once and kept until the page unmounts.
  const [stocks, setStocks] = useState<ReturnType<typeof guideStocks>>();
  // React allows a component to set its own state while rendering if a condition ends it. Here
  // `stocks` is set after the first call, so the condition turns false, and later changes of
  // `data` are ignored. An effect would first draw the page once more without stocks.
  if (!stocks && state !== STATE_REQUEST_SENDING) {
    setStocks(guideStocks(data));
  }
  return stocks;
};

const StrategyTabPage = ({tab: {hasStocks, sections}}: {tab: StrategyTab}) => {
  const dispatch = useDispatch<VADispatch>();
  const stocks = useGuideStocks();
  // Tabs whose samples name no stocks are drawn at once and don't wait for the request.
  if (hasStocks && !stocks) {
    return (
      <View style={styles.waiting}>
        <ActivityIndicator size={indicatorSize} />
      </View>
    );
  }
  // The closure holds the finished question and `dispatch`, so the query still goes out if the
  // event takes this page off the screen at once.
  const ask = (question: string) => {
    raiseEvent(HIDE_MODAL);
    dispatch(doQuery(question));
  };
  // React tells sections apart by `key` and rows by `title`, so a title must be unique within its
  // section. The title stays the same whichever stocks are filled in.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {sections.map(({key, data}) => (
        <View key={key}>
          <View style={styles.heading}>
            <View style={styles.dot} />
            <Text style={styles.headingText}>{key}</Text>
          </View>
          {data.map((sample) => {
            // The empty list is for tabs without stocks, which can get here while the request is
            // still running.
            const question = questionWith(stocks ?? [], sample);
            return (
              <TouchableOpacity
                key={sample.title}
                style={styles.row}
                accessibilityRole="button"
                onPress={() => ask(question)}
              >
                <Text style={styles.question} numberOfLines={1}>
                  {question}
                </Text>
                <Image source={Images.gray_arrow_right} />
              </TouchableOpacity>
            );
          })}
        </View>
      ))}
    </ScrollView>
  );
};

/**
 * `question` can shrink, so a long text is cut off on its one line and the arrow keeps its place.
 */
const styles = StyleSheet.create({
  pages: {minHeight: 0, backgroundColor: '#ffffff'},
  waiting: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  page: {flex: 1},
  content: {paddingHorizontal: pxToDim(32), paddingBottom: pxToDim(80)},
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(12),
    paddingTop: pxToDim(36),
    paddingBottom: pxToDim(12),
  },
  dot: {width: pxToDim(10), height: pxToDim(10), borderRadius: pxToDim(5), backgroundColor: ACTIVE},
  headingText: {fontSize: pxToDim(30), fontWeight: 'bold', color: '#323232'},
  row: {
    height: pxToDim(84),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: pxToDim(20),
  },
  question: {flexShrink: 1, fontSize: pxToDim(32), color: '#323232'},
});
