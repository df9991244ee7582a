/*
 * Previews a goddess as a prize, with her name and quality pictures, her figure, and the
 * attributes that she brings. One view fills everything from a single table row when it opens, and
 * a small row class prints each attribute as name and value. The figure is drawn into `grpGoddess`
 * by the shared painter, so closing must remove it from there.
 */
import { fill, lanTxt } from '#pub';
import { heroModel } from '#core/player/HeroModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/tables';
import { goddessFacts } from '#common/goddess/goddessFacts';
import { figures } from '#common/appearance/figures';

const ATTACK = 1;

export class ActivityGoddessPropRender extends Row('ActivityGoddessPropRenderSkin')<PropVo> {
  protected override dataChanged(): void {
    this.lblProStr.text = `${this.data.name}：`;
    this.lblProValue.text = this.data.valueStr;
  }
}

/** Shows a goddess whom the player may win: the attributes that she gives him, and her attack at level 1. */
export class ActivityGoddessTipView extends View('ActivityGoddessTipSkin') {
  override onOpen(goddess?: GoddessRow): void {
    if (!goddess) return;
    // `getCharaterProp` is a plain number, not a method: a percentage of the player's attributes.
    const { id, quality, showRes, prop, getCharaterProp } = goddess;
    this.img_name.source = `ns_name_${id}_png`;
    this.img_quality.source = `ns_icn_dj_0${quality}_png`;
    this.lbl_percent.textFlow = fill(lanTxt.k_270, getCharaterProp);
    figures.painter?.show({ bodyResId: showRes }, this.grpGoddess, true);
    this.lstProps.setDataArr(PropUtil.getPropVos(prop));
    this.lblprop.text = String(goddessFacts.attack(id, 1));
    // The share of the player's own attack that she would add, rounded down: with an attack of
    // 1999 and 15 per cent, 299.85 is shown as +299.
    this.lblAddProp.text = `+${Math.floor((heroModel.getProp(ATTACK) * getCharaterProp) / 100)}`;
  }

  override destroy(): void {
    figures.painter?.rmv(this.grpGoddess);
  }
}
