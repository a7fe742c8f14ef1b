/*
 * Takes an institution's name and a code, checks their lengths and sends them to the server. If
 * they are accepted, the answer goes on to `InstEditInfoPage`; otherwise a toast says why, and
 * what was typed stays in the fields.
 */
import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {instApplicationFirstStep} from '../../../core/api/institution';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Toast} from '../../../tessara/Toast';
import {cardStyles, TextCell} from './cells';

/**
 * Checked on pressing the button. The field itself takes 50 characters, so a name that is too long
 * gets a message instead of being cut off unnoticed.
 */
const MOST_CHARACTERS = 20;
/**
 * Counted after trimming. The field takes 20, so a pasted " ab12cd " with its 8 characters fits
 * and passes as 6.
 */
const CODE_LENGTH = 6;

type State = {institution_name: string; verify_code: string; isBusy: boolean};

/** The first step of an application: the institution's name, and the code that it has given its staff. */
export class InstCertFirstStep extends BasePage<State> {
  override isPage = false;
  override state = {institution_name: '', verify_code: '', isBusy: false};
  override asksOnWayBack = false;

  override hasUnsaved() {
    const {institution_name, verify_code} = this.state;
    // Blanks alone don't count as something to lose.
    return (institution_name + verify_code).trim() !== '';
  }

  private _institutionalCertification = () => {
    // Pasted texts often have blanks around them.
    const institution_name = this.state.institution_name.trim();
    const code = this.state.verify_code.trim();
    if (institution_name.length > MOST_CHARACTERS) {
      Toast.show('机构名长度大于20位，请重试');
    } else if (code.length !== CODE_LENGTH) {
      Toast.show('机构或认证码有误');
    } else {
      this.setState({isBusy: true});
      instApplicationFirstStep(institution_name, code, (isSucc, data) => {
        // Enables the button again after either outcome, so that the user can correct the fields
        // or come back and send them once more.
        this.setState({isBusy: false});
        if (!isSucc) {
          // On failure `data` is the message; on success it is what the next page needs.
          Toast.show(data);
        } else if (this.isStillHere()) {
          this.gotoPage('InstEditInfoPage', {institution_name, data, pageType: 0});
        }
      });
    }
  };

  override renderPage() {
    const {institution_name, verify_code, isBusy} = this.state;
    return (
      <View style={styles.page}>
        <View style={cardStyles.card}>
          <TextCell
            label="机构名"
            placeholder="请输入机构名称"
            maxLength={50}
            value={institution_name}
            clearIcon={Images.clear}
            onChangeText={(text) => this.setState({institution_name: text})}
          />
          <TextCell
            label="认证码"
            placeholder="请输入或粘贴认证码"
            maxLength={20}
            value={verify_code}
            clearIcon={Images.clear}
            autoCapitalize="none"
            onChangeText={(text) => this.setState({verify_code: text})}
          />
        </View>
        <WideButton
          text="下一步"
          disabled={!institution_name.trim() || !verify_code.trim() || isBusy}
          onPress={this._institutionalCertification}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1, padding: 16, gap: 24, backgroundColor: Colors.gray_F5F5F7}});
