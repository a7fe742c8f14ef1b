import {Image, StyleSheet, View} from 'react-native';
import {EditableListPage} from '../../../commonView/lists/EditableListPage';
import {type DingtouTemplate, deleteTemplate, getTemplates} from '../../../core/api/calculator';
import {Colors} from '../../../core/Colors';
import {TEMPLATE_CHANGED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {getDateShowText} from '../../../core/texts/relativeTimes';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {Header} from '../../../tessara/Header';
import {Text} from '../../../tessara/Text';

type Params = {
  /** Gets the ids of the deleted templates, joined by commas. */
  callback: (ids: string) => void;
};

/** The calculations that the user has saved under a name. */
export class MyMobanPage extends EditableListPage<DingtouTemplate, Params> {
  protected words = {deleted: '已删除模版', failed: '删除模版失败'};
  protected override hasPages = true;

  protected request: ListRequest<DingtouTemplate> = (page, size, done) => getTemplates(page, size, done);

  protected idOf({templateId = ''}: DingtouTemplate) {
    return templateId;
  }

  protected remove(ids: Id[]) {
    return deleteTemplate(ids.join());
  }

  protected override deleted(ids: Id[]) {
    for (const templateId of ids) {
      raiseEvent(TEMPLATE_CHANGED, {templateId});
    }
    this.callback(ids.join());
    super.deleted(ids);
  }

  protected open(data: DingtouTemplate) {
    this.push('MoBanDetailsPage', {data});
  }

  /** The first request is a refresh as well: only after one does a single page end with the words that this is all. */
  override onResume(isInit: boolean) {
    if (isInit) {
      this.list.current?.refresh();
    } else {
      super.onResume(isInit);
    }
  }

  protected override listSettings(): Partial<CommonListViewProps<DingtouTemplate>> {
    const {isSetting} = this.state;
    return {
      pageStart: 1,
      pageSize: 20,
      enablePullTofresh: !isSetting,
      enableFooterComponent: !isSetting,
      emptyMsg: '暂无模版',
    };
  }

  override renderPageTitle() {
    const {isSetting} = this.state;
    return (
      <Header
        title={isSetting ? '管理我的模版' : '我的模版'}
        canGoBack
        onLeftViewPress={() => this.closePage()}
        rightView={this.renderManageButton('取消', Images.shezhi)}
      />
    );
  }

  protected renderRow({templateName, gmtModified}: DingtouTemplate) {
    return (
      <View style={styles.row}>
        <Text style={styles.name} numberOfLines={1}>
          {templateName}
        </Text>
        <Text style={styles.time}>{gmtModified ? getDateShowText(gmtModified) : ''}</Text>
        {this.state.isSetting ? null : <Image source={Images.details} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 48, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  time: {fontSize: 12, color: Colors.gray_9FA9BA},
});
