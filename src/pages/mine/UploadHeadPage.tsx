import {Image, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {updateUserImageUrl} from '../../core/api/account';
import {updateChaoJiUserInfo} from '../../core/api/contest';
import {editAnalysisModuleSetProposal, type ProposalSettings, type ReportKind} from '../../core/api/reports';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import type {PageProps} from '../../core/PageView';
import {BY_ALBUM, BY_TAKE_PHOTO, takePicture} from './takePicture';

const FAILED = '更新失败，请重试';

type Card = ProposalSettings['card'];

type Params = {
  title: string;
  headUrl: string;
  // `uploadHead`, `uploadChaoJiHead` or `uploadChicang` tells whose picture it is, and so where it is saved. Without any of them,
  // only `callback` gets it.
  /** It is the user's own picture. */
  uploadHead: boolean;
  /** It is the picture of the participant in the contest `match_code`. */
  uploadChaoJiHead: boolean;
  match_code: string;
  /** It is a picture on the manager's card in a proposal. `data` is the card, and `type` tells which picture on it. */
  uploadChicang: boolean;
  data: Card;
  type: 'image_url' | 'qr_code';
  reportId: Id;
  moduleType: ReportKind;
  /** Called with the picture's address or, with `uploadChicang`, with the card. */
  callback: ((address: string) => void) | ((card: Card) => void);
};

/** Shows one picture in large, and buttons to replace it. */
export class UploadHeadPage extends BasePage<{headUrl: string}, Params> {
  /** The personal card of a report, when the picture belongs to one. */
  private card = this.getParam('data');

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.pageTitle = this.getParam('title', '头像');
    this.state = {headUrl: this.getParam('headUrl', '')};
  }

  private get result() {
    return this.getParam('uploadChicang') ? this.card : this.state.headUrl;
  }

  /** After the back key the navigator closes the screen without `closePage`, so `callback` is called here. */
  override handleHardwareBackPress() {
    this.callback(this.result);
    return super.handleHardwareBackPress();
  }

  override closePage() {
    super.closePage();
    this.callback(this.result);
  }

  private change(source: number) {
    takePicture(this, source, (address, finish) => {
      const show = (isSucc: boolean, message: string, shown = address) => {
        if (isSucc) {
          this.setState({headUrl: shown});
        }
        finish(message);
      };
      if (this.getParam('uploadHead')) {
        updateUserImageUrl('avatar', address, (isSucc, image) =>
          isSucc ? show(true, '上传成功', image?.image_key ?? '') : show(false, image),
        );
      } else if (this.getParam('uploadChaoJiHead')) {
        updateChaoJiUserInfo(this.getParam('match_code', ''), 'avatar', address, (isSucc) =>
          show(isSucc, isSucc ? '更新成功' : FAILED),
        );
      } else if (this.getParam('uploadChicang')) {
        const card = {...this.card, [this.getParam('type', 'image_url')]: address} as Card;
        editAnalysisModuleSetProposal(
          this.getParam('reportId', ''),
          'card',
          this.getParam('moduleType', 'proposal'),
          card,
          (isSucc) => {
            if (isSucc) {
              this.card = card;
              this.callback(card);
            }
            show(isSucc, isSucc ? '更新成功' : FAILED);
          },
        );
      } else {
        show(true, '上传成功');
      }
    });
  }

  override renderPage() {
    const {headUrl} = this.state;
    return (
      <View style={styles.page}>
        <View style={styles.frame}>
          <Image source={headUrl ? {uri: headUrl} : Images.ic_default_cjds_header} style={styles.picture} />
        </View>
        <View style={styles.buttons}>
          <WideButton text="本地上传" onPress={() => this.change(BY_ALBUM)} />
          <WideButton text="拍照上传" isPlain onPress={() => this.change(BY_TAKE_PHOTO)} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, justifyContent: 'space-between', backgroundColor: Colors.gray_F5F5F7},
  // In a low window the picture shrinks, so that the buttons keep their room. On a phone it becomes narrower, too, and stays square.
  frame: {flexShrink: 1, backgroundColor: Colors.white},
  picture: {width: '100%', height: 'auto', aspectRatio: 1, flexShrink: 1, alignSelf: 'center', resizeMode: 'contain'},
  buttons: {padding: 16, gap: 12},
});
