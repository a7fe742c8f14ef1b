import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import {playSandbox} from '../../sandbox/playSandbox';
import {BasePage} from '../core/BasePage';
import {Text} from '../tessara/Text';
import {stackRouter} from './stackRouter';

playSandbox();

const STEPS = 500;

/** Numbers that look random, but are the same in each run. */
const createDice = (seed: number) => {
  let last = seed;
  return (sides: number) => {
    last = (last * 48271) % 2147483647;
    return last % sides;
  };
};

/** The questions about unsaved input that are open, each with the screen that asks and with what closes the screens. */
const questions: {asking: WalkedPage; leave: () => void}[] = [];

/** Every open screen, by its key. */
const open = new Map<string, WalkedPage>();

class WalkedPage extends BasePage<{text: string}, any> {
  override state = {text: ''};
  /** The user has agreed to lose what was entered, or has saved it. */
  mayGo = false;

  override componentDidMount() {
    super.componentDidMount();
    open.set(this.props.route?.key ?? '', this);
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    open.delete(this.props.route?.key ?? '');
    if (this.hasUnsaved() && !this.mayGo) {
      throw new Error(`${this.props.route?.name} has closed without a question`);
    }
  }

  override hasUnsaved() {
    return this.state.text !== '';
  }

  override askToLeave(leave: () => void) {
    questions.push({asking: this, leave});
  }

  override render() {
    return <Text>{this.props.route?.name}</Text>;
  }
}

const agreeToAll = (mayGo: boolean) => {
  for (const page of open.values()) {
    page.mayGo = mayGo;
  }
};

class Frame extends BasePage {
  override isPage = false;

  override render() {
    return null;
  }
}

const Stack = createStackNavigator();
const names = ['Main', 'A', 'B', 'C', 'LoginPage', 'ChatPage', 'EditClientPage', 'EditNamePage'];

type Page = {gotoPage: (name: string, params?: object, needLogin?: boolean, isReplace?: boolean) => void};

test.each([1, 2, 3])('whatever comes, nothing is lost and the way back is short: %d', (seed) => {
  const dice = createDice(seed * 7919);
  const one = <Item,>(items: Item[]) => items[dice(items.length)] as Item;
  const navigator = createNavigationContainerRef();
  const frame = createRef<Frame>();
  render(
    <NavigationContainer ref={navigator} onUnhandledAction={() => {}}>
      <Stack.Navigator UNSTABLE_router={stackRouter} screenOptions={{headerShown: false, animation: 'none'}}>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={WalkedPage as never} />
        ))}
      </Stack.Navigator>
      <Frame ref={frame} navigation={navigator as never} />
    </NavigationContainer>,
  );

  const entries = () => navigator.getRootState()?.routes ?? [];
  const front = () => open.get(entries().at(-1)?.key ?? '') as WalkedPage;
  const shown = (entry = entries().at(-1)) =>
    [entry?.name, JSON.stringify(entry?.params ?? {}), open.get(entry?.key ?? '')?.state.text].join(' ');
  const somewhere = (): [string, object] =>
    one([
      [one(['A', 'B', 'C']), {id: dice(2)}],
      ['ChatPage', one([{sid: 'a'}, {conversation: {client_id: 1}}, {sid: 'b'}])],
      ['EditClientPage', {clientId: dice(2) + 1}],
      ['LoginPage', {}],
    ]);
  const receive = (...message: [string, object]) => act(() => (frame.current as unknown as Page).gotoPage(...message));

  const steps: Record<string, () => void> = {
    message: () => receive(...somewhere()),
    'two messages in turn': () => {
      const [first, second] = [somewhere(), somewhere()];
      const before = entries().length;
      for (let turn = 0; turn < 3; turn += 1) {
        receive(...first);
        receive(...second);
      }
      expect(entries().length).toBeLessThanOrEqual(before + 1);
    },
    tap: () => {
      const isReplace = dice(5) === 0;
      front().mayGo = isReplace;
      act(() => (front() as unknown as Page).gotoPage(...somewhere(), false, isReplace));
    },
    'editor opens': () => act(() => (front() as unknown as Page).gotoPage('EditNamePage', {callback: () => {}})),
    typing: () => act(() => front().props.route?.name !== 'Main' && front().setState({text: `${walked.length}`})),
    back: () => {
      const before = shown();
      front().mayGo = true;
      act(() => front().closePage());
      expect(entries().length > 1 && shown() === before).toBe(false);
    },
    'a covered screen has saved and closes': () => {
      const page = one([...open.values()]);
      if (page.props.route?.name !== 'Main') {
        page.mayGo = true;
        act(() => page.closePage());
      }
    },
    tab: () => {
      const openKeys = () =>
        entries()
          .map(({key}) => key)
          .sort();
      const before = openKeys();
      act(() => (front() as unknown as Page).gotoPage('MinePage'));
      while (questions.length > 0) {
        const question = questions.pop();
        expect(question?.asking).toBe(front());
        if (dice(4) === 0) {
          // The question waits, and another message comes.
          receive(...somewhere());
          return;
        }
        if (dice(3) === 0) {
          act(() => question?.asking.onAnswered?.());
          expect(openKeys()).toEqual(before);
          return;
        }
        agreeToAll(true);
        act(() => question?.leave());
      }
      expect(shown()).toContain('MinePage');
    },
  };

  const walked: string[] = [];
  for (let count = 0; count < STEPS; count += 1) {
    const step = one(Object.keys(steps));
    walked.push(`${step}: ${entries().map(shown).join(' > ')}`);
    try {
      steps[step]?.();
      questions.length = 0;
      agreeToAll(false);
      const forms = entries()
        .filter(({name}) => ['EditClientPage', 'ChatPage', 'LoginPage'].includes(name))
        .map(({name, params}) => name + JSON.stringify(params));
      expect(new Set(forms).size).toBe(forms.length);
    } catch (error) {
      throw new Error(`${error}\n${walked.slice(-6).join('\n')}\nnow: ${entries().map(shown).join(' > ')}`);
    }
  }
  agreeToAll(true);
});
