import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '../../tessara/Text';
import {type LogRecord, logRecordOf, toggleRecord} from './logRecords';

/** Kept while the console is hidden. */
let records: LogRecord[] = [];

/** The app's log, for whoever develops the robot's page on a phone. It listens only while it is shown. */
export const LogConsole = ({onPressHide}: {onPressHide: () => void}) => {
  const [rows, setRows] = useState<LogRecord[]>([]);
  const [hasTypes, setHasTypes] = useState(true);

  useEffect(() => {
    const {log} = console;
    let timer: ReturnType<typeof setTimeout>;
    console.log = (...values: unknown[]) => {
      records = [...records, logRecordOf(values[0])];
      // A view may log while it is drawn. React allows no change of the state then, so it comes later.
      clearTimeout(timer);
      timer = setTimeout(() => setRows(records));
      log(...values);
    };
    return () => {
      clearTimeout(timer);
      console.log = log;
    };
  }, []);

  const show = (next: LogRecord[]) => {
    records = next;
    setRows(next);
  };

  return (
    <View style={styles.console}>
      <View style={styles.bar}>
        <Text style={styles.sign}>{'<Log/>  {'}</Text>
        <TouchableOpacity accessibilityRole="button" onPress={() => setHasTypes(!hasTypes)}>
          <Text style={styles.option}>showType:{String(hasTypes)}</Text>
        </TouchableOpacity>
        <Text style={styles.sign}>{'}'}</Text>
      </View>
      <ScrollView style={styles.rows}>
        {rows.map((record, i) => (
          <TouchableOpacity
            key={i}
            style={[styles.row, {paddingLeft: 4 + record.space}]}
            disabled={!record.arrow}
            onPress={() => show(toggleRecord(records, record))}
          >
            <Text numberOfLines={1}>
              {record.arrow ? `${record.arrow} ` : ''}
              {hasTypes ? <Text style={styles.type}>[{record.type}] </Text> : null}
              {record.key === undefined ? null : <Text style={styles.key}>{record.key}: </Text>}
              <Text style={{color: record.valueColor}}>{record.value}</Text>
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <Text style={styles.sign}>{'{'}</Text>
        <TouchableOpacity accessibilityRole="button" onPress={() => show([])}>
          <Text style={styles.button}>Clear</Text>
        </TouchableOpacity>
        <Text style={styles.sign}>,</Text>
        <TouchableOpacity accessibilityRole="button" onPress={onPressHide}>
          <Text style={styles.button}>Hide</Text>
        </TouchableOpacity>
        <Text style={styles.sign}>{'}'}</Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  console: {flex: 1, backgroundColor: '#ffffff'},
  bar: {
    height: 36,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: '#b4b4b4',
  },
  sign: {fontSize: 20},
  option: {backgroundColor: '#ffffff'},
  rows: {flex: 1},
  row: {height: 22, justifyContent: 'center'},
  type: {color: '#393939'},
  key: {color: '#99343b'},
  button: {width: 100, fontSize: 16, textAlign: 'center'},
});
