/*
 * Plays the relics' screens against a server that runs within the test. The tests open a view or
 * send a server message, tap buttons, and then check labels, red dots, toasts and the messages
 * that the client sent. Messages from the server go through game.player.send, while game.sent and
 * game.toasts gather what the client did. Most expected numbers rest on the starting profile and
 * on the tables, so a change to either can move them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf, give } from '#host/server/bag';
import { attributesOf, enterPlay } from '#host/server/player';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import type { RelicInfo } from '#protocol/relic';
import { MovieClip, netSender } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { ItemActView } from '#common/tips/item/ItemActView';
import { costs } from '#core/items/costs';
import { conditionValue } from '#core/conditions/conditionValues';
import { gridModel } from '#core/items/GridModel';
import { tipViewOf } from '#core/items/itemTips';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { myPlayer } from '#scene/world';
import { AchieveView } from '#module/achieve/AchieveView';
import { Shop, shopModel } from '#module/shop/ShopModel';
import { RareRelicFumoView } from './RareRelicFumoView.ts';
import { RareRelicSuitView } from './RareRelicSuitView.ts';
import { RelicRed } from './RelicChecks.ts';
import { RelicItemSkillView } from './RelicItemSkillView.ts';
import type { RelicLevItemRender } from './RelicLevItemRender.ts';
import type { RelicMainView } from './RelicMainView.ts';
import { relicModel } from './RelicModel.ts';
import { RelicPartLvlUpView } from './RelicPartLvlUpView.ts';
import { RelicStarUpView, type RelicStarView } from './RelicStarUpView.ts';

/**
 * The profile supplies the relics, parts and items that the tests start from, such as relic 7 at
 * advance level 5.
 */
const game = useGame(import.meta.dirname, { profile: 'late', also: ['achieve', 'life', 'vip'] });
useField();

/**
 * Has to be called again after a jump, since the jump can put another page in this place.
 */
const shownPage = () => ui.getViewByName(AchieveView)!.stackView.children[0] as RelicMainView;
function open(relicId: number): RelicMainView {
  game.unlock();
  game.frames(1000);
  linkModel.doLinkTo(Module.relic, false, [relicId]);
  // Drops what was sent while opening, so that a test sees only what its own taps cause.
  game.sent.length = 0;
  return shownPage();
}
/**
 * Sends one relic as the server would. Fields that aren't given become 0 or null, so tell(3, {
 * level: 20 }) also sets the stars to 0.
 */
function tell(id: number, own: Partial<RelicInfo>): void {
  const info = { id, level: 0, star: 0, advanceLevel: 0, advanceSkills: null, ...own };
  game.player.send(2102, { type: 2, info });
}
/**
 * Lets frames pass before it reads the state, so that the dots have been counted again after the
 * last change.
 */
function isRed(key: number, ...params: number[]): boolean {
  game.frames(300);
  return redMgr.getKeyState(key, ...params);
}

test('a relic whose conditions are met is activated, levelled and sent to fight', async () => {
  // The hero must stand in a scene, because the end of the test reads the relic that myPlayer
  // carries.
  enterPlay(game.player, Play.city);
  await game.settle();
  const view = open(4);
  const power = conditionValue('RELICPOWER');
  expect([view.btnActive.label, view.btnFight.visible, view.lveList.itemCount]).toEqual(['激活', false, 3]);
  game.tap(view.btnActive);
  expect(ui.getViewByName(ItemActView)!.lstProps.itemCount).toBe(3);
  ui.getViewByName(ItemActView)!.close();
  game.tap(view.btnActive);
  game.tap(view.btnFight);
  expect(game.sent.filter(([name]) => String(name).startsWith('c_21'))).toEqual([
    ['c_2103', 4],
    ['c_2104', 4],
    ['c_2108', 4],
  ]);
  // Activation gives level 1 and the second tap on the same button adds one, hence level 2.
  expect([view.relicName.text, view.fightState.visible]).toEqual(['烈阳宝葫  2级', true]);
  expect([myPlayer!.roleInfo.basicInfo.fabaoId, conditionValue('RELICID', 4)]).toEqual([4, 1]);
  expect(conditionValue('RELICPOWER')).toBeGreaterThan(power);
});

