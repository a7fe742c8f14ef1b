import {Component, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import type {Navigation} from '../../../core/navigation';
import {Text} from '../../../tessara/Text';

/** One thing to try by hand. A case gives its name, and draws itself in `renderCaseView`. */
export class TestCaseBase<State = object> extends Component<{navigation?: Navigation}, State> {
  caseName = '';

  renderCaseView(): ReactNode {
    return null;
  }

  override render() {
    return (
      <View style={styles.box}>
        <Text style={styles.name}>{this.caseName}Case</Text>
        {this.renderCaseView()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: {paddingHorizontal: 15, paddingVertical: 16, gap: 12, borderBottomWidth: 1, borderBottomColor: '#2DAD3A'},
  name: {fontSize: 20, fontWeight: 'bold', color: Colors.black_262626},
});
