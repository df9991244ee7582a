/*
 * Plays the popups of rings, wraiths, the eye and skills against a game with a host server. Many
 * cases tap a button and then read labels, model values and sent requests together, so that they
 * cover the whole way from the tap to the redraw. Where exact numbers matter, a case swaps a table
 * or sends the server's message itself, which sets the model without any tap.
 */
import { expect, test } from 'vitest';
import { give } from '#host/server/bag';
import { enterPlay, pay } from '#host/server/player';
import { clock, DAY } from '#host/world/clock';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { conditionValue } from '#core/conditions/conditionValues';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { heroModel } from '#core/player/HeroModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { RingAlertView } from './RingAlertView.ts';
import type { RingEyeRender } from './RingEyeRender.ts';
import { RingEyeView } from './RingEyeView.ts';
import type { RingGuardView } from './RingGuardView.ts';
import { ringModel, RingRed } from './RingModel.ts';
import { RingSkillTipsView } from './RingSkillTipsView.ts';
import { RingView } from './RingView.ts';
import { RingWarithsView } from './RingWarithsView.ts';
import { ringWraithsModel } from './RingWraithsModel.ts';

const game = useGame(import.meta.dirname, { also: ['activityShop'] });
useField();

const ATT = 1;
/**
 * Empties the list of requests after the popup has opened, so that a test sees just what its own
 * taps have sent.
 */
function openRing(tab: number): RingGuardView {
  game.unlock();
  const { stackView } = ui.popup(RingView, { params: [tab] });
  game.sent.length = 0;
  return stackView.children[0] as RingGuardView;
}

test("the tab's ring is activated and raised, and has its skill from the fifth level on", () => {
  const page = openRing(1);
  expect([ringModel.ringType, page.lbl_lvl.text, page.btn_act.label]).toEqual([1, '未激活', '激活']);
  expect(redMgr.getKeyState(RingRed.ring, 1)).toBe(true);
  for (let i = 0; i < 4; i++) game.tap(page.btn_act);
  // Level 4 is one short of the skill, so its hint still shows. The fifth tap takes it away.
  expect([page.lbl_lvl.text, page.grpNoAct.visible]).toEqual(['4级', true]);
  game.tap(page.btn_act);
  expect([page.grpNoAct.visible, page.lblSkillAct.visible]).toEqual([false, false]);
  expect(game.sent.slice(0, 2)).toEqual([
    ['c_4602', 1, 0],
    ['c_4602', 1, 1],
  ]);
  expect([ringModel.runeLv, itemModel.getCountById(1011)]).toEqual([0, 9]);
  // The total equals the power of ring 1 alone, because ring 0 isn't activated and counts nothing.
  expect(conditionValue('RINGPOWER')).toBe(ringModel.getRingPower(1));
});

test('a wraith needs its ring; once raised its popup gives way and the hero is stronger', () => {
  const page = openRing(0);
  game.tap(page.ring1);
  const popup = ui.getViewByName(RingWarithsView)!;
  game.tap(popup.btnUp);
  // The ring's level is checked before the cost, so the tap ends in a message and nothing is sent.
  expect([game.toasts, game.sent]).toEqual([['惩戒之戒等级不足'], []]);
  popup.close();
  game.tap(page.btn_act);
  const attack = heroModel.getProp(ATT);
  game.tap(page.ring1);
  game.tap(popup.btnUp);
  expect([ringWraithsModel.levelOf(0, 1), popup.stage]).toEqual([1, null]);
  expect(heroModel.getProp(ATT) - attack).toBe(120);
  // The ring is at level 1, which allows the wraith's first level. The next row asks for ring
  // level 5.
  expect(ringWraithsModel.getMaxActLvl(0, 1)).toEqual({ maxLvl: 1, limt: 5 });
});

