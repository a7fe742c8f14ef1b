/*
 * Lets the user pick a member of a department and write a short text about them, for praise or as
 * a reminder, and passes the result to the opener's callback without sending it anywhere itself.
 * The members are requested when the page mounts, and again when the chooser is opened while there
 * are none. The chosen member and the text are kept apart in the state and are only joined in
 * `save`. Choosing and typing both set `isEdited`, on which the question before leaving depends
 * and, when editing, the save button.
 */
import {createRef, type ReactNode} from 'react';
import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {queryYejihuibaoDeptPersonList, type ReviewItem, reviewItem} from '../../core/api/performance';
import {partOf} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {shortName} from '../../core/texts/shortName';
import {BaseDialog} from '../../tessara/BaseDialog';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {CountedField} from './CountedField';

type State = {
  /** The chosen member, with all fields that the server sent. */
  item: Partial<ReviewItem>;
  /**
   * Kept apart from `item`, so that it survives when another member is chosen. `save` takes the
   * text from here and ignores the one in `item`.
   */
  content: string;
  isEdited: boolean;
  /** The members of the department. Undefined until they are loaded. */
  members?: ReviewItem[];
};

type Params = {
  /** The member, with what was written about them. */
  data: Partial<ReviewItem>;
  isAdd: boolean;
  /** Whether the comment is praise. Otherwise it is a reminder. */
  isPraise: boolean;
  plan_id: Id;
  dept_id: Id;
  callback: (item: ReviewItem) => void;
};

/** Where a leader praises or reminds one member in a review. */
export class YejiAddPersonCommentPage extends BasePage<State, Params> {
  static descriptionForType = (isPraise = true) => (isPraise ? '表扬' : '提醒');
  static descriptionForOperation = (isAdd = true) => (isAdd ? '添加' : '编辑');

  /**
   * Field initializers run from top to bottom: `pageTitle` reads `isAdd` and `kind`, and `state`
   * reads `given`, so these have to stay above them.
   */
  private isAdd = this.getParam('isAdd', true);
  private kind = YejiAddPersonCommentPage.descriptionForType(this.getParam('isPraise', true));
  /**
   * Falls back to an empty object, as the initial state reads `content` from it.
   */
  private given = partOf(reviewItem)(this.getParam('data')) ?? {};
  private chooser = createRef<BaseDialog>();

  /**
   * Without parameters this gives 添加表扬对象; with `isAdd` and `isPraise` both false it gives 编辑提醒对象.
   */
  override pageTitle = `${YejiAddPersonCommentPage.descriptionForOperation(this.isAdd)}${this.kind}对象`;
  override state: State = {item: this.given, content: this.given.content ?? '', isEdited: false};

  private loadMembers = this.need(
    () => {
      const plan_id = this.getParam('plan_id');
      const dept_id = this.getParam('dept_id');
      // Without both ids this is false and no list is requested. The comparison with undefined
      // lets an id of 0 count as given.
      return plan_id !== undefined && dept_id !== undefined && queryYejihuibaoDeptPersonList(plan_id, dept_id);
    },
    (members) => this.setState({members}),
    ({data}) => Toast.show(data),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.loadMembers();
  }

  private choose = () => {
    Keyboard.dismiss();
    // Gives a list that failed to load, or came back empty, another try. The chooser opens without
    // waiting for it, and its rows appear once `members` is set.
    if (!this.state.members?.length) {
      this.loadMembers();
    }
    this.chooser.current?.show();
  };

  private save() {
    // Leaves out the old text, as the user may have deleted it.
    const {content: _before, name = '', ...ids} = this.state.item;
    // `ids` holds whatever other fields the member came with, such as `staff_id` and `post`, so
    // they go back unchanged. `name` is always a string, as `item` may lack it.
    const member = {...ids, name};
    const content = this.state.content.trim();
    if (this.isResume) {
      Keyboard.dismiss();
      // An empty text leaves the `content` key out instead of sending ''. For example, a text of '
      // ' is trimmed to '', so the opener gets the member alone.
      this.callback(content ? {...member, content} : member);
      this.closePage();
    }
  }

