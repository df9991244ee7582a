import type { GridVo } from '../../../core/GridModel.ts';
import { PropUtil, type PropSource } from '../../../core/PropUtil.ts';
import { View } from '../../../core/View.ts';
import { levelText } from '../item/itemTexts.ts';
import { showWorn } from './wornHead.ts';

export class GemStoneTipsView extends View('GemStoneTipsSkin') {
  override onOpen(vo: GridVo): void {
    const { level = 1, prop } = vo.cfg as typeof vo.cfg & { level?: number; prop?: PropSource };
    const props = PropUtil.getPropVos(prop);
    showWorn(this, this.equipView, vo, props);
    this.lblCount.text = vo.count;
    this.lblLvl.text = levelText(level);
    this.lstPro.setDataArr(props);
  }
}
