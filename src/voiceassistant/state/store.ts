import {DeviceEventEmitter} from 'react-native';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {MSG_LOGIN_PAGE_SUCC, MSG_LOGOUT} from '../../core/EventNames';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import {reducers} from './reducers';

/** What the assistant's views share. It comes with the first of them, so that no start waits for it, and stays. */
export const store = createStore(reducers, applyMiddleware(thunk));

// It knows what its user asked.
for (const event of [MSG_LOGOUT, MSG_LOGIN_PAGE_SUCC]) {
  DeviceEventEmitter.addListener(event, () => store.dispatch({type: RESET_FOR_NEXT_USER}));
}
