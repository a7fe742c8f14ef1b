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
  tab_popup: {
    sugs: [
      {
        index: '行业 ',
        click_sug: '医药行业的基金',
        sug: ['医药', '电子', '银行'].map((name) => ({
          click_sug: `${name}行业的基金`,
          display_sug: name,
          content_type: name,
        })),
      },
      {index: '规模', click_sug: '规模大的基金', sug: [{click_sug: '规模大于10亿的基金', display_sug: '大于10亿'}]},
      {index: ' '},
    ],
  },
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
        attach_question: '抗跌的基金',
        sug: [
          {
            click_sug: '规模',
            display_sug: '基金情况',
            labels: [{label: '规模', query: ['大于2亿', '大于10亿', '大于50亿']}, {label: '成立满三年'}],
          },
          {
            click_sug: '行业',
            display_sug: '投资方向',
            labels: ['医药', '电子', '银行', '消费', '军工'].map((label) => ({label})),
          },
        ],
      },
    ],
  },
};

/**
 * Taken from the keys, so a new kind of sample joins the type by itself. `talk` finds a group by
 * the rest of a question after "示例" and sends the same key as `show_type`, so renaming a key
 * changes both. The groups differ in shape: some have no `sug_title`, the `sug` of `tag` is an
 * object with the key 0 instead of a list, and one entry of `tab_popup` has only a blank `index`.
 * Code that reads a group by this type must allow for that.
 */
export type SuggestionKind = keyof typeof SUGGESTIONS;
