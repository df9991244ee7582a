/*
 * Shows one hole of a rare relic and reacts to taps on it. `setData` stores the relic, the hole
 * and whether it is open, and `tapped` relies on these to choose between a hint and the popup with
 * skills to put in.
 */
import type { ComponentProps, KindOf } from '#engine';
import { lanTxt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { iconOf, startFloat, stopFloat } from './pieces.ts';
import { RareRelicSuitView } from './RareRelicSuitView.ts';
import { RelicRed } from './RelicChecks.ts';
import { relicModel } from './RelicModel.ts';
import { advanceRows, openHoles } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    RareEquipSkillGridView: KindOf<RareEquipSkillGridView, ComponentProps>;
  }
}

const ICON_Y = -17;

/** A hole of a rare relic: locked, empty, or with the relic whose skill it holds. */
export class RareEquipSkillGridView extends View('RareEquipSkillGridSkin') {
  private relicId = 0;
  private hole = 0;
  private isOpen = false;

  override onOpen(): void {
    this.clk(this.tapped, this);
    // `destroy` stops the floating icon, so reopening has to draw again. Before the first
    // `setData` the id is 0 and there is nothing to draw.
    if (this.relicId) this.setData(this.relicId, relicModel.advanceOf(this.relicId), this.hole);
  }
  override destroy(): void {
    stopFloat(this.imgIcon);
  }

  setData(relicId: number, advance: number, hole: number): void {
    const { imgIcon } = this;
    this.relicId = relicId;
    this.hole = hole;
    this.visible = advance > 0;
    // With two open holes, hole 2 is open and hole 3 is locked.
    this.isOpen = hole <= openHoles(relicId, advance);
    const heldId = this.isOpen ? relicModel.getSubRelicId(relicId, hole) : undefined;
    const icon = heldId ? iconOf(heldId) : null;
    this.opGrp.visible = !heldId;
    this.imgJia.visible = this.isOpen && !heldId;
    this.imgSuo.visible = !this.isOpen;
    imgIcon.source = icon;
    if (icon) startFloat(imgIcon, ICON_Y);
    else stopFloat(imgIcon);
    this.bindRedCtrl(RelicRed.hole, this, relicId, hole);
  }

  private tapped(): void {
    const { relicId, hole } = this;
    if (!this.isOpen) {
      // Finds the first advance level with enough holes: if the rows have 1, 1 and 2 holes, hole 2
      // names the third row's level. This needs the rows in ascending order.
      const opensAt = advanceRows(relicId).find((row) => row.hole >= hole)?.advanced ?? 0;
      return ui.showMsg(lanTxt.k_2878, [opensAt]);
    }
    // Asks with the same arguments as the popup does, so the popup isn't opened on an empty list.
    const offers = relicModel.getSubNoneSkills(relicId, relicModel.getSubRelicId(relicId, hole));
    if (offers.length) ui.popup(RareRelicSuitView, { params: [relicId, hole] });
    else ui.showMsg(lanTxt.k_2879);
  }
}
