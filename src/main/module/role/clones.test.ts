/*
 * Plays the life of a clone through the screens and checks three things at each stage: the
 * requests sent, the answers of `roleModel` and what the screens show. State comes from messages
 * pushed by the test's server side (`setClone`, `putInBag`, `grant`), and `openClone` and
 * `openEssences` then bring up the screen to tap. Readings that a tap will change are taken before
 * the tap, and `game.frames` runs after a screen opens, before its parts are used.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { grant } from '#host/server/bag';
import { setLevel, testSetters } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import '#module/guide/ExperModel';
import '#module/skill/skillRaises';
import type { NewRoleEquipView } from './NewRoleEquipView.ts';
import { RoleCloneInjectionView } from './RoleCloneInjectionView.ts';
import { RoleCloneUpView } from './RoleCloneUpView.ts';
import { roleModel } from './RoleModel.ts';
import { RoleView } from './RoleView.ts';

const game = useGame(import.meta.dirname);

/**
 * The page can only be fetched once the jump has opened the hub, hence the frames in between. Rows
 * of `lstRole` are indexed by clone type, so the tap selects clone `type`, and the returned page
 * shows that clone.
 */
function openClone(type: number): NewRoleEquipView {
  linkModel.doLinkTo(Module.role);
  game.frames(600);
  const page = ui.getViewByName(RoleView)!.stackView.children[0] as NewRoleEquipView;
  game.tap(page.lstRole.rowAt(type)!);
  return page;
}
/**
 * Hands back a lookup instead of a row, so that a test can fetch the row anew after the state has
 * changed, as the test of the given-up level does with `row(2)`.
 */
function openEssences(type: number) {
  const { lstItem } = ui.popup(RoleCloneInjectionView, { params: [type] });
  game.frames(500);
  return (index: number) => lstItem.rowAt(index)!;
}
/**
 * The clone has skill level 0 and wears nothing, so a single suitable piece in the bag is enough
 * to mark it.
 */
const setClone = (type: number, level: number) =>
  game.player.send(9351, { clones: [{ type, level, skillLv: 0, equipInfo: null }] });
/**
 * Looks at part 2 only, the part whose mark the test below asks for. The combination must exist in
 * the table: without a row, the caller's `.id` throws.
 */
const pieceOf = (quality: number, level: number) =>
  config.equip.list.find((row) => row.pos === 2 && row.quality === quality && row.lv === level)!;
const putInBag = (equipId: number) =>
  game.player.send(1101, { equips: [{ index: 1, equipId, plus: 0, score: 9 }], gridBuyCount: 0 });

test('a clone is won, given essences and raised', () => {
  // The growth is set before the page opens, so the still locked clone offers 激活. With the
  // condition unmet the same button reads 前往, as a later test shows.
  testSetters.growth!(game.player, 1);
  const page = openClone(1);
  expect([page.currentState, page.btnAct.label]).toEqual(['locked', '激活']);
  game.tap(page.btnAct);
  game.tap(page.btnUp);
  game.frames(500);
  const popup = ui.getViewByName(RoleCloneUpView)!;
  game.tap(popup.btnUp);
  game.frames(500);
  const essences = ui.getViewByName(RoleCloneInjectionView)!;
  game.tap(essences.lstItem.rowAt(0)!.btnBuy);
  // Owning the essence turns the button of row 1 into 使用. The next tap therefore sends c_9360 with
  // item 3951, while the tap on row 0 was a purchase and sent c_9355.
  grant(game.player, '3951:1');
  expect(essences.lstItem.rowAt(1)!.btnBuy.label).toBe('使用');
  game.tap(essences.lstItem.rowAt(1)!.btnBuy);
  essences.close();
  game.frames(500);
  // Read after both essences are in and just before the raise, so that the gain checked at the end
  // comes from the new level alone.
  const power = roleModel.getCloneCombatByType(1);
  game.tap(popup.btnUp);
  expect(game.sent).toEqual([
    ['c_9357', 1],
    ['c_9355', 11, 1],
    ['c_9360', 3951, 1],
    ['c_9358', 1],
  ]);
  expect(roleModel.getCloneInfoByType(1)).toMatchObject({ level: 2, exp: 300 });
  expect(roleModel.getCloneCombatByType(1)).toBeGreaterThan(power);
});

