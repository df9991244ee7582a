/*
 * Fills a gem's tip: the shared head draws name, cell and combat power, and the gem's own lines
 * add count, level and attributes.
 */
import type { GridVo } from '#core/items/GridModel';
import { PropUtil, type PropSource } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { levelText } from '../item/itemTexts.ts';
import { showWorn } from './wornHead.ts';

export class GemStoneTipsView extends View('GemStoneTipsSkin') {
  override onOpen(vo: GridVo): void {
    // A row without a level is shown as level 1.
    const { level = 1, prop } = vo.cfg as typeof vo.cfg & { level?: number; prop?: PropSource };
    const props = PropUtil.getPropVos(prop);
    showWorn(this, this.equipView, vo, props);
    this.lblCount.text = vo.count;
    this.lblLvl.text = levelText(level);
    this.lstPro.setDataArr(props);
  }
}
