import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, render, screen} from '@testing-library/react-native';
import {BasePage} from '../core/BasePage';
import {Text} from '../tessara';
import {stackRouter} from './stackRouter';

const seen: string[] = [];

/** A screen that tells what happens to it. */
class Page extends BasePage {
  name = this.props.route?.name ?? '';

  override onResume(isInit: boolean) {
    seen.push(`${this.name} resumes${isInit ? ' first' : ''}`);
  }

  override onStop() {
    seen.push(`${this.name} stops`);
  }

  override renderPage() {
    return (
      <>
        <Text>{`${this.name} ${JSON.stringify(this.props.route?.params ?? {})}`}</Text>
        <Inner navigation={this.props.navigation} />
      </>
    );
  }
}

/** A view inside a screen, which has only the screen's navigation. */
class Inner extends BasePage {
  override isPage = false;

  override renderPage() {
    return <Text>{`inner sees ${this.getParam('a', 'nothing')}`}</Text>;
  }
}

const Stack = createStackNavigator();
const navigator = createNavigationContainerRef();
const names = ['Main', 'A', 'B', 'C', 'LoginPage'];

const pages = new Map<string, Page>();

beforeEach(() => {
  seen.length = 0;
  render(
    <NavigationContainer ref={navigator} onUnhandledAction={() => {}}>
      <Stack.Navigator UNSTABLE_router={stackRouter} screenOptions={{headerShown: false, animation: 'none'}}>
        {names.map((name) => (
          <Stack.Screen key={name} name={name}>
            {(props) => (
              <Page
                {...props}
                ref={(page) => {
                  if (page) {
                    pages.set(name, page);
                  }
                }}
              />
            )}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

const open = () => navigator.getRootState()?.routes.map(({name}) => name);
const page = (name: string) => pages.get(name) as Page;
const go = (from: string, to: string, params?: object) => act(() => page(from).gotoPage(to, params));

test('opening a screen that is open returns to it and keeps the parameters it had', () => {
  go('Main', 'A', {a: 1, b: 1});
  go('A', 'B');
  go('B', 'C');
  go('C', 'A', {b: 2});
  expect(open()).toEqual(['Main', 'A']);
  expect(screen.getByText('A {"a":1,"b":2}')).toBeTruthy();
  expect(screen.getByText('inner sees 1')).toBeTruthy();
});

test('a screen that another covers closes itself, not the other', () => {
  go('Main', 'A');
  go('A', 'B');
  act(() => page('A').closePage());
  expect(open()).toEqual(['Main', 'B']);
});

test('a second press on a way back closes nothing more', () => {
  go('Main', 'A');
  go('A', 'B');
  const b = page('B');
  act(() => b.closePage());
  act(() => b.closePage());
  expect(open()).toEqual(['Main', 'A']);
});

test('a covered screen is replaced where it stands', () => {
  go('Main', 'A');
  go('A', 'B');
  act(() => page('A').gotoPage('C', null, false, true));
  expect(open()).toEqual(['Main', 'C', 'B']);
});

test('the same screen may be pushed twice, and an unknown one changes nothing', () => {
  go('Main', 'A');
  act(() => page('A').pushPage('A', {a: 2}));
  expect(open()).toEqual(['Main', 'A', 'A']);
  go('A', 'Nowhere');
  expect(open()).toEqual(['Main', 'A', 'A']);
});

test('screens know when they are looked at, also when they go away', () => {
  go('Main', 'A');
  act(() => page('A').closePage());
  expect(seen).toEqual(['Main resumes first', 'Main stops', 'A resumes first', 'A stops', 'Main resumes']);
});

test.each([
  ['A', ['Main', 'A']],
  ['a screen of a newer app', ['Main']],
])('after the login that %s needed, the login page is gone', (to, left) => {
  act(() => page('Main').gotoPage(to, null, true));
  expect(open()).toEqual(['Main', 'LoginPage']);
  act(() => page('LoginPage').callback(page('LoginPage').props.navigation));
  expect(open()).toEqual(left);
});
