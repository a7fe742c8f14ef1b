/*
 * Checks when a cut text offers its footers, with heights given by hand because nothing is laid
 * out in a test. Each test first draws the text, then reports its heights, and only then looks for
 * a footer.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Dimensions} from 'react-native';
import {ReadMore} from './ReadMore';
import {Text} from './Text';

const review = '三季度组合维持较高仓位，减持了估值偏高的消费龙头。';

const show = () =>
  render(
    <ReadMore
      text={review}
      numberOfLines={1}
      renderTruncatedFooter={(reveal) => <Text onPress={reveal}>全文</Text>}
      renderRevealedFooter={(cut) => <Text onPress={cut}>收起</Text>}
    >
      {review}
    </ReadMore>,
  );

/**
 * The text is drawn twice: the first copy gets the cut height, the second the whole one. Equal
 * heights mean that nothing is cut off.
 */
const measure = (cutHeight: number, wholeHeight: number) => {
  const [cut, whole] = screen.getAllByText(review, {includeHiddenElements: true});
  fireEvent(cut as never, 'layout', {nativeEvent: {layout: {height: cutHeight}}});
  fireEvent(whole as never, 'layout', {nativeEvent: {layout: {height: wholeHeight}}});
};

test('a long text opens and closes, and has its footer at once when it is seen again', () => {
  show();
  expect(screen.queryByText('全文')).toBeNull();
  measure(24, 72);
  fireEvent.press(screen.getByText('全文'));
  fireEvent.press(screen.getByText('收起'));
  screen.unmount();
  // Nothing is measured this time, so the footer must come from what was kept beyond the first
  // unmount.
  show();
  expect(screen.queryByText('全文')).not.toBeNull();
});

test('in a narrower window a text may become long, and one that was opened stays open', () => {
  const window = Dimensions.get('window');
  const turnTo = (width: number) => act(() => Dimensions.set({window: {...window, width}}));
  turnTo(812);
  show();
  measure(24, 24);
  expect(screen.queryByText('全文')).toBeNull();
  turnTo(375);
  measure(24, 48);
  fireEvent.press(screen.getByText('全文'));
  turnTo(320);
  measure(24, 72);
  expect(screen.queryByText('收起')).not.toBeNull();
  // The window's size is shared by all tests in here, so it is put back.
  act(() => Dimensions.set({window}));
});
