/*
 * Lays out buttons, hint bubbles and a letter index in their main variants, as a static page whose
 * handlers do nothing. One button is put into its disabled state through a ref after mounting.
 */
import {createRef, useEffect} from 'react';
import {View} from 'react-native';
import {Button} from '../../src/tessara/Button';
import {LetterIndicateView} from '../../src/tessara/LetterIndicateView';
import {PromptBubble} from '../../src/tessara/PromptBubble';

const disabled = createRef<Button>();

export const Shown = () => {
  // React attaches refs before it runs effects, so the button is reachable here, and the empty
  // dependency list disables it once per mount.
  useEffect(() => disabled.current?.disable(), []);
  // In the letter index, selIndex={3} marks C, because # takes position 0.
  return (
    <View style={{flex: 1, padding: 20, gap: 12}}>
      <Button text="生成报告" />
      <Button text="生成报告" ref={disabled} />
      <Button text="查看" style={{width: 120, height: 36}} textStyle={{fontSize: 14}} />
      <PromptBubble promptText="勾选后，将再次推荐该基金" width={257} arrowLeft={26} />
      <PromptBubble promptText="这里可以切换“按时间”、“按年份”" btnText="我知道了" btnOnPress={() => {}} width={240} />
      <PromptBubble promptText="点这里筛选" width={160} arrowOnTop arrowLeft={120} />
      <LetterIndicateView lettersData={[...'#ABCDEFGHJKLMNPQRSTWXYZ']} selIndex={3} onClickLetter={() => {}} />
    </View>
  );
};
