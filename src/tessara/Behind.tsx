import {Component, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type Props = {children: ReactNode};

/**
 * What a dialog without a window of its own may lie over. Screen readers must not read on behind the dialog, nor press what lies
 * there. On phones, `aria-modal` doesn't keep them from it, so this is hidden from them meanwhile.
 */
export class Behind extends Component<Props, {isCovered: boolean}> {
  override state = {isCovered: false};

  override render() {
    const {isCovered} = this.state;
    return (
      // If the framework could leave this view out while nothing is hidden, it would take all views inside out of the window and
      // put them back, and lists would lose their place.
      <View
        style={styles.fill}
        collapsable={false}
        accessibilityElementsHidden={isCovered}
        importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      >
        {this.props.children}
      </View>
    );
  }
}

const styles = StyleSheet.create({fill: {flex: 1}});
