import {asWritten, type Figure, GAIN, getSymbolByValue, LOSS, NO_FIGURE, numberOf} from '../../core/texts/money';

/** What a product promises to yield, in percent, which may be a range. It is a gain, however small. */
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
  // Rounded first: what reads as zero is no loss.
  const rounded = Number(change.toFixed(2));
  const text = `${rounded.toFixed(2)}%`;
  return rounded < 0 ? {text, color: LOSS} : {text: `+${text}`, color: GAIN};
};
