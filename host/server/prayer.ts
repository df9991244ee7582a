/*
 * Trades prayers for gold and rewards the player for reaching a number of them. A daily count sets
 * the price and the limit, while the round's total lasts over days and opens the goals. A prayer
 * raises both counts, and the player's state is sent after each change.
 */
import { Module } from '#core/jumps/modules';
import { BASE_PRAYERS } from '../content/prayer.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, grant, spend } from './bag.ts';
import { roleOf, totalLevelOf } from './login.ts';

const prices = rowsOf('caseCow');
const goals = rowsById('caseCowReward');

const FREE_PRAYERS = 1;
/** Critical prayers: the chance, and the factor of the gold in hundredths. */
const CRITS = [
  [0.05, 500],
  [0.2, 200],
] as const;

interface Round {
  total: number;
  claimed: number[];
}
const roundOf = (player: Player): Round =>
  player.part('prayer', (isLateGame) => ({ total: isLateGame ? 17 : 0, claimed: isLateGame ? [1] : [] }));
const todayOf = (player: Player) => player.daily('prayer', () => ({ prayers: 0, free: FREE_PRAYERS }));

/**
 * The number of price rows caps the limit, so `prices[today.prayers]` exists for each prayer that
 * passes the check.
 */
const allowedTo = (player: Player): number => Math.min(prices.length, BASE_PRAYERS + roleOf(player).vipLv);
/**
 * Only the level's last three digits count: level 1234 gives 20,000 + 2000 * 234 = 488,000.
 */
const goldFor = (player: Player): number => 20_000 + 2000 * (totalLevelOf(player) % 1000);

function send(player: Player): void {
  const { prayers, free } = todayOf(player);
  player.send(4318, {
    prayNum: prayers,
    maxNum: allowedTo(player),
    remainFree: free,
    nextReward: goldFor(player),
    ...roundOf(player),
  });
}

function critOf(): number {
  const luck = Math.random();
  // One roll serves both chances, so the smaller one must come first. A luck of 0.03 gives 500 and
  // 0.1 gives 200, which leaves 200 a real chance of 15%.
  return CRITS.find(([chance]) => luck < chance)?.[1] ?? 100;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay(player) {
    const round = roundOf(player);
    // A round starts again only when all its goals are claimed; otherwise its total carries over
    // to the new day.
    if (round.claimed.length === goals.size) Object.assign(round, { total: 0, claimed: [] });
    send(player);
  },
  levelChanged: send,
  vipRaised: send,
};

export const answers: ServerModule['answers'] = {
  c_4317(player) {
    const today = todayOf(player);
    if (today.prayers >= allowedTo(player)) return;
    // A free prayer also raises `prayers` below, so it moves the player on to the next price row.
    if (today.free) today.free--;
    else if (!spend(player, prices[today.prayers]!.cost)) return;
    const crit = critOf();
    const gold = Math.round((goldFor(player) * crit) / 100);
    today.prayers++;
    roundOf(player).total++;
    grant(player, [{ key: 2, value: gold }]);
    send(player);
    player.send(4321, { gold, crit });
    countTask(player, Module.prayer);
  },
  c_4319(player, id) {
    const goal = goals.get(id);
    const round = roundOf(player);
    if (!goal || round.total < goal.num || round.claimed.includes(id)) return;
    round.claimed.push(id);
    award(player, goal.reward);
    send(player);
  },
};
