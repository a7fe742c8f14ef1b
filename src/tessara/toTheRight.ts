/**
 * Places a view to the right of the one around it, this far from its edge. `left: '100%'` does so only in browsers: on a phone, it
 * means the width that the outer view could have, not the one that it has.
 */
export const toTheRight = (gap: number) =>
  ({position: 'absolute', right: -gap, transform: [{translateX: '100%'}]}) as const;
