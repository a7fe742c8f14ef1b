import {ListPlaces} from './ListPlaces';

test('each list is found where it was left, and is seen there before it is shown', () => {
  const places = new ListPlaces(2);
  places.top = 140;
  const shifts = () => {
    places.align();
    return places.shifts.map((shift) => JSON.parse(JSON.stringify(shift)));
  };
  places.follow(1140);
  expect(shifts()).toEqual([0, 1000]);
  // The other one begins with its first row, right under the headings.
  places.follow(places.show(1));
  expect(shifts()).toEqual([-1000, 0]);
  places.follow(20);
  expect(places.show(0)).toBe(1140);
  places.follow(1140);
  // New rows begin under the headings too, but nobody who still sees the top of the page is moved.
  expect(places.reset()).toBe(140);
  places.follow(20);
  expect([places.reset(), places.show(1)]).toEqual([20, 20]);
  expect(shifts()).toEqual([0, 0]);
});
