import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';

/** In place of the `kind` of results that a word has none of. */
export const nothingFound = (word: string, kind: string) =>
  renderEmptyComponent(
    undefined,
    <Text>
      找不到任何与<Text style={{color: Colors.black_262626}}>{word}</Text>匹配的{kind}
    </Text>,
    Images.circleSearch,
  );
