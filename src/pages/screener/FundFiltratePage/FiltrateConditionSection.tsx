/*
 * Draws one condition as a title and one or more tables of options that can be tapped. It keeps no
 * state: the choices come in as props, and a tap makes the table's complete new list of choices
 * and passes it up with the table's id. Tables with `showMore` draw only what `fourRows` lets
 * through and leave the rest to `onMore`.
 */
import {memo} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {FundFilterOption, FundFilterTable} from '../../../core/products/FundFilterData';
import {Text} from '../../../tessara/Text';
import {type Choice, choiceOf, fourRows, isChosen} from '../plans/conditions';
import {chipStyles, ValueChip} from '../plans/ValueChip';

type TableProps = {
  id: string;
  table: FundFilterTable;
  /** The server's list, or the table's own. */
  options: FundFilterOption[];
  choices: Choice[];
  onChoose: (id: string, choices: Choice[]) => void;
  /** Opens the whole list. */
  onMore: (id: string, table: FundFilterTable) => void;
  /**
   * Called instead of `onChoose` when a tap on an option would go beyond `maxSize`.
   */
  onFull: (message: string) => void;
};

const AllBox = ({isAll, onPress}: {isAll: boolean; onPress: () => void}) => (
  <TouchableOpacity style={styles.all} accessibilityRole="checkbox" aria-checked={isAll} onPress={onPress}>
    <Text style={styles.allText}>全选</Text>
    <Image source={isAll ? Images.icon_kong_blue : Images.icon_kong} />
  </TouchableOpacity>
);

/** One table of options, drawn anew only when its own choices change. */
const ConditionTable = memo(({id, table, options, choices, title, ...handlers}: TableProps & {title: string}) => {
  const {checkbox, showMore, disableSelectAll, maxSize, toastText = '', subTitle} = table;
  const {onChoose, onMore, onFull} = handlers;
  const {shown, isFull} = showMore ? fourRows(options, ({name}) => name) : {shown: options, isFull: false};
  // `every` is true for an empty array, so the length is tested too. All options count, also those
  // that `fourRows` has cut off.
  const isAll = options.length > 0 && options.every((option) => isChosen(choices, option));
  const names = choices.flatMap(({name}) => name || []);

  // The order of the cases matters. A chosen option is dropped first, so that a full table can
  // still be reduced: with a `maxSize` of 5 and five choices, a tap on one of them gives four,
  // while a tap on a sixth option only calls `onFull`.
  const press = (option: FundFilterOption) => {
    const choice = choiceOf(option);
    if (isChosen(choices, option)) {
      onChoose(
        id,
        choices.filter(({value}) => value !== choice.value),
      );
    } else if (!checkbox) {
      // Without `checkbox` the options exclude each other, so the new choice replaces the old one.
      onChoose(id, [choice]);
    } else if (maxSize && choices.length >= maxSize) {
      onFull(toastText);
    } else {
      onChoose(id, [...choices, choice]);
    }
  };

  return (
    <>
      <View style={styles.top}>
        <Text style={subTitle ? styles.subTitle : styles.title}>
          {title}
          {maxSize ? `(${choices.length}/${maxSize})` : ''}
        </Text>
        <Text style={styles.summary} numberOfLines={1}>
          {showMore && names.length > 0 ? `已选${names.slice(0, 5).join('、')}` : ''}
        </Text>
        {checkbox && !disableSelectAll ? (
          <AllBox isAll={isAll} onPress={() => onChoose(id, isAll ? [] : options.map(choiceOf))} />
        ) : null}
      </View>
      <View style={chipStyles.rows}>
        {shown.map((option) => (
          <ValueChip
            key={String(choiceOf(option).value)}
            name={option.name}
            isChosen={isChosen(choices, option)}
            onPress={() => press(option)}
          />
        ))}
        {isFull ? (
          <TouchableOpacity style={chipStyles.more} accessibilityRole="button" onPress={() => onMore(id, table)}>
            <Text style={chipStyles.moreText}>更多</Text>
            <Image source={Images.gray_right_arrow} />
          </TouchableOpacity>
        ) : null}
      </View>
    </>
  );
});

/**
 * What differs from table to table sits in `tables`; the handlers are shared by all of them.
 */
type Props = Omit<TableProps, 'id' | 'table' | 'options' | 'choices'> & {
  title: string;
  tables: Pick<TableProps, 'id' | 'table' | 'options' | 'choices'>[];
};

/** A condition with its tables. */
export const FiltrateConditionSection = ({title, tables, ...handlers}: Props) => (
  <>
    {tables.length > 1 ? <Text style={[styles.title, styles.heading]}>{title}</Text> : null}
    {tables.map(({id, table, ...rest}) => (
      <ConditionTable key={id} id={id} table={table} title={table.subTitle ?? title} {...rest} {...handlers} />
    ))}
  </>
);

/**
 * `summary` takes the free width even when its text is empty, which keeps the box "全选" at the end
 * of the row.
 */
const styles = StyleSheet.create({
  heading: {paddingVertical: 8},
  top: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  subTitle: {fontSize: 14, color: Colors.black_666666},
  summary: {flex: 1, fontSize: 12, color: Colors.blue_3377FF},
  all: {height: 44, flexDirection: 'row', alignItems: 'center', gap: 4},
  allText: {fontSize: 13, color: Colors.gray_999999},
});
