import {View} from 'react-native';
import {chipStyles, ValueChip} from '../plans/ValueChip';
import {InvestTypeArr} from './newIssues';

type Props = {chosen: string[]; onChange: (chosen: string[]) => void};

/** Turns a type on or off. The result always has the order of `InvestTypeArr`. */
const turned = (chosen: string[], code: string) =>
  InvestTypeArr.map((type) => type.code).filter((one) => chosen.includes(one) !== (one === code));

/** Chooses one or several types of funds. */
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
