import {StyleSheet, TouchableOpacity} from 'react-native';
import {isSet} from '../../../core/api/shapes';
import {Text} from '../../../tessara/Text';
import {VASectionTitle} from '../../charts/titles';
import {wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import type {ComponentProps} from './ComponentAnswer';

/** The title of a part of an answer: a heading, a plain line, or a title with a red mark. Some titles open a page. */
export const TitleContainer = ({component: {config, data}}: ComponentProps) => {
  const title = wordsOf(data?.h1);
  const url = wordsOf(config?.url);
  const style = {1: styles.heading, 3: styles.plain}[String(config?.type)];
  return isSet(config?.display) && title ? (
    <TouchableOpacity
      style={styles.row}
      disabled={!url}
      accessibilityRole={url ? 'link' : undefined}
      onPress={() => url && jumpBrowser(url)}
    >
      {style ? <Text style={[styles.title, style]}>{title}</Text> : <VASectionTitle title={title} />}
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({
  row: {paddingHorizontal: pxToDim(32)},
  title: {marginTop: pxToDim(40), marginBottom: pxToDim(24), color: '#323232'},
  heading: {fontSize: pxToDim(34), fontWeight: 'bold'},
  plain: {fontSize: pxToDim(28)},
});
