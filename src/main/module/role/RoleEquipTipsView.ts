import { netSender, observer } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { showWorn } from '#common/tips/worn/wornHead';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { EQUIP_CHANGED } from '#core/events';
import { HERO, roleModel } from './RoleModel.ts';

/** Posted by a card, up to its tip, when its piece is exchanged. */
const EXCHANGED = 'exchanged';
/** Below the attributes, without and with an offer. */
const FOOT = { alone: 40, offer: 140 };

interface Card {
  worn: PlayerEquipInfo;
  /** Clones have all of theirs changed at once. */
  better?: EquipBoxInfo;
}

/** What a part of the character wears: a piece of the normal set, one of the red set, or both. */
export class RoleEquipTipsView extends View('RoleEquipTipsSkin') {
  override onOpen(pos: number, type = HERO): void {
    this.on(EXCHANGED, () => this.close(), this);
    observer.on(EQUIP_CHANGED, () => this.showWorn(pos, type), this);
    this.showWorn(pos, type);
  }

  private showWorn(pos: number, type: number): void {
    const cards: Card[] = type
      ? [{ worn: roleModel.getEquipsByType(type)[pos]! }]
      : [true, false].map((red) => ({
          worn: (red ? equipModel.myRedEquips : equipModel.myEquips)[pos]!,
          better: roleModel.betterPiece(HERO, pos, red),
        }));
    this.lstWorn.setDataArr(cards.filter(({ worn }) => worn.equipId));
  }
}

/** A worn piece, and the better one that waits in the bag. */
export class RoleEquipTipsRender extends Row('RoleEquipTipsRenderSkin')<Card> {
  override onToStage(): void {
    this.btnChange.clk(this.change, this);
  }

  protected override dataChanged(): void {
    const { lstPro, boxBetter, betterView } = this;
    const { worn, better } = this.data;
    const row = config.equip.get(worn.equipId)!;
    const props = PropUtil.getPropVos(equipModel.getEquipProps(worn));
    showWorn(this, this.equipView, gridModel.getGridVo(worn)!, props);
    this.lblPos.text = equipModel.equipPosStr[row.pos];
    this.lblLvl.text = equipModel.getWearLvlStr(row);
    this.lblscore.text = equipModel.getMyEquipScoreByPos(worn);
    lstPro.setDataArr(props);
    boxBetter.visible = !!better;
    if (better) {
      betterView.setData(gridModel.getGridVo(better, true, false, false));
      this.lblGain.text = `评分 +${better.score - worn.score}`;
    }
    this.height = lstPro.y + lstPro.height + (better ? FOOT.offer : FOOT.alone);
  }

  private change(): void {
    const { better } = this.data;
    if (better) netSender.c_1130(better.index);
    this.post(EXCHANGED, null, true);
  }
}
