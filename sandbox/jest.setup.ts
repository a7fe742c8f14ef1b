import {Image} from 'react-native';

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// Nothing has a size in tests, and a list draws the rows that fit: many low ones.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({width: 375, height: 800}),
  measureFirstChildLayout: () => ({x: 0, y: 0, width: 375, height: 0}),
  measureItemLayout: () => ({x: 0, y: 0, width: 375, height: 20}),
}));

// The platform's mock answers nothing at all, which no platform does.
Image.prefetch = async () => true;
