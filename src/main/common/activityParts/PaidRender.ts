import { callPlt, lanTxt, StringUtil } from '#pub';
import { priceText } from '#core/pay/offers';
import { ui } from '#core/views/UIMgr';
import { ActivityStateType } from '../activity/ActivityType.ts';
import { ActivityUtils, PaySource } from '../activity/ActivityUtils.ts';
import type { ActivityNode } from '../activity/records/ActivityNode.ts';
import { ClaimRender } from './ClaimRender.ts';

/** Channels that have other words for buying. */
const OTHER_WORDS: readonly unknown[] = [11, 23];

/** Begins to pay for a row by its `giftRecharge`. False, and the player is told, when the activity's play is over. */
export function payForRow({ parent, cfg, subId }: ActivityNode, source: number): boolean {
  if (!parent.inActiveTime) {
    ui.showMsg(lanTxt.k_129);
    return false;
  }
  if (cfg.giftRecharge) ActivityUtils.callRechargePay(cfg.giftRecharge, source, subId, parent.activeTime);
  return true;
}

/** A row that is paid for with money and then claimed. Until it is paid, its button shows the price. */
export class PaidRender<N extends ActivityNode = ActivityNode> extends ClaimRender<N> {
  protected readonly source: number = PaySource.directBuy;

  protected override dataChanged(): void {
    super.dataChanged();
    if (this.data?.state === ActivityStateType.No)
      this.button.label = this.buyLabel(priceText(this.data.cfg.giftRecharge ?? 0));
  }
  protected buyLabel(price: string): string {
    return StringUtil.substitute(OTHER_WORDS.includes(callPlt('pid')) ? lanTxt.k_2657 : lanTxt.k_126, price);
  }

  protected override notMet(node: N): void {
    if (!payForRow(node, this.source)) this.timedOut();
  }
  /** The player has been told that it is too late. */
  protected timedOut(): void {}
}
