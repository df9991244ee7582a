/*
 * Checks the equipment cell that several screens share, by calling its setters directly and
 * reading what is visible. The answers it gets through `equipCellAsks` are replaced by spies, so
 * no forge or suit state has to be built up.
 */
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { equipCellAsks } from '#common/cells/equipCellAsks';
import { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { equipModel } from '#core/items/EquipModel';

useGame(import.meta.dirname);

const marksOf = (cell: RoleEquipItemView) =>
  (['boxStreng', 'boxStage', 'boxSuit', 'imgRed'] as const).filter((name) => cell[name].visible);

test.each([
  [1, '+7', '+0'],
  [2, '+', '+'],
  [3, '+4', '+0'],
])('the plate of kind %i reads %s, and %s for a part that was never forged', (kind, forged, plain) => {
  // The two levels differ so that the text reveals its source: kind 1 shows the 7 and kind 3 the
  // 4. Part 8 gets no forge data and must read +0.
  const forge = { pos: 1, strengthenLevel: 7, soulInjectLevel: 4, gems: null };
  vi.spyOn(equipCellAsks, 'forgeOf').mockImplementation((pos) => (pos === 1 ? forge : undefined));
  const cell = new RoleEquipItemView();
  const texts = [1, 8].map((pos) => {
    cell.setStrengEquip(equipModel.myEquips[pos], pos, kind);
    return cell.lblStreng.text;
  });
  expect(texts).toEqual([forged, plain]);
});

test("each screen's setter takes away what another one has left", () => {
  const cell = new RoleEquipItemView();
  const { equipId } = equipModel.myEquips[1]!;
  vi.spyOn(equipCellAsks, 'canActivateSuitPiece').mockReturnValue(true);
  cell.setOrangeSuitInfo(equipId, 1, 1);
  expect([marksOf(cell), cell.lblSuit.text, cell.gridVo?.id]).toEqual([
    ['boxSuit', 'imgRed'],
    '可激活',
    equipId,
  ]);
  // The same cell goes through all three setters, as each must clear the marks, filters and piece
  // of the one before.
  cell.setRefineEquip(1);
  expect([marksOf(cell), cell.itemBase.filters?.length ?? 0]).toEqual([['boxStage'], 0]);
  cell.setOrangeOrRedEquip({ equipId }, 3, false);
  expect([marksOf(cell), cell.itemBase.info, cell.itemBase.imgIcon.source]).toEqual([
    [],
    null,
    'zb_icn_bw3_png',
  ]);
});
