import {Images} from './Images';

test('only the names that share a file are the same picture', () => {
  const firstNames = new Map<unknown, string>();
  const pairs = Object.entries(Images).flatMap(([name, picture]) => {
    const first = firstNames.get(picture);
    firstNames.set(picture, first ?? name);
    return first ? [[first, name]] : [];
  });
  expect(pairs).toEqual([
    ['choose_selected', 'client_select'],
    ['first_topBack_black', 'first_topBack_blue'],
    ['client_woman', 'ic_female'],
    ['client_man', 'ic_male'],
  ]);
});
