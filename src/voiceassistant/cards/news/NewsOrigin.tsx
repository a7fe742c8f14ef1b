import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';

type Props = {date?: string; source?: string; isSourceFirst?: boolean; style: StyleProp<ViewStyle>};

/** When a piece of news came, and from where. A long name is cut off, so that there is room for the time. */
export const NewsOrigin = ({date, source, isSourceFirst, style}: Props) => {
  const time = date ? <Text style={styles.text}>{date}</Text> : null;
  return (
    <View style={[styles.line, style]}>
      {isSourceFirst ? null : time}
      {source ? (
        <Text style={[styles.text, styles.source]} numberOfLines={1}>
          {source}
        </Text>
      ) : null}
      {isSourceFirst ? time : null}
    </View>
  );
};

const styles = StyleSheet.create({
  line: {flexDirection: 'row'},
  text: {flexShrink: 0, fontSize: pxToDim(24), lineHeight: pxToDim(33), color: '#999999'},
  source: {flexShrink: 1},
});
