import {View, type ViewProps} from 'react-native';

/**
 * Around all that reacts to gestures. When a drag with the mouse leaves the row or day that was pressed, the browser's
 * gestures look for a view around both that could take it over, and overlook the outermost one. So that is this one,
 * which never wants it.
 */
export const GestureRoot = (props: ViewProps) => <View {...props} onStartShouldSetResponder={() => false} />;
