/*
 * Draws one cell for a thunder piece, either from a slot or from any grid item, through one shared
 * drawing step.
 */
import type { ComponentProps, KindOf } from '#engine';
import { MovieClip } from '#pub';
import type { GridCfg, GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import type { ThunderSlot } from './ThunderSlot.ts';

declare module '#engine' {
  interface Kinds {
    ThunderEquipItemView: KindOf<ThunderEquipItemView, ComponentProps>;
  }
}

/** A piece with its star, or the outline of the part that is missing. */
export class ThunderEquipItemView extends View('ThunderEquipItemSkin') {
  pos = 0;
  equipInfo: ThunderSlot | undefined;

  setEquipInfo(slot: ThunderSlot | undefined, pos: number): void {
    this.pos = pos;
    this.equipInfo = slot;
    // Must come first: for an empty slot it clears the background, which the outline then fills.
    this.showPiece(slot?.row, slot?.star);
    if (slot?.row) return;
    this.imgBg.source = ResNameUtil.getEquipStrengIconByPos(pos);
    this.imgBg.alpha = 0.4;
  }
  setGridInfo(vo: GridVo | undefined): void {
    // Leaves pos and equipInfo as they were, since a grid item has no slot.
    this.showPiece(vo?.cfg, vo?.star);
  }

  private showPiece(row: GridCfg | undefined, star = 0): void {
    this.boxStar.visible = !!row;
    this.lblStar.text = star;
    this.imgBg.source = row ? `lt_icn_0${row.quality}_png` : null;
    // Undoes the 0.4 of an outline when the same cell later shows a piece.
    this.imgBg.alpha = 1;
    MovieClip.addDisplayMc(this.boxIcon, { url: row?.icon ?? '' }, !!row);
  }
}
