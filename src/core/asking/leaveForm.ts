import type {BasePage} from '../BasePage';

/** Leaves a form, after a question while what was typed would be lost with it. */
export const leaveForm = (
  form: Pick<BasePage, 'showTwoBtnDialog' | 'closePage'>,
  hasTyped: boolean,
  leave = () => form.closePage(),
) => {
  if (hasTyped) {
    form.showTwoBtnDialog('提示', '当前内容未保存，是否离开？', '离开', '继续编辑', leave);
  } else {
    leave();
  }
};
