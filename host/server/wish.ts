/*
 * Defines three timed activities: holiday wishes unlocked by recharges, lucky stars that upgrade
 * items placed in positions, and a box from which the player draws rewards he has chosen. For
 * each, `addRules` registers the behaviour and `addPromotion` the schedule and tables, linked by
 * the name of the rules. Progress is kept in parts of the run, and `takeLeft` hands over what was
 * earned and not fetched, marking it as taken on the way. `setLateGame` fills the same state for
 * an advanced player.
 */
import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';
import { costs } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import {
  LuckyStarOperate,
  type LuckyStarPosCfg,
  RwPoolLev,
  WISH_DRAW,
  type WishCfg,
  WishConst,
  WishOp,
  type WishPoolCfg,
  type WishProcessCfg,
} from '#module/wish/tables';
import { addPromotion, planner } from './activity/plans.ts';
import { addRules, type Rules, type Run, runsOf } from './activity/Run.ts';
import { addToken } from './activity/tokens.ts';
import { cardItem } from '../content/codex.ts';
import { runeId } from '../content/rune.ts';
import { WishActivity, WishItem, WishNotice } from '../content/wish.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { pick } from '../world/chance.ts';
import { constant } from '../world/tables.ts';
import { grant, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';

const plan = planner({ startDay: 10, duration: 8, rewardDuration: 1 });

// ---- holiday wishes ----

const wishesOf = (run: Run<WishCfg>): { rmb: number; rec: number[] } =>
  run.part('wishes', () => ({ rmb: 0, rec: [] }));

/** The rules of an activity with wishes. `isFree` says which rows can be picked as the free item of their wish. */
export const wishRules = (isFree: (row: WishCfg) => boolean): Rules<WishCfg> => ({
  content: wishesOf,
  // Adds up in the unit of `rechargeId`, which is a hundred times the yuan in the list of wishes.
  paid: (run, { price }) => void (wishesOf(run).rmb += price),
  operate(run, subId, op) {
    const { player, rows } = run;
    const { rmb, rec } = wishesOf(run);
    const row = run.row(subId);
    if (!row || rec.includes(subId)) return;
    // Rows with the same `rechargeId` form one wish: the first item is picked for free, and the
    // others can be bought afterwards.
    const wish = rows.filter(({ rechargeId }) => rechargeId === row.rechargeId);
    const isPicked = wish.some(({ id }) => rec.includes(id));
    if (op === WishOp.pick) {
      if (isPicked) return;
      if (rmb < row.rechargeId) return refuse(player, WishNotice.short);
      if (!isFree(row)) return refuse(player, WishNotice.paid);
    } else {
      // The wish has one price for its further items, so it is enough that one of its rows states
      // it.
      const priced = wish.find(({ priceKVData }) => priceKVData) ?? row;
      // Buying requires the free pick and a run that is still being played; the free pick itself
      // doesn't ask for the latter.
      if (!isPicked || !run.isPlayed) return;
      if (!spend(player, priced.priceKVData)) return refuse(player, WishNotice.poor);
    }
    // From here on, the row counts as taken and as the pick of its wish.
    rec.push(subId);
    grant(player, row.itemKVData);
  },
  /** The first free item of each wish for which the player has recharged enough without picking one. */
  takeLeft(run) {
    const { rmb, rec } = wishesOf(run);
    // `picked` grows during the pass, so the first free row of a wish closes it for the rows that
    // follow.
    const picked = new Set(run.rows.filter(({ id }) => rec.includes(id)).map(({ rechargeId }) => rechargeId));
    return run.rows.flatMap((row) => {
      if (rmb < row.rechargeId || picked.has(row.rechargeId) || !isFree(row)) return [];
      picked.add(row.rechargeId);
      rec.push(row.id);
      // The extra brackets keep the items of a row together as one reward, since flatMap removes
      // one level.
      return [row.itemKVData];
    });
  },
  // The late-game player has reached four wishes: he has all items of the first one, and one item of the second.
  setLateGame(run) {
    const wishes = wishesOf(run);
    const [first] = run.rows;
    const whole = run.rows.filter(({ rechargeId }) => rechargeId === first!.rechargeId).length;
    // Enough for the thresholds 600, 3,000, 6,800 and 12,800. The slice below relies on the rows
    // of a wish standing next to each other.
    wishes.rmb = 12_800;
    wishes.rec.push(...run.rows.slice(0, whole + 1).map(({ id }) => id));
  },
});
addRules(
  'HolidayWish',
  wishRules(() => true),
);

/** Each wish: the recharge, the price of its further items, the items, which all cost more elsewhere, and its place. */
const wishes: readonly (readonly [yuan: number, diamonds: number, items: string, x: number, y: number])[] = [
  [6, 30, '1003:20,1006:5,1012:30', 60, 170],
  [30, 80, '1009:5,1007:10,1008:10', 260, 150],
  [68, 150, '1102:10,1009:10,1014:30', 460, 170],
  [128, 280, '1103:3,1102:20,1011:10', 150, 350],
  [198, 400, '1103:5,1010:30,1011:20', 370, 350],
  [328, 600, '1004:20,1103:8,1010:40', 60, 540],
  [648, 1000, '1005:3,1103:15,1004:30', 260, 560],
  [1000, 1500, '1005:4,1110:20,1010:100', 460, 540],
];
// Ids leave room for ten items per wish: the third item of the second wish is 360_101 + 10 + 2 =
// 360_113. Only a wish's first item carries the position.
addPromotion(
  plan(
    WishActivity.holiday,
    'HolidayWish',
    Module.activities,
    '节日愿望',
    'jryw',
    '累计充值达到指定金额，即可从对应愿望中免费挑选一件，其余可优惠购买',
    // The panel counts down to the very end, so recharges have to count until then.
    { rewardDuration: 0 },
  ),
  {
    holidayWish: wishes.flatMap(([yuan, diamonds, items, x, y], nth) =>
      costs<Pair>(items).map((reward, i): WishCfg => ({
        id: 360_101 + nth * 10 + i,
        rechargeId: yuan * 100,
        itemKVData: [reward],
        priceKVData: [{ key: 1, value: diamonds }],
        ...(i ? {} : { pos: { x, y } }),
      })),
    ),
  },
);

// ---- lucky stars ----

interface Stars {
  /**
   * All stars spent on upgrades. It stays when a position is emptied, as the extra rewards depend
   * on it.
   */
  used: number;
  /** The items in the positions, by position. */
  readonly filled: Record<number, number>;
}
const starsOf = (run: Run): Stars => run.part('stars', () => ({ used: 0, filled: {} }));
const positionsOf = ({ plan }: Run): readonly LuckyStarPosCfg[] =>
  (plan.promotion?.tables['luckyStarPos'] ?? []) as readonly LuckyStarPosCfg[];

function raise(run: Run, { posIndex, items, costs: steps }: LuckyStarPosCfg): void {
  const stars = starsOf(run);
  // The price at an index leads from that item to the next. In the chain 1101, 1102, 1103 with
  // prices 2 and 4, raising 1102 is step 1, costs 4 and gives 1103. An empty position gives -1,
  // and the top item has no price, so both stop below.
  const step = items.indexOf(stars.filled[posIndex] ?? 0);
  const cost = steps[step];
  if (step < 0 || !cost || !run.isPlayed || !spend(run.player, cost)) return;
  stars.used += cost.value;
  stars.filled[posIndex] = items[step + 1]!;
}
/** Gives the player the item of a position back, finished or not. */
function empty(run: Run, index: number): void {
  const { filled } = starsOf(run);
  // Granted before the entry is deleted, because the id is read from it. An empty position gives
  // nothing.
  if (filled[index]) grant(run.player, `${filled[index]}:1`);
  delete filled[index];
}

/** Whether the player has used enough stars for an extra reward that he hasn't claimed. */
const canClaimExtra = (run: Run, { id, cost }: NodeCfg): boolean =>
  !run.progress.states[id] && starsOf(run).used >= costs<Pair>(cost)[0]!.value;

addRules('LuckyStar', {
  content: starsOf,
  // `index` is the id of an extra reward for that operation, and the number of a position for the
  // others.
  operate(run, index, operate, itemId) {
    const { filled } = starsOf(run);
    if (operate === LuckyStarOperate.getExtraReward) {
      const row = run.row(index);
      if (!row || !canClaimExtra(run, row)) return;
      run.progress.states[index] = RewardState.claimed;
      return void grant(run.player, row.reward);
    }
    const pos = positionsOf(run).find(({ posIndex }) => posIndex === index);
    if (!pos) return;
    if (operate === LuckyStarOperate.upgrade) raise(run, pos);
    else if (operate === LuckyStarOperate.getReward) empty(run, index);
    else if (operate === LuckyStarOperate.fill) {
      // The last item of a chain can't be put in, as there is nothing left to raise it to.
      const fits = pos.items.slice(0, -1).includes(itemId);
      // The item is paid for last, so an occupied position or a run that is over doesn't cost the
      // player his item.
      if (!fits || filled[index] || !run.isPlayed || !spend(run.player, `${itemId}:1`)) return;
      filled[index] = itemId;
    }
  },
  // The player has put in items of his own, so they mustn't be lost at the end.
  takeLeft(run) {
    const { filled } = starsOf(run);
    // The items are copied out first, because the next line empties the positions.
    const items = Object.values(filled).map((id) => `${id}:1`);
    for (const index of Object.keys(filled)) delete filled[Number(index)];
    const extra = run.rows.filter((row) => canClaimExtra(run, row));
    for (const { id } of extra) run.progress.states[id] = RewardState.claimed;
    return [...items, ...extra.map(({ reward }) => reward)];
  },
  setLateGame(run) {
    const stars = starsOf(run);
    // The first position stays empty, the second holds a half-raised item and the third a finished
    // one. With 12 stars used, the extra reward for 5 is claimed and the one for 10 is waiting.
    const [, rune, card] = positionsOf(run);
    stars.used = 12;
    stars.filled[rune!.posIndex] = rune!.items[1]!;
    stars.filled[card!.posIndex] = card!.items.at(-1)!;
    run.progress.states[run.rows[0]!.id] = RewardState.claimed;
    stock(run.player, `${WishItem.star}:20`);
  },
});

addToken(WishItem.star, 40, ({ id }) => id === WishActivity.star);
addToken(WishItem.ticket, 60, ({ id }) => id === WishActivity.box);

/**
 * Each chain runs from the lowest item to the highest, one per position; `raise` follows this
 * order.
 */
const chains: readonly (readonly number[])[] = [
  [1, 2, 3, 4, 5, 6, 7].map((tier) => 200_041 + tier * 100),
  [2, 3, 4, 5, 6].map((quality) => runeId(6, quality)),
  [101, 107, 113, 119].map(cardItem),
  [1101, 1102, 1103],
];
// Each step costs two stars more than the last: a chain of four items takes 2, 4 and 6, so 12 in
// all. There is one price fewer than items, which marks the top.
addPromotion(
  plan(
    WishActivity.star,
    'LuckyStar',
    Module.activities,
    '幸运星',
    'zbxyx',
    '放入道具，消耗幸运星逐级提升，提升至顶级后即可领取',
  ),
  {
    luckyStar: [5, 10, 20, 40, 80].map((count, i): NodeCfg => ({
      id: 360_201 + i,
      cost: `${WishItem.star}:${count}`,
      reward: ['1003:20,1006:5', '1009:5,1102:1', '1102:3,1011:5', '1103:3,1010:5', '1103:8,1005:1'][i]!,
    })),
    luckyStarPos: chains.map((items, i): LuckyStarPosCfg => ({
      id: 360_251 + i,
      posIndex: i + 1,
      items,
      costs: items.slice(1).map((_, step) => ({ key: WishItem.star, value: 2 + 2 * step })),
    })),
  },
);

// ---- the wish box ----

interface Box {
  /**
   * The chosen reward ids; empty means that the player may choose.
   */
  picks: number[];
  /**
   * Those of the picks that have been drawn already, so each comes once per filling.
   */
  won: number[];
  /**
   * Draws over the whole run. Refilling the box doesn't reset it, since the milestones count on
   * it.
   */
  num: number;
  /**
   * Drawn ids, newest first.
   */
  logs: number[];
}
type BoxRun = Run<WishPoolCfg>;
const KEPT_LINES = 50;
const boxOf = (run: BoxRun): Box => run.part('box', () => ({ picks: [], won: [], num: 0, logs: [] }));
/**
 * The place in the list stands for the pool: the first number is the limit of type 1.
 */
const limits = (): number[] => constant(WishConst.limits).split(',').map(Number);

/** Accepts the player's choice if it has exactly the allowed number of rewards from each pool. */
function fillBox(run: BoxRun, ids: readonly number[]): void {
  const box = boxOf(run);
  // Starts from the rows rather than from the request, so unknown ids drop out and repeated ones
  // count once.
  const chosen = run.rows.filter(({ id }) => ids.includes(id));
  const isFull = limits().every((limit, i) => chosen.filter(({ type }) => type === i + 1).length === limit);
  // A box in use can't be changed: a new choice has to wait until `draw` has emptied it.
  if (!box.picks.length && run.isPlayed && isFull) box.picks = chosen.map(({ id }) => id);
}
/** Draws a reward. After the last one the box is empty, and the player can choose again. */
function draw(run: BoxRun): void {
  const box = boxOf(run);
  const left = box.picks.filter((id) => !box.won.includes(id));
  if (!left.length || !run.isPlayed || !spend(run.player, constant(WishConst.price))) return;
  // The weight is 5 minus the pool's type, so a type 1 reward weighs 4 and a type 3 reward weighs
  // 2. `pick` gives a place in `left`, whose order the weights follow.
  const id = left[pick(left.map((one) => 5 - run.row(one)!.type!))]!;
  box.num++;
  box.won.push(id);
  box.logs = [id, ...box.logs].slice(0, KEPT_LINES);
  // `left` was taken before this draw, so a length of 1 means that the last reward has just gone.
  if (left.length === 1) [box.picks, box.won] = [[], []];
  grant(run.player, run.row(id)!.rewardKv);
  run.player.send(5871, { activityId: run.plan.id, id });
}

/** The rewards for a number of draws that the player has reached and not claimed. */
function openMilestones(run: BoxRun): WishProcessCfg[] {
  const rows = (run.plan.promotion?.tables['wishBoxProcess'] ?? []) as readonly WishProcessCfg[];
  // The `type` of these rows is the number of draws needed.
  return rows.filter(({ id, type }) => !run.progress.states[id] && boxOf(run).num >= type);
}
/**
 * Marks and returns in one step, so that a claim and the handover at the end can't both give the
 * reward.
 */
function takeMilestone(run: BoxRun, { id, itemId }: WishProcessCfg): string {
  run.progress.states[id] = RewardState.claimed;
  return itemId;
}

addRules<WishPoolCfg>('WishBox', {
  content: boxOf,
  operate(run, subId, op, kind) {
    if (op === WISH_DRAW) return draw(run);
    // Looked up among the open milestones only, so one that is claimed or not reached is ignored.
    const milestone = openMilestones(run).find(({ id }) => id === subId);
    if (kind === 1 && milestone) grant(run.player, takeMilestone(run, milestone));
  },
  takeLeft: (run) => openMilestones(run).map((row) => takeMilestone(run, row)),
  setLateGame(run) {
    const box = boxOf(run);
    const ids = limits().flatMap((limit, i) => run.rows.filter(({ type }) => type === i + 1).slice(0, limit));
    box.picks = ids.map(({ id }) => id);
    // The drawn rewards must be among the picks, or `draw` would not leave them out. Three draws
    // also reach the first milestone.
    box.won = [box.picks[0]!, box.picks[4]!, box.picks[2]!];
    box.logs = [...box.won];
    box.num = 3;
    stock(run.player, `${WishItem.ticket}:8`);
  },
});

export const answers: ServerModule['answers'] = {
  c_5872(player: Player, activityId, ids) {
    const run = runsOf<WishPoolCfg>(player, 'WishBox').find(({ plan: { id } }) => id === activityId);
    if (!run) return;
    fillBox(run, ids);
    // Sent even if the choice was turned down, so that the client shows the box as the server has
    // it.
    run.send();
  },
};

const pools: Readonly<Record<RwPoolLev, string>> = {
  [RwPoolLev.NORMAL]: '1003:20,1006:5,1012:30,1014:10,1017:20,1007:5,1008:5,2:20000',
  [RwPoolLev.SPECIAL]: '1009:10,1102:3,1011:5,1015:5,1103:2,1002:10',
  [RwPoolLev.END]: '1005:2,1004:5,1103:10,1110:3,1010:20',
};
// Each pool has a range of 20 ids: type 2 starts at 360_300 + 40 = 360_340. Object keys are
// strings, hence the conversion of the type to a number.
addPromotion(
  plan(
    WishActivity.box,
    'WishBox',
    Module.activities,
    '许愿池',
    'xyc',
    '选出心仪的奖励放入许愿池，每次抽取必得其一',
  ),
  {
    wishBoxPool: Object.entries(pools).flatMap(([type, items]) =>
      costs<Pair>(items).map((reward, i): WishPoolCfg => ({
        id: 360_300 + Number(type) * 20 + i,
        type: Number(type),
        itemId: `${reward.key}:${reward.value}`,
        rewardKv: [reward],
      })),
    ),
    wishBoxProcess: [3, 9, 18, 30, 45].map((type, i): WishProcessCfg => ({
      id: 360_381 + i,
      type,
      itemId: ['1102:1', '1103:1', '1011:10', '1004:3', '1005:3'][i]!,
    })),
  },
);
