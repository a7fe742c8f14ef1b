/*
 * Lists the kept questions from `BottomSuggestionReducer` in a sheet, with a normal mode and an
 * editing mode. Normally a tap closes the sheet and asks the question, and a swipe to the left
 * uncovers a delete button. While editing, taps tick rows, swiping is off, and a bar below deletes
 * the ticked ones. `BookmarkModal` holds the ticks because its title button switches the mode, and
 * `BookmarkList` reads and replaces them. Deleting is dispatched to the store, whose `data`
 * decides which rows are shown.
 */
import {type RefObject, useRef, useState} from 'react';
import {ActivityIndicator, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {PendingView} from '../../../commonView/lists/PendingView';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {CommonListView} from '../../../tessara/CommonListView';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SENDING} from '../../language/VAMessageStates';
import {indicatorSize} from '../../language/VAScreenConstants';
import {deleteBookmarkData, queryForBookmarkData} from '../../services/BookmarkDataProcessor';
import {doQuery} from '../../services/VARobotMessageBridge';
import type {Bookmark} from '../../state/BottomSuggestionReducer';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

const HEIGHT = pxToDim(1000);
/**
 * Both the distance a row slides and the width of the button behind it, so that an opened row
 * uncovers exactly the button.
 */
const DELETE_WIDTH = pxToDim(160);

/**
 * Holds the results of `keyOf`, not the rows, so ticks survive when the store delivers new row
 * objects. Two rows with the same id and the same text would be ticked together.
 */
type Ticked = ReadonlySet<string>;

/** Questions that were kept just now have no id of their own yet. */
const keyOf = ({question_id, question}: Bookmark) => `${question_id} ${question}`;

/** The questions that the user keeps: asked again by a tap, deleted one by one or many at once. */
export const BookmarkModal = () => {
  const {state, data} = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.bookmarkData);
  const dispatch = useDispatch<VADispatch>();
  const list = useRef<CommonListView<Bookmark>>(null);
  /** The chosen rows while the list is edited, otherwise undefined. */
  const [ticked, setTicked] = useState<Ticked>();
  // An empty set also means editing, just with nothing ticked. So the test is for undefined, not
  // for the size.
  const isEditing = ticked !== undefined;
  // Looked at before the request's state: rows that are there stay visible while a request runs or
  // after it fails. The spinner, the retry view and the guide picture appear only if there are
  // none.
  const hasRows = data.length > 0;
  const edit = () => {
    // Otherwise a row that was swiped open would stay open.
    list.current?.getSubListRef()?.onRowPress?.();
    // Leaving the editing mode throws the ticks away, and entering it starts with none.
    setTicked(isEditing ? undefined : new Set());
  };
  return (
    <ModalContainer childrenHeight={HEIGHT}>
      <TalvoModalTitle
        middleText="我的问句"
        leftButton={
          <Text style={[styles.edit, !hasRows && styles.unavailable]}>{isEditing && hasRows ? '完成' : '编辑'}</Text>
        }
        leftButtonEnabled={hasRows}
        onLeftBtnClickedCallback={edit}
      />
      {hasRows ? (
        <BookmarkList list={list} rows={data} ticked={ticked} setTicked={setTicked} />
      ) : (
        <View style={styles.middle}>
          {state === STATE_REQUEST_SENDING ? (
            <ActivityIndicator size={indicatorSize} />
          ) : state === STATE_REQUEST_FAILED ? (
            <PendingView hasFailed onRetry={() => dispatch(queryForBookmarkData())} />
          ) : (
            <Image source={Images.va_fav_guide} />
          )}
        </View>
      )}
    </ModalContainer>
  );
};

/**
 * `ticked` and its setter come from the modal, whose title button starts and ends editing.
 */
type ListProps = {
  list: RefObject<CommonListView<Bookmark> | null>;
  rows: Bookmark[];
  ticked?: Ticked;
  setTicked: (ticked: Ticked) => void;
};

