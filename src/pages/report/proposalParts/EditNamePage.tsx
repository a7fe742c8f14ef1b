import {ChangeInfoPage} from '../../../commonView/fields/ChangeInfoPage';
import {type PersonalCard, personalCard} from '../../../core/api/reports';
import {haveEmojiInstring} from '../../../core/texts/TextAndColorUtils';
import {Toast} from '../../../tessara/Toast';
import {type ProposalParams, savePart} from './savePart';

/** The manager's name on their card. They may leave it out. */
export class EditNamePage extends ChangeInfoPage<ProposalParams & {data: PersonalCard}> {
  private card = personalCard(this.getParam('data'));

  override pageTitle = '姓名';
  override type = '姓名';
  override value = this.card?.personal_name ?? '';
  override formalData = this.value;
  override canSave = true;
  override maxLength = 10;
  override placeholder = '请输入姓名';

  override checkSaveStatus() {
    return true;
  }

  override editReport() {
    const name = this.value.trim();
    if (haveEmojiInstring(name)) {
      Toast.show('不能有特殊字符');
      return;
    }
    if (!this.card || name === this.formalData) {
      this.closePage();
      return;
    }
    const card = {...this.card, personal_name: name};
    savePart(this, 'card', card, this.card, () => {
      this.callback(card);
      this.closePage();
    });
  }
}
