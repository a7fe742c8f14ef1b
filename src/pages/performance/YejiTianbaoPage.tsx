import {ScrollView, StyleSheet, View} from 'react-native';
import type {ReportIndicator} from '../../core/api/performance';
import {Colors} from '../../core/Colors';
import {onePx} from '../../tessara/ScreenMetrics';
import {IndicatorLabel} from './IndicatorList';
import {NumberField} from './NumberField';
import {ReportFormPage} from './ReportFormPage';

/** The report of one member of staff, by that member. */
export class YejiTianbaoPage<Params extends object = object> extends ReportFormPage<Params> {
  override renderPage() {
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {this.renderTopView()}
        {this.state.huibaoData?.map(this.renderInputItem) ?? this.renderPending()}
      </ScrollView>
    );
  }

  private renderInputItem = (indicator: ReportIndicator, place: number) => (
    <View key={indicator.index_id} style={styles.row}>
      <IndicatorLabel indicator={indicator} />
      <NumberField
        style={styles.field}
        placeholder="请输入"
        accessibilityLabel={indicator.name}
        value={indicator.value}
        onChange={(value) =>
          this.edit((indicators) => indicators.map((one, its) => (its === place ? {...one, value} : one)))
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingBottom: 30},
  row: {
    height: 56,
    marginHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  field: {width: 130, height: 55, padding: 0, fontSize: 16, textAlign: 'right', color: Colors.black_262626},
});
