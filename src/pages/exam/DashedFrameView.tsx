import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {Colors} from '../../core/Colors';

/** The background of a card with a margin of 15 at both sides: a dashed frame whose upper edge is lower in the middle. */
export const DashedFrameView = ({height}: {height: number}) => {
  const width = useWindowDimensions().width - 40;
  const [left, right, bottom] = [5, width - 5, height - 15];
  return (
    <View style={styles.ground}>
      <Svg width={width} height={height - 10}>
        <Path
          d={`M${left} 5L${width / 2} 37L${right} 5V${bottom}H${left}Z`}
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
