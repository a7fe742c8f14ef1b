import {Colors} from '../core/Colors';
import {GAIN, LOSS} from '../core/money';

type Figure = string | number | null | undefined;

const MISSING = {text: '--', color: Colors.black_323232};

const isMissing = (value: Figure) => value == null || value === '' || value === '--';

/** What a product promises to yield, in percent, which may be a range. It is a gain, however small. */
export const yieldOf = (value: Figure, needPlusSign = false) =>
  isMissing(value)
    ? MISSING
    : {text: `${needPlusSign && Number.parseFloat(String(value)) > 0 ? '+' : ''}${value}%`, color: GAIN};

/** How a price changed, in percent. */
export const changeOf = (value: Figure) => {
  const change = isMissing(value) ? Number.NaN : Number.parseFloat(String(value));
  if (Number.isNaN(change)) {
    return MISSING;
  }
  // Rounded first: what reads as zero is no loss.
  const rounded = Number(change.toFixed(2));
  const text = `${rounded.toFixed(2)}%`;
  return rounded < 0 ? {text, color: LOSS} : {text: `+${text}`, color: GAIN};
};
