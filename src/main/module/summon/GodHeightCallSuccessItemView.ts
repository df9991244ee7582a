import { type ComponentProps, type KindOf, Tween } from '#engine';
import { ColorUtil, MovieClip } from '#pub';
import type { BonusData } from '#protocol/item';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    GodHeightCallSuccessItemView: KindOf<GodHeightCallSuccessItemView, ComponentProps>;
  }
}

const WHOLE = 2;
const WINDOW = { x: 0, y: 0, width: 108, height: 156 };
const RISE = { pixels: 50, ms: 360 };

/** One result of a summons. */
export class GodHeightCallSuccessItemView extends View('GodHeightCallSuccessItemSkin') {
  override anima = 0;
  quality = 0;
  /** 3 a goddess, 2 what goddesses need, 1 anything else. */
  grade = 0;
  /** Set for a goddess. */
  goddessId = 0;

  setData({ id, count }: BonusData): void {
    const item = config.item.get(id);
    const material = config.goddessMaterial.get(id);
    this.quality = item?.quality ?? 3;
    this.grade = material ? (material.type === WHOLE ? 3 : 2) : 1;
    this.goddessId = this.grade === 3 ? (material!.goddessId ?? 0) : 0;
    const god = config.goddess.get(this.goddessId);
    this.img_bg.source = ResNameUtil.getItemColorById(this.quality);
    this.boxGod.visible = !!god;
    this.boxGod.scrollRect = WINDOW;
    this.img_god.source = god?.halfPng ?? null;
    this.itemView.visible = !god;
    if (!god) this.itemView.setData({ key: id, value: count || 1 });
    // The card has it.
    this.itemView.lblName.visible = false;
    this.lbl_name.text = god?.name ?? item?.name ?? '';
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[this.quality]!;
  }

  /** Comes up out of the light of its star. */
  appear(): void {
    const { y } = this;
    this.visible = true;
    Object.assign(this, { alpha: 0, y: y + RISE.pixels });
    Tween.get<GodHeightCallSuccessItemView>(this).to({ alpha: 1, y }, RISE.ms, 'quadOut');
    this.showEffect();
  }
  showEffect(): void {
    MovieClip.addDisplayMc(
      this.group_effect,
      { url: `balance_${this.quality}`, loopCnt: 1, pos: { x: 0, y: 0 } },
      true,
    );
  }
}
