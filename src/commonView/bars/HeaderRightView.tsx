import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** For the `rightViewContainerStyle` of a title bar, with one of the views below as its `rightView`. */
export const headerRightViewStyles = StyleSheet.create({
  rightViewWithTwoButtonContainer: {right: 8, width: 70 * adjustScale, height: 44, flexDirection: 'row'},
  rightViewWithOnceButtonContainer: {right: 8, width: 35 * adjustScale, height: 44, flexDirection: 'row'},
});

type LeftButton = {
  leftIcon?: ImageSourcePropType;
  /** Names the icon to users who can't see it. */
  leftLabel: string;
  onLeftButtonPress?: () => void;
};

type TwoButtons = LeftButton & {
  rightIcon?: ImageSourcePropType;
  rightLabel: string;
  onRightButtonPress?: () => void;
};

export const RightViewWithTwoButton = ({rightIcon, rightLabel, onRightButtonPress, ...left}: TwoButtons) => (
  <View style={styles.row}>
    <RightViewWithOneButton {...left} />
    {renderIcon(36, rightIcon, rightLabel, onRightButtonPress)}
  </View>
);

type SearchAndFilter = {onSearch: () => void; onFilter: () => void; isFiltered: boolean};

/** For a list that can be searched and filtered. The second icon tells that some rows are left out. */
export const SearchAndFilterButtons = ({onSearch, onFilter, isFiltered}: SearchAndFilter) => (
  <RightViewWithTwoButton
    leftIcon={Images.searchButton}
    leftLabel="搜索"
    onLeftButtonPress={onSearch}
    rightIcon={isFiltered ? Images.filterSelected : Images.filterimg}
    rightLabel="筛选"
    onRightButtonPress={onFilter}
  />
);

export const RightViewWithOneButton = ({leftIcon, leftLabel, onLeftButtonPress}: LeftButton) =>
  renderIcon(34, leftIcon, leftLabel, onLeftButtonPress);

const renderIcon = (width: number, icon: ImageSourcePropType | undefined, label: string, onPress?: () => void) => {
  const place = [styles.icon, {width: width * adjustScale}];
  return icon ? (
    <TouchableOpacity style={place} accessibilityRole="button" accessibilityLabel={label} onPress={onPress}>
      <Image source={icon} />
    </TouchableOpacity>
  ) : (
    <View style={place} />
  );
};

type TextButton = {buttonText: string; onButtonPress?: () => void; disabled?: boolean};

export const RightViewTextButton = ({buttonText, onButtonPress, disabled = false}: TextButton) => (
  <TouchableOpacity
    style={styles.textButton}
    disabled={disabled}
    accessibilityRole="button"
    accessibilityState={{disabled}}
    onPress={onButtonPress}
  >
    <Text style={[styles.text, disabled && styles.disabled]}>{buttonText}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  icon: {height: 44, alignItems: 'center', justifyContent: 'center'},
  // Without `flex`: the title bar takes its width from the text, and on a phone a part that grows would count as nothing.
  textButton: {height: 44, justifyContent: 'center'},
  text: {fontSize: 16, color: Colors.blue_1379FF},
  disabled: {opacity: 0.4},
});
