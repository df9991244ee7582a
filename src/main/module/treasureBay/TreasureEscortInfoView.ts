/*
 * Draws one ship card in escort or reservation mode and turns a click on its button into the
 * matching request. Each update method picks a table of states. The ship's status is the index
 * into it, and the entry gives the label, badge and button look. Drawing also stores the mode,
 * slot and ship, which the click handler reads later, so a click sends nothing until a ship has
 * been drawn.
 */
import { fill, lanTxt, request } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { clockOf, shipBadge, shipPicture } from './shipTexts.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

const LOOK = { join: 'js_btn_red01_new_png', leave: 'js_btn_red02_new_png' } as const;

interface State {
  readonly label: string;
  readonly look?: keyof typeof LOOK;
  readonly badge: string | null;
  readonly isOver?: boolean;
}
/**
 * The position in the array is the ship's status, so the order of the entries must stay as it is.
 * The texts are read at each call, not once when the module loads.
 */
const escortStates = (): readonly State[] => [
  { label: lanTxt.k_1467, badge: 'cbw_bq_wcy_png' },
  { label: lanTxt.k_1468, badge: 'cbw_bq_ycy_png', look: 'leave' },
  { label: lanTxt.k_1469, badge: 'cbw_bq_yjs_png', isOver: true },
  { label: lanTxt.k_1470, badge: null, isOver: true },
  { label: lanTxt.k_1471, badge: 'cbw_bq_yjs_png', isOver: true },
];
const reservationStates = (): readonly State[] => [
  { label: lanTxt.k_1475, badge: 'cbw_bq_wyy_png' },
  { label: lanTxt.k_1476, badge: 'cbw_bq_yyy_png', look: 'leave' },
];

/** A ship of the player's guild, to be escorted today or reserved for tomorrow. */
export class TreasureEscortInfoView extends View('TreasureEscortInfoSkin') {
  private _isEscort = true;
  private _shipIndex = 0;
  private _shipInfo: BayShip | undefined;

  override onCreate(): void {
    this.btnEscort.enabled = this.imgRed.visible = this.imgSelect.visible = false;
  }
  override onOpen(): void {
    this.btnEscort.clk(this.handleClkEscort, this);
  }

  updateEscortView(slot: number, ship: BayShip | undefined): void {
    this.draw(true, slot, ship, escortStates());
    // This must follow the draw, which hides the red dot. Status 0 with an escortCount of 2 shows
    // it; a missing ship or view info doesn't.
    this.imgRed.visible = ship?.status === 0 && (treasureBayModel.viewInfo?.escortCount ?? 0) > 0;
  }
  updateReservationView(slot: number, ship: BayShip | undefined): void {
    this.draw(false, slot, ship, reservationStates());
    this.updateSelectShow(ship?.status === 1);
  }
  updateSelectShow(isSelected: boolean): void {
    this.imgSelect.visible = isSelected;
  }

  private draw(isEscort: boolean, slot: number, ship: BayShip | undefined, states: readonly State[]): void {
    this._isEscort = isEscort;
    this._shipIndex = slot;
    this._shipInfo = ship;
    this.imgRed.visible = false;
    this.visible = !!ship;
    // Without a ship the card is hidden and the method ends here, leaving the other parts
    // untouched.
    const state = ship && states[ship.status];
    if (!state) return;
    const { btnEscort } = this;
    btnEscort.enabled = !state.isOver;
    btnEscort.label = state.label;
    btnEscort.bgIcon = LOOK[state.look ?? 'join'];
    this.imgState.source = state.badge;
    this.imgIcon.source = shipPicture(ship.carLevel);
    this.imgLvl.source = shipBadge(ship.carLevel);
    this.lblTm.textFlow = fill(lanTxt.k_1375, clockOf(ship.startTime));
  }

  private handleClkEscort(): void {
    const status = this._shipInfo?.status;
    if (status !== 0 && status !== 1) return;
    // The request counts from 1: a ship in slot 0 with status 1 is sent as operation 2 for slot 1.
    const [op, slot] = [status + 1, this._shipIndex + 1];
    if (this._isEscort) request(8811).c_8808(op, slot);
    else if (status === 0 && treasureBayModel.reservationCount <= 0) ui.showMsg(lanTxt.k_1477);
    else treasureBayModel.reservationRequest(op, slot);
  }
}
