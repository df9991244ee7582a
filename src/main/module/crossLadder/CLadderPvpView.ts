/*
 * Draws the player's place, the chests and the tickets, and sends the requests for a match or
 * another ticket. It doesn't change the record itself: answers go to the model, whose events bring
 * the view up to date. Place and tickets are drawn by separate methods because different events
 * change them.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, HtmlUtil, lanTxt, observer, purchase } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { costs } from '#core/items/costs';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cLadderModel, placeOf } from './CLadderModel.ts';
import { CROSS_LADDER_CHANGED, CROSS_TICKETS_CHANGED } from './events.ts';
import { showPlace } from './ladderWidgets.ts';
import { LadderConst, RewardType } from './tables.ts';

/** Colour of the tickets' number while there are some. */
const HAS_TICKETS = 0x6eb84a;

/** The player's place, the day's chests, and the search for an opponent. */
export class CLadderPvpView extends View('CLadderPvpSkin') {
  override onOpen(): void {
    this.btnSearch.clk(this.search, this);
    this.btnAdd.clk(() => void this.buyTicket(), this);
    this.btnHelp.clk(() => ui.popup(ExplainPlayView, { params: [Module.crossLadder] }), this);
    this.checkSkip.setPlay(Play.crossLadder);
    observer.on(CROSS_LADDER_CHANGED, this.draw, this);
    for (const event of [CURRENCY_CHANGED, CROSS_TICKETS_CHANGED]) observer.on(event, this.showTickets, this);
    // The events tell of later changes, so the first drawing is done by hand.
    this.draw();
    this.showTickets();
  }

  private draw(): void {
    const info = cLadderModel.getCLadderInfo();
    const { box0, box1, box2, box3, box4 } = this;
    const chests = cLadderModel.getRankRwdCfgs(RewardType.chest);
    // Boxes are filled in the order of the table. One without a row is hidden, and rows after the
    // fifth have no box.
    [box0, box1, box2, box3, box4].forEach((box, i) => {
      box.visible = !!chests[i];
      if (chests[i]) box.setBoxInfo(chests[i]);
    });
    this.imgIcon.source = showPlace(placeOf(info), this.stageView, this.startView);
    const isOpen = info.state === 1;
    this.btnSearch.visible = this.boxInfo.visible = isOpen;
    this.boxLock.visible = !isOpen;
    this.lblTips0.textFlow = fill(lanTxt.k_345, common(LadderConst.hours));
    this.lblTips1.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_479);
    this.lblTips2.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_583);
  }
  private showTickets(): void {
    const { tickets, maxCnt } = cLadderModel;
    this.lblLeft.text = `${tickets}/${maxCnt}`;
    this.lblLeft.textColor = tickets ? HAS_TICKETS : ColorUtil.RED;
    this.btnSearch.showEffect = tickets > 0;
  }

  private search(): void {
    // Looks at the tickets on the spot, so that without one the player reads why and no request
    // goes out.
    if (cLadderModel.tickets > 0) purchase(5504).c_5503();
    else ui.showMsg(lanTxt.k_358);
  }
  /**
   * Asks for confirmation at the price of the next purchase, and starts over if that price has
   * changed while the question was open.
   */
  private async buyTicket(): Promise<void> {
    const prices = costs(common(LadderConst.prices));
    const { buyNum } = cLadderModel.getCLadderInfo();
    // The number of purchases made is also the index of the next price. With five prices, `buyNum`
    // 1 finds the second, and 5 finds none, which means that the day's limit is reached.
    const price = prices[buyNum];
    if (!price) return ui.showMsg(lanTxt.k_352);
    const name = config.item.get(price.key)?.name ?? '';
    if (!(await ui.ask(fill(lanTxt.k_353, price.value, name, buyNum, prices.length)))) return;
    // The last purchase may have come through meanwhile: the next one is dearer, and asked for anew.
    if (cLadderModel.getCLadderInfo().buyNum !== buyNum) return this.buyTicket();
    // The means are checked after the question, since they may have changed while it was open.
    if (ComUtil.checkItemIsEnough(price)) purchase(5515).c_5514();
  }
}
