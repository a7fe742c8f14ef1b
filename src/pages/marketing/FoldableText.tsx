import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {ReadMore} from '../../tessara/ReadMore';
import {Text} from '../../tessara/Text';

const fold = (title: string) => (turn: () => void) => (
  <Text style={styles.fold} accessibilityRole="button" onPress={turn}>
    {title}
  </Text>
);

/** Shows the first five lines of a long text, and a button for the rest. */
export const FoldableText = ({text, style}: {text: string; style?: StyleProp<TextStyle>}) => (
  <ReadMore text={text} numberOfLines={5} renderTruncatedFooter={fold('全文')} renderRevealedFooter={fold('折叠')}>
    <Text style={style}>{text}</Text>
  </ReadMore>
);

const styles = StyleSheet.create({fold: {paddingTop: 6, fontSize: 13, color: Colors.blue_3377FF}});
