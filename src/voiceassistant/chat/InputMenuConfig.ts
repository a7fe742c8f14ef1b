/*
 * Defines the menu's entries, each with a run function that makes a thunk for the caller to
 * dispatch. Some thunks open a modal through the store, one starts an image upload, and the rest
 * send a fixed question through doQuery. The bookmarks entry must first wait for the host, so it
 * checks again afterwards whether opening still makes sense.
 */
import {forSameUser} from '../../core/GlobalData';
import type {Images} from '../../core/Images';
import {openImageUpload} from '../../core/native/ImageUpload';
import {isUserTemp} from '../../core/native/SmartOrder';
import {queryForBookmarkData} from '../services/BookmarkDataProcessor';
import {watchOpening} from '../services/NativeInitActions';
import {loadDataSourceFromServer} from '../services/StrategyProcessor';
import {doQuery} from '../services/VARobotMessageBridge';
import {doShowModalBookmark, doShowModalGuide} from '../state/BottomSuggestionReducer';
import {doUpdateLocalDataBookmarkStatusNewlyAdd} from '../state/LocalDataReducer';
import type {Do} from '../state/reducers';

type MenuItem = {id: string; title: string; icon: keyof typeof Images; run: () => Do<unknown>};

const openGuide = (): Do => (dispatch) => {
  dispatch(loadDataSourceFromServer());
  dispatch(doShowModalGuide());
};

/** The last tap. Only this one opens the window. If the host answers an older one late, the window must not open again. */
let lastTap: object | undefined;

/** Only users who have signed in can keep questions. */
const openBookmarks = (): Do => (dispatch) => {
  // Called at the tap, before the wait, so that isOpen can later tell about the opening in which
  // the tap was made.
  const isOpen = watchOpening();
  // An empty object equals only itself, so each tap gets its own mark without a counter.
  const tap = {};
  lastTap = tap;
  isUserTemp().then(
    forSameUser((isTemp: boolean) => {
      if (!isTemp && tap === lastTap && isOpen()) {
        dispatch(queryForBookmarkData());
        dispatch(doUpdateLocalDataBookmarkStatusNewlyAdd(false));
        dispatch(doShowModalBookmark());
      }
    }),
  );
};

const ask = (question: string) => () => doQuery(question);

export const BOOKMARKS = '1';

/**
 * InputMenuPanel uses the ids as keys, so they must be unique. It draws the entries in this order
 * and derives its rows from their number.
 */
export const menuList: MenuItem[] = [
  {id: '0', title: '使用攻略', icon: 'va_menu_help', run: openGuide},
  {id: BOOKMARKS, title: '我的问句', icon: 'va_menu_fav', run: openBookmarks},
  {id: '8', title: '上传图片', icon: 'va_menu_picture', run: () => () => openImageUpload('jpkz')},
  {id: '2', title: '股民学校', icon: 'va_menu_school', run: ask('打开股民学校')},
  {id: '3', title: 'K线训练营', icon: 'va_menu_kline', run: ask('打开K线训练营')},
  {id: '4', title: '新股IPO', icon: 'va_menu_ipo', run: ask('打开新股IPO')},
  {id: '5', title: '龙虎榜', icon: 'va_menu_top', run: ask('打开龙虎榜')},
  {id: '7', title: '强弱指数', icon: 'va_menu_strength', run: ask('打开强弱指数')},
];
