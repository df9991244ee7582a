/*
 * Fills the popup with the attributes of the titles, using the texts, count and attributes passed
 * by whoever opens it. Parameters that belong to another module are ignored and leave its fields
 * unset.
 */
import { Module } from '#core/jumps/modules';
import { PropTotalView } from '#common/attributes/PropTotalView';
import type { PropSource } from '#core/player/PropUtil';
import { View } from '#core/views/View';

/** The attributes of all of the player's titles together. */
export class TitlePropView extends View('TitlePropSkin', PropTotalView) {
  override onOpen(moduleId: number, title: string, empty: string, count: number, props: PropSource): void {
    if (moduleId !== Module.title) return;
    this.bgView.title = title;
    this.lblNo.text = empty;
    this.imgHas.source = 'ch_txt_yjhchsl_png';
    this.imgProp.source = 'ch_txt_chzsx_png';
    this.showTotal(count, props);
  }
}
