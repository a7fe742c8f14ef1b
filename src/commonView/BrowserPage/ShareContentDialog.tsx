import {BaseDialog} from '../../tessara/BaseDialog';
import {ShareContent, type ShareContentProps} from './ShareContent';

/** The share sheet that comes up from the bottom. */
export class ShareContentDialog extends BaseDialog<ShareContentProps> {
  private shown?: ShareContentProps;

  /** If `props` are given, the sheet uses them in place of the dialog's own, until the next `show`. */
  override show(props?: ShareContentProps) {
    this.shown = props;
    super.show();
  }

  override renderChildren() {
    return <ShareContent {...(this.shown ?? this.props)} close={() => this.hide()} />;
  }
}
