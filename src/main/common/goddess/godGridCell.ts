import type { Group, Img, Label } from '#engine';
import { ColorUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { goddessFacts, type GoddessRow } from './goddessFacts.ts';

/** The parts of `godGridCell` in a layout. */
interface GridCell {
  readonly imgBg: Img;
  readonly boxGray: Group;
  readonly imgIcon: Img;
  readonly lblName: Label;
  readonly imgType: Img;
  readonly boxFight: Group;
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
  cell.boxFight.visible = isChosen;
}
