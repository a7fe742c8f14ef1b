import type {Phone} from '../../sandbox/phone/Phone';
import type {ViewNode} from '../../sandbox/phone/screen';
import {ConnectionLost} from '../../sandbox/scenarios';
import type {TEST_ACCOUNT} from '../../sandbox/world/managers';
import type {ScreenName} from '../../src/core/navigation';
import {countTicked, expect, OTHER_ACCOUNT, openPage, signIn, startPhone, test} from './phone';

/** Puts a fund into the calculator, which this phone opens for the first time. */
const addFund = async (phone: Phone) => {
  await phone.press('跳过');
  await phone.press('添加定投基金');
  await phone.write('005443');
  await phone.letPass(2);
  await phone.press('005443');
  await phone.write('1000');
  await phone.press('保存');
  await phone.press('不了');
};

const toStaff = ['请选择部门', '江州分行', '滨江支行', '确定', '请选择岗位', '保存', '点击录入'];
/** Names the institution that the user applies to. */
const nameInstitution = async (phone: Phone) => {
  await phone.write('澜桥银行');
  await phone.write('888888', 1);
  await phone.press('下一步');
};

type Fill = (phone: Phone) => Promise<void>;
const windows: [
  page: ScreenName,
  params: object,
  way: string[],
  stay: string,
  fill?: Fill,
  who?: typeof TEST_ACCOUNT,
][] = [
  ['ChiCangDiagnosisPage', {}, ['创建建议书'], '继续编辑'],
  ['JisuanqiMainPage', {}, ['保存至模板后计算'], '取消', addFund],
  // The saved plan is as it was. Only the name for its copy is new.
  ['FundFiltratePage', {planId: 'S1'}, ['保存筛选方案，下次一键筛选', '确定'], '继续编辑'],
  ['JigouAuthPage', {}, toStaff, '继续编辑', nameInstitution, OTHER_ACCOUNT],
];
for (const [page, params, way, stay, fill, who] of windows) {
  test(`a name that is typed in a window of ${page} is asked about before a tab closes it, and stands there still`, async () => {
    const {phone} = await startPhone();
    await signIn(phone, who);
    await openPage(phone, page, params);
    await fill?.(phone);
    for (const text of way) {
      await phone.press(text);
    }
    const typed = () => phone.views('AndroidTextInput')[0]?.props.text;
    await phone.write('王先生');
    // Whoever has turned to another screen meanwhile finds the question above the window.
    await openPage(phone, 'PrivacyPage');
    await openPage(phone, 'MinePage');
    expect(phone.views('RCTModalHostView')).toHaveLength(2);
    await phone.press(stay);
    await phone.letPass(1);
    expect(typed()).toBe('王先生');
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('a field that wants the keyboard gets it, also in a window, and again when the window was covered', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  const typedInto = () => phone.focusedField()?.props.placeholder;
  await openPage(phone, 'ModifyNicknamePage');
  expect(phone.focusedField()).toBeDefined();
  // The screens below ask whether the field is one of theirs. They would take the focus from it.
  await phone.turnKeyboard(true);
  expect(phone.focusedField()).toBeDefined();
  await openPage(phone, 'JisuanqiMainPage');
  await addFund(phone);
  await phone.press('保存至模板后计算');
  await phone.letPass(1);
  expect(typedInto()).toBe('模板名称');
  await openPage(phone, 'PrivacyPage');
  expect(typedInto()).toBeUndefined();
  await phone.pressBack();
  await phone.letPass(1);
  expect(typedInto()).toBe('模板名称');
  // The window gets the back key, and the screen below stays.
  await phone.pressBack();
  expect(phone.texts()).toContain('保存至模板后计算');
  expect(phone.views('RCTModalHostView')).toEqual([]);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a form that always asks on the way back lets a tab close it, unless something was entered', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  for (const [page, fill] of [
    ['AddClientPage', () => phone.write('王')],
    ['PresetNormPage', () => phone.press('全部使用默认值')],
  ] as const) {
    await openPage(phone, page);
    await phone.press('返回');
    expect(phone.texts(), page).toContain('提示');
    await phone.press(page === 'AddClientPage' ? '取消' : '继续完善');
    await openPage(phone, 'MinePage');
    expect(phone.texts(), page).toContain('编辑资料');
    await openPage(phone, page);
    await fill();
    await openPage(phone, 'MinePage');
    expect(phone.texts(), page).toContain('提示');
    await phone.press(page === 'AddClientPage' ? '确定' : '离开');
  }
  await openPage(phone, 'PresetNormPage');
  await phone.pressBack();
  expect(phone.texts(), 'the back key only asks about what was entered').not.toContain('提示');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a saved calculation asks before it closes if another has taken its place, under the name that it got later', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  const rename = async (name: string, next: string) => {
    await phone.press(name);
    await phone.press('编辑名称');
    await phone.send(phone.views('AndroidTextInput')[0] as ViewNode, 'topChange', {text: next, eventCount: 1});
    await phone.press('保存');
  };
  await openPage(phone, 'JisuanqiMainPage');
  await addFund(phone);
  await phone.press('保存至模板后计算');
  await phone.write('退休计划');
  await phone.press('保存并计算');
  await phone.pressBack();
  await phone.press('模板');
  await rename('退休计划', '养老储备');
  await phone.pressBack();
  await rename('孩子教育金', '养老储备');
  await phone.press('确定');
  await phone.pressBack();
  await phone.pressBack();
  await phone.pressBack();
  expect(phone.texts()).toContain('当前页面内容未保存是否离开');
  phone.stop();
});

