import { content } from '../../.gen/content.ts';
import { costs } from '#core/items/costs';
import type { ItemRow, UseItemRow } from '#core/tables/rows';
import type { ItemDataInfo } from '#protocol/item';
import type { Content } from '../Content.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { moneyOf, pay, Reason } from './player.ts';

/** A table's rows from the files of all features. */
const byId = <R extends { id: number }>(table: 'item' | 'useItem'): ReadonlyMap<number, R> => {
  const files = Object.values(content) as Content[];
  const rows = files.flatMap(({ tables }) => (tables?.[table] ?? []) as readonly object[] as readonly R[]);
  return new Map(rows.map((row) => [row.id, row]));
};
const items = byId<ItemRow>('item');
const uses = byId<UseItemRow>('useItem');

const CURRENCY = 1;
const CHOICE = 2;
/** What lies in a new player's bag. */
const first =
  '1001:20,1002:5,1003:350,1006:40,1007:12,1009:8,1012:60,1014:15,1038:1,1101:2,1102:3,1103:2,1107:7,1401:1';

type Bag = Map<number, ItemDataInfo>;
const bagOf = (player: Player): Bag =>
  player.part('bag', () => new Map(costs(first).map(({ key, value }) => [key, record(key, value)])));
const record = (itemId: number, count: number, lastUseTime = 0): ItemDataInfo => ({
  itemId,
  count,
  lastUseTime,
});

export const countOf = (player: Player, id: number): number =>
  items.get(id)?.itemType === CURRENCY ? moneyOf(player, id) : (bagOf(player).get(id)?.count ?? 0);

/** Gives or takes items and currencies alike. False, and nothing changes, when the player has less. */
export function give(player: Player, id: number, change: number, operate: number = Reason.other): boolean {
  if (items.get(id)?.itemType === CURRENCY) return pay(player, id, change, operate);
  const bag = bagOf(player);
  const old = bag.get(id);
  const count = (old?.count ?? 0) + change;
  if (count < 0) return false;
  const item = record(id, count, change < 0 ? Date.now() : old?.lastUseTime);
  if (count) bag.set(id, item);
  else bag.delete(id);
  player.send(1112, { itemDataInfo: [item] });
  return true;
}

export const entered: ServerModule['entered'] = (player) =>
  player.send(1110, { itemDataInfo: [...bagOf(player).values()] });

export const answers: ServerModule['answers'] = {
  c_1111(player, id, count, indexs, counts) {
    const use = uses.get(items.get(id)?.useType ?? 0);
    const chosen = counts.reduce((sum, times) => sum + Math.max(0, times), 0);
    const valid = use?.open === CHOICE ? chosen === count : count > 0;
    if (!use || !valid || !give(player, id, -count, Reason.use)) return;
    costs(use.getParam).forEach(({ key, value }, at) => {
      const times = use.open === CHOICE ? (counts[indexs.indexOf(at)] ?? 0) : count;
      if (times > 0) give(player, key, value * times, Reason.use);
    });
  },

  c_1132(player, id, count) {
    const [price] = items.get(id)?.price ?? [];
    if (price && count > 0 && give(player, price.key, -price.value * count, Reason.buy)) {
      give(player, id, count, Reason.buy);
    }
  },
};
