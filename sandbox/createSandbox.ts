/*
 * Puts all the servers into one Hono app whose state lives in the closure: the worlds, the faults
 * and what was received. A request to a server path first gets its world and passes through the
 * scenario's connection step, then reaches its handler. Operations under `/bank/` are looked up by
 * path in `answers`, and their results go out in an envelope. Handlers run in the order of
 * registration, so the shared step has to stay above the routes. Each call of `createSandbox` has
 * separate state.
 */
import {type Context, Hono, type Next} from 'hono';
import {getCookie, setCookie} from 'hono/cookie';
import {answers} from './answers';
import {assistantServers} from './assistant/servers';
import {covers} from './covers';
import {login} from './login';
import {type Asked, envelope, Refusal, SESSION_INVALID, type Servers} from './operations';
import {ConnectionLost, type ScenarioName, scenarioOf} from './scenarios';
import {endSession, signedIn, signOut} from './session';
import {webPages} from './webPages';
import {createWorld, type World} from './world/createWorld';
import {lengthen} from './world/lengthen';

/**
 * Only these paths get a world and feel the scenario's connection. `/` and `/sandbox/...` are left
 * out, so choosing a scenario, reading faults and resetting work even when the connection is lost.
 */
const SERVER_PATHS = [
  '/bank/*',
  '/login/*',
  '/statistics/*',
  '/weblog/*',
  '/push/*',
  '/interface/*',
  '/register',
  '/finance/*',
  '/new/*',
  '/bindingCheck/*',
  '/pages/*',
  '/m/*',
  '/quorra/*',
  '/ccyd/*',
  '/alarm/*',
  '/ai/*',
  '/newOpinion/*',
  '/api.php',
];

/**
 * An empty body is read as `null` and, like a literal `null`, becomes an empty object, so answers
 * can read fields without a check. JSON that can't be parsed throws and ends up as a fault.
 */
const fieldsOf = async ({req}: Context) => {
  if (req.method === 'GET') {
    return req.query();
  }
  const isForm = /form/.test(req.header('content-type') ?? '');
  return isForm ? req.parseBody() : (JSON.parse((await req.text()) || 'null') ?? {});
};

/**
 * All servers that the app talks to. They answer from one world, the made-up data of the folder `world`. Tests call `fetch`. For
 * browsers, `serve` offers the same over HTTP, and a cookie says which scenario a browser has chosen.
 */
