import {Image, Pressable, StyleSheet, View} from 'react-native';
import {getModuleSequence, type UtilityMenuItem} from '../../../core/api/account';
import {GONGGE_CHANGE, GONGGE_CHOSEN, ORG_POWER_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {
  allTool,
  CAIFUGUANLI,
  defaultTool,
  MORE,
  nameTools,
  newTool,
  type ToolEntry,
} from '../../../core/HomeToolCatalog';
import {Images} from '../../../core/Images';
import {Logger} from '../../../core/Logger';
import {PageView} from '../../../core/PageView';
import {PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {KEY_LAST_TOOLS, saveValue} from '../../../core/StorageUtils';
import {checkModuleAuthorityAll} from '../../../core/session';
import {Text} from '../../../tessara/Text';
import {grantTools, toolsOf} from './toolOrder';

const MOST_TOOLS = 9;

/**
 * The answers that have come since the last refresh. The tools change when both `order` and `permissions` are there. `order` is
 * null if the present order stays; `isRead` tells that it came for a signed-in user.
 */
type Answers = {order?: UtilityMenuItem[] | null; isRead?: boolean; permissions?: Record<string, unknown>};

const restoredTools = () => {
  const tools = toolsOf(GlobalData.lastTools).slice(0, MOST_TOOLS);
  return tools.length > 0 ? tools : [...defaultTool];
};

/** The user's tools on the home tab. */
export class FirstPageToolGrid extends PageView<{items: ToolEntry[]; isOrgUser: boolean}> {
  override isPage = false;
  override state = {items: restoredTools(), isOrgUser: false};

  private answers: Answers = {};
  /** Whose tools it shows. */
  private userId = GlobalData.userInfo.userId;
  /**
   * Whether the grid shows default tools because the user's own ones aren't known yet. The user can't edit the tools then: the
   * edited defaults would be saved in place of their own.
   */
  private isStandIn = toolsOf(GlobalData.lastTools).length === 0;
  private hasOpenedNew = false;
  /** Whether the user has changed the tools since the server was asked for them. Its answer is out of date then. */
  private hasEdited = false;

  private askOrder = this.need(
    () => {
      this.hasEdited = false;
      return getModuleSequence();
    },
    ({utility_menu: order}) => this.hasEdited || this.take({order: order ?? null, isRead: isLogin()}),
    () => this.hasEdited || this.take({order: null}),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.listen(ZAOBAO_HEAD_TITLE_CHANGE, () => this.refresh());
    this.listen(GONGGE_CHOSEN, this.callBackResult);
    this.listen(ORG_POWER_CHANGE, () => this.take({permissions: GlobalData.orgFuctionList ?? {}}));
  }

  override onResume(isInit: boolean) {
    if (!isInit && this.hasOpenedNew) {
      this.hasOpenedNew = false;
      this.forceUpdate();
    }
  }

  refresh() {
    this.answers = {};
    this.askOrder();
    checkModuleAuthorityAll(() => {});
  }

  private take(answer: Answers) {
    const {order, permissions} = Object.assign(this.answers, answer);
    if (order !== undefined && permissions) {
      this.apply(order, permissions);
    }
  }

  /** Changes the tools here and wherever else the app shows them, and stores them for its next start. */
  private apply(order: UtilityMenuItem[] | null, permissions: Record<string, unknown>) {
    if (order) {
      nameTools(Object.fromEntries(order.map(({code, name}) => [code, name])));
    }
    grantTools(permissions);
    GlobalData.isVipZinxunFilter = Boolean(permissions.NEWS);

    const {userId} = GlobalData.userInfo;
    const isSameUser = userId === this.userId;
    const ownTools = isSameUser ? this.state.items.filter((tool) => tool !== MORE) : defaultTool;
    this.isStandIn = !this.answers.isRead && (this.isStandIn || !isSameUser);
    this.userId = userId;

    const tools = order ? toolsOf(order) : ownTools;
    const items = tools.filter((tool) => allTool.includes(tool)).slice(0, MOST_TOOLS);
    const isOrgUser = Boolean(permissions.INST);
    const data = this.isStandIn ? undefined : [...items];
    GlobalData.ownTools = data;
    raiseEvent(GONGGE_CHANGE, {data, isOrgUser});
    if (data) {
      saveValue(KEY_LAST_TOOLS, JSON.stringify(data));
    }
    this.setState({items: [...items, MORE], isOrgUser});
  }

  /** Takes the list that the user has put together on the page with all tools. */
  callBackResult = (list: ToolEntry[]) => {
    Logger.log('callBackResult', JSON.stringify(list));
    const items = list.filter(({code}) => code !== MORE.code);
    this.hasEdited = true;
    this.answers.order = null;
    GlobalData.ownTools = items;
    saveValue(KEY_LAST_TOOLS, JSON.stringify(items));
    this.setState({items: [...items, MORE]});
  };

  private isNew(tool: ToolEntry) {
    const isUnopened = (GlobalData.localData as Record<string, unknown>)[tool.isFirstOpenKey] === true;
    return newTool.includes(tool) && isUnopened && !(tool === CAIFUGUANLI && this.state.isOrgUser);
  }

  private press(tool: ToolEntry) {
    this.hasOpenedNew = this.isNew(tool);
    if (tool === MORE) {
      // While nobody is signed in, the tools are those of the last user, and another one may sign in on the way there.
      const areOwn = !this.isStandIn && isLogin() && this.userId === GlobalData.userInfo.userId;
      const items = areOwn ? this.state.items : undefined;
      this.gotoPage('AllGongGePage', {items}, true);
      if (this.isStandIn) {
        this.askOrder();
      }
    } else {
      this.gotoPage(tool.toolPage, null, tool.needLogin);
    }
    this.postEvent(tool.eventId, PAGE_VENTARO_INDEX);
  }

  override render() {
    return (
      <View style={styles.grid}>
        {this.state.items.map((tool) => (
          <Pressable
            key={tool.code}
            style={({pressed}) => [styles.tile, pressed && styles.pressed]}
            onPress={() => this.press(tool)}
            accessibilityRole="button"
          >
            <View style={styles.iconBox}>
              <Image source={Images[tool.icon]} style={styles.icon} />
            </View>
            <Text style={styles.name} numberOfLines={1}>
              {tool.toolName}
            </Text>
            {this.isNew(tool) ? <Image source={Images.icon_new} style={styles.badge} /> : null}
          </Pressable>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  grid: {marginTop: 10, flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#ffffff'},
  // A little less than 20%. If a fifth of the width were rounded up, only four tiles would fit in a row.
  tile: {width: '19.9%', height: 75, paddingTop: 8, alignItems: 'center'},
  pressed: {opacity: 0.6},
  iconBox: {height: 25, justifyContent: 'center'},
  icon: {width: 25, height: 25, resizeMode: 'contain'},
  name: {marginTop: 10, fontSize: 13, color: '#323232'},
  badge: {position: 'absolute', top: 2, right: 12, width: 24, height: 12, resizeMode: 'contain'},
});
