import {Children, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WordTag} from '../../../commonView/labels/WordTag';
import {Avatar} from '../../../commonView/people/Avatar';
import type {AssetClient, InvestProfile} from '../../../core/api/clients';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {type TextField, type TextKey, textFields} from './clientFields';

/** Rows that belong together. */
export const FormSection = ({children}: {children: ReactNode}) =>
  Children.toArray(children).length > 0 ? <View style={styles.section}>{children}</View> : null;

type RowProps = {title: string; isMust?: boolean; onPress?: () => void; children?: ReactNode};

const Title = ({title, isMust}: Pick<RowProps, 'title' | 'isMust'>) => (
  <View style={styles.titles}>
    <Text style={styles.title}>{title}</Text>
    {isMust ? <Text style={styles.star}>*</Text> : null}
  </View>
);

/** A row that opens the page or dialog in which its value is chosen. */
export const FormRow = ({title, isMust, onPress, children}: RowProps) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    <Title title={title} isMust={isMust} />
    <View style={styles.right}>{children}</View>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

export const FormValue = ({text, placeholder = ''}: {text?: string; placeholder?: string}) => (
  <Text style={[styles.value, !text && styles.placeholder]} numberOfLines={1}>
    {text || placeholder}
  </Text>
);

export const FormTags = ({tags, placeholder}: {tags: string[]; placeholder: string}) =>
  tags.length > 0 ? (
    <View style={styles.tags}>
      {tags.map((tag, i) => (
        <WordTag key={i} text={tag} />
      ))}
    </View>
  ) : (
    <FormValue placeholder={placeholder} />
  );

/** The visitor who is linked with the client. */
export const VisitorValue = ({client_name, related_visitor_id, visitor_name, visitor_image}: AssetClient) =>
  related_visitor_id ? (
    <View style={styles.visitor}>
      <FormValue text={[client_name, visitor_name].filter(Boolean).join(' - ')} />
      <Avatar image={visitor_image} size={28} />
    </View>
  ) : (
    <FormValue placeholder="暂未关联客户，点击关联" />
  );

type InputProps = {field: TextKey; value?: string; onChange: (text: string) => void; onFocus?: () => void};

/** The field in which a text of the client's is typed. */
const ClientTextInput = ({field, value = '', onChange, onFocus}: InputProps) => {
  const {title, most, placeholder, keyboardType, isLong, integers}: TextField = textFields[field];
  return (
    <TextInputWithClearIcon
      wrapStyle={isLong ? undefined : styles.field}
      style={isLong ? styles.area : styles.input}
      accessibilityLabel={title}
      maxLength={most}
      placeholder={placeholder ?? `请输入${title}`}
      keyboardType={keyboardType}
      multiline={isLong}
      showClearTxt={isLong}
      integerNum={integers}
      decimalCount={integers && 2}
      value={value}
      onChangeText={onChange}
      onFocus={onFocus}
    />
  );
};

/** A row in which its value is typed. */
export const InputRow = ({unit, ...props}: InputProps & {unit?: string}) => {
  const {title, isMust, isLong}: TextField = textFields[props.field];
  return (
    <View style={isLong ? styles.long : styles.row}>
      <Title title={unit ? `${title}(${unit})` : title} isMust={isMust} />
      <ClientTextInput {...props} />
    </View>
  );
};

type Range = NonNullable<InvestProfile['return_rate']>;

/** The return that a client expects, from and to. */
export const RangeRow = ({value = {}, onChange}: {value?: Range; onChange: (range: Range) => void}) => {
  const bound = (name: keyof Range, label: string) => (
    <TextInputWithClearIcon
      wrapStyle={styles.bound}
      style={styles.figure}
      hideClearIcon
      accessibilityLabel={label}
      placeholder=""
      keyboardType="numeric"
      maxLength={7}
      integerNum={4}
      decimalCount={2}
      value={value[name] ?? ''}
      onChangeText={(text) => onChange({...value, [name]: text})}
    />
  );
  return (
    <View style={styles.row}>
      <Title title="预期收益率" />
      <View style={styles.range}>
        {bound('min_income', '预期收益率最小值')}
        <Text style={styles.sign}>%至</Text>
        {bound('max_income', '预期收益率最大值')}
        <Text style={styles.sign}>%</Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  section: {marginBottom: 10, backgroundColor: Colors.white},
  row: {
    minHeight: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  long: {padding: 16, gap: 8},
  titles: {flexDirection: 'row'},
  title: {fontSize: 15, color: Colors.black_262626},
  star: {fontSize: 15, color: Colors.red_FF3D33},
  right: {flex: 1, paddingLeft: 8, alignItems: 'flex-end'},
  value: {flexShrink: 1, fontSize: 15, textAlign: 'right', color: Colors.black_262626},
  placeholder: {color: Colors.gray_B3B3B3},
  tags: {paddingVertical: 8, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 6},
  visitor: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8},
  field: {flex: 1},
  input: {height: 44, fontSize: 15, textAlign: 'right'},
  area: {height: 110, padding: 0, fontSize: 15, lineHeight: 22, textAlignVertical: 'top'},
  range: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
  bound: {width: 64, height: 32, borderRadius: 4, backgroundColor: Colors.gray_F5F5F7},
  figure: {height: 32, fontSize: 15, textAlign: 'center'},
  sign: {fontSize: 15, color: Colors.black_262626},
});
