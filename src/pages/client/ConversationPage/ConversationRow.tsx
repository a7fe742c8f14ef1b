import {useEffect} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {outbox} from '../../../core/messages/Outbox';
import type {KnownConversation} from '../../../core/native/MqttData';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {Text} from '../../../tessara/Text';
import {UnreadBadge} from '../UnreadBadge';

const DRAFT = '1';
const FAILED = '2';
const SENDING = '3';

/** The mark before a last message that hasn't been sent. */
const MARKS: Partial<Record<string, () => typeof Images.ic_warn_hollow>> = {
  [FAILED]: () => Images.ic_warn_hollow,
  [SENDING]: () => Images.ic_msg_loading,
};

/** The last message of a conversation. It may still wait in the outbox, and the phone doesn't know it yet. */
const lastWords = (conversation: KnownConversation): Pick<KnownConversation, 'msg' | 'msgState'> => {
  const last = outbox.messagesTo(conversation).at(-1);
  return last && last.state !== 'sent' && Number(last.time) > Number(conversation.time)
    ? {msg: last.msg, msgState: last.state === 'failed' ? FAILED : SENDING}
    : conversation;
};

type Props = {
  conversation: KnownConversation;
  /** Called when the row is drawn. Returns a function to call when it no longer is. */
  watchRow: (rid: string) => () => void;
  onPress: () => void;
};

export const ConversationRow = ({conversation, watchRow, onPress}: Props) => {
  const {rid, name, image, unread, time} = conversation;
  const {msg, msgState} = lastWords(conversation);
  const mark = MARKS[msgState ?? '']?.();
  useEffect(() => watchRow(rid), [watchRow, rid]);
  return (
    <TouchableOpacity activeOpacity={0.9} style={styles.row} accessibilityRole="link" onPress={onPress}>
      <View>
        <Avatar image={image} />
        <UnreadBadge count={Number(unread)} />
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={styles.time}>{getTimeDiff(Number(time))}</Text>
        </View>
        <View style={styles.line}>
          {msgState === DRAFT ? <Text style={styles.draft}>[草稿]</Text> : null}
          {mark ? <Image source={mark} style={styles.mark} /> : null}
          <Text style={styles.message} numberOfLines={1}>
            {msg || '[图片]'}
          </Text>
        </View>
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {height: 76, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  texts: {flex: 1, marginLeft: 14, gap: 4},
  line: {flexDirection: 'row', alignItems: 'center'},
  name: {flex: 1, marginRight: 12, fontSize: 16, lineHeight: 22, color: Colors.black_262626},
  time: {fontSize: 12, color: Colors.gray_9FA9BA},
  draft: {marginRight: 4, fontSize: 13, color: Colors.red_FF3D33},
  mark: {width: 14, height: 14, marginRight: 4},
  message: {flex: 1, fontSize: 13, lineHeight: 18, color: Colors.gray_9FA9BA},
});
