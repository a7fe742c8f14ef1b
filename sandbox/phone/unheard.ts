import type {Seen, ViewNode} from './screen';

/**
 * What a screen reader wouldn't read out. If a view has a label, only the label is read, and not the texts inside the view. A
 * view with neither label nor text has no name at all.
 */
export const unheard = (seen: Seen[]) => {
  const inside = (outer: ViewNode) => seen.filter(({path}) => path.includes(outer)).map(({node}) => node.props);
  return seen.flatMap(({node, path}) => {
    const {accessible, accessibilityRole: role, accessibilityLabel: label = '', placeholder} = node.props;
    if (node.name === 'AndroidTextInput') {
      // "请输入" only means "please enter", and doesn't say what the field is for.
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
