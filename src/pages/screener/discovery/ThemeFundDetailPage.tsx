import {Pressable, StyleSheet, View} from 'react-native';
import {nextOrder, SORT_TYPE_DES, SortCell, type SortOrder} from '../../../commonView/SortCell';
import {queryThemeFund, type ThemeFund} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {figureOf} from '../../../core/money';
import {jumpFundDetail} from '../../../core/productDetails';
import {onePx} from '../../../core/ScreenMetrics';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Text} from '../../../tessara/Text';
import {DropdownHeading, DropdownPage, headingStyles, PanelOptions} from './DropdownPage';
import {DateTypeArr, ThemeFigures, WEEK} from './themes';

const PAGE_SIZE = 15;

type State = {date: number; sort: 'invest_ratio' | 'yield'; order: SortOrder};

type ByPeriod = Partial<Record<string, number>>;

const percent = (value: number | undefined) => (value === undefined ? '--' : `${value.toFixed(2)}%`);

/** A theme, and the funds that follow it. */
export class ThemeFundDetailPage extends DropdownPage<ThemeFund, State> {
  override pageTitle = '主题详情';
  override pageSubTitle = this.getParam('title', '');
  override state: State & {open?: string} = {
    date: this.getParam('dateType', WEEK),
    sort: 'invest_ratio',
    order: SORT_TYPE_DES,
  };

  private version = '';

  private request: ListRequest = (page, _rows, done) => {
    const {date, sort, order} = this.state;
    const direction = order === SORT_TYPE_DES ? 1 : 0;
    queryThemeFund(
      this.getParam('theme_code', ''),
      page,
      PAGE_SIZE,
      direction,
      sort,
      date,
      this.version,
      (isSucc, answer) => {
        if (isSucc) {
          this.version = answer.version || this.version;
        }
        done(isSucc, isSucc ? (answer.theme_funds ?? []) : undefined);
      },
    );
  };

  private renderSort(title: string, sort: State['sort']) {
    const {sort: current, order} = this.state;
    return (
      <SortCell
        title={title}
        order={current === sort ? order : null}
        style={headingStyles.cell}
        textStyle={styles.sort}
        onPress={() => this.reload({sort, order: nextOrder(current === sort ? order : null)})}
      />
    );
  }

  override renderPage() {
    const {date, open} = this.state;
    const {type = ''} = DateTypeArr[date] ?? {};
    if (!this.getParam('theme_code')) {
      return null;
    }
    return (
      <>
        <View style={styles.card}>
          <ThemeFigures
            name={this.pageSubTitle}
            change={this.getParam<ByPeriod>('themeChangeData', {})[type]}
            inflow={this.getParam<ByPeriod>('capitalInflowData', {})[type]}
          />
        </View>
        <View style={headingStyles.row}>
          <DropdownHeading
            title={DateTypeArr[date]?.title ?? ''}
            isOpen={open === 'date'}
            onPress={() => this.toggle('date')}
          />
          {this.renderSort('投资比例', 'invest_ratio')}
          {this.renderSort('收益率', 'yield')}
        </View>
        {this.renderBelow(
          <CommonListView<ThemeFund>
            ref={this.list}
            request={this.request}
            renderItem={({item}) => this.renderFund(item)}
            initRefresh
            pageStart={1}
            pageSize={PAGE_SIZE}
            enablePullTofresh={false}
            separatorHeight={0}
            emptyMsg="暂无相关内容"
          />,
          <PanelOptions
            titles={DateTypeArr.map(({title}) => title)}
            chosen={date}
            onChoose={(place) => this.reload({date: place})}
          />,
        )}
      </>
    );
  }

  private renderFund({fund_code, fund_name, fund_ratio, yield: gain}: ThemeFund) {
    const {text, color} = figureOf(gain?.toFixed(2), {neutral: Colors.black_262626});
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={() => jumpFundDetail(this.push, '非货币', fund_code, fund_name)}
      >
        <View style={styles.fund}>
          <Text style={styles.name} numberOfLines={2}>
            {fund_name}
          </Text>
          <Text style={styles.code}>{fund_code}</Text>
        </View>
        <Text style={styles.figure}>{percent(fund_ratio)}</Text>
        <Text style={[styles.figure, {color}]}>{text}</Text>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  card: {padding: 12, paddingHorizontal: 16, backgroundColor: Colors.gray_F5F5F7},
  sort: {fontSize: 13, color: Colors.black_262626},
  row: {
    minHeight: 64,
    paddingVertical: 10,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  fund: {flex: 1.1, gap: 4},
  name: {fontSize: 14, lineHeight: 18, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  figure: {flex: 1, fontSize: 15, textAlign: 'center', color: Colors.black_262626},
});
