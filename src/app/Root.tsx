import {Component} from 'react';
import {setApi} from '../core/environment';
import {GlobalData} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import type {LaunchProps} from '../core/native/host.types';
import {MqttData} from '../core/native/MqttData';
import {getConfigServer, getOpenLog, getValue, KEY_PRAVACY_STATUS} from '../core/StorageUtils';
import {Boundary} from '../tessara/Boundary';
import {isAndroid} from '../tessara/ScreenMetrics';
import {dropKnownWarnings} from './dropKnownWarnings';
import {FPApp} from './FPApp';
import type {FirstScreen} from './FPStackNavigator';
import {greetServers, restoreSession} from './restoreSession';

/**
 * The app's root: the server environment, without which nothing may start. Android may end the app's screens and keep its
 * process: the next start finds all modules as the last one left them.
 */
export class Root extends Component<LaunchProps, {firstScreen?: FirstScreen}> {
  override state: {firstScreen?: FirstScreen} = {};

  override componentDidMount() {
    dropKnownWarnings();
    GlobalData.hasOpenedFirstMessage = false;
    // The chat that was open may go only later, and its client's message starts the app now.
    MqttData.ridOnTop = undefined;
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
    return firstScreen ? <FPApp firstScreen={firstScreen} /> : null;
  }
}
