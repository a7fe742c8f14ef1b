/*
 * Draws a card for one record, with two places to press. The upper part opens the record itself,
 * either as a PDF or as a web page. The bottom row opens a web page about the products of the
 * record's companies, and hands it the record and the company codes as parameters. Each press
 * first tells the owner through its own callback, `clickItem` or `clickMore`.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {SentimentKind, SentimentNewsRecord} from '../../core/api/sentiment';
import {Colors} from '../../core/Colors';
import {getH5Url} from '../../core/environment';
import {Images} from '../../core/Images';
import {openers, useScreen} from '../../core/navigation';
import {showPdf} from '../../core/showPdf';
import {getTimeDiffFormatter} from '../../core/texts/relativeTimes';
import {Icon} from '../../tessara/Icon';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {openBrowserPage} from '../BrowserPage/openBrowserPage';
import {WordTag} from '../labels/WordTag';

/**
 * The values that `importance` is compared with: an importance of 2 gives two red stars and a
 * plain one, and 0 gives three plain ones.
 */
const STARS = [1, 2, 3];

type Props = {
  data: SentimentNewsRecord;
  config: {type: SentimentKind; news?: boolean};
  /** News, rather than a company's own bulletin. */
  isWarning: boolean;
  /**
   * Leaves out the line with the company names. It also goes to the products page, as `service`.
   */
  hideCompany?: boolean;
  /** The codes that the page of related products marks, each with a comma behind it. */
  show_codes?: string;
  /** Called before the news, or its products, are opened. */
  clickItem?: () => void;
  /**
   * Called on each press of the bottom row, even when there are no companies and just a toast
   * follows.
   */
  clickMore?: () => void;
};

/** News or a bulletin about the companies behind products. */
export const YuqingNewsItem = ({data, config, isWarning, hideCompany, show_codes, clickItem, clickMore}: Props) => {
  const navigation = useScreen();
  const {push} = openers(navigation);
  const {uid, title, importance, tag, url, publishTime, companyList} = data;

  const detailOnPress = () => {
    clickItem?.();
    // The address must end in `.pdf` or `.PDF`, with at least one character before the dot.
    // Something like `a.pdf?x=1` doesn't match and opens the web page, which finds the news by its
    // `uid`.
    if (/.\.(pdf|PDF)$/.test(url)) {
      showPdf(navigation, url, title);
    } else {
      openBrowserPage(push, getH5Url('publicopinion/newsdetail', {uid}));
    }
  };

  const moreProductOnPress = () => {
    clickMore?.();
    if (companyList.length === 0) {
      Toast.show('无关联产品');
      return;
    }
    // Companies without a code drop out, since `flatMap` flattens the empty array to nothing: the
    // codes `A`, an empty one and `B` become `A,B`. The record travels as JSON without its
    // `companyList`.
    const params = {
      information: JSON.stringify({uid, title, importance, tag, url, publishTime}),
      codes: companyList.flatMap(({companyCode}) => companyCode || []).join(),
      type: config.type,
      news: config.news,
      service: hideCompany,
      show_codes,
    };
    openBrowserPage(push, getH5Url('publicopinion/relatedproduct', params));
  };

  return (
    <View style={styles.card}>
      <TouchableOpacity style={styles.news} accessibilityRole="link" onPress={detailOnPress}>
        <Text style={styles.title} numberOfLines={2}>
          {title}
        </Text>
        <View style={styles.line}>
          {tag ? <WordTag text={tag} /> : null}
          {STARS.map((star) => (
            <Image key={star} source={star <= importance ? Images.redStar : Images.unStar} />
          ))}
          <Text style={styles.note}>{getTimeDiffFormatter(publishTime)}</Text>
          <Text style={[styles.note, styles.end]}>详情</Text>
          <Icon source={Images.gray_right_arrow} />
        </View>
      </TouchableOpacity>
      {hideCompany ? null : (
        <Text style={styles.company} numberOfLines={1}>
          {companyList[0]?.companyNameC}
          {companyList.length > 1 ? `等${companyList.length}家公司` : ''}
        </Text>
      )}
      <TouchableOpacity style={styles.more} accessibilityRole="button" onPress={moreProductOnPress}>
        <Text style={styles.moreText}>{productsLabel(config.type, isWarning)}</Text>
        <Icon source={Images.icon_arrow_right_blue} />
      </TouchableOpacity>
    </View>
  );
};

/**
 * `isWarning` matters for bonds alone, where it separates issued products from guaranteed ones.
 * Other kinds share one label.
 */
const productsLabel = (type: SentimentKind, isWarning: boolean) => {
  if (type !== 'bond') {
    return '全部关联产品';
  }
  return isWarning ? '全部发行产品' : '全部担保产品';
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: 15, backgroundColor: Colors.white},
  news: {paddingVertical: 12, gap: 10},
  title: {fontSize: 16, lineHeight: 23, color: Colors.black_262626},
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  note: {marginLeft: 4, fontSize: 12, color: Colors.gray_9FA9BA},
  end: {marginLeft: 'auto'},
  company: {
    paddingVertical: 10,
    fontSize: 13,
    color: Colors.black_595959,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  more: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  moreText: {fontSize: 13, color: Colors.blue_1379FF},
});
