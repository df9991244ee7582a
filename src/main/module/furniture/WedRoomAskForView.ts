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

/** The next wish takes the place of the last one, and costs something else. */
const nextWish = new Surprise();

/** What the partner would like to have. */
export class WedRoomAskForView extends View('WedRoomAskForSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_sy_png';
    this.lblTitle.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_1834);
    observer.on(REQUESTS_CHANGED, this.changed, this);
    this.show();
  }
  private changed(): void {
    nextWish.happens();
    this.show();
  }
  private show(): void {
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
    if (nextWish.isFresh) return;
    const { playerId, furnitureId } = this.data;
    if (ComUtil.checkItemIsEnough(this.row.cost)) request(9119).c_9118(playerId, furnitureId);
  }
  private refuse(): void {
    if (nextWish.isFresh) return;
    const { playerId, furnitureId } = this.data;
    request(9117).c_9120(playerId, furnitureId);
  }
}
