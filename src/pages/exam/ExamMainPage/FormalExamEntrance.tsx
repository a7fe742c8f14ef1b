/*
 * Draws a card with title, start and end for each exam, and reports a tap by the exam's index. A
 * single exam is drawn as a plain card, and several go into a horizontal Banner; both use the same
 * renderCard, so they look alike. The caller keeps the list and decides what a tap opens.
 */
import {Image, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import type {FormalExam} from '../../../core/api/formalExams';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {formatDateTime3} from '../../../core/texts/dates';
import {Banner} from '../../../tessara/Banner';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** The colours of the exams, in turn. */
export const config = [
  {backgroundColor: '#E9F7FF', color: '#2CADFB'},
  {backgroundColor: '#FFF6F6', color: '#FB5154'},
  {backgroundColor: '#FCF2FF', color: '#B234E0'},
  {backgroundColor: '#EEF6FF', color: '#4087DB'},
  {backgroundColor: '#FFF0EA', color: '#F36C30'},
  {backgroundColor: '#DCEFFF', color: '#1379FF'},
  {backgroundColor: '#EDECFF', color: '#3934E1'},
  {backgroundColor: '#FFF9EE', color: '#F5A403'},
  {backgroundColor: '#EDF0FF', color: '#7E91FE'},
  {backgroundColor: '#EDFFFC', color: '#23CCAB'},
];

/**
 * The index counts from 0 and refers to data in the order given.
 */
type Props = {data: FormalExam[]; onPress: (index: number) => void};

/** The exams that the institution has set, one after the other. */
export const FormalExamEntrance = ({data, onPress}: Props) => {
  // The hook draws again when the window changes, so the Banner's items keep its width after a
  // rotation.
  const {width} = useWindowDimensions();
  const renderCard = ({title, begin_time, end_time}: FormalExam, index: number) => {
    // The ten colours start over after the last: index 12 gives 12 % 10 = 2, the third pair. The
    // light colour is behind the card, and the strong one serves the title and the band of times.
    const {backgroundColor, color} = config[index % config.length] ?? {};
    return (
      <TouchableOpacity
        style={[styles.card, {backgroundColor}]}
        activeOpacity={0.8}
        accessibilityRole="button"
        onPress={() => onPress(index)}
      >
        <View style={styles.texts}>
          <Text style={[styles.title, {color}]} numberOfLines={2}>
            {title}
          </Text>
          <View style={[styles.times, {backgroundColor: color}]}>
            <Text style={styles.time}>开始时间：{formatDateTime3(new Date(begin_time))}</Text>
            <Text style={styles.time}>结束时间：{formatDateTime3(new Date(end_time))}</Text>
          </View>
        </View>
        <Image source={Images.man_and_book} />
      </TouchableOpacity>
    );
  };
  // An empty list would go to the Banner, so the caller leaves this view out when there are no
  // exams.
  const [only] = data;
  return data.length === 1 && only ? (
    renderCard(only, 0)
  ) : (
    <Banner horizontal data={data} itemWidOrHei={width} renderItem={renderCard} />
  );
};

/**
 * The height is fixed, so the texts have to fit. At a scale of 1, two title lines take 48, the gap
 * 10 and the times 2 * 15 + 8 = 38, together 96 of 124.
 */
const styles = StyleSheet.create({
  card: {
    height: 124,
    marginHorizontal: 15,
    paddingLeft: 16,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 6,
  },
  texts: {flex: 1, alignItems: 'flex-start', gap: 10},
  title: {fontSize: 18 * adjustScale, lineHeight: 24 * adjustScale, fontWeight: 'bold'},
  times: {paddingHorizontal: 12, paddingVertical: 4, borderRadius: 20},
  time: {fontSize: 10 * adjustScale, lineHeight: 15 * adjustScale, color: Colors.white},
});
