import {useEffect, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {hearEvent} from '../../core/events';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {recordOf} from '../../core/texts/json';
import {FROM_TOP_TO_BOTTOM, LinearGradientView} from '../../tessara/LinearGradientView';
import {Text} from '../../tessara/Text';
import {plainText} from '../language/html';
import {pictureAddress, wordsOf} from '../language/texts';
import {momentOf, transformTimestampToText} from '../language/times';
import {pxToDim} from '../language/VALayoutUtils';
import {GET_INVESTMENT_CIRCLE, INVESTMENT_CIRCLE_PAGE} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {jumpBrowser} from '../services/VAHostBridge';
import {NEW_MESSAGE_SENDING} from '../state/chatEvents';
import {useKept} from './answerContext';
import {FoldArrow} from './FoldArrow';
import {SearchMoreButton} from './news/SearchMoreButton';
import {TalkView} from './TalkView';
import {TextRuler} from './TextRuler';

/** A text of more than `MOST_LINES` is folded to `FOLDED_LINES`. For one or two more lines, folding isn't worth a tap. */
const MOST_LINES = 6;
const FOLDED_LINES = 4;

type Fold = {isFoldText: boolean; isShowFold: boolean};

type Props = {
  /** What an adviser has answered, to a question like the user's. */
  advice: Record<string, any>;
  /** What the answer is about, and where there are more answers. */
  description: unknown;
  place: string;
};

/**
 * Opens the channel in which an adviser talks to readers. The server is asked for its address first. If the user asks something
 * else meanwhile, or leaves, the channel stays closed.
 */
const useChannel = (fid: unknown) => {
  const [isAsked, setIsAsked] = useState(false);
  const isAwaited = useRef(false);
  useEffect(() => {
    const goOn = () => {
      isAwaited.current = false;
    };
    const subscription = hearEvent(NEW_MESSAGE_SENDING, goOn);
    return () => {
      subscription.remove();
      goOn();
    };
  }, []);
  const open = async () => {
    setIsAsked(true);
    isAwaited.current = true;
    const url = buildGetUrl(GET_INVESTMENT_CIRCLE, {method: 'newcircle.getOnShowByFid', fid});
    const {content} = await requestByUrl(url, 'json');
    setIsAsked(false);
    if (isAwaited.current) {
      jumpBrowser(wordsOf(recordOf(recordOf(content).result).showUrl) ?? '');
    }
  };
  return {open, isAsked};
};

/** An adviser's answer to a question like the user's, with links to the adviser and to more answers. */
export const InvestmentAdviceContainer = ({advice, description, place}: Props) => {
  const {refer_content, content, user_image_url, user_name, publish_time, circle_id} = advice;
  const {subject, more} = recordOf(description);
  const {text, params} = recordOf(more);
  const portrait = wordsOf(user_image_url);
  const channel = useChannel(circle_id);
  const openList = () => {
    if (params) {
      const {question, domain, zhengu_type} = params;
      jumpBrowser(buildGetUrl(INVESTMENT_CIRCLE_PAGE, {question, domain, zhengu_type, subject}));
    }
  };
  return (
    <View style={styles.whole}>
      <TalkView text="这个问题我发现有专业投顾做过解答，您看看是否有帮助。" />
      <View style={styles.card}>
        <View style={styles.inside}>
          {refer_content ? <Text style={styles.title}>{plainText(refer_content)}</Text> : null}
          <Foldable text={plainText(content)} stateKey={`zhengu_circle${place}`} />
          <View style={styles.footer}>
            {portrait ? <Image source={{uri: pictureAddress(portrait)}} style={styles.portrait} /> : null}
            <Text style={[styles.small, styles.name]} numberOfLines={1}>
              {wordsOf(user_name)}
            </Text>
            <Text style={styles.small}>{transformTimestampToText(momentOf(publish_time))}</Text>
          </View>
        </View>
        <SearchMoreButton text="咨询该投顾" isWaiting={channel.isAsked} onPress={channel.open} />
        <SearchMoreButton text={text} onPress={openList} />
      </View>
    </View>
  );
};

const Foldable = ({text, stateKey}: {text: string; stateKey: string}) => {
  const [{isFoldText = true, isShowFold = false}, keep] = useKept<Fold>(stateKey);
  const isFolded = isShowFold && isFoldText;
  return (
    <View>
      <View style={isFolded && styles.folded}>
        <Text style={styles.text}>{text}</Text>
        {isFolded ? (
          <LinearGradientView
            startColor="rgba(255,255,255,0)"
            endColor="#ffffff"
            gradientDirection={FROM_TOP_TO_BOTTOM}
            style={styles.fade}
          />
        ) : null}
      </View>
      {isShowFold ? (
        <FoldArrow isOpen={!isFolded} style={styles.arrow} onFold={() => keep({isFoldText: !isFoldText})} />
      ) : (
        <TextRuler
          text={text}
          style={styles.text}
          onLines={(count) => count > MOST_LINES && keep({isShowFold: true})}
        />
      )}
    </View>
  );
};

const LINE = pxToDim(40);

const styles = StyleSheet.create({
  whole: {gap: pxToDim(12)},
  card: {borderRadius: pxToDim(20), borderTopLeftRadius: 0, backgroundColor: '#ffffff'},
  inside: {padding: pxToDim(32), gap: pxToDim(16)},
  title: {fontSize: pxToDim(32), lineHeight: pxToDim(44), fontWeight: 'bold', color: '#323232'},
  text: {fontSize: pxToDim(28), lineHeight: LINE, color: '#666666'},
  folded: {height: FOLDED_LINES * LINE, overflow: 'hidden'},
  fade: {position: 'absolute', left: 0, bottom: 0, width: '100%', height: pxToDim(40)},
  // The padding makes the arrow easy to hit. The margin takes back some of the room that the padding needs.
  arrow: {alignSelf: 'center', padding: pxToDim(28), marginBottom: -pxToDim(16)},
  footer: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(12)},
  portrait: {width: pxToDim(40), height: pxToDim(40), borderRadius: pxToDim(20), backgroundColor: '#eeeeee'},
  name: {flex: 1},
  small: {fontSize: pxToDim(24), color: '#999999'},
});
