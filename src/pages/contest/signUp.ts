import {type OrgParticipant, type ParticipateStatus, type SignUpResult, setChaoJiBaoMing} from '../../core/api/contest';
import {askCovered} from '../../core/asking/askCovered';
import type {BasePage} from '../../core/BasePage';
import {Toast} from '../../tessara/Toast';

const OUTCOMES: Partial<Record<ParticipateStatus, string>> = {1: '报名中', 2: '报名成功'};

/** Signs the user up from a form, which closes with the answer and hands it to its opener. A refusal leaves it as it is. */
export const signUp = (
  form: BasePage<any, {match_code: string; callback: (result: SignUpResult) => void}>,
  match_type: string,
  participant: OrgParticipant | Record<string, string>,
) =>
  askCovered(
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

// What the form of an open contest is opened for.

/** To sign up. */
export const TYPE_BAOMING = 1 as const;
/** To look at what was entered then, and change it. */
export const TYPE_UPDATE = 2 as const;
