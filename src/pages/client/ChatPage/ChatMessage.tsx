import {useRef} from 'react';
import {Image, Pressable, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {OwnAvatar} from '../../../commonView/people/OwnAvatar';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Outgoing} from '../../../core/messages/Outbox';
import type {ImMessage} from '../../../core/native/host.types';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {findPlace} from '../../../tessara/findPlace';
import {ImageView} from '../../../tessara/ImageView';
import {LoadingAnim} from '../../../tessara/LoadingAnim';
import {Text} from '../../../tessara/Text';
import {pictureOf} from './messages';

const PICTURE = {minWidth: 40, maxWidth: 140, minHeight: 40, maxHeight: 140};

/** Where the bubble of a message stands in the window. */
export type TouchPoint = {x: number; y: number};

type Props = {
  message: Pick<ImMessage, 'mtype' | 'msg' | 'ext' | 'time'>;
  isMine: boolean;
  /** The other person's picture. */
  image?: string | null;
  hasTime: boolean;
  /** Set for a message that isn't part of the conversation yet: see `outbox`. */
  state?: Outgoing['state'];
  onSendAgain?: () => void;
  onPress: () => void;
  onLongPress: (text: string, place: TouchPoint) => void;
  onPicture: (url: string) => void;
};

export const ChatMessage = ({message, isMine, image, hasTime, state, onSendAgain, onPress, ...handlers}: Props) => (
  <Pressable style={styles.message} onPress={onPress}>
    {hasTime ? <Text style={styles.time}>{getTimeDiff(message.time, false, true)}</Text> : null}
    <View style={[styles.row, isMine && styles.mine]}>
      {isMine ? <OwnAvatar size={40} /> : <Avatar image={image} size={40} />}
      {message.mtype === 'txt' ? <Bubble {...{message, isMine, onPress, ...handlers}} /> : null}
      {message.mtype === 'img' ? <Picture message={message} onPicture={handlers.onPicture} /> : null}
      {state === 'sending' ? <Sending /> : null}
      {state === 'failed' ? (
        <TouchableOpacity
          style={styles.state}
          hitSlop={12}
          accessibilityRole="button"
          accessibilityLabel="重新发送"
          onPress={onSendAgain}
        >
          <Image source={Images.ic_warn_hollow} style={styles.mark} />
        </TouchableOpacity>
      ) : null}
    </View>
  </Pressable>
);

type BubbleProps = Pick<Props, 'message' | 'isMine' | 'onPress' | 'onLongPress'>;

const Bubble = ({message, isMine, onPress, onLongPress}: BubbleProps) => {
  const bubble = useRef<View>(null);
  const maxWidth = useWindowDimensions().width - 2 * (12 + 40 + 10);
  const hold = () => findPlace(bubble.current, ({x, y}) => onLongPress(message.msg, {x, y}));
  return (
    <Pressable
      ref={bubble}
      style={[styles.bubble, {maxWidth}, isMine && styles.myBubble]}
      onPress={onPress}
      onLongPress={hold}
    >
      <Text style={[styles.text, isMine && styles.myText]}>{message.msg}</Text>
    </Pressable>
  );
};

const Sending = () => (
  <View style={styles.state} accessibilityLabel="正在发送">
    <LoadingAnim imgSource={Images.ic_msg_loading} imgStyle={styles.mark} />
  </View>
);

const Picture = ({message, onPicture}: Pick<Props, 'message' | 'onPicture'>) => {
  const url = pictureOf(message);
  return (
    <Pressable
      accessibilityRole="imagebutton"
      accessibilityLabel="图片"
      disabled={!url}
      onPress={() => url && onPicture(url)}
    >
      <ImageView
        // `boundary` only works for pictures from the network. A picture that is still on the phone gets a fixed size.
        style={[styles.picture, !url?.startsWith('http') && styles.local]}
        source={{uri: url, cache: 'force-cache'}}
        boundary={PICTURE}
      />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  message: {paddingHorizontal: 12, paddingVertical: 8},
  time: {marginBottom: 12, fontSize: 12, textAlign: 'center', color: Colors.gray_9FA9BA},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: 10},
  mine: {flexDirection: 'row-reverse'},
  bubble: {
    minHeight: 40,
    paddingHorizontal: 12,
    paddingVertical: 9,
    borderRadius: 6,
    backgroundColor: Colors.white,
  },
  myBubble: {backgroundColor: Colors.blue_3377FF},
  text: {fontSize: 15, lineHeight: 22, color: Colors.black_262626},
  myText: {color: Colors.white},
  picture: {borderRadius: 6},
  local: {width: 80, height: 80},
  state: {alignSelf: 'center'},
  mark: {width: 16, height: 16},
});
