import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';

/** Shown when a word has no results of this `kind`. */
export const nothingFound = (word: string, kind: string) =>
  renderEmptyComponent(
    undefined,
    <Text>
      找不到任何与<Text style={{color: Colors.black_262626}}>{word}</Text>匹配的{kind}
    </Text>,
    Images.circleSearch,
  );
