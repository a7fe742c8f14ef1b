import {type ReactNode, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {SanKeyContainer} from '../../charts/SanKeyContainer';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {CardTabs} from '../CardTabs';
import type {AnswerComponent} from './ComponentAnswer';

const nameOf = ({tab_name}: {tab_name?: unknown}) => wordsOf(tab_name) ?? '';

/** The pieces of each tab. Their data stands in one list for all tabs, and `data_index` tells where. */
const piecesIn = ({tab_list, data}: AnswerComponent) =>
  recordsOf(tab_list).map((tab) => ({
    name: nameOf(tab),
    pieces: recordsOf(tab.list).map(
      ({data_index, ...piece}): AnswerComponent => ({
        ...piece,
        config: recordOf(piece.config),
        data: recordOf(data)[data_index],
      }),
    ),
  }));

type Props = {component: AnswerComponent; children: (pieces: AnswerComponent[], tab: number) => ReactNode};

/** Pieces of an answer under tabs. */
export const TabContainer = ({component, children}: Props) => {
  const tabs = useMemo(() => piecesIn(component), [component]);
  return tabs.length > 0 ? (
    <View style={styles.block}>
      <CardTabs lables={tabs.map(({name}) => name)}>{(tab) => children(tabs[tab]?.pieces ?? [], tab)}</CardTabs>
    </View>
  ) : null;
};

/** Where money flowed from and to, one page a tab. */
export const Tab2Container = ({component}: {component: AnswerComponent}) => {
  const pages = piecesIn(component).map(({name, pieces: [first]}) => ({
    title: name,
    data: [{show_type: first?.show_type === 'sankey1' ? 'sankey' : '', data: first?.data}],
  }));
  return (
    <View style={styles.block}>
      <SanKeyContainer data={{data: pages}} container={styles.pages} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: {marginBottom: pxToDim(24)},
  // If a title stands above, the top line of the tabs covers its bottom line. Otherwise there would be two lines.
  pages: {marginTop: -onePx},
});
