import { netSender, observer } from '#pub';
import type { PlayerEquipInfo } from '../../../protocol/equip.ts';
import { showWorn } from '../../common/tips/worn/wornHead.ts';
import { config } from '../../core/config.ts';
import { EQUIP_CHANGED, equipModel, RED_SET } from '../../core/EquipModel.ts';
import { gridModel } from '../../core/GridModel.ts';
import { PropUtil } from '../../core/PropUtil.ts';
import { Row } from '../../core/Row.ts';
import { View } from '../../core/View.ts';
import { roleModel } from './RoleModel.ts';

/** Posted by a card, up to its tip, when its piece is exchanged. */
const EXCHANGED = 'exchanged';
/** Below the attributes, without and with an offer. */
const FOOT = { alone: 40, offer: 140 };

/** What a part of the character wears: a piece of the normal set, one of the red set, or both. */
export class RoleEquipTipsView extends View('RoleEquipTipsSkin') {
  override onOpen(pos: number): void {
    this.on(EXCHANGED, () => this.close(), this);
    observer.on(EQUIP_CHANGED, () => this.showWorn(pos), this);
    this.showWorn(pos);
  }

  private showWorn(pos: number): void {
    const worn = [equipModel.myRedEquips[pos]!, equipModel.myEquips[pos]!];
    this.lstWorn.setDataArr(worn.filter(({ equipId }) => equipId));
  }
}

/** A worn piece, and the better one that waits in the bag. */
export class RoleEquipTipsRender extends Row('RoleEquipTipsRenderSkin')<PlayerEquipInfo> {
  override onToStage(): void {
    this.btnChange.clk(this.change, this);
  }

  private get better() {
    const { pos, equipId } = this.data;
    return roleModel.betterPiece(pos, config.equip.get(equipId)!.quality >= RED_SET);
  }

  protected override dataChanged(): void {
    const { data, better, lstPro, boxBetter, betterView } = this;
    const row = config.equip.get(data.equipId)!;
    const props = PropUtil.getPropVos(equipModel.getEquipProps(data));
    showWorn(this, this.equipView, gridModel.getGridVo(data)!, props);
    this.lblPos.text = equipModel.equipPosStr[row.pos];
    this.lblLvl.text = equipModel.getWearLvlStr(row);
    this.lblscore.text = equipModel.getMyEquipScoreByPos(data);
    lstPro.setDataArr(props);
    boxBetter.visible = !!better;
    if (better) {
      betterView.setData(gridModel.getGridVo(better, true, false, false));
      this.lblGain.text = `评分 +${better.score - data.score}`;
    }
    this.height = lstPro.y + lstPro.height + (better ? FOOT.offer : FOOT.alone);
  }

  private change(): void {
    const { better } = this;
    if (better) netSender.c_1130(better.index);
    this.post(EXCHANGED, null, true);
  }
}
