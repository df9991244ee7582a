/*
 * Runs the goddess summons: it takes payment, draws rewards, keeps wishes and sends the results. A
 * player's state holds one record for each pool plus a wish board, while the lists of lucky
 * summons are shared by the whole server. A request for a summons runs through pay, draw and
 * grant, then updates both kinds of records and ends with the full state going back to the client.
 * The board advances with summons from the high pool, and a finished board can be replaced by a
 * new one of the player's choice.
 */
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import { Means } from '#module/summon/tables';
import type { GoddessLotteryInfo, LotteryRecord } from '#protocol/summon';
import { PACT } from '../content/goddess.ts';
import { GIFT } from '../content/novice.ts';
import { NO_MEANS, WHOLE_IN } from '../content/summon.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask, doneEver } from '../world/tasks.ts';
import type { World } from '../world/World.ts';
import { award, bonusOf, grant, spend, stock } from './bag.ts';
import { refuse, sayInGuild } from './chat.ts';
import { roleOf } from './login.ts';

const lotteries = rowsById('goddessLottery');
const rates = rowsOf('goddessRate');
const poolWishes = rowsById('wishGoddess');
const boardWishes = rowsById('wishList');
const qualities = rowsById('wishOpen');
const [COMMON, HIGH] = [1, 2];
/**
 * Caps both the player's own records in a pool and the server-wide list of lucky summons.
 */
const RECORDS = 30;
/** A pool's daily limit is the global constant with this id plus that of the pool. */
const LIMITS = 7009;
const SLOTS = 6;
/** After this number of summons from the high pool, the player gets the next goddess of the wish board. */
const CALLS_A_SLOT = 20;

/**
 * Gives undefined for an empty list, because index 0 doesn't exist there.
 */
const anyOf = <T>(list: readonly T[]): T | undefined => list[Math.floor(Math.random() * list.length)];

/**
 * The pools are keyed by the lottery's id, which is also the type that requests name. Handlers
 * change these objects in place.
 */
const stateOf = (player: Player) =>
  player.part('summon', (isLateGame) => {
    stock(player, '3351:12,3352:10');
    const infos = [...lotteries.values()].map(({ id: type, freeCd }): GoddessLotteryInfo => ({
      type,
      freeCount: freeCd ? 1 : 0,
      lastTime: 0,
      limitCount: 0,
      count: isLateGame && type === HIGH ? 35 : 0,
      select: [],
      onecCount: 0,
      tenCount: 0,
      records: [],
      rewardCount: 0,
    }));
    // `takeIndex` holds positions in `wishes`, not wish ids. The late-game board has position 0
    // left and 5 calls to go, so the fifth summons from the high pool gives the goddess of wish
    // 10.
    const board = {
      group: 1,
      wishes: [10, 5, 6, 1, 4, 7],
      takeIndex: isLateGame ? [1, 2, 3, 4, 5] : [],
      callsLeft: isLateGame ? 5 : CALLS_A_SLOT,
    };
    return { pools: new Map(infos.map((info) => [info.type, info])), board };
  });
type Board = ReturnType<typeof stateOf>['board'];

/** What robots have summoned before the first player comes: item and number. */
const ROBOTS_LUCK = [
  [3305, 1],
  [3309, 1],
  [3327, 5],
] as const;
/** The lucky summons of the whole server, by pool, the latest last. */
const luckOf = (world: World): ReadonlyMap<number, LotteryRecord[]> =>
  world.part('summon', () => {
    const ofRobots = ROBOTS_LUCK.map(([itemId, count], i) => ({
      player: world.locals[i]!.name,
      itemId,
      count,
    }));
    // Every pool gets a copy of the array, since a summons pushes into the list of its own pool.
    return new Map([...lotteries.keys()].map((pool) => [pool, [...ofRobots]]));
  });

function renewFreeCall(info: GoddessLotteryInfo): void {
  const cd = lotteries.get(info.type)!.freeCd ?? 0;
  // The free summons doesn't pile up: it is renewed only at zero, and to one. A pool without
  // `freeCd` never gets one.
  if (cd && !info.freeCount && clock.now >= info.lastTime + cd * SECOND) info.freeCount = 1;
}

