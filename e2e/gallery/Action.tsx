import {Text} from '../../src/tessara/Text';

/** Something to press in the gallery. */
export const Action = ({label, run}: {label: string; run: () => void}) => (
  <Text style={{paddingVertical: 10, fontSize: 16, color: '#3377ff'}} accessibilityRole="button" onPress={run}>
    {label}
  </Text>
);
