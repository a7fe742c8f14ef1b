import {type ExamedPaperInfo, getExamedPaperInfo, restartWrongExam} from '../../core/api/exams';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import {SHIJUAN_LIST_WRONG_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import type {Navigate} from '../../core/navigation';
import {type ExamInfoParam, MODEL_CUOTIJI, TYPE_GOING, TYPE_START} from './examModes';

/** Which paper a set of wrong questions comes from. */
type WrongPaper = Pick<ExamInfoParam, 'exam_paper_id' | 'subject_id' | 'title'>;

/**
 * The wrong questions to practise, and the number of the one to begin with, from 1. A review that was interrupted goes on with
 * its answers. Any other begins with all questions that are still wrong, without answers.
 *
 * `explain_read` is left out. It would lock the answers, and the user could never finish the set.
 */
export const wrongSetOf = ({wrong_details, wrong_state, current_id}: ExamedPaperInfo) => {
  const isGoingOn = wrong_state === '温习中';
  const questions = isGoingOn ? wrong_details : wrong_details.filter(({right}) => !right);
  return {
    questionsList: questions.map(({question_id, order, user_answer, right}) => ({
      question_id,
      order,
      user_answer: isGoingOn ? user_answer : null,
      right: isGoingOn ? right : null,
    })),
    index: isGoingOn ? Math.max(1, questions.findIndex(({order}) => order === current_id) + 1) : 1,
  };
};

/** Opens the wrong questions of a paper for practice. With `isAnew`, all answers from their last review are deleted first. */
export const openWrongSet = (
  page: BasePage<any>,
  open: Navigate,
  {exam_paper_id, subject_id, title}: WrongPaper,
  isAnew = false,
) => {
  if (!exam_paper_id) {
    return;
  }
  const {userId} = GlobalData.userInfo;
  const ask = async () => {
    if (isAnew) {
      const restarted = await restartWrongExam(exam_paper_id, userId);
      if (!restarted.isSucc) {
        return restarted;
      }
      raiseEvent(SHIJUAN_LIST_WRONG_CHANGE);
    }
    return getExamedPaperInfo(exam_paper_id, userId);
  };
  askBlocking(page, ask, (info) => {
    const set = wrongSetOf(info);
    const first = set.questionsList[set.index - 1];
    if (first && page.isStillHere()) {
      const param: ExamInfoParam = {
        exam_paper_id,
        subject_id,
        title,
        ...set,
        question_id: first.question_id,
        allIndex: set.questionsList.length,
      };
      open('ExamInfoPage', {
        modelType: MODEL_CUOTIJI,
        type: info.wrong_state && info.wrong_state !== '未温习' ? TYPE_GOING : TYPE_START,
        param,
      });
    }
  });
};
