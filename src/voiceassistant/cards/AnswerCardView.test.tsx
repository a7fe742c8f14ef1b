import {act, fireEvent, screen} from '@testing-library/react-native';
import {CARD_ANSWERS} from '../../../sandbox/assistant/cards/cardAnswers';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {Boundary} from '../../tessara/Boundary';
import type {QueryAnswer} from '../conversation/readAnswer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Of a list the first entry of each kind stands for the others. */
const isFirstOfKind = (entry: any, place: number, list: any[]) =>
  place === list.findIndex((one) => one?.show_type === entry?.show_type);

/** The ways to all fields of a record. */
const waysInto = (value: unknown): string[][] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value)
        .filter(([key, inner]) => !Array.isArray(value) || isFirstOfKind(inner, Number(key), value))
        .flatMap(([key, inner]) => [[key], ...waysInto(inner).map((way) => [key, ...way])])
    : [];

const withChange = (value: any, [key = '', ...way]: string[], change: unknown) => {
  const copy = Array.isArray(value) ? [...value] : {...value};
  copy[key] = way.length > 0 ? withChange(value[key], way, change) : change;
  return copy;
};

/** The same record with one field changed, for each of its fields. */
const changesOf = (record: unknown) =>
  waysInto(record).flatMap((way) =>
    [null, 'x', {}].map((change) => ({
      what: `${way.join('.')} is ${JSON.stringify(change)}`,
      changed: withChange(record, way, change),
    })),
  );

/** The same answer with one field of one part changed. Texts hold their records as JSON, diagrams are records. */
const answersLike = ({txt = [], diagram = [], ...answer}: QueryAnswer) => [
  ...txt.flatMap((part, place) => {
    const content = String(part.content);
    return changesOf(/^[[{]/.test(content) ? JSON.parse(content) : undefined).map(({what, changed}) => ({
      what,
      answer: {...answer, diagram, txt: withChange(txt, [`${place}`], {...part, content: JSON.stringify(changed)})},
    }));
  }),
  ...diagram.flatMap((part, place) =>
    changesOf(part).map(({what, changed}) => ({
      what,
      answer: {...answer, txt, diagram: withChange(diagram, [`${place}`], changed)},
    })),
  ),
];

// One wrong field must not take its card away, let alone the answer, nor be read as a fact.
test.each(Object.entries(CARD_ANSWERS))(
  'any field of the answer to %s may hold nothing, a word or a record',
  (_, answer) => {
    const failures: string[] = [];
    const report = jest.spyOn(Boundary, 'report');
    for (const {what, answer: changed} of answersLike(answer as QueryAnswer)) {
      report.mockImplementation((error) => failures.push(`${what}: ${error}`));
      const {texts, leave} = drawAnswer(changed);
      const look = () => {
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
