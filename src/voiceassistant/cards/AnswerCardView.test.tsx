import {act, fireEvent, screen} from '@testing-library/react-native';
import {CARD_ANSWERS} from '../../../sandbox/assistant/cards/cardAnswers';
import {changesOf, withChange} from '../../../sandbox/assistant/changesOf';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {Boundary} from '../../tessara/Boundary';
import type {QueryAnswer} from '../conversation/readAnswer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const CHANGES = [null, 'x', {}];

/** The same answer with one field changed, its own or that of a part. Texts hold their records as JSON, diagrams are records. */
const answersLike = ({txt = [], diagram = [], ...answer}: QueryAnswer) => [
  ...changesOf({outside_url: 'https://host/stockpick/search', question: '大盘', ...answer}).map(({what, changed}) => ({
    what,
    answer: {...changed, txt, diagram},
  })),
  ...txt.flatMap((part, place) => {
    const content = String(part.content);
    return changesOf(/^[[{]/.test(content) ? JSON.parse(content) : undefined, CHANGES).map(({what, changed}) => ({
      what,
      answer: {...answer, diagram, txt: withChange(txt, [`${place}`], {...part, content: JSON.stringify(changed)})},
    }));
  }),
  ...diagram.flatMap((part, place) =>
    changesOf(part, CHANGES).map(({what, changed}) => ({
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
