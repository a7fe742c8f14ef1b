import {Keyboard} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Toast} from '../../../tessara/Toast';
import type {Done} from './AssetClientForm';

type ValueParams<Value> = {
  value: Value;
  save: (value: Value, done: Done) => void;
};

/** Edits one value of a client's record. The screen that opens it passes the function that saves the value. */
export abstract class ValueEditorPage<Value, State extends object, Params extends object = object> extends BasePage<
  State,
  ValueParams<Value> & Params
> {
  override asksOnWayBack = false;

  /** Closes the page once the value is saved. Until then it stays, with what was typed. */
  protected finish(value: Value, fault?: string) {
    Keyboard.dismiss();
    // After two quick taps the page would close twice, and take the form below it away as well.
    if (this.isLoading || !this.isResume) {
      return;
    }
    if (fault) {
      Toast.show(fault);
      return;
    }
    const save = this.getParam('save');
    if (typeof save !== 'function') {
      this.closePage();
      return;
    }
    this.showLoading(false);
    save(value, (isSucc) => {
      this.hideLoading();
      if (isSucc) {
        this.closePage();
      }
    });
  }
}
