import type { Img, Label, PartsOf } from '#engine';
import { ColorUtil, lanTxt, observer } from '#pub';
import { PickCell } from '#common/cells/PickCell';
import { ITEMS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import type { GodStarMaterialRow, GodStarSlot } from './StarPicks.ts';

const [FULL, SHORT] = [0x00ff00, 0xff0000];

/** Shows frame and icon of a slot, and gives its name and quality. */
function drawSlot({ imgBg, imgIcon }: { imgBg: Img; imgIcon: Img }, { id, isItem }: GodStarSlot) {
  const item = isItem ? config.item.get(id) : undefined;
  const quality = isItem ? (item?.quality ?? 0) : id;
  imgBg.source = ResNameUtil.getItemColorById(quality);
  imgIcon.source = isItem ? ResNameUtil.getItemIconByIcon(item?.icon) : `ns_star_${id}_png`;
  return { quality, name: isItem ? item?.name : ComUtil.getQualityName(id) + lanTxt.k_1750 };
}
function drawCount(label: Label, { num, total }: GodStarSlot): void {
  label.text = `${num}/${total}`;
  label.textColor = num >= total ? FULL : SHORT;
}

/** A slot at the top of the picker. */
export class GodDessStarUpMaterialRender extends Row('GodDessStarUpMaterialRenderSkin')<GodStarSlot> {
  protected override dataChanged(): void {
    const { name, quality } = drawSlot(this, this.data);
    this.lbl_name.text = name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.updateSelected();
    this.refush();
  }
  refush(): void {
    drawCount(this.lblCount, this.data);
  }
}

/** A slot on the star tab. */
export class GodDessStarUpMaterial2Render extends Row('GodDessStarUpMaterial2RenderSkin')<GodStarSlot> {
  override onToStage(): void {
    observer.on(ITEMS_CHANGED, this.refush, this);
  }
  protected override dataChanged(): void {
    drawSlot(this, this.data);
    this.refush();
  }
  refush(): void {
    const { index, num, total } = this.data;
    const { godSelectId } = goddessModel;
    const isOpen = num < total;
    // Whole cards can be recycled in the picker of the goddess's own material.
    const hasCard = index === 0 && goddessStarModel.hasCardToResolve(godSelectId);
    drawCount(this.lblCount, this.data);
    this.img_mask.visible = this.img_add.visible = isOpen;
    this.img_red.visible = isOpen && (hasCard || goddessStarModel.checkOneGodCanStarUp(godSelectId));
  }
}

export interface GodDessStarUpRender extends PartsOf<'GodDessStarUpRenderSkin'> {}
/** An item of the bag in the picker. */
export class GodDessStarUpRender extends PickCell<GodStarMaterialRow> {
  constructor() {
    super();
    this.skinName = 'GodDessStarUpRenderSkin';
  }

  protected override dataChanged(): void {
    this.gridItem.setData(this.data.id);
    this.gridItem.lblName.visible = true;
    this.img_fenJie.visible = this.data.isWholeCard;
    this.handleRefushNum();
  }

  /** For a universal material: how many pieces are selected for this slot, of those that no other slot uses. */
  handleRefushNum(): void {
    const { id, num, total, isWholeCard } = this.data;
    const { curWanNengInfos, curShowIndex } = goddessStarModel;
    const here = curWanNengInfos[curShowIndex]?.find((entry) => entry.id === id)?.num ?? num;
    this.gridItem.boxCount.visible = true;
    this.gridItem.lblCount.text = isWholeCard ? total : `${here}/${total - num + here}`;
    this.img_remove.visible = here > 0;
  }
}
