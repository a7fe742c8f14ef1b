import type {ZixunListQuery} from '../../../core/api/news';
import {GlobalData, type ZixunFilterGroup, type ZixunTag} from '../../../core/GlobalData';

/** The group with the time range, of which one is chosen at most. */
export const TIME_GROUP = 3;

/** The group behind a tab. The time comes last, even when the server has left out others. */
export const groupAt = (groups: ZixunFilterGroup[], tab: number) =>
  tab === TIME_GROUP ? groups.at(-1) : groups.slice(0, -1)[tab];

/** Stands for all sub-tags of its tag. */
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

/** Of the time ranges one is chosen, and stays until another is. Other tags are chosen, and left, one by one. */
export const pressTag = (group: ZixunFilterGroup, tag: ZixunTag, isTime: boolean) => {
  if (isTime) {
    clearGroup(group);
  }
  tag.checked = isTime || !tag.checked;
};

/** Chooses a sub-tag, or leaves it, and keeps "全部" true to the others. */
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

/** What the filter says of the news to ask for. */
export const generateZixunRequestBody = (page: number, size: number): ZixunListQuery => {
  const tags = GlobalData.zixunFilterData.flatMap(({tag}) => tag ?? []);
  const ids = tags
    .filter(({children_tag}) => children_tag)
    .flatMap((tag) => (tag.checked ? [tag] : others(tag).filter(({checked}) => checked)))
    .flatMap(({id}) => (id === undefined ? [] : [id]));
  const time = tags.filter((tag) => !tag.children_tag && tag.checked).at(-1);
  const query: ZixunListQuery = {page, size, under_review: 'N', ids, flag: ids.length === 0 && !time};
  return time ? {...query, date_type: Number(time.id)} : query;
};
