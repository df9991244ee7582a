/*
 * Shows one voyage of the player's ship in a window, either while it is under way or after it has
 * ended. An ended voyage is read once from the shared model. A running one is requested from the
 * server and drawn when the model posts its arrival, with placeholder zeros in the labels until
 * then. Both ways go through the same drawing method, which also fills the list whose rows turn
 * events into text.
 */
import { fill, lanTxt, netSender, observer } from '#pub';
import type { BayEvent, BayVoyage } from '#protocol/treasureBay';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { eventText } from './eventTexts.ts';
import { BAY_VOYAGE_ARRIVED } from './events.ts';
import { clockOf, shipPicture } from './shipTexts.ts';
import { BayItem } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

const TITLE = { check: 'cbw_title_scxx_png', end: 'cbw_title_hxjs_png' };
const PLAIN = '#FEF3D3';
/** Height of a line in the list of events. The list is four lines high, so that no line is cut. */
const LINE = 29;

/** How the player's ship does at sea (`isCheck`), or how its voyage has ended. */
export class TreasureBayEndView extends View('TreasureBayEndSkin') {
  private _isCheck = false;

  override onOpen(isCheck = false): void {
    this._isCheck = isCheck;
    this.btnSure.clk(() => this.close(), this);
    this.bgView.title = isCheck ? TITLE.check : TITLE.end;
    this.updateEndView(isCheck ? NOTHING : (treasureBayModel.endInfo ?? NOTHING));
    // An ended voyage is complete in the model, so that case neither listens nor asks the server.
    if (!this._isCheck) return;
    observer.on(BAY_VOYAGE_ARRIVED, this.updateEndView, this);
    netSender.c_8830();
  }

  private updateEndView(voyage: BayVoyage | null): void {
    // A null voyage leaves the window as it was drawn before.
    if (!voyage) return;
    const { carLevel, lessPoint, hitCount, snatchCount, startTime, endTime, familyPoint, perPoint } = voyage;
    this.imgIcon.source = shipPicture(carLevel);
    this.lblName.textFlow = fill(lanTxt.k_1366, PLAIN, carLevel);
    this.lblCount.textFlow = fill(lanTxt.k_1372, lessPoint);
    this.lblFail.textFlow = fill(lanTxt.k_1371, hitCount);
    this.lblEscort.textFlow = fill(lanTxt.k_1370, snatchCount);
    this.lblTm.textFlow = startTime ? fill(lanTxt.k_1369, clockOf(startTime), clockOf(endTime)) : '';
    this.lstMsg.setDataArr(voyage.info);
    // The placeholder is recognised by identity, not by its contents, so the note about missing
    // events stays hidden until a real voyage with a null or empty list is drawn.
    this.lblNoMsg.visible = voyage !== NOTHING && !voyage.info?.length;
    this.guildRwd.setData({ key: BayItem.guildPoints, value: familyPoint });
    this.personalRwd.setData({ key: BayItem.ownPoints, value: perPoint });
    const players = voyage.players ?? [];
    this.lstPlayer.setDataArr(players.map((player) => ({ isMe: true, player })));
    // Counts the players whose status is zero against all of them: statuses 0, 0 and 1 give "2/3",
    // and a null list gives "0/0".
    this.lblGuard.text = `${players.filter(({ status }) => !status).length}/${players.length}`;
  }
}

/** Shown until the server has answered. */
const NOTHING: BayVoyage = {
  carLevel: 1,
  lessPoint: 0,
  hitCount: 0,
  snatchCount: 0,
  familyPoint: 0,
  perPoint: 0,
  startTime: 0,
  endTime: 0,
  info: null,
  players: null,
};

/** An event of the voyage. */
export class TreasureEndRender extends Row('TreasureEndRenderSkin')<BayEvent> {
  protected override dataChanged(): void {
    const { data } = this;
    this.lblTm.text = clockOf(data.time);
    void eventText(data, true).then((text) => {
      // The text comes later, and by then the row may hold another event, whose text and height
      // must not be overwritten.
      if (this.data !== data) return;
      this.lblDesc.textFlow = text;
      this.height = LINE * this.lblDesc.numLines;
    });
  }
}
