import { Module } from '#core/jumps/modules';
import { ColorUtil, loopMgr, netSender, observer } from '#pub';
import type { EquipBoxInfo } from '#protocol/equip';
import { config } from '#core/tables/config';
import { equipModel, type EquipRow, RED_SET, type ThunderBox } from '#core/items/EquipModel';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { EQUIP_CHANGED, QUICK_POPUP_GONE } from '#core/events';
import { THUNDER_CHANGED } from '../events.ts';

/** Posted with a piece that the player puts on. */
const PIECE_ACCEPTED = 'equip.offerAccepted';
const STAY_MS = 5000;
/** Without a gain of combat power below it, the cell is in the middle. */
const CELL_Y = { aboveGain: 41, alone: 66 };

const isOfRedSet = (row?: EquipRow): boolean => (row?.quality ?? 0) >= RED_SET;

/** Offers to put on a piece that is better than what the hero wears. */
export class RecommendEquipView extends View('RecommendEquipSkin') {
  /** Several may wait, one over the other. */
  override isSingle = false;
  private piece: EquipBoxInfo | ThunderBox | undefined;

  override onOpen(piece?: EquipBoxInfo | ThunderBox): void {
    this.piece = piece;
    const id = piece && ('equipId' in piece ? piece.equipId : piece.equip?.id);
    const vo = gridModel.getGridVo(id);
    const { gridItem, lblName, fntCombat } = this;
    gridItem.setData(vo);
    gridItem.lblName.visible = false;
    lblName.text = vo?.cfg.name;
    lblName.textColor = ColorUtil.COLOR_NUM[vo?.cfg.quality ?? 1]!;
    fntCombat.value = this.gain;
    this.imgGain.visible = fntCombat.parent!.visible = this.gain > 0;
    gridItem.y = this.gain > 0 ? CELL_Y.aboveGain : CELL_Y.alone;
    this.btnSure.showEffect = true;
    this.btnSure.clk(this.putOn, this);
    for (const event of [EQUIP_CHANGED, THUNDER_CHANGED]) observer.on(event, this.closeWhenOutdated, this);
    observer.on(PIECE_ACCEPTED, this.closeWhenBeaten, this);
    loopMgr.once(this.close, this, STAY_MS);
  }
  /** Closes the offer once something better is worn. Otherwise it would reappear when the offer above it closes. */
  private closeWhenOutdated(): void {
    if (this.piece && !equipModel.isWorthWearing(this.piece)) this.close();
  }
  /**
   * Closes the offer as soon as a better piece for its part is on its way to the hero. Until the server has answered,
   * a second tap would hit this offer and replace the better piece.
   */
  private closeWhenBeaten(accepted: EquipBoxInfo): void {
    const { piece } = this;
    if (!piece || !('equipId' in piece) || piece.score > accepted.score) return;
    const [own, better] = [piece, accepted].map(({ equipId }) => config.equip.get(equipId));
    if (own?.pos === better?.pos && isOfRedSet(own) === isOfRedSet(better)) this.close();
  }

  /**
   * The combat power gained over the piece that the hero wears there. Thunder equipment is only offered for empty
   * parts.
   */
  private get gain(): number {
    const { piece } = this;
    if (!piece || !('equipId' in piece)) return 0;
    const row = config.equip?.get(piece.equipId);
    const worn = isOfRedSet(row) ? equipModel.myRedEquips : equipModel.myEquips;
    return Math.max(0, piece.score - (worn[row?.pos ?? 0]?.score ?? 0));
  }

  private putOn(): void {
    const { piece } = this;
    this.close();
    if (piece && 'equipId' in piece) {
      netSender.c_1130(piece.index);
      observer.post(PIECE_ACCEPTED, piece);
    } else linkModel.doLinkTo(Module.thunder);
  }

  override destroy(): void {
    this.btnSure.showEffect = false;
    observer.post(QUICK_POPUP_GONE);
  }
}
