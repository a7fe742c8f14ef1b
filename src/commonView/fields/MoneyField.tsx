/*
 * Draws a title and, below it, a currency picture beside a text field. The amount belongs to the
 * owner, who passes `value` and hears of changes through the field's own props. Those props are
 * spread last, so they replace the defaults set here, for instance the placeholder made from the
 * title.
 */
import type {ComponentProps} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';

type Props = ComponentProps<typeof TextInputWithClearIcon> & {title: string; isMust?: boolean};

/** An amount that is typed, in large figures below its title. */
export const MoneyField = ({title, isMust, editable = true, ...field}: Props) => (
  <>
    <Text style={styles.title}>
      {title}
      {isMust ? <Text style={{color: Colors.red_FF3D33}}>*</Text> : null}
    </Text>
    <View style={styles.line}>
      <Image source={editable ? Images.ic_dingtou_money : Images.gray_money} />
      <TextInputWithClearIcon
        wrapStyle={styles.field}
        style={[styles.text, field.value ? styles.figures : styles.placeholder, !editable && styles.locked]}
        returnKeyType="done"
        placeholder={`请输入${title}`}
        accessibilityLabel={title}
        editable={editable}
        {...field}
      />
    </View>
  </>
);

/**
 * An empty field uses the 20 point size, since a placeholder takes the input's font size; typed
 * figures get 32. `locked` comes later in the list than `text`, so its grey wins.
 */
const styles = StyleSheet.create({
  title: {fontSize: 15, color: Colors.black_262626},
  line: {height: 64, flexDirection: 'row', alignItems: 'center', gap: 8},
  field: {flex: 1},
  text: {height: 48, color: Colors.black_262626},
  figures: {fontSize: 32, fontFamily: 'QRKMoneyfont-Medium'},
  placeholder: {fontSize: 20},
  locked: {color: Colors.gray_BBBBBB},
});
