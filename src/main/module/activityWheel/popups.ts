/*
 * Tells the player what a spin costs, what it has won and how likely each reward is. Callers pass
 * all data through `onOpen`, whose defaults let each popup open without any. Only the hint gives
 * something back, through the result with which it closes.
 */
import { DrawResultView } from '#activity/parts/DrawResultView';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Chance } from '#common/rewards/GodCallRatePreView';
import { type CostSource, firstCost } from '#core/items/costs';
import type { GridKey } from '#core/items/gridSource';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

const CONFIRMED = 2;

/** Asks before the player bets diamonds on a wheel. */
export class ActivityTurnHintView extends View('ActivityTurnHintSkin') {
  override onOpen(diamonds = 0): void {
    this.lblNum.text = String(diamonds);
    this.btnCal.clk(() => this.close(), this);
    this.btnSure.clk(() => this.close(CONFIRMED), this);
  }
  /**
   * Closing in any way other than `btnSure` leaves a different result and so counts as a refusal.
   */
  async isConfirmed(): Promise<boolean> {
    return (await this.waitClose()).result === CONFIRMED;
  }
}

/** Announces that the player has won a share of the common pool. */
export class ActivityWholePrizeView extends View('ActivityWholePrizeSkin') {
  override onOpen(rank = 1, diamonds = 0): void {
    this.img_prize.source = `qmdzp_txt_jc${rank}_png`;
    this.fntPrice.text = String(diamonds);
  }
}

/** The rewards of ten draws, with the price of ten more. */
export class ActivityWholeSureView extends View('ActivityWholeSureSkin', DrawResultView) {
  override onOpen(
    rewards: readonly GridKey[] = [],
    again?: () => void,
    diamonds?: CostSource,
    tickets?: CostSource,
  ): void {
    this.showGains(rewards, again);
    const [price, ticket] = [firstCost(diamonds), firstCost(tickets)];
    // A single ticket is enough to show the price in tickets, even if ten draws need more.
    const hasTickets = !!ticket && itemModel.getCountById(ticket.key) > 0;
    // At most one of the two prices is visible, and neither without `again`, because there is then
    // nothing more to buy.
    this.costView.visible = !!again && hasTickets;
    this.grpLimit.visible = !!again && !hasTickets && !!price;
    if (hasTickets) this.costView.setCostKVData(price, ticket);
    if (price) this.imgIcon.source = ResNameUtil.getItemIconById(price.key);
    this.lblCost.text = String(price?.value ?? 0);
  }
}

/** Lists the chance of each reward. */
export class ActivityProbabilityShowView extends View('ActivityProbabilityShowSkin') {
  override onOpen(chances: readonly Chance[] = []): void {
    ActivityUtils.setListArr(this.list, chances);
    this.lblNone.visible = !chances.length;
  }
}
