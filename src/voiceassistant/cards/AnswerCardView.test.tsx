import {act, fireEvent, screen} from '@testing-library/react-native';
import {CARD_ANSWERS} from '../../../sandbox/assistant/cards/cardAnswers';
import {changesOf, withChange, withShortLists} from '../../../sandbox/assistant/changesOf';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {Boundary} from '../../tessara/Boundary';
import type {QueryAnswer} from '../conversation/readAnswer';
import {cardViewOf} from './AnswerCardView';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const CHANGES = [null, 'x', {}];

/** The records that were changed already. A record that several answers share is only changed in the first of them. */
const tried = new Set<string>();
const isNew = (record: object) => tried.size < tried.add(JSON.stringify(record)).size;

type Part = Record<string, unknown>;

/** The record that a part holds as a JSON text. Diagrams have no such text. */
const recordIn = ({content}: Part) =>
  typeof content === 'string' && /^[[{]/.test(content) ? JSON.parse(content) : undefined;

const shortened = (parts: Part[] = []) =>
  parts.map((part) => {
    const record = recordIn(part);
    return withShortLists(record ? {...part, content: JSON.stringify(withShortLists(record))} : part);
  });

/** Copies of a part, each with one field changed: one of its own, or one of the record in its text. */
const partsLike = (part: Part) => [
  ...changesOf(part, CHANGES),
  ...changesOf(recordIn(part), CHANGES).map(({what, changed}) => ({
    what,
    changed: {...part, content: JSON.stringify(changed)},
  })),
];

/** The answer as it is, and copies of it, each with one field changed: one of its own, or one of a part. */
const answersLike = ({txt: texts, diagram: diagrams, ...answer}: QueryAnswer) => {
  const [txt, diagram] = [shortened(texts), shortened(diagrams)];
  const own = {outside_url: 'https://host/stockpick/search', question: '大盘', ...answer};
  const partsChanged = (name: string, parts: Part[]) =>
    parts.flatMap((part, place) =>
      (isNew(part) ? partsLike(part) : []).map(({what, changed}) => ({
        what,
        answer: {...answer, txt, diagram, [name]: withChange(parts, [`${place}`], changed)},
      })),
    );
  return [
    ...[{what: 'nothing is wrong', changed: own}, ...(isNew(own) ? changesOf(own) : [])].map(({what, changed}) => ({
      what,
      answer: {...changed, txt, diagram},
    })),
    ...partsChanged('txt', txt),
    ...partsChanged('diagram', diagram),
  ];
};

test('the chat has a view for each sample card', () => {
  const kinds = Object.values(CARD_ANSWERS).flatMap((answer) =>
    (answer?.source === 'zhengu' ? answer.txt : []).flatMap((part) => recordIn(part)?.show_type ?? []),
  );
  expect(kinds.filter((kind) => !cardViewOf(kind))).toEqual([]);
});

// If one field is wrong, its card must still appear, and must not show texts such as "null" or "NaN".
test.each(Object.entries(CARD_ANSWERS))(
  'any field of the answer to %s may hold nothing, a word or a record',
  (_, answer) => {
    const failures: string[] = [];
    const report = jest.spyOn(Boundary, 'report');
    for (const {what, answer: changed} of answersLike(answer as QueryAnswer)) {
      report.mockImplementation((error) => failures.push(`${what}: ${error}`));
      const {texts, leave} = drawAnswer(changed);
      const look = () => {
        // The clock jumps ahead, so each animation ends with its next frame.
        jest.setSystemTime(Date.now() + 2000);
        act(() => jest.advanceTimersByTime(2000));
        failures.push(
          ...texts().flatMap((text) => (/null|undefined|NaN|\[object/.test(text) ? `${what}: ${text}` : [])),
        );
      };
      look();
      for (const tab of screen.queryAllByRole('tab', {selected: false})) {
        fireEvent.press(tab);
        look();
      }
      leave();
    }
    report.mockRestore();
    expect(failures).toEqual([]);
  },
);
