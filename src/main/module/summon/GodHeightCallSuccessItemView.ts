import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import type { BonusData } from '#protocol/item';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    GodHeightCallSuccessItemView: KindOf<GodHeightCallSuccessItemView, ComponentProps>;
  }
}

/** The `type` of a goddess's whole card in `goddessMaterial`. */
const WHOLE_CARD = 2;
const Grade = { other: 1, material: 2, goddess: 3 } as const;
const MIDDLE = { x: 50, y: 75 };

/** The card of one result of a summons. */
export class GodHeightCallSuccessItemView extends View('GodHeightCallSuccessItemSkin') {
  quality = 0;
  grade = 0;
  /** The goddess, if the result is one. */
  goddessId = 0;

  /** Fills the card. For an item that the tables don't have it changes nothing and gives false. */
  setData({ id, count }: BonusData): boolean {
    const vo = gridModel.getGridVo({ key: id, value: count || 1 });
    if (!vo) return false;
    const material = config.goddessMaterial.get(id);
    const isWhole = material?.type === WHOLE_CARD;
    const quality = (this.quality = vo.cfg.quality || 3);
    this.grade = isWhole ? Grade.goddess : material ? Grade.material : Grade.other;
    this.goddessId = (isWhole && material.goddessId) || 0;

    this.img_bg.source = `zhhd_bg_${quality}_png`;
    this.img_wholeBg.source = isWhole ? `zhhd_bg_fg_god_${quality}_png` : null;
    this.img_god.source = isWhole ? `zhhd_lh_${this.goddessId}_png` : null;
    this.img_itemBg.source = isWhole ? null : `zhhd_bg_${quality}_1_png`;
    this.img_itemBg2.visible = this.itemView.visible = !isWhole;
    if (!isWhole) this.itemView.setData(vo);
    this.itemView.lblName.visible = false;
    this.lbl_name.text = vo.cfg.name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
    MovieClip.addDisplayMc(this.group_effect, { url: `zh_card_color${quality}` }, isWhole);
    return true;
  }

  showEffect(): void {
    MovieClip.addDisplayMc(this, { url: `balance_${this.quality}`, loopCnt: 1, pos: MIDDLE }, true);
  }
}