test('fees that the user types stay when the fund’s own fees come after a failure', async () => {
  let isDown = true;
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (isDown && request.url.includes('default_fee')) {
      throw new ConnectionLost();
    }
    return fetch(request);
  });
  await signIn(phone);
  await openPage(phone, 'InvestmentQuotaPage', {selectData: {fundCode: '005443'}});
  await phone.write('500');
  await phone.press('使用默认费率');
  await phone.write('0.6', 1);
  isDown = false;
  await phone.letPass(60);
  expect(phone.views('AndroidTextInput').map(({props}) => props.text)).toEqual(['500.00', '0.6', '']);
  phone.stop();
});

const practice = {modelType: 'model_zhenti', type: 'type_start', param: {exam_paper_id: 1002, subject_id: 101}};
for (const [kind, page, params] of [
  ['an exam that counts', 'BankEaxmStartPage', {exam_id: 'E601'}],
  ['a practice paper', 'ExamStartPage', practice],
] as const) {
  test(`${kind} is open only once, and keeps its answers when a push message opens it again`, async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    const begin = async () => {
      await openPage(phone, page, params);
      await phone.press('开始答题');
    };
    const chosen = () => countTicked(phone);
    await begin();
    await phone.press('B');
    await begin();
    expect(chosen()).toBe(1);
    await phone.pressBack();
    await phone.press('确定');
    expect(phone.texts()).toContain('个人中心');
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('when the time of an exam is up, it can only be handed in, whatever asks to leave', async () => {
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    const answer = await fetch(request);
    return request.url.includes('/exam/')
      ? new Response((await answer.text()).replace(/(?<="remain_time":"?)\d+/, '2'))
      : answer;
  });
  await signIn(phone);
  await openPage(phone, 'BankEaxmStartPage', {exam_id: 'E601'});
  await phone.press('开始答题');
  const timeIsUp = '考试时间到，将强制交卷';
  const textsNow = async () => {
    await phone.letPass(1);
    return phone.texts();
  };
  await expect.poll(textsNow).toContain(timeIsUp);
  for (const leave of [() => phone.pressBack(), () => openPage(phone, 'MinePage')]) {
    await leave();
    expect(await textsNow()).toContain(timeIsUp);
  }
  await phone.press('提交试卷');
  expect(await textsNow()).not.toContain('考试中');
  expect(phone.errors).toEqual([]);
  phone.stop();
});
