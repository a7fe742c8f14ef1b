import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {contentOf} from '../../core/texts/contentOf';
import {Text} from '../../tessara/Text';
import {WordTag} from '../labels/WordTag';

/** Names the part of a shared page that a visitor looked at, with its kind on a tag. Draws nothing for the whole page. */
export const ContentLine = ({description}: {description?: string}) => {
  const content = contentOf(description);
  return content ? (
    <View style={styles.line}>
      {content.category ? (
        <WordTag text={content.category} color={Colors.gray_69707F} ground={Colors.gray_F5F5F7} />
      ) : null}
      <Text style={styles.name} numberOfLines={1}>
        {content.name}
      </Text>
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 13, color: Colors.gray_69707F},
});