export const createSandbox = (options: {scenario?: ScenarioName; onFault?: (fault: string) => void} = {}) => {
  const worlds = new Map<string, World>();
  /** What the servers could not answer. A test that leaves anything here has failed. */
  const faults: string[] = [];
  const addFault = (fault: string) => {
    faults.push(fault);
    options.onFault?.(fault);
  };
  /** What the statistics and the web log were told. */
  const received = {statistics: [] as {kind: string; record: any}[], weblog: [] as Record<string, string>[]};

  // An empty cookie counts as a choice because `??` passes over only null and undefined. So
  // `/?scenario=` also switches off a scenario given in the options.
  const scenarioName = (context: Context) => getCookie(context, 'scenario') ?? options.scenario;
  // Worlds are created at first use and then kept, so changes last between requests. Names other
  // than "empty" and "large" share one world: data changed under "slow" is still there after the
  // scenario ends.
  const worldFor = (name = '') => {
    const kind = name === 'empty' || name === 'large' ? name : '';
    const create = () => (kind === 'large' ? lengthen(createWorld()) : createWorld({isEmpty: kind === 'empty'}));
    const world = worlds.get(kind) ?? create();
    worlds.set(kind, world);
    return world;
  };

  // A scenario may replace the data, but the envelope is put around it in either case.
  const tell = (context: Context, data: unknown) => {
    const scenario = scenarioOf(scenarioName(context));
    return context.json(envelope(scenario.tell ? scenario.tell(data) : data));
  };

  // Doubled slashes are merged before routing, so `//bank//inst/state` finds the same answer as
  // `/bank/inst/state`.
  const app = new Hono<Servers>({getPath: ({url}) => new URL(url).pathname.replace(/\/{2,}/g, '/')});

  app.onError((error, context) => {
    // Thrown again so that `fetch` rejects, as it does when a connection breaks. A response with
    // status 500 would be an answer from a server, and this isn't a fault of the sandbox either.
    if (error instanceof ConnectionLost) {
      throw error;
    }
    addFault(`${context.req.method} ${context.req.path}: ${error.stack}`);
    return context.text(`${error.stack}`, 500);
  });

  /** `/?scenario=slow` chooses how the servers behave for this browser, `/?scenario=` ends it. */
  app.get('/', (context, next) => {
    const name = context.req.query('scenario');
    if (name !== undefined) {
      setCookie(context, 'scenario', name, {path: '/'});
    }
    if (name === 'logged-out') {
      signOut(context);
    } else if (name === 'expired') {
      endSession(context);
    }
    return next();
  });

  for (const path of SERVER_PATHS) {
    app.use(path, async (context: Context<Servers>, next: Next) => {
      const name = scenarioName(context);
      context.set('world', worldFor(name));
      // Awaited before `next`, so a delay comes ahead of the handler, and a lost connection means
      // that the handler doesn't run.
      await scenarioOf(name).connection?.();
      await next();
    });
  }

  app.all('/bank/*', async (context) => {
    const {method, path} = context.req;
    // The scenario comes first: its response replaces the operation, without a look at the session
    // or the parameters.
    const special = scenarioOf(scenarioName(context)).operation?.(path);
    if (special) {
      return special;
    }
    const answer = answers[path];
    if (!answer) {
      addFault(`${method} ${path}: no answer in sandbox/answers`);
      return context.text(`The sandbox has no answer to ${path}. It belongs into sandbox/answers.`, 404);
    }
    const {world} = context.var;
    const visitor = signedIn(context, world);
    const asked: Asked = {
      params: await fieldsOf(context),
      world,
      visitor,
      // A getter, so the session matters only to answers that read `user`. Those that don't, or
      // that read `visitor`, also work without a login. Taking `user` apart in an answer's
      // parameters counts as reading it.
      get user() {
        if (!visitor) {
          throw SESSION_INVALID();
        }
        return visitor;
      },
    };
    try {
      const data = await answer(asked);
      return data instanceof Response ? data : tell(context, data);
    } catch (error) {
      // A refusal is a regular answer with its own code and isn't recorded as a fault. Other
      // errors go on to `onError`.
      if (error instanceof Refusal) {
        return context.json(envelope(error.data, error.code, error.message));
      }
      throw error;
    }
  });

  app.post('/statistics/razor/index.php', async ({req, json}) => {
    const record = JSON.parse((await req.text()).replace(/^content=/, ''));
    // The kind is in the query itself: `?/ums/event` is stored as `event`.
    received.statistics.push({kind: new URL(req.url).search.replace('?/ums/', ''), record});
    return json({flag: 1});
  });
  app.get('/weblog/q', ({req, json}) => {
    received.weblog.push(req.query());
    return json({flag: 1});
  });

  const messages = (context: Context<Servers>) => {
    const {type, time, count} = context.req.query();
    // Older messages are those strictly before `time`, so the one at the limit isn't sent twice.
    // The first `count` are taken in the world's own order. Without a count, `slice` gets NaN and
    // the list is empty.
    const known = context.var.world.messages.filter((message) => type === 'new' || message.time < Number(time));
    return tell(context, {list: known.slice(0, Number(count))});
  };
  // The assistant uses the same address. `assistant/servers.ts` answers it.
  app.get('/interface/main.php', (context, next) =>
    context.req.query('req') === 'assistant' ? next() : messages(context),
  );
  app.get('/push/interface/main.php', messages);
  app.get('/register', ({json}) => json(envelope(null)));

  app.get('/sandbox/received', ({json}) => json(received));
  app.get('/sandbox/faults', ({json}) => json(faults));
  app.post('/sandbox/reset', ({json}) => {
    // The lists are emptied in place because callers hold references to them. Worlds are created
    // afresh at the next use, so one obtained from `world()` before a reset is no longer the one
    // that answers.
    worlds.clear();
    faults.length = 0;
    received.statistics.length = 0;
    received.weblog.length = 0;
    return json(true);
  });

  // Mounted after the routes above. An assistant request that `/interface/main.php` passes on with
  // `next` continues from there to `assistantServers`.
  app.route('/', login);
  app.route('/', covers);
  app.route('/', assistantServers);
  app.route('/', webPages);

  return {
    app,
    faults,
    received,
    /** The data that requests are answered from. The scenarios "empty" and "large" have data of their own. */
    world: (scenario: string | undefined = options.scenario) => worldFor(scenario),
    fetch: async (request: Request) => app.fetch(request),
  };
};
