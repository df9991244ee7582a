import type { BitmapLabel, Group, Img, Label } from '#engine';
import { ColorUtil, StringUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { goddessFacts, type GoddessRow } from './goddessFacts.ts';

/** The parts of `godGridCell` in a layout. */
interface GridCell {
  readonly imgBg: Img;
  readonly boxGray: Group;
  readonly imgIcon: Img;
  readonly lblName: Label;
  readonly imgType: Img;
  readonly boxFight?: Group;
}
/** A cell whose layout has the `godPowerBadge`. */
interface FighterCell extends GridCell {
  readonly fntCombat: BitmapLabel;
}

/** A goddess in a grid from which a team is chosen: grey until the player has her, ticked when she is chosen. */
export function drawGodGridCell(cell: GridCell, row: GoddessRow, isChosen: boolean): void {
  const isOwned = !!goddessFacts.record(row.id);
  cell.imgBg.source = ResNameUtil.getItemColorById(row.quality);
  cell.imgIcon.source = row.headPortraitRes ?? null;
  cell.imgType.source = `goddess_${row.godType}_png`;
  cell.lblName.text = row.name;
  cell.lblName.textColor = isOwned ? ColorUtil.COLOR_NUM[row.quality]! : 0xfffffd;
  cell.boxGray.filters = isOwned ? null : ColorUtil.FILTER_GRAY;
  if (cell.boxFight) cell.boxFight.visible = isChosen;
}

/** A goddess of any player with her combat power, for plays in which goddesses fight alone. */
export function drawGodFighter(cell: FighterCell, row: GoddessRow, power: number, isChosen = false): void {
  drawGodGridCell(cell, row, isChosen);
  cell.imgBg.source = `ns_nsbg_${row.quality}_png`;
  cell.lblName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
  cell.boxGray.filters = null;
  cell.fntCombat.text = StringUtil.getDigitString(power, 0, 4, false, 'w', 'y');
}

/** Draws a goddess's head over her name, on the ground of her quality. */
export function drawGodHead(cell: Pick<GridCell, 'imgBg' | 'imgIcon' | 'lblName'>, godId: number): void {
  const row = goddessFacts.row(godId);
  cell.imgBg.source = row ? `ns_nsbg_${row.quality}_png` : null;
  cell.imgIcon.source = row ? `godHead_${godId}_png` : null;
  cell.lblName.text = row?.name;
  cell.lblName.textColor = ColorUtil.COLOR_NUM[row?.quality ?? 1]!;
}
