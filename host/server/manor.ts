/*
 * Runs a player's manor: buildings yield goods over time, and goddesses at their posts raise the
 * yield. Which buildings stand follows from the player's total level, and which posts are open
 * from peerage, purchases and the goddesses already there. Both ways of harvesting, claiming the
 * accumulated time and taking a fixed time at once, end in `harvest`. The answers change the
 * stored state and then call `send`, which gives the client the whole manor again.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { costs, type KVData } from '#core/items/costs';
import { HALL, ManorConstant } from '#module/manor/tables';
import { bonusOf as bonusIn, exactYieldOf, priceOf, wholeOf } from '#module/manor/yields';
import { Refusal } from '../content/guildTables.ts';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR, SECOND } from '../world/clock.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { errandSources, goddessesOf } from './goddess.ts';
import { isTravelling } from './goddessTravel.ts';
import { hasOpened } from './guide/guide.ts';
import { totalLevelOf } from './login.ts';
import { peerageOf } from './nobility.ts';

const buildings = rowsOf('manorbuild');
const posts = rowsOf('manorpost');
const bonuses = rowsOf('manorbonus');
const incomes = rowsOf('manorpeerage');
const goddesses = rowsById('goddess');

const FREE_A_DAY = 1;

const keyOf = (jzid: number, kwid: number): string => `${jzid} ${kwid}`;
/** A late-game player begins with a full yield and two goddesses at work. */
const manorOf = (player: Player) =>
  player.part('manor', (isLateGame) => ({
    startTime: clock.now - (isLateGame ? 12 * HOUR : 0),
    allCount: isLateGame ? 3 : 0,
    /** By item, the fraction that the harvests so far have left over. */
    fractions: new Map<number, number>(),
    bought: new Set<string>(),
    /** The goddess at each post. */
    sent: new Map<string, number>(
      isLateGame
        ? [
            [keyOf(1, 1), 10],
            [keyOf(2, 1), 1],
          ]
        : [],
    ),
  }));
errandSources.push((player) => [...manorOf(player).sent.values()]);
const todayOf = (player: Player) => player.daily('manor', () => ({ free: FREE_A_DAY, paid: 0 }));

/**
 * An empty list of conditions counts as fulfilled, so a building without any stands from the
 * start.
 */
const fulfils = (player: Player, open: readonly KVData[]): boolean =>
  open.every(({ value }) => totalLevelOf(player) >= Number(value));
const builtBy = (player: Player) => buildings.filter(({ open }) => fulfils(player, open));

function isPostOpen(player: Player, jzid: number, kwid: number): boolean {
  const row = posts.find((post) => post.jzid === jzid && post.kwid === kwid);
  const isBuilt = builtBy(player).some(({ id }) => id === jzid);
  const { bought, sent } = manorOf(player);
  const place = keyOf(jzid, kwid);
  // A goddess keeps her post when the player's merits sink below the peerage for it. He can still call her back.
  return !!row && isBuilt && (peerageOf(player).level >= row.need || bought.has(place) || sent.has(place));
}

/**
 * Besides sending, this moves `startTime` while the manor is closed. Once it has opened, the time
 * counts from the last call before that, and the client gets 0 until then.
 */
function send(player: Player): void {
  const manor = manorOf(player);
  const isOpen = hasOpened(player, Module.manor);
  // Nothing accumulates before the manor opens.
  if (!isOpen) manor.startTime = clock.now;
  const { free, paid } = todayOf(player);
  const standing = builtBy(player).map(({ id }) => ({
    id,
    dispatchPositionVos: posts
      .filter(({ jzid, kwid }) => jzid === id && isPostOpen(player, jzid, kwid))
      .map(({ kwid }) => ({ id: kwid, goddessConfigId: manor.sent.get(keyOf(id, kwid)) ?? 0 })),
  }));
  player.send(11_650, {
    buildings: standing,
    startTime: isOpen ? manor.startTime : 0,
    freeCount: free,
    buyCount: paid,
    allCount: manor.allCount,
  });
}

/** The bonus of a building's goddesses, and how many seconds longer they let the yield accumulate. */
function workOf(player: Player, jzid: number): { add: number; time: number } {
  const sum = { add: 0, time: 0 };
  for (const [place, id] of manorOf(player).sent) {
    // The space behind the number matters: without it, building 1 would also match the posts of
    // building 10. A goddess whom the player doesn't have counts as level 0.
    const row =
      place.startsWith(`${jzid} `) && bonusIn(bonuses, jzid, goddessesOf(player).get(id)?.level ?? 0);
    if (!row) continue;
    sum.add += row.add;
    sum.time += row.time;
  }
  return sum;
}

