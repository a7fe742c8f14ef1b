import {BaseDialog} from '../../tessara/BaseDialog';
import {ShareContent, type ShareContentProps} from './ShareContent';

/** The share sheet that comes up from the bottom. */
export class ShareContentDialog extends BaseDialog<ShareContentProps> {
  private shown?: ShareContentProps;

  /** With `props` the sheet offers what they say instead of its own, until it is next shown. */
  override show(props?: ShareContentProps) {
    this.shown = props;
    super.show();
  }

  override renderChildren() {
    return <ShareContent {...(this.shown ?? this.props)} close={() => this.hide()} />;
  }
}
