import {
  AIMP,
  allTool,
  GLOGAL_TOOLS,
  JIJINFUWU,
  JJJS,
  KAOSHI,
  type ToolEntry,
  XUEXI,
  YINGXIAOZHUSHOU,
} from '../../../core/HomeToolCatalog';

/** All tools by their codes, which the server and the phone's storage use. */
const toolMap = new Map<unknown, ToolEntry>(allTool.map((tool) => [tool.code, tool]));

/** The tools that the stored or received `items` name, each only once. Whatever names no tool is left out. */
export const toolsOf = (items: unknown): ToolEntry[] =>
  Array.isArray(items) ? [...new Set(items.flatMap((item) => toolMap.get(item?.code) ?? []))] : [];

/**
 * Members of an institution need the permission `right` for these tools. `place` is the tool's position in its group. With
 * `isFreeForOthers`, users without an institution may use the tool, too.
 */
const GRANTED = [
  {tool: KAOSHI, right: 'CYKS', group: XUEXI, place: 0, isFreeForOthers: true},
  {tool: AIMP, right: 'AIMP', group: YINGXIAOZHUSHOU, place: 0, isFreeForOthers: true},
  {tool: JJJS, right: 'JJJS', group: JIJINFUWU, place: 1, isFreeForOthers: false},
];

const add = (tools: ToolEntry[], tool: ToolEntry, place: number) => {
  if (!tools.includes(tool)) {
    tools.splice(place, 0, tool);
  }
};

const remove = (tools: ToolEntry[], tool: ToolEntry) => {
  const index = tools.indexOf(tool);
  if (index >= 0) {
    tools.splice(index, 1);
  }
};

/** Adds the tools in `GRANTED` to the lists in `HomeToolCatalog`, or removes them, as the permissions say. */
export const grantTools = (permissions: Record<string, unknown>) => {
  const isMember = Boolean(permissions.INST);
  for (const {tool, right, group, place, isFreeForOthers} of GRANTED) {
    if (permissions[right] || (isFreeForOthers && !isMember)) {
      add(allTool, tool, allTool.length);
      add(group, tool, place);
    } else {
      remove(allTool, tool);
      remove(group, tool);
    }
  }
  GLOGAL_TOOLS.splice(0, GLOGAL_TOOLS.length, ...allTool);
};