test("wraiths raise their ring's attributes, cut to whole numbers; one at its top has no button", () => {
  withTable('ring', [{ id: 1, type: 0, cost: '1011:1', prop: 'ATT:1001' }]);
  const infos = [10, 6, 99].map((level, i) => ({ ringType: 0, type: i + 1, level }));
  game.player.send(4612, { infos });
  // With a bonus of 8 percent, 1001 becomes 1081.08, and the fraction is cut off.
  expect(ringModel.propsAt(0, 1)).toEqual([{ key: 'ATT', value: 1081 }]);
  const { lblCur, lblNxt, btnUp, lblMax } = ui.popup(RingWarithsView, { params: [0, 1] });
  // Wraith 1 has no row after level 10, so the next bonus is undefined and its label is hidden
  // together with the button.
  expect([lblCur.text, lblNxt.visible, btnUp.visible, lblMax.visible]).toEqual(['5%', false, false, true]);
});

// In the first case step 2 is reached with 250 and leads. One reached and one claimed step leave
// room for two goals out of four rows, 3 and 4, and the claimed step 1 ends the list. The third
// and fourth cases give five rows: reached steps are not cut, and at least one goal is shown even
// when the claimed steps already fill four rows.
test.each([
  [250, [1], [2, 3, 4, 1]],
  [0, [], [1, 2, 3, 4]],
  [500, [], [1, 2, 3, 4, 5]],
  [0, [1, 2, 3, 4], [5, 1, 2, 3, 4]],
])('with %i experience and %j claimed the steps are %j', (todayAddExp, claimed, order) => {
  // The rows run from 5 down to 1, so the expected orders also prove that the steps are sorted by
  // id.
  withTable(
    'jewelry',
    [5, 4, 3, 2, 1].map((id) => ({ id, type: 1, param: id * 100, prop: 'ATT:1' })),
  );
  game.player.send(4606, { todayAddExp });
  for (const stepId of claimed) game.player.send(4610, { stepId });
  expect(ringModel.getFilterConfs(1).map(({ id }) => id)).toEqual(order);
});

test("the eye opens its door, shows the day's experience, and gives a step once", () => {
  game.unlock();
  const view = ui.popup(RingEyeView);
  // Before the activation the red dot without a step asks whether the eye's item is in the bag.
  // For a single step it stays false.
  expect([ringModel.getRingEyeRed(), ringModel.getRingEyeRed(1), view.btnAct.label]).toEqual([
    true,
    false,
    '装备',
  ]);
  // Before the eye is activated, none of its steps can be claimed.
  pay(game.player, 3, 20_000);
  game.player.send(4606, { todayAddExp: 1e6 });
  expect((view.listLvl.rowAt(0) as RingEyeRender).btnGet.label).toBe('未达成');
  // Back to 0, or else the first step could be claimed right after the activation and the red dot
  // checked below would be true.
  game.player.send(4606, { todayAddExp: 0 });
  game.tap(view.btnAct);
  game.frames(2300);
  expect([view.grpDoor.visible, view.grpEye.scale, ringModel.getRingEyeRed()]).toEqual([false, 1, false]);
  pay(game.player, 3, 20_000);
  game.frames(6000);
  const step = view.listLvl.rowAt(0) as RingEyeRender;
  expect([view.lblExp.text, step.btnGet.label]).toEqual([expect.stringMatching(/^EXP 2/), '领取']);
  game.tap(step.btnGet);
  expect(ringModel.pendantRewardList).toEqual([1]);
  view.close();
  game.sent.length = 0;
  game.frames(6000);
  // The same number of frames as above has passed, but with the view closed, so it must not have
  // asked for the experience again.
  expect(game.sent.filter(([name]) => name === 'c_4605')).toEqual([]);
  // A step that is reached while the page is closed has its red dot, too.
  pay(game.player, 3, 20_000);
  // Steps 2 and 3 are reached and not yet claimed, while step 4 still lacks experience.
  expect([2, 3, 4].map((stepId) => ringModel.getRingEyeRed(stepId))).toEqual([true, true, false]);
  // The new day begins without experience, but doesn't take the steps away.
  clock.step(DAY);
  // Only step 1 was claimed by a tap. Steps 2 and 3 have joined the list with the new day.
  expect([ringModel.todayAddExp, ringModel.pendantRewardList]).toEqual([0, [1, 2, 3]]);
});

