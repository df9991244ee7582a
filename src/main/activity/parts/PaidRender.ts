import type { Label } from '#engine';
import { callPlt, ColorUtil, fill, lanTxt, markup, StringUtil } from '#pub';
import { priceText } from '#core/pay/offers';
import { ui } from '#core/views/UIMgr';
import { ActivityStateType } from '../ActivityType.ts';
import { ActivityUtils, PaySource } from '../ActivityUtils.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { ClaimRender } from './ClaimRender.ts';

/** Channels that have other words for buying. */
const OTHER_WORDS: readonly unknown[] = [11, 23];

/** False, and the player is told, when the activity's play is over: after it rows are only claimed. */
export function checkPlayed({ parent }: ActivityNode): boolean {
  if (!parent.inActiveTime) ui.showMsg(lanTxt.k_129);
  return parent.inActiveTime;
}

/** Begins to pay for a row, by its `giftRecharge` unless given. False when it is too late for that. */
export function payForRow(node: ActivityNode, source: number, orderId = node.cfg.giftRecharge): boolean {
  if (!checkPlayed(node)) return false;
  if (orderId) ActivityUtils.callRechargePay(orderId, source, node.subId, node.parent.activeTime);
  return true;
}

/**
 * A row that is paid for with money and then claimed. Until it is paid, its button shows the price. A layout may have a
 * line for the limit.
 */
export class PaidRender<N extends ActivityNode = ActivityNode> extends ClaimRender<N> {
  declare lblLimit?: Label;
  protected readonly source: number = PaySource.directBuy;

  protected override dataChanged(): void {
    super.dataChanged();
    const node = this.data;
    if (!node?.cfg) return;
    const { state, progress, cfg } = node;
    if (state === ActivityStateType.No) this.button.label = this.buyLabel(priceText(cfg.giftRecharge ?? 0));
    if (!this.lblLimit) return;
    const times = StringUtil.getLimitNumStr(
      progress,
      Number(cfg.limit),
      true,
      ColorUtil.RED_S,
      ColorUtil.GREEN_S,
    );
    this.lblLimit.textFlow = fill(lanTxt.k_973, markup(times));
    this.lblLimit.visible = state !== ActivityStateType.Complete;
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
