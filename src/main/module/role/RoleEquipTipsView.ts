import { fill, lanTxt, netSender, TypeUtil } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import { showWorn } from '#common/tips/worn/wornHead';
import { config } from '#core/tables/config';
import { equipModel, RED_SET } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { HERO, roleModel } from './RoleModel.ts';

/** A card posts this to the tip when its piece is exchanged. */
const EXCHANGED = 'exchanged';
/** The room below the attributes, without and with a better piece. */
const FOOT = { alone: 40, offer: 140 };

interface Card {
  worn: PlayerEquipInfo;
  /** Only for the hero: a clone's pieces can only be changed all at once. */
  better?: EquipBoxInfo;
}

/** The equipment at one position: a piece of the normal set, one of the red set, or both. */
export class RoleEquipTipsView extends View('RoleEquipTipsSkin') {
  override onOpen(red: PlayerEquipInfo | undefined, normal: PlayerEquipInfo | undefined, type = HERO): void {
    const pieces = [red, normal].flatMap((worn) => (worn && config.equip.get(worn.equipId) ? worn : []));
    const cardOf = (worn: PlayerEquipInfo): Card => ({
      worn,
      better: type === HERO ? bestFor(worn.pos, worn === red) : undefined,
    });
    this.on(EXCHANGED, () => this.close(), this);
    this.lstWorn.setDataArr(pieces.map(cardOf));
  }
}

/** The best piece in the bag for a position of the hero's red or normal set, if it beats the worn one. */
function bestFor(pos: number, isRed: boolean): EquipBoxInfo | undefined {
  const found = roleModel
    .betterPieces(HERO)
    .filter(({ row }) => row.pos === pos && row.quality >= RED_SET === isRed);
  return found.map(({ piece }) => piece).sort((a, b) => b.score - a.score)[0];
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
    showWorn(
      this,
      this.equipView,
      gridModel.getGridVo(TypeUtil.isPlayerEquipInfo(worn) ? worn : row.id)!,
      props,
    );
    this.lblPos.text = equipModel.equipPosStr[row.pos];
    this.lblLvl.text = equipModel.getWearLvlStr(row);
    this.lblscore.text = equipModel.getMyEquipScoreByPos(worn);
    lstPro.setDataArr(props);
    boxBetter.visible = !!better;
    if (better) {
      betterView.setData(gridModel.getGridVo(better, true, false, false));
      this.lblGain.textFlow = fill(lanTxt.roleScoreGain, better.score - worn.score);
    }
    this.height = lstPro.y + lstPro.height + (better ? FOOT.offer : FOOT.alone);
  }

  private change(): void {
    const { better } = this.data;
    // The bag may have changed since the card was drawn.
    if (better && equipModel.getEquipByIndex(better.index)?.equipId === better.equipId)
      netSender.c_1130(better.index);
    this.post(EXCHANGED, null, true);
  }
}
