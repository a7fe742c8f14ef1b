import {Text} from '../tessara/Text';
export const Shown = () => <Text>你好 later</Text>;
