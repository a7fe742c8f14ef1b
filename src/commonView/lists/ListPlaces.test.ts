import {ListPlaces} from './ListPlaces';

test('each list comes back at the place where it was left, also while a finger still draws it in', () => {
  const places = new ListPlaces(2);
  places.top = 140;
  const shifts = () => {
    places.align();
    return places.shifts.map((shift) => JSON.parse(JSON.stringify(shift)));
  };
  places.follow(1140);
  expect(shifts()).toEqual([0, 1000]);
  // The second list begins with its first row, right under the headings.
  places.follow(places.show(1));
  expect(shifts()).toEqual([-1000, 0]);
  places.follow(20);
  expect(places.show(0)).toBe(1140);
  places.follow(1140);
  // After a reset, the first rows are right under the headings. A page that isn't scrolled that far stays where it is.
  expect(places.reset()).toBe(140);
  places.follow(20);
  expect([places.reset(), places.show(1)]).toEqual([20, 20]);
  expect(shifts()).toEqual([0, 0]);
});