test("the door's button follows what the player has, also after a break of the connection", () => {
  // Takes away the item that activates the eye, so that the button first offers to get one and
  // changes once it is back.
  give(game.player, 1201, -1);
  const { btnAct, grpDoor } = ui.popup(RingEyeView);
  const labels = [btnAct.label];
  give(game.player, 1201, 1);
  labels.push(btnAct.label);
  expect(labels).toEqual(['获取', '装备']);
  // Message 4601 replaces the whole state and doesn't post `EYE_ACTIVATED`, so the view has to
  // hide its door without that event.
  game.player.send(4601, {
    runeLv: 0,
    guardLv: 0,
    isActivePendant: 1,
    pendantRewardList: [],
    todayAddExp: 0,
    isActiveBook: 0,
    bookRewardList: [],
  });
  expect(grpDoor.visible).toBe(false);
});

test('the scene of a skill has its two units only while the popup is open', () => {
  enterPlay(game.player, Play.city);
  // The level of 0 plays no part here: whether a ring's skill is active follows from the ring's
  // own level.
  const view = ui.popup(RingAlertView, { params: [{ skillId: 3602, level: 0, type: 7 }] });
  game.frames(3100);
  expect([view.lblCondition.text, view.grpStatus.visible]).toEqual(['庇护之戒达到5级激活', true]);
  expect(view.grpScene.numChildren).toBe(3);
  view.close();
  expect(view.grpScene.numChildren).toBe(0);
});

test.each([
  [0, '激活条件：白羊、金牛达到2级'],
  [1, '升级条件：3个星座达到4级'],
])("a star's skill of level %i tells what the next one takes", (level, text) => {
  // Level 0 reads the row of `skillLv` 1, which names the stars 7 and 8. Level 1 reads the second
  // row, which has no `starId` and so asks for a number of constellations.
  withTable('starSkill', [
    { id: 1, skillId: 9901, skillLv: 1, starId: '7,8', lv: 2 },
    { id: 2, skillId: 9901, skillLv: 2, num: 3, lv: 4 },
  ]);
  withTable('starPalace', ['白羊', '金牛'].map((name, id) => ({ id, starId: id + 7, name })) as never);
  const view = ui.popup(RingAlertView, { params: [{ skillId: 9901, level, type: 9 }] });
  game.frames(1600);
  expect([view.lblCondition.text, view.lblCd.text]).toEqual([text, '冷却时间：8秒']);
});

test.each([
  [2, '同心', true],
  [3, '同心', false],
  [4, '比翼', false],
])('a wedding ring of quality %i shows the skill %s', (quality, name, isInactive) => {
  // Row 1000 is the one read for a player without a wedding ring. Quality 2 shows the first skill
  // as inactive, quality 3 the same skill as active, and quality 4 the second skill at level 2.
  withTable('marriageRing', [{ id: 1000, quality }]);
  withTable('passiveskill', [
    { id: 390_001, skillId: 3900, skillLevel: 1, name: '同心', desc: '' },
    { id: 390_102, skillId: 3901, skillLevel: 2, name: '比翼', desc: '' },
  ]);
  enterPlay(game.player, Play.city);
  const view = ui.popup(RingAlertView, { params: [{ skillId: 0, level: 0, type: 10 }] });
  game.frames(3100);
  expect([view.lblName.text, view.grpStatus.visible]).toEqual([name, isInactive]);
});

test("a wraith's item has a tip of its own", () => {
  linkModel.linkItemTips(gridModel.getGridVo(1222), true);
  const tip = ui.getViewByName(RingSkillTipsView)!;
  // The tip divides the bonus by 100, so 50 parts of 10,000 read as 0.5%.
  expect([tip.lblName.text, tip.lblBonus.text]).toEqual(['寒霜戒灵', '魔戒属性加成 +0.5%']);
});

test("a wraith's panel only gives way to a level that was reached, not to a lost connection", () => {
  const page = openRing(0);
  game.tap(page.btn_act);
  game.tap(page.ring1);
  const popup = ui.getViewByName(RingWarithsView)!;
  // The request gets no answer, so the wraith stays at level 0 through the reconnection. The
  // message sent by hand then brings level 1, which counts as risen and closes the popup.
  game.withhold('c_4613');
  game.tap(popup.btnUp);
  game.reconnect();
  expect(popup.stage).toBeTruthy();
  game.player.send(4612, { infos: [{ ringType: 0, type: 1, level: 1 }] });
  expect(popup.stage).toBeNull();
});