  override hasUnsaved() {
    return this.state.isEdited;
  }

  override askToLeave(leave: () => void) {
    // Here the first button leaves and the second one continues editing, so `leave` is the first
    // action and the second button has none.
    this.showTwoBtnDialog('提示', '内容未保存，确定离开', '直接离开', '继续编辑', leave);
  }

  override renderRightView(): ReactNode {
    // When adding, a member is enough and the text is optional, but a text alone is not. When
    // editing, a member is normally there already, so a change is required instead.
    const canSave = this.isAdd ? Boolean(this.state.item.name) : this.state.isEdited;
    return <RightViewTextButton buttonText="保存" disabled={!canSave} onButtonPress={() => this.save()} />;
  }

  override renderPage() {
    // Until the members are loaded the chooser gets an empty list, which makes it 0 high.
    const {item, content, members = []} = this.state;
    const what = `${this.kind}对象`;
    return (
      <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
        <View style={styles.row}>
          <Text style={styles.label}>{what}</Text>
          <TouchableOpacity style={styles.choice} accessibilityRole="button" onPress={this.choose}>
            <Text style={[styles.name, !item.name && styles.none]}>
              {item.name ? shortName(item.name) : `请选择${what}`}
            </Text>
            <Image source={Images.icon_down} />
          </TouchableOpacity>
        </View>
        <Text style={styles.heading}>{this.kind}内容</Text>
        <CountedField
          value={content}
          maxLength={100}
          placeholder={`请输入${this.kind}内容`}
          height={120}
          onChangeText={(typed) => this.setState({content: typed, isEdited: true})}
        />
        <BaseDialog ref={this.chooser} useModal>
          <ChooseObjectView
            title={`请选择${what}`}
            data={members}
            onClickItem={(member) => {
              this.chooser.current?.hide();
              // Replaces the whole member, so no field of the former one, such as `post`, is left
              // over. The text isn't touched.
              this.setState({item: member, isEdited: true});
            }}
            onClickCancel={() => this.chooser.current?.hide()}
          />
        </BaseDialog>
      </ScrollView>
    );
  }
}

/**
 * Used for both the height of a row and the height of the list, which have to agree for whole rows
 * to be in sight. Three members give 3 × 44 = 132; ten give 6 × 44 = 264, and the rest is reached
 * by scrolling.
 */
const ROW_HEIGHT = 44;

type ChooserProps = {
  title: string;
  data: ReviewItem[];
  /**
   * Gets the whole member and not just its name, as `save` needs the ids as well.
   */
  onClickItem: (member: ReviewItem) => void;
  onClickCancel: () => void;
};

/** Asks for one of the department's members. Six of them are in sight at most. */
const ChooseObjectView = ({title, data, onClickItem, onClickCancel}: ChooserProps) => (
  <View style={styles.chooser}>
    <View style={styles.card}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView style={{height: ROW_HEIGHT * Math.min(data.length, 6)}}>
        {data.map((member, i) => (
          <TouchableOpacity
            key={i}
            style={styles.member}
            accessibilityRole="button"
            onPress={() => onClickItem(member)}
          >
            <Text style={styles.memberName} numberOfLines={1}>
              {member.name}
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
    <TouchableOpacity style={[styles.card, styles.cancel]} accessibilityRole="button" onPress={onClickCancel}>
      <Text style={styles.title}>取消</Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, paddingHorizontal: 15, backgroundColor: Colors.white},
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  label: {fontSize: 16, color: Colors.black_262626},
  choice: {height: 56, flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {fontSize: 16, color: Colors.black_262626},
  none: {color: Colors.gray_B3B3B3},
  heading: {marginTop: 20, fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  chooser: {padding: 10, gap: 10},
  card: {borderRadius: 12, overflow: 'hidden', backgroundColor: Colors.white},
  title: {lineHeight: 52, fontSize: 16, fontWeight: '500', textAlign: 'center', color: Colors.black_262626},
  member: {
    height: ROW_HEIGHT,
    paddingHorizontal: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  memberName: {fontSize: 16, color: Colors.blue_1379FF},
  cancel: {height: 52},
});
