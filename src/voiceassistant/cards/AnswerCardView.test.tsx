import {act} from '@testing-library/react-native';
import {CARD_ANSWERS} from '../../../sandbox/assistant/cards/cardAnswers';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {Boundary} from '../../tessara/Boundary';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** The ways to all fields of a record; of a list its first entry stands for the others. */
const waysInto = (value: unknown): string[][] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value)
        .slice(0, Array.isArray(value) ? 1 : undefined)
        .flatMap(([key, inner]) => [[key], ...waysInto(inner).map((way) => [key, ...way])])
    : [];

const withChange = (value: any, [key = '', ...way]: string[], change: unknown) => {
  const copy = Array.isArray(value) ? [...value] : {...value};
  copy[key] = way.length > 0 ? withChange(value[key], way, change) : change;
  return copy;
};

/** The same text with one field changed, for each of its fields. */
const changesOf = (content: string) => {
  const record = /^[[{]/.test(content) ? JSON.parse(content) : undefined;
  return waysInto(record).flatMap((way) =>
    [null, 'x', {}].map((change) => ({
      what: `${way.join('.')} is ${JSON.stringify(change)}`,
      content: JSON.stringify(withChange(record, way, change)),
    })),
  );
};

// One wrong field must not take its card away, let alone the answer, nor be read as a fact.
test.each(Object.entries(CARD_ANSWERS))(
  'any field of the answer to %s may hold nothing, a word or a record',
  (_, answer) => {
    const failures: string[] = [];
    const report = jest.spyOn(Boundary, 'report');
    const txt = answer?.txt ?? [];
    txt.forEach((part, place) => {
      for (const {what, content} of changesOf(part.content)) {
        report.mockImplementation((error) => failures.push(`${what}: ${error}`));
        const {texts, leave} = drawAnswer({
          ...answer,
          txt: txt.map((one, i) => (i === place ? {...part, content} : one)),
        });
        act(() => jest.advanceTimersByTime(2000));
        failures.push(
          ...texts().flatMap((text) => (/null|undefined|NaN|\[object/.test(text) ? `${what}: ${text}` : [])),
        );
        leave();
      }
    });
    report.mockRestore();
    expect(failures).toEqual([]);
  },
);
