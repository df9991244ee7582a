/*
 * Shows one ship of the prey list and starts a plunder after checking what the client knows. The
 * view keeps its own reference to the ship and looks it up again in the model when the prey list
 * changes, closing if it is gone. The waiting time is handled apart from the ship, because it
 * belongs to the player and changes with the personal info.
 */
import { fill, lanTxt, observer, purchase } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { itemModel } from '#core/items/ItemModel';
import { commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { loadServerName } from '#core/player/serverNames';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_PERSONAL_CHANGED, BAY_PREY_CHANGED } from './events.ts';
import { attacksLeft, ownerOf, shipColour, shipPicture } from './shipTexts.ts';
import { BayConst, BayItem } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';
import { TreasureBayQuickView } from './TreasureBayQuickView.ts';

const NAME = { room: 268, sizes: [22, 19, 16] };

/** A ship before it is plundered: what it carries, and who defends it. */
export class TreasureShipInfoView extends View('TreasureShipInfoSkin') {
  private ship: BayShip | null = null;

  override onOpen(ship: BayShip | null = null): void {
    this.ship = ship;
    this.btnPlunder.clk(this.plunder, this);
    observer.on(BAY_PREY_CHANGED, this.shipsChanged, this);
    observer.on(BAY_PERSONAL_CHANGED, this.showWait, this);
    this.draw();
    this.showWait();
  }

  /** Other players may have attacked the ship, or it has left the list. */
  private shipsChanged(): void {
    // The match is by familyId and not by object, so a new record for the same guild is still
    // found.
    this.ship = treasureBayModel.preyShips.find(({ familyId }) => familyId === this.ship?.familyId) ?? null;
    if (this.ship) this.draw();
    else this.close();
  }
  private draw(): void {
    const { ship } = this;
    if (!ship) return;
    const { carLevel, familyId, familyPoint, nowNum, players } = ship;
    this.imgIcon.source = shipPicture(carLevel);
    this.lblLvl.textFlow = fill(lanTxt.k_1366, shipColour(carLevel), carLevel);
    this.lblPoint.textFlow = fill(lanTxt.bayCargo, familyPoint);
    this.lblPlayer.textFlow = fill(lanTxt.k_1412, nowNum);
    this.lblFight.textFlow = fill(lanTxt.k_1354, attacksLeft(ship));
    this.lstGuard.setDataArr(players);
    void loadServerName(familyId).then((server) => {
      // The name arrives later. If the ship has been replaced meanwhile, this answer is dropped,
      // and the draw for the new record loads its own.
      if (this.ship === ship) fitText(this.lblName, ownerOf(ship, server), NAME.room, NAME.sizes);
    });
  }
  private showWait(): void {
    // Without personal info the end time counts as 0, so there is no wait and the button is
    // enabled.
    const { arrestCdTime = 0 } = treasureBayModel.personalInfo ?? {};
    const waits = arrestCdTime > svrTmModel.serverTime;
    this.btnPlunder.enabled = !waits;
    this.lblWait.visible = waits;
    // The callback runs the whole check again, so the button is enabled by comparing with the
    // server time and not by the countdown itself.
    if (waits) countDownTo(this.lblWait, arrestCdTime, lanTxt.bayPlunderWait, () => this.showWait());
  }

  private plunder(): void {
    const { ship } = this;
    if (!ship) return;
    // The order of the checks matters: a ship with no attacks left gives a message even to a
    // player without tickets, who would otherwise be sent to the popup.
    if (attacksLeft(ship) <= 0) return ui.showMsg(lanTxt.k_1457);
    const tickets = [BayItem.plunder, commonNum(BayConst.plunderItem)];
    // One of either item is enough: counts of 0 and 2 go on to the request, while 0 and 0 open the
    // popup and send nothing.
    if (!tickets.some((id) => itemModel.getCountById(id) > 0)) return void ui.popup(TreasureBayQuickView);
    purchase(8840).c_8839(ship.familyId);
  }
}
