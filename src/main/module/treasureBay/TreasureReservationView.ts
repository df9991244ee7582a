import { fill, lanTxt, markup, observer } from '#pub';
import { commonNum } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_RESERVATION_CHANGED, BAY_SHIPS_CHANGED } from './events.ts';
import { hireGuard } from './hireGuard.ts';
import { BayConst } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';
import { TreasureEscortListView } from './TreasureEscortListView.ts';

const RESERVED = 1;
/**
 * The request's operation for hiring a guard is this number plus the way of payment. 1 reserves a ship, 2 gives it
 * back.
 */
const HIRE = 2;
/** In this popup two parts of the cards have other places than in the harbour. */
const CARD = { red: { x: 195, y: 362, scale: 1.1 }, button: { left: 42, y: 368, scale: 1.1 } };

/** Tomorrow's ships: the player can reserve one and hire guards for it. */
export class TreasureReservationView extends View('TreasureReservationSkin') {
  /** The reserved ship, -1 for none. */
  private _selectIndex = -1;

  override onOpen(): void {
    this.btnAdd.clk(this.addEscortCount, this);
    this.lblLink.clk(this.showPlayerView, this);
    for (const event of [BAY_SHIPS_CHANGED, BAY_RESERVATION_CHANGED])
      observer.on(event, this.updateView, this);
    this.updateView();
  }

  private updateView(): void {
    const { reservationShips } = treasureBayModel;
    const slots = [
      [this.shipInfo0, this.lblCount0],
      [this.shipInfo1, this.lblCount1],
    ] as const;
    this._selectIndex = -1;
    for (const [slot, [card, label]] of slots.entries()) {
      const ship = reservationShips[slot];
      Object.assign(card.imgRed, CARD.red);
      Object.assign(card.btnEscort, CARD.button);
      card.updateReservationView(slot, ship);
      if (ship?.status === RESERVED) this._selectIndex = slot;
      label.textFlow = ship ? fill(lanTxt.k_2756, ship.players?.length ?? 0, commonNum(BayConst.crew)) : '';
    }
    const ship = reservationShips[this._selectIndex];
    this.boxInfo.visible = !!ship;
    this.lblNoShips.visible = !reservationShips.length;
    this.lblTips.visible = !ship && !this.lblNoShips.visible;
    if (!ship) return;
    this.lblPlayer.textFlow = fill(lanTxt.k_1377, ship.players?.length ?? 0);
    const guards = [fill(lanTxt.k_1378, ship.guardCount), fill(lanTxt.k_2678, ship.myGuardCount)];
    this.lblNpc.textFlow = markup(guards.join(''));
  }

  private addEscortCount(): void {
    const slot = this._selectIndex + 1;
    const hired = treasureBayModel.viewInfo?.reHireCount ?? 0;
    void hireGuard(hired, (payment) => treasureBayModel.reservationRequest(HIRE + payment, slot));
  }
  private showPlayerView(): void {
    const ship = treasureBayModel.reservationShips[this._selectIndex];
    if (ship) ui.popup(TreasureEscortListView, { params: [ship, ship.players ?? []] });
  }
}