function send(player: Player): void {
  const { pools, board } = stateOf(player);
  // The client must see a free summons that has come back since the last message, so the pools are
  // renewed before they are sent.
  pools.forEach(renewFreeCall);
  const luck = luckOf(player.world);
  player.send(9959, board);
  player.send(9951, {
    recordCommon: luck.get(COMMON)!,
    recordExpert: luck.get(HIGH)!,
    goddessLotteryInfos: [...pools.values()],
  });
}

/** The next goddess of the wish board, if this summons gives her. */
function takeSlot(board: Board): number | undefined {
  // Picks among the positions that haven't been given yet.
  const slot = anyOf([...board.wishes.keys()].filter((index) => !board.takeIndex.includes(index)));
  // The order matters: with a full board the test stops before the counter, so `callsLeft` stays
  // at 20 for the next board. Otherwise the count falls by one, and the summons that brings it to
  // 0 gives the goddess.
  if (slot === undefined || --board.callsLeft > 0) return undefined;
  board.takeIndex.push(slot);
  board.callsLeft = CALLS_A_SLOT;
  return boardWishes.get(board.wishes[slot]!)!.goddess;
}

/** Draws a reward. The last one of ten is always a goddess; if the player has a wish for her quality, it is that one. */
function draw(
  { type, select }: GoddessLotteryInfo,
  board: Board,
  isLast: boolean,
  known: readonly number[],
): BonusData {
  // The pool is tested first, so that summons from other pools don't lower the board's counter. A
  // goddess from the board replaces the normal draw altogether.
  const taken = type === HIGH && takeSlot(board);
  if (taken) return bonusOf(`${PACT + taken}:1`)[0]!;
  const preview = isLast || Math.random() < 1 / WHOLE_IN ? 1 : 2;
  // Rows of a later opening day are left out, and so are the goddesses in `known`. At least one
  // row must remain for each pool and preview, or the draw throws.
  const rows = rates.filter(
    (row) =>
      row.type === type &&
      row.preview === preview &&
      (row.openDay ?? 0) <= clock.day &&
      !known.includes(bonusOf(row.reward)[0]!.id - PACT),
  );
  const [drawn] = bonusOf(anyOf(rows)!.reward);
  // Wishes count by quality: the first selected goddess of the drawn one's quality takes her
  // place. Without such a wish the drawn reward stays.
  const wish = select
    .map((id) => poolWishes.get(id)!.goddess)
    .find((id) => qualityOf(id) === qualityOf(drawn!.id - PACT));
  return preview === 1 && wish ? { ...drawn!, id: PACT + wish } : drawn!;
}
const goddesses = rowsById('goddess');
const qualityOf = (goddessId = 0): number => goddesses.get(goddessId)?.quality ?? 0;

