import {Image, StyleSheet, View} from 'react-native';
import {EditableListPage} from '../../commonView/lists/EditableListPage';
import {deleteModel, getModelList, type SavedModel} from '../../core/api/lifeCurve';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {getNotExactTimeDiff} from '../../core/texts/relativeTimes';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';

type Params = {
  /** Called after each deletion, with the ids of the deleted diagnoses. */
  onDelete: (ids: Id[]) => void;
  /** Called with the id of the diagnosis that the user has chosen. */
  callback: (model_id: Id) => void;
};

/** The diagnoses that the user has saved. The form that has opened this screen loads the chosen one. */
export class AssetsListPage extends EditableListPage<SavedModel, Params> {
  override pageTitle = '财务诊断模版';
  protected override managesFromTop = true;
  protected words = {deleted: '已删除模版', failed: '删除模版失败', all: '全选', delete: '刪除'};

  protected request: ListRequest<SavedModel> = (_page, _size, done) => getModelList(done);

  protected idOf({model_id}: SavedModel) {
    return model_id;
  }

  protected remove(ids: Id[]) {
    return deleteModel(ids);
  }

  protected override deleted(ids: Id[]) {
    this.callback(ids, 'onDelete');
    super.deleted(ids);
  }

  protected open({model_id}: SavedModel) {
    this.callback(model_id);
    this.closePage();
  }

  protected override listSettings(): Partial<CommonListViewProps<SavedModel>> {
    return {initRefresh: true, emptyMsg: '暂无模版'};
  }

  override renderRightView() {
    return this.renderManageButton('取消');
  }

  protected renderRow({template_name, time}: SavedModel) {
    return (
      <View style={styles.row}>
        <Text style={styles.name} numberOfLines={1}>
          {template_name}
        </Text>
        <Text style={styles.time}>{getNotExactTimeDiff(time)}</Text>
        {this.state.isSetting ? null : <Image source={Images.gray_right_arrow} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 55, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  time: {fontSize: 12, color: Colors.gray_9FA9BA},
});
