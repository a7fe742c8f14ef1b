/*
 * Lists the visitors behind one shared content, either the readers or the forwarders, depending on
 * the tab prop. The parent calls show when the tab comes up, and that can refresh the list, which
 * calls request. For a tab by module, request first loads the modules and then the visitors of the
 * first one; otherwise it loads visitors directly. The chosen module lives in the state, where the
 * heading, the request and the detail page's parameters read it, so a change of module must reach
 * the state before the list reloads.
 */
import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {ContentLine} from '../../../commonView/people/ContentLine';
import {CountFigure} from '../../../commonView/people/CountFigure';
import {
  marketingShareSubtypeList,
  marketingShareVisitorList,
  type SharedContent,
  type ShareModule,
  type ShareVisitor,
} from '../../../core/api/marketing';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {nameOf} from '../../../core/people/nameOf';
import {watchVisitors} from '../../../core/people/visitors';
import {PAGE_VENTARO_YXZS_FENXIANGXIANGQING} from '../../../core/StatIds';
import {translateCutRMB} from '../../../core/texts/money';
import {getTimeCount, getTimeDiff} from '../../../core/texts/relativeTimes';
import {CommonListView, type ListDone, type ListRequest} from '../../../tessara/CommonListView';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ModuleDialog} from './ModuleDialog';

export const READ = 0;
export const FORWARDED = 1;

export type ShareTab = {
  title: string;
  type: typeof READ | typeof FORWARDED;
  /** Whether the tab shows the visitors of only one module of a morning report at a time. */
  isByModule?: boolean;
  /** The statistics' event for a tap on the tab. `visitorEventId` is the one for a tap on a visitor. */
  eventId: string;
  visitorEventId: string;
};

type Props = {content: SharedContent; tab: ShareTab};

/**
 * In a tab by module, module stays undefined until the first visitors have loaded, and the
 * heading, which is the way into the dialog, is not drawn until then. In the other tabs neither
 * field is changed.
 */
type State = {modules: ShareModule[]; module?: ShareModule};

/** Who read or forwarded something that the manager shared. */
export class CurrentPageListView extends BasePage<State, object, Props> {
  override isPage = false;
  override state: State = {modules: []};

  private list = createRef<CommonListView<ShareVisitor>>();
  private dialog = createRef<ModuleDialog>();

  override getPageName() {
    return PAGE_VENTARO_YXZS_FENXIANGXIANGQING;
  }

  override componentDidMount() {
    super.componentDidMount();
    // The ref is read inside the function, so the watcher gets the list as it is at the time of
    // the call, or null when there is none.
    this.whenGone(watchVisitors(() => this.list.current));
  }

  /** Called when the tab is shown. A list by modules starts with the first module each time. */
  show() {
    // Other tabs refresh here just while they are empty, so returning to one keeps its rows.
    if (this.props.tab.isByModule || this.list.current?.isListEmpty()) {
      this.list.current?.refresh(true);
    }
  }

  private request: ListRequest<ShareVisitor> = (page, size, done, _rows, isShown) => {
    const {module} = this.state;
    // Without a chosen module there is nothing to ask visitors for, which also covers a retry
    // after the modules failed to load. When isShown is not set, a module already in the state is
    // kept.
    if (this.props.tab.isByModule && (isShown || !module)) {
      this.loadModules(size, done);
    } else {
      this.loadVisitors(page, size, module, done);
    }
  };

