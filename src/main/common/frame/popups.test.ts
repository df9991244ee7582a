/*
 * Drives the popups through the `ui` manager on a real stage, with a tiny set of tables in place
 * of the game's, and checks answers, layout and texts. The stage, the texts and the remembered
 * answers are shared by all tests, so popups are closed after each one and a test that leaves an
 * answer behind removes it. Time passes for the notices only as the test steps the frames.
 */
import { Stage, stepFrame } from '#engine';
import { app, fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { type MsgBoxStyle, ui } from '#core/views/UIMgr';
import type { MsgBoxView } from './MsgBoxView.ts';
import { GridSkillView } from '../cells/GridSkillView.ts';
import { AlertRwdGetView, type AlertRwdRender } from '../rewards/AlertRwdGetView.ts';
import { GodCallRatePreView } from '../rewards/GodCallRatePreView.ts';
import './MsgBoxView.ts';
import { NoticeTipMsg, type NoticeTipMsgItem } from '../notices/NoticeTipMsg.ts';
import '../controls/ScaleButton.ts';
import '../costs/MaxLimitView.ts';
import './PopupBackPlaneView.ts';
import '../cells/GridTipsItemView.ts';

/**
 * A copy, because `fillTexts` writes into `lanTxt` itself; `afterAll` puts these values back.
 */
const before = { ...lanTxt };
beforeAll(() => {
  fillTexts(lanTxt, texts);
  const reward = { key: 1, value: 1 };
  // Only the tables that these tests read are given, hence the cast. In `rewardRate` the index
  // serves as id: the first four rows belong to draw 1 with weights that add up to 100,000, the
  // last one alone to draw 2.
  setConfig({
    tables: {
      item: [{ id: 1, name: '钻石', quality: 4 }],
      skill: [{ id: 701, skillId: 7, skillLevel: 1, name: '曙光斩' }],
      passiveskill: [{ id: 801, skillId: 8, skillLevel: 1, name: '狂怒', icon: 'skilIcon_80' }],
      buff: [{ id: 1, buffId: 7, name: '光环', icon: 'buffIcon_101' }],
      rewardRate: [1, 0, 33_333, 66_666, 5].map((weight, id) => ({
        id,
        rateId: id < 4 ? 1 : 2,
        reward,
        weight,
      })),
    } as never,
  });
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterEach(() => ui.closeAllPopup());
afterAll(() => fillTexts(lanTxt, before));
const box = () => ui.getViewByName('MsgBoxView') as MsgBoxView;

// Result 2 means yes and 1 means no, whichever button carries it: `btnCommon` gives 2 as the only
// yes, but 1 when the style asks for the cancel button alone.
test.each<[MsgBoxStyle | null, 'btnCommon' | 'btnSure' | 'btncal', string, number]>([
  [null, 'btnCommon', '确定', 2],
  [{ buttons: 0 }, 'btnCommon', '确定', 2],
  [{ buttons: 2 }, 'btnCommon', '取消', 1],
  [{ buttons: 3, buttonSkins: [{ label: '购买' }, { label: '放弃' }] }, 'btnSure', '购买', 2],
  [{ buttons: 3, buttonSkins: [{ label: '购买' }, { label: '放弃' }] }, 'btncal', '放弃', 1],
  [{ buttons: 3 }, 'btncal', '取消', 1],
])('a box of the style %o answers with %s', async (style, button, label, result) => {
  const answer = ui.msgBox('确定退出吗?', style);
  const pressed = box()[button];
  expect([pressed.label, pressed.isShown, box().bgView.btnClose.visible]).toEqual([label, true, false]);
  pressed.post('touchTap');
  expect((await answer).result).toBe(result);
});

test('the cross cancels, which is never remembered; a ticked yes is', async () => {
  const answer = ui.msgBox('要离开吗?', { hideClose: false }, 7);
  const { btnCheck, boxText, bgView } = box();
  expect([boxText.height, btnCheck.isShown, bgView.btnClose.visible]).toEqual([130, true, true]);
  // A point on the words beside the box, turned into stage coordinates, so that the tap has to
  // find its target as a player's would.
  const words = btnCheck.localToGlobal(120, 20);
  btnCheck.stage!.touch.tap(words.x, words.y);
  expect(btnCheck.selected).toBe(true);
  bgView.btnClose.post('touchTap');
  expect(await answer).toEqual({ result: 1, data: true });
  // The box must open again although the tick was set, since the answer was a no. `btnCheck` from
  // the first question still works because the view is reused.
  const again = ui.msgBox('要离开吗?', null, 7);
  btnCheck.selected = true;
  box().btnCommon.post('touchTap');
  await again;
  // Nobody presses a button here: the promise settles from the remembered yes, and the box stays
  // off the stage.
  expect(await ui.msgBox('要离开吗?', null, 7)).toEqual({ result: 2, data: true });
  expect(box().stage).toBeNull();
  // The memory outlives the popup. Left in place, it would also answer the later test that asks
  // with key 7.
  delete ui.msgBoxLimit[7];
  void ui.msgBox('别的问题');
  expect([box().btnCheck.selected, box().boxCheck.visible, box().boxText.height]).toEqual([
    false,
    false,
    180,
  ]);
});

test('a second question cancels the first, so that one answer never counts for both', async () => {
  // Both are asked before anything is pressed. Opening the second settles the first with 1, and
  // the press then gives 2 to the second alone.
  const answers = [ui.msgBox('购买?', { buttons: 3 }), ui.msgBox('离开?', { buttons: 3 })];
  expect(box().LblMsg.text).toBe('离开?');
  box().btnSure.post('touchTap');
  expect((await Promise.all(answers)).map(({ result }) => result)).toEqual([1, 2]);
});

test('newer notices push the older ones up; the stack ends with the last', () => {
  const run = (ms: number): void => {
    for (let i = 0; i < ms; i += 50) stepFrame(50);
  };
  const open = (text: string) => ui.popup(NoticeTipMsg, { params: [text] }, 8);
  const stack = open('一');
  run(100);
  open('很长'.repeat(40));
  run(100);
  open('三');
  run(350);
  const items = stack.children as NoticeTipMsgItem[];
  const [one, long, three] = items as [NoticeTipMsgItem, NoticeTipMsgItem, NoticeTipMsgItem];
  expect(items.map((item) => item.isCentred)).toEqual([true, false, true]);
  // The children stand from oldest to newest, but the newest sits at 0 and the others above it,
  // each with a gap of 5; two gaps make the 10.
  expect([three.y, long.y, one.y]).toEqual([0, -three.height - 5, -three.height - long.height - 10]);
  // The notices are now 3000, 2900 and 2800 ms old, and only the first has gone. After 200 more
  // the third reaches 3000 too, and the empty stack leaves the stage.
  run(2450);
  expect(stack.numChildren).toBe(2);
  run(200);
  expect(stack.stage).toBeNull();
});

test('rewards stand in up to four columns, and the light behind them grows with the lines', () => {
  const open = (count: number): number[] => {
    const rewards = Array.from({ length: count }, () => null);
    const view = ui.popup('AlertRwdGetView', { params: [rewards], hideCloseImg: true });
    const { scroller, imgBg, imgClose } = view;
    view.close();
    return [Math.floor(scroller.x + scroller.width / 2), imgBg.height, imgClose.y];
  };
  // Four rewards fill one line, and the fifth starts a second, which adds 123 to the light. Forty
  // would need ten lines, but growth stops at three: 466 + 2 × 123 = 712. The closing hint stays
  // 98 above the light's height.
  expect([1, 4, 5, 40].map(open)).toEqual([
    [320, 466, 368],
    [320, 466, 368],
    [320, 589, 491],
    [320, 712, 614],
  ]);
});

test.each([
  [undefined, 130],
  [7, 90],
])('a long question stays inside its box (key %s, %i characters)', (key, length) => {
  void ui.msgBox('很'.repeat(length), null, key);
  const { LblMsg, boxText } = box();
  expect(LblMsg.height).toBeLessThanOrEqual(boxText.height);
  // The long text may have changed the label's size and spacing, so the next question in the same
  // view must get the normal ones back.
  void ui.msgBox('短');
  expect([LblMsg.size, LblMsg.lineSpacing]).toEqual([20, 16]);
});

// The id 7 is both a skill and a buff, and `isSkill` decides between them. Skill 7 has no icon in
// its table, so the picture is named after the id; skill 8 takes its `skilIcon_80`.
test.each([
  [{ buffId: 7, isSkill: true }, '曙光斩', 'skilIcon_7_png'],
  [{ buffId: 8, isSkill: true }, '狂怒', 'skilIcon_80_png'],
  [{ buffId: 7 }, '光环', 'buffIcon_101_png'],
])('%o has its name and picture, in its own cell and among rewards', (power, name, icon) => {
  const cell = new GridSkillView();
  cell.data = power;
  const { rewardList } = ui.popup(AlertRwdGetView, { params: [[power], 2] });
  const { item } = rewardList.rowAt(0) as AlertRwdRender;
  for (const { lblName, imgIcon } of [cell, item])
    expect([lblName.text, imgIcon.source]).toEqual([name, icon]);
});

// A weight of 1 in 100,000 must show as 0.001% and not be rounded to nothing, while the row with
// weight 0 is left out. In draw 2 a lone weight of 5 makes 100%, and draw 3 has no rows, so the
// note `noRate` appears.
test.each([
  [1, ['0.001%', '33.33%', '66.67%']],
  [2, ['100%']],
  [3, []],
])('draw %i tells the chances of what can come, however small', (rateId, chances) => {
  const { lstRate, noRate } = ui.popup(GodCallRatePreView, { params: [rateId] });
  stepFrame();
  const shown = Array.from({ length: lstRate.itemCount }, (_, i) => lstRate.rowAt(i)!.lblRate.text);
  expect([shown, noRate.visible]).toEqual([chances, !chances.length]);
});
