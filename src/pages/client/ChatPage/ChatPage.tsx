import {createRef} from 'react';
import {Keyboard, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View} from 'react-native';
import {ImagePreviewModal} from '../../../commonView/ImagePreviewModal/ImagePreviewModal';
import {id, maybe, record, text} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_UPDATE_UNREADER} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import type {Id, MaybeId} from '../../../core/ids';
import {isConnected} from '../../../core/messages/MqttMgr';
import {EVENT_OUTBOX_CHANGE, type Outgoing, outbox} from '../../../core/messages/Outbox';
import type {ImMessage} from '../../../core/native/host.types';
import {
  closeConversion,
  EVENT_RECEIVE_MESSAGE,
  EVENT_STATUS_CHANGE,
  getMessageList,
  imMessage,
  MSG_BACK_TO_FRONT,
  openConversion,
} from '../../../core/native/TLIMModule';
import {chooseImage} from '../../../core/native/UserModule';
import {openClientMainPage} from '../../../core/people/clientPages';
import {watchPeople} from '../../../core/people/people';
import {whileInSight} from '../../../core/whileInSight';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {statusBarHeight} from '../../../tessara/ScreenMetrics';
import {Toast} from '../../../tessara/Toast';
import {ALBUM, type CAMERA, ChatInput} from './ChatInput';
import {ChatMessage, type TouchPoint} from './ChatMessage';
import {CopyButton} from './CopyButton';
import {notAmong, timedMessages} from './messages';
import {type Correspondent, NOT_A_CLIENT, Peer} from './Peer';
import {PEER_CARD_HEIGHT, PeerCard} from './PeerCard';

const NOT_LINKED = '链接中断或正在链接中,无法发送消息';
/** The list counts as scrolled to its end when less than this is left below. It's about one message. */
const NEAR_END = 40;
/** By then a new message has been drawn, and the list can scroll down to it. */
const DRAWN_MS = 50;
/** By then the panel for pictures has opened or closed. */
const PANEL_MS = 200;
/**
 * By then the list has measured its new rows. Before that it only guesses where they end, and a message with a time above it is
 * higher than most.
 */
const MEASURED_MS = 500;
/** The top of the list, measured from the top of the window. */
const listTop = () => statusBarHeight() + 44 + PEER_CARD_HEIGHT;

const cidOf = (rid: string) => `private_${rid}`;

/** The parameter `conversation`, checked: a push message or a web page may send anything. */
const knownPerson = record({client_id: maybe(id), visitor_id: maybe(id), name: maybe(text), image: maybe(text)});

type State = {text: string; isPanelOpen: boolean; copied?: {text: string; place: TouchPoint}};

type Params = {
  /** The person's id in the chat. A push message opens the chat with this parameter alone. */
  sid: Id;
  /** What the screen that opens the chat knows about the person. */
  conversation: {client_id?: MaybeId; visitor_id?: MaybeId; name?: string; image?: string};
};

/** The manager's talk with one client or visitor. */
export class ChatPage extends BasePage<State, Params> {
  override state: State = {text: '', isPanelOpen: false};
  override asksOnWayBack = false;

  private peer = new Peer(this.whoIsMeant(), () => this.showPeer());
  /** The chat id of the person whose messages are shown. */
  private rid?: string;
  /** Whether the chat was opened for somebody who isn't one of the manager's clients or visitors. */
  private isForStranger = false;
  private isInSight = false;
  /** What the user wants to open above the chat, such as the album. It opens as soon as the person's chat id is known. */
  private awaited?: () => void;
  /** Whether the newest page of the history has been loaded from the phone. */
  private hasHistory = false;
  private timed = new Set<{time: string}>();
  private isAtEnd = true;
  private list = createRef<CommonListView<ImMessage>>();
  private preview = createRef<ImagePreviewModal>();

  override pageTitle = this.peer.conversation.name ?? '';

  override componentDidMount() {
    super.componentDidMount();
    this.listen(EVENT_RECEIVE_MESSAGE, this.receive);
    this.listen(EVENT_OUTBOX_CHANGE, () => this.forceUpdate());
    this.listen(EVENT_STATUS_CHANGE, () => {
      if (!isConnected()) {
        return;
      }
      // Before the phone was connected, it may have had no history, and couldn't mark messages as read.
      if (this.isInSight) {
        this.readMessages();
      }
      if (this.messages.length === 0) {
        this.list.current?.refresh(true);
      }
    });
    // Meanwhile the client may have been linked to another visitor on another phone.
    this.listen(MSG_BACK_TO_FRONT, () => this.peer.follow({type: 'edited'}));
    const keyboard = Keyboard.addListener('keyboardDidShow', () => this.scrollToEnd());
    this.whenGone(() => keyboard.remove());
    this.whenGone(watchPeople((change) => this.peer.follow(change)));
    this.whenGone(whileInSight(this.props.navigation, this.beSeen));
  }