test('unmet conditions lead to the relic that is missing, and a missing cost to its ways', () => {
  let view = open(6);
  // Takes away exactly as many as the bag holds, so the count ends at 0 whatever the profile
  // gives.
  give(game.player, 12_015, -countOf(game.player, 12_015));
  expect([view.btnActive.visible, view.groupActTxt.visible, view.grp_prop.visible]).toEqual([
    false,
    true,
    false,
  ]);
  // Relic 4 is the counter-check: its lit dot shows that dots work here, so the two dark ones mean
  // something.
  expect([isRed(RelicRed.relic, 6), isRed(RelicRed.relic, 5), isRed(RelicRed.relic, 4)]).toEqual([
    false,
    false,
    true,
  ]);
  game.tap((view.lveList.rowAt(0) as RelicLevItemRender).btnGo);
  view = shownPage();
  expect([view.relicName.text, view.btnActive.label]).toEqual(['星辰神鼎', '前往']);
  game.tap(view.btnActive);
  // A tap without the needed item opens the ways to get it and sends nothing to the server.
  expect([!!ui.getViewByName(ItemRoadTipsView)?.stage, game.sent]).toEqual([true, []]);
  give(game.player, 12_015, 1);
  game.frames(50);
  expect(view.btnActive.label).toBe('激活');
});

// The cap is 20 without a star and 30 with one. Level 20 is therefore full at first, and the star
// alone opens the way to the next level.
test('at the cap of its stars a relic has no dot and sends nothing, until it gains a star', () => {
  const view = open(3);
  tell(3, { level: 20 });
  game.tap(view.btnActive);
  expect([view.btnActive.label, isRed(RelicRed.level, 3), game.sent]).toEqual(['已满级', false, []]);
  expect(game.toasts).toEqual(['当前等级上限20级，升至1星后提升至30级']);
  tell(3, { level: 20, star: 1 });
  expect([view.btnActive.label, isRed(RelicRed.level, 3)]).toEqual(['升级', true]);
  game.tap(view.btnActive);
  expect(game.sent).toEqual([['c_2104', 3]]);
});

// With an empty table levelCapAt finds no row and returns Infinity, so level 20 is no longer an
// end.
test('without a cap in the table every level can follow, and no hint names one', () => {
  withTable('common', []);
  const view = open(3);
  tell(3, { level: 20 });
  expect([view.btnActive.label, view.txt_Max.visible]).toEqual(['升级', false]);
});

// Ten pictures show up to 30 stars, as each further ten paints over the last from the first
// picture on. With 13 stars, 13 - 10 = 3 pictures have the second colour and 7 still the first;
// with 21, one has the third and nine the second.
test.each([
  [0, 'dddddddddd', '升星'],
  [9, 'yyyyyyyyyd', '升星'],
  [13, 'oooyyyyyyy', '升星'],
  [20, 'oooooooooo', '升星'],
  [21, 'rooooooooo', '升星'],
  [30, 'rrrrrrrrrr', '已满星'],
])('%i stars are painted %s', (star, colours, label) => {
  tell(1, { level: 1, star });
  const { group_stars, btnStar } = ui.popup(RelicStarUpView, { params: [1] });
  const stars = group_stars.children as RelicStarView[];
  // The first letter of each picture's state is enough to tell the colours apart.
  expect([stars.map(({ currentState }) => currentState[0]).join(''), btnStar.label]).toEqual([
    colours,
    label,
  ]);
});

