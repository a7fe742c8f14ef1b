import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

/** A screen whose entries go back to where it was opened once they are finished. Whoever leaves before is asked. */
export abstract class HandBackPage<State extends object, Params extends object> extends BasePage<State, Params> {
  protected doneText = '完成';

  /** Checks the entries, and hands them back. */
  protected abstract finish(): void;

  /** There is nothing to edit. */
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
