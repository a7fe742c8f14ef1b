import {StyleSheet, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {Colors} from '../../core/Colors';
import {windowWidth} from '../../tessara/ScreenMetrics';

const WIDTH = windowWidth - 40;

/** The ground of a card that stands 15 from each side of the window: a dashed frame whose top dips in the middle. */
export const DashedFrameView = ({height}: {height: number}) => {
  const [left, right, bottom] = [5, WIDTH - 5, height - 15];
  return (
    <View style={styles.ground}>
      <Svg width={WIDTH} height={height - 10}>
        <Path
          d={`M${left} 5L${WIDTH / 2} 37L${right} 5V${bottom}H${left}Z`}
          fill="none"
          stroke="#E2E4EA"
          strokeWidth={1}
          strokeDasharray={[5, 5]}
        />
      </Svg>
    </View>
  );
};

const styles = StyleSheet.create({
  ground: {position: 'absolute', left: 5, top: 5, backgroundColor: Colors.white},
});
