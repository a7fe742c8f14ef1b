import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ReportRecord} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {type Id, isSameId} from '../../../core/ids';
import {reportFileExist} from '../../../core/native/ZCJSReportModule';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {Text} from '../../../tessara/Text';

/** Whether the phone has the report's file. It looks again each time the list has loaded. */
const useHasFile = (report: ReportRecord) => {
  const [filedId, setFiledId] = useState<Id>('');
  useEffect(() => {
    const {report_id, report_name, report_status} = report;
    let isShown = true;
    if (report_status !== 0) {
      reportFileExist(`${report_name}.txt`, report_id, (code) => isShown && setFiledId(code === 0 ? report_id : ''));
    }
    return () => {
      isShown = false;
    };
  }, [report]);
  return report.report_status !== 0 && isSameId(filedId, report.report_id);
};

type Props = {
  item: ReportRecord;
  /** Whether the list around it is being edited. */
  isEditable?: boolean;
};

/** A report in a list, which draws the card around it and opens it. */
export const HistroyReportItem = ({item, isEditable = false}: Props) => {
  const hasFile = useHasFile(item);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={1}>
          {item.report_name}
        </Text>
        <Text style={styles.time}>创建于 {getTimeDiff(item.update_time)}</Text>
      </View>
      {isEditable ? null : (
        <View style={[styles.button, hasFile && styles.plain]}>
          <Text style={[styles.text, hasFile && styles.plainText]}>{hasFile ? '去分享' : '去生成'}</Text>
        </View>
      )}
    </View>
  );
};

/** The card on which a list shows a report. */
export const reportCard = {marginHorizontal: 12, borderRadius: 8, backgroundColor: Colors.white};

const styles = StyleSheet.create({
  row: {height: 76, flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 6},
  name: {fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  time: {fontSize: 14, color: Colors.gray_9FA9BA},
  button: {
    width: 66,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.blue_3377FF,
    borderRadius: 16,
    backgroundColor: Colors.blue_3377FF,
  },
  plain: {backgroundColor: Colors.white},
  text: {fontSize: 14, color: Colors.white},
  plainText: {color: Colors.blue_3377FF},
});
