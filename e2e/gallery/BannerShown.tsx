/*
 * Shows a rotating banner in both directions and a text block that can be expanded, with fixed
 * sample content. The horizontal banner steps by the window's width and the vertical one by the
 * height of a line. Pressing a card raises a counter further down the page, which shows that
 * touches reach the cards inside the banner. The two text blocks cover a long text that needs more
 * than a few lines and a short one.
 */
import {useState} from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {Banner} from '../../src/tessara/Banner';
import {LinearGradientView} from '../../src/tessara/LinearGradientView';
import {ReadMore} from '../../src/tessara/ReadMore';
import {Text} from '../../src/tessara/Text';

/**
 * Each card needs exactly two colours, the start and the end of its gradient.
 */
const cards = [
  {title: '养老目标基金', text: '为三十年后的自己，今天开始准备', colors: ['#4F86F7', '#2E5BD8']},
  {title: '债市周报', text: '利率下行，久期策略怎么选', colors: ['#F2A65A', '#E5793B']},
  {title: '财富管理师大赛', text: '报名截止到本周五', colors: ['#5AC8C0', '#2C9C94']},
];
const headlines = ['沪指收涨0.82%，北向资金净流入67亿元', '央行开展2000亿元逆回购操作', '三季度公募规模再创新高'];
/**
 * One string on purpose, since it is passed to ReadMore both as its text and inside its child. It
 * has to be long enough to run past the five lines allowed there, or the footer for truncated text
 * has nothing to show.
 */
const review =
  '三季度组合维持较高仓位，减持了估值偏高的消费龙头，增持了盈利改善的高端制造。我们认为市场的风险偏好正在修复，但结构分化仍会持续，' +
  '因此更看重企业的自由现金流和资本回报。债券部分以高等级信用债为主，久期略有拉长，以应对可能的利率下行。' +
  '展望四季度，我们会继续在有长期竞争力的公司中寻找价格合理的机会，并保持组合的流动性。感谢持有人一直以来的信任。';

export const Shown = () => {
  // The hook follows changes of the window's size, so the item width of the horizontal banner
  // stays equal to the page width after a resize or a rotation.
  const {width} = useWindowDimensions();
  const [pressed, setPressed] = useState(0);
  // Takes the label first and returns a render function, because ReadMore supplies the press
  // handler only when it renders a footer. link('全文') and link('收起') thus share one look and
  // differ only in their text.
  const link = (label: string) => (handlePress: () => void) => (
    <Text style={styles.link} onPress={handlePress}>
      {label}
    </Text>
  );
  // The gradient's colours default to empty strings only to satisfy the type checker, as the
  // sample cards all have both. The vertical banner's item size of 50 must match the line height
  // in the headline style; otherwise each step would stop with a headline partly out of view.
  return (
    <ScrollView>
      <Banner
        horizontal
        data={cards}
        itemWidOrHei={width}
        renderItem={({title, text, colors: [start = '', end = '']}) => (
          <TouchableOpacity activeOpacity={0.9} onPress={() => setPressed(pressed + 1)}>
            <LinearGradientView startColor={start} endColor={end} style={styles.card}>
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.text}>{text}</Text>
            </LinearGradientView>
          </TouchableOpacity>
        )}
      />
      <View style={styles.strip}>
        <Text style={styles.tag}>头条</Text>
        <Banner
          data={headlines}
          itemWidOrHei={50}
          timeInterval={2000}
          hasCircularPoint={false}
          style={styles.headlines}
          renderItem={(headline) => (
            <Text style={styles.headline} numberOfLines={1}>
              {headline}
            </Text>
          )}
        />
      </View>
      <View style={styles.body}>
        <Text>打开过{pressed}次</Text>
        <ReadMore
          text={review}
          numberOfLines={5}
          renderTruncatedFooter={link('全文')}
          renderRevealedFooter={link('收起')}
        >
          <Text style={styles.review}>{review}</Text>
        </ReadMore>
        <ReadMore
          text="短评"
          numberOfLines={5}
          renderTruncatedFooter={link('全文')}
          renderRevealedFooter={link('收起')}
        >
          <Text style={styles.review}>基金经理的风格稳定，值得长期持有。</Text>
        </ReadMore>
      </View>
    </ScrollView>
  );
};

/**
 * The headline's line height of 50 fills one step of the vertical banner and centres the text
 * within it. The card takes its width from the banner's item but sets its own height of 130. In
 * #ffffffcc the last two digits are the opacity, 204 of 255, or 80%.
 */
const styles = StyleSheet.create({
  card: {width: '100%', height: 130, padding: 20},
  title: {fontSize: 20, fontWeight: '600', color: '#fff'},
  text: {marginTop: 8, fontSize: 14, color: '#ffffffcc'},
  strip: {flexDirection: 'row', alignItems: 'center', paddingLeft: 16, backgroundColor: '#F6F7FA'},
  tag: {fontSize: 13, fontWeight: '600', color: '#E93030'},
  headlines: {flex: 1, marginLeft: 10},
  headline: {lineHeight: 50, fontSize: 14, color: '#262626'},
  body: {padding: 16, gap: 12},
  review: {fontSize: 15, lineHeight: 24, color: '#41475D'},
  link: {paddingVertical: 6, fontSize: 14, color: '#3377FF'},
});
