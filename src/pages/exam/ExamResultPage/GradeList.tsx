import {Image, StyleSheet, View} from 'react-native';
import type {GradeQueryResult, GradeRow} from '../../../core/api/exams';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const PASS = 60;

/** Whose grades were found, and the grades themselves. */
export const GradeList = ({name, fund_grade, sac_grade}: GradeQueryResult) => (
  <View style={styles.result}>
    {name ? (
      <View style={styles.person}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.nameLabel}>考生姓名</Text>
      </View>
    ) : null}
    <Section title="基金从业考试" grades={fund_grade} />
    <Section title="证券从业考试" grades={sac_grade} />
  </View>
);

const Section = ({title, grades}: {title: string; grades: GradeRow[]}) =>
  grades.length > 0 ? (
    <View>
      <Text style={styles.section}>{title}</Text>
      {grades.map((row, i) => (
        <View key={i} style={[styles.row, i > 0 && styles.line]}>
          <View style={styles.exam}>
            <Text style={styles.subject} numberOfLines={2}>
              {row.sub_name}
            </Text>
            <Text style={styles.time}>{row.exam_time}</Text>
          </View>
          <Grade grade={row.grade} />
        </View>
      ))}
    </View>
  ) : null;

const Grade = ({grade}: {grade: number}) => {
  if (Number.isNaN(grade)) {
    return <Text style={[styles.grade, styles.failed]}>--</Text>;
  }
  const hasPassed = grade >= PASS;
  return (
    <>
      <Text style={[styles.grade, hasPassed ? styles.passed : styles.failed]}>
        {grade}
        <Text style={styles.unit}>分</Text>
      </Text>
      {hasPassed ? (
        <Image source={Images.icon_result_pass} accessibilityLabel="已通过" />
      ) : (
        <Text style={styles.badge}>未通过</Text>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  result: {marginTop: 33},
  person: {marginBottom: 24, alignItems: 'center', gap: 4},
  name: {fontSize: 28 * adjustScale, fontWeight: 'bold', color: Colors.black_262626},
  nameLabel: {fontSize: 12 * adjustScale, color: '#858b9c'},
  section: {
    height: 32,
    lineHeight: 32,
    paddingHorizontal: 15,
    fontSize: 13 * adjustScale,
    color: Colors.black_41475D,
    backgroundColor: '#f6f7fa',
  },
  row: {height: 68, marginHorizontal: 15, flexDirection: 'row', alignItems: 'center'},
  line: {borderTopWidth: onePx, borderTopColor: Colors.gray_979797},
  exam: {width: '55%', gap: 4},
  subject: {fontSize: 15 * adjustScale, lineHeight: 19 * adjustScale, color: Colors.black_41475D},
  time: {fontSize: 11 * adjustScale, color: '#c5cad5'},
  grade: {flex: 1, paddingLeft: 16, fontSize: 26 * adjustScale, fontWeight: 'bold'},
  passed: {color: '#1379ff'},
  failed: {color: '#858b9c'},
  unit: {fontSize: 12 * adjustScale, fontWeight: '400'},
  badge: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    fontSize: 11 * adjustScale,
    color: '#858b9c',
    borderRadius: 3,
    backgroundColor: '#f1f2f5',
  },
});