// Message 2111 tells all relics at once. The open popup has to redraw from it alone, as no 2102
// for this relic follows.
test('a star whose answer was lost shows once the connection is back', () => {
  const view = ui.popup(RelicStarUpView, { params: [1] });
  const info = { id: 1, level: 1, star: 30, advanceLevel: 0, advanceSkills: null };
  game.player.send(2111, { relics: [info], parts: null, fightId: 1 });
  expect([view.btnStar.label, view.costItem.visible]).toEqual(['已满星', false]);
});

// Two of four parts are short at first, and one tap for each brings the skill to level 1. The part
// chosen last then stands at 1: eight more taps lead to 9, where the ninth lamp is lit and the
// label turns to the breakthrough, and one more leads to 10, where the lamps start again.
test('the lowest part decides the skill, and every tenth level is a breakthrough', () => {
  const view = ui.popup(RelicPartLvlUpView, { params: [{ id: 3, partId: 12_133 }] });
  expect(relicModel.getSkillInfo(3)).toMatchObject({ level: 0, curNum: 2, allNum: 4 });
  game.tap(view.btnActive);
  game.tap(view.item_3);
  game.tap(view.btnActive);
  expect(relicModel.getSkillInfo(3)).toMatchObject({ level: 1, curNum: 0 });
  for (let i = 0; i < 8; i++) game.tap(view.btnActive);
  expect([view.btnActive.label, view.part8.currentState]).toEqual(['突破', 'light']);
  game.tap(view.btnActive);
  expect([view.txtLvl.text, view.part0.currentState]).toEqual(['10级', 'dark']);
  game.tap(view.skill);
  expect(ui.getViewByName(RelicItemSkillView)!.lblNeed.text).toBe('全部部件达到10级后升级（1/4）');
});

test('skills go into open holes and come out again', () => {
  const view = open(7);
  game.tap(view.mount3);
  game.tap(view.mount2);
  const popup = ui.getViewByName(RareRelicSuitView)!;
  game.tap(popup.skillList.rowAt(1)!);
  game.tap(popup.btnPut);
  game.tap(popup.skillList.rowAt(0)!);
  game.tap(popup.btnPut);
  // The toasts follow the taps in order: hole 3 is still closed, the skill in row 1 isn't active,
  // and the skill in row 0 goes in.
  expect(game.toasts).toEqual(['进阶至6阶开启该孔位', '该圣物的技能尚未激活', '已装配技能苍穹守护']);
  expect([!!popup.stage, view.relicSkillLst.itemCount, isRed(RelicRed.hole)]).toEqual([false, 2, false]);

  // The popup closed after the skill went in. Tapping a filled hole opens the same object again,
  // where the button now takes the skill out.
  game.tap(view.mount1);
  game.tap(popup.btnPut);
  expect(game.sent).toEqual([
    ['c_2121', 7, 2, 2],
    ['c_2122', 7, 1],
  ]);
  expect([popup.btnPut.label, view.mount1.imgJia.visible, game.toasts.length]).toEqual(['装配', true, 3]);
  expect([isRed(RelicRed.hole), isRed(RelicRed.hole, 7, 1), isRed(RelicRed.hole, 7, 3)]).toEqual([
    true,
    true,
    false,
  ]);
});

// The skill counts twice at first, once for its own relic and once from the hole, each time with
// 100 per level. Emptying the hole removes one share, and a part at level 0 removes the other,
// which makes 200 per level in all.
test("a relic's skill guards the hero, and does so again in a hole of a rare relic", () => {
  const { skillLvl } = relicModel.getRelicSkill(1)!;
  const guard = () => attributesOf(game.player).pveres;
  const before = guard();
  netSender.c_2122(7, 1);
  expect(before - guard()).toBe(100 * skillLvl);
  // The lowest part decides the level.
  game.player.part('relic', () => ({ parts: [] as { level: number }[] })).parts[0]!.level = 0;
  expect(before - guard()).toBe(200 * skillLvl);
});

