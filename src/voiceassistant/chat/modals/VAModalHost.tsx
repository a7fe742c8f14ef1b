/*
 * Draws the window that the store's `currentModal` names: its `type` picks a component from a
 * table, and its `data` is handed on as it is. Opening and closing go through the store alone, so
 * the host keeps no state of its own. If a window throws while it renders, the fallback of the
 * boundary around it resets the store.
 */
import {type ComponentType, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Boundary} from '../../../tessara/Boundary';
import * as Modals from '../../language/VAModalTypes';
import {doHideModal} from '../../state/BottomSuggestionReducer';
import type {VADispatch, VAState} from '../../state/reducers';
import {AddConditionModal} from './AddConditionModal';
import {BookmarkModal} from './BookmarkModal';
import {ConditionFilterModal} from './ConditionFilterModal';
import {DDEModal} from './DDEModal';
import {DisambiguationModal} from './DisambiguationModal';
import {FeedbackModal} from './FeedbackModal';
import {GuideModal} from './GuideModal';
import {LabelFilterModal} from './LabelFilterModal';
import {MistakeShakeModal} from './MistakeShakeModal';
import {PictureModal} from './PictureModal';
import {SettingsModal} from './SettingsModal';

/** What a window is about, and the way out of the assistant. */
type Given = {data: any; backCallback: () => void};

/**
 * `Partial` makes a lookup possibly undefined, so the compiler demands the check before `Window`
 * is drawn.
 */
const WINDOWS: Partial<Record<string, ComponentType<Given>>> = {
  [Modals.TYPE_MODAL_GUIDE]: GuideModal,
  [Modals.TYPE_MODAL_BOOKMARK]: BookmarkModal,
  [Modals.TYPE_MODAL_SETTINGS]: SettingsModal,
  [Modals.TYPE_MODAL_LABEL_FILTER]: LabelFilterModal,
  [Modals.TYPE_MODAL_DISAMBIGUATION]: DisambiguationModal,
  [Modals.TYPE_MODAL_CONDITION_FILTER]: ConditionFilterModal,
  [Modals.TYPE_MODAL_ADDCONDITION]: AddConditionModal,
  [Modals.TYPE_MODAL_DDE]: DDEModal,
  [Modals.TYPE_MODAL_FEEDBACK]: FeedbackModal,
  [Modals.TYPE_DIALOG_MISTAKE_SHAKE]: MistakeShakeModal,
  [Modals.TYPE_IMAGE_VIEWER]: PictureModal,
};

/** Closes a window that can't be drawn. Otherwise it would lie over everything, unseen, and take all touches. */
const Gone = () => {
  const dispatch = useDispatch<VADispatch>();
  // The dispatch waits for an effect because a store must not change while React is rendering.
  useEffect(() => {
    dispatch(doHideModal());
  }, [dispatch]);
  return null;
};

/** Shows the window that is open. While there is one, nothing beneath can be touched. */
export const VAModalHost = ({backCallback}: Pick<Given, 'backCallback'>) => {
  // The record is kept whole because the boundary gets it as `of`, and two openings of the same
  // type still differ in it.
  const opening = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.currentModal);
  const {type, data} = opening;
  // TYPE_MODAL_NONE has no entry, so nothing is drawn for it. Below, `type` is also the key:
  // another type mounts a new window, while the same type opened again keeps the mounted one,
  // which then sees a new opening.
  const Window = WINDOWS[type];
  return (
    <View key={type} style={[StyleSheet.absoluteFill, type === Modals.TYPE_MODAL_NONE && styles.open]}>
      {Window ? (
        <Boundary of={opening} renderFailure={() => <Gone />}>
          <Window data={data} backCallback={backCallback} />
        </Boundary>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({open: {pointerEvents: 'none'}});
