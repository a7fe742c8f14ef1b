/*
 * Draws one row for each field that the servers list, in one of two modes that `pageType` chooses.
 * At the sign-up, what the user types gathers in `state.values` until `submit` checks it and sends
 * it. Afterwards a tap on a row opens another screen, whose callback brings the new value back.
 * Both modes write through `change`, and `load` has to fill `relation` before there are rows at
 * all.
 */
import type {ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {PendingView} from '../../commonView/lists/PendingView';
import {Avatar} from '../../commonView/people/Avatar';
import {getChaoJiUserInfo, type ParticipantField, type SignUpResult} from '../../core/api/contest';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';
import {Toast} from '../../tessara/Toast';
import {signUp, TYPE_BAOMING, type TYPE_UPDATE} from './signUp';

/**
 * This field is shown as a picture, and is changed on a screen of its own in both modes.
 */
const AVATAR = 'avatar';

type State = {
  /**
   * Undefined until `load` has an answer with at least one field. `renderPage` shows the pending
   * view as long as it's missing.
   */
  relation?: ParticipantField[];
  /** The values by `field_key`, as the user has entered them or the servers have sent them. */
  values: Partial<Record<string, string>>;
  /**
   * Set when the servers list no fields. The pending view gets it together with `load` as the way
   * to retry.
   */
  hasFailed: boolean;
  /**
   * While true, the submit button is disabled and shows another text, so a second tap can't send
   * the form again.
   */
  isSending: boolean;
};

type Params = {
  match_code: string;
  match_type: string;
  pageType: typeof TYPE_BAOMING | typeof TYPE_UPDATE;
  /** Called after a sign-up. */
  callback: (result: SignUpResult) => void;
};

/**
 * The user's data in an open contest. At the sign-up it's a form, later the user can see and change the data here. The servers
 * say which fields there are.
 */
export class GameUserInfoPage extends BasePage<State, Params> {
  override state: State = {values: {}, hasFailed: false, isSending: false};

  /**
   * Without a code nothing is asked, and `renderPage` then draws an empty page instead of a
   * pending view that would never end.
   */
  private code = this.getParam('match_code', '');
  /**
   * Must stay above `pageTitle`, which reads it while the fields are being set.
   */
  private isSignUp = this.getParam('pageType') === TYPE_BAOMING;
  /**
   * A plain field and not state, as nothing on the screen depends on it. `change` sets it in both
   * modes, but it only counts at the sign-up.
   */
  private hasEdit = false;
  override pageTitle = this.isSignUp ? '竞赛报名' : '我的资料';
  override asksOnWayBack = false;

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () => {
    if (!this.code) {
      return;
    }
    askFirst(
      this,
      () => getChaoJiUserInfo(this.code),
      ({relation, participant = {}}) => {
        // `relation` stays unset here, so the page keeps the pending view and doesn't show a form
        // without fields.
        if (relation.length === 0) {
          this.setState({hasFailed: true});
          return;
        }
        // At the sign-up the values come from each field's `content`, but the avatar comes from
        // `participant`, and is spread last so that it wins. With the fields name 'Li' and avatar
        // '', and a participant whose avatar is 'u1', the values are name 'Li' and avatar 'u1'.
        // After the sign-up, `participant` is taken as it is.
        const entered = relation.map(({field_key, content}) => [field_key, content]);
        const values = this.isSignUp ? {...Object.fromEntries(entered), [AVATAR]: participant[AVATAR]} : participant;
        this.setState({relation, values});
      },
    );
  };

  /** After the sign-up, each change is saved at once by the screen on which it's made. */
  override hasUnsaved() {
    return this.isSignUp && this.hasEdit;
  }

  /**
   * The new values are built from the state that React passes in, not from `this.state`, so two
   * changes in quick succession both survive.
   */
  private change(key: string, value: string) {
    this.hasEdit = true;
    this.setState(({values}) => ({values: {...values, [key]: value}}));
  }

  /**
   * Gets `relation` from the caller, which has already checked that it's there.
   */
  private async submit(relation: ParticipantField[]) {
    const {values} = this.state;
    // Finds the first required field, in the servers' order, that is empty or only spaces: '  ' is
    // trimmed to '' and counts as missing. Only this one is named in the toast, and nothing is
    // sent.
    const missing = relation.find(({must, field_key}) => must && !values[field_key]?.trim());
    if (missing) {
      Toast.show(`请输入${missing.field_name}`);
      return;
    }
    // Only listed fields are sent, trimmed, and blank optional ones are left out. The values name
    // ' Li ' and phone ' ' become just name 'Li'.
    const participant: Record<string, string> = {};
    for (const {field_key} of relation) {
      const value = values[field_key]?.trim();
      if (value) {
        participant[field_key] = value;
      }
    }
    this.setState({isSending: true});
    await signUp(this, this.getParam('match_type', '1'), participant);
    this.setState({isSending: false});
  }

  private changeAvatar() {
    // `uploadChaoJiHead` is true only after the sign-up. During it, the picture's address just
    // joins the form's other values.
    this.push('UploadHeadPage', {
      headUrl: this.state.values[AVATAR],
      uploadChaoJiHead: !this.isSignUp,
      match_code: this.code,
      // An empty address is ignored, so the present picture stays.
      callback: (url: string) => url && this.change(AVATAR, url),
    });
  }

  /**
   * Used only after the sign-up. The callback updates what this page shows; unlike the avatar's,
   * it also takes an empty value.
   */
  private changeValue({field_key, field_name}: ParticipantField) {
    this.push('ChangeInfoPage', {
      key: field_key,
      name: field_name,
      match_code: this.code,
      participant: this.state.values[field_key],
      callback: (value: string) => this.change(field_key, value),
    });
  }

  private renderField(field: ParticipantField) {
    const {field_key, field_name, must} = field;
    const value = this.state.values[field_key];
    if (field_key === AVATAR) {
      return (
        <Row label="头像" onPress={() => this.changeAvatar()}>
          <Avatar image={value} size={40} />
        </Row>
      );
    }
    // In the form the input is controlled: each keystroke goes through `change` and comes back as
    // `value`. Otherwise the row is plain text that opens the edit screen.
    return this.isSignUp ? (
      <Row label={field_name} isRequired={must}>
        <TextInputWithClearIcon
          wrapStyle={styles.field}
          style={styles.input}
          aria-label={field_name}
          maxLength={15}
          value={value}
          onChangeText={(text) => this.change(field_key, text)}
        />
      </Row>
    ) : (
      <Row label={field_name} onPress={() => this.changeValue(field)}>
        <Text style={styles.value} numberOfLines={1}>
          {value}
        </Text>
      </Row>
    );
  }

  override renderPage() {
    const {relation, hasFailed, isSending} = this.state;
    if (this.code && !relation) {
      return <PendingView hasFailed={hasFailed} onRetry={this.load} />;
    }
    // With "handled", a tap on the submit button works while the keyboard is open. By default the
    // first tap would only close the keyboard.
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {relation?.map((field) => (
          <View key={field.field_key} style={(field.keep_space || field.field_key === AVATAR) && styles.apart}>
            {this.renderField(field)}
          </View>
        ))}
        {this.isSignUp && relation?.length ? (
          <WideButton
            style={styles.button}
            text={isSending ? '提交中...' : '提交'}
            disabled={isSending}
            onPress={() => this.submit(relation)}
          />
        ) : null}
      </ScrollView>
    );
  }
}

