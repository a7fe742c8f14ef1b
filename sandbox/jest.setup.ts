import {Image} from 'react-native';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// Views have no size in tests, but a list draws only the rows that fit. With these sizes it draws many.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({width: 375, height: 800}),
  measureFirstChildLayout: () => ({x: 0, y: 0, width: 375, height: 0}),
  measureItemLayout: () => ({x: 0, y: 0, width: 375, height: 20}),
}));

// React Native's mock returns undefined, but on a phone this returns a promise.
Image.prefetch = async () => true;