/**
 * Grants the yield of this many seconds. It touches neither `startTime` nor the counters, which
 * are left to the two answers that call it.
 */
function harvest(player: Player, seconds: number): void {
  const hall = workOf(player, HALL).add;
  const yields = builtBy(player).map(({ id, reward }) => ({
    reward,
    bonus: hall + (id === HALL ? 0 : workOf(player, id).add),
  }));
  const income = incomes.find(({ level }) => level === peerageOf(player).level);
  const { fractions } = manorOf(player);
  // The income of the peerage is a further yield without any bonus from goddesses. If no row fits
  // the player's peerage, it adds nothing.
  const all = exactYieldOf([...yields, { reward: income?.showreward ?? [], bonus: 0 }], seconds);
  const harvested = all.map(({ key, value }) => {
    // Fractions are carried over, so frequent small harvests lose nothing by rounding. With 2.6
    // now and 0.5 left from before, the sum is 3.1: the player gets 3, and 0.1 stays for the next
    // harvest.
    const sum = value + (fractions.get(key) ?? 0);
    fractions.set(key, sum - wholeOf(sum));
    return { key, value: wholeOf(sum) };
  });
  player.send(11_651, { rewards: grant(player, harvested) });
  countTask(player, Module.manor);
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  levelChanged: send,
  currencyChanged: (player, id) => void (id === 10 && send(player)),
};

export const answers: ServerModule['answers'] = {
  c_11653(player, goddessId, jzid, kwid) {
    const { sent } = manorOf(player);
    const row = posts.find((post) => post.jzid === jzid && post.kwid === kwid);
    const goddess = goddesses.get(goddessId);
    // A goddess who already has a post doesn't fit, not even for the same one, so she must be
    // called back before she can move.
    const fits =
      !!row &&
      !!goddess &&
      goddessesOf(player).has(goddessId) &&
      row.godType.split(',').includes(String(goddess.godType)) &&
      goddess.quality >= row.quality &&
      !isTravelling(player, goddessId) &&
      ![...sent.values()].includes(goddessId);
    if (isPostOpen(player, jzid, kwid)) {
      // Goddess id 0 empties the post. This is decided before `fits`, which concerns only a
      // goddess who is to be sent.
      if (!goddessId) sent.delete(keyOf(jzid, kwid));
      else if (fits) sent.set(keyOf(jzid, kwid), goddessId);
    }
    send(player);
  },
  c_11654(player) {
    const manor = manorOf(player);
    const today = todayOf(player);
    // The price depends on the harvests paid for today, not counting this one, and on the number
    // of goddesses at work.
    const price = priceOf(
      costs(constant(ManorConstant.prices)),
      today.paid,
      manor.sent.size * constantNumber(ManorConstant.perGoddess),
    );
    const isFree = today.free > 0;
    // The limit is checked before `spend`, so a refused player loses no diamonds. The counters
    // below change only after the payment has succeeded.
    if (!isFree && today.paid >= constantNumber(ManorConstant.mostPaid))
      return refuse(player, Refusal.usedUp);
    if (!isFree && !spend(player, price ? [price] : '')) return refuse(player, NO_DIAMONDS);
    if (isFree) today.free--;
    else today.paid++;
    // The player's first harvest at once has its own length, so `allCount` must be read before it
    // is raised. A late-game player begins with 3 and gets the usual length. `startTime` stays, so
    // the normal yield goes on accumulating.
    harvest(player, constantNumber(manor.allCount ? ManorConstant.atOnce : ManorConstant.firstAtOnce));
    manor.allCount++;
    send(player);
  },
  c_11655(player, jzid, kwid) {
    const price = posts.find((post) => post.jzid === jzid && post.kwid === kwid)?.cost[0]?.value;
    // `spend` comes last, so a post that is already open or has no price costs nothing.
    if (price && !isPostOpen(player, jzid, kwid) && spend(player, `${Currency.diamond}:${price}`))
      manorOf(player).bought.add(keyOf(jzid, kwid));
    send(player);
  },
  c_11656(player) {
    const manor = manorOf(player);
    // Goddesses in the hall extend the time after which the yield stops growing. Those in other
    // buildings don't.
    const most = constantNumber(ManorConstant.full) + workOf(player, HALL).time;
    const seconds = Math.min(most, Math.floor((clock.now - manor.startTime) / SECOND));
    // The time is reset only after `seconds` was taken from it. A part of a second is dropped:
    // after 90.7 seconds, 90 are harvested and the count begins again at 0.
    manor.startTime = clock.now;
    harvest(player, seconds);
    send(player);
  },
};
