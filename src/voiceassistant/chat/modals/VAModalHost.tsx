import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSelector} from 'react-redux';
import {
  TYPE_IMAGE_VIEWER,
  TYPE_MODAL_BOOKMARK,
  TYPE_MODAL_GUIDE,
  TYPE_MODAL_NONE,
  TYPE_MODAL_SETTINGS,
} from '../../language/VAModalTypes';
import type {VAState} from '../../state/reducers';
import {BookmarkModal} from './BookmarkModal';
import {GuideModal} from './GuideModal';
import {PictureModal} from './PictureModal';
import {SettingsModal} from './SettingsModal';

const WINDOWS: Partial<Record<string, (data: any) => ReactNode>> = {
  [TYPE_MODAL_GUIDE]: () => <GuideModal />,
  [TYPE_MODAL_BOOKMARK]: () => <BookmarkModal />,
  [TYPE_MODAL_SETTINGS]: () => <SettingsModal />,
  [TYPE_IMAGE_VIEWER]: (data) => <PictureModal data={data} />,
};

/** Shows the window that is open. While there is one, nothing beneath can be touched. */
export const VAModalHost = () => {
  const {type, data} = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.currentModal);
  return (
    <View key={type} style={[StyleSheet.absoluteFill, type === TYPE_MODAL_NONE && styles.open]}>
      {WINDOWS[type]?.(data)}
    </View>
  );
};

const styles = StyleSheet.create({open: {pointerEvents: 'none'}});
