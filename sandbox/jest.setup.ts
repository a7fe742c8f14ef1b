// Loaded first: it unmounts a test's views at the end, and complaints from that must still count.
import {render} from '@testing-library/react-native';
import failOnConsole from 'jest-fail-on-console';
import {createElement} from 'react';
import {Image, View} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';
import {isKnownWarning} from '../src/app/dropKnownWarnings';

// An error or a warning in the console fails the test. A test that causes one on purpose replaces that function with `jest.spyOn`.
failOnConsole({silenceMessage: isKnownWarning});
// Errors that the app catches and logs count too. Without this they would go unseen: the app's log is off in tests.
jest.mock('../src/core/Logger', () => {
  const actual = jest.requireActual('../src/core/Logger');
  return {...actual, Logger: {...actual.Logger, error: (...values: unknown[]) => console.error(...values)}};
});

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// Views have no size in tests, but a list draws only the rows that fit. With these sizes it draws many. A page of ten doesn't
// fill it, so it may ask for the next ones by itself.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({width: 375, height: 800}),
  measureFirstChildLayout: () => ({x: 0, y: 0, width: 375, height: 0}),
  measureItemLayout: () => ({x: 0, y: 0, width: 375, height: 20}),
}));

const textOf = (part: ReactTestInstance | string): string =>
  typeof part === 'string' ? part : (part.props.accessibilityLabel ?? part.children.map(textOf).join(''));

// An expectation that fails prints the elements it was given. An element leads to all that React knows of the screen, and jest
// would copy that until the memory is full. It copies no built-in objects, so elements pass for one, and print as their text.
const {root, unmount} = render(createElement(View));
Object.assign(Object.getPrototypeOf(root), {
  constructor: RegExp,
  toJSON(this: ReactTestInstance) {
    return `<${this.type}> ${textOf(this)}`;
  },
});
unmount();

// React Native's mock returns undefined, but on a phone this returns a promise.
Image.prefetch = async () => true;
