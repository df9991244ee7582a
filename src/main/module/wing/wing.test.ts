/*
 * Plays the wing's pages through the game harness and checks the views, the model, the requests
 * and the red dots together. Taps and grants take the player's path, while `game.player.send`
 * delivers a message that puts the wing straight into a wanted state. Time passes through
 * `game.frames`, which matters for red dots, list rows and the countdown. The expected numbers
 * depend on the game's tables, so a change of a table can alter them.
 */
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { grant, spend } from '#host/server/bag';
import { setLevel } from '#host/server/player';
import { personOf } from '#host/world/people';
import { conditionValue } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { taskModel } from '#module/quest/TaskModel';
import { DressWingView } from './DressWingView.ts';
import { WingRed } from './tables.ts';
import { wingModel } from './WingModel.ts';
import { WingPropView } from './WingPropView.ts';
import { WingSkillTipView } from './WingSkillTipView.ts';
import { WingTunShiView } from './WingTunShiView.ts';
import { WingView } from './WingView.ts';

const game = useGame(import.meta.dirname, { also: ['activityShop'] });
const [FEATHER, CRYSTAL] = [1007, 1802];

/**
 * Keeps requests of other modules out of the exact comparisons; the names of the wing's requests
 * checked here begin with `c_18`.
 */
const sent = () => game.sent.filter(([name]) => String(name).startsWith('c_18'));
function isRed(key: number, id?: number): boolean {
  // Lets pending updates of the red dots run before the state is read.
  game.frames(300);
  return redMgr.getKeyState(key, id);
}
function choose(page: DressWingView, id: number): void {
  // Gives the list time to create its rows. The row is then found by the skin's id, as its
  // position depends on the list's order.
  game.frames(100);
  game.tap(page.list.rowAt(page.list.dataProvider!.source!.findIndex((wing) => wing.id === id))!);
}

test('the wing is raised by a level, later by as many as the feathers allow, and the hero wears it', () => {
  // At this player level the first tap asks for a single level, so the wing goes from 0 to 1.
  // After the change to 60 the next tap asks for many and takes it from 1 to 22.
  setLevel(game.player, 20);
  const page = ui.show(WingView);
  const { combat } = userModel;
  expect(page.lstProp.dataProvider!.source).toMatchObject(
    Array(3).fill({ value: 0, nextValue: expect.any(Number) }),
  );
  game.tap(page.btnUp);
  expect([wingModel.level, ResNameUtil.getWingResId(), personOf(game.player).wingId]).toEqual([1, 3011, 101]);
  setLevel(game.player, 60);
  game.frames(100);
  game.tap(page.btnUp);
  // Two feathers remain and the button's effect is off: the tap went on as far as the feathers
  // allowed.
  expect([page.btnUp.label, page.txtLv.text, page.btnUp.showEffect]).toEqual(['一键升级', '22级', false]);
  expect([itemModel.getCountById(FEATHER), conditionValue('WINGLEVEL')]).toEqual([2, 22]);
  expect(userModel.combat).toBeGreaterThan(combat);
  // The two taps are separate, so the second one finds look 102 worn and takes it off. The
  // requests are therefore `c_1805` and then `c_1811`, and `offId` keeps the 102.
  game.tap(page.btnWear);
  game.tap(page.btnWear);
  expect(sent()).toEqual([
    ['c_1807', 0],
    ['c_1807', 1],
    ['c_1805', 102],
    ['c_1811', 102],
  ]);
  expect([wingModel.illusionId, wingModel.offId]).toEqual([0, 102]);
});

test('a double tap puts the wing on, and leaves it on', () => {
  game.player.send(1808, { level: 1 });
  // Two toggles would end with the wing off, as in the test above. A quick double tap must count
  // as one.
  game.doubleTap(ui.show(WingView).btnWear);
  expect(wingModel.illusionId).toBe(101);
});

test("the player can look at the next stage's wing, but no further; at the top there is no button", () => {
  const page = ui.show(WingView);
  // The flags stand for the left arrow, the right arrow, the wear button and the text about the
  // next look, in this order.
  const seen = () => [page.btnLeft, page.btnRight, page.btnWear, page.grpShow].map(({ visible }) => visible);
  expect(seen()).toEqual([false, true, true, true]);
  game.tap(page.btnRight);
  // This wing event arrives while the preview is open. The flags after it prove that the redraw
  // stays at the preview and doesn't return to the reached look.
  game.player.send(1810, { num: 1 });
  expect(seen()).toEqual([true, false, false, false]);
  // Level 100 reaches the last look, so the page jumps there: back is possible, further is not.
  game.player.send(1808, { level: 100 });
  expect(seen()).toEqual([true, false, true, false]);
  expect([page.btnUp.visible, page.costItem.visible, page.maxView.visible]).toEqual([false, false, true]);
});

// A row holds the wing's level, the expected limit and the numbers of active and inactive lines in
// the description. The last row shows that the limit is not simply the level: 95 at level 100.
test.each([
  [0, 0, [0, 1]],
  [11, 11, [2, 1]],
  [100, 95, [10, 0]],
])('at level %i the wing devours %i items', (level, cap, lines) => {
  game.player.send(1808, { level });
  // Splitting a text at a word gives one piece more than the word occurs, hence the `- 1`.
  const counts = ['已激活', '未激活'].map((word) => wingModel.tunShiDes.split(word).length - 1);
  expect([wingModel.tunShiTotal, counts]).toEqual([cap, lines]);
});

