import { equipModel, type EquipRow } from '#core/items/EquipModel';
import type { GridVo } from '#core/items/GridModel';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { showWorn } from './wornHead.ts';

/** Space below the attributes. */
const FOOT = 70;

/** Describes a piece of equipment that the player doesn't wear; worn ones have a tip of their own. */
export class EquipTipsView extends View('EquipTipsSkin') {
  override onOpen(vo: GridVo): void {
    const row = vo.cfg as unknown as EquipRow;
    const props = PropUtil.getPropVos(row.prop);
    this.lblscore.text = showWorn(this, this.equipView, vo, props);
    this.lblPos.text = equipModel.equipPosStr[row.pos];
    this.lblLvl.text = equipModel.getWearLvlStr(row);
    this.lstPro.setDataArr(props);
    this.height = Math.max(441, this.lstPro.y + this.lstPro.height + FOOT);
  }
}
