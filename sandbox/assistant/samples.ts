/** One list of suggestions of each kind that the query service knows, by that kind. */
export const SUGGESTIONS = {
  common: {
    sug_title: '您还可以问',
    sugs: [
      {
        index: '',
        use_display: 0,
        sug: [
          {click_sug: '哪些基金今年抗跌', display_sug: '哪些基金今年抗跌', source: 'talk', type: ''},
          {click_sug: '本周有什么热点', display_sug: '本周有什么热点', source: 'talk', type: ''},
        ],
      },
    ],
  },
  tab_popup: {sugs: [{index: '行业 ', click_sug: '医药行业的基金'}, {index: ' '}]},
  tag: {
    sug_title: '按<em>类型</em>看',
    sugs: [{sug: {0: {click_sug: '债券型基金近一年收益排行', display_sug: '债券型', secondary_source: 'rank'}}}],
  },
  tag_iquorra: {sugs: [{index: '回测一下'}, {index: '换一批'}]},
  tag_condition: {
    sugs: [
      {index: '再筛一次', type: 'further'},
      {
        index: '加条件',
        type: 'xuangu_index',
        sug: [{click_sug: '规模', display_sug: '规模', labels: [{label: '规模', query: ['大于2亿', '大于10亿']}]}],
      },
    ],
  },
};

export type SuggestionKind = keyof typeof SUGGESTIONS;
