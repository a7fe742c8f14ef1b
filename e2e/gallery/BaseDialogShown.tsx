/*
 * Opens one dialog component in four ways: from the bottom or as a top panel, and in a modal or
 * inside the page. The buttons act through refs, so no React state here records which dialog is
 * open. The two dialogs inside the page are children of the area below the header, while the two
 * modal ones are placed beside that area. Choosing a row shows a toast and leaves the dialog as it
 * is.
 */
import {createRef} from 'react';
import {View} from 'react-native';
import {BaseDialog, renderDialogTitleView} from '../../src/tessara/BaseDialog';
import {Header} from '../../src/tessara/Header';
import {Overlay} from '../../src/tessara/Overlay';
import {Text} from '../../src/tessara/Text';
import {TextInput} from '../../src/tessara/TextInput';
import {Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

/**
 * These refs live at module level so that title() can reach the sheet from outside the component.
 * They are null until the screen mounts, hence the optional calls, and they suit only one mounted
 * copy of the screen.
 */
const sheet = createRef<BaseDialog>();
const inPlace = createRef<BaseDialog>();
const panel = createRef<BaseDialog>();
const panelInPlace = createRef<BaseDialog>();

const periods = ['近一月', '近三月', '近半年', '近一年', '成立以来'];

/**
 * Shows the first count periods, so count={3} ends at 近半年. A count above five simply shows all
 * five. The period serves as the key and must stay unique.
 */
const Rows = ({count}: {count: number}) => (
  <View style={{backgroundColor: '#ffffff'}}>
    {periods.slice(0, count).map((period) => (
      <Text key={period} style={{padding: 14, fontSize: 16}} onPress={() => Toast.show(period)}>
        {period}
      </Text>
    ))}
  </View>
);

/**
 * Both handlers read sheet.current when pressed, not when the title is rendered, at which time the
 * ref may still be null. Only the right button gives hide a callback, so only confirming shows the
 * toast.
 */
const title = () =>
  renderDialogTitleView({
    title: '选择区间',
    onLeftPress: () => sheet.current?.hide(),
    onRightPress: () => sheet.current?.hide(() => Toast.show('已选择')),
  });

/**
 * The button for the top panel inside the page asks isShow() and toggles, whereas the other three
 * buttons only open their dialogs.
 */
export const Shown = () => (
  <View style={{flex: 1}}>
    <Header title="基金筛选" canGoBack />
    <View style={{flex: 1}}>
      <View style={{flex: 1, padding: 20, gap: 8}}>
        <Action label="底部弹窗" run={() => sheet.current?.show()} />
        <Action label="页内底部弹窗" run={() => inPlace.current?.show()} />
        <Action label="顶部面板" run={() => panel.current?.show()} />
        <Action
          label="页内顶部面板"
          run={() => (panelInPlace.current?.isShow() ? panelInPlace.current.hide() : panelInPlace.current?.show())}
        />
      </View>
      <BaseDialog ref={inPlace}>
        <Rows count={3} />
      </BaseDialog>
      <BaseDialog ref={panelInPlace} isPopup={false}>
        <Rows count={4} />
      </BaseDialog>
    </View>
    <BaseDialog ref={sheet} useModal>
      {title()}
      <Rows count={5} />
      <TextInput placeholder="备注" style={{padding: 14, fontSize: 16, backgroundColor: '#ffffff'}} />
    </BaseDialog>
    <BaseDialog ref={panel} useModal isPopup={false}>
      <Rows count={4} />
    </BaseDialog>
    <Overlay />
  </View>
);
