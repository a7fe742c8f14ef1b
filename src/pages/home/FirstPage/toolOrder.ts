import type {UtilityMenuItem} from '../../../core/api/account';
import {
  AIMP,
  allTool,
  JIJINFUWU,
  JJJS,
  KAOSHI,
  nameTools,
  type ToolEntry,
  XUEXI,
  YINGXIAOZHUSHOU,
} from '../../../core/HomeToolCatalog';

/** All tools by their codes, which the server and the phone's storage use. */
const toolMap = new Map<unknown, ToolEntry>(allTool.map((tool) => [tool.code, tool]));

/** The tools that the stored or received `items` name, each only once. Whatever names no tool is left out. */
export const toolsOf = (items: unknown): ToolEntry[] =>
  Array.isArray(items) ? [...new Set(items.flatMap((item) => toolMap.get(item?.code) ?? []))] : [];

/** The user's tools in the order that the server has stored. Also gives the tools the names that the server has for them. */
export const orderedTools = (menu: UtilityMenuItem[]) => {
  nameTools(Object.fromEntries(menu.map(({code, name}) => [code, name])));
  return toolsOf(menu);
};

/**
 * Members of an institution need the permission `right` for these tools. `place` is the tool's position in its group. With
 * `isFreeForOthers`, users without an institution may use the tool, too.
 */
const GRANTED = [
  {tool: KAOSHI, right: 'CYKS', group: XUEXI, place: 0, isFreeForOthers: true},
  {tool: AIMP, right: 'AIMP', group: YINGXIAOZHUSHOU, place: 0, isFreeForOthers: true},
  {tool: JJJS, right: 'JJJS', group: JIJINFUWU, place: 1, isFreeForOthers: false},
];

const remove = (tools: ToolEntry[], tool: ToolEntry) => {
  const index = tools.indexOf(tool);
  if (index >= 0) {
    tools.splice(index, 1);
  }
};

/**
 * Adds the tools in `GRANTED` to the lists in `HomeToolCatalog`, or removes them, as the permissions say. Returns those of
 * `tools` that the user may use.
 */
export const grantTools = (tools: ToolEntry[], permissions: Record<string, unknown>) => {
  const isMember = Boolean(permissions.INST);
  const refused = GRANTED.filter(({tool, right, group, place, isFreeForOthers}) => {
    const isGranted = Boolean(permissions[right]) || (isFreeForOthers && !isMember);
    if (!isGranted) {
      remove(allTool, tool);
      remove(group, tool);
      return true;
    }
    if (!allTool.includes(tool)) {
      allTool.push(tool);
    }
    if (!group.includes(tool)) {
      group.splice(place, 0, tool);
    }
    return false;
  }).map(({tool}) => tool);
  return tools.filter((tool) => !refused.includes(tool));
};
