import {fireEvent, render, screen} from '@testing-library/react-native';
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

test('a long text opens and closes, and has its footer at once when it is seen again', () => {
  show();
  expect(screen.queryByText('全文')).toBeNull();
  const [cut, whole] = screen.getAllByText(review, {includeHiddenElements: true});
  fireEvent(cut as never, 'layout', {nativeEvent: {layout: {height: 24}}});
  fireEvent(whole as never, 'layout', {nativeEvent: {layout: {height: 72}}});
  fireEvent.press(screen.getByText('全文'));
  fireEvent.press(screen.getByText('收起'));
  screen.unmount();
  show();
  expect(screen.queryByText('全文')).not.toBeNull();
});
