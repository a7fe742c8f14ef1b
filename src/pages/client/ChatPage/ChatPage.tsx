import {createRef, useRef, useState} from 'react';
import {
  DeviceEventEmitter,
  Image,
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import {ImagePreviewModal} from '../../../commonView/ImagePreviewModal/ImagePreviewModal';
import {Avatar} from '../../../commonView/people/Avatar';
import {getIMSUserInfo, mineHeaderImgUrl} from '../../../core/api/account';
import {getVisitorImage, queryClient} from '../../../core/api/clients';
import {BasePage, type PageProps} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_UPDATE_UNREADER} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import {isSameId, type MaybeId} from '../../../core/ids';
import {isConnected} from '../../../core/messages/MqttMgr';
import {copyText} from '../../../core/native/copyText';
import type {ImMessage} from '../../../core/native/host.types';
import {MqttData} from '../../../core/native/MqttData';
import {SEND_MESSAGE_SUCC} from '../../../core/native/NativeResultCodes';
import {
  closeConversion,
  EVENT_RECEIVE_MESSAGE,
  EVENT_STATUS_CHANGE,
  getMessageList,
  openConversion,
  sendImgMessage,
  sendTextMessage,
} from '../../../core/native/TLIMModule';
import {chooseImage} from '../../../core/native/UserModule';
import {openClientMainPage} from '../../../core/people/clientPages';
import {afterChange, type PersonChange, watchPeople} from '../../../core/people/people';
import {BackKey} from '../../../tessara/BackKey';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ALBUM, type CAMERA, ChatInput} from './ChatInput';
import {ChatMessage, type Place} from './ChatMessage';
import {notAmong, timedMessages} from './messages';

const NOT_LINKED = '链接中断或正在链接中,无法发送消息';
const PAGE_SIZE = 20;
/** Less than a message is left below. */
const NEAR_END = 40;

/** With whom the manager talks. Whoever opens the chat knows one of the first two; the servers know the rest. */
type Conversation = {
  client_id?: MaybeId;
  visitor_id?: MaybeId;
  /** The person's id in the chat, and that of the talk with them. */
  rid?: string;
  cid?: string;
  name?: string;
  image?: string;
  label?: Partial<Record<string, string>>;
  zuhe_code?: string;
};

type State = {text: string; isPanelOpen: boolean; copied?: {message: ImMessage; place: Place}};

type Done = (isReady: boolean) => void;

/** Another person is another chat: nothing typed, loaded or on its way may end up with them. */
export const ChatPage = (props: PageProps) => {
  const params = props.route?.params as {sid?: string} | undefined;
  const chat = useRef<Chat>(null);
  const [shown, setShown] = useState({params, count: 0});
  if (params !== shown.params) {
    // A push message may well be from the person who is being answered.
    setShown({params, count: shown.count + (chat.current?.isWith(params?.sid) ? 0 : 1)});
  }
  return <Chat {...props} key={shown.count} ref={chat} />;
};

/** The manager's talk with one client or visitor. */
class Chat extends BasePage<State> {
  override state: State = {text: '', isPanelOpen: false};
  override pageTitle = '';

  /** A push message leaves the parameters of the chat that was open before it. */
  private conversation: Conversation = this.getParam('sid') ? {} : {...this.getParam<Conversation>('conversation')};
  /** The servers have said who it is. */
  private isKnown = false;
  /** How often somebody has changed since. What was asked before such a change no longer counts. */
  private changes = 0;
  private isSending = false;
  /** The newest page of the phone's history has been read. */
  private hasHistory = false;
  private timed = new Set<ImMessage>();
  private isAtEnd = true;
  private list = createRef<CommonListView<ImMessage>>();
  private preview = createRef<ImagePreviewModal>();

  override componentDidMount() {
    super.componentDidMount();
    this.listen(EVENT_RECEIVE_MESSAGE, this.receive);
    this.listen(EVENT_STATUS_CHANGE, () => {
      // The phone may have had no history before it was linked.
      if (isConnected() && this.messages.length === 0) {
        this.list.current?.refresh(true);
      }
    });
    const keyboard = Keyboard.addListener('keyboardDidShow', () => this.scrollToEnd());
    this.whenGone(() => keyboard.remove());
    this.whenGone(watchPeople(this.follow));
  }

