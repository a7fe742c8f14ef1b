/*
 * Makes a slice of each field of the data, with the field's name as its name, and hands them to
 * the pie as one series.
 */
import {recordOf} from '../../../core/texts/json';
import {ArcWithLineAnim} from '../../charts/ArcWithLineAnim';
import type {ComponentProps} from './ComponentAnswer';
import {legendOf} from './legendOf';

/** Parts of a whole, by their names. */
export const PieComponent = ({component: {config, data}}: ComponentProps) => {
  // A list is treated as empty, since its entries would become slices named 0, 1 and so on.
  const slices = Object.entries(Array.isArray(data) ? {} : recordOf(data)).map(([name, value]) => ({name, value}));
  return <ArcWithLineAnim {...legendOf(config, true)} data={{series: [{data: slices}]}} />;
};
