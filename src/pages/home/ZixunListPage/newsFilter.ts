import type {ZixunListQuery} from '../../../core/api/news';
import {GlobalData, type ZixunFilterGroup, type ZixunTag} from '../../../core/GlobalData';

/** The group with the time ranges. At most one of them is chosen. */
export const TIME_GROUP = 3;

/** The group that a tab opens. The time is always the last group, even if the server has left out others. */
export const groupAt = (groups: ZixunFilterGroup[], tab: number) =>
  tab === TIME_GROUP ? groups.at(-1) : groups.slice(0, -1)[tab];

/** The sub-tag that stands for all others of its tag. */
const ALL = '全部';

export const named = (tags: ZixunTag[] = []) => tags.filter(({name}) => name);

const others = ({children_tag}: ZixunTag) => named(children_tag).filter(({name}) => name !== ALL);

const isTagChecked = (tag: ZixunTag) => Boolean(tag.checked) || named(tag.children_tag).some(({checked}) => checked);

export const isGroupChecked = (group?: ZixunFilterGroup) => Boolean(group?.tag?.some(isTagChecked));

export const clearGroup = (group?: ZixunFilterGroup) => {
  for (const tag of group?.tag ?? []) {
    tag.checked = false;
    for (const child of tag.children_tag ?? []) {
      child.checked = false;
    }
  }
};

/** Chooses a time range in place of the last one; a second press doesn't take it back. Any other tag is switched on or off. */
export const pressTag = (group: ZixunFilterGroup, tag: ZixunTag, isTime: boolean) => {
  if (isTime) {
    clearGroup(group);
  }
  tag.checked = isTime || !tag.checked;
};

/** Switches a sub-tag on or off. "全部" switches all others with it, and is on whenever all others are. */
export const pressChild = (tag: ZixunTag, child: ZixunTag) => {
  child.checked = !child.checked;
  const all = tag.children_tag?.find(({name}) => name === ALL);
  if (child === all) {
    tag.checked = child.checked;
    for (const other of others(tag)) {
      other.checked = child.checked;
    }
    return;
  }
  if (all) {
    all.checked = others(tag).every(({checked}) => checked);
  }
  if (!child.checked) {
    tag.checked = false;
  }
};

/** The request for a page of news that match the filter. */
export const generateZixunRequestBody = (page: number, size: number): ZixunListQuery => {
  const tags = GlobalData.zixunFilterData.flatMap(({tag}) => tag ?? []);
  const ids = tags
    .filter(({children_tag}) => children_tag)
    .flatMap((tag) => (tag.checked ? [tag] : others(tag).filter(({checked}) => checked)))
    .flatMap(({id}) => (id === undefined ? [] : [id]));
  // Only time ranges have no `children_tag`.
  const time = tags.filter((tag) => !tag.children_tag && tag.checked).at(-1);
  const query: ZixunListQuery = {page, size, under_review: 'N', ids, flag: ids.length === 0 && !time};
  return time ? {...query, date_type: Number(time.id)} : query;
};
