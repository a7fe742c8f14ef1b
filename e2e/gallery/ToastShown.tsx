/*
 * Shows toasts of different lengths, places and types, and the loading indicators. The buttons
 * call `Toast.show` directly, while the loading modal is reached through a ref. One button runs
 * both together, to show a toast that comes up during loading.
 */
import {createRef} from 'react';
import {View} from 'react-native';
import {LoadingAnim} from '../../src/tessara/LoadingAnim';
import {LoadingModal} from '../../src/tessara/LoadingModal';
import {Overlay} from '../../src/tessara/Overlay';
import {positions, TOAST_TYPE, Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

const loading = createRef<LoadingModal>();

/**
 * The toast appears after 1000 ms and the modal goes after 1500 ms, so for half a second both are
 * there. With the two times swapped, the toast would no longer have to show up over the modal.
 */
const load = () => {
  loading.current?.showModal(false);
  setTimeout(() => Toast.show('网络不给力，请稍后重试'), 1000);
  setTimeout(() => loading.current?.hideModal(), 1500);
};

export const Shown = () => (
  <View style={{flex: 1, padding: 20, gap: 8}}>
    <Action label="短句" run={() => Toast.show('已复制')} />
    <Action label="长句" run={() => Toast.show('该客户的风险等级低于产品的风险等级，请先完成风险测评后再继续操作')} />
    <Action label="顶部" run={() => Toast.show('已复制', TOAST_TYPE.NORMAL, {position: positions.TOP})} />
    <Action label="底部" run={() => Toast.show('已复制', TOAST_TYPE.NORMAL, {position: positions.BOTTOM})} />
    <Action label="成功" run={() => Toast.show('保存成功', TOAST_TYPE.SUCCESS)} />
    <Action label="失败" run={() => Toast.show('保存失败', TOAST_TYPE.FAIL)} />
    <Action label="警告" run={() => Toast.show('请先选择产品', TOAST_TYPE.WARNING)} />
    <Action label="加载" run={() => loading.current?.showModal()} />
    <Action label="加载后提示" run={load} />
    <LoadingAnim imgStyle={{width: 20, height: 20}} />
    <LoadingModal ref={loading} />
    <Overlay />
  </View>
);
