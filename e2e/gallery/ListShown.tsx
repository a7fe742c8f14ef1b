/*
 * Shows CommonListView in its different uses, one at a time, next to the platform's FlatList for
 * comparison. Rows are computed from their id, so the same id gives the same fund in any list and
 * any run. The tabs pick an entry of kindsOfList, whose function creates the list; loading lists
 * get their rows from requests, which answer after a delay through the done callback. A
 * module-level flag makes certain requests fail once, and choosing a tab resets it.
 */
import {createRef, useState} from 'react';
import {FlatList, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Fund, PublicFundItem} from '../../src/commonView/products/PublicFundItem';
import {CommonListView, type ListRequest} from '../../src/tessara/CommonListView';
import type {RowMap} from '../../src/tessara/SwipeListView';
import {Text} from '../../src/tessara/Text';
import {Action} from './Action';

type Row = {id: number; name: string; code: string; kind: string; year: number; worth: string};

const names = [
  '启衡蓝筹精选混合',
  '越衡中证白酒指数(LOF)A',
  '青梧成长精选混合(LOF)A/B',
  '瀚宁医药健康混合C',
  '明溪匠心混合',
  '景澜创新驱动混合A',
  '泊远纳斯达克100ETF联接(QDII)A',
];
const kinds = ['混合型', '指数型', '混合型', '混合型', '混合型', '混合型', 'QDII'];

/**
 * Name and kind use the same remainder, so they stay paired. The products spread the figures
 * without randomness: year runs from -14 to 27.99 and worth from 0.8000 to 3.7999. For id 1, 7919
 * % 4200 is 3719, so year is 37.19 - 14 = 23.19, and worth is 0.8 + 1.4729 = 2.2729.
 */
const fund = (id: number): Row => ({
  id,
  name: names[id % 7] ?? '',
  code: String(980011 + id * 3),
  kind: kinds[id % 7] ?? '',
  year: ((id * 7919) % 4200) / 100 - 14,
  worth: (0.8 + ((id * 104729) % 30000) / 10000).toFixed(4),
});

/**
 * Ids start at number * 10 whatever the size, so page 2 holds 20 to 29. Ids are unique across
 * pages only while size is at most 10; a longer page runs into the ids of the next.
 */
const page = (number: number, size = 10) => Array.from({length: size}, (_, i) => fund(number * 10 + i));

/**
 * toFixed brings the minus sign itself, so only a plus has to be added. Zero gets no sign but
 * shares the red of the gains; losses are green.
 */
const FundRow = ({item, onPress}: {item: Row; onPress?: () => void}) => (
  <TouchableOpacity testID="row" style={styles.row} activeOpacity={0.7} onPress={onPress}>
    <View style={styles.main}>
      <Text style={styles.name} numberOfLines={1}>
        {item.name}
      </Text>
      <Text style={styles.code}>
        {item.code} · {item.kind}
      </Text>
    </View>
    <View style={styles.figure}>
      <Text style={[styles.rate, {color: item.year < 0 ? '#2DAD3A' : '#E93030'}]}>
        {item.year > 0 ? '+' : ''}
        {item.year.toFixed(2)}%
      </Text>
      <Text style={styles.code}>净值 {item.worth}</Text>
    </View>
  </TouchableOpacity>
);

const later = (answer: () => void, delay = 900) => setTimeout(answer, delay);

const requests: Record<string, ListRequest<Row>> = {
  /** Four pages; the third fails at the first try. */
  pages: (number, size, done) => {
    // Decided before the delay and not inside it, so the flag is already set if another request
    // starts within those 900 ms. The retry of page 2 then finds hasFailed true and gets its rows.
    // Page 3 is cut to 6 rows.
    const isBad = number === 2 && !hasFailed;
    hasFailed ||= isBad;
    later(() => (isBad ? done(false, '网络错误') : done(true, page(number, number === 3 ? 6 : size))));
  },
  empty: (_page, _size, done) => later(() => done(true, [])),
  failed: (_page, _size, done) => {
    // The first call fails without a message, the next one answers with page 0.
    const isBad = !hasFailed;
    hasFailed = true;
    later(() => (isBad ? done(false) : done(true, page(0))));
  },
  slow: (_page, _size, done) => later(() => done(true, page(0)), 5000),
};
/**
 * Declared below the requests that use it, which works because they read it when called, after the
 * module has finished loading.
 */
