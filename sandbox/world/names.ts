import type {Random} from './random';

/** Names are made of common parts, each with the letter under which lists sort it. No real person is meant. */
const SURNAMES =
  'C陈 C程 D邓 D丁 F方 F冯 G高 G顾 G郭 H何 H胡 H黄 J蒋 L林 L刘 L陆 L罗 L李 M马 P潘 Q钱 S宋 S沈 S孙 T唐 W王 W吴 X许 X徐 X谢 Y杨 Y叶 Y余 Z张 Z赵 Z郑 Z周 Z朱'.split(
    ' ',
  );
const GIVEN_NAMES = {
  F: '雨桐 思琪 静怡 婉清 梦瑶 晓燕 丽华 佳宁 若兰 慧敏 雅琴 诗涵 秀英 芷若 欣妍 美玲 晨曦 书雅'.split(' '),
  M: '志强 建国 浩然 子轩 明哲 文博 俊杰 宇航 嘉树 伟东 景行 承宇 立群 海涛 思远 国栋 一鸣 振宇'.split(' '),
};

export type Person = {name: string; sex: 'F' | 'M'};

/** Under which letter lists sort a person. */
export const letterOf = (name: string) =>
  SURNAMES.find((surname) => name.startsWith(surname.slice(1)))?.charAt(0) ?? '#';

/** Gives everybody a name of their own. */
export const createPeople = (random: Random) => {
  const taken = new Set<string>();
  return (): Person => {
    for (;;) {
      const surname = random.pick(SURNAMES);
      const sex = random.pick(['F', 'M'] as const);
      const name = surname.slice(1) + random.pick(GIVEN_NAMES[sex]);
      if (!taken.has(name)) {
        taken.add(name);
        return {name, sex};
      }
    }
  };
};

/** Groups items by letter, in the order of the alphabet. Items without a letter have "#" and come last. */
export const byLetter = <Item>(items: readonly Item[], letter: (item: Item) => string) =>
  [...new Set(items.map(letter))]
    .sort((a, b) => Number(a === '#') - Number(b === '#') || a.localeCompare(b))
    .map((name) => ({letter: name, items: items.filter((item) => letter(item) === name)}));
