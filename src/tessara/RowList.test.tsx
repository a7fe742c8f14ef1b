/*
 * Draws three rows with one that throws, then draws the same list with a good record in its place,
 * both as a scrolling list and as a whole one.
 */
import {render, screen} from '@testing-library/react-native';
import {RowList} from './RowList';
import {Text} from './Text';

const draw = (names: unknown[], scrollEnabled: boolean) => (
  <RowList
    data={names.map((name) => ({name}))}
    renderItem={({item}) => <Text>{item.name.trim()}</Text>}
    look={null}
    scrollEnabled={scrollEnabled}
  />
);

const rows = () => screen.queryAllByText(/./).map(({props}) => props.children);

test.each([true, false])(
  'a row that fails leaves a gap until it gets another record; scrolling: %s',
  (scrollEnabled) => {
    jest.spyOn(console, 'error').mockImplementation();
    // The number 7 has no `trim`, so the second row throws while it is drawn.
    render(draw(['甲', 7, '丙'], scrollEnabled));
    expect(rows()).toEqual(['甲', '丙']);
    screen.rerender(draw(['甲', '乙', '丙'], scrollEnabled));
    expect(rows()).toEqual(['甲', '乙', '丙']);
  },
);
