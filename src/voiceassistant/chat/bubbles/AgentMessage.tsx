/*
 * Splits an agent's message into texts and pictures and draws them in one bubble beside the
 * agent's portrait. `piecesOf` does the splitting at the tags, and `facesIn` puts emoticons in
 * place of their marks. A message that leaves no piece draws nothing, not even the portrait.
 */
import {Image, StyleSheet, View} from 'react-native';
import {Images} from '../../../core/Images';
import {ImageView} from '../../../tessara/ImageView';
import {Text} from '../../../tessara/Text';
import {decodeSpecialHTMLChars, withoutBlanksAtBreaks} from '../../language/html';
import {pxToDim} from '../../language/VALayoutUtils';

/** In the texts of agents, "[em_1]" stands for the first of these, and so on. */
const EMOTICONS = [
  ...'😀😃😄😁😆😅😂🙂🙃😉😊😇😍😘😗😚😙😋😛😜😝🤑🤗🤔🤐😐😑😶😏😒🙄😬😌😔😪😴😷🤒🤕🤢🤧😵😎🤓😕😟🙁😮😯😲😳😦😧😨😰😥😢😭😱😖😣😞😓😩😫😤😡😠👍👎👌👏🙏💪🌹',
];

/**
 * "[em_5]" reads index 4, which is 😆. That works because spreading a string splits it by code
 * points, so an emoji is one entry. A leading zero or a number past the end leaves an empty text.
 */
const facesIn = (text: string) =>
  text.replace(/\[em_(\d\d?)\]/gi, (_, number: string) =>
    number.startsWith('0') ? '' : (EMOTICONS[Number(number) - 1] ?? ''),
  );

type Piece = {picture: string} | {text: string};

/** Agents write in a small language of their own: "<br/>" ends a line, "<br>" is text. */
export const piecesOf = (message: string): Piece[] =>
  withoutBlanksAtBreaks(message)
    .replace(/&nbsp;/gi, ' ')
    .replace(/<span[^>]*>(.*)<\/span>/gi, '$1')
    .split(/(<[^>]*>)/)
    .filter((part) => part && !/<br[^()/>]*\/>/i.test(part))
    .map((part) => {
      // The brackets in the `split` pattern keep the tags, so a part is either one tag or the text
      // between two. Here `\1` demands the same quote at the end as at the start. A part without
      // an image address leaves both names undefined and becomes text.
      const [, , quoted, bare] = /<img.+?src=(?:(["'])(.*?)\1|([^\s>]+))/i.exec(part) ?? [];
      const picture = quoted ?? bare;
      // Entities are decoded only after the split, so a decoded "<" can't begin a tag.
      return picture ? {picture: decodeSpecialHTMLChars(picture)} : {text: facesIn(decodeSpecialHTMLChars(part))};
    })
    .filter((piece) => 'picture' in piece || piece.text !== '');

/** What an agent writes, beside their picture. */
export const AgentMessage = ({text = '', robotUrl}: {text?: string; robotUrl?: string}) => {
  const pieces = piecesOf(text);
  return pieces.length > 0 ? (
    <View style={styles.row}>
      {robotUrl ? (
        <ImageView source={{uri: robotUrl}} defImg={Images.va_agent} style={styles.agent} />
      ) : (
        <Image source={Images.va_agent} style={styles.agent} />
      )}
      <View style={styles.bubble}>
        {pieces.map((piece, i) =>
          'picture' in piece ? (
            <ImageView key={i} source={{uri: piece.picture}} style={styles.picture} resizeMode="contain" />
          ) : (
            <Text key={i} style={styles.text}>
              {piece.text}
            </Text>
          ),
        )}
      </View>
    </View>
  ) : null;
};

/**
 * A picture gets a box of fixed size, and `contain` fits it in whole.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: pxToDim(20)},
  agent: {width: pxToDim(64), height: pxToDim(64), borderRadius: pxToDim(32)},
  bubble: {
    flexShrink: 1,
    maxWidth: pxToDim(444),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(21),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  picture: {width: pxToDim(380), height: pxToDim(220), marginVertical: pxToDim(24)},
  text: {fontSize: pxToDim(32), lineHeight: pxToDim(48), color: '#323232'},
});