  /**
   * Two calls answer one list request: the modules, then page 1 of the first module's visitors.
   * The list's done waits for the second call, unless the modules fail or there are none.
   */
  private loadModules(size: number, done: ListDone<ShareVisitor>) {
    marketingShareSubtypeList(this.props.content.content_id, (isSucc, modules) => {
      if (!isSucc) {
        // On failure modules holds the message, not an array, so the code must leave before the
        // destructuring below.
        if (done(false)) {
          Toast.show(modules);
        }
        return;
      }
      const [module] = modules;
      // The heading must not change before the visitors below it have come.
      const take: ListDone<ShareVisitor> = (hasVisitors, ...answer) => {
        const isTaken = done(hasVisitors, ...answer);
        // An answer that the list turns down, or a failed one, leaves the heading as it was.
        if (isTaken && hasVisitors) {
          this.setState({modules, module});
        }
        return isTaken;
      };
      if (module) {
        this.loadVisitors(1, size, module, take);
      } else {
        // A report without modules counts as a success with no rows. The state's module becomes
        // undefined, so no heading is drawn.
        take(true, []);
      }
    });
  }

  private loadVisitors(page: number, size: number, module: ShareModule | undefined, done: ListDone<ShareVisitor>) {
    const {content, tab} = this.props;
    marketingShareVisitorList(content.content_id, page, size, module?.content_subtype, tab.type, done);
  }

  private choose = (module: ShareModule) =>
    this.setState({module}, () => {
      // request reads the module from the state. Started before the state had changed, it would
      // load the previous module's visitors under the new heading. If the load fails, the module
      // stays chosen, so a retry asks for the same one.
      this.list.current?.startAnew();
    });

  private open(visitor: ShareVisitor) {
    const {content, tab} = this.props;
    this.postEvent(tab.visitorEventId);
    this.push('MarketingLeadsDetailPage', {
      visitor_id: visitor.id,
      item: visitor,
      content_id: content.content_id,
      content_subtype: this.state.module?.content_subtype,
    });
  }

  override renderPage() {
    const {modules, module} = this.state;
    return (
      <View style={styles.page}>
        {module ? (
          <TouchableOpacity
            style={styles.module}
            accessibilityRole="button"
            accessibilityHint="选择模块"
            onPress={() => this.dialog.current?.show()}
          >
            <View style={styles.moduleName}>
              <ContentLine description={module.content_subtype_desc} />
            </View>
            <Image source={Images.icon_down} />
          </TouchableOpacity>
        ) : null}
        <CommonListView<ShareVisitor>
          ref={this.list}
          request={this.request}
          renderItem={({item}) => this.renderVisitor(item)}
          keyExtractor={({id}) => id}
          pageStart={1}
          pageSize={20}
          emptyMsg="暂无访客数据"
        />
        <ModuleDialog ref={this.dialog} useModal modules={modules} onChoose={this.choose} />
      </View>
    );
  }

  private renderVisitor(visitor: ShareVisitor) {
    const {icon, total_view, total_forward, duration, last_access_time} = visitor;
    const latest = getTimeDiff(last_access_time) || '--';
    return (
      <TouchableOpacity style={styles.visitor} accessibilityRole="link" onPress={() => this.open(visitor)}>
        <View style={styles.who}>
          <Avatar image={icon} size={32} />
          <Text style={styles.name} numberOfLines={1}>
            {nameOf(visitor)}
          </Text>
          <Image source={Images.gray_right_arrow} />
        </View>
        <View style={styles.figures}>
          {this.props.tab.type === READ ? (
            <>
              <CountFigure size={15} align="flex-start" label="浏览次数" value={translateCutRMB(total_view)} />
              <CountFigure size={15} label="访问时长" value={getTimeCount(duration)} />
              <CountFigure size={15} align="flex-end" label="最近浏览" value={latest} />
            </>
          ) : (
            <>
              <CountFigure size={15} align="flex-start" label="转发次数" value={total_forward} />
              <CountFigure size={15} align="flex-end" label="最近转发" value={latest} />
            </>
          )}
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  module: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.white,
  },
  moduleName: {flex: 1},
  visitor: {padding: 16, gap: 12, backgroundColor: Colors.white},
  who: {flexDirection: 'row', alignItems: 'center', gap: 10},
  name: {flex: 1, fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  figures: {flexDirection: 'row'},
});
