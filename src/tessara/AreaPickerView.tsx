import {Component} from 'react';
import {StyleSheet, View} from 'react-native';
import {PickerView} from './PickerView';

type Props = {
  province?: string;
  city?: string;
  onAreaChange?: (province: string, city: string) => void;
};

/** `given` is the place that the owner last gave. The wheels move only when the owner gives another one. */
type State = {province: string; city: string; given: string};

// The table is loaded when a picker first opens, and not when the app starts.
const getAreas = (): Record<string, string> => require('./areas').areas;
const citiesOf = (province: string) => getAreas()[province]?.split(' ') ?? [];

/** The name if it is in the list, else the first one of the list. */
const oneOf = (names: string[], name?: string) => (name && names.includes(name) ? name : (names[0] ?? ''));

const placeOf = (province?: string, city?: string) => {
  const known = oneOf(Object.keys(getAreas()), province);
  return {province: known, city: oneOf(citiesOf(known), city)};
};

/** Two wheels: the provinces, and the cities of the one chosen. */
export class AreaPickerView extends Component<Props, State> {
  override state: State = {province: '', city: '', given: ''};

  static getDerivedStateFromProps({province = '北京', city = '北京'}: Props, state: State): State | null {
    const given = `${province} ${city}`;
    return given === state.given ? null : {given, ...placeOf(province, city)};
  }

  getCurrProvince() {
    return this.state.province;
  }

  getCurrCity() {
    return this.state.city;
  }

  private choose(province: string, city?: string) {
    const place = placeOf(province, city);
    this.setState(place);
    this.props.onAreaChange?.(place.province, place.city);
  }

  override render() {
    const {province, city} = this.state;
    return (
      <View style={styles.wheels}>
        {renderWheel(Object.keys(getAreas()), province, (chosen) => this.choose(chosen))}
        {renderWheel(citiesOf(province), city, (chosen) => this.choose(province, chosen))}
      </View>
    );
  }
}

const renderWheel = (list: string[], chosen: string, choose: (name: string) => void) => (
  <PickerView
    list={list}
    selectedIndex={list.indexOf(chosen)}
    itemWidth="50%"
    itemHeight={40}
    minfontSize={12}
    maxfontSize={14}
    itemTextColor="#828182"
    itemSelectedColor="#666666"
    onPickerSelected={choose}
  />
);

const styles = StyleSheet.create({wheels: {flexDirection: 'row'}});
