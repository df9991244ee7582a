/*
 * Shows the gifts of one set on two tabs and lets the player claim or buy them. Opening the view
 * sends a request to the server, and the list is filled from `reachModel` whenever a tab is chosen
 * or REACH_CHANGED is posted. A tap on a row changes nothing on the screen by itself: it sends a
 * request, message 10102 replaces the model's progress and claims, and the event that follows
 * fills the list again.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, netSender, observer, request, TypeUtil } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  isPriced,
  REACH_CHANGED,
  REACH_RED,
  type ReachGiftRow,
  reachModel,
  ReachState,
} from './ReachModel.ts';

/**
 * Has to match the position of the priced gifts in the result of `getCfgArrByType`, because the
 * tab's index picks the list there.
 */
const PRICED_TAB = 1;
const GIFTS_SHOWN = 5;
/** The question before a purchase, which the player can switch off. */
const PURCHASE_QUESTION = 30;

/** The next gifts of one set: free ones on the first tab, those for diamonds on the second. */
export class ReachGiftView extends View('ReachGiftSkin') {
  private set = 1;

  override onOpen(set = 1): void {
    const { tabBtn } = this;
    this.set = set;
    tabBtn.init(null, null, 0);
    tabBtn.on(TAB_CHANGED, this.fillList, this);
    observer.on(REACH_CHANGED, this.fillList, this, true);
    for (const tab of tabBtn.items) this.bindRedCtrl(REACH_RED, tab, set, tab.tag);
    netSender.c_10100();
  }

  private fillList(): void {
    const tab = this.tabBtn.selectIndex;
    const rows = reachModel.getCfgArrByType(this.set)[tab] ?? [];
    // An empty list has no first row to name a background, so the previous picture stays.
    if (rows[0]) this.imgBg.source = `dbfl_bg_${tab === PRICED_TAB ? 'dbhl' : rows[0].type}_jpg`;
    this.txtTips.visible = tab === PRICED_TAB;
    this.lblNone.visible = !rows.length;
    // Claimed gifts are sorted to the end, so they show up here once fewer than five others are
    // left: with seven gifts and three claimed, the fifth row is a claimed one.
    this.list.setDataArr(rows.slice(0, GIFTS_SHOWN));
    this.list.scrollV = 0;
  }
}

export class ReachGiftRender extends Row('ReachGiftRenderSkin')<ReachGiftRow> {
  /** When a gift is bought, the next one takes its place. Quick further taps mustn't buy that one, too. */
  private readonly surprise = new Surprise();

  override onToStage(): void {
    this.btnBuy.clk(() => void this.claimOrBuy(), this);
  }

  protected override dataChanged(): void {
    const { btnBuy, data } = this;
    const { id, type, param, cost, reward } = data;
    this.surprise.shows(id);
    const state = reachModel.getStateMap(id);
    const [isMet, isClaimed] = [state === ReachState.met, state === ReachState.claimed];
    this.grp_zs.visible = isPriced(data) && !isClaimed;
    this.lblOriginal.text = cost?.[0]?.value ?? '';
    this.rewardList.setDataArr(reward);
    // Capped at the goal, so 130 of 100 is shown as 100/100.
    const progress = Math.min(reachModel.getProMap(type), param);
    const colour = progress >= param ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    const numbers = [progress, param].map((value) => TypeUtil.numberUtill(value));
    this.txt_name.textFlow = fill(lanTxt.k_1593, reachModel.getreachDes(type), colour, ...numbers);
    this.imgGet.visible = isClaimed;
    btnBuy.visible = !isClaimed;
    btnBuy.label = isMet ? (isPriced(data) ? lanTxt.k_878 : lanTxt.k_197) : lanTxt.k_198;
    btnBuy.filters = isMet ? null : ColorUtil.FILTER_GRAY;
    btnBuy.showEffect = isMet;
  }

  private async claimOrBuy(): Promise<void> {
    // Both are read before the question, so the request names the gift that the player was asked
    // about, even if the row holds another one by the time he answers.
    const { id, cost } = this.data;
    // The grey button of a missed gift still takes taps, so the state is checked here again.
    if (reachModel.getStateMap(id) !== ReachState.met) return;
    if (cost?.[0]) {
      // Free gifts skip this check, so several can be claimed with quick taps.
      if (this.surprise.isFresh) return;
      if (!ComUtil.checkItemIsEnough(cost)) return;
      if (!(await ui.ask(fill(lanTxt.k_464, cost[0].value, ' '), PURCHASE_QUESTION))) return;
    }
    request(10_102).c_10101(id);
  }
}

linkModel.register(Module.reachGift, { openView: ReachGiftView, openType: 1 });
