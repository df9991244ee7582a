import type { Group, Img, Label } from '#engine';
import { lanTxt } from '#pub';
import { firstCost } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { priceText } from '#core/pay/offers';
import type { Component } from '#core/views/Component';
import { type DataActivityHonour, Tier } from './DataActivityHonour.ts';

/** The columns that are for sale. In the layouts, the names of their boxes' parts end in 0 and 1. */
const PAID_TIERS = [Tier.middle, Tier.high] as const;

/** For the `onOpen` of a panel: a tap on a box offers its column. */
export function listenToTierBoxes(panel: Component, offer: (tier: Tier) => void): void {
  for (const [i, tier] of PAID_TIERS.entries())
    for (const name of ['box', 'btnSuo']) panel.part(name, i).clk(() => offer(tier), panel);
}

/** Shows whether the columns are bought, and what they cost. */
export function showTierBoxes(panel: Component, pass: DataActivityHonour): void {
  const { costDiamond2, costDiamond3, giftRecharge = 0 } = pass.priceNode?.cfg ?? {};
  for (const [i, tier] of PAID_TIERS.entries()) {
    const isBought = pass.hasTier(tier);
    const orderId = tier === Tier.high ? giftRecharge : 0;
    const cost = firstCost(tier === Tier.high ? costDiamond3 : costDiamond2);
    panel.part<Label>('lblGet', i).text = isBought ? lanTxt.honourOpen : lanTxt.honourLocked;
    panel.part<Group>('grpSuo', i).visible = !isBought;
    panel.part<Img>('imgCost', i).source = !orderId && cost ? ResNameUtil.getItemIconById(cost.key) : null;
    panel.part<Label>('lblcost', i).text = orderId ? priceText(orderId) : String(cost?.value ?? '');
  }
}
