import type { Label } from '#engine';
import { callPlt, ColorUtil, fill, lanTxt, markup, StringUtil } from '#pub';
import { priceText } from '#core/pay/offers';
import { ui } from '#core/views/UIMgr';
import { ActivityStateType, PaySource } from '../ActivityType.ts';
import { ActivityUtils } from '../ActivityUtils.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import { ClaimRender } from './ClaimRender.ts';

/** Channels with another text on buttons that buy. */
const CHANNELS_WITH_OTHER_TEXT: readonly unknown[] = [11, 23];

/** False, with a message, once the activity's play is over: from then on, rewards can only be claimed. */
export function checkPlayed({ inActiveTime }: DataActivity): boolean {
  if (!inActiveTime) ui.showMsg(lanTxt.k_129);
  return inActiveTime;
}

/** Begins to pay for a row. False, with a message, once the activity's play is over. */
export function payForRow(node: ActivityNode, source: number, orderId = node.cfg.giftRecharge): boolean {
  if (!checkPlayed(node.parent)) return false;
  if (orderId) ActivityUtils.callRechargePay(orderId, source, node.subId, node.parent.activeTime);
  return true;
}

/**
 * A row that the player pays for with money and then claims. Its button shows the price first. `lblLimit` is an
 * optional part of the layout.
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
    return StringUtil.substitute(
      CHANNELS_WITH_OTHER_TEXT.includes(callPlt('pid')) ? lanTxt.k_2657 : lanTxt.k_126,
      price,
    );
  }

  protected override notMet(node: N): void {
    if (!payForRow(node, this.source)) this.timedOut();
  }
  /** Runs after the message that the activity is over. */
  protected timedOut(): void {}
}
