/*
 * Shows ImageView with empty, odd and ordinary sources, then with a size limit instead of a fixed
 * size, and below them one LinearGradientView for each of four directions. Picture addresses are
 * built from the origin of the page, so the code needs a browser's window as soon as it loads.
 */
import {View} from 'react-native';
import {ImageView} from '../../src/tessara/ImageView';
import {
  FROM_BOTTOM_LEFT_TO_TOP_RIGHT,
  FROM_LEFT_TO_RIGHT,
  FROM_TOP_LEFT_TO_BOTTOM_RIGHT,
  FROM_TOP_TO_BOTTOM,
  LinearGradientView,
} from '../../src/tessara/LinearGradientView';

/**
 * Takes a path without its extension and allows folders in it: 'missing' becomes
 * /pages/missing.svg on the current origin.
 */
const picture = (path: string) => ({uri: `${window.location.origin}/pages/${path}.svg`});
const portrait = picture('portraits/林知远');

/**
 * A direction also serves as the React key below, so the entries must differ from one another.
 */
const directions = [
  FROM_TOP_TO_BOTTOM,
  FROM_LEFT_TO_RIGHT,
  FROM_TOP_LEFT_TO_BOTTOM_RIGHT,
  FROM_BOTTOM_LEFT_TO_TOP_RIGHT,
];

/**
 * In the first row a uri is empty, and another is the text 'null', which is a non-empty string and
 * passes a plain truthiness check. The pictures in the second row get maximum sizes and no width
 * or height.
 */
export const Shown = () => (
  <View style={{padding: 20, gap: 12}}>
    <View style={{flexDirection: 'row', gap: 12}}>
      <ImageView source={{uri: ''}} style={{width: 100, height: 75, borderRadius: 4, backgroundColor: '#F2F2F5'}} />
      <ImageView source={{uri: 'null'}} style={{width: 24, height: 24, backgroundColor: '#F2F2F5'}} />
      <ImageView source={picture('missing')} style={{width: 60, height: 60, borderRadius: 30}} />
      <ImageView source={portrait} style={{width: 60, height: 60, borderRadius: 30}} />
    </View>
    <View style={{flexDirection: 'row', gap: 12}}>
      <ImageView source={picture('covers/澜桥银行')} boundary={{maxWidth: 120, maxHeight: 120}} />
      <ImageView source={picture('banners/稳健/理财')} boundary={{maxWidth: 150, maxHeight: 40}} />
    </View>
    <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 12}}>
      {directions.map((direction) => (
        <LinearGradientView
          key={direction}
          startColor="#3377FF"
          endColor="#46FAFF"
          gradientDirection={direction}
          style={{width: 155, height: 80, borderTopLeftRadius: 8, borderTopRightRadius: 8}}
        />
      ))}
    </View>
  </View>
);
