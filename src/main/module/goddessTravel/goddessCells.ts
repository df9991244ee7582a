import { StringUtil, lanTxt } from '#pub';
import { drawGodGridCell } from '#common/goddess/godGridCell';
import type { GridItemView } from '#common/cells/GridItemView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import { TRAVEL_RED } from './events.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';

/** Heads are larger pictures than icons. */
const HEAD_SCALE = 0.8;

/** "Lv.3" */
export const levelText = (level: number): string => StringUtil.substitute(lanTxt.goddessTravelLevel, level);

/** Shows a goddess in a cell that is made for items, with an exploration level in place of an item's name. */
export function showGoddessCell(
  cell: GridItemView,
  goddessId: number,
  level = goddessTravelModel.explorerOf(goddessId).level,
): void {
  const goddess = config.goddess.get(goddessId);
  cell.setEmpty();
  cell.imgBg.source = ResNameUtil.getItemColorById(goddess?.quality ?? 0);
  cell.imgIcon.source = goddess?.headPortraitRes ?? null;
  cell.imgIcon.scale = HEAD_SCALE;
  cell.lblName.visible = true;
  cell.lblName.text = levelText(level);
}

/** A goddess in a list of those who can be selected. */
export interface GoddessChoice {
  readonly goddess: GoddessRow;
  readonly isSelected: boolean;
  /** A word for what keeps the goddess from a journey; empty if nothing does. */
  readonly errand: string;
  readonly showsRed?: boolean;
}

export class GodTravelSelectRender extends Row('GodTravelSelectRenderSkin')<GoddessChoice> {
  protected override dataChanged(): void {
    const { goddess, isSelected, errand, showsRed } = this.data;
    drawGodGridCell(this, goddess, isSelected);
    this.lblLevel.text = levelText(goddessTravelModel.explorerOf(goddess.id).level);
    this.grpErrand.visible = !!errand;
    this.lblErrand.text = errand;
    this.bindRedCtrl(showsRed ? TRAVEL_RED.level : 0, this, goddess.id);
  }
}
