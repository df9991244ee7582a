/*
 * Tests the hub of the hero from its tabs to its popups: wearing equipment, locked books and tabs,
 * the job check, the power lists and the attributes. `open` takes the way of a player through the
 * jump and returns the equipment page, and `marks` reads its red dots. Bag, level and worn pieces
 * are changed from the server side, and spies stand in where a test needs a certain answer from
 * jumps, red dots or tables.
 */
import { Play } from '#core/play/playTypes';
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { setLevel } from '#host/server/player';
import { config } from '#core/tables/config';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { heroModel } from '#core/player/HeroModel';
import { linkModel } from '#core/jumps/LinkModel';
import { LIFE_RED } from '#core/jumps/moduleLinks';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import '#module/life/LifeBtnRender';
import '#module/life/LifeSkillRender';
import '#module/life/LifeTaskRender';
import '#module/life/LifeTreeView';
import { SwitchJobNoUseView } from '#module/skill/SwitchJobNoUseView';
import { NewRoleAttributeDetailView } from './NewRoleAttributeDetailView.ts';
import { NewRoleAttributeView } from './NewRoleAttributeView.ts';
import type { NewRoleEquipView } from './NewRoleEquipView.ts';
import { RoleAllFightView, RoleGodInfoView, RoleOtherInfoView } from './powerViews.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import { RoleEquipTipsView } from './RoleEquipTipsView.ts';
import { HERO, roleModel, RoleRed } from './RoleModel.ts';
import { RoleView } from './RoleView.ts';

const game = useGame(import.meta.dirname);

/**
 * The equipment page is the first child of the stack and can be read only after the jump has had
 * its frames.
 */
const open = (): NewRoleEquipView => {
  linkModel.doLinkTo(Module.role);
  game.frames(600);
  return ui.getViewByName(RoleView)!.stackView.children[0] as NewRoleEquipView;
};
/**
 * Returns the positions whose dot is visible, in the order of `EquipPosList`. The cast to `equip1`
 * merely gives the computed name a type.
 */
const marks = ({ equipList }: NewRoleEquipView) =>
  EquipPosList.filter((pos) => equipList[`equip${pos}` as 'equip1'].imgRed.visible);

test('slots with a better piece in the bag have a red dot, and one tap puts all of these on', () => {
  const page = open();
  // Power and attack are noted before the tap, because wearing the pieces has to raise both.
  const power = userModel.combat;
  const attack = heroModel.getProp(1);
  expect([marks(page), redMgr.getKeyState(RoleRed.wear)]).toEqual([[1, 2, 5, 8], true]);
  game.tap(page.btnKeyWear);
  expect(game.sent.at(-1)).toEqual(['c_1113']);
  expect([marks(page), page.btnKeyWear.visible]).toEqual([[], false]);
  expect(page.equipList.equip8.itemBase.info?.id).toBe(equipModel.myRedEquips[8]!.equipId);
  expect([userModel.combat > power, heroModel.getProp(1) > attack]).toEqual([true, true]);
  // The dots on the page go out at once, but the shared red key is checked only after some frames.
  game.frames(300);
  expect(redMgr.getKeyState(RoleRed.wear)).toBe(false);
  game.tap(page.equipList.equip8);
  expect(ui.getViewByName(RoleEquipTipsView)!.lstWorn.itemCount).toBe(1);
});

test('the tip of a part offers the better piece; an empty part does nothing', () => {
  const page = open();
  game.tap(page.equipList.equip8);
  // Part 8 is still empty here. The view may never have been created or may have no stage, and `??
  // null` makes both cases compare alike.
  expect([game.sent, ui.getViewByName(RoleEquipTipsView)?.stage ?? null]).toEqual([[], null]);
  // Taken from the bag before the change, since the request names the piece by its bag index and
  // wearing it ends its place among the better ones.
  const better = roleModel.betterPieces(HERO).find(({ row }) => row.pos === 1)!.piece;
  game.tap(page.equipList.equip1);
  const card = ui.getViewByName(RoleEquipTipsView)!.lstWorn.rowAt(0)!;
  expect([card.boxBetter.visible, card.betterView.info?.id]).toEqual([true, better.equipId]);
  game.tap(card.btnChange);
  expect(game.sent.at(-1)).toEqual(['c_1130', better.index]);
  game.frames(1000);
  // Changing one piece closes the tip and clears the dot of part 1 alone; 2, 5 and 8 still have
  // theirs.
  expect([ui.getViewByName(RoleEquipTipsView)?.stage ?? null, marks(page)]).toEqual([null, [2, 5, 8]]);
});

test('a worn piece without a row opens no tip', () => {
  const worn = { pos: 1, equipId: 999_999, plus: 0, score: 1, blessLv: 0, isBless: 0 };
  const page = open();
  game.player.send(1103, { type: 0, equips: [worn], power: 0 });
  game.tap(page.equipList.equip1);
  expect(ui.getViewByName(RoleEquipTipsView)?.stage ?? null).toBeNull();
});

test('a book beside the rings is locked until its module opens', () => {
  // Level 72 is one short of what the second book needs. The page stays open while the level rises
  // to 73, so the lock has to react to the change itself.
  setLevel(game.player, 72);
  const { enter2, enter3 } = open().equipList;
  const locks = () => [enter2, enter3].map(({ imgLock }) => imgLock.visible);
  expect(locks()).toEqual([false, true]);
  setLevel(game.player, 73);
  game.frames(100);
  expect(locks()).toEqual([false, false]);
});

