import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

/**
 * A form that hands its entries back to the screen that has opened it, when the user presses the button at the top right. If the
 * user leaves in another way, it asks first.
 */
export abstract class HandBackPage<State extends object, Params extends object> extends BasePage<State, Params> {
  protected doneText = '完成';

  /** Checks the entries, and hands them back. */
  protected abstract finish(): void;

  /** Whether there is nothing to edit. Then there is no button. */
  protected get isEmpty() {
    return false;
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '确定离开当前页面？', '离开', '继续完善', leave);
  }

  override renderRightView(): ReactNode {
    return this.isEmpty ? null : (
      <TouchableOpacity style={styles.done} accessibilityRole="button" onPress={() => this.finish()}>
        <Text style={styles.text}>{this.doneText}</Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  done: {height: 44, justifyContent: 'center'},
  text: {fontSize: 16, color: Colors.blue_3377FF},
});
