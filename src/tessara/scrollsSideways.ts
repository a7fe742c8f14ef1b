/** Whether something under the finger takes its sideways movement. The phone's own scroll views do so before we are asked. */
export const scrollsSideways = (_under: unknown, _within: unknown) => false;
