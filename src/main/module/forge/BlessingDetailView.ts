import { fill, lanTxt } from '#pub';
import { EquipPosList } from '#core/items/EquipModel';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { blessModel, Cycle } from './BlessModel.ts';

/** The attributes of the equipment that the blessing raises: attack, defence and life. */
const RAISED = [1, 2, 3];

/** All that the blessing gives now, and at its next level. */
export class BlessingDetailView extends View('BlessingDetailSkin') {
  override onOpen(): void {
    const cycle = blessModel.getBlessLvcfgByLv(blessModel.curLv);
    const bonus = cycle[Cycle.level]?.addEquipProp ?? 0;
    const nextBonus = cycle[Cycle.nextLevel]?.addEquipProp || undefined;
    const look = { isPercent: true, formatName: lanTxt.k_26 };
    this.lblLv.textFlow = fill(lanTxt.k_25, blessModel.engravedCount, EquipPosList.length);
    this.lstProps.setDataArr(RAISED.map((id) => PropUtil.getPropInfoVo(id, bonus, nextBonus, look)));
    this.lstLvProps.setDataArr(PropUtil.getPropVos(blessModel.getProps(), blessModel.getNextProps()));
  }
}
