import {type ReactNode, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {STILL} from '../../tessara/tapPairs';

/**
 * In a browser, `GestureRoot` believes that no view has handled a click if it reaches the document. A quick second tap would then
 * count as a new one.
 */
const keepsClicks: object = {onClick: (event: Event) => event.stopPropagation()};

type Props = {onTap: (x: number, y: number) => void; style?: StyleProp<ViewStyle>; children: ReactNode};

/** Tells where the drawing in it was tapped. A list around it can still take over the finger to scroll. */
export const ChartTouchView = ({onTap, style, children}: Props) => {
  const start = useRef({x: 0, y: 0});
  return (
    <View
      style={style}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => true}
      onResponderGrant={({nativeEvent: {pageX, pageY}}) => {
        start.current = {x: pageX, y: pageY};
      }}
      onResponderRelease={({nativeEvent: {pageX, pageY, locationX, locationY}}) => {
        if (Math.hypot(pageX - start.current.x, pageY - start.current.y) < STILL) {
          onTap(locationX, locationY);
        }
      }}
      {...keepsClicks}
    >
      {/* `locationX` and `locationY` are measured from the view that was hit, so no view inside may be hit. */}
      <View style={{pointerEvents: 'none'}}>{children}</View>
    </View>
  );
};
