import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Deal, REFRESHED, Shop, type ShopRow, SUPREME_SHARE } from '#module/shop/tables';
import type { ShopInfo } from '#protocol/shop';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR, SECOND } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { hasMonthCard, hasSupremeCard } from './vip/cards.ts';

const rows = rowsOf('shop');
const shops = rowsById('shopType');
const vouchers = rowsById('shopVolume');
const types = [...new Set(rows.map(({ type }) => type))];
const shelfOf = (type: number): ShopRow[] => rows.filter((row) => row.type === type);

const SLOTS = 6;
const DISCOUNTS = [0, 80, 50, 0, 70, 90, 30];
const MYSTERY_LASTS = 2 * HOUR;

/** Activities add a function that uses one of their free refreshes of the mystery shop, if any is left. */
export const extraRefreshes: ((player: Player) => boolean)[] = [];

// ---- purchases that count against limits ----

type Tally = Map<string, { count: number; until: number }>;

/** When the event to which a shop belongs ends, by the shop's type. Then the limits for that period begin anew. */
export const periodEnds: Record<number, () => number> = {};

function periodEnd({ type, dealType }: ShopRow): number {
  if (dealType === Deal.ever) return Infinity;
  if (dealType === Deal.period) return periodEnds[type]?.() ?? Infinity;
  return dealType === Deal.week ? clock.monday(1) : clock.midnight(1);
}

/** How often a row was bought by the player, by his guild and on the whole server. */
function countersOf(player: Player, row: ShopRow) {
  const counter = (tally: Tally, key: string) => {
    if ((tally.get(key)?.until ?? 0) <= clock.now) tally.set(key, { count: 0, until: periodEnd(row) });
    return tally.get(key)!;
  };
  const shared = player.world.part('shop', (): Tally => new Map());
  return {
    own: counter(stateOf(player).tally, `${row.id}`),
    guild: counter(shared, `${row.id} of ${roleOf(player).guild?.id}`),
    server: counter(shared, `${row.id}`),
  };
}

function infoOf(player: Player, row: ShopRow): ShopInfo {
  const { own, guild, server } = countersOf(player, row);
  const counts = { buyCount: own.count, famiyBuyCount: guild.count, serverBuyCount: server.count };
  return { id: row.id, index: 0, discount: 0, ...counts };
}

/** Sends a row's new counts to the buyer, and to all others whose stock the purchase has reduced, too. */
function sendCounts(buyer: Player, row: ShopRow): void {
  const { guild } = roleOf(buyer);
  const shares = (player: Player): boolean =>
    row.dealType === Deal.server ||
    (row.dealType === Deal.guild && !!guild && roleOf(player).guild === guild);
  for (const player of buyer.world.players.values()) {
    if (player === buyer || (player.connection && shares(player)))
      player.send(3503, { type: row.type, info: infoOf(player, row) });
  }
}

// ---- slots ----

/**
 * Functions that say whether an item has no use for the player any more. Shops with slots don't offer him such items,
 * and treasure hunts and eggs don't bring them.
 */
export const uselessGoods: ((player: Player, itemId: number) => boolean)[] = [];
export const isUseless = (player: Player, itemId: number): boolean =>
  uselessGoods.some((saysSo) => saysSo(player, itemId));
const isUseful = (player: Player, { item }: ShopRow): boolean =>
  !costs(item).every(({ key }) => isUseless(player, key));

const stateOf = (player: Player) =>
  player.part('shop', () => {
    stock(player, '1010:60,16001:2,16002:2,16003:1');
    return { tally: new Map() as Tally, drawn: new Map<number, { slots: ShopInfo[]; until: number }>() };
  });
const freeOf = (player: Player, type: number) =>
  player.daily(`shop ${type}`, () => ({ freeTime: 0, freeNum: 0 }));

const nextTimeOf = (type: number): number =>
  type === Shop.mystery ? clock.now - (clock.now % MYSTERY_LASTS) + MYSTERY_LASTS : clock.midnight(1);

function draw(player: Player, type: number): void {
  const { drawn } = stateOf(player);
  const pool = shelfOf(type).filter((row) => isUseful(player, row));
  // The first time, the slots have the first rows of the table; later they are random.
  const pick = (count: number, first: number): number =>
    drawn.has(type) ? Math.floor(Math.random() * count) : first;
  const slots = Array.from({ length: Math.min(SLOTS, pool.length) }, (_, index): ShopInfo => {
    const [row] = pool.splice(pick(pool.length, 0), 1);
    const isReduced = (type === Shop.mystery || type === Shop.relic) && !row!.appear;
    const discount = isReduced ? DISCOUNTS[pick(DISCOUNTS.length, index)]! : 0;
    return { id: row!.id, index, discount, buyCount: 0, famiyBuyCount: 0, serverBuyCount: 0 };
  });
  drawn.set(type, { slots, until: nextTimeOf(type) });
}