  override onResume(isInit: boolean) {
    if (!isInit) {
      this.readMessages();
    }
  }

  /** What comes in while another screen covers this one stays unread. */
  override onStop() {
    if (this.conversation.cid) {
      closeConversion(this.conversation.cid);
    }
  }

  override handleHardwareBackPress() {
    return this.hidePopItem() || super.handleHardwareBackPress();
  }

  private get messages(): ImMessage[] {
    return this.list.current?.getData() ?? [];
  }

  isWith(sid?: string) {
    return Boolean(sid) && sid === this.conversation.rid;
  }

  private follow = (change: PersonChange) => {
    this.changes += 1;
    const after = afterChange(this.conversation, change);
    this.conversation = after ?? {...this.conversation, client_id: null, zuhe_code: undefined};
    // A visitor who has become a client keeps their name. Who is behind the others is asked before anything more is sent.
    if (change.type !== 'upgraded' && this.isKnown) {
      this.isKnown = false;
      this.initData(() => {});
    }
  };

  /** Finds out with whom this is, as far as it isn't known yet. Whatever is done here needs it. */
  private initData(done: Done) {
    const {client_id, visitor_id, rid} = this.conversation;
    const goOn: Done = (isReady) => (isReady ? this.initData(done) : done(false));
    if (this.isUnmount) {
      done(false);
    } else if (!client_id && !visitor_id) {
      this.initDataBySid(goOn);
    } else if (!this.isKnown) {
      this.queryClientInfo(goOn);
    } else if (!rid) {
      this._getImsId(goOn);
    } else {
      done(true);
    }
  }

  /** A push message names the person by their id in the chat. */
  private initDataBySid(done: Done) {
    const sid = this.getParam<string | undefined>('sid');
    if (!sid) {
      done(false);
      return;
    }
    getVisitorImage(sid, (isSucc, people) => {
      const {client_id, visitor_id} = (isSucc && people[sid]) || {};
      this.conversation = {...this.conversation, client_id, visitor_id};
      done(Boolean(client_id || visitor_id));
    });
  }

  private queryClientInfo(done: Done) {
    const {client_id, visitor_id} = this.conversation;
    const {changes} = this;
    queryClient(client_id || visitor_id || '', client_id ? 'N' : 'Y', (isSucc, person) => {
      if (this.isUnmount || changes !== this.changes) {
        done(true);
        return;
      }
      if (!isSucc || !person) {
        Toast.show('获取对方信息出错');
        done(false);
        return;
      }
      const {name, label, image, portfolio_code} = person;
      const known = this.conversation;
      // Since a change, a client may be nobody whom the chat was opened for.
      const hint = changes && client_id ? {} : known;
      this.isKnown = true;
      this.conversation = {
        ...known,
        name,
        label,
        image: image || hint.image,
        visitor_id: person.visitor_id || hint.visitor_id,
        zuhe_code: portfolio_code || hint.zuhe_code,
      };
      if (known.rid && !isSameId(this.conversation.visitor_id, known.visitor_id)) {
        this.talkToOther();
      }
      this.pageTitle = name ?? '';
      this.forceUpdate();
      done(true);
    });
  }

  /** The client turned out to be another visitor: the talk so far was with somebody else. */
  private talkToOther() {
    this.onStop();
    this.conversation = {...this.conversation, rid: undefined, cid: undefined};
    this.hasHistory = false;
    this.list.current?.startAnew(true);
  }

  private _getImsId(done: Done) {
    const {visitor_id} = this.conversation;
    const {changes} = this;
    const fail = () => {
      Toast.show('获取对方ims_id出错');
      done(false);
    };
    if (!visitor_id) {
      fail();
      return;
    }
    getIMSUserInfo(visitor_id, 'MINI', (isSucc, account) => {
      if (this.isUnmount || changes !== this.changes) {
        done(true);
        return;
      }
      if (!isSucc || !account.ims_id) {
        fail();
        return;
      }
      const rid = account.ims_id;
      this.conversation = {...this.conversation, rid, cid: `private_${rid}`};
      if (this.isResume) {
        this.readMessages();
      }
      done(true);
    });
  }

