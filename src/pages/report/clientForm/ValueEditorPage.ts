import {Keyboard} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Toast} from '../../../tessara/Toast';
import type {Change} from './AssetClientForm';

type ValueParams<Value> = {
  value: Value;
  save: Change<Value>;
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
    const save = this.getParam('save');
    if (fault) {
      Toast.show(fault);
    } else if (typeof save === 'function') {
      save(value, this, () => this.closePage());
    } else {
      this.closePage();
    }
  }
}
