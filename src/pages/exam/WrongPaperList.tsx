import {useState} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ReviewState, WrongPaperRow, WrongPapers} from '../../core/api/exams';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {turnItem} from '../../core/turnItem';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {StickyTop} from '../../tessara/StickyTop';
import {Text} from '../../tessara/Text';

const GROUPS: {state: ReviewState; key: keyof WrongPapers; label: string}[] = [
  {state: '未温习', key: 'not_review_list', label: '进度'},
  {state: '温习中', key: 'review_list', label: '进度'},
  {state: '已温习', key: 'review_finish_list', label: '温习结果'},
];

/** Whether all questions that were once wrong have been answered right. */
export const isMastered = ({finish_num, wrong_num}: WrongPaperRow) => finish_num === wrong_num;

type Props = {data: WrongPapers; onOpen: (paper: WrongPaperRow, state: ReviewState) => void};

/** The papers of one bank with wrong answers, by how far their review is. Each group opens at a tap. */
export const WrongPaperList = ({data, onOpen}: Props) => {
  const [open, setOpen] = useState<readonly ReviewState[]>([]);
  const turn = (state: ReviewState) => setOpen(turnItem(open, state));
  return (
    <ScrollView style={styles.list} stickyHeaderIndices={GROUPS.map((_, i) => i * 2)}>
      {GROUPS.flatMap(({state, key, label}) => {
        const papers = data[key];
        const isOpen = open.includes(state) && papers.length > 0;
        return [
          <StickyTop key={state}>
            <GroupHeader title={state} count={papers.length} isOpen={isOpen} onPress={() => turn(state)} />
          </StickyTop>,
          <View key={key}>
            {isOpen
              ? papers.map((paper) => (
                  <PaperRow key={paper.id} paper={paper} label={label} onPress={() => onOpen(paper, state)} />
                ))
              : null}
          </View>,
        ];
      })}
    </ScrollView>
  );
};

type HeaderProps = {title: string; count: number; isOpen: boolean; onPress: () => void};

const GroupHeader = ({title, count, isOpen, onPress}: HeaderProps) => (
  <TouchableOpacity
    style={styles.header}
    activeOpacity={1}
    disabled={count === 0}
    accessibilityRole="button"
    aria-expanded={isOpen}
    onPress={onPress}
  >
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.pale}>
      {count ? (
        <>
          共<Text style={styles.dark}>{count}</Text>套
        </>
      ) : (
        '暂无内容'
      )}
    </Text>
    <Image source={isOpen ? Images.icon_down : Images.icon_up} />
  </TouchableOpacity>
);

const PaperRow = ({paper, label, onPress}: {paper: WrongPaperRow; label: string; onPress: () => void}) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.name} numberOfLines={1}>
      {paper.name}
    </Text>
    <View style={styles.figures}>
      <Text style={[styles.pale, styles.wrong]}>
        错题 <Text style={styles.red}>{paper.wrong_num}</Text>/{paper.total_num}
      </Text>
      <Text style={styles.pale}>
        {label}{' '}
        {isMastered(paper) ? (
          <Text style={styles.blue}>全部掌握</Text>
        ) : (
          <>
            <Text style={styles.dark}>{paper.finish_num}</Text>/{paper.wrong_num}
          </>
        )}
      </Text>
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  list: {flex: 1, paddingHorizontal: 15, backgroundColor: Colors.white},
  header: {
    height: 55,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: '#E9E9E9',
    backgroundColor: Colors.white,
  },
  title: {flex: 1, fontSize: 15 * adjustScale, color: Colors.black_323232},
  pale: {fontSize: 12 * adjustScale, color: '#C5CAD5'},
  dark: {color: Colors.black_323232},
  red: {color: '#FC5C65'},
  blue: {color: '#1379FF'},
  row: {height: 55, justifyContent: 'center', gap: 4, borderBottomWidth: onePx, borderBottomColor: '#E9E9E9'},
  name: {fontSize: 15 * adjustScale, color: Colors.black_323232},
  figures: {flexDirection: 'row'},
  wrong: {width: 115},
});
