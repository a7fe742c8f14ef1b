import {BasePage} from '../../core/BasePage';

/** A screen that asks before it is left with what somebody has entered. */
export abstract class GuardedPage<State extends object, Params extends object> extends BasePage<State, Params> {
  /** Something was entered that nobody else knows, or a screen was opened to enter it. */
  protected hasEdit = false;

  protected get mustAsk() {
    return this.hasEdit;
  }

  protected abstract showBackPromptDialog(): void;

  override pressLeftBackIcon() {
    if (this.mustAsk) {
      this.showBackPromptDialog();
    } else {
      this.closePage();
    }
  }

  override handleHardwareBackPress() {
    if (this.mustAsk) {
      this.showBackPromptDialog();
      return true;
    }
    return super.handleHardwareBackPress();
  }
}