/** Pays with a free summons, else with tickets, else with diamonds, but with nothing dearer than the player has agreed to. */
function pay(player: Player, info: GoddessLotteryInfo, count: number, means: number): boolean {
  const row = lotteries.get(info.type)!;
  renewFreeCall(info);
  // At most one summons is free at a time, so ten at once never pass here. A free summons restarts
  // the cooldown and doesn't count toward the daily limit.
  if (info.freeCount >= count) {
    info.freeCount -= count;
    info.lastTime = clock.now;
    return true;
  }
  // A pool without a limit constant has no limit, since a comparison with NaN is false.
  if (means < Means.tickets || info.limitCount >= Number(rowsById('common').get(LIMITS + info.type)?.value))
    return false;
  const [tickets, price] =
    count === 1 ? [row.costItem, row.costDiamond1] : [row.costItem10, row.costDiamond10];
  // Diamonds are tried only after the tickets have failed, and `extra` is granted only for a
  // payment in diamonds, once per summons.
  if (!spend(player, tickets)) {
    if (means < Means.diamonds || !price || !spend(player, price)) return false;
    grant(player, row.extra, count);
  }
  info.limitCount += count;
  return true;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay(player) {
    // The free summons isn't touched here, as it follows its own cooldown and not the day.
    for (const info of stateOf(player).pools.values()) info.limitCount = 0;
    send(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_9950: send,

  c_9952(player, pool, count, means) {
    const { pools, board } = stateOf(player);
    const info = pools.get(pool);
    if (!info || (count !== 1 && count !== 10)) return;
    if (!pay(player, info, count, means)) {
      send(player);
      return refuse(player, NO_MEANS);
    }
    info.count += count;
    info[count === 1 ? 'onecCount' : 'tenCount']++;
    // The first summons gives another goddess than the story and the gift for new accounts.
    const isFirst = !doneEver(player, Module.summon) && roleOf(player).goddessId > 0;
    const known = isFirst ? [roleOf(player).goddessId, GIFT.goddessId] : [];
    // Index 9 exists only in a summons of ten. A first summons also has a sure goddess at index 0,
    // even when it is a single one.
    const bonus = Array.from({ length: count }, (_, i) =>
      draw(info, board, i === 9 || (isFirst && !i), known),
    );
    grant(player, bonus);
    const { name } = roleOf(player);
    const records = bonus.map(({ id, count: number }) => ({ player: name, itemId: id, count: number }));
    info.records = [...info.records!, ...records].slice(-RECORDS);
    const lucky = records.filter(({ itemId }) => goddesses.has(itemId - PACT));
    const ofAll = luckOf(player.world).get(pool)!;
    ofAll.push(...lucky);
    // Drops the oldest entries: with 33 in the list, the first 3 go. A negative count removes
    // nothing.
    ofAll.splice(0, ofAll.length - RECORDS);
    // Only the limited summon gives points.
    player.send(9953, { lotteryType: pool, costType: count === 1 ? 1 : 2, bonus, score: 0 });
    send(player);
    // The other players' view changes only through the shared list, so a summons without luck
    // isn't sent to them.
    if (lucky.length)
      for (const other of player.world.players.values())
        if (other !== player && other.connection) send(other);
    countTask(player, Module.summon, count);
  },

  c_9954(player, pool, wishes) {
    const info = stateOf(player).pools.get(pool);
    const isOpen = (id: number): boolean => {
      const row = poolWishes.get(id);
      // A wish must belong to this pool, and the player must have made enough summons there for
      // the goddess's quality.
      return row?.type === pool && info!.count >= qualities.get(qualityOf(row.goddess))!.count;
    };
    if (info) info.select = wishes.filter(isOpen);
    send(player);
  },
  c_9955(player, pool, wishes) {
    const info = stateOf(player).pools.get(pool);
    if (info) info.select = info.select.filter((id) => !wishes.includes(id));
    send(player);
  },

  c_9956(player, pool) {
    const info = stateOf(player).pools.get(pool);
    const { reward, rewardEvery = Infinity } = lotteries.get(pool) ?? {};
    // Each request takes one reward. If one comes every 50 summons and one has been taken, the
    // next needs 100. The default of Infinity keeps a pool without this setting from ever paying.
    if (info && info.count >= (info.rewardCount + 1) * rewardEvery) {
      info.rewardCount++;
      award(player, reward);
    }
    send(player);
  },

  c_9960(player, wishes) {
    const { board } = stateOf(player);
    // Repeated and unknown ids drop out here, so such a request falls short of six rows and is
    // refused below.
    const rows = [...new Set(wishes)].flatMap((id) => boardWishes.get(id) ?? []);
    const fits = rows.every(
      ({ quality, leastround }) =>
        leastround <= board.group &&
        rows.filter((row) => row.quality === quality).length <= qualities.get(quality)!.most,
    );
    // A new board needs all six goddesses of the old one to be given. `callsLeft` needs no reset,
    // because the last slot has already set it to 20.
    if (board.takeIndex.length === SLOTS && rows.length === SLOTS && fits) {
      Object.assign(board, { group: board.group + 1, wishes: rows.map(({ id }) => id), takeIndex: [] });
    }
    send(player);
  },

  c_9963: (player) => sayInGuild(player, '我刚刚召唤了女神，快来沾沾好运！'),
};
