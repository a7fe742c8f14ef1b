import type {Seen} from './screen';
import {textOf} from './texts';

/** What the view that React Native puts around a heading has of its own. */
const OWN = ['collapsable', 'onLayout', 'zIndex', 'transform'];

/**
 * Headings that stay at the top of a scroll view, and were given a style. React Native moves it to a view of its own around the
 * heading, so what lies inside loses its direction, size and colour.
 */
export const styledHeadings = (seen: Seen[]) =>
  seen.flatMap(({node, path}) => {
    const {zIndex, transform} = node.props;
    const isAround = zIndex === 10 && transform && path.at(-2)?.name === 'RCTScrollView';
    const moved = Object.keys(node.props).filter((style) => node.props[style] != null && !OWN.includes(style));
    return isAround && moved.length > 0
      ? [`"${textOf(node)}" stays at the top, but loses its ${moved.join(', ')}`]
      : [];
  });
