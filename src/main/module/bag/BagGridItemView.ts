import type { PartsOf } from '#engine';
import { lanTxt, StringUtil } from '#pub';
import { GridBase } from '#common/cells/GridBase';
import { config } from '#core/tables/config';
import { GridType, type GridVo } from '#core/items/GridModel';
import { bagModel, PIECES } from './BagModel.ts';

const BAR = 90;

export interface BagGridItemView extends PartsOf<'BagGridItemSkin'> {}
/** A cell of the bag, with what can be done with the item; one without an item is free. */
export class BagGridItemView extends GridBase<GridVo | null> {
  constructor() {
    super();
    this.skinName = 'BagGridItemSkin';
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { data: vo, imgRed, BoxCollect, imgWeared } = this;
    imgRed.visible = BoxCollect.visible = imgWeared.visible = false;
    if (!vo) return;
    if (vo.type === GridType.inscription) {
      const { bagIndex = -1 } = vo;
      imgWeared.visible = bagIndex >= 0 && bagModel.isInscriptionWorn(bagIndex);
      return;
    }
    imgRed.visible = bagModel.isRed(vo);
    const row = config.item.get(vo.id);
    if (row?.itemType === PIECES && !bagModel.isLifeItem(vo.id))
      this.showPieces(vo.count, bagModel.neededOf(row));
  }

  /** Shows a bar with "held/needed" in place of name and count. */
  private showPieces(count: number, needed: number): void {
    this.itemView.lblName.visible = this.itemView.boxCount.visible = false;
    this.BoxCollect.visible = true;
    this.lblCount.text = needed ? StringUtil.substitute(lanTxt.k_4, count, needed) : count;
    this.imgBar.width = needed ? Math.min(BAR, Math.floor((BAR * count) / needed)) : 0;
  }
}
