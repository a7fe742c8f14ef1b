import type {VersionInfo} from '../src/core/api/app';
import {VersionCode} from '../src/core/GlobalData';
import {isRecord} from '../src/core/texts/json';
import {addressOf} from './addresses';
import {envelope} from './operations';

type Scenario = {
  /** Runs before each answer. It can delay the answer, or throw `ConnectionLost`. */
  connection?: () => void | Promise<void>;
  /** If this returns a response, it is sent in place of the operation's answer. */
  operation?: (path: string) => Response | undefined;
  /** Changes the data of the operations' answers. */
  tell?: (data: unknown) => unknown;
};

/** Thrown when no answer comes at all. */
export class ConnectionLost extends TypeError {
  override message = 'Network request failed';
}

const clock = (hoursFromNow: number) => {
  const hour = (new Date().getHours() + hoursFromNow + 24) % 24;
  return `${String(hour).padStart(2, '0')}:00`;
};

const NEW_VERSION: VersionInfo = {
  versionCode: VersionCode + 1,
  versionName: '4.0.0',
  description: '1、首页资讯可按话题筛选\n2、产品对比支持导出长图\n3、修复已知问题',
  url: addressOf('/pages/ventaro.apk'),
};

const html = (text: string, status: 200 | 502 = 200) =>
  new Response(`<html><body><h1>${text}</h1></body></html>`, {status, headers: {'content-type': 'text/html'}});

/** A broken answer of one of three kinds. An operation always gets the same kind. */
const rubbish = (path: string) => {
  switch (path.length % 3) {
    case 0:
      return html('It works!');
    case 1:
      return html('502 Bad Gateway', 502);
    default:
      return new Response('{"status_code":"000","data":[{"na', {headers: {'content-type': 'application/json'}});
  }
};

const isEmptyList = (value: unknown) => Array.isArray(value) && value.length === 0;

/** Some servers leave out empty lists. If there is nothing else in the answer, they send null. */
const leaveOutNothing = (data: unknown) => {
  const said = JSON.parse(JSON.stringify(data, (_, value) => (isEmptyList(value) ? undefined : value)) ?? 'null');
  const isPage = isRecord(data) && Object.values(data).some(isEmptyList);
  return isPage && !Object.values(said).some(Boolean) ? null : said;
};

/** How many milliseconds the answers take, in turn. The last one never comes. */
const TREMOR = [100, 6000, 300, 2500, Number.POSITIVE_INFINITY];
let asked = 0;

/** One request in five fails, and answers overtake each other. */
const shake = async () => {
  const delay = TREMOR[asked % TREMOR.length] ?? 0;
  asked += 1;
  if (delay === Number.POSITIVE_INFINITY) {
    throw new ConnectionLost();
  }
  await new Promise((resolve) => setTimeout(resolve, delay));
};

/** The ways in which the servers can behave. README.md says how to choose one. */
export const scenarios = {
  /** Nobody is signed in when the page opens. */
  'logged-out': {},
  /** Everything works, and there is nothing yet. */
  empty: {tell: leaveOutNothing},
  /** Everything works, and all lists are as long as they get. */
  large: {},
  maintenance: {operation: () => Response.json(envelope({start: clock(-1), end: clock(2)}, '800', '系统维护中'))},
  /** Whoever is signed in has to sign in again. */
  expired: {},
  /** Each answer takes three seconds. A test with fake timers can put them forward. */
  slow: {connection: () => new Promise((resolve) => setTimeout(resolve, 3000))},
  shaky: {connection: shake},
  offline: {
    connection: () => {
      throw new ConnectionLost();
    },
  },
  broken: {operation: rubbish},
  /** A newer version of the app is out. */
  update: {
    operation: (path) =>
      path === '/bank/app/get_system_update_config' ? Response.json(envelope(NEW_VERSION)) : undefined,
  },
} satisfies Record<string, Scenario>;

export type ScenarioName = keyof typeof scenarios;

export const scenarioOf = (name: string | undefined): Scenario =>
  name && Object.hasOwn(scenarios, name) ? scenarios[name as ScenarioName] : {};
