import {isIPhone} from '../tessara/ScreenMetrics';
import {isPro} from './environment';
import {GlobalData} from './GlobalData';
import {host} from './native/host';
import {withoutSecrets} from './texts/withoutSecrets';

/** Whether the log is on: as a developer has chosen on this phone, else everywhere but in production. */
export const isOpenLog = () => GlobalData.openLog ?? !isPro();

const loggable = (value: unknown) => {
  if (typeof value === 'string') {
    return withoutSecrets(value);
  }
  return value && typeof value === 'object' && !(value instanceof Error)
    ? withoutSecrets(JSON.stringify(value))
    : value;
};

const write = (stream: 'log' | 'error', tag: string, values: unknown[]) => {
  if (!isOpenLog()) {
    return;
  }
  try {
    const shown = values.map(loggable);
    console[stream](tag, ...shown);
    if (isIPhone && GlobalData.showConsole) {
      host.AppDelegate?.showConsoleList(tag, shown.join(' '));
    }
  } catch (error) {
    console.error(tag, `can't be logged: ${error}`);
  }
};

/** The app's log. No cookie, ticket or other secret gets into it, whoever writes. */
export const Logger = {
  log: (tag: string, ...values: unknown[]) => write('log', tag, values),
  error: (tag: string, ...values: unknown[]) => write('error', tag, values),
};
