/*
 * Opens a shared dialog with different contents, a second one with a red confirm button, and a
 * third that holds its own form. The shared one is filled by method calls just before it is shown,
 * so what it displays depends on the last function that ran. Confirming the question reuses that
 * same dialog for the answer.
 */
import {createRef} from 'react';
import {View} from 'react-native';
import {CommonDialog} from '../../src/tessara/CommonDialog';
import {Text} from '../../src/tessara/Text';
import {TextInput} from '../../src/tessara/TextInput';
import {Action} from './Action';

const dialog = createRef<CommonDialog>();
const deleting = createRef<CommonDialog>();
const naming = createRef<CommonDialog>();

/**
 * Clears the dialog before filling it, so that a single middle button left by tell does not carry
 * over. It refers to tell, which is defined further down; this works because the name is looked up
 * only on a press, after the module has loaded.
 */
const ask = (title: string | null, text: string) => {
  dialog.current?.reset();
  dialog.current?.titleContent(title, text);
  dialog.current?.leftBtn('取消');
  dialog.current?.rightBtn('确定', () => tell('已保存', '客户下次打开时会看到新的方案。'));
  dialog.current?.show();
};

/**
 * Also runs from the right button of ask, on the same dialog instance. The reset therefore has to
 * drop the left and right buttons as well as the old text. A null title is accepted, as in the
 * case with one button.
 */
const tell = (title: string | null, text: string) => {
  dialog.current?.reset();
  dialog.current?.titleContent(title, text);
  dialog.current?.midBtn('我知道了');
  dialog.current?.show(false);
};

/**
 * Needs no reset, since this dialog is used only here and gets the same content on each opening.
 * The right button has no callback, so confirming removes no data.
 */
const remove = () => {
  deleting.current?.titleContent(null, '确定删除该客户的全部持仓记录吗？');
  deleting.current?.leftBtn('取消');
  deleting.current?.rightBtn('删除');
  deleting.current?.show();
};

/**
 * The long text repeats one line thirty times, to show content taller than an ordinary dialog. The
 * last dialog takes its content from its children, so its button calls show() without any setup.
 */
export const Shown = () => (
  <View style={{flex: 1, padding: 20, gap: 8}}>
    <Action label="标题、正文、两个按钮" run={() => ask('保存方案', '保存后将替换上一次的方案，确定保存吗？')} />
    <Action label="一个按钮" run={() => tell(null, '该产品暂停申购')} />
    <Action label="长文" run={() => ask('风险提示', '基金的过往业绩并不预示其未来表现。\n'.repeat(30))} />
    <Action label="删除" run={remove} />
    <Action label="自己的窗口" run={() => naming.current?.show()} />
    <CommonDialog ref={dialog} />
    <CommonDialog ref={deleting} rightBtnColor="#e93030" />
    <CommonDialog ref={naming} isModal>
      <View style={{width: 300, padding: 20, gap: 12, borderRadius: 12, backgroundColor: '#ffffff'}}>
        <Text style={{fontSize: 17}}>方案名称</Text>
        <TextInput placeholder="请输入" autoFocus style={{fontSize: 16}} />
      </View>
    </CommonDialog>
  </View>
);
