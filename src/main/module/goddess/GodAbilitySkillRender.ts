/*
 * Draws the ability that a goddess has now or, before she has one, a preview of her first with the
 * stars it needs.
 */
import { lanTxt, StringUtil } from '#pub';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { goddessModel } from './GoddessModel.ts';
import type { GoddessRow } from './tables.ts';

/** The ability of a goddess. A tap opens its tip. */
export class GodAbilitySkillRender extends Row('GodAbilitySkillRenderSkin')<GoddessRow> {
  override onToStage(): void {
    this.clk(() => openNamed('GodAbiliitySkillTipView', { params: [this.data] }), this);
  }

  protected override dataChanged(): void {
    const current = goddessModel.getCurGodAbilityCfg(this.data);
    // In the preview the level stays empty and the status group shows the condition instead.
    const shown = current ?? goddessModel.getAbilities(this.data.id)[0];
    // A goddess without abilities leaves the row as it was.
    if (!shown) return;
    this.img_icon.source = `${shown.icon}_png`;
    this.lbl_name.text = shown.name;
    this.lbl_lvl.text = current ? current.level + lanTxt.k_698 : '';
    this.grpStatus.visible = !current;
    this.lblStates.text = current ? '' : StringUtil.substitute(lanTxt.k_315 + lanTxt.k_167, shown.star);
  }
}