type RowProps = {label: string; isRequired?: boolean; onPress?: () => void; children: ReactNode};

/** With `onPress`, its value is changed on another screen. */
const Row = ({label, isRequired, onPress, children}: RowProps) => {
  // Shared by both variants, so a row looks the same whether it can be tapped or not, apart from
  // the arrow.
  const content = (
    <>
      <Text style={styles.label}>
        {label}
        {isRequired ? <Text style={styles.star}> *</Text> : null}
      </Text>
      <View style={styles.right}>{children}</View>
    </>
  );
  return onPress ? (
    <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
      {content}
      <Image source={Images.jijin_right_arrow} />
    </TouchableOpacity>
  ) : (
    <View style={styles.row}>{content}</View>
  );
};

/**
 * `right` aligns its content to the end, which would shrink an input to its text. `field`
 * stretches against that, so the whole remaining width can be tapped.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  content: {paddingBottom: 32},
  apart: {marginTop: 12},
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  label: {fontSize: 16, color: Colors.black_262626},
  star: {color: Colors.red_FF3D33},
  right: {flex: 1, alignItems: 'flex-end', paddingVertical: 4},
  field: {alignSelf: 'stretch'},
  input: {textAlign: 'right'},
  value: {fontSize: 16, color: Colors.gray_9FA9BA},
  button: {height: 48, marginTop: 32, marginHorizontal: 16},
});
