import {pie} from 'd3-shape';
import {figureOf} from './figures';

/** Angles in radians, clockwise from the top. */
export type Slice = {place: number; startAngle: number; endAngle: number; share: number};

/** A slice for each value above 0, with its place in the list. */
export const slicesOf = (values: unknown[], isLargestFirst = false): Slice[] => {
  const there = values.flatMap((value, place) => {
    const figure = figureOf(value) ?? 0;
    return figure > 0 ? {place, figure} : [];
  });
  const total = there.reduce((sum, {figure}) => sum + figure, 0);
  const layout = pie<(typeof there)[number]>().value(({figure}) => figure);
  return (isLargestFirst ? layout : layout.sort(null))(there).map(({data: {place, figure}, startAngle, endAngle}) => ({
    place,
    startAngle,
    endAngle,
    share: figure / total,
  }));
};

/** What is seen of the slices while the chart opens clockwise and has come to `angle`. */
export const openedTo = (slices: Slice[], angle: number) =>
  slices
    .filter(({startAngle}) => startAngle < angle)
    .map((slice) => ({...slice, endAngle: Math.min(slice.endAngle, angle)}));

type Label = {top: number; share: number};

/** Moves labels apart that would cover each other. If there isn't room for all, those with the smallest shares are left out. */
export const spread = <Item extends Label>(labels: Item[], each: number, height: number): Item[] => {
  const room = Math.floor(height / each);
  const kept = [...labels]
    .sort((a, b) => b.share - a.share)
    .slice(0, room)
    .sort((a, b) => a.top - b.top);
  let top = 0;
  const moved = kept.map((label) => {
    const placed = {...label, top: Math.max(top, label.top)};
    top = placed.top + each;
    return placed;
  });
  let bottom = height;
  return moved
    .reverse()
    .map((label) => {
      const placed = {...label, top: Math.min(bottom - each, label.top)};
      bottom = placed.top;
      return placed;
    })
    .reverse();
};