const BookmarkList = ({list, rows, ticked, setTicked}: ListProps) => {
  const dispatch = useDispatch<VADispatch>();
  const isEditing = ticked !== undefined;
  const isTicked = (row: Bookmark) => ticked?.has(keyOf(row)) === true;
  // Worked out from the rows that exist now. A tick whose row has gone therefore counts neither
  // for the number on the button nor for `isAll`, and isn't passed to the deletion.
  const chosen = rows.filter(isTicked);

  // Raises the event to hide the sheet before the question is dispatched.
  const ask = ({question}: Bookmark) => {
    raiseEvent(HIDE_MODAL);
    dispatch(doQuery(question));
  };
  // Works on a copy, because React skips the update if it gets the same set again. `delete`
  // returns false if the key wasn't there, and then it is added: with A ticked, a tap on A gives
  // an empty set, and a tap on B gives A and B.
  const tick = (row: Bookmark) => {
    const next = new Set(ticked);
    if (!next.delete(keyOf(row))) {
      next.add(keyOf(row));
    }
    setTicked(next);
  };
  // Serves both the button behind a row, with one question, and the bar, with all chosen ones.
  // While editing, the ticks are replaced by an empty set, so the mode goes on. Outside it
  // `ticked` has to stay undefined, or deleting a swiped row would switch editing on.
  const remove = (gone: Bookmark[]) => {
    if (isEditing) {
      setTicked(new Set());
    }
    dispatch(deleteBookmarkData(gone));
  };
  // Two empty lists would count as equal, but the modal draws this list only if there are rows.
  // The checkbox in the bar uses it as a switch: with two of three rows ticked a tap ticks all
  // three, and the next tap clears them.
  const isAll = chosen.length === rows.length;

  return (
    <View style={styles.list}>
      <CommonListView<Bookmark>
        ref={list}
        data={rows}
        useSwipeList
        disableLeftSwipe={isEditing}
        closeOnRowPress
        disableRightSwipe
        rightOpenValue={-DELETE_WIDTH}
        separatorHeight={0}
        keyExtractor={keyOf}
        renderItem={({item}) => (
          <TouchableOpacity
            style={styles.row}
            activeOpacity={1}
            accessibilityRole={isEditing ? 'checkbox' : 'button'}
            aria-checked={isEditing ? isTicked(item) : undefined}
            onPress={() => (isEditing ? tick(item) : ask(item))}
          >
            {isEditing ? <Tick isOn={isTicked(item)} /> : null}
            <Text style={styles.question} numberOfLines={2}>
              {item.question}
            </Text>
            {isEditing ? null : <Image source={Images.gray_arrow_right} />}
          </TouchableOpacity>
        )}
        renderHiddenItem={({item}) => (
          <View style={styles.behind}>
            <DeleteButton label="删除" style={styles.deleteOne} onPress={() => remove([item])} />
          </View>
        )}
      />
      {isEditing ? (
        <View style={styles.bar}>
          <TouchableOpacity
            style={styles.all}
            hitSlop={getHitSlopWithSize(28)}
            accessibilityRole="checkbox"
            aria-checked={isAll}
            onPress={() => setTicked(new Set(isAll ? [] : rows.map(keyOf)))}
          >
            <Tick isOn={isAll} />
            <Text style={styles.allText}>全选</Text>
          </TouchableOpacity>
          <DeleteButton
            label={chosen.length > 0 ? `删除(${chosen.length})` : '删除'}
            isDisabled={chosen.length === 0}
            style={styles.deleteMany}
            onPress={() => remove(chosen)}
          />
        </View>
      ) : null}
    </View>
  );
};

/**
 * Only a picture. The checkbox role and state are on the touchable around it.
 */
const Tick = ({isOn}: {isOn: boolean}) => <Image source={isOn ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />;

/**
 * `style` sets the size and comes after the shared style, so it wins where both set the same
 * property.
 */
type DeleteProps = {label: string; isDisabled?: boolean; style: object; onPress: () => void};

/**
 * Disabling blocks the tap and also gives both ends of the gradient the same grey, which makes a
 * flat button.
 */
const DeleteButton = ({label, isDisabled, style, onPress}: DeleteProps) => (
  <TouchableOpacity disabled={isDisabled} accessibilityRole="button" onPress={onPress}>
    <LinearGradientView
      startColor={isDisabled ? '#cccccc' : '#fb4c4c'}
      endColor={isDisabled ? '#cccccc' : '#fc6d47'}
      style={[styles.delete, style]}
    >
      <Text style={styles.deleteText}>{label}</Text>
    </LinearGradientView>
  </TouchableOpacity>
);

/**
 * The white background of `row` is needed: the delete button lies behind each row, and would show
 * through before a swipe.
 */
const styles = StyleSheet.create({
  edit: {fontSize: pxToDim(26), color: '#323232'},
  unavailable: {color: '#cccccc'},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  list: {flex: 1, minHeight: 0},
  row: {
    minHeight: pxToDim(88),
    marginLeft: pxToDim(32),
    paddingRight: pxToDim(32),
    paddingVertical: pxToDim(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(16),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
    backgroundColor: '#ffffff',
  },
  question: {flex: 1, fontSize: pxToDim(28), lineHeight: pxToDim(44), color: '#323232'},
  behind: {flex: 1, flexDirection: 'row', justifyContent: 'flex-end'},
  delete: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  deleteOne: {width: DELETE_WIDTH, height: '100%'},
  deleteMany: {width: pxToDim(180), height: '100%'},
  deleteText: {fontSize: pxToDim(30), color: '#ffffff'},
  bar: {
    height: pxToDim(98),
    paddingLeft: pxToDim(32),
    flexDirection: 'row',
    alignItems: 'stretch',
    justifyContent: 'space-between',
    borderTopWidth: onePx,
    borderTopColor: '#eeeeee',
    backgroundColor: '#ffffff',
  },
  all: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(16)},
  allText: {fontSize: pxToDim(28), color: '#323232'},
});
