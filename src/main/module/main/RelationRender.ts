import { Module } from '#core/jumps/modules';
import { config } from '#core/tables/config';
import { redKeyOf } from '#core/jumps/moduleLinks';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { openModule } from '#core/mainScreen/openModule';
import { wedModel } from '#module/marriage/WedModel';

/** Red keys that cover each of these features as a whole. `redKeyOf` may only give the key of a part. */
const RED: Readonly<Record<number, number>> = {
  [Module.marriage]: 219,
  [Module.friend]: 222,
  [Module.teacher]: 341,
};

/** A module for people that the player knows. */
export class RelationRender extends Row('RelationRenderSkin')<number> {
  override onToStage(): void {
    this.clk(this.linkPal, this);
  }
  protected override dataChanged(): void {
    const { data, imgIcon } = this;
    const { resIcon: icon, name = '' } = config.menu?.get(data) ?? {};
    this.lblName.text = name;
    imgIcon.source = icon ? ResNameUtil.getBtnIcon(icon) : 'main_btn_hy_png';
    this.bindRedCtrl(RED[data] ?? redKeyOf(data), { ctrl: this, pos: { right: 2, top: 17 } });
  }
  private linkPal(): void {
    if (openModule(this.data)) wedModel.closeWedPanelView();
  }
}
