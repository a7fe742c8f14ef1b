/*
 * Shows a visitor at the top and, beneath, a paged list of their clues about one shared content.
 * The visitor is kept in state, so that a change reported by `watchVisitor` redraws the header;
 * the list depends on the ids in the page parameters instead. The header leads to the visitor, a
 * row to the trail of its clue.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {ClueRow} from '../../commonView/people/ClueRow';
import {
  type MarketingClue,
  marketingShareVisitorClueList,
  type ShareVisitor,
  shareVisitor,
} from '../../core/api/marketing';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {nameOf} from '../../core/people/nameOf';
import {openVisitor, watchVisitor} from '../../core/people/visitors';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Params = {
  visitor_id: Id;
  item: ShareVisitor;
  content_id: Id;
  /** If set, the list is only about this module of a morning report. */
  content_subtype: string;
};

/** What one visitor did with something that the manager shared. */
export class MarketingLeadsDetailPage extends BasePage<{visitor?: ShareVisitor}, Params> {
  override pageTitle = '营销线索';
  /**
   * The parameter goes through `shareVisitor` before it is used. If no visitor comes out, the
   * header is left out, but the list still loads, since it needs only the two ids.
   */
  override state = {visitor: shareVisitor(this.getParam('item'))};

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(
      watchVisitor(
        () => this.state.visitor,
        (visitor) => this.setState({visitor}),
      ),
    );
  }

  private request: ListRequest<MarketingClue> = (page, size, done) => {
    // Both ids are required. If one is missing, no request is sent and the list finishes as empty,
    // not as failed.
    const [contentId, visitorId] = [this.getParam('content_id', ''), this.getParam('visitor_id', '')];
    if (contentId && visitorId) {
      // An absent module is passed on as null, which asks for the clues of the whole content.
      const module = this.getParam('content_subtype') ?? null;
      marketingShareVisitorClueList(contentId, page, size, module, visitorId, done);
    } else {
      done(true, []);
    }
  };

  override renderPage() {
    const {visitor} = this.state;
    return (
      <View style={styles.page}>
        {visitor ? (
          <TouchableOpacity
            style={styles.visitor}
            accessibilityRole="link"
            onPress={() => openVisitor(this.push, visitor)}
          >
            <Avatar image={visitor.icon} size={40} />
            <Text style={styles.name} numberOfLines={1}>
              {nameOf(visitor)}
            </Text>
            <Image source={Images.gray_right_arrow} />
          </TouchableOpacity>
        ) : null}
        <CommonListView<MarketingClue>
          request={this.request}
          renderItem={({item}) => this.renderClue(item)}
          initRefresh
          pageStart={1}
          ItemSeparatorComponent={() => <View style={styles.separator} />}
          emptyMsg={'暂无访客数据\n快去分享资讯或产品吧~'}
        />
      </View>
    );
  }

  /**
   * The overrides follow the spread, so they win: a clue with action '3' and duration 40 is shown
   * as '0' and 0, while '1' stays '1'. The next page is given the original clue and not this
   * altered copy.
   */
  private renderClue(clue: MarketingClue) {
    return (
      <ClueRow
        // This list only tells whether the visitor has read or forwarded something, not for how long.
        clue={{...clue, action: clue.action === '1' ? '1' : '0', duration: 0}}
        showsPerson={false}
        isUnread={false}
        onPress={() => this.push('MarketingClueDetailsPage', {item: clue})}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  visitor: {
    height: 64,
    marginBottom: 10,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: Colors.white,
  },
  name: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  separator: {height: onePx, marginLeft: 56, backgroundColor: Colors.gray_EBEBEB},
});
