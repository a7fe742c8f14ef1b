import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ROUND_DELETE_WIDTH, RoundDeleteButton} from '../../../commonView/lists/RoundDeleteButton';
import {deleteMemorandum, queryMemorandumList, type ServiceMemo} from '../../../core/api/memos';
import {deleting} from '../../../core/asking/afterLost';
import {Colors} from '../../../core/Colors';
import {MEMOS_CHANGED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {type Id, isSameId} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {whileInSight} from '../../../core/whileInSight';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import type {RowMap} from '../../../tessara/SwipeListView';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {VoiceBar} from './VoiceBar';
import {VoicePlayer} from './VoicePlayer';

type Props = {
  client_id: Id;
  /** Called when the list has become empty, or is no longer empty. */
  onAddSerMemoIconChange: () => void;
  refreshFinish: () => void;
};

/** The manager's notes on a client. The page around them scrolls, and calls `refresh` and `loadMore`. */
export class ServiceMemoContent extends PageView<object, object, Props> {
  override isPage = false;

  private list = createRef<CommonListView<ServiceMemo>>();
  /** The memos that are being deleted. They stay in the list until the servers answer, and must not be deleted a second time. */
  private leaving = new Set<Id>();
  private player = new VoicePlayer(() => !this.isUnmount && this.list.current?.updateView());

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(whileInSight(this.props.navigation, () => () => this.player.stop()));
    this.listen(MEMOS_CHANGED, (client_id) => {
      const list = this.list.current;
      if (isSameId(client_id, this.props.client_id) && !list?.isIDLE()) {
        list?.refreshLoaded();
      }
    });
  }

  refresh() {
    this.list.current?.refresh();
  }

  loadMore() {
    this.list.current?.refresh(false, true);
  }

  hasData() {
    return this.list.current?.hasData() ?? false;
  }

  private tellChange = () => raiseEvent(MEMOS_CHANGED, this.props.client_id);

  /** Opens the form for a memo, or for a new one. */
  gotoAddSerMemoPage = (memo?: ServiceMemo) => {
    const {client_id} = this.props;
    const known = this.list.current?.getData().map(({id}) => id);
    this.push('AddServiceMemoPage', {client_id, memorandumItem: memo, known, callback: this.tellChange});
  };

  private request: ListRequest<ServiceMemo> = (page, size, done) => {
    const {client_id, refreshFinish, onAddSerMemoIconChange} = this.props;
    queryMemorandumList(client_id, page, size, (isSucc, memos) => {
      if (page === 1) {
        refreshFinish();
      }
      const hadData = this.hasData();
      if (done(isSucc, memos) && hadData !== this.hasData()) {
        onAddSerMemoIconChange();
      }
    });
  };

  private delete({id, voice = []}: ServiceMemo, index: number, rowMap: RowMap) {
    rowMap[index]?.closeRow();
    if (id === undefined || this.leaving.has(id)) {
      return;
    }
    this.leaving.add(id);
    deleting(deleteMemorandum(id), this.tellChange).then(({isSucc, data}) => {
      this.leaving.delete(id);
      if (!isSucc) {
        Toast.show(data);
        return;
      }
      if (voice.some((one) => this.player.isPlaying(one))) {
        // The button that stops it goes with the row.
        this.player.stop();
      }
      this.list.current?.removeIds([id]);
      this.props.onAddSerMemoIconChange();
      this.tellChange();
    });
  }

  override render() {
    return (
      <View style={styles.tab}>
        <CommonListView<ServiceMemo>
          ref={this.list}
          request={this.request}
          pageStart={1}
          scrollEnabled={false}
          enableFooterComponent
          useSwipeList
          rightOpenValue={-ROUND_DELETE_WIDTH}
          disableRightSwipe
          closeOnRowPress
          separatorHeight={12}
          separatorColor={Colors.gray_F5F5F7}
          keyExtractor={({id = ''}) => id}
          renderItem={({item}) => this.renderMemo(item)}
          renderHiddenItem={({item, index}, rowMap) => (
            <RoundDeleteButton onPress={() => this.delete(item, index, rowMap)} />
          )}
          emptyView={
            <View style={styles.empty}>
              <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={() => this.gotoAddSerMemoPage()}>
                <Image source={Images.ic_add_beiwang} />
                <Text style={styles.addText}>添加服务备忘</Text>
              </TouchableOpacity>
              <Text style={styles.note}>暂无备忘，点击添加</Text>
            </View>
          }
        />
      </View>
    );
  }

  private renderMemo(memo: ServiceMemo) {
    const {stage, date, remark_content, voice = []} = memo;
    return (
      <TouchableOpacity
        style={styles.memo}
        activeOpacity={0.9}
        accessibilityRole="link"
        onPress={() => this.gotoAddSerMemoPage(memo)}
      >
        <View style={styles.top}>
          <Text style={styles.stage}>{stage || '--'}</Text>
          <Text style={styles.note}>{date || '--'}</Text>
          <Image source={Images.gray_right_arrow} />
        </View>
        <Text style={[styles.content, !remark_content && styles.none]}>{remark_content || '还没有输入备忘内容'}</Text>
        {voice.length > 0 ? (
          <View style={styles.voices}>
            {voice.map((one) => (
              <VoiceBar
                key={one.voice_id}
                voice={one}
                isPlaying={this.player.isPlaying(one)}
                beside={90}
                onPress={() => this.player.toggle(one)}
              />
            ))}
          </View>
        ) : null}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  tab: {paddingTop: 12, paddingHorizontal: 10},
  memo: {padding: 12, borderRadius: 8, backgroundColor: Colors.white},
  top: {flexDirection: 'row', alignItems: 'center', gap: 8},
  stage: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  content: {marginTop: 10, fontSize: 14, lineHeight: 21, color: Colors.black_595959},
  none: {color: Colors.gray_BBBBBB},
  voices: {
    marginTop: 12,
    paddingTop: 12,
    gap: 8,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  empty: {paddingTop: 24, alignItems: 'center', gap: 12},
  add: {
    height: 48,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  addText: {fontSize: 15, color: Colors.blue_3377FF},
});
