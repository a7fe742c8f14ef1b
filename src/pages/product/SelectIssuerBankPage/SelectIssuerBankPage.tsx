import {StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {searchIssuer} from '../../../core/api/products';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import type {Issuer} from '../../../core/products/FilterType';
import {ID_OK, ID_RETURN} from '../../../core/StatIds';
import {deepCompare} from '../../../core/texts/json';
import {CommonListView, type ListDone} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {choicesOf, chosenIds, turnOver} from '../choices';
import {getFilterListConfig} from './getFilterListConfig';
import {BANK_ITEM_TYPE_COMMON, BANK_ITEM_TYPE_NORMAL, IssuerBankItem} from './IssuerBankItem';

type Params = {
  productTypeId: number;
  /** The names that are chosen so far. */
  selectedBanks: Issuer[];
  /** Gets those that are chosen in the end. */
  onIssuerBankPerform: (names: string[]) => void;
};

/** Where the issuers of a product filter are chosen. Only "确定" hands them to the filter. */
export class SelectIssuerBankPage extends SearchBasePage<{name: string}, Params> {
  private config = getFilterListConfig(this.getParam('productTypeId'));

  override pageTitle = this.config?.navationTitle ?? '';
  override listsAll = true;
  override rightTitle = '';
  override placeholder = this.getParam('placeholder', '搜索');
  override autoFocus = false;
  override asksOnWayBack = false;

  /** The chosen issuers by name. An issuer that is in the grid and in the list is chosen in both. */
  private choices = choicesOf(this.getParam('selectedBanks', []).map(String));
  private opened = chosenIds(this.choices);

  override hasUnsaved() {
    return !deepCompare(chosenIds(this.choices), this.opened);
  }

  private count(eventId?: string) {
    postEvent(eventId ?? '', this.config?.pageEventId);
  }

  override request(page: number, size: number, done: ListDone<{name: string}>) {
    if (this.config) {
      searchIssuer(this.config.productType, size * page, size, this.searchedWord, done);
    }
  }

  private select(name: string, eventId?: string) {
    this.choices = turnOver(this.choices, name);
    this.update();
    this.count(eventId);
  }

  private confirm = () => {
    if (!this.isResume) {
      return;
    }
    this.count(ID_OK);
    const names = chosenIds(this.choices);
    const most = this.config?.chooseLargeCount;
    if (most && names.length > most) {
      Toast.show(`最多选择${most}个`);
      return;
    }
    this.getParam('onIssuerBankPerform')?.(names);
    this.closePage();
  };

  override pressLeftBackIcon() {
    this.count(ID_RETURN);
    super.pressLeftBackIcon();
  }

  override renderRightView() {
    return <RightViewTextButton buttonText="确定" onButtonPress={this.confirm} />;
  }

  override renderContent() {
    if (!this.config) {
      return null;
    }
    return (
      <CommonListView<{name: string}>
        ref={(list) => {
          this.lv = list;
        }}
        initRefresh
        pageSize={20}
        enablePullTofresh={false}
        request={(page, size, done) => this.request(page, size, done)}
        renderItem={({item}) => this.renderIssuer(item, BANK_ITEM_TYPE_NORMAL, this.config?.secondEventId)}
        separatorColor={Colors.gray_E1E3EC}
        separatorMargin={15 * adjustScale}
        ListHeaderComponent={this.searchKeyWord.trim() ? null : this.renderHeader()}
        emptyView={renderSearchEmptyComponent(this.searchedWord, this.pageTitle)}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      />
    );
  }

  private renderHeader() {
    const {commonData = [], firstSectionTitle = '', secondSectionTitle = ''} = this.config ?? {};
    return (
      <>
        {commonData.length > 0 ? (
          <>
            <SectionTitle title={firstSectionTitle} />
            <View style={styles.grid}>
              {commonData.map((issuer) => this.renderIssuer(issuer, BANK_ITEM_TYPE_COMMON, this.config?.firstEventId))}
            </View>
          </>
        ) : null}
        <SectionTitle title={secondSectionTitle} />
      </>
    );
  }

  private renderIssuer(issuer: {name: string}, bankItemType: number, eventId?: string) {
    return (
      <IssuerBankItem
        key={issuer.name}
        bank={issuer}
        bankItemType={bankItemType}
        isSelected={this.choices.get(issuer.name) ?? false}
        onSelectedStateChanged={() => this.select(issuer.name, eventId)}
      />
    );
  }
}

const SectionTitle = ({title}: {title: string}) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  section: {
    height: 30,
    paddingLeft: 15 * adjustScale,
    justifyContent: 'center',
    backgroundColor: Colors.gray_F5F5F7,
  },
  title: {fontSize: 12 * adjustScale, color: Colors.gray_999999},
  grid: {
    paddingLeft: 15 * adjustScale,
    paddingVertical: 13,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 7.5 * adjustScale,
    rowGap: 13,
  },
});
