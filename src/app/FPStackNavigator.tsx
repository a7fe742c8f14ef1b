import {
  DefaultTheme,
  NavigationContainer,
  type NavigationContainerRefWithCurrent,
  type ParamListBase,
} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {Colors} from '../core/Colors';
import {Logger} from '../core/Logger';
import {onHardwareBack} from '../tessara/hardwareBack';
import {LaunchScreen} from './LaunchScreen';
import {lazyScreens} from './lazyScreen';
import {Main} from './Main';
import {routeOptions, routes} from './routes';
import {stackRouter} from './stackRouter';

/** In a browser the navigator lets a screen grow as tall as its content. Ours keep the window's height and scroll. */
const CARD: ViewStyle = {
  flex: 1,
  minHeight: 0,
  overflow: 'hidden',
  // If a colour is set, the navigator loads a whole library only to check whether the colour is transparent.
  backgroundColor: undefined,
};

/** Every screen stands on white, which also hides the one below while it slides in. */
const onWhite = ({children}: {children: ReactNode}) => <View style={styles.ground}>{children}</View>;

const Stack = createStackNavigator();

const screens = lazyScreens(routes);

const theme = {...DefaultTheme, colors: {...DefaultTheme.colors, background: Colors.white}};

/** The tabs, or first the launch screen, which asks for consent. */
export type FirstScreen = 'Main' | 'LaunchScreen';

type Props = {
  firstScreen: FirstScreen;
  /** Gets the stack's navigation, so that views outside the stack can open screens, too. */
  navigator: NavigationContainerRefWithCurrent<ParamListBase>;
  /** Called whenever the tabs come into sight. */
  onStart: () => void;
};

/** Every screen of the app. */
export const FPStackNavigator = ({firstScreen, navigator, onStart}: Props) => {
  // The newest handler is asked first. This one is the oldest, so it runs only if no screen has handled the back key.
  useEffect(
    () =>
      onHardwareBack(() => {
        const canGoBack = navigator.isReady() && navigator.canGoBack();
        if (canGoBack) {
          navigator.goBack();
        }
        return canGoBack;
      }),
    [navigator],
  );
  return (
    <NavigationContainer
      ref={navigator}
      theme={theme}
      documentTitle={{enabled: false}}
      onUnhandledAction={({type, payload}) =>
        Logger.log('FPStackNavigator', `nothing to do for ${type} ${(payload as {name?: string})?.name ?? ''}`)
      }
    >
      <Stack.Navigator
        UNSTABLE_router={stackRouter}
        initialRouteName={firstScreen}
        screenLayout={onWhite}
        screenOptions={{headerShown: false, cardStyle: CARD, animation: 'slide_from_right'}}
      >
        <Stack.Screen name="LaunchScreen" component={LaunchScreen} />
        <Stack.Screen
          name="Main"
          component={Main as never}
          options={{animation: 'none'}}
          listeners={{focus: onStart}}
        />
        {screens.map(({name, Screen}) => (
          <Stack.Screen key={name} name={name} component={Screen} options={routeOptions[name]} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
};

const styles = StyleSheet.create({ground: {flex: 1, minHeight: 0, backgroundColor: Colors.white}});
