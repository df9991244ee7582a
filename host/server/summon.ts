import type { BonusData } from '#protocol/item';
import type { GoddessLotteryInfo, LotteryRecord } from '#protocol/summon';
import { tables } from '../content/summon.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { countTask } from '../world/tasks.ts';
import { countOf, give, stock } from './bag.ts';
import { roleOf } from './login.ts';
import { Reason } from './player.ts';

const { goddessLottery = [], goddessRate = [], wishGoddess = [] } = tables!;
const HIGH = 2;
const RECORDS = 30;
/** The pact of a goddess: her id beyond this. */
const PACT = 3300;

const MODULE = 161;
const TICKETS = '3351:12,3352:10';

type Pools = Map<number, GoddessLotteryInfo>;
const poolsOf = (player: Player): Pools =>
  player.part('summon', () => {
    stock(player, TICKETS);
    return new Map(
      goddessLottery.map(({ id, freeCd }): [number, GoddessLotteryInfo] => [
        id,
        {
          type: id,
          freeCount: freeCd ? 1 : 0,
          lastTime: 0,
          limitCount: 0,
          count: 0,
          select: [],
          onecCount: 0,
          tenCount: 0,
          records: [],
        },
      ]),
    );
  });

/** What others have drawn: item and count. */
const luck = [
  [3305, 1],
  [3309, 1],
  [3327, 5],
] as const;

function sendPools(player: Player): void {
  const pools = poolsOf(player);
  for (const info of pools.values()) {
    const cd = goddessLottery.find(({ id }) => id === info.type)!.freeCd ?? 0;
    if (cd && !info.freeCount && clock.now >= info.lastTime + cd * 1000) info.freeCount = 1;
  }
  const others = luck.map(([itemId, count], i): LotteryRecord => ({
    player: player.world.locals[i]!.name,
    itemId,
    count,
  }));
  player.send(9951, { recordCommon: others, recordExpert: others, goddessLotteryInfos: [...pools.values()] });
}

/** One in eight is a goddess; the last of ten always is one, a chosen one where there are wishes. */
function draw({ type, select }: GoddessLotteryInfo, last: boolean): BonusData {
  const whole = last || Math.random() < 1 / 8;
  const rows = goddessRate.filter(
    (row) => row.type === type && !row.openDay && (row.preview === 1) === whole,
  );
  const row = rows[Math.floor(Math.random() * rows.length)]!;
  const [{ key, value } = { key: 0, value: 0 }] = row.reward;
  const wishes = wishGoddess.filter(({ id }) => select.includes(id));
  const wish = whole ? wishes[Math.floor(Math.random() * wishes.length)] : undefined;
  return { bType: 0, id: wish ? PACT + wish.goddess : key, count: value, extraParam: 0 };
}

export const entered: ServerModule['entered'] = sendPools;

export const answers: ServerModule['answers'] = {
  c_9950: sendPools,

  c_9952(player, pool, count) {
    const info = poolsOf(player).get(pool);
    const row = goddessLottery.find(({ id }) => id === pool);
    if (!info || !row || (count !== 1 && count !== 10)) return;
    const [ticket] = count === 1 ? row.costItem : row.costItem10;
    const [price] = (count === 1 ? row.costDiamond1 : row.costDiamond10) ?? [];
    const isFree = info.freeCount >= count;
    const paid = isFree ? undefined : countOf(player, ticket!.key) >= ticket!.value ? ticket : price;
    if (!isFree && !(paid && give(player, paid.key, -paid.value, Reason.buy))) return;
    if (isFree) {
      info.freeCount -= count;
      info.lastTime = clock.now;
    } else info.limitCount += count;
    info.count += count;
    if (count === 1) info.onecCount++;
    else info.tenCount++;
    const bonus = Array.from({ length: count }, (_, i) => draw(info, i === 9));
    for (const { id, count: number } of bonus) give(player, id, number);
    const { name } = roleOf(player);
    const records = bonus.map(({ id, count: number }) => ({ player: name, itemId: id, count: number }));
    info.records = [...info.records!, ...records].slice(-RECORDS);
    player.send(9953, { lotteryType: pool, costType: count === 1 ? 1 : 2, bonus, score: 10 * count });
    sendPools(player);
    countTask(player, MODULE, count);
  },

  c_9954(player, pool, wishes) {
    const info = poolsOf(player).get(pool);
    if (info && pool === HIGH) info.select = wishes.filter((id) => wishGoddess.some((row) => row.id === id));
    sendPools(player);
  },
  c_9955(player, pool, wishes) {
    const info = poolsOf(player).get(pool);
    if (info) info.select = info.select.filter((id) => !wishes.includes(id));
    sendPools(player);
  },
};
