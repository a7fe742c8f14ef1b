/*
 * Hides and shows one mounted ruler, then drags it to see that its listeners have outlived the
 * hiding.
 */
import {render, screen} from '@testing-library/react-native';
import {drag} from '../../sandbox/drag';
import {RulerView} from './RulerView';

test('tells its value also after it was hidden', () => {
  const onValueChange = jest.fn();
  const draw = (hide: boolean) => (
    <RulerView boundary={[0, 100]} steps={[1]} hide={hide} onValueChange={onValueChange} />
  );
  render(draw(false));
  screen.rerender(draw(true));
  screen.rerender(draw(false));
  // Marks lie 8 units apart, so -80 spans ten marks towards higher values.
  drag(screen.getByText('0'), {dx: -80});
  expect(onValueChange).toHaveBeenCalled();
});
