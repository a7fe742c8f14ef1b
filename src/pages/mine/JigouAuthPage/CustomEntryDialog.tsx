import {Keyboard, StyleSheet, View} from 'react-native';
import type {StaffEntry} from '../../../core/api/institution';
import {Colors} from '../../../core/Colors';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {PersonCells, type PersonFields, trimmed} from './cells';

type Props = PersonFields & {
  /** Where the person works, above the fields. */
  place?: string;
  onSubmit: (person: StaffEntry) => void;
};

/** For users whom the institution's list of staff doesn't contain: they type their name and number, and send them from here. */
export class CustomEntryDialog extends BaseDialog<Props, {person: StaffEntry}> {
  override state = {person: {name: '', number: ''}};

  /**
   * The person with whom the dialog was opened. A touch beside it closes the dialog, but what the user has typed is still there
   * when they open it again. "取消" and "提交" forget it.
   */
  private shownWith?: StaffEntry;

  override show(person: StaffEntry) {
    if (person !== this.shownWith) {
      this.shownWith = person;
      this.setState({person});
    }
    super.show();
  }

  /** Whether the user has typed something that isn't sent yet. It may be there although the dialog is closed. */
  hasText() {
    const {person} = this.state;
    return this.shownWith !== undefined && person !== this.shownWith && (person.name + person.number).trim() !== '';
  }

  private close = () => {
    this.shownWith = undefined;
    Keyboard.dismiss();
    this.hide();
  };

  private submit = () => {
    const person = trimmed(this.state.person);
    if (person.name && person.number) {
      this.close();
      this.props.onSubmit(person);
    } else {
      const [noName, noNumber] = this.props.placeholders ?? ['请输入姓名', '请输入员工号'];
      Toast.show(person.name ? noNumber : noName);
    }
  };

  override renderChildren() {
    const {place, mostOfName, placeholders} = this.props;
    const {person} = this.state;
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({
          title: '自定义录入',
          rightText: '提交',
          onLeftPress: this.close,
          onRightPress: this.submit,
        })}
        <View style={styles.fields}>
          {place ? <Text style={styles.place}>{place}</Text> : null}
          <PersonCells
            person={person}
            mostOfName={mostOfName}
            placeholders={placeholders}
            onChange={(typed) => this.setState({person: typed})}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 24, backgroundColor: Colors.white},
  fields: {paddingHorizontal: 16, paddingTop: 8},
  place: {paddingVertical: 8, fontSize: 14, lineHeight: 22, color: Colors.gray_999999},
});
