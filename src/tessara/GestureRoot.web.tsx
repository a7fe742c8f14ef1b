import {View, type ViewProps} from 'react-native';
import {forgetTap, isSecondTap} from './tapPairs';

/** The view on which the finger came down, if it can be pressed. */
let touched: Element | null = null;

/** Every view that can be pressed has a tabindex. Only the browser's own buttons need none. */
const pressableAt = ({target}: Event) => (target as Element).closest('button, [tabindex]');

const dropClick = (event: MouseEvent) => {
  // Pressing a key on a button also sends a click. It has no `detail`.
  if (event.detail === 0) {
    return;
  }
  const view = (event.target as Element).closest('[role]');
  const {timeStamp: time, clientX: x, clientY: y} = event;
  // If another view has moved under the finger since it came down, the browser gives the click to that one. We drop it, but
  // it still counts as a tap for the next call of `isSecondTap`.
  if (isSecondTap({time, x, y, view, role: view?.getAttribute('role')}) || pressableAt(event) !== touched) {
    event.stopPropagation();
  }
};

// In a browser a press is a click. A view that handles it keeps it from the document. So the document only hears of clicks
// that no view has handled.
document.addEventListener(
  'pointerdown',
  (event) => {
    touched = pressableAt(event);
  },
  true,
);
document.addEventListener('click', dropClick, true);
document.addEventListener('click', forgetTap);

/**
 * Lies around everything that reacts to gestures. When a mouse is dragged out of the view that was pressed, react-native-web
 * asks the views around both places whether one wants to take over, but it never asks the outermost view. So the outermost
 * one has to be this, which never wants to.
 */
export const GestureRoot = (props: ViewProps) => <View {...props} onStartShouldSetResponder={() => false} />;
