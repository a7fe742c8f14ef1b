import {type ReactNode, useEffect, useRef} from 'react';
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';
import {REQUEST_STATE_LOAD_FAILED, REQUEST_STATE_REFRESH_FAILED, REQUEST_STATE_REQUEST_FAILED} from './requestStates';
import {Text} from './Text';

const noData: ImageSourcePropType = require('./pictures/noData.png');
const noResult: ImageSourcePropType = require('./pictures/noResult.png');

export const isFailed = (state: unknown) =>
  state === REQUEST_STATE_REQUEST_FAILED ||
  state === REQUEST_STATE_REFRESH_FAILED ||
  state === REQUEST_STATE_LOAD_FAILED;

type Retry = (() => void) | null | undefined;

/** What the links "重新试试" on all open screens do. */
const retries = new Set<() => void>();

/** Does what a tap on each "重新试试" would do. For after a login: requests that failed for want of one succeed now. */
export const retryFailures = () => {
  for (const retry of [...retries]) {
    retry();
  }
};

const Failure = ({onRetry}: {onRetry: Retry}) => {
  const latest = useRef(onRetry);
  latest.current = onRetry;
  useEffect(() => {
    const retry = () => latest.current?.();
    retries.add(retry);
    return () => {
      retries.delete(retry);
    };
  }, []);
  return (
    <Text style={styles.text} onPress={onRetry ?? undefined}>
      网络出错啦，<Text style={styles.link}>重新试试</Text>
    </Text>
  );
};

/** What a list shows in place of rows. A failed one offers another try, which `onPress` makes. */
export const renderEmptyComponent = (
  state?: number | string | null,
  text: ReactNode = '暂无数据',
  picture?: ImageSourcePropType | null,
  onPress?: Retry,
) => (
  <View style={styles.empty}>
    <Image source={picture ?? noData} style={styles.picture} />
    {isFailed(state) ? (
      <Failure onRetry={onPress} />
    ) : (
      <Text style={styles.text} onPress={onPress ?? undefined}>
        {text}
      </Text>
    )}
  </View>
);

/** What a search shows that found nothing. */
export const renderSearchEmptyComponent = (keyword?: string | null, what = '内容') => (
  <View style={styles.empty}>
    <Image source={noResult} style={styles.picture} />
    <Text style={styles.text}>
      {keyword ? (
        <>
          没有找到与“<Text style={styles.keyword}>{keyword}</Text>”相关的{what}
        </>
      ) : (
        `没有找到相关的${what}`
      )}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  empty: {alignItems: 'center', paddingTop: 72, paddingBottom: 40, paddingHorizontal: 32},
  picture: {width: 160, height: 120, resizeMode: 'contain'},
  text: {paddingVertical: 12, fontSize: 14, lineHeight: 22, textAlign: 'center', color: '#7A8499'},
  link: {color: '#3377FF'},
  keyword: {color: '#262626'},
});
