import type {Place} from './layout';
import type {Seen, ViewNode} from './screen';
import {leastWidth, textOf} from './texts';

const overlap = (one: Place, other: Place) =>
  Math.min(one.x + one.width, other.x + other.width) - Math.max(one.x, other.x) > 1 &&
  Math.min(one.y + one.height, other.y + other.height) - Math.max(one.y, other.y) > 2;

/**
 * What has too little room to be pressed or read: a button without a width or height, a text that is narrower than one of its
 * words, and texts that lie on each other.
 */
export const cramped = (seen: Seen[], places: Map<number, Place>) => {
  const found: string[] = [];
  const texts: {text: string; place: Place; layer?: ViewNode}[] = [];
  for (const {node, path} of seen) {
    const {accessible, accessibilityLabel, adjustsFontSizeToFit, position} = node.props;
    const place = places.get(node.tag);
    if (place && accessible && Math.min(place.width, place.height) < 1) {
      found.push(`no room to press "${accessibilityLabel ?? textOf(node)}"`);
    }
    const text = node.name === 'RCTText' ? textOf(node) : '';
    if (place && text.trim()) {
      if (place.width + 0.5 < leastWidth(node) && !adjustsFontSizeToFit) {
        found.push(`no room for the words of "${text}"`);
      }
      // What has an absolute position may cover other texts, and what is cut off or scrolled away covers none.
      const layer = path.filter(({props}) => props.position === 'absolute' || props.overflow).at(-1);
      texts.push({text, place, layer: position === 'absolute' ? node : layer});
    }
  }
  texts.forEach((one, i) => {
    const covering = texts.slice(i + 1).filter(({place, layer}) => layer === one.layer && overlap(place, one.place));
    found.push(...covering.map(({text}) => `"${text}" lies on "${one.text}"`));
  });
  return found;
};
