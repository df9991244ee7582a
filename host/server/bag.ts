import { costs, type CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { UseItemRow } from '#core/tables/rows';
import type { BonusData, ItemDataInfo } from '#protocol/item';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { pick } from '../world/chance.ts';
import { clock } from '../world/clock.ts';
import { amountOf } from '../world/formulas.ts';
import { rowsById } from '../world/tables.ts';
import { moneyOf, pay, Reason } from './player.ts';

const items = rowsById('item');
const uses = rowsById('useItem');

const CURRENCY = 1;
const MATERIAL = 2;
const CHOICE = 2;
/** Use type of fragments: a certain number of them makes one thing. */
const PIECES = 6;
/** A new player's whole bag: his welcome gift. */
const WELCOME = '1101:1';
/** What all other players have in their bags at first. */
const first =
  '1001:20,1002:5,1003:350,1006:40,1007:12,1009:8,1012:60,1014:15,1039:1,1101:2,1102:3,1103:2,1107:7,1401:1';

/** What the late-game player has of each material. */
const PLENTY = 500;
/** Items of the late-game player that are used in special ways. */
const SPECIAL = '1107:23,1502:1,1503:2,1505:1,1506:2,1507:3';

type Bag = Map<number, ItemDataInfo>;
const bagOf = (player: Player): Bag =>
  player.part('bag', (isLateGame) => {
    const materials = [...items.values()].filter(({ itemType }) => isLateGame && itemType === MATERIAL);
    const own = costs(player.profile === 'new' ? WELCOME : first);
    const special = costs(isLateGame ? SPECIAL : null);
    const pairs = [...own, ...materials.map(({ id }) => ({ key: id, value: PLENTY })), ...special];
    return new Map(pairs.map(({ key, value }) => [key, record(key, value)]));
  });
const record = (itemId: number, count: number, lastUseTime = 0): ItemDataInfo => ({
  itemId,
  count,
  lastUseTime,
});

/** Keeps a kind of things outside the bag, as gems and equipment are. */
export interface Keeper {
  keeps(id: number): boolean;
  count(player: Player, id: number): number;
  /** Never takes more than there is. */
  change(player: Player, id: number, change: number): void;
}
export const keepers: Keeper[] = [];

/** Rewards of a chest that are no items, by the name that stands in place of the id: 'FURNITURE:501'. */
export const namedRewards: Record<string, (player: Player, value: number) => void> = {};
/** Inputs of item formulas, which features provide under the names that the formulas use. */
export const formulaInputs: Record<string, (player: Player) => number> = {};
/** Keepers by item, as far as they were looked up: all of them register before the first player comes. */
const keeperById = new Map<number, Keeper | undefined>();
function keeperOf(id: number): Keeper | undefined {
  if (!keeperById.has(id))
    keeperById.set(
      id,
      keepers.find((keeper) => keeper.keeps(id)),
    );
  return keeperById.get(id);
}

export function countOf(player: Player, id: number): number {
  if (items.get(id)?.itemType === CURRENCY) return moneyOf(player, id);
  return keeperOf(id)?.count(player, id) ?? bagOf(player).get(id)?.count ?? 0;
}

/** Costs or rewards in any form that tables have them in, or as a message does. */
export type Goods = CostSource | readonly BonusData[];

/** Adds goods up by id, in the form that messages have. */
export function bonusOf(goods: Goods, times = 1): BonusData[] {
  const sums = new Map<number, number>();
  for (const one of costs(goods as CostSource) as (Pair | BonusData)[]) {
    const [id, count] = 'key' in one ? [one.key, one.value] : [one.id, one.count];
    sums.set(Number(id), (sums.get(Number(id)) ?? 0) + count * times);
  }
  return [...sums].map(([id, count]) => ({ bType: 0, id, count, extraParam: 0 }));
}

/**
 * Takes all of the price, or takes nothing and returns false. `times` below 1 is refused, so a request's count can be
 * passed on unchecked.
 */
export function spend(player: Player, price: Goods, times = 1, reason: number = Reason.use): boolean {
  const all = bonusOf(price, times);
  if (!(times >= 1 && all.every(({ id, count }) => count >= 0 && countOf(player, id) >= count))) return false;
  for (const { id, count } of all) if (count) give(player, id, -count, reason);
  return true;
}

/** Gives rewards, and returns them for the message that shows them. */
export function grant(player: Player, rewards: Goods, times = 1): BonusData[] {
  const all = bonusOf(rewards, times).filter(({ count }) => count > 0);
  for (const { id, count } of all) give(player, id, count);
  return all;
}

/** Gives rewards, and shows them for a moment. */
export function award(player: Player, rewards: Goods, times = 1): void {
  player.send(1126, { rewards: grant(player, rewards, times) });
}

/**
 * Call it when a part of the player's record is created: it gives what is needed to try the feature out. New players
 * have to earn that.
 */
export function stock(player: Player, goods: Goods): void {
  if (player.profile !== 'new') grant(player, goods);
}

/**
 * Adds `change` of an item or currency, or takes it if negative. Returns false and changes nothing if the player has
 * too few.
 */
export function give(player: Player, id: number, change: number, operate: number = Reason.other): boolean {
  if (items.get(id)?.itemType === CURRENCY) return pay(player, id, change, operate);
  const count = countOf(player, id) + change;
  if (count < 0) return false;
  const keeper = keeperOf(id);
  if (keeper) keeper.change(player, id, change);
  else putIntoBag(player, id, count, change < 0);
  return true;
}

function putIntoBag(player: Player, id: number, count: number, used: boolean): void {
  const bag = bagOf(player);
  const item = record(id, count, used ? clock.now : bag.get(id)?.lastUseTime);
  if (count) bag.set(id, item);
  else bag.delete(id);
  player.send(1112, { itemDataInfo: [item] });
}

export const entered: ServerModule['entered'] = (player) => {
  player.send(1110, { itemDataInfo: [...bagOf(player).values()] });
};

/** Uses an item. For a chest with a choice, `counts` says how many of the rewards at `indexs` the player takes. */
function use(player: Player, id: number, count: number, indexs: number[] = [], counts: number[] = []): void {
  const item = items.get(id);
  const row = uses.get(item?.useType ?? 0);
  const chosen = counts.reduce((sum, times) => sum + Math.max(0, times), 0);
  const times = row?.useType === PIECES ? count / (row.useParam ?? 1) : count;
  const valid = row?.open === CHOICE ? chosen === count : times > 0 && Number.isInteger(times);
  if (!row || isExperience(row, id) || !valid || !give(player, id, -count, Reason.use)) return;
  const worth = item?.formula && amountOf(item.formula, inputsOf(player));
  const gains = row.open === CHOICE ? gainsAt(row, indexs, counts) : gainsOf(row, times);
  for (const [{ key, value }, many] of gains) {
    const named = namedRewards[key];
    if (many > 0 && named) named(player, value);
    else if (many > 0) give(player, key, (worth || value) * many, Reason.use);
  }
}

/** An item whose row names itself only serves in another screen: the row has the experience that it gives there. */
const isExperience = ({ getParam }: UseItemRow, id: number): boolean =>
  costs(getParam).some(({ key }) => key === id);

/** Rewards, and how many times each. */
type Gains = readonly (readonly [Pair, number])[];
const gainsAt = ({ getParam }: UseItemRow, indexs: number[], counts: number[]): Gains =>
  costs(getParam).map((reward, at) => [reward, counts[indexs.indexOf(at)] ?? 0]);

function gainsOf({ getParam, getParam2 }: UseItemRow, times: number): Gains {
  const rewards = costs(getParam);
  if (!/^\d+:\d+$/.test(String(getParam2 ?? ''))) return rewards.map((reward) => [reward, times]);
  // Each use gives one of two things.
  const second = Array.from({ length: times }, () => pick([1, 1])).filter(Boolean).length;
  return [...rewards.map((reward) => [reward, times - second] as const), [costs(getParam2)[0]!, second]];
}
const inputsOf = (player: Player): Record<string, number> =>
  Object.fromEntries(Object.entries(formulaInputs).map(([name, ask]) => [name, ask(player)]));

function buy(player: Player, id: number, count: number): void {
  const [price] = items.get(id)?.price ?? [];
  if (price && count > 0 && give(player, price.key, -price.value * count, Reason.buy)) {
    give(player, id, count, Reason.buy);
  }
}

export const answers: ServerModule['answers'] = {
  c_1111(player, id, count, indexs, counts) {
    use(player, id, count, indexs, counts);
  },

  c_6411(player, id, count) {
    use(player, id, count);
  },

  c_1132: buy,
  c_1165: buy,
};