test('a skill that the popup would not offer lights no hole', () => {
  game.unlock();
  // Null for the relics clears them all, so just the two told below remain.
  game.player.send(2111, { relics: null, parts: null, fightId: 0 });
  tell(7, { advanceLevel: 3 });
  tell(8, { advanceLevel: 3 });
  expect([relicModel.getSkillInfo(8).level, isRed(RelicRed.hole, 7, 1)]).toEqual([2, false]);
});

test('the advance popup counts towards the next step, and ends at the last one', () => {
  const view = ui.popup(RareRelicFumoView, { params: [7] });
  // At level 5 the text names step 3 as reached and step 6 as the next.
  expect([view.txtJie.text, view.txtCount.text]).toEqual(['5', '附魔3阶/附魔6阶']);
  for (let i = 0; i < 8; i++) game.tap(view.btnFumo);
  expect([view.txtCount.text, view.txtNextHole.text]).toEqual(['附魔12阶(效果已达到最高)', '']);
  expect([view.btnFumo.visible, view.itemCost.visible, view.imgFull.visible]).toEqual([false, false, true]);
});

test('only a risen advance level is celebrated, and a relic that the player lacks is not for sale', () => {
  const view = ui.popup(RareRelicFumoView, { params: [7] });
  const playClip = vi.spyOn(MovieClip, 'playViewMc');
  // A fall from 5 to 4 and a rise of another relic must both stay quiet; only the rise of relic 7
  // from 4 to 5 plays the clips.
  tell(7, { advanceLevel: 4, advanceSkills: [{ key: 2, value: 2 }] });
  tell(8, { advanceLevel: 9 });
  expect(playClip).not.toHaveBeenCalled();
  tell(7, { advanceLevel: 5 });
  expect(playClip).toHaveBeenCalledTimes(2);

  game.player.send(2111, { relics: null, parts: null, fightId: 0 });
  game.tap(view.btnFumo);
  expect({ glows: view.btnFumo.showEffect, sent: game.sent, toast: game.toasts.at(-1) }).toEqual({
    glows: false,
    sent: [],
    toast: '请先激活该圣物',
  });
});

// Only the 5,000 of relic 7, told last, counts as the boost. Each relic's 105 becomes 157.5 and is
// cut to 157, which makes 314 for both; boosting the sum of 210 would give 315. Relic 99 isn't in
// the table and doesn't add to the count of 2.
test('the last rare relic boosts the totals, each pair by itself, and rare ones lead the list', () => {
  const step = { advanced: 1, skillId: 0, skillLevel: 0, hole: 0, cost: '', prop: 'ATT:105' };
  withTable('relicAdvanced', [
    { ...step, id: 1, relicId: 7, extraProp: 'ATT:5000' },
    { ...step, id: 2, relicId: 8, extraProp: 'ATT:100' },
  ]);
  game.player.send(2111, { relics: null, parts: null, fightId: 0 });
  tell(8, { advanceLevel: 1 });
  expect(relicModel.allRelicIds(true)).toEqual([8, 1, 2, 3, 4, 5, 6, 7]);
  tell(7, { advanceLevel: 1 });
  tell(99, { level: 1 });
  expect(relicModel.relicTotalPros()).toMatchObject({ num: 2, allPros: [{ key: 'ATT', value: 314 }] });
});

test("a relic's item has the relic's tip", () => {
  expect(tipViewOf(gridModel.getGridVo(12_013)!, true)).toBe('RelicItemTipsView');
});

test("the relics' shop doesn't sell what activates a relic that the player has", () => {
  const ACTIVATION = 12_013;
  give(game.player, 1, 10_000);
  const offered = new Set<number>();
  for (let i = 0; i < 30; i++) {
    netSender.c_3504(Shop.relic);
    for (const { shopCifg } of shopModel.getShopDatas(Shop.relic))
      for (const { key } of costs(shopCifg.item)) offered.add(key);
  }
  // Guards the check below: if few different items had been offered, the absence of one would
  // prove little.
  expect(offered.size).toBeGreaterThan(20);
  expect(offered).not.toContain(ACTIVATION);
});
