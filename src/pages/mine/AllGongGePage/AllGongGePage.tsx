import {createRef} from 'react';
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {setMoudleSequence} from '../../../core/api/account';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GONGGE_CHANGE, GONGGE_CHOSEN} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {allTool, type ToolEntry, TypeArray} from '../../../core/HomeToolCatalog';
import {ID_BIANJI, PAGE_VENTARO_MORE} from '../../../core/StatIds';
import {Header} from '../../../tessara/Header';
import {StickyTop} from '../../../tessara/StickyTop';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {MOST_TOOLS, MyGongGeView} from './MyGongGeView';
import {COLUMNS, TILE_HEIGHT, ToolTile} from './ToolTile';

type State = {
  /** The user's tools in their order. Undefined as long as it isn't known which they are. */
  chosen?: ToolEntry[];
  isEditing: boolean;
};

/** Takes out what isn't a tool of the catalogue: the home tab's list ends with the entry "更多", which opens this screen. */
const inCatalogue = (tools: unknown): ToolEntry[] | undefined =>
  Array.isArray(tools) ? tools.filter((tool) => allTool.includes(tool)) : undefined;

const codesOf = (tools: ToolEntry[] = []) => tools.map(({code}) => code).join();

type Params = {
  /** The tools on the home tab. */
  items: ToolEntry[];
};

/** Every tool of the app, and which of them the user wants on the home tab. */
export class AllGongGePage extends BasePage<State, Params> {
  override state: State = {chosen: inCatalogue(this.getParam('items') ?? GlobalData.ownTools), isEditing: false};
  override asksOnWayBack = false;

  /** The tools as they were last saved. "取消" returns to them. */
  private saved = this.state.chosen;
  private catalogue = createRef<ScrollView>();

  override componentDidMount() {
    super.componentDidMount();
    this.listen(GONGGE_CHANGE, ({data}) => this.take(data));
    // A push message may have opened this screen a second time, and the user has chosen other tools there.
    this.listen(GONGGE_CHOSEN, (tools) => this.take(tools));
  }

  private take(tools?: ToolEntry[]) {
    this.saved = inCatalogue(tools) ?? this.saved;
    // Drawn anew in any case, as the user may have got permissions for more tools.
    this.setState(({chosen, isEditing}) => ({chosen: isEditing ? chosen : this.saved}));
  }

  override getPageName() {
    return PAGE_VENTARO_MORE;
  }

  /** If the user has opened a new tool, it must lose its badge now. */
  override onResume(isInit: boolean) {
    if (!isInit) {
      this.forceUpdate();
    }
  }

  override hasUnsaved() {
    const {isEditing, chosen} = this.state;
    return isEditing && codesOf(chosen) !== codesOf(this.saved);
  }

  private startEditing = () => {
    if (this.state.chosen) {
      this.setState({isEditing: true});
    }
  };

  private pressEdit = () => {
    this.catalogue.current?.scrollTo({y: 0});
    this.startEditing();
    this.postEvent(ID_BIANJI);
  };

  private cancel = () => this.setState({chosen: this.saved, isEditing: false});

  private save = () => {
    const {chosen = []} = this.state;
    askBlocking(
      this,
      () => setMoudleSequence(chosen),
      () => {
        this.saved = chosen;
        this.setState({isEditing: false});
        // An event, as a push message may have opened this screen, or a login has put another grid on the home tab.
        raiseEvent(GONGGE_CHOSEN, [...chosen]);
      },
    );
  };

  private press = (tool: ToolEntry) => {
    const {chosen = [], isEditing} = this.state;
    if (!isEditing) {
      this.open(tool);
    } else if (chosen.includes(tool)) {
      this.setState({chosen: chosen.filter((one) => one !== tool)});
    } else if (chosen.length < MOST_TOOLS) {
      this.setState({chosen: [...chosen, tool]});
    } else {
      Toast.show(`最多添加${MOST_TOOLS}个`);
    }
  };

  private open(tool: ToolEntry) {
    if (tool.toolPage) {
      this.gotoPage(tool.toolPage, null, tool.needLogin);
    } else {
      Toast.show('该功能即将上线');
    }
    this.postEvent(tool.eventId);
  }

  override renderPageTitle() {
    const {chosen, isEditing} = this.state;
    return isEditing ? (
      <Header
        title="编辑"
        leftView={<Text style={styles.cancel}>取消</Text>}
        onLeftViewPress={this.cancel}
        rightView={<BarButton text="完成" onPress={this.save} />}
      />
    ) : (
      <Header
        title="全部功能"
        canGoBack
        onLeftViewPress={() => this.closePage()}
        rightView={chosen ? <BarButton text="编辑" onPress={this.pressEdit} /> : null}
      />
    );
  }

  override renderPage() {
    const {chosen = [], isEditing} = this.state;
    return (
      <View style={styles.page}>
        <MyGongGeView
          tools={chosen}
          isEditing={isEditing}
          onPress={this.press}
          onLift={this.startEditing}
          onReorder={(tools) => this.setState({chosen: tools})}
        />
        <View style={styles.gap} />
        <ScrollView
          ref={this.catalogue}
          style={styles.page}
          contentContainerStyle={styles.content}
          stickyHeaderIndices={TypeArray.map((_, index) => index * 2)}
        >
          {TypeArray.flatMap(({title, data}) => [
            <StickyTop key={title}>
              <Text style={styles.heading}>{title}</Text>
            </StickyTop>,
            <View key={`${title} tools`} style={styles.tools}>
              {data.flat().map((tool) => this.renderSectionItem(tool))}
            </View>,
          ])}
        </ScrollView>
      </View>
    );
  }

  private renderSectionItem(tool: ToolEntry) {
    const {chosen, isEditing} = this.state;
    const change = chosen?.includes(tool) ? 'delete' : 'add';
    return (
      <Pressable
        key={tool.code}
        style={({pressed}) => [styles.tool, pressed && styles.pressed]}
        accessibilityRole="button"
        aria-selected={isEditing ? change === 'delete' : undefined}
        onPress={() => this.press(tool)}
        onLongPress={this.startEditing}
      >
        <ToolTile tool={tool} change={isEditing ? change : undefined} />
      </Pressable>
    );
  }
}

const BarButton = ({text, onPress}: {text: string; onPress: () => void}) => (
  <Pressable style={styles.barButton} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.barText}>{text}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  gap: {height: 10, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingBottom: 24},
  heading: {
    height: 44,
    paddingHorizontal: 16,
    lineHeight: 44,
    fontSize: 16,
    fontWeight: '500',
    color: Colors.black_262626,
    backgroundColor: Colors.white,
  },
  tools: {flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 16},
  // It grows to its share of the row. A row that begins with whole shares may lose its last one, as widths are rounded.
  tool: {
    flexGrow: 1,
    flexBasis: `${99 / COLUMNS}%`,
    maxWidth: `${100 / COLUMNS}%`,
    height: TILE_HEIGHT,
    marginBottom: 10,
  },
  pressed: {opacity: 0.6},
  cancel: {paddingLeft: 16, fontSize: 17, color: Colors.black_262626},
  barButton: {height: 44, justifyContent: 'center'},
  barText: {fontSize: 17, color: Colors.blue_3377FF},
});
