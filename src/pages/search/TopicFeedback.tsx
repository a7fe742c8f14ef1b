import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {submitFeedBack} from '../../core/api/news';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

/** Shown when nothing was found for a word, with a link that reports this. The word must also be the `key`, to begin anew. */
export const TopicFeedback = ({word}: {word: string}) => {
  const [progress, setProgress] = useState<'open' | 'sending' | 'sent'>('open');
  const send = () => {
    setProgress('sending');
    submitFeedBack(word, (isSucc: boolean) => {
      setProgress(isSucc ? 'sent' : 'open');
      Toast.show(isSucc ? '反馈成功' : '网络出错啦，重新试试');
    });
  };
  return (
    <View style={styles.view}>
      <Image source={Images.noData} style={styles.picture} />
      <Text style={styles.text}>
        找不到任何与<Text style={styles.word}>{word}</Text>匹配的资讯或话题
      </Text>
      {progress === 'sent' ? (
        <Text style={styles.sent}>内容已反馈</Text>
      ) : (
        <Text style={styles.link} accessibilityRole="button" onPress={progress === 'open' ? send : undefined}>
          向我们反馈
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  view: {alignItems: 'center', paddingTop: 110, paddingHorizontal: 32},
  picture: {width: 160, height: 120, resizeMode: 'contain'},
  text: {fontSize: 14, lineHeight: 22, textAlign: 'center', color: '#9BA0AF'},
  word: {fontWeight: 'bold', color: '#4A5168'},
  link: {marginTop: 21, padding: 12, fontSize: 14, color: Colors.blue_1379FF},
  sent: {marginTop: 21, padding: 12, fontSize: 14, color: '#9BA0AF'},
});
