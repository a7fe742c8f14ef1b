import {Component} from 'react';
import {setApi} from '../core/environment';
import {GlobalData} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import type {LaunchProps} from '../core/native/host.types';
import {getConfigServer, getOpenLog, getValue, KEY_PRAVACY_STATUS} from '../core/StorageUtils';
import {Boundary} from '../tessara/Boundary';
import {isAndroid} from '../tessara/ScreenMetrics';
import {dropKnownWarnings} from './dropKnownWarnings';
import {FPApp} from './FPApp';
import type {FirstScreen} from './FPStackNavigator';
import {greetServers, restoreSession} from './restoreSession';

/**
 * The app's root. It chooses the servers before anything else starts.
 *
 * Android may close the app and keep its process. Then the next start mounts a new `Root`, but all variables of modules, such as
 * `GlobalData`, still have their old values. `componentDidMount` resets those that would do harm.
 */
export class Root extends Component<LaunchProps, {firstScreen?: FirstScreen}> {
  override state: {firstScreen?: FirstScreen} = {};

  override componentDidMount() {
    dropKnownWarnings();
    GlobalData.hasOpenedFirstMessage = false;
    Boundary.report = (error, where) => Logger.error('Boundary', error, where);
    this.initEnv();
  }

  /** Takes the servers that a developer has chosen on this phone, else those of the launch property, else production. */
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
    // On Android the host asks for consent before it starts the app. It doesn't know when the user withdraws it inside the app:
    // that is stored as "0".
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
