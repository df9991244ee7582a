import { Module } from '#core/jumps/modules';
import { findClass } from '#engine';
import { jewelry } from '#core/items/checkCost';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** The row class of the goddesses' feature, which shows a stage with its drops. */
const STAGE_ROW = 'GodEquipLinkRender';

/** Shows which stage drops a piece of goddess jewelry: `ui.popup('GodItemRoadTipsView', { params: [vo] })`. */
export class GodItemRoadTipsView extends View('GodItemRoadTipsSkin') {
  override onCreate(): void {
    if (findClass(STAGE_ROW)) this.lstItem.itemRenderer = STAGE_ROW as never;
  }

  override onOpen(vo?: GridVo): void {
    this.itemView.setData(vo);
    this.itemView.boxCount.visible = false;
    this.btnLink.data = { moduleId: Module.holyLand };
    this.btnLink.clk(() => linkModel.doLinkTo(Module.holyLand), this);
    const copyId = vo && jewelry.accessStage(vo.id);
    this.lstItem.setDataArr(copyId ? [{ isCompose: false, copyId }] : []);
    this.lblNone.visible = !copyId;
  }
}
