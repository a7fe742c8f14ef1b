import {Keyboard, StyleSheet, View} from 'react-native';
import type {StaffEntry} from '../../../core/api/institution';
import {Colors} from '../../../core/Colors';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {PersonCells} from './cells';

type Props = {
  /** Where the person works, above the fields. */
  place?: string;
  onSubmit: (person: StaffEntry) => void;
};

/** For those whom the institution's list of staff lacks. What is typed counts once it is sent. */
export class CustomEntryDialog extends BaseDialog<Props, {person: StaffEntry}> {
  override state = {person: {name: '', number: ''}};

  override show(person: StaffEntry) {
    this.setState({person});
    super.show();
  }

  private close = () => {
    Keyboard.dismiss();
    this.hide();
  };

  private submit = () => {
    const {person} = this.state;
    if (person.name && person.number) {
      this.close();
      this.props.onSubmit(person);
    } else {
      Toast.show(person.name ? '请输入员工号' : '请输入姓名');
    }
  };

  override renderChildren() {
    const {place} = this.props;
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
          <PersonCells person={person} onChange={(typed) => this.setState({person: typed})} />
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
