/*
 * Looks up the stage for the given item and shows it as the single row of a list, next to a link
 * to the holy land.
 */
import { Module } from '#core/jumps/modules';
import { jewelry } from '#core/items/checkCost';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';

/** Shows which stage drops a piece of goddess jewelry: `openNamed('GodItemRoadTipsView', { params: [vo] })`. */
export class GodItemRoadTipsView extends View('GodItemRoadTipsSkin') {
  override onOpen(vo?: GridVo): void {
    this.itemView.setData(vo);
    this.itemView.boxCount.visible = false;
    this.btnLink.data = { moduleId: Module.holyLand };
    this.btnLink.clk(() => linkModel.doLinkTo(Module.holyLand), this);
    // Without an item or a stage this is falsy, which leaves the list empty and shows `lblNone`
    // instead.
    const copyId = vo && jewelry.accessStage(vo.id);
    this.lstItem.setDataArr(copyId ? [{ isCompose: false, copyId }] : []);
    this.lblNone.visible = !copyId;
  }
}
