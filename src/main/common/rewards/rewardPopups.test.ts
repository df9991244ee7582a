/*
 * Opens the reward popups and the skill cell on a real stage, with a few table rows made for the
 * purpose, and reads positions, texts and picture names from their parts. The stage and the tables
 * are set up once for all tests, while popups are closed after each one.
 */
import { Stage, stepFrame } from '#engine';
import { app, fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { GridSkillView } from '../cells/GridSkillView.ts';
import { AlertRwdGetView, type AlertRwdRender } from './AlertRwdGetView.ts';
import { GodCallRatePreView } from './GodCallRatePreView.ts';
import '../controls/ScaleButton.ts';
import '../costs/MaxLimitView.ts';
import '../frame/PopupBackPlaneView.ts';
import '../cells/GridTipsItemView.ts';

/**
 * `fillTexts` writes into the shared `lanTxt`, so a copy is kept from which `afterAll` restores
 * it.
 */
const before = { ...lanTxt };
beforeAll(() => {
  fillTexts(lanTxt, texts);
  const reward = { key: 1, value: 1 };
  // The weights of `rateId` 1 add up to 100,000, so weight 1 is 0.001% and 33,333 is 33.33%; the
  // row of weight 0 must not be listed. `rateId` 2 has a single row, whose weight of 5 is
  // therefore 100%. No row has `rateId` 3.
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

test('rewards stand in up to four columns, and the light behind them grows with the lines', () => {
  const open = (count: number): number[] => {
    const rewards = Array.from({ length: count }, () => null);
    const view = ui.popup(classNamed('AlertRwdGetView'), { params: [rewards], hideCloseImg: true });
    const { scroller, imgBg, imgClose } = view;
    view.close();
    return [Math.floor(scroller.x + scroller.width / 2), imgBg.height, imgClose.y];
  };
  // The second line adds 123 to the light, from 466 to 589. Forty rewards would make ten lines,
  // but the height stops at 758. `imgClose` stays 98 above the lower end of the light, and the
  // middle of the list stays at 320 for each count.
  expect([1, 4, 5, 40].map(open)).toEqual([
    [320, 466, 368],
    [320, 466, 368],
    [320, 589, 491],
    [320, 758, 660],
  ]);
});

// Skill 7 has no icon in its row, so its picture is named after the `skillId`; 8 is found among
// the passive skills and brings its own. Without `isSkill`, the same 7 is looked up as a buff.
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
