/*
 * Lists the rings of the table, each with a button to buy it or to give one to the partner. The
 * rows compare qualities from wedModel to choose the button and send the purchase to the server.
 * RING_CHANGED then redraws the list and marks the change in newRings, which both buttons ask
 * before they send anything.
 */
import { ColorUtil, lanTxt, MovieClip, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RING_CHANGED } from '#module/marriage/events';
import { type RingRow, wedModel } from '#module/marriage/WedModel';
import { qualityOf, ringName, ringTitle } from './ringLook.ts';

const SCALE = 0.5;
/** After buying a ring, its button sells one as a gift. A second tap must not buy that, too. */
const newRings = new Surprise();

/** All rings: the player can buy better ones for himself, and others as gifts for the partner. */
export class WedRingUpView extends View('WedRingUpSkin') {
  override onOpen(): void {
    this.bgView.title = 'sjjz_title_sjjz_png';
    this.txtLove.text = lanTxt.k_2;
    observer.on(RING_CHANGED, this.changed, this);
    this.draw();
  }
  private changed(): void {
    newRings.happens();
    this.draw();
  }
  private draw(): void {
    this.list.setDataArr(config.marriageRing.list);
  }
}

export class WedRingUpRender extends Row('WedRingUpRenderSkin')<RingRow> {
  override onToStage(): void {
    this.btnSend.clk(this.give, this);
    this.btnAct.clk(this.buy, this);
    // The row can enter the stage before it has data; dataChanged then draws the ring later.
    if (this.data) this.showRing();
  }
  private get isGiven(): boolean {
    return wedModel.sendRingIds.includes(this.data.id);
  }
  /** Whether the ring is better than the partner's. */
  private get isBetter(): boolean {
    // A partner without a ring counts as quality 0.
    return this.data.quality > (qualityOf(wedModel.targetRing) ?? 0);
  }

  protected override dataChanged(): void {
    const { id, quality, prop, cost } = this.data;
    const own = qualityOf(wedModel.ring) ?? 0;
    const [price] = cost;
    this.listProp.setDataArr(PropUtil.getPropVos(prop));
    this.fntCombat.text = powerText(PropUtil.getCombat(prop));
    this.imgType.source = ringTitle(quality);
    this.imgName.source = ringName(quality);
    this.lblGold.text = price?.value ?? '';
    this.imgGold.source = price ? `itemIcon_${price.key}_png` : null;
    this.imgWear.visible = this.imgHas.visible = false;
    // If the player's ring has quality 3, a ring of quality 4 can be bought and one of quality 2
    // given. Among rings of quality 3, only the player's own can be given. Without a ring, own is
    // 0.
    this.btnAct.visible = quality > own;
    this.btnSend.visible = quality < own || id === wedModel.ring?.ringId;
    this.btnSend.label = this.isGiven ? lanTxt.k_1335 : lanTxt.k_1336;
    // Grey doesn't disable the button: a tap still reaches give, which tells the player why
    // nothing is sent.
    this.btnSend.filters = this.isBetter ? null : ColorUtil.FILTER_GRAY;
    this.showRing();
  }
  private showRing(): void {
    const url = `lovering_${this.data.quality}_2`;
    MovieClip.addDisplayMc(this.grpEff, { url, scale: SCALE }, true);
  }

  private give(): void {
    if (newRings.isFresh) return;
    // The order decides the message: a ring already given says so, even if it is no better than
    // the partner's present one.
    if (this.isGiven) ui.showMsg(lanTxt.k_1335);
    else if (!this.isBetter) ui.showMsg(lanTxt.k_1313);
    else if (ComUtil.checkItemIsEnough(this.data.cost)) request(8529).c_8523(this.data.id);
  }
  private buy(): void {
    if (!newRings.isFresh && ComUtil.checkItemIsEnough(this.data.cost)) request(8529).c_8522(this.data.id);
  }
}
