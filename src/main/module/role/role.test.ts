import { expect, test } from 'vitest';
import { useGame } from '../../../../test/game.ts';
import { config } from '../../core/config.ts';
import { equipModel, EquipPosList } from '../../core/EquipModel.ts';
import { heroModel } from '../../core/HeroModel.ts';
import { linkModel } from '../../core/LinkModel.ts';
import { redMgr } from '../../core/RedMgr.ts';
import { ui } from '../../core/UIMgr.ts';
import { userModel } from '../../core/UserModel.ts';
import { NewRoleAttributeView } from './NewRoleAttributeView.ts';
import { NewRoleEquipView } from './NewRoleEquipView.ts';
import { RoleAttributeView } from './RoleAttributeView.ts';
import { RoleEquipTipsView, type RoleEquipTipsRender } from './RoleEquipTipsView.ts';
import { roleModel, WEAR_RED } from './RoleModel.ts';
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
  const better = roleModel.betterPiece(1, false)!;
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
  expect([roleModel.canWear(3), roleModel.canWear(4)]).toEqual([wears, false]);
});

test('the attributes of any record are listed, percentages as such and hidden ones not at all', () => {
  const texts = (view: RoleAttributeView) =>
    [view.list1, view.list2].map((list) => {
      const row = list.rowAt(0)!;
      return row.txtName.text + row.txtValue.text;
    });
  const view = ui.popup(RoleAttributeView, { params: [{ att: 7, CRITDMG: 1250 }] });
  expect(texts(view)).toEqual(['攻\u3000\u3000击 :7', '暴击伤害 :12.5%']);
  const [first] = config.propertytype.list;
  Object.assign(first!, { display: 1 });
  const page = ui.show(NewRoleAttributeView);
  Object.assign(first!, { display: 0 });
  expect(page.listBase.rowAt(0)!.txtValue.text).toBe(String(heroModel.getProp(2)));
});
