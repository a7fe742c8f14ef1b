/*
 * Shows text inputs with a clear icon: empty, filled in, limited to numbers with a set count of
 * digits, and multiline.
 */
import {View} from 'react-native';
import {TextInputWithClearIcon} from '../../src/tessara/TextInputWithClearIcon';

/**
 * One style for all of the inputs, so that they differ only in the props under test.
 */
const line = {paddingVertical: 12, borderBottomWidth: 0.5, borderColor: '#E2E4EA'};

export const Shown = () => (
  <View style={{padding: 20, gap: 8}}>
    <TextInputWithClearIcon wrapStyle={line} />
    <TextInputWithClearIcon wrapStyle={line} defaultValue="越衡中证白酒" />
    <TextInputWithClearIcon wrapStyle={line} placeholder="定投金额" keyboardType="numeric" decimalCount={2} />
    <TextInputWithClearIcon
      wrapStyle={line}
      placeholder="收益率（%）"
      placeholderFontSize={12}
      keyboardType="numeric"
      integerNum={2}
      decimalCount={2}
    />
    <TextInputWithClearIcon wrapStyle={line} defaultValue="稳健型客户，偏好固收类产品" showClearTxt multiline />
  </View>
);
