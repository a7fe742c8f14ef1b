/*
 * Plays the application form in the sandbox by pressing texts and filling fields, then checks what
 * the sandbox has recorded as the application. `apply` opens the form for one institution, `press`
 * and `type` act for the user, and `sent` reads the result. Time is simulated, so answers arrive
 * only while `pass` moves the clock. The later tests hold back lists of staff and release them out
 * of order.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {INSTITUTIONS} from '../../../../sandbox/world/managers';
import {GlobalData, INST_SUBMIT_SUCC, resetInstitution} from '../../../core/GlobalData';
import {InstEditInfoPage} from './InstEditInfoPage';

const play = playSandbox();
/**
 * Depends on the order in the sandbox: the first institution offers a list of staff, and for the
 * second the name is typed.
 */
const [LIST, TYPED] = INSTITUTIONS;

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const press = async (...texts: string[]) => {
  for (const text of texts) {
    // A text may stand on the form and in an open sheet as well; the last match is pressed.
    fireEvent.press(screen.getAllByText(text).at(-1) as never);
    await pass();
  }
};

const type = (name: string, number: string) => {
  // The last two matches are taken as name and number, in this order, whether they are in a dialog
  // or on the form.
  const [nameField, numberField] = screen.getAllByPlaceholderText('请输入').slice(-2);
  fireEvent.changeText(nameField as never, name);
  fireEvent.changeText(numberField as never, number);
};

/** The person that the last request named, and their department. */
const sent = () => {
  // Undefined as long as no application has been recorded, which is how the tests see that nothing
  // was sent.
  const {application} = play.world().managers[0];
  return (
    application && [application.staff_name, application.employ_number, application.type, application.department_id]
  );
};

const apply = async ({id, name, auto_examine}: (typeof INSTITUTIONS)[number]) => {
  // The institution is shared between tests. Left over from an earlier one, INST_SUBMIT_SUCC would
  // spoil the check of the type.
  resetInstitution();
  const {navigation} = playNavigation();
  const params = {institution_name: name, data: {inst_id: id, auto_examine}, pageType: 0 as const};
  render(<InstEditInfoPage navigation={navigation} route={{key: 'a', name: 'InstEditInfoPage', params}} />);
  await pass();
};

/** From now on the answers with lists of staff wait. Each is let through by calling its function in the array. */
const holdStaff = () => {
  const answers: (() => void)[] = [];
  const send = globalThis.fetch;
  globalThis.fetch = async (address, options) => {
    // Other requests pass at once. The held ones are queued in the order in which they were made,
    // so `answers[0]` belongs to the oldest.
    if (String(address).includes('second_step')) {
      await new Promise<void>((resolve) => answers.push(resolve));
    }
    return send(address, options);
  };
  return answers;
};

const atRetail = ['请选择部门', '江州分行', '滨江支行', '确定', '请选择岗位', '保存'];

// The expected values are name, number, type and department id. The type is 'XZ' for a person from
// the list and 'SD' for a typed one.
test.each<[string, () => Promise<void>, unknown]>([
  ['the first of the list', () => press(...atRetail, '提交认证'), ['许嘉言', 'LQ20211029', 'XZ', 'D20']],
  [
    'another of the list',
    () => press(...atRetail, '许嘉言    LQ20211029', '陈景行    -    LQ20211008', '确定', '提交认证'),
    ['陈景行', 'LQ20211008', 'XZ', 'D20'],
  ],
  [
    'a typed name',
    async () => {
      await press(...atRetail, '点击录入');
      // A blank name is refused and the dialog stays open, so the second attempt can fill the same
      // fields. Its blanks must be gone in what is sent.
      type(' ', 'LQ9');
      await press('提交');
      type(' 新同事', 'LQ9 ');
      await press('提交');
    },
    ['新同事', 'LQ9', 'SD', 'D20'],
  ],
  [
    'a name that was typed and taken back',
    async () => {
      await press(...atRetail, '点击录入');
      type('新同事', 'LQ9');
      await press('取消', '提交认证');
    },
    ['许嘉言', 'LQ20211029', 'XZ', 'D20'],
  ],
  [
    'the department of the same name in the other branch',
    () => press(...atRetail, '滨江支行', '江州分行', '海宁州分行', '零售业务部', '确定', '提交认证'),
    ['周若溪', 'LQ20211001', 'XZ', 'D32'],
  ],
  [
    'a post whose staff nobody has listed',
    () => press(...atRetail, '理财经理', '产品经理', '保存', '提交认证'),
    undefined,
  ],
])('an application is sent with %s', async (_what, steps, expected) => {
  await apply(LIST);
  await steps();
  expect(sent()).toEqual(expected);
  // The shared state may say "submitted" only if an application really went out.
  expect(GlobalData.institution.type === INST_SUBMIT_SUCC).toBe(expected !== undefined);
});

test('a late list of staff isn’t used for another department, and doesn’t replace a typed name', async () => {
  await apply(LIST);
  await press(...atRetail);
  // Held back only from here on, so the first department's list has already arrived and a name is
  // shown.
  const answers = holdStaff();
  await press('滨江支行', '零售业务部', '职能管理', '确定');
  // The old name must disappear as soon as the department changes, not when the new list comes.
  expect(screen.getByText('请选择姓名及工号')).toBeTruthy();
  await press('零售业务部', '贵宾理财中心', '确定');
  // The second request is answered first.
  answers[1]?.();
  await pass();
  const shown = screen.getByText(/LQ2021/).props.children;
  // Now the list for the department that was left arrives last, and the name on screen must not
  // change.
  answers[0]?.();
  await pass();
  expect(screen.getByText(/LQ2021/).props.children).toBe(shown);
});

test('a name that was chosen from the list stays when the same list arrives again', async () => {
  await apply(LIST);
  const answers = holdStaff();
  await press(...atRetail, '请选择姓名及工号');
  // Two requests are waiting here. The second is released so that a name can be chosen, and the
  // first then brings the list again.
  answers[1]?.();
  await pass();
  await press('陈景行    -    LQ20211008', '确定');
  answers[0]?.();
  await pass();
  await press('提交认证');
  expect(sent()).toEqual(['陈景行', 'LQ20211008', 'XZ', 'D20']);
});

test('a typed name stays when the department changes, and a name of blanks is refused', async () => {
  await apply(TYPED);
  type('   ', ' WH001');
  await press(...atRetail, '提交认证');
  // The blank name stops the application although the number, department and post are filled in.
  expect(sent()).toBeUndefined();
  type('周航 ', ' WH001');
  await press('提交认证');
  expect(sent()).toEqual(['周航', 'WH001', 'SD', 'D20']);
});
