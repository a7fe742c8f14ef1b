import type {ViewNode} from './screen';

type Seen = {node: ViewNode; path: ViewNode[]};

/** What somebody who hears the screen would miss: a screen reader says a label in place of all that stands inside. */
export const unheard = (seen: Seen[]) => {
  const inside = (outer: ViewNode) => seen.filter(({path}) => path.includes(outer)).map(({node}) => node.props);
  return seen.flatMap(({node, path}) => {
    const {accessible, accessibilityRole: role, accessibilityLabel: label = '', placeholder} = node.props;
    if (node.name === 'AndroidTextInput') {
      // What merely asks for a text doesn't tell for which.
      return label || (placeholder && placeholder !== '请输入') ? [] : ['a field without a name'];
    }
    if (role === 'tab' && !path.some(({props}) => props.accessibilityRole === 'tablist')) {
      return [
        `a tab in no list: ${
          label ||
          inside(node)
            .map(({text = ''}) => text)
            .join('')
        }`,
      ];
    }
    if (!accessible) {
      return [];
    }
    const texts = inside(node).flatMap(({text}) => text?.trim() || []);
    if (label) {
      return texts.filter((text) => !label.includes(text)).map((text) => `"${text}" behind the label "${label}"`);
    }
    const isNamed = texts.length > 0 || inside(node).some(({accessibilityLabel}) => accessibilityLabel);
    return isNamed ? [] : [`a ${role ?? 'view'} without a name`];
  });
};
