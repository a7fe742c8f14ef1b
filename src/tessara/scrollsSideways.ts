/**
 * Whether a view under the finger scrolls sideways by itself. Not needed on a phone: its own scroll views take the finger
 * before we are asked.
 */
export const scrollsSideways = (_under: unknown, _within: unknown) => false;