test('the wing devours crystals up to its limit, and the red dot shows when there are some', () => {
  game.tap(ui.show(WingView).btnUp);
  game.frames(100);
  const owned = itemModel.getCountById(CRYSTAL);
  // The crystals owned at the start must go first. Otherwise the dot would not begin dark, and the
  // later count of `99 - num` would be wrong.
  spend(game.player, CRYSTAL, owned);
  expect(isRed(WingRed.devour)).toBe(false);
  grant(game.player, CRYSTAL, 99);
  expect(isRed(WingRed.devour)).toBe(true);
  const popup = ui.popup(WingTunShiView, { params: [config.wingUp.list[0]] });
  // The first tap fills the wing up to its limit. The second finds `num` equal to `tunShiTotal`,
  // so it shows the message and sends nothing, which leaves one `c_1809` in all.
  game.tap(popup.btn_oper);
  game.tap(popup.btn_oper);
  const { num, tunShiTotal } = wingModel;
  expect([num, itemModel.getCountById(CRYSTAL), isRed(WingRed.devour)]).toEqual([
    tunShiTotal,
    99 - num,
    false,
  ]);
  expect([sent().filter(([name]) => name === 'c_1809').length, game.toasts]).toEqual([
    1,
    [expect.stringMatching('上限')],
  ]);
});

test('a skill waits for the level of the wing and for the skill before it', () => {
  game.login('late');
  grant(game.player, 1803, 99);
  // Skill 4 is still closed at this wing level, so its tip shows the opening condition and hides
  // the button.
  const closed = ui.popup(WingSkillTipView, { params: [4] });
  expect([closed.grpNxt.visible, closed.grp_btn.visible, isRed(WingRed.skill, 4)]).toEqual([
    true,
    false,
    false,
  ]);
  closed.close();
  const tip = ui.popup(WingSkillTipView, { params: [2] });
  for (let taps = 0; taps < 3; taps++) game.tap(tip.btnLvl);
  // The skill stands at 4 after the taps, with effect and dot off. The text checked below names
  // what the next level needs: another skill at level 5.
  expect([wingModel.getskillLev(2), tip.btnLvl.showEffect, isRed(WingRed.skill, 2)]).toEqual([
    4,
    false,
    false,
  ]);
  expect([tip.txtNeedSkill.text, tip.lblCurDesc.text]).toEqual(['疾风之羽达到5级', '暴击提高160']);
});

test('a skin is activated and raised until its items are gone, and counts in the total', () => {
  game.unlock(18, 155);
  const page = ui.show(DressWingView);
  choose(page, 2);
  expect([page.txtPower.visible, page.btnWear.visible, isRed(WingRed.skin, 2)]).toEqual([true, false, true]);
  // The first tap activates the skin with `c_1803`, the second raises it to two stars with
  // `c_1804`. With the items used up, the same button offers to get more.
  game.tap(page.btnUp);
  game.tap(page.btnUp);
  expect(sent()).toEqual([
    ['c_1803', 2],
    ['c_1804', 2],
  ]);
  expect([page.lblStar.text, page.btnUp.label, isRed(WingRed.skin, 2)]).toEqual(['2', '获取', false]);
  // The skin is worn although the wear button was never tapped: activating it puts it on.
  expect([wingModel.illusionId, wingModel.getTotalWingStar()]).toEqual([2, 2]);
  const total = ui.popup(WingPropView);
  // The total counts active skins and not stars, so one skin with two stars gives 1.
  expect([total.lblNum.text, total.listProp.dataProvider!.source![0]?.value]).toEqual(['1', 1440]);
  // Five stars are the top for this skin, so the button and the cost make way for the sign of the
  // maximum.
  game.player.send(1802, { wingId: 2, star: 5 });
  expect([page.grpMax.visible, page.btnUp.visible, page.cost.visible]).toEqual([true, false, false]);
});

test('a secret skin is listed once it is activated', () => {
  // The list is read anew at each call, as activation changes it.
  const isListed = () => wingModel.wingList.some(({ id }) => id === 6);
  expect(isListed()).toBe(false);
  game.player.send(1802, { wingId: 6, star: 1 });
  expect([isListed(), wingModel.skinProps.length]).toEqual([true, 1]);
});

test('the gift wing has a countdown in place of its button until the wait is over', () => {
  game.unlock(18, 155);
  const MINUTE = 60_000;
  // The gift's wait is a minute in the tables, so its end lies 2500 ms ahead: `serverTime - 60000
  // + 2500 + 60000`.
  taskModel.relicTime = svrTmModel.serverTime - MINUTE + 2500;
  const page = ui.show(DressWingView);
  choose(page, 1);
  const seen = () => [page.grpVip.visible, page.btnUp.visible, isRed(WingRed.skin, 1)];
  // `relicTime` was assigned directly, so the dot's state is reset to be worked out from the new
  // time.
  redMgr.resetRed(WingRed.skin);
  expect(seen()).toEqual([true, false, false]);
  // Longer than the 2500 ms left, so the countdown ends while the page is open.
  game.frames(3500);
  expect(seen()).toEqual([false, true, true]);
  game.tap(page.btnUp);
  expect(wingModel.getWingInfo(1)?.star).toBe(1);
});

test('a first recharge ends the wait for the gift wing while its page is open', () => {
  game.unlock(18, 155);
  // Starting the wait now leaves its full length ahead, so time can't be what ends it.
  taskModel.relicTime = svrTmModel.serverTime;
  const page = ui.show(DressWingView);
  choose(page, 1);
  const seen = () => [page.grpVip.visible, page.btnUp.visible];
  expect(seen()).toEqual([true, false]);
  // No frames are run after this message, so the page must react to the recharge itself and not to
  // a later tick of the countdown.
  game.player.send(3902, { firstTime: 1 });
  expect(seen()).toEqual([false, true]);
});
