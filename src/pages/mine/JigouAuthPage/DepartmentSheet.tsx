/*
 * A dialog that goes through a tree of departments one level at a time and reports the marked one
 * when the user confirms. `path` decides which level is shown and `marked` which row is
 * highlighted; moving between levels doesn't touch the mark. `show` sets both anew from the props,
 * so a mark that was never confirmed is forgotten the next time the sheet opens.
 */
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {DepartNode} from '../../../core/api/institution';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {isSameId} from '../../../core/ids';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * Without the children, so that whoever keeps the choice needn't hold a part of the tree.
 */
export type Department = Pick<DepartNode, 'depart_id' | 'depart_name'>;

type Props = {
  departments: DepartNode[];
  /** The present department. The sheet opens where it can be seen. */
  chosen?: Department;
  /**
   * Called only on confirming, and only if the marked department isn't the one already chosen.
   */
  onChoose: (department: Department) => void;
};

type State = {
  /** The departments that the user has opened, one inside the other. The sheet shows what is in the last one. */
  path: DepartNode[];
  marked?: Department;
};

/** Two branches may have departments of the same name, so only ids tell them apart. */
const isSame = (a?: Department, b?: Department) => isSameId(a?.depart_id, b?.depart_id);

/**
 * The departments to open so that the wanted one can be seen. If it contains others, it has to be opened itself: its first row,
 * "职能管理", stands for the department as a whole.
 */
const pathTo = (departments: DepartNode[], wanted?: Department): DepartNode[] | null => {
  // Searches depth first. If A contains B and B contains the leaf C, the path to C is [A, B], and
  // so is the path to B, because B has to be opened itself. A leaf at the top level gives an empty
  // path.
  for (const department of departments) {
    const {children = []} = department;
    if (isSame(department, wanted)) {
      return children.length > 0 ? [department] : [];
    }
    const below = pathTo(children, wanted);
    // An empty array is truthy, so a leaf directly inside `department` counts as found. Testing
    // the length here would lose it.
    if (below) {
      return [department, ...below];
    }
  }
  // Null means "not in this branch" and must stay distinct from the empty path. At the very top,
  // `show` turns it into the first level.
  return null;
};

/** Chooses one department of an institution's tree. */
export class DepartmentSheet extends BaseDialog<Props, State> {
  override state: State = {path: []};

  override show() {
    const {departments, chosen} = this.props;
    this.setState({path: pathTo(departments, chosen) ?? [], marked: chosen});
    super.show();
  }

  private confirm = () => {
    const {marked} = this.state;
    this.hide();
    // Confirming the same department again just closes the sheet, so the owner doesn't treat it as
    // a change.
    if (marked && !isSame(marked, this.props.chosen)) {
      this.props.onChoose(marked);
    }
  };

  /**
   * A department with others inside is opened but not marked. A leaf is marked and waits for the
   * confirmation.
   */
  private press = (department: DepartNode) =>
    department.children?.length
      ? this.setState({path: [...this.state.path, department]})
      : this.setState({marked: department});

  override renderChildren() {
    const {path, marked} = this.state;
    // Undefined at the top level. Its id is also the key of the scroll view, so each level gets a
    // fresh one that starts at the top instead of keeping the last scroll position.
    const opened = path.at(-1);
    // A department that contains others isn't highlighted in its parent's list, even if it is the
    // marked one. The mark shows on its "职能管理" row after it has been opened.
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({title: '选择部门', onLeftPress: () => this.hide(), onRightPress: this.confirm})}
        {opened ? (
          <TouchableOpacity
            style={styles.back}
            accessibilityRole="button"
            accessibilityLabel={`返回${opened.depart_name}的上级`}
            onPress={() => this.setState({path: path.slice(0, -1)})}
          >
            <Image source={Images.lujing} />
            <Text style={styles.backText}>{opened.depart_name}</Text>
          </TouchableOpacity>
        ) : null}
        <ScrollView key={opened?.depart_id}>
          {opened ? (
            <Row text="职能管理" isMarked={isSame(opened, marked)} onPress={() => this.setState({marked: opened})} />
          ) : null}
          {(opened?.children ?? this.props.departments).map((department) => (
            <Row
              key={department.depart_id}
              text={department.depart_name}
              isMarked={!department.children?.length && isSame(department, marked)}
              hasMore={Boolean(department.children?.length)}
              onPress={() => this.press(department)}
            />
          ))}
        </ScrollView>
      </View>
    );
  }
}

type RowProps = {text: string; isMarked: boolean; hasMore?: boolean; onPress: () => void};

const Row = ({text, isMarked, hasMore, onPress}: RowProps) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" aria-selected={isMarked} onPress={onPress}>
    <Text style={[styles.text, isMarked && styles.marked]} numberOfLines={1}>
      {text}
    </Text>
    {isMarked ? <Image source={Images.benbu} /> : null}
    {hasMore ? <Image source={Images.gray_right_arrow} /> : null}
  </TouchableOpacity>
);

/**
 * The bottom bar's height is added to the sheet and taken away again as padding, so the content
 * keeps up to 406.
 */
const styles = StyleSheet.create({
  sheet: {
    height: 406 + IOSBottomBarHeight,
    flexShrink: 1,
    paddingBottom: IOSBottomBarHeight,
    backgroundColor: Colors.white,
  },
  back: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.gray_F5F5F7,
  },
  backText: {fontSize: 14, color: Colors.black_666666},
  row: {
    height: 52,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  text: {flex: 1, fontSize: 16, color: Colors.black_262626},
  marked: {color: Colors.blue_3377FF},
});
