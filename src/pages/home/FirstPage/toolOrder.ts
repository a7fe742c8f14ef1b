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

/** The catalogue by the codes that the server and the phone's storage know. */
const toolMap = new Map<unknown, ToolEntry>(allTool.map((tool) => [tool.code, tool]));

/** Each of the tools once, whatever was stored or sent. */
export const toolsOf = (items: unknown): ToolEntry[] =>
  Array.isArray(items) ? [...new Set(items.flatMap((item) => toolMap.get(item?.code) ?? []))] : [];

/** The user's tools in the server's order, by the names that the server gives them. */
export const orderedTools = (menu: UtilityMenuItem[]) => {
  nameTools(Object.fromEntries(menu.map(({code, name}) => [code, name])));
  return toolsOf(menu);
};

/** Tools that an institution grants, with their place among the others of their group. */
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

/** Brings the catalogue's lists in line with the permissions, and gives those of `tools` that the user may use. */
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
