import {createRef} from 'react';
import {Keyboard, ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {instApplicationFinally, type StaffEntry, staffEntries} from '../../../core/api/institution';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {INST_UPDATE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData, INST_SUBMIT_SUCC} from '../../../core/GlobalData';
import type {Id} from '../../../core/ids';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {PickerView} from '../../../tessara/PickerView';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {CustomEntryDialog} from './CustomEntryDialog';
import {cardStyles, PersonCells, type PersonFields, trimmed} from './cells';
import {setInstTopView} from './setInstTopView';

const NOBODY: StaffEntry = {name: '', number: ''};

const FIELDS: PersonFields = {mostOfName: 50, placeholders: ['请输入姓名', '请输入工号']};

type State = {
  /** The person whose name and number are sent. */
  person: StaffEntry;
  /**
   * The person that the user has typed, as the list doesn't contain them. They are added at its end, so that the wheel always
   * shows who is sent.
   */
  typed?: StaffEntry;
  /** Whether the application is being sent, or has been sent. */
  isSent: boolean;
};

type Params = {
  institution_name: string;
  department_name: string;
  /** The name of the post. */
  job_name: string;
  inst_id: Id;
  depart_id: Id;
  post_id: Id;
  /** The people to choose from. If there are none, the user types their name and number. */
  staff_list: StaffEntry[];
};

/** The last step of an application to an institution, if each step has a screen of its own: the user's name and number. */
export class StaffCertificationPage extends BasePage<State, Params> {
  override pageTitle = '员工认证';

  private staff = staffEntries(this.getParam('staff_list')) ?? [];
  private customEntry = createRef<CustomEntryDialog>();

  override state: State = {
    person: this.staff[0] ?? NOBODY,
    isSent: false,
  };
  override asksOnWayBack = false;

  override hasUnsaved() {
    const {name, number} = this.person;
    const hasTyped = !this.isListed && !this.state.isSent && name + number !== '';
    return hasTyped || this.customEntry.current?.hasText() === true;
  }

  private get place() {
    return `${this.getParam('department_name', '')}-${this.getParam('job_name', '')}`;
  }

  /**
   * Whether the person was chosen from the list. Their name is sent exactly as it came, while a typed one loses the blanks around
   * it.
   */
  private get isListed() {
    return this.staff.includes(this.state.person);
  }

  private get person() {
    const {person} = this.state;
    return this.isListed ? person : trimmed(person);
  }

  private _institutionalCertification = () => {
    const {isSent} = this.state;
    const {person} = this;
    Keyboard.dismiss();
    if (!person.name || !person.number) {
      Toast.show(person.name ? '请输入工号' : '请输入姓名');
      return;
    }
    if (isSent) {
      return;
    }
    this.setState({isSent: true});
    instApplicationFinally(
      this.getParam('inst_id', ''),
      this.getParam('depart_id', ''),
      this.getParam('post_id', ''),
      person.name,
      person.number,
      this.isListed ? 'XZ' : 'SD',
      (isSucc, message) => {
        if (!isSucc) {
          this.setState({isSent: false});
          Toast.show(message as string);
          return;
        }
        GlobalData.institution.type = INST_SUBMIT_SUCC;
        raiseEvent(INST_UPDATE);
        if (!this.isUnmount) {
          // Takes the place of this screen, so that the back key doesn't return to a form that has been sent.
          this.replace('JigouAuthPage');
        }
      },
    );
  };

  override renderPage() {
    const {person, typed, isSent} = this.state;
    const isPicked = this.staff.length > 0;
    const people = typed ? [...this.staff, typed] : this.staff;
    return (
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          {setInstTopView(2)}
          <Text style={styles.heading}>{this.getParam('institution_name', '')}</Text>
          <Text style={styles.place}>{this.place}</Text>
          {isPicked ? (
            <View style={[cardStyles.card, styles.wheel]}>
              <Text style={styles.columns}>{'姓名    -    工号'}</Text>
              <PickerView
                list={people.map(({name, number}) => `${name}    -    ${number}`)}
                selectedIndex={people.indexOf(person)}
                onPickerSelected={(_text, index) => this.setState({person: people[index] ?? person})}
              />
            </View>
          ) : (
            <View style={cardStyles.card}>
              <PersonCells {...FIELDS} person={person} onChange={(one) => this.setState({person: one})} />
            </View>
          )}
          <WideButton
            text="提交"
            disabled={!this.person.name || !this.person.number || isSent}
            onPress={this._institutionalCertification}
          />
          {isPicked ? (
            <Text style={styles.missing}>
              找不到自己的名字？
              <Text
                style={styles.link}
                accessibilityRole="button"
                onPress={() => this.customEntry.current?.show(typed ?? NOBODY)}
              >
                点击录入
              </Text>
            </Text>
          ) : null}
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  override renderPageDialog() {
    return (
      <CustomEntryDialog
        {...FIELDS}
        ref={this.customEntry}
        useModal
        place={`${this.getParam('institution_name', '')}\n${this.place}`}
        onSubmit={(typed) => this.setState({person: typed, typed}, this._institutionalCertification)}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingHorizontal: 16, paddingBottom: 24, gap: 12},
  heading: {fontSize: 20, fontWeight: '500', color: Colors.black_262626},
  place: {fontSize: 14, color: Colors.gray_999999},
  wheel: {paddingVertical: 12, alignItems: 'center', overflow: 'hidden'},
  columns: {fontSize: 14, color: Colors.gray_999999},
  missing: {fontSize: 14, textAlign: 'center', color: Colors.gray_999999},
  link: {color: Colors.blue_3377FF},
});