let hasFailed = false;

/**
 * Entries are functions, so a list and its data, up to 5000 rows, are created when its tab is
 * shown. The entries made from requests come first, and the key order is also the order of the
 * tabs.
 */
const kindsOfList: Record<string, () => React.ReactNode> = {
  ...Object.fromEntries(
    Object.entries(requests).map(([name, request]) => [
      name,
      () => (
        <CommonListView
          initRefresh
          request={request}
          renderItem={(info) => <FundRow {...info} />}
          keyExtractor={idOf}
        />
      ),
    ]),
  ),
  long: () => <CommonListView data={page(0, 5000)} renderItem={(info) => <FundRow {...info} />} keyExtractor={idOf} />,
  /** The platform's own list with the same rows, to compare. */
  plain: () => <FlatList data={page(0, 5000)} renderItem={(info) => <FundRow {...info} />} keyExtractor={idOf} />,
  /** The rows of the public funds in the platform's own list. */
  funds: () => (
    <FlatList
      data={page(0, 1000)}
      renderItem={({item: {code, name, year, worth}}) => (
        <PublicFundItem
          fundType="非货币"
          fund={
            new Fund({
              基金代码: code,
              基金简称: name,
              申购状态: '售',
              最新净值日期: '20261222',
              单位净值: worth,
              区间涨跌幅: `${year.toFixed(2)}%`,
            })
          }
        />
      )}
      keyExtractor={idOf}
    />
  ),
  // Section sizes go 3, 6, 9, 12 and then repeat, so short and long sections alternate under the
  // sticky headings.
  sections: () => (
    <CommonListView
      useSectionList
      stickySectionHeadersEnabled
      data={[...'ABCDEFGH'].map((title, i) => ({title, data: page(i, 3 + (i % 4) * 3)}))}
      renderSectionHeader={({section}) => <Text style={styles.heading}>{section.title}</Text>}
      renderItem={(info) => <FundRow {...info} />}
      ListHeaderComponent={<Text style={styles.above}>共有8家基金公司的产品在售</Text>}
    />
  ),
  swipe: () => <Swiped />,
  grid: () => (
    <CommonListView
      data={page(0, 30)}
      numColumns={3}
      separatorHeight={0}
      renderItem={({item}) => <Text style={styles.tile}>{item.name}</Text>}
    />
  ),
  inside: () => (
    <ScrollView>
      <Text style={styles.above}>持仓基金</Text>
      <CommonListView scrollEnabled={false} data={page(0, 5)} renderItem={(info) => <FundRow {...info} />} />
      <Text style={styles.above}>基金经理也在看</Text>
      <CommonListView
        scrollEnabled={false}
        data={[]}
        renderItem={(info) => <FundRow {...info} />}
        emptyMsg="暂无记录"
      />
    </ScrollView>
  ),
  chat: () => <Chat />,
};

const idOf = ({id}: Row) => String(id);

/**
 * Removal goes through the list's ref and not through state here. The rows are created once per
 * mount, so the render after each counted press hands the list the same array.
 */
const Swiped = () => {
  const [rows] = useState(() => page(0, 12));
  const [list] = useState(() => createRef<CommonListView<Row>>());
  const [opened, setOpened] = useState(0);
  return (
    <>
      <Text style={styles.above}>打开过{opened}次</Text>
      <CommonListView
        ref={list}
        useSwipeList
        data={rows}
        keyExtractor={idOf}
        rightOpenValue={-75}
        disableRightSwipe
        closeOnRowPress
        renderItem={(info) => <FundRow {...info} onPress={() => setOpened(opened + 1)} />}
        renderHiddenItem={({item, index}, rowMap: RowMap) => (
          <View style={styles.behind}>
            <Text
              style={styles.remove}
              onPress={() => {
                // Closed before the removal, while index still belongs to the pressed row. The row
                // may be absent from the map, hence the optional call.
                rowMap[index]?.closeRow();
                list.current?.removeItem(item);
              }}
            >
              删除
            </Text>
          </View>
        )}
      />
    </>
  );
};

type Message = {id: number; text: string};

