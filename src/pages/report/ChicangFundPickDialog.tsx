import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ScrollingSheet} from '../../commonView/sheets/ScrollingSheet';
import {SheetTitle} from '../../commonView/sheets/SheetTitle';
import type {ChicangItem} from '../../core/api/reports';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {BaseDialog} from '../../tessara/BaseDialog';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  title: string;
  data: ChicangItem[];
  /** Without it, the funds have no delete button. */
  onDelete?: (fund: {name: string; code: string}) => void;
};

const ROW_HEIGHT = 56;

/** A sheet with the chosen funds. */
export class ChicangFundPickDialog extends BaseDialog<Props> {
  override renderChildren() {
    const {title, data, onDelete} = this.props;
    return (
      <ScrollingSheet>
        <SheetTitle title={title} height={48} onClose={() => this.hide()} />
        <ScrollView>
          {data.map(({hold_product_code: code, hold_product_name: name}) => (
            <View key={code} style={styles.row}>
              <View style={styles.fund}>
                <Text style={styles.name} numberOfLines={1}>
                  {name}
                </Text>
                <Text style={styles.code}>{code}</Text>
              </View>
              {onDelete ? (
                <TouchableOpacity
                  style={styles.delete}
                  accessibilityRole="button"
                  accessibilityLabel={`删除${name}`}
                  onPress={() => onDelete({name, code})}
                >
                  <Image source={Images.ic_delete} />
                </TouchableOpacity>
              ) : null}
            </View>
          ))}
        </ScrollView>
      </ScrollingSheet>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    marginLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  fund: {flex: 1, gap: 2, paddingRight: 16},
  name: {fontSize: 15, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_999999},
  delete: {width: 56, height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center'},
});
