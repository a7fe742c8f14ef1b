/*
 * Shows the issuers picked so far, or products in their place, as chips that can be deleted one by
 * one. Nothing is typed or added here: the search bar is just a button, and `onSearch` leaves it
 * to the owner to open a picker. A deletion goes up as a new array, and the one passed in stays as
 * it was.
 */
import {Image, Pressable, StyleSheet} from 'react-native';
import {TickChip} from '../../../commonView/labels/TickChip';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Issuer} from '../../../core/products/FilterType';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {FilterSection} from './FilterSection';

type Props = {
  title: string;
  issuers: Issuer[];
  /** Set where products are chosen in place of issuers: "fund", "bond" or "stock". Their longer names need wider chips. */
  ptype?: string;
  onSearch: () => void;
  onChange: (issuers: Issuer[]) => void;
};

/**
 * The padding above the chips is added only if there are some, so an empty list leaves no extra
 * gap below the search bar.
 */
export const IssuerFilterSection = ({title, issuers, ptype, onSearch, onChange}: Props) => (
  <FilterSection
    title={title}
    chipsStyle={issuers.length > 0 && styles.chips}
    top={
      <Pressable style={styles.search} onPress={onSearch} accessibilityRole="button">
        <Image source={Images.yxzs_sousuo} style={styles.magnifier} />
        <Text style={styles.hint}>搜索</Text>
      </Pressable>
    }
  >
    {issuers.map((issuer, i) => {
      const text = textOf(issuer);
      // The cross is the only part that gets a press handler. Deleting compares products by
      // identity but names by value, so a name that is listed twice would disappear altogether.
      return (
        <TickChip
          key={i}
          text={text}
          isChosen
          style={[styles.chip, ptype !== undefined && (ptype === 'stock' ? styles.half : styles.whole)]}
        >
          <Pressable
            style={styles.delete}
            onPress={() => onChange(issuers.filter((other) => other !== issuer))}
            accessibilityRole="button"
            aria-label={`删除${text}`}
          >
            <Image source={Images.close} style={styles.cross} />
          </Pressable>
        </TickChip>
      );
    })}
  </FilterSection>
);

/**
 * An issuer is a plain name, while a product has a code too: 江澜酒业 with the code 600519 becomes
 * 江澜酒业(600519).
 */
const textOf = (issuer: Issuer) => (typeof issuer === 'string' ? issuer : `${issuer.name}(${issuer.code})`);

/**
 * At a scale of 1, two `half` chips and the gap of 7.5 between them take 2 × 168.75 + 7.5 = 345.
 * `whole` has a right margin because the box around the chips is padded only at the left.
 */
const styles = StyleSheet.create({
  search: {
    height: 36,
    marginHorizontal: 15 * adjustScale,
    paddingLeft: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 4,
    backgroundColor: Colors.gray_F5F5F7,
  },
  magnifier: {width: 16, height: 16},
  hint: {marginLeft: 6, fontSize: 14, color: Colors.gray_999999},
  chips: {paddingTop: 13},
  chip: {justifyContent: 'space-between', paddingLeft: 10},
  half: {width: 168.75 * adjustScale},
  whole: {width: '100%', flexShrink: 1, marginRight: 15 * adjustScale},
  delete: {width: 26, height: 36, alignItems: 'center', justifyContent: 'center'},
  cross: {width: 12, height: 12},
});
