import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {MSG_LOGIN, MSG_LOGOUT} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import {reducers} from './reducers';

/** What the assistant's views share. It is made when the first of them loads, so that the app's start needn't wait for it. */
export const store = createStore(reducers, applyMiddleware(thunk));

// The store holds what the user has asked. The next user mustn't see that.
for (const event of [MSG_LOGOUT, MSG_LOGIN]) {
  hearEvent(event, () => store.dispatch({type: RESET_FOR_NEXT_USER}));
}
