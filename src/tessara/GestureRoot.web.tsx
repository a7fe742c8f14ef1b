import {View, type ViewProps} from 'react-native';
import {forgetTap, isSecondTap} from './tapPairs';

/** What the finger came down on. */
let touched: Element | null = null;

/** A browser's own buttons need no tabindex. */
const pressableAt = ({target}: Event) => (target as Element).closest('button, [tabindex]');

const dropClick = (event: MouseEvent) => {
  // Keys click too, and come from no finger.
  if (event.detail === 0) {
    return;
  }
  const view = (event.target as Element).closest('[role]');
  const {timeStamp: time, clientX: x, clientY: y} = event;
  // A browser gives the click to what has moved under the finger meanwhile. That was a tap all the same.
  if (isSecondTap({time, x, y, view, role: view?.getAttribute('role')}) || pressableAt(event) !== touched) {
    event.stopPropagation();
  }
};

// In a browser a press is a click. What hears it keeps it from the document, which so learns of those that nothing heard.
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
 * Around all that reacts to gestures. When a drag with the mouse leaves the row or day that was pressed, the browser's
 * gestures look for a view around both that could take it over, and overlook the outermost one. So that is this one,
 * which never wants it.
 */
export const GestureRoot = (props: ViewProps) => <View {...props} onStartShouldSetResponder={() => false} />;
