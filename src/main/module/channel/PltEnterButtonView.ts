/*
 * Shows one module of the drop-down panel with its name, icon and red dot, all derived from the
 * module's id in `data`.
 */
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { GROUP_RED } from './PltRelatedModel.ts';

/** A module in the drop-down panel. A tap opens it. */
export class PltEnterButtonView extends Row('PltEnterButtonSkin')<number> {
  override onToStage(): void {
    this.clk(() => linkModel.doLinkTo(this.data), this);
  }
  protected override dataChanged(): void {
    const { name = '', resIcon } = config.menu.get(this.data) ?? {};
    this.lblName.text = name;
    this.imgIcon.source = ResNameUtil.getBtnIcon(resIcon || this.data);
    // With the id, the check for `GROUP_RED` looks at this module's reward alone, not at the whole
    // group.
    this.bindRedCtrl(GROUP_RED, { ctrl: this, pos: { right: 8, top: 4 } }, this.data);
  }
}