  /** For `whileInSight`: messages that come in while the user doesn't see the chat stay unread. */
  private beSeen = () => {
    this.isInSight = true;
    this.readMessages();
    return () => {
      this.isInSight = false;
      this.hideLoading();
      this.closeTalk();
    };
  };

  override hasUnsaved() {
    return this.state.text.trim() !== '';
  }

  override handleHardwareBackPress() {
    return this.hidePopItem() || super.handleHardwareBackPress();
  }

  private get messages(): ImMessage[] {
    return this.list.current?.getData() ?? [];
  }

  /** Whether the screen was opened without a person. */
  private get isForNobody() {
    const {client_id, visitor_id, rid} = this.peer.conversation;
    return !client_id && !visitor_id && !rid;
  }

  private whoIsMeant(): Correspondent {
    const sid = text(this.getParam('sid'));
    const {client_id, visitor_id, name, image} = knownPerson(this.getParam('conversation')) ?? {};
    return sid ? {rid: sid} : {client_id, visitor_id, name, image};
  }

  private showPeer() {
    if (this.isUnmount) {
      return;
    }
    const {name = '', rid, isKnown, client_id, visitor_id} = this.peer.conversation;
    this.pageTitle = name;
    // Whoever opens a chat with this person gets this one, by whichever of the ids.
    this.props.navigation?.setParams({sid: rid, conversation: {client_id, visitor_id}});
    if (isKnown && rid !== this.rid) {
      this.turnTo(rid);
    }
    this.forceUpdate();
  }

  private turnTo(rid?: string) {
    const list = this.list.current;
    if (this.rid) {
      // The client is linked to another visitor than we thought. The messages shown so far are somebody else's.
      this.closeTalk();
      this.hasHistory = false;
      list?.startAnew(true);
    } else if (list?.getRequestState() === REQUEST_STATE_REQUEST_FAILED) {
      // The history couldn't be loaded before the person's chat id was known.
      list.refresh(true);
    }
    this.rid = rid;
    if (this.isInSight) {
      this.readMessages();
    }
  }

  /** From now on, what the person writes counts as read. */
  private readMessages() {
    if (this.rid) {
      openConversion(this.rid);
      raiseEvent(MSG_UPDATE_UNREADER);
    }
  }

  private closeTalk() {
    if (this.rid) {
      closeConversion(cidOf(this.rid));
    }
  }

  /** Calls `use` with the person's chat id as soon as it's known. If it can't be found, tells the user why and calls `giveUp`. */
  private async withPeer(use: (rid: string) => void, giveUp?: () => void) {
    const {rid, problem = ''} = await this.peer.initData();
    if (this.isUnmount) {
      return;
    }
    this.isForStranger = problem === NOT_A_CLIENT;
    if (rid) {
      use(rid);
      return;
    }
    if (this.isForStranger) {
      // The screen says it in place of the messages.
      this.forceUpdate();
    } else {
      Toast.show(problem);
    }
    giveUp?.();
  }

  /**
   * Opens something above the chat, and shows the loading overlay until the person's chat id is known. If the user taps the
   * overlay away or leaves the chat before that, nothing opens.
   */
  private openWithPeer(open: () => void) {
    if (this.isLoading) {
      return;
    }
    this.awaited = open;
    this.showLoading();
    const isAwaited = () => this.awaited === open && this.isLoading;
    this.withPeer(
      () => {
        if (isAwaited()) {
          this.hideLoading();
          open();
        }
      },
      () => isAwaited() && this.hideLoading(),
    );
  }

  private request: ListRequest<ImMessage> = (_page, size, done) =>
    this.withPeer(
      (rid) => {
        const oldest = this.hasHistory ? this.messages[0]?.time : undefined;
        getMessageList(cidOf(rid), size, oldest ?? '0', (messages) => {
          const older = notAmong(this.messages, messages);
          if (this.isUnmount || !done(true, this.messages, older.length && countReceived(messages))) {
            return;
          }
          this.showMessages([...older, ...this.messages]);
          if (!this.hasHistory) {
            // Before the phone is connected, it may have no history yet.
            this.hasHistory = older.length > 0;
            this.scrollToEnd();
            this.scrollToEnd(MEASURED_MS);
          }
        });
      },
      () => done(this.isForNobody || this.isForStranger, []),
    );

  private receive = (news: unknown) => {
    const message = imMessage(news);
    const {rid} = this;
    if (!message || !rid) {
      return;
    }
    // We look for the person's id, not the manager's own one: messages may come before the app knows that.
    const isOurs = message.rid === rid || message.sid === rid;
    if (isOurs && notAmong(this.messages, [message]).length > 0) {
      this.showMessages([...this.messages, message]);
      this.scrollToEnd(this.timed.has(message) ? MEASURED_MS : DRAWN_MS);
    }
  };

  private showMessages(messages: ImMessage[]) {
    this.timed = timedMessages(messages);
    this.list.current?.updateData(messages);
  }

