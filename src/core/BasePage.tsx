import type {EventArg, NavigationAction} from '@react-navigation/native';
import {createRef, type ReactNode} from 'react';
import {View} from 'react-native';
import {Behind} from '../tessara/Behind';
import {CommonDialog, type CommonDialogProps} from '../tessara/CommonDialog';
import {hasCover} from '../tessara/covers';
import {Header} from '../tessara/Header';
import {onHardwareBack} from '../tessara/hardwareBack';
import {LoadingModal} from '../tessara/LoadingModal';
import {CommonStyles} from './CommonStyles';
import type {Navigation} from './navigation';
import {addOpenPage, askInSight, mustStillAsk} from './openPages';
import {PageView} from './PageView';

/** A screen: a view that has a title bar, a dialog, a loading overlay and the back key, and that may hold unsaved input. */
export class BasePage<
  State extends object = object,
  Params extends object = object,
  Props extends object = object,
> extends PageView<State, Params, Props> {
  /** Draws the title bar, when set. */
  pageTitle?: string;
  pageSubTitle?: string;
  canGoback = true;
  /** Draws no line below the title bar. */
  hideSeparator = false;
  loadingModal: LoadingModal | null = null;
  customDialog: CommonDialog | null = null;
  private behind = createRef<Behind>();
  /** Set while the screen asks whether to leave it: see `askInSight`. */
  onAnswered?: () => void;

  /** Whether the user has entered something here that is neither saved nor kept as a draft, and would be lost. */
  hasUnsaved(): boolean {
    return false;
  }

  /**
   * Whether the user is in the middle of something: unsaved input, a request that covers the screen, an open window. A push
   * message closes the screens of earlier messages, but none of these.
   */
  isHalfDone(): boolean {
    return this.hasUnsaved() || this.isLoading || hasCover(this.props.navigation);
  }

  /**
   * Whether the back arrow and the back key ask before unsaved input is lost. False where going back is the usual way to cancel,
   * as in a small editor. Closing the screen in any other way asks all the same. With 'always' they ask even if there is none.
   */
  asksOnWayBack: boolean | 'always' = true;

  /** Asks the user whether to close the screen and lose what was entered. `leave` closes it. */
  askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '当前内容未保存，是否离开？', '离开', '继续编辑', leave);
  }

  /** For the back arrow and the back key. Asks the user if they could lose something, and returns whether it has asked. */
  private hasAskedToLeave() {
    const mustAsk = this.asksOnWayBack === 'always' || (this.asksOnWayBack && this.hasUnsaved());
    if (mustAsk) {
      this.askToLeave(() => this.closePage());
    }
    return mustAsk;
  }

  /**
   * Runs when something other than the user's way back wants to close this screen, for instance to show a tab. If there is
   * unsaved input, the screen stays open and asks first.
   */
  private askBeforeRemoval = (event: EventArg<'beforeRemove', true, {action: NavigationAction}>) => {
    const {action} = event.data;
    const key = this.route?.key ?? '';
    // The views inside a screen get this event as well. Once one of them or the screen has asked, the others must not.
    if (action.type !== 'RESET' && !event.defaultPrevented && mustStillAsk(action, key) && this.hasUnsaved()) {
      event.preventDefault();
      askInSight(this.props.navigation as Navigation, key, action);
    }
  };

  private hardwareBackPress = () => this.handleHardwareBackPress();

  /** Called for the back key while the screen is in sight. Return true if it was handled; otherwise the navigator goes back. */
  handleHardwareBackPress(): boolean {
    if (this.hasAskedToLeave()) {
      return true;
    }
    // Only screens have a `route` prop. A view inside the screen reads the same parameter, and may get the back key first. It
    // must not close the screen before the screen could ask about unsaved input.
    if (this.props.route && this.getParam('gobackToFirstPage')) {
      this.closePage();
      return true;
    }
    return false;
  }

  private releaseHardBack?: () => void;

  override componentDidMount() {
    super.componentDidMount();
    const {navigation} = this.props;
    if (navigation) {
      this.whenGone(navigation.addListener('beforeRemove', this.askBeforeRemoval));
      this.whenGone(addOpenPage(this.route?.key ?? '', this));
    }
  }

  protected override takeFocus() {
    this.releaseHardBack = onHardwareBack(this.hardwareBackPress);
    this.hasListenHardBack = true;
  }

  protected override dropFocus() {
    this.releaseHardBack?.();
    this.hasListenHardBack = false;
  }

  /** Covers the screen with a spinner; while it is `cancelable`, a tap or the back key takes it away. */
  showLoading(cancelable = true) {
    this.loadingModal?.showModal(cancelable);
  }

  /** True as soon as `showLoading` is called. The overlay may appear later, and until then a second tap can reach the screen. */
  get isLoading() {
    return this.loadingModal?.isShown === true;
  }

  hideLoading() {
    this.loadingModal?.hideModal();
    // By then, a request that has failed may have led to another question.
    setTimeout(this.lookForAnswer);
  }

  /** The user stays on the screen if nothing follows the question whether to leave it. */
  private lookForAnswer = () => {
    if (!this.isLoading && !this.customDialog?.isShow()) {
      this.onAnswered?.();
    }
  };

  showDialog(contentView: ReactNode, outsideCancel = true) {
    this.customDialog?.reset();
    this.customDialog?.setContentView(contentView);
    this.customDialog?.show(outsideCancel);
  }

  showTwoBtnDialog(
    title: string | null,
    content: string,
    leftText: string,
    rightText: string,
    onLeft?: (() => void) | null,
    onRight?: (() => void) | null,
    outsideCancel = true,
  ) {
    this.customDialog?.reset();
    this.customDialog?.titleContent(title, content);
    this.customDialog?.leftBtn(leftText, onLeft);
    this.customDialog?.rightBtn(rightText, onRight);
    this.customDialog?.show(outsideCancel);
  }

  showOneBtnDialog(
    title: string | null,
    content: string,
    buttonText: string,
    onPress?: (() => void) | null,
    outsideCancel = true,
  ) {
    this.customDialog?.reset();
    this.customDialog?.titleContent(title, content);
    this.customDialog?.midBtn(buttonText, onPress);
    this.customDialog?.show(outsideCancel);
  }

  dimissDialog() {
    this.customDialog?.close();
  }

  override render(): ReactNode {
    return (
      <View style={CommonStyles.flexContainer}>
        <Behind ref={this.behind}>
          {this.renderPageTitle()}
          {this.renderPage()}
          {this.renderPageDialog()}
        </Behind>
        <LoadingModal
          ref={(modal) => {
            this.loadingModal = modal;
          }}
        />
        {this.renderCustomDialog()}
      </View>
    );
  }

  renderPageTitle(): ReactNode {
    if (this.pageTitle == null) {
      return null;
    }
    return (
      <Header
        title={this.pageTitle}
        subTitle={this.pageSubTitle}
        canGoBack={this.canGoback}
        hideSeparator={this.hideSeparator}
        navigation={this.props.navigation}
        onLeftViewPress={() => this.pressLeftBackIcon()}
        rightView={this.renderRightView()}
      />
    );
  }

  pressLeftBackIcon() {
    if (!this.hasAskedToLeave()) {
      this.closePage();
    }
  }

  renderRightView(): ReactNode {
    return null;
  }

  renderCustomDialog(): ReactNode {
    return (
      <CommonDialog
        ref={(dialog) => {
          this.customDialog = dialog;
        }}
        navigation={this.props.navigation}
        onCover={(isCovered) => this.behind.current?.setState({isCovered})}
        onClosed={this.lookForAnswer}
        // A view inside a screen, which has no `route`, is only a part of it. In a window, its dialog covers all.
        isModal={!this.props.route}
        {...this.getCustomDialogProps()}
      />
    );
  }

  getCustomDialogProps(): Partial<CommonDialogProps> {
    return {};
  }

  /** For the screen's sheets and other windows. They are drawn above the screen, but below the dialog of `showDialog`. */
  renderPageDialog(): ReactNode {
    return null;
  }

  renderPage(): ReactNode {
    return null;
  }
}
