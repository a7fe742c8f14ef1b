import {StyleSheet} from 'react-native';
import {type CustomerRemark, customerRemark} from '../../../core/api/reports';
import {askBlocking} from '../../../core/asking/askBlocking';
import {Colors} from '../../../core/Colors';
import type {Id} from '../../../core/ids';
import {Text} from '../../../tessara/Text';
import {IntroEditView} from './IntroEditView';
import {type Memo, memoItems, saveMemo} from './NotesPage';

type Params = {
  report_id: Id;
  /** The questions, each with what was answered so far. */
  value: Memo[];
};

/** Answers to the questions of a memo, one after the other. */
export class EditNotePage extends IntroEditView<CustomerRemark, Params> {
  private items = memoItems(this.getParam('value')) ?? [];

  override pageTitle = this.isEdit ? '编辑备忘' : '输入备忘';
  protected override data = customerRemark(this.getParam('data'));
  protected override formalValue = this.items.map(({value}) => value);
  override state = {value: this.formalValue, page: 0};
  protected override textInputHeight = 300;
  protected override maxLength = 500;
  protected override words = {done: '完成', next: '录入下一项', refusal: '备忘中不能有特殊字符'};

  protected override get hasNext() {
    return this.state.page < this.items.length - 1;
  }

  protected override withText(remark: CustomerRemark, text: string, page: number) {
    const {type = ''} = this.items[page] ?? {};
    return {...remark, [type]: text};
  }

  protected override save(remark: CustomerRemark, shown: CustomerRemark, saved: () => void) {
    askBlocking(this, () => saveMemo(this.getParam('report_id', ''), remark, shown), saved);
  }

  protected override renderTop() {
    return <Text style={styles.question}>{this.items[this.state.page]?.title}</Text>;
  }
}

const styles = StyleSheet.create({question: {fontSize: 14, lineHeight: 22, color: Colors.black_666666}});