  private watchEnd = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent;
    this.isAtEnd = contentSize.height - layoutMeasurement.height - contentOffset.y < NEAR_END;
  };

  private scrollToEnd(delay = DRAWN_MS) {
    setTimeout(() => this.list.current?.getSubListRef()?.scrollToEnd({animated: false}), delay);
  }

  private isLinked() {
    if (!isConnected()) {
      Toast.show(NOT_LINKED);
    }
    return isConnected();
  }

  private sendMsg = async () => {
    const {text: typed} = this.state;
    if (typed && this.isLinked()) {
      this.setState({text: ''});
      this.scrollToEnd();
      // One of the manager's own that was found late stands last, though others are newer.
      const newest = this.messages
        .map(({time}) => time)
        .sort()
        .at(-1);
      Toast.show(await outbox.sendText(typed, this.peer, newest));
    }
  };

  private sendAgain = async (message: Outgoing) => {
    if (this.isLinked()) {
      Toast.show(await outbox.sendAgain(message, this.peer));
    }
  };

  private sendPictures = (source: typeof ALBUM | typeof CAMERA) => {
    if (this.isLinked()) {
      this.openWithPeer(() => chooseImage(9, 1, source === ALBUM ? 2 : 1, this.sendChosen));
    }
  };

  private sendChosen = (pictures: string[]) => {
    if (!this.isUnmount) {
      this.scrollToEnd();
      for (const picture of pictures) {
        outbox.sendPicture(picture, this.peer).then((problem) => Toast.show(problem));
      }
    }
  };

  private pressUserInfo = () =>
    this.openWithPeer(() => {
      const {client_id, name, visitor_id, zuhe_code, image} = this.peer.conversation;
      openClientMainPage(this.push, client_id, name, client_id ? 'N' : 'Y', visitor_id, 'Y', zuhe_code, image);
    });

  private setPanel = (isPanelOpen: boolean) => {
    if (isPanelOpen !== this.state.isPanelOpen) {
      this.setState({isPanelOpen});
      this.scrollToEnd(PANEL_MS);
    }
  };

  private showPicture = (url: string) => {
    this.preview.current?.update([url], 0);
    this.preview.current?.show();
  };

  private handlers = {
    onPress: () => this.setPanel(false),
    onLongPress: (text: string, place: TouchPoint) => this.setState({copied: {text, place}}),
    onPicture: this.showPicture,
  };

  /** Hides the button that copies a message. Returns whether there was one. */
  private hidePopItem = () => {
    const isOpen = this.state.copied !== undefined;
    if (isOpen) {
      this.setState({copied: undefined});
    }
    return isOpen;
  };

  override renderPage() {
    const {text: typed, isPanelOpen} = this.state;
    return (
      <View style={styles.page}>
        {this.isForNobody || this.isForStranger ? null : (
          <PeerCard person={this.peer.conversation} onPress={this.pressUserInfo} />
        )}
        <CommonListView<ImMessage>
          ref={this.list}
          initRefresh
          request={this.request}
          pageSize={20}
          enableLoadMore={false}
          ListFooterComponent={this.renderOutgoing()}
          separatorHeight={0}
          emptyMsg={this.isForStranger ? NOT_A_CLIENT : ''}
          keyExtractor={({sid, time, msg}) => `${sid} ${time} ${msg}`}
          renderItem={({item}) => this.renderMessage(item)}
          onScroll={this.watchEnd}
          // Pictures grow when they have loaded.
          onContentSizeChange={() => this.isAtEnd && this.scrollToEnd(0)}
          keyboardShouldPersistTaps="handled"
        />
        <ChatInput
          text={typed}
          isPanelOpen={isPanelOpen}
          onChangeText={(changed) => this.setState({text: changed})}
          onPanel={this.setPanel}
          onSend={this.sendMsg}
          onPictures={this.sendPictures}
        />
        <KeyboardSpace />
        <ImagePreviewModal ref={this.preview} />
      </View>
    );
  }

  private renderMessage(message: ImMessage) {
    const isMine = message.sid !== this.rid;
    return (
      <ChatMessage
        message={message}
        isMine={isMine}
        image={this.peer.conversation.image}
        hasTime={this.timed.has(message)}
        {...this.handlers}
      />
    );
  }

  /**
   * The messages that aren't part of the conversation yet. They are drawn below the others, and may have been written on another
   * screen.
   */
  private renderOutgoing() {
    const outgoing = outbox.messagesTo(this.peer.conversation);
    const timed = timedMessages([...this.messages, ...outgoing]);
    return outgoing.map((message) => (
      <ChatMessage
        key={`${message.time} ${message.msg || message.path}`}
        message={message}
        isMine
        hasTime={timed.has(message)}
        state={message.state}
        onSendAgain={() => this.sendAgain(message)}
        {...this.handlers}
      />
    ));
  }

  override renderPageDialog() {
    const {copied} = this.state;
    return copied ? <CopyButton {...copied} minTop={listTop()} onClose={this.hidePopItem} /> : null;
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