test.each([
  ['a better one', 1, 0, true],
  ['an equal one', 0, 0, false],
  ['one for a higher level', 1, 20, false],
])('%s in the bag', (_, gain, levels, wears) => {
  const worn = equipModel.myEquips[3]!;
  // `levels` serves only as a switch: 0 picks the piece of level 80, anything else the one of
  // level 1000.
  const { id } = config.equip.list.find(
    ({ pos, quality, lv }) => pos === 3 && quality === 3 && lv === (levels ? 1000 : 80),
  )!;
  game.player.send(1101, {
    equips: [{ index: 1, equipId: id, plus: 0, score: worn.score + gain }],
    gridBuyCount: 0,
  });
  expect([roleModel.getWearEquipRedByType(HERO, 3), roleModel.getWearEquipRedByType(HERO, 4)]).toEqual([
    wears,
    false,
  ]);
});

test('a tab of a locked module says so at each tap', () => {
  const { tabBtn } = open();
  // The answer false means that the module is locked. The tab must not count as selected after the
  // first refusal, or the second tap would make no call.
  const jump = vi.spyOn(linkModel, 'linkModuleByRed').mockReturnValue(false);
  game.tap(tabBtn.getTabBtn(3)!);
  game.tap(tabBtn.getTabBtn(3)!);
  expect(jump.mock.calls).toEqual([
    [9, true],
    [9, true],
  ]);
});

test('the tab 职业进阶 has the red dot of the life tree', () => {
  // Set before the hub opens, with the key of the life tree as the only one that is on.
  vi.spyOn(redMgr, 'getKeyState').mockImplementation((key) => key === LIFE_RED);
  open();
  const { items } = ui.getViewByName(RoleView)!.tabBtn;
  expect(items.map((tab) => !!(tab as { RED_KEY?: unknown }).RED_KEY)).toEqual([false, false, true, false]);
});

test.each([
  [0, false],
  [1, true],
])('without a job, the tab of the advance at stage %i leads to the choice of one: %s', (stage, leads) => {
  open();
  const view = ui.getViewByName(RoleView)!;
  // The job check lets stage 0 pass and acts from stage 1, so these two values lie on either side
  // of its limit. The tab index 2 is the one it watches.
  userModel.reinStage = stage;
  game.tap(view.tabBtn.getTabBtn(2)!);
  game.frames(600);
  expect([!view.stage, !!ui.getViewByName(SwitchJobNoUseView)?.stage]).toEqual([leads, leads]);
  expect(game.toasts).toEqual(leads ? ['请先进行转职'] : []);
});

test('the power is listed by kinds, and each kind by its sources', () => {
  game.login('late');
  const { list } = ui.popup(RoleAllFightView);
  game.frames(500);
  // Rows 0 and 1 lead to details, while row 8 holds the unexplained remainder and has no button.
  expect([0, 1, 8].map((i) => list.rowAt(i)!.btnDetail.visible)).toEqual([true, true, false]);
  game.tap(list.rowAt(3)!.btnDetail);
  game.frames(500);
  const clones = ui.getViewByName(RoleOtherInfoView)!;
  const { lblTitle, zplus } = clones.list.rowAt(0)!;
  expect([lblTitle.text, zplus.text]).toEqual(['炽焰分身', String(roleModel.getCloneCombatByType(1))]);
  // A clone that adds nothing is still listed, with 0 as its power.
  expect(clones.list.rowAt(2)!.zplus.text).toBe('0');
  clones.close();
  game.frames(500);
  game.tap(list.rowAt(1)!.btnDetail);
  expect(ui.getViewByName(RoleGodInfoView)!.fntCombat.text).toBe(`+${list.rowAt(1)!.zplus.text}`);
});

test('attributes of a player are listed with percent signs where they belong, and hidden ones are left out', () => {
  const texts = (view: RoleAttributeView) =>
    [view.list1, view.list2].map((list) => {
      const row = list.rowAt(0)!;
      return row.txtName.text + row.txtValue.text;
    });
  // The first list gets a plain number and the second a rate in hundredths of a percent: 1250 is
  // shown as 12.5%.
  const view = ui.popup(RoleAttributeView, { params: [{ att: 7, CRITDMG: 1250 }] });
  expect(texts(view)).toEqual(['攻\u3000\u3000击 :7', '暴击伤害 :12.5%']);
  // Only the first property is replaced, by a copy with another `display`, so the table's own row
  // stays untouched. With it hidden, the list must begin with property 2.
  const rows = config.propertytype.list.map((row, i) => (i ? row : { ...row, display: Play.novice }));
  const hidden = vi.spyOn(config.propertytype, 'list', 'get').mockReturnValue(rows);
  const page = ui.show(NewRoleAttributeView);
  // The page has read the list while being shown, so the real table can come back before the
  // details open.
  hidden.mockRestore();
  expect(page.listBase.rowAt(0)!.txtValue.text).toBe(String(heroModel.getProp(2)));
  game.tap(page.btnDetails);
  const section = ui.getViewByName(NewRoleAttributeDetailView)!.list.rowAt(0)!;
  const hp = section.list.rowAt(2)!.data;
  const armour = PropUtil.getPropDict(config.equip.get(equipModel.myEquips[2]!.equipId)!.prop)[3]!;
  // What is worn must exceed the armour's own share, which proves that it isn't the only source
  // counted there, while own and worn together still make up the hero's total.
  expect([hp.own + hp.worn, hp.worn > armour]).toEqual([heroModel.getProp(3), true]);
});
