import {type ReactNode, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {STILL} from '../../tessara/tapPairs';

/** A browser takes a click that nobody keeps for one that nobody heard, and a quick second one for another tap. */
const keepsClicks: object = {onClick: (event: Event) => event.stopPropagation()};

type Props = {onTap: (x: number, y: number) => void; style?: StyleProp<ViewStyle>; children: ReactNode};

/** Tells where its drawing was tapped. Whatever scrolls around it may take the finger over. */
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
      {/* The phone tells the place within whatever was hit, so nothing inside may be. */}
      <View style={{pointerEvents: 'none'}}>{children}</View>
    </View>
  );
};
