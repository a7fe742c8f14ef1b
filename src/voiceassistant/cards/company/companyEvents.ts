/*
 * Turns the server's events into a day and a sentence each. `parseRemindData` first makes texts of
 * all fields, then finds the kind by `cate`, checks that the fields it needs are there, and only
 * then lets it speak. An event of an unknown kind or with too few fields keeps its entry in the
 * result, without a sentence.
 */
import {recordsOf} from '../../../core/texts/json';
import {wordsOf} from '../../language/texts';

/** The texts of an event, by the names of the server's fields. Empty fields are left out. */
type Told = Partial<Record<string, string>>;

type Kind = {
  /** If any of these fields is missing, there is no sentence. */
  needs: string[];
  /**
   * Called only if all of `needs` are there, so those fields can be used unchecked. Any other
   * field needs a default or a `clause`, or it would read "undefined".
   */
  say: (event: Told) => string | undefined;
};

/**
 * Without the text, the words around it go too, so no bare 占流通盘比例% is left in a sentence.
 */
const clause = (before: string, text: string | undefined, after: string) => (text ? `${before}${text}${after}` : '');

/** The server sends this day if it doesn't know the real one. */
const UNKNOWN_DAY = '1970.01.01';

/**
 * One unknown day is enough for 近期: from 1970.01.01 to 2024.02.03 is no period that could be
 * shown.
 */
const periodOf = ({start, end}: Told) =>
  start && end && start !== UNKNOWN_DAY && end !== UNKNOWN_DAY ? `${start}至${end}` : '近期';

const DIRECTIONS: Told = {1: '增持', 2: '减持'};

const plain = (field: string): Kind => ({needs: [field], say: (event) => event[field]});

const KINDS: Partial<Record<string, Kind>> = {
  event: plain('title'),
  allot: plain('cont'),
  prohib: plain('cont'),
  stockname: plain('change'),
  stop: plain('content'),
  notice: plain('content'),
  addition: plain('content'),
  merger: plain('content'),
  litigation: plain('content'),
  violation: plain('content'),
  meeting: {needs: ['F003V_STK295'], say: ({F003V_STK295}) => `召开${F003V_STK295}，审议相关议案`},
  special: {needs: ['type', 'reason'], say: ({type, reason}) => `${type}${reason}`},
  pubnote: {needs: ['title'], say: ({title}) => `《${title}》`},
  manager: {
    needs: ['name', 'dir', 'num', 'price'],
    say: ({name, posi = '', dir, num, ratio, price}) =>
      `${name}${posi}${dir}${num}股，${clause('占流通盘比例', ratio, '%，')}成交价${price}元。`,
  },
  change: {
    needs: ['name', 'margin', 'changenum'],
    say: ({name, margin, dir = '', changenum, ratio, ...period}) => {
      // 0.00 is a share that was rounded down, so it reads 不足0.01. A missing ratio gives NaN here,
      // not 0, and `clause` then leaves the whole part out.
      const share = Number(ratio) === 0 ? '不足0.01' : ratio;
      const size = clause('，变动数量占流通股本比例', share, '%');
      return `${name}${periodOf(period)}${margin}${DIRECTIONS[dir] ?? ''}${changenum}股${size}。`;
    },
  },
  disclose: {
    needs: ['date', 'year', 'report'],
    say: ({flag, date, year, report, mgsy, jlr, jlrtbzf}) => {
      // Fields are texts by now, and the text 0 is truthy, so it has to be ruled out by name.
      if (flag && flag !== '0') {
        return `将于${date}披露《${year}年${report}》`;
      }
      // The word tells the direction, so the sign is cut off: -12.5 becomes 下降12.5. Without a rate
      // this text makes no sense, but then it isn't used below.
      const change = jlrtbzf?.includes('-') ? `下降${jlrtbzf.slice(1)}` : `增长${jlrtbzf}`;
      return mgsy && jlr && jlrtbzf
        ? `${year}年${report}每股收益${mgsy}元，净利润${jlr}元，同比去年${change}`
        : undefined;
    },
  },
  holdnum: {
    needs: ['report', 'rdate', 'dir', 'poor', 'ratio'],
    say: ({report, rdate, dir, poor, ratio}) =>
      `截止${report}，公司股东人数比上期（${rdate}）${dir}${poor}户，幅度${ratio}%`,
  },
  margin: {needs: [], say: ({money = '0', buy = '0'}) => `融资余额${money}元，融资买入额${buy}元`},
};

/** What happened to a company, or will, in a sentence for each event. */
export const parseRemindData = (events: unknown) =>
  recordsOf(events).map((event) => {
    // After this, numbers and objects with a unit read like texts: {value: 1.2, unit: '亿'} is
    // 1.2亿. The kinds rely on it.
    const told: Told = Object.fromEntries(Object.entries(event).map(([name, value]) => [name, wordsOf(value)]));
    const kind = KINDS[told.cate ?? ''];
    // A known kind keeps its date even if there is no sentence.
    return {
      date: kind && told.date,
      sentence: kind?.needs.every((field) => told[field]) ? kind.say(told) : undefined,
    };
  });
