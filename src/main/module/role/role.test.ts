import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { config } from '#core/tables/config';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import { heroModel } from '#core/player/HeroModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { NewRoleAttributeDetailView } from './NewRoleAttributeDetailView.ts';
import { NewRoleAttributeView } from './NewRoleAttributeView.ts';
import { NewRoleEquipView } from './NewRoleEquipView.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import { RoleEquipTipsView, type RoleEquipTipsRender } from './RoleEquipTipsView.ts';
import { cloneModel } from './CloneModel.ts';
import type { RoleCloneInRender } from './RoleCloneInRender.ts';
import { RoleCloneUpView } from './RoleCloneUpView.ts';
import { HERO, roleModel, WEAR_RED } from './RoleModel.ts';
import { RoleView } from './RoleView.ts';

const game = useGame(import.meta.dirname);

const open = (): NewRoleEquipView => {
  linkModel.doLinkTo(1);
  return ui.getViewByName(RoleView)!.stackView.children[0] as NewRoleEquipView;
};
const marks = (page: NewRoleEquipView) =>
  EquipPosList.filter((pos) => page[`equip${pos}` as 'equip1'].imgRed.visible);

test('what is better is marked, and one tap puts all of it on', () => {
  const page = open();
  const power = userModel.combat;
  const attack = heroModel.getProp(1);
  expect([marks(page), redMgr.getKeyState(WEAR_RED)]).toEqual([[1, 2, 5, 8], true]);
  game.tap(page.btnKeyWear);
  expect(game.sent.at(-1)).toEqual(['c_1113']);
  expect([marks(page), page.btnKeyWear.visible]).toEqual([[], false]);
  expect(page.equip8.itemBase.info?.id).toBe(equipModel.myRedEquips[8]!.equipId);
  expect([userModel.combat > power, heroModel.getProp(1) > attack]).toEqual([true, true]);
  game.frames(300);
  expect(redMgr.getKeyState(WEAR_RED)).toBe(false);
});

test('the tip of a part offers the better piece; an empty part takes it at once', () => {
  const page = open();
  const better = roleModel.betterPiece(HERO, 1)!;
  game.tap(page.equip1);
  const card = ui.getViewByName(RoleEquipTipsView)!.lstWorn.rowAt(0) as RoleEquipTipsRender;
  expect([card.boxBetter.visible, card.betterView.info?.id]).toEqual([true, better.equipId]);
  game.tap(card.btnChange);
  expect(game.sent.at(-1)).toEqual(['c_1130', better.index]);
  expect(equipModel.myEquips[1]!.equipId).toBe(better.equipId);
  game.frames(1000);
  expect(ui.getViewByName(RoleEquipTipsView)?.stage ?? null).toBeNull();
  game.tap(page.equip8);
  expect(equipModel.myRedEquips[8]!.equipId).toBeGreaterThan(0);
  expect(marks(page)).toEqual([2, 5]);
});

test.each([
  ['a better one', 1, 0, true],
  ['an equal one', 0, 0, false],
  ['one for a higher level', 1, 20, false],
])('%s in the bag', (_, gain, levels, wears) => {
  const worn = equipModel.myEquips[3]!;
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

test('a clone is won, dressed from the bag up to its own level, and raised with essences', () => {
  const page = open();
  const { lstRole } = page;
  game.tap(lstRole.rowAt(3)!);
  expect([page.currentState, page.btnAct.visible, page.btnKeyWear.visible]).toEqual(['locked', true, false]);
  game.tap(lstRole.rowAt(1)!);
  game.tap(page.btnAct);
  expect([game.sent.at(-1), page.currentState, marks(page)]).toEqual([['c_9357', 1], 'clone', []]);

  const { id } = config.equip.list.find(({ pos, quality, lv }) => pos === 2 && quality === 4 && lv === 40)!;
  game.player.send(1102, { equips: [{ index: 90, equipId: id, plus: 0, score: 9 }] });
  expect(marks(page)).toEqual([2]);

  game.tap(page.btnUp);
  const popup = ui.getViewByName(RoleCloneUpView)!;
  const buy = () => (popup.lstItem.rowAt(1) as RoleCloneInRender).btnBuy;
  expect(popup.btnUp.enabled).toBe(false);
  game.tap(buy());
  game.tap(buy());
  expect(game.sent.slice(-2)).toEqual([
    ['c_9355', 12, 1],
    ['c_9360', 3951, 1],
  ]);
  const power = roleModel.getCloneCombatByType(1);
  game.tap(popup.btnUp);
  expect([cloneModel.getCloneInfoByType(1)!.level, cloneModel.expOf(1)]).toEqual([2, 200]);
  expect(roleModel.getCloneCombatByType(1)).toBeGreaterThan(power);
});

test('the attributes of any record are listed, percentages as such and hidden ones not at all', () => {
  const texts = (view: RoleAttributeView) =>
    [view.list1, view.list2].map((list) => {
      const row = list.rowAt(0)!;
      return row.txtName.text + row.txtValue.text;
    });
  const view = ui.popup(RoleAttributeView, { params: [{ att: 7, CRITDMG: 1250 }] });
  expect(texts(view)).toEqual(['攻\u3000\u3000击 :7', '暴击伤害 :12.5%']);
  const rows = config.propertytype.list.map((row, i) => (i ? row : { ...row, display: 1 }));
  const hidden = vi.spyOn(config.propertytype, 'list', 'get').mockReturnValue(rows);
  const page = ui.show(NewRoleAttributeView);
  hidden.mockRestore();
  expect(page.listBase.rowAt(0)!.txtValue.text).toBe(String(heroModel.getProp(2)));
  game.tap(page.btnDetails);
  const section = ui.getViewByName(NewRoleAttributeDetailView)!.list.rowAt(0)!;
  const hp = section.list.rowAt(2)!.data;
  const armour = PropUtil.getPropDict(config.equip.get(equipModel.myEquips[2]!.equipId)!.prop)[3]!;
  expect([hp.own + hp.worn, hp.worn > armour]).toEqual([heroModel.getProp(3), true]);
});
