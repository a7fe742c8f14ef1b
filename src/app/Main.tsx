import {type BottomTabBarProps, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import type {Navigation, Route} from '../core/navigation';
import {lazyScreens} from './lazyScreen';
import {MainTabBar, type TabState} from './MainTabBar';
import {tabs} from './routes';

const Tab = createBottomTabNavigator();

const screens = lazyScreens(tabs);

/** The main screen with its five tabs, at the bottom of the stack for as long as the app runs. */
export const Main = ({navigation, route}: {navigation: Navigation; route: Route}) => {
  const tabBar = ({state, navigation: tabNavigation}: BottomTabBarProps) => (
    <MainTabBar
      navigation={navigation}
      route={route}
      tabState={state as TabState}
      jumpTo={(key) => tabNavigation.navigate(key)}
    />
  );
  return (
    <Tab.Navigator
      backBehavior="none"
      tabBar={tabBar}
      screenOptions={{headerShown: false, lazy: true, animation: 'none'}}
    >
      {screens.map(({name, Screen}) => (
        <Tab.Screen key={name} name={name} component={Screen} />
      ))}
    </Tab.Navigator>
  );
};
