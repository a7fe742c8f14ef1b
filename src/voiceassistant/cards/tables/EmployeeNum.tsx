/*
 * Turns the tables of a card into columns of finished texts and draws them in a
 * FixedColumnTableView. convertTable does the reading, with headerOf for the titles and cellOf for
 * the cells, so CompanyTable just looks up texts by column and row. One table gets a section
 * title, several get tabs labelled with their titles, and a card without tables draws nothing.
 */
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {figureOf} from '../../charts/figures';
import {MoreView} from '../../charts/MoreView';
import {VASectionTitle} from '../../charts/titles';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import type {CardProps} from '../answerContext';
import {CardTabs} from '../CardTabs';
import {isFigure, withUnit} from './columns';
import {FixedColumnTableView} from './FixedColumnTableView';
import {alignedText, columnInputs, HeaderTitle} from './TableHeader';

type Field = Record<string, any>;

/** A note in parentheses, where there is any. */
const noteOf = (note: unknown) => (wordsOf(note) ? `(${wordsOf(note)})` : '');

/**
 * A name "营收<br>" with unit "亿" and code "2023" gives "营收(亿) (2023)" for a figure. For other types
 * the code is left out, and trimEnd removes the space before it.
 */
const headerOf = ({renameKey, unit, code, fieldType}: Field) => {
  const name = wordsOf(renameKey)?.replace('<br>', '') ?? '--';
  return `${name}${noteOf(unit)} ${isFigure({type: fieldType}) ? noteOf(code) : ''}`.trimEnd();
};

/**
 * renameKey is both the column's title and the key into the row. It is used here as it came, with
 * a "<br>" if it has one, or the value wouldn't be found.
 */
const cellOf = (row: Record<string, unknown>, {renameKey, fieldType, accuracy}: Field) => {
  const value = wordsOf(row[renameKey]);
  if (value === undefined) {
    return '--';
  }
  // An accuracy of 0 or an empty one is passed as undefined, like a missing one.
  return isFigure({type: fieldType}) ? withUnit(value, accuracy || undefined) : value;
};

/** Turns the server's table into columns, each with its title and its cells. */
const convertTable = ({name, unit, table}: Record<string, any>) => {
  const {fields, data, meta} = recordOf(table);
  // Cells are stored by column and then by row. At most the first column is fixed, and only if
  // fixedColumns is exactly 1.
  return {
    title: `${wordsOf(name) ?? '--'} ${noteOf(unit)}`.trimEnd(),
    rowCount: recordsOf(data).length,
    columns: recordsOf(fields).map((field, i) => ({
      title: headerOf(field),
      isFixed: i === 0 && figureOf(recordOf(meta).fixedColumns) === 1,
      cells: recordsOf(data).map((row) => cellOf(row, field)),
    })),
  };
};

type Converted = ReturnType<typeof convertTable>;

const CompanyTable = ({table: {columns, rowCount}}: {table: Converted}) => {
  // Beyond three columns, three and a half fit the card, and the half one hints that the table
  // moves. Five columns are then about 1.43 cards wide.
  const width = useCardWidth() / (columns.length > 3 ? 3.5 : columns.length);
  // The first column is tested before the last, so a single column stands on the left.
  const columnAlign = (column: number) => {
    if (column === 0) {
      return 'flex-start';
    }
    return column === columns.length - 1 ? 'flex-end' : 'center';
  };
  return (
    <FixedColumnTableView
      {...columnInputs(
        columns,
        columns.map(() => width),
      )}
      rowCount={rowCount}
      heightOfRow={() => 88}
      style={styles.table}
      headerStyle={styles.header}
      renderFirstHeaderView={(column) => (
        <HeaderTitle style={alignedText[columnAlign(column)]} lines={2}>
          {columns[column]?.title}
        </HeaderTitle>
      )}
      columnAlign={columnAlign}
      renderContentView={({row, column}) => (
        <Text style={[styles.text, alignedText[columnAlign(column)]]} numberOfLines={2}>
          {columns[column]?.cells[row]}
        </Text>
      )}
    />
  );
};

/** Figures that a company reports. If there are several tables, each has a tab. */
export const EmployeeNum = memo(({card}: CardProps) => {
  const {list, more} = recordOf(card.data);
  const tables = recordsOf(list).map(convertTable);
  // Whether there is a second table decides between tabs and a plain title.
  const [first, second] = tables;
  // An address without a scheme gets "http:" in front, which suits one that starts with two
  // slashes.
  const address = wordsOf(more);
  return first ? (
    <View>
      {second ? (
        <CardTabs lables={tables.map(({title}) => title)}>
          {(index) => {
            // The labels are made from the same list, so the tab's index finds its table.
            const table = tables[index];
            return table ? <CompanyTable table={table} /> : null;
          }}
        </CardTabs>
      ) : (
        <>
          <VASectionTitle title={first.title} style={styles.title} />
          <CompanyTable table={first} />
        </>
      )}
      {address ? <MoreView url={/^https?:/.test(address) ? address : `http:${address}`} deleteTopLine /> : null}
    </View>
  ) : null;
});

const styles = StyleSheet.create({
  title: {marginHorizontal: pxToDim(32)},
  table: {alignSelf: 'center'},
  header: {backgroundColor: '#f8f8f8'},
  text: {fontSize: pxToDim(28), color: '#323232'},
});
