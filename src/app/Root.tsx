import {Component} from 'react';
import {View} from 'react-native';
import settings from '../core/settings';
import {Lazy} from './Lazy';
export class Root extends Component {
  override render() {
    return (
      <View style={{paddingTop: 100}}>
        <View accessibilityLabel={settings.apiHostTest} />
        <Lazy />
      </View>
    );
  }
}
