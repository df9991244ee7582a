/*
 * Lists the partner's wishes and lets the player pay for or refuse each one. The buttons only send
 * a request; the list is filled again when `REQUESTS_CHANGED` arrives. The view and its rows share
 * `nextRequest`: the view marks each change there, and the rows ignore taps while the mark is
 * fresh.
 */
import { HtmlUtil, lanTxt, observer, request } from '#pub';
import type { FurnitureRequest } from '#protocol/house';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { REQUESTS_CHANGED } from '#module/house/events';
import { type HomeRow, wedRoom } from '#module/house/WedRoomModel';
import { describes, frameOf, iconOf, showName, showPrice } from './pieceLook.ts';

/** After an answer, the next request moves under the finger. A second tap must not pay for that, too. */
const nextRequest = new Surprise();

/** The partner's requests for furniture. */
export class WedRoomAskForView extends View('WedRoomAskForSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_sy_png';
    this.lblTitle.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_1834);
    observer.on(REQUESTS_CHANGED, this.changed, this);
    this.show();
  }
  /**
   * The mark is set before the rows move, so a tap on a row that has just moved up is already
   * ignored.
   */
  private changed(): void {
    nextRequest.happens();
    this.show();
  }
  private show(): void {
    // Wishes for furniture without a table row are dropped here, because the `row` getter of the
    // renderer relies on finding one.
    const wishes = wedRoom.giftAskRequest.filter(({ furnitureId }) => config.marriageHome.get(furnitureId));
    this.list.setDataArr(wishes);
    this.lblNone.visible = !wishes.length;
  }
}

export class WRoomAskForRender extends Row('WRoomAskForRenderSkin')<FurnitureRequest> {
  private get row(): HomeRow {
    return config.marriageHome.get(this.data.furnitureId)!;
  }
  override onToStage(): void {
    this.btnSend.clk(this.send, this);
    this.btnRefuse.clk(this.refuse, this);
    describes(this.grpIcon, () => this.row);
  }
  protected override dataChanged(): void {
    const { row } = this;
    this.imgIcon.source = iconOf(row);
    this.imgBg.source = frameOf(row);
    showName(this.lblName, row);
    showPrice(this.imgCost, this.lblCost, row.cost);
  }

  private send(): void {
    if (nextRequest.isFresh) return;
    const { playerId, furnitureId } = this.data;
    // The price comes from the table row and not from the wish. If the player can't pay, no
    // request is sent and the wish stays.
    if (ComUtil.checkItemIsEnough(this.row.cost)) request(9119).c_9118(playerId, furnitureId);
  }
  private refuse(): void {
    if (nextRequest.isFresh) return;
    const { playerId, furnitureId } = this.data;
    request(9117).c_9120(playerId, furnitureId);
  }
}
