/*
 * Drives the ring page, the vow page and their popups in a running game, through taps, sent
 * messages and passing frames, and then compares texts, visibility, item counts and the fields of
 * the requests that went out. Tests of a page go through `open`, which returns the page itself;
 * the others open a popup or ask the models directly. Most expectations are exact numbers, so they
 * depend on the state of the `late` profile and on the tables: a change of either can break a test
 * while the code still works.
 */
import { expect, test, vi } from 'vitest';
import { app, AppConfig, lanTxt, netSender, observer } from '#pub';
import { Player } from '#host/Player';
import { give } from '#host/server/bag';
import { marriageOf } from '#host/server/marriage/marriage';
import { attributesOf, testSetters } from '#host/server/player';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { mainAsks } from '#core/mainScreen/asks';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { wedRoom } from '#module/house/WedRoomModel';
import { RING_GOES_ON } from '#module/marriage/events';
import { WedMainView } from '#module/marriage/WedMainView';
import { wedModel, WedRed } from '#module/marriage/WedModel';
import { marriagePledgeModel } from './MarriagePledgeModel.ts';
import { MarriagePledgeTipsView } from './MarriagePledgeTipsView.ts';
import type { MarriagePledgeView, MarriageSkillRender } from './MarriagePledgeView.ts';
import { WedRingBuffView } from './WedRingBuffView.ts';
import { type WedRingUpRender, WedRingUpView } from './WedRingUpView.ts';
import type { WedRingView } from './WedRingView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['marriage'] });

const [RING, VOWS] = [192, 191];
/**
 * The items of the vows have consecutive ids: 1291 belongs to vow 1, so the fifth vow is paid with
 * 1291 + 4 = 1295.
 */
const [STONE, VOW_ITEM] = [1225, 1291];
/**
 * Follows the link as a player would and lets 300 frames pass before it reads the first child of
 * the main view's stack. The cast is unchecked, so the caller must name the page type that fits
 * `moduleId`.
 */
function open<Page>(moduleId: number): Page {
  game.unlock();
  linkModel.doLinkTo(moduleId);
  game.frames(300);
  return ui.getViewByName(WedMainView)!.stackView.children[0] as Page;
}

// The label reads 12/40, so 40 - 12 = 28 stones fill the level, and the stage goes from 6 to 7.
test('one upgrade raises the ring by a level, for the stones that the screen shows', () => {
  const page = open<WedRingView>(RING);
  const before = itemModel.getCountById(STONE);
  expect([page.ringStage.text, page.lblCount.text, page.grpBottom.visible]).toEqual(['6', '12/40', true]);
  game.tap(page.btnUp);
  expect([before - itemModel.getCountById(STONE), page.ringStage.text]).toEqual([28, '7']);
});

test('without stones, a tap shows where to get them', () => {
  const page = open<WedRingView>(RING);
  // A negative gift takes the whole stock away, whatever the profile holds.
  give(game.player, STONE, -itemModel.getCountById(STONE));
  game.tap(page.btnUp);
  expect([game.fieldsOf('c_8521').length, !!ui.getViewByName('ItemRoadTipsView')?.stage]).toEqual([0, true]);
});

test('one upgrade uses no more stones than the house allows; automatic upgrades end when the player stops them', () => {
  // The limit of 7 lies below the 28 stones that the level still needs, so the request shows the
  // limit and not the need.
  vi.spyOn(wedRoom, 'getMaxItemNum').mockReturnValue(7);
  const page = open<WedRingView>(RING);
  game.tap(page.btnUp);
  game.frames(200);
  // The flag and the event together start the automatic run. Its next request is not sent at once:
  // right after the event there is still one, and the second comes within the following 150
  // frames.
  wedModel.isKey = true;
  observer.post(RING_GOES_ON);
  expect(game.fieldsOf('c_8521')).toEqual([[7]]);
  game.frames(150);
  expect(game.fieldsOf('c_8521')).toEqual([[7], [7]]);
  // Closing the page must end the run: 500 more frames bring no third request, and the flag is
  // cleared.
  page.close();
  game.frames(500);
  expect([game.fieldsOf('c_8521').length, wedModel.isKey]).toEqual([2, false]);
});

