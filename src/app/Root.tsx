import {Component} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {MSG_LOGIN_PAGE_SUCC, MSG_LOGOUT} from '../core/EventNames';
import {setApi} from '../core/environment';
import {GlobalData} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import {getConfigServer, getOpenLog, getValue, KEY_PRAVACY_STATUS} from '../core/StorageUtils';
import {Boundary} from '../tessara/Boundary';
import {isAndroid} from '../tessara/ScreenMetrics';
import {RESET_FOR_NEXT_USER} from '../voiceassistant/language/VAActionTypes';
import {reducers} from '../voiceassistant/state/reducers';
import {dropKnownWarnings} from './dropKnownWarnings';
import {FPApp} from './FPApp';
import type {FirstScreen} from './FPStackNavigator';
import {greetServers, restoreSession} from './restoreSession';

/** What the native host starts the app with. */
export type LaunchProps = {
  /** The index of the server environment. */
  buildEnv?: number;
  isSimulator?: number | boolean;
  showConsole?: number | boolean;
};

/** The app's root: the state store, and the server environment, without which nothing may start. */
export class Root extends Component<LaunchProps, {firstScreen?: FirstScreen}> {
  override state: {firstScreen?: FirstScreen} = {};

  private store = createStore(reducers, applyMiddleware(thunk));

  override componentDidMount() {
    dropKnownWarnings();
    // The assistant knows what its user asked.
    for (const event of [MSG_LOGOUT, MSG_LOGIN_PAGE_SUCC]) {
      DeviceEventEmitter.addListener(event, () => this.store.dispatch({type: RESET_FOR_NEXT_USER}));
    }
    Boundary.report = (error, where) => Logger.error('Boundary', error, where);
    this.initEnv();
  }

  /** The developer's stored choice wins over the launch property, and that over production. */
  async initEnv() {
    const {buildEnv, isSimulator, showConsole} = this.props;
    if (buildEnv != null) {
      setApi(buildEnv);
    }
    GlobalData.isSimulator = isSimulator ?? GlobalData.isSimulator;
    GlobalData.showConsole = showConsole ?? GlobalData.showConsole;

    const [configServer, openLog] = await Promise.all([getConfigServer(), getOpenLog()]);
    Logger.log('Root', configServer, openLog);
    if (openLog) {
      GlobalData.openLog = openLog === 'true' ? true : openLog === 'false' ? false : null;
    }
    if (configServer) {
      setApi(Number.parseInt(configServer, 10));
    }
    // On Android the host has asked for consent before the app starts, but knows nothing of one that was withdrawn in it.
    if (!isAndroid || (await getValue(KEY_PRAVACY_STATUS)) === '0') {
      this.setState({firstScreen: 'LaunchScreen'});
      return;
    }
    await restoreSession();
    this.setState({firstScreen: 'Main'}, () => requestAnimationFrame(() => setTimeout(greetServers)));
  }

  override render() {
    const {firstScreen} = this.state;
    return <Provider store={this.store}>{firstScreen ? <FPApp firstScreen={firstScreen} /> : null}</Provider>;
  }
}