  /** From now on, what the person writes counts as read. */
  private readMessages() {
    const {rid} = this.conversation;
    if (rid) {
      openConversion(rid);
      DeviceEventEmitter.emit(MSG_UPDATE_UNREADER);
    }
  }

  private request: ListRequest = (_page, _rows, done) =>
    this.initData((isReady) => {
      const {cid, client_id, visitor_id} = this.conversation;
      if (!isReady || !cid) {
        const isForNobody = !client_id && !visitor_id && !this.getParam('sid');
        done(isForNobody, []);
        return;
      }
      const oldest = this.hasHistory ? this.messages[0]?.time : undefined;
      getMessageList(cid, PAGE_SIZE, oldest ?? '0', (messages) => {
        const older = notAmong(this.messages, messages);
        if (this.isUnmount || !done(true, this.messages, older.length)) {
          return;
        }
        this.showMessages([...older, ...this.messages]);
        if (!this.hasHistory) {
          // Before the link stands, the phone may have none yet.
          this.hasHistory = older.length > 0;
          this.scrollToEnd();
          this.scrollToEnd(500);
        }
      });
    });

  private receive = (message: ImMessage) => {
    const {rid} = this.conversation;
    const me = MqttData.loginName;
    const isOurs = (message.rid === rid && message.sid === me) || (message.rid === me && message.sid === rid);
    if (rid && isOurs && notAmong(this.messages, [message]).length > 0) {
      this.showMessages([...this.messages, message]);
      this.scrollToEnd(this.timed.has(message) ? 500 : 50);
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

  private scrollToEnd(delay = 50) {
    setTimeout(() => this.list.current?.getSubListRef()?.scrollToEnd({animated: false}), delay);
  }

  private withLink(send: (rid: string) => void, giveUp?: () => void) {
    if (!isConnected()) {
      Toast.show(NOT_LINKED);
      giveUp?.();
    } else {
      this.withPerson(send, giveUp);
    }
  }

  private withPerson(send: (rid: string) => void, giveUp?: () => void) {
    this.initData((isReady) => {
      const {rid} = this.conversation;
      if (!isReady || !rid) {
        giveUp?.();
        return;
      }
      send(rid);
      const list = this.list.current;
      if (list?.getRequestState() === REQUEST_STATE_REQUEST_FAILED) {
        // What the person said before couldn't be shown as long as nobody knew who it is.
        list.refresh(true);
      }
    });
  }

  /** The text stays in sight until it has gone out, which takes long on a line that was lost without a word. */
  private sendMsg = () => {
    const {text} = this.state;
    if (!text || this.isSending) {
      return;
    }
    this.isSending = true;
    const finish = (isSent: boolean) => {
      this.isSending = false;
      if (isSent) {
        this.setState(({text: typed}) => ({text: typed.startsWith(text) ? typed.slice(text.length) : typed}));
      }
    };
    const fail = () => {
      Toast.show('发送失败，请重试');
      finish(false);
    };
    this.withLink(
      (rid) => sendTextMessage(rid, text, (code) => (code === SEND_MESSAGE_SUCC ? finish(true) : fail())),
      // Why it didn't go out was said, unless the screen was closed meanwhile.
      () => (this.isUnmount ? fail() : finish(false)),
    );
  };

  private sendPictures = (source: typeof ALBUM | typeof CAMERA) =>
    this.withLink(() =>
      chooseImage(9, 1, source === ALBUM ? 2 : 1, (pictures) => {
        // Choosing takes a while, in which somebody may change.
        this.withPerson((rid) => {
          for (const picture of pictures) {
            sendImgMessage(rid, picture, (code) => {
              if (code !== SEND_MESSAGE_SUCC) {
                Toast.show('图片发送失败，请重试');
              }
            });
          }
        });
      }),
    );

  private pressUserInfo = () =>
    this.initData((isReady) => {
      if (isReady) {
        const {client_id, name, visitor_id, zuhe_code, image} = this.conversation;
        openClientMainPage(this.push, client_id, name, client_id ? 'N' : 'Y', visitor_id, 'Y', zuhe_code, image);
      }
    });

  private setPanel = (isPanelOpen: boolean) => {
    if (isPanelOpen !== this.state.isPanelOpen) {
      this.setState({isPanelOpen});
      this.scrollToEnd(200);
    }
  };

  private showPicture = (url: string) => {
    this.preview.current?.update([url], 0);
    this.preview.current?.show();
  };

  /** Whether there was one to hide. */
  private hidePopItem = () => {
    const isOpen = this.state.copied !== undefined;
    if (isOpen) {
      this.setState({copied: undefined});
    }
    return isOpen;
  };

  override renderPage() {
    const {text, isPanelOpen} = this.state;
    return (
      <View style={styles.page}>
        {this.renderPerson()}
        <CommonListView<ImMessage>
          ref={this.list}
          initRefresh
          request={this.request}
          enableLoadMore={false}
          enableFooterComponent={false}
          separatorHeight={0}
          emptyMsg=""
          keyExtractor={({sid, time, msg}) => `${sid} ${time} ${msg}`}
          renderItem={({item}) => this.renderMessage(item)}
          onScroll={this.watchEnd}
          // Pictures grow when they have loaded.
          onContentSizeChange={() => this.isAtEnd && this.scrollToEnd(0)}
          keyboardShouldPersistTaps="handled"
        />
        <ChatInput
          text={text}
          isPanelOpen={isPanelOpen}
          onChangeText={(typed) => this.setState({text: typed})}
          onPanel={this.setPanel}
          onSend={this.sendMsg}
          onPictures={this.sendPictures}
        />
        <KeyboardSpace />
        <ImagePreviewModal ref={this.preview} />
      </View>
    );
  }

  private renderPerson() {
    const {name, image, label = {}} = this.conversation;
    const facts = Object.keys(label)
      .sort()
      .map((key) => label[key])
      .filter(Boolean);
    return (
      <TouchableOpacity style={styles.person} accessibilityRole="link" onPress={this.pressUserInfo}>
        <Avatar image={image} size={40} />
        <View style={styles.who}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={styles.facts} numberOfLines={1}>
            {facts.join(' · ') || '暂无信息'}
          </Text>
        </View>
        <Image source={Images.gray_right_arrow} />
      </TouchableOpacity>
    );
  }

  private renderMessage(message: ImMessage) {
    const isMine = message.rid !== MqttData.loginName;
    return (
      <Pressable onPress={() => this.setPanel(false)}>
        <ChatMessage
          message={message}
          isMine={isMine}
          image={isMine ? mineHeaderImgUrl() : this.conversation.image}
          hasTime={this.timed.has(message)}
          onLongPress={(copied, place) => this.setState({copied: {message: copied, place}})}
          onPicture={this.showPicture}
        />
      </Pressable>
    );
  }

  override renderPageDialog() {
    const {copied} = this.state;
    if (!copied) {
      return null;
    }
    const {message, place} = copied;
    const copy = () => {
      copyText(message.msg);
      this.hidePopItem();
    };
    return (
      <Pressable style={StyleSheet.absoluteFill} onPress={this.hidePopItem}>
        <BackKey onPress={this.hidePopItem} />
        <TouchableOpacity
          style={[styles.copy, {left: place.x, top: place.y - 45}]}
          accessibilityRole="button"
          onPress={copy}
        >
          <Text style={styles.copyText}>复制</Text>
        </TouchableOpacity>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  person: {
    height: 64,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
  },
  who: {flex: 1, marginHorizontal: 12, gap: 4},
  name: {fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  facts: {fontSize: 12, color: Colors.gray_9FA9BA},
  copy: {
    position: 'absolute',
    height: 38,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.black_333333,
  },
  copyText: {fontSize: 14, color: Colors.white},
});