/** Older messages come in front, new ones at the end. */
const Chat = () => {
  const [list] = useState(() => createRef<CommonListView<Message>>());
  // Ids of older messages are negative. Without Math.abs the remainder would be negative too, and
  // repeat throws on a negative count: for -3 it would get -2. With it, -3 gives four sentences.
  const message = (id: number): Message => ({
    id,
    text: `${id} `.concat('这只基金近一年的回撤控制得不错。'.repeat(1 + (Math.abs(id) % 4))),
  });
  return (
    <>
      <CommonListView
        ref={list}
        initRefresh
        pageSize={20}
        enableLoadMore={false}
        separatorHeight={0}
        keyExtractor={({id}) => id}
        request={(_page, size, _done, rows) =>
          later(() => {
            // Counts down from the oldest message. An empty list starts at 0 and gets -20 to -1;
            // the next request sees -20 in front and adds -40 to -21.
            const first = rows[0]?.id ?? 0;
            // This request leaves done unused: it reports the state itself, then sets the whole
            // array with the older messages in front.
            list.current?.handleRequestState(true, size);
            list.current?.updateData([...Array.from({length: size}, (_, i) => message(first - size + i)), ...rows]);
            if (rows.length === 0) {
              // Only the first load jumps to the newest message; later ones leave the scroll
              // position alone. The 50 ms give the new rows time to be laid out.
              later(() => list.current?.getSubListRef()?.scrollToEnd({animated: false}), 50);
            }
          })
        }
        renderItem={({item}) => <Text style={[styles.bubble, item.id % 3 === 0 && styles.mine]}>{item.text}</Text>}
      />
      <Action
        label="  发送"
        run={() => {
          // Continues from the last id, so after the first load, which ends at -1, the new message
          // is 0. On an empty list it is 1.
          list.current?.addItem(message((list.current.getData().at(-1)?.id ?? 0) + 1));
          later(() => list.current?.getSubListRef()?.scrollToEnd(), 50);
        }}
      />
    </>
  );
};

export const Shown = () => {
  // The list parameter can open a tab directly. An unknown name leaves the area under the tabs
  // empty.
  const [shown, setShown] = useState(new URLSearchParams(window.location.search).get('list') ?? 'pages');
  return (
    <View style={styles.page}>
      <ScrollView horizontal style={styles.tabs} showsHorizontalScrollIndicator={false}>
        {Object.keys(kindsOfList).map((name) => (
          <Text
            key={name}
            style={[styles.tab, name === shown && styles.current]}
            onPress={() => {
              // Reset before the switch, so the newly mounted list meets the failure again. The
              // key on the view below forces that mount, since several tabs render the same
              // component type and React would otherwise keep its state.
              hasFailed = false;
              setShown(name);
            }}
          >
            {name}
          </Text>
        ))}
      </ScrollView>
      <View key={shown} style={styles.page}>
        {kindsOfList[shown]?.()}
      </View>
    </View>
  );
};

/**
 * The width of remove equals the 75 by which a swiped row opens; change both together.
 */
const styles = StyleSheet.create({
  page: {flex: 1},
  tabs: {flexGrow: 0, backgroundColor: '#F6F7FA'},
  tab: {paddingHorizontal: 10, paddingVertical: 10, fontSize: 13, color: '#7A8499'},
  current: {color: '#3377FF'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: '#fff',
  },
  main: {flex: 1, marginRight: 12},
  name: {fontSize: 15, lineHeight: 21, color: '#262626'},
  code: {marginTop: 4, fontSize: 12, lineHeight: 16, color: '#9FA9BA'},
  figure: {alignItems: 'flex-end'},
  rate: {fontSize: 17, lineHeight: 21, fontWeight: '500', fontVariant: ['tabular-nums']},
  heading: {paddingHorizontal: 16, lineHeight: 28, fontSize: 13, color: '#7A8499', backgroundColor: '#F2F4F8'},
  above: {padding: 16, fontSize: 15, fontWeight: '500', color: '#262626', backgroundColor: '#fff'},
  tile: {margin: 6, padding: 10, height: 64, fontSize: 13, borderRadius: 6, backgroundColor: '#F6F7FA'},
  behind: {flex: 1, alignItems: 'flex-end', backgroundColor: '#E93030'},
  remove: {flex: 1, width: 75, textAlign: 'center', paddingVertical: 22, fontSize: 16, color: '#fff'},
  bubble: {
    margin: 10,
    marginRight: 60,
    padding: 12,
    fontSize: 15,
    lineHeight: 21,
    borderRadius: 8,
    backgroundColor: '#F2F4F8',
  },
  mine: {marginLeft: 60, marginRight: 10, backgroundColor: '#D6E6FF'},
});
