import {type OrgParticipant, type ParticipateStatus, type SignUpResult, setChaoJiBaoMing} from '../../core/api/contest';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import {Toast} from '../../tessara/Toast';

const OUTCOMES: Partial<Record<ParticipateStatus, string>> = {1: '报名中', 2: '报名成功'};

/**
 * Signs the user up from a form. The form then closes and passes the result to its callback. If the servers refuse, it stays
 * open.
 */
export const signUp = (
  form: BasePage<any, {match_code: string; callback: (result: SignUpResult) => void}>,
  match_type: string,
  participant: OrgParticipant | Record<string, string>,
) =>
  askBlocking(
    form,
    () => setChaoJiBaoMing(form.getParam('match_code', ''), match_type, participant),
    (result) => {
      const outcome = OUTCOMES[result.participate_status];
      if (outcome) {
        Toast.show(outcome);
      }
      form.callback(result);
      form.closePage();
    },
  );

// What `GameUserInfoPage` can be opened for.

/** To sign up. */
export const TYPE_BAOMING = 1 as const;
/** To see and change what was entered at the sign-up. */
export const TYPE_UPDATE = 2 as const;
