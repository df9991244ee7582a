import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Offer } from '../../Server.ts';
import { grant, spend } from '../bag.ts';
import { Reason } from '../player.ts';
import type { Rules, Run } from './Run.ts';

// The rules that many kinds have. Spread one and add what is missing: `{ ...claims(reached), setLateGame }`.

/** Rows that give their reward once, when their goal is reached. By default these are the activity's main rows. */
export function claims<C extends NodeCfg, R extends NodeCfg = C>(
  reached: (run: Run<C>, row: R) => boolean,
  rowsOf = (run: Run<C>): readonly R[] => run.rows as readonly NodeCfg[] as readonly R[],
): Rules<C> {
  const canClaim = (run: Run<C>, row: R): boolean =>
    run.progress.states[row.id] !== RewardState.claimed && reached(run, row);
  function take(run: Run<C>, row: R): CostSource {
    run.progress.states[row.id] = RewardState.claimed;
    return row.reward;
  }
  return {
    operate(run, subId) {
      const row = rowsOf(run).find(({ id }) => id === subId);
      if (row && canClaim(run, row)) grant(run.player, take(run, row));
    },
    takeLeft: (run) =>
      rowsOf(run)
        .filter((row) => canClaim(run, row))
        .map((row) => take(run, row)),
  };
}

const goalOf = ({ diamondNumber, value, consume }: NodeCfg): number => diamondNumber ?? value ?? consume ?? 0;

/** Rows for a sum of money or diamonds. The late-game player has claimed the first one and can claim the second. */
const tiers = (sum: 'rechargeNum' | 'consumeNum'): Rules => ({
  ...claims(({ progress }, row) => (progress[sum] ?? 0) >= goalOf(row)),
  setLateGame({ progress, rows: [first, second] }) {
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

/** How often a player can get the row's goods; 0 for any number of times. */
const limitOf = ({ limit, count, times }: NodeCfg): number => Number(limit ?? count ?? times ?? 0);
const hasRoom = (row: NodeCfg, had: number): boolean => !limitOf(row) || had < limitOf(row);

/** Rows that give their `reward` for their `cost`, up to their limit; `counts` tells how often. */
export const sells = <C extends NodeCfg>(
  allowed: (run: Run<C>, row: C) => boolean = () => true,
  costOf: (row: C) => CostSource = ({ cost }) => cost,
  reason: number = Reason.use,
): Rules<C> => ({
  operate(run, subId) {
    const { player, progress } = run;
    const row = run.row(subId);
    const had = progress.counts[subId] ?? 0;
    if (!row || !run.isPlayed || !hasRoom(row, had) || !allowed(run, row)) return;
    if (!spend(player, costOf(row), 1, reason)) return;
    progress.counts[subId] = had + 1;
    if (!hasRoom(row, had + 1)) progress.states[subId] = RewardState.claimed;
    grant(player, row.reward);
  },
});

/** How the rows of a kind are sold for money. */
interface PaidRows<C extends NodeCfg> {
  /** The `type` of the payments. By default it is the row's order id. */
  readonly source?: number;
  readonly order?: 'giftRecharge' | 'rechargeId';
  /** How often each row can be bought, if the row itself doesn't say so. */
  readonly limit?: number;
  goodsOf?(run: Run<C>, row: C): CostSource;
}

/** An offer for each row that has an order. */
export function rowOffers<C extends NodeCfg>(
  run: Run<C>,
  { source, order = 'giftRecharge', limit, goodsOf = (_, { reward }) => reward }: PaidRows<C>,
  timesHad: (row: C) => number,
  give: (row: C) => void,
): Offer[] {
  return run.rows.flatMap((row): Offer[] => {
    const orderId = Number((row as Partial<Record<typeof order, number>>)[order]);
    if (!orderId) return [];
    return [
      {
        type: source ?? orderId,
        param: row.id,
        order: orderId,
        title: run.plan.activityName,
        isOpen: () => run.isOn && hasRoom(limit ? { ...row, limit } : row, timesHad(row)),
        give: () => give(row),
        goods: goodsOf(run, row),
      },
    ];
  });
}

export interface Purchase {
  id: number;
  buyCount: number;
  recCount: number;
}
/** How often each row was paid for and claimed. */
export const purchasesOf = (run: Run): Purchase[] =>
  run.part('purchases', () => run.rows.map(({ id }) => ({ id, buyCount: 0, recCount: 0 })));
export const purchaseOf = (run: Run, rowId: number): Purchase | undefined =>
  purchasesOf(run).find(({ id }) => id === rowId);

/** Rows that are paid for with money and then claimed. The client reads them with `setRmbGift`. */
export function paidRows<C extends NodeCfg>(sale: PaidRows<C>): Rules<C> {
  const { goodsOf = (_, { reward }) => reward } = sale;
  return {
    content: (run) => ({ info: purchasesOf(run) }),
    offers: (run) =>
      rowOffers(
        run,
        sale,
        ({ id }) => purchaseOf(run, id)!.buyCount,
        ({ id }) => void purchaseOf(run, id)!.buyCount++,
      ),
    operate(run, subId) {
      const purchase = purchaseOf(run, subId);
      if (!purchase || purchase.recCount >= purchase.buyCount) return;
      purchase.recCount++;
      grant(run.player, goodsOf(run, run.row(subId)!));
    },
    takeLeft: (run) =>
      run.rows.flatMap((row) => {
        const purchase = purchaseOf(run, row.id)!;
        const left = purchase.buyCount - purchase.recCount;
        purchase.recCount = purchase.buyCount;
        return Array.from({ length: left }, () => goodsOf(run, row));
      }),
  };
}
