import type {NavigationProp, ParamListBase, RouteProp} from '@react-navigation/native';

/** What the navigator hands to each screen. */
export type Navigation = NavigationProp<ParamListBase>;
export type Route = RouteProp<ParamListBase>;

/** Opens a route by its name. Names and parameters arrive as data too, so they are not checked. */
export type Navigate = (pageName: string, params?: object) => void;
