/*
 * Queries for suggestions whenever the typed text changes and shows the answer as a list that
 * fades in. The query is dispatched to the store, and the rows are read back from the
 * InputLenovoReducer slice, so request and display meet only there. Rows are drawn only while the
 * slice's keyWords equal the current text. Unmounting clears the slice.
 */
import {useEffect, useRef} from 'react';
import {Animated, StyleSheet, TouchableOpacity} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Text} from '../../tessara/Text';
import {pxToDim} from '../language/VALayoutUtils';
import {doLenovoServerQuery} from '../services/LenovoQuery';
import {doClearLenovoState, LENOVO_FAIL_CODE} from '../state/InputLenovoReducer';
import type {VADispatch, VAState} from '../state/reducers';

const FADE_MS = 350;

/** Cuts `text` wherever it contains what was typed, in upper or lower case. Every second piece is a match. */
const piecesOf = (text: string, typed: string) =>
  text.split(new RegExp(`(${typed.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')})`, 'i'));

type Props = {
  /** What has been typed, up to the last pause. */
  text: string;
  /**
   * Gets the entry of clickList at the tapped row's index, not the text shown in the row, so both
   * lists must keep the same order. Without such an entry it gets an empty string.
   */
  onChoose: (question: string) => void;
};

/** Suggests whole questions for what was typed. A tap puts one into the field. */
export const InputLenovoContainer = ({text, onChoose}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const {keyWords, code, displayList, clickList} = useSelector(({InputLenovoReducer}: VAState) => InputLenovoReducer);
  useEffect(() => {
    dispatch(doLenovoServerQuery(text));
  }, [dispatch, text]);
  // The effect depends on dispatch alone, so this cleanup waits for the unmount and doesn't wipe
  // the slice at every change of text.
  useEffect(
    () => () => {
      dispatch(doClearLenovoState());
    },
    [dispatch],
  );
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (code === LENOVO_FAIL_CODE) {
      // Back to 0 at once, so that the next code other than the failure fades in from nothing.
      // While the code stays the same, new suggestions appear without another fade.
      opacity.setValue(0);
    } else {
      Animated.timing(opacity, {toValue: 1, duration: FADE_MS, useNativeDriver: true}).start();
    }
  }, [code, opacity]);
  // An answer to earlier text may still be in the store: with keyWords "ab" and text "abc" nothing
  // is drawn.
  if (keyWords !== text || displayList.length === 0) {
    return null;
  }
  return (
    <Animated.ScrollView style={[styles.card, {opacity}]} keyboardShouldPersistTaps="always" bounces={false}>
      {displayList.map((suggestion, i) => (
        <TouchableOpacity
          key={i}
          style={styles.row}
          accessibilityRole="button"
          onPress={() => onChoose(clickList[i] ?? '')}
        >
          <Text style={styles.text} numberOfLines={1}>
            {piecesOf(suggestion, text).map((piece, at) => (
              <Text key={at} style={at % 2 ? styles.match : null}>
                {piece}
              </Text>
            ))}
          </Text>
        </TouchableOpacity>
      ))}
    </Animated.ScrollView>
  );
};

const styles = StyleSheet.create({
  card: {
    flexGrow: 0,
    marginHorizontal: pxToDim(20),
    marginBottom: pxToDim(10),
    paddingVertical: pxToDim(10),
    borderRadius: pxToDim(30),
    borderBottomLeftRadius: 0,
    backgroundColor: '#ffffff',
    boxShadow: '0 0 15px rgba(249, 82, 82, 0.06)',
  },
  row: {paddingHorizontal: pxToDim(28), paddingVertical: pxToDim(18)},
  text: {fontSize: pxToDim(30), color: '#323232'},
  match: {color: '#e93030'},
});