test('the essences show what the clone needs now, also when it rises while they are open', () => {
  setClone(1, 1);
  openEssences(1);
  const { expBar } = ui.getViewByName(RoleCloneInjectionView)!;
  // The number must be kept here, because the same bar is read again after the second message. The
  // popup is not reopened, so it has to follow the message by itself.
  const before = expBar.maximum;
  setClone(1, 2);
  expect([before, expBar.maximum]).toEqual([1, 2].map((level) => roleModel.clones.rowOf(1, level)!.exp));
});

test("the lock opens with the server's answer, not with the tap", () => {
  testSetters.growth!(game.player, 1);
  const page = openClone(1);
  const { boxLock } = page.lstRole.rowAt(1)!;
  // Without an answer to the activation, nothing but the tap itself could open the lock, and it
  // must stay shut however long the player waits.
  game.withhold('c_9357');
  game.tap(page.btnAct);
  game.frames(2000);
  expect(boxLock.visible).toBe(true);
  // Plays the part of the withheld answer. The lock is still visible after 1000 and gone after
  // 1300, so it disappears with a delay and not at the message.
  setClone(1, 1);
  game.frames(1000);
  expect(boxLock.visible).toBe(true);
  game.frames(300);
  expect(boxLock.visible).toBe(false);
});

test('a clone whose condition is not met leads to the growth goals, one with nothing to wear to the forge', () => {
  setClone(1, 1);
  testSetters.growth!(game.player, 3);
  const page = openClone(3);
  // The spy has to come after `openClone`, which needs the real `doLinkTo` to reach the page. From
  // here on jumps are recorded but go nowhere, so the page stays open for the second half.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  expect(page.btnAct.label).toBe('前往');
  game.tap(page.btnAct);
  game.tap(page.lstRole.rowAt(1)!);
  game.tap(page.btnCloneKey);
  expect([jump.mock.calls, game.sent]).toEqual([
    [
      [69, false, [4]],
      [3, false, [1, 40]],
    ],
    [],
  ]);
});

// The columns are clone level, quality, piece level and the expected mark. At clone level 1 a
// piece of quality 4 and level 40 counts, but level 60 or quality 6 does not. The last row raises
// the clone to 6, so that the character's own level is what rules the piece out.
test.each([
  ['of its own level', 1, 4, 40, true],
  ['above its level', 1, 4, 60, false],
  ['of the red set', 1, 6, 40, false],
  ["above the character's level", 6, 4, 1000, false],
])('a piece %s marks a clone', (_, cloneLevel, quality, level, marks) => {
  setClone(1, cloneLevel);
  putInBag(pieceOf(quality, level).id);
  // Clone 2 is asked about the same part and must stay unmarked, which shows that a piece for one
  // clone doesn't mark another.
  expect([1, 2].map((type) => roleModel.getWearEquipRedByType(type, 2))).toEqual([marks, false]);
});

test('a clone has a red dot for an orange piece that can be forged, until the piece is in the bag', () => {
  game.login('late');
  const pieces = config.equip.list.filter(({ quality, lv }) => quality === 5 && lv === 60);
  expect([2, 3].map((type) => roleModel.getCloneComposeRedByType(type))).toEqual([true, false]);
  // Once the pieces are owned there is nothing left to forge, so this mark goes out before they
  // are even worn.
  for (const { id } of pieces) grant(game.player, id);
  expect(roleModel.getCloneComposeRedByType(2)).toBe(false);
  const { btnCloneKey, equipList } = openClone(2);
  // Both powers are read before the tap. The clone's gain must reach the hero's total in full, so
  // the hero has to rise by at least as much.
  const [heroPower, clonePower] = [userModel.combat, roleModel.getCloneCombatByType(2)];
  game.tap(btnCloneKey);
  expect(equipList.equip1.itemBase.info?.id).toBe(pieces[0]!.id);
  const gained = roleModel.getCloneCombatByType(2) - clonePower;
  expect(gained).toBeGreaterThan(0);
  expect(userModel.combat - heroPower).toBeGreaterThanOrEqual(gained);
});

