import {View} from 'react-native';
import {chipStyles, ValueChip} from '../plans/ValueChip';
import {InvestTypeArr, turned} from './newIssues';

type Props = {chosen: string[]; onChange: (chosen: string[]) => void};

/** The kinds of funds that may be wanted, several at once. */
export const InvestTypes = ({chosen, onChange}: Props) => (
  <View style={chipStyles.rows}>
    <ValueChip name="不限" isChosen={chosen.length === 0} onPress={() => onChange([])} />
    {InvestTypeArr.map(({title, code}) => (
      <ValueChip
        key={code}
        name={title}
        isChosen={chosen.includes(code)}
        onPress={() => onChange(turned(chosen, code))}
      />
    ))}
  </View>
);