test.each([
  ['single', { n_8513: {} }, [true, false, false, false, false]],
  [
    'at the top',
    { n_8524: { ring: { ringId: 1003, ringLevel: 30, ringStage: 0 } } },
    [false, true, true, false, true],
  ],
])('the ring page of a player who is %s', (_case, message, expected) => {
  const page = open<WedRingView>(RING);
  // The keys are message names such as `n_8513`; cutting off the first two characters leaves the
  // number to send.
  for (const [id, fields] of Object.entries(message))
    game.player.send(Number(id.slice(2)) as 8513, fields as never);
  // The flags in `expected` stand in this order.
  const { btngoto, grpRing, ringChange, grpBottom, grpMax } = page;
  expect([btngoto, grpRing, ringChange, grpBottom, grpMax].map(({ visible }) => visible)).toEqual(expected);
});

test('a ring is given once and only where it is better than the present one; a better one can be worn', () => {
  const { list } = ui.popup(WedRingUpView);
  const row = (i: number): WedRingUpRender => list.rowAt(i) as WedRingUpRender;
  // Reads each row as one word: `take` while its button for wearing is visible, and otherwise the
  // label of the button for giving.
  const buttons = () => [0, 1, 2, 3].map((i) => (row(i).btnAct.visible ? 'take' : row(i).btnSend.label));
  expect(buttons()).toEqual([lanTxt.k_1335, lanTxt.k_1336, lanTxt.k_1336, 'take']);
  game.tap(row(0).btnSend);
  game.tap(row(1).btnSend);
  expect([game.toasts, game.fieldsOf('c_8523')]).toEqual([[lanTxt.k_1335, lanTxt.k_1313], []]);
  const before = itemModel.getCountById(1);
  // Two taps in a row must give one ring. The sum 1314 + 3344 below covers one gift and one ring
  // to wear, so a purchase made twice would show as a larger difference.
  game.tap(row(2).btnSend);
  game.tap(row(2).btnSend);
  game.tap(row(3).btnAct);
  // The button that bought the ring now sells one as a gift. A quick second tap must not buy that.
  const { x, y } = row(3).btnAct.localToGlobal(68, 28);
  game.frames(400);
  app.stage.touch.tap(x, y);
  const { ring, targetRing } = wedModel;
  expect(before - itemModel.getCountById(1)).toBe(1314 + 3344);
  expect([ring?.ringId, ring?.ringLevel, targetRing?.ringId]).toEqual([1003, 6, 1002]);
  expect([game.fieldsOf('c_8523'), buttons()[3]]).toEqual([[[1002]], lanTxt.k_1336]);
  // The partner leaves.
  game.player.send(8513, {});
  expect(list.stage).toBeNull();
});

test('a vow is activated and upgraded; at its highest level only its attributes are shown', () => {
  const page = open<MarriagePledgeView>(VOWS);
  // The middle value is `false` when the button is hidden, so one comparison covers both its
  // visibility and its label.
  const seen = () => [
    page.lblLvl.text,
    page.btnActive.visible && page.btnActive.label,
    page.costItem.visible,
  ];
  expect(seen()).toEqual(['14级', '升级', true]);
  game.tap(page.btnNext);
  expect([seen(), page.txt_Max.visible]).toEqual([['60级', false, false], true]);
  page.btnList.selectedIndex = 4;
  page.btnList.post('change');
  // Three steps lead to the last vow, where there is no next one and the arrow disappears.
  for (let i = 0; i < 3; i++) game.tap(page.btnNext);
  expect([seen(), page.btnNext.visible]).toEqual([['0级', '激活', true], false]);
  const before = itemModel.getCountById(VOW_ITEM + 4);
  game.tap(page.btnActive);
  expect([before - itemModel.getCountById(VOW_ITEM + 4), seen()]).toEqual([10, ['1级', '升级', true]]);
});