test('used-up essences and the top level have no red dot, and essences can be used again the next day', () => {
  setClone(1, 1);
  expect(roleModel.getCloneUpRedByType(1)).toBe(true);
  // Seven uses exhaust the essence for the day: the red dot goes out, and a tap gives a toast
  // without sending a request.
  game.player.send(9352, { infos: [{ itemId: 3950, buyTimes: 7 }] });
  const row = openEssences(1)(0);
  game.tap(row.btnBuy);
  expect([roleModel.getCloneUpRedByType(1), row.lblLimit.text]).toEqual([false, '今日剩余0次']);
  expect([game.sent, game.toasts]).toEqual([[], ['今日注入次数已达上限']]);
  game.skip(DAY);
  expect(roleModel.getCloneUpRedByType(1)).toBe(true);
  // The uses are available again at this point, so only the top level, 10, can be what removes the
  // red dot.
  setClone(1, 10);
  expect(roleModel.getCloneUpRedByType(1)).toBe(false);
});

test('an essence for diamonds is bought after a confirmation, and once', async () => {
  setClone(3, 1);
  const { btnBuy } = openEssences(3)(1);
  // With the purchase left unanswered, the three rounds are a refusal, a confirmation and a second
  // confirmation. Each one asks about the 600 diamonds, yet a single request goes out: the refusal
  // sends none, and neither does the repeat while the first is pending.
  game.withhold('c_9355');
  for (const yes of [false, true, true]) {
    game.tap(btnBuy);
    expect(await game.answer(yes)).toContain('600钻石');
  }
  expect(game.sent).toEqual([['c_9355', 32, 1]]);
});

test('the hero gives up a level for experience, but not below the lowest level', () => {
  game.login('late');
  const lowest = config.advanced.get(1)!.lowLevel;
  const { exp } = roleModel.getCloneInfoByType(1)!;
  const row = openEssences(1);
  // The limit applies to the level before the exchange. At `lowest - 1` the tap is refused with a
  // toast, while at `lowest` it works and leaves the hero at `lowest - 1`.
  setLevel(game.player, lowest - 1);
  game.tap(row(2).btnBuy);
  expect(game.toasts.at(-1)).toContain(`${lowest}级`);
  setLevel(game.player, lowest);
  // The promised experience is the first number in the row's text. It is read at the level that
  // will be given up and before the tap, which changes that level.
  const promised = Number(/\d+/.exec(row(2).lblDesc.text));
  game.tap(row(2).btnBuy);
  expect([userModel.level, roleModel.getCloneInfoByType(1)!.exp]).toEqual([lowest - 1, exp + promised]);
});

test('a hero who gives up levels keeps all his modules', () => {
  const { lowLevel } = config.advanced.get(1)!;
  // An exchange at `lowLevel` leaves the hero one level lower, so a module that opens at exactly
  // `lowLevel` would be lost again. Hence the bound is inclusive. Conditions of 1000 and more are
  // not counted.
  const lost = config.menu.list.filter(({ openParam }) =>
    openParam?.some(({ key, value }) => key === 'LEVEL' && Number(value) >= lowLevel && Number(value) < 1000),
  );
  expect(lost.map(({ name }) => name)).toEqual([]);
});

test("a clone's skill rises as far as its level allows", () => {
  game.login('late');
  const { skillItem } = openClone(2);
  expect([skillItem.imgLock.visible, skillItem.imgRed.visible]).toEqual([true, true]);
  game.tap(skillItem);
  game.frames(500);
  const { costView } = ui.getViewByName(RoleSkillTipsView)!;
  const { itemGrp, costList, imgline, height } = costView;
  expect([costList.itemCount, itemGrp.y, imgline.y, height]).toEqual([2, 60, 131, 186]);
  game.tap(costView.btnLvl);
  // The second tap sends nothing: the next skill level needs the clone at level 4 and it is at 2,
  // so the text shows 2/4 and the red dot is gone.
  game.tap(costView.btnLvl);
  expect([game.sent, costView.txtSkill.text]).toEqual([[['c_9359', 2]], '霜月分身等级达到2/4']);
  expect([skillItem.txtLvl.text, skillItem.imgRed.visible]).toEqual(['1', false]);
  expect(roleModel.getOpenSkillMsg(3912, 6, 2)).toBe('');
});
