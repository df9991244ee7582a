import type { NodeCfg } from '#activity/records/rows';
import { costs, type CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import { grant, spend } from '../bag.ts';
import { postMail } from '../mail.ts';
import { clock } from '../../world/clock.ts';
import { timesOf } from './plans.ts';
import type { Rules, Run } from './Run.ts';

// The rules that many kinds have. Spread one and add what is missing: `{ ...claims(reached), late }`.

/** Rows that give their reward once, when their goal is reached. */
export const claims = <C extends NodeCfg>(reached: (run: Run<C>, row: C) => boolean): Rules<C> => ({
  operate(run, subId) {
    const row = run.row(subId);
    if (!row || run.progress.states[subId] === RewardState.claimed || !reached(run, row)) return;
    run.progress.states[subId] = RewardState.claimed;
    grant(run.player, row.reward);
  },
});

const goalOf = ({ diamondNumber, value, consume }: NodeCfg): number => diamondNumber ?? value ?? consume ?? 0;

/** Such rows for a sum. The late player has claimed the first one and can claim the second. */
const tiers = (sum: 'rechargeNum' | 'consumeNum'): Rules => ({
  ...claims(({ progress }, row) => (progress[sum] ?? 0) >= goalOf(row)),
  late({ progress, rows: [first, second] }) {
    if (!first) return;
    progress[sum] = goalOf(second ?? first);
    if (second) progress.states[first.id] = RewardState.claimed;
  },
});

export const rechargeTiers: Rules = {
  ...tiers('rechargeNum'),
  paid: ({ progress }, { price }) => void (progress.rechargeNum = (progress.rechargeNum ?? 0) + price / 100),
};
export const spendingTiers: Rules = {
  ...tiers('consumeNum'),
  spent: ({ progress }, diamonds) => void (progress.consumeNum = (progress.consumeNum ?? 0) + diamonds),
};

/** 0 for none. */
const limitOf = ({ limit, count, times }: NodeCfg): number => Number(limit ?? count ?? times ?? 0);
const hasRoom = (row: NodeCfg, had: number): boolean => !limitOf(row) || had < limitOf(row);

/** Rows that give their `reward` for their `cost`, up to their limit; `counts` tells how often. */
export const sells = <C extends NodeCfg>(
  allowed: (run: Run<C>, row: C) => boolean = () => true,
  costOf: (row: C) => CostSource = ({ cost }) => cost,
): Rules<C> => ({
  operate(run, subId) {
    const { player, progress } = run;
    const row = run.row(subId);
    const had = progress.counts[subId] ?? 0;
    if (!row || !run.isPlayed || !hasRoom(row, had) || !allowed(run, row) || !spend(player, costOf(row)))
      return;
    progress.counts[subId] = had + 1;
    if (!hasRoom(row, had + 1)) progress.states[subId] = RewardState.claimed;
    grant(player, row.reward);
  },
});

/** How often each row was paid for and claimed. */
export const purchasesOf = (run: Run): { id: number; buyCount: number; recCount: number }[] =>
  run.part('purchases', () => run.rows.map(({ id }) => ({ id, buyCount: 0, recCount: 0 })));

/** For what was paid for and has to be claimed: when that isn't possible any more, a mail brings what is left of it. */
export function mailAtEnd({ player, plan }: Run, takeLeft: () => readonly CostSource[]): void {
  clock.at(timesOf(plan).last, () => {
    const rewards = takeLeft().flatMap((reward) => costs<Pair>(reward));
    const title = plan.promotion?.record.activityName ?? '';
    if (rewards.length)
      postMail(player, { title, message: '活动已结束，这是您已购买但尚未领取的奖励。', rewards });
  });
}

/** Rows that are paid for with this source and their id, and then claimed. The client reads them with `setRmbGift`. */
export const paidRows = (source: number): Rules => ({
  content: (run) => ({ info: purchasesOf(run) }),
  paid(run, { type, param }) {
    const row = run.row(param);
    const purchase = purchasesOf(run).find(({ id }) => id === param);
    if (type !== source || !row || !purchase || !hasRoom(row, purchase.buyCount)) return;
    purchase.buyCount++;
    mailAtEnd(run, () => {
      const left = purchase.buyCount - purchase.recCount;
      purchase.recCount = purchase.buyCount;
      return Array.from({ length: left }, () => row.reward);
    });
  },
  operate(run, subId) {
    const purchase = purchasesOf(run).find(({ id }) => id === subId);
    if (!purchase || purchase.recCount >= purchase.buyCount) return;
    purchase.recCount++;
    grant(run.player, run.row(subId)!.reward);
  },
});
