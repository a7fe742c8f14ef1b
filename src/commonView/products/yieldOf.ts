import {asWritten, type Figure, GAIN, getSymbolByValue, LOSS, NO_FIGURE, numberOf} from '../../core/texts/money';

/** The yield that a product promises, in percent. It may be a range, and always has the colour of a gain. */
export const yieldOf = (value: Figure, needPlusSign = false) =>
  Number.isNaN(numberOf(value))
    ? NO_FIGURE
    : {text: `${needPlusSign ? getSymbolByValue(value) : ''}${asWritten(value)}%`, color: GAIN};

/** How a price changed, in percent. */
export const changeOf = (value: Figure) => {
  const change = numberOf(value);
  if (Number.isNaN(change)) {
    return NO_FIGURE;
  }
  // Rounded first, so that a change that reads "0.00%" isn't drawn as a loss.
  const rounded = Number(change.toFixed(2));
  const text = `${rounded.toFixed(2)}%`;
  return rounded < 0 ? {text, color: LOSS} : {text: `+${text}`, color: GAIN};
};