function sendShop(player: Player, type: number): void {
  const { drawn } = stateOf(player);
  if (REFRESHED.includes(type) && (drawn.get(type)?.until ?? 0) <= clock.now) draw(player, type);
  const counted = () =>
    shelfOf(type)
      .map((row) => infoOf(player, row))
      .filter(({ buyCount, serverBuyCount }) => buyCount || serverBuyCount);
  const infos = drawn.get(type)?.slots ?? counted();
  player.send(3505, { type, infos, nextTime: nextTimeOf(type), ...freeOf(player, type) });
}
const sendAll = (player: Player): void => types.forEach((type) => sendShop(player, type));

/** Pays for a refresh: with a free one if any is left, else with the shop's item, else with diamonds. */
function payRefresh(player: Player, type: number): boolean {
  const { freeTimes = 0, freeCD = 0, refreshItem, refreshGold = 0 } = shops.get(type) ?? {};
  const isMystery = type === Shop.mystery;
  if (isMystery && extraRefreshes.some((take) => take(player))) return true;
  const free = freeOf(player, type);
  if (free.freeNum < freeTimes && free.freeTime + freeCD * SECOND <= clock.now) {
    free.freeNum++;
    free.freeTime = clock.now;
    return true;
  }
  if (refreshItem && spend(player, `${refreshItem}:1`)) return true;
  const share = isMystery && hasSupremeCard(player) ? SUPREME_SHARE : 1;
  return spend(player, `1:${Math.ceil(refreshGold * share)}`);
}

// ---- buying ----

/** Takes the price and gives the goods; false if the player can't buy them. */
function sell(player: Player, row: ShopRow, count: number, discount: number, voucherId: number): boolean {
  const { vipLv, guild } = roleOf(player);
  if (count < 1 || vipLv < (row.vipLevel ?? 0) || (guild?.level ?? 0) < (row.guildLevel ?? 0)) return false;
  if (row.type === Shop.monthCard && !hasMonthCard(player)) return false;
  const { key, value } = row.price[0]!;
  const voucher = vouchers.get(voucherId);
  if (voucherId && !(voucher && row.type === Shop.mystery && value >= voucher.least)) return false;
  const due = Math.max(0, Math.ceil((value * (discount || 100)) / 100) * count - (voucher?.value ?? 0));
  if (!spend(player, `${key}:${due}${voucher ? `,${voucher.id}:1` : ''}`)) return false;
  award(player, row.item, count);
  countTask(player, Module.shop, count);
  return true;
}

function buySlot(player: Player, type: number, index: number, count: number, voucherId: number): void {
  const info = stateOf(player).drawn.get(type)?.slots[index];
  const row = rows.find(({ id }) => id === info?.id);
  if (!info || !row || info.buyCount || count > (row.limit || 1)) return;
  if (!sell(player, row, count, info.discount, voucherId)) return;
  info.buyCount = count;
  player.send(3503, { type, info });
}

function buyRow(player: Player, type: number, id: number, count: number, voucherId: number): void {
  const row = shelfOf(type).find((one) => one.id === id);
  if (!row) return;
  const { own, guild, server } = countersOf(player, row);
  const bought = row.dealType === Deal.server ? server : row.dealType === Deal.guild ? guild : own;
  const fits = !row.limit || bought.count + count <= row.limit;
  if (fits && sell(player, row, count, 0, voucherId))
    for (const counter of [own, guild, server]) counter.count += count;
  // Also sent after a refusal, as other players may have bought the rest.
  sendCounts(player, row);
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = { newDay: sendAll, guildChanged: sendAll };

export const answers: ServerModule['answers'] = {
  c_3500: sendShop,
  c_3504(player, type) {
    if (!REFRESHED.includes(type)) return;
    if (payRefresh(player, type)) draw(player, type);
    else refuse(player, NO_DIAMONDS);
    sendShop(player, type);
  },
  c_3506: (player, type, ...order) => (REFRESHED.includes(type) ? buySlot : buyRow)(player, type, ...order),
};