test('singles see the vows, which add no power, and are led to the wall', () => {
  // Copies the number before the marriage ends, because `userModel.combat` changes afterwards.
  const { combat } = userModel;
  const ofVows = marriagePledgeModel.getTotalFight();
  netSender.c_8512();
  expect(ofVows, 'the power of the vows while married').toBeGreaterThan(0);
  expect(combat - userModel.combat, 'the power that goes with the marriage').toBeGreaterThan(ofVows);
  expect(marriagePledgeModel.getTotalFight()).toBe(0);
  const page = open<MarriagePledgeView>(VOWS);
  expect([page.btnActive.label, page.costItem.visible, marriagePledgeModel.checkSingleRed(1)]).toEqual([
    lanTxt.k_1841,
    false,
    false,
  ]);
  // For singles the button leads to another tab, and no request to activate a vow may go out.
  game.tap(page.btnActive);
  expect([ui.getViewByName(WedMainView)!.tabBtn.selectIndex, game.fieldsOf('c_8571')]).toEqual([4, []]);
});

// The cases fit `vowSkillLevel` with a step of 3 levels. Level 15 makes 5 steps: slot 1 gets
// floor((5 - 1) / 4) + 1 = 2, and slot 2 gets floor((5 - 2) / 4) + 1 = 1.
test.each([
  [2, [0, 0, 0, 0]],
  [3, [1, 0, 0, 0]],
  [14, [1, 1, 1, 1]],
  [15, [2, 1, 1, 1]],
  [60, [5, 5, 5, 5]],
])('at level %i the skills of a vow stand at %j', (level, expected) => {
  game.player.send(8572, { pledges: [{ id: 1, level }] });
  expect([1, 2, 3, 4].map((slot) => marriagePledgeModel.getSkillLvl(1, slot))).toEqual(expected);
});

test('the tip of an item shows its vow; a locked skill says when it opens', () => {
  // Level 4 is past the first step and short of the second, so the first skill is open and the
  // second names level 6.
  game.player.send(8572, { pledges: [{ id: 1, level: 4 }] });
  const { list, lblDesc } = ui.popup(MarriagePledgeTipsView, { params: [{ id: VOW_ITEM }] });
  const states = [0, 1].map((i) => (list.rowAt(i) as MarriageSkillRender).lblStates.text);
  expect([states, lblDesc.text.startsWith('     愿')]).toEqual([['', '6级激活'], true]);
});

test('the dots of vows follow what can be paid; two of them stay hidden in store review', () => {
  game.unlock();
  const shown = marriagePledgeModel.shownPledgeIds();
  vi.spyOn(AppConfig, 'iosHide', 'get').mockReturnValue(true);
  expect([shown, marriagePledgeModel.shownPledgeIds()]).toEqual([
    [1, 2, 3, 4, 5],
    [1, 2, 5],
  ]);
  game.frames(300);
  expect([redMgr.getKeyState(WedRed.vows), marriagePledgeModel.getBtnArrowRed(1, 1)]).toEqual([true, false]);
  // With an empty table the question must still get a plain `false`.
  withTable('marriagePledgeLevel', []);
  expect(marriagePledgeModel.getBtnArrowRed(0, 9)).toBe(false);
});

test('the animation of the couple closes by itself', () => {
  // The first call asks whether there is an animation to show and returns a function or null; the
  // second call opens it.
  mainAsks.wedBuff()!();
  const view = ui.getViewByName(WedRingBuffView)!;
  // The view is still there after 3200 frames and gone after 3600, so it closes somewhere between.
  game.frames(3200);
  expect(view.stage).not.toBeNull();
  game.frames(400);
  expect(view.stage).toBeNull();
});

test('marriage guards a player as its screens say: by 3% through the buff, and by 4% through the skill of a fine ring', () => {
  const player = new Player('friend.1.1');
  const guard = () => attributesOf(player).pveres;
  const before = guard();
  testSetters['marriage']!(player, 2);
  // In these units 100 is 1%: the buff gives 300 and the skill 400. Ring 1000 lacks the skill, so
  // 300 remain.
  expect(guard() - before).toBe(700);
  marriageOf(player).ring!.ringId = 1000;
  expect(guard() - before).toBe(300);
});
