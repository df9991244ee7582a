/*
 * Lets the player climb a trial floor by floor, where a win raises the stored floor by one. The
 * last floor of a table row also sets `breakLevel`, which blocks the next fight until the player
 * claims that row's break reward. A daily reward depends on the highest floor cleared and has its
 * own claim flag for the day. The handlers change this state first and then send it whole, so the
 * client sees the outcome even when a request was turned down.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { type BraveTrialRow } from '#module/trial/tables';
import type { Player } from '../../Player.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { pairsIn } from '../../world/formulas.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { award } from '../bag.ts';
import { rankValues } from '../rank/rank.ts';

const TRIAL_RANK = 9;
const GROUP = 901;
const runs = rowsOf('braveTrial');
const monsters = rowsById('portMonster');
/** The hero's level that the defenders match. */
const DEFENDER_LEVEL = { base: 20, perLevel: 4 };
const PACK = { att: 0.35, hp: 2 };
const LEADER = { att: 0.6, hp: 2 };
const PACK_SIZE = 3;

/**
 * `breakLevel` is the floor whose break reward is still waiting, or 0 if there is none.
 */
const stateOf = (player: Player) =>
  player.part('goddessTrial', () => ({
    level: { new: 0, stocked: 8, late: 59 }[player.profile],
    breakLevel: 0,
    isFast: 0,
  }));
const todayOf = (player: Player) => player.daily('goddessTrial', () => ({ isClaimed: false }));
const rowOf = (level: number): BraveTrialRow | undefined =>
  runs.find(({ levels: [first, last] }) => level >= first && level <= last);

/** The number of floors that the player has cleared. */
export const clearedFloorsOf = (player: Player): number => stateOf(player).level;
rankValues[TRIAL_RANK] = clearedFloorsOf;

function send(player: Player): void {
  const state = stateOf(player);
  // The client gets 0 while no floor is cleared, 1 when the reward can be claimed and 2 once it is
  // claimed.
  const dayReward = todayOf(player).isClaimed ? 2 : Number(state.level > 0);
  player.send(2504, { ...state, dayReward });
}

/**
 * The last id of a row is for its boss, and the others take turns on the floors before. In a row
 * of floors 1 to 10 with four ids, floor 5 uses index 4 % 3 = 1 at strength 20 + 4 * 5 = 40, and
 * floor 10 uses the boss of index 3. A row of several floors therefore needs at least two ids.
 */
function defendersOf({ levels: [first, last], monsterIds }: BraveTrialRow, level: number) {
  const strength = DEFENDER_LEVEL.base + DEFENDER_LEVEL.perLevel * level;
  const rowAt = (i: number) => monsters.get(monsterIds[i]!)!;
  if (level === last) return [monsterOf(rowAt(monsterIds.length - 1).boss!, strength, LEADER)];
  const { monster } = rowAt((level - first) % (monsterIds.length - 1));
  return Array.from({ length: PACK_SIZE }, () => monsterOf(monster!, strength, PACK));
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_2502(player) {
    const state = stateOf(player);
    const level = state.level + 1;
    const row = rowOf(level);
    if (!row || state.breakLevel) return send(player);
    // Rewards grow with the floor: floor 9 gives 950 of item 3 and 9500 of item 2.
    startReport(player, {
      playType: Play.goddessTrial,
      group: GROUP,
      waves: [defendersOf(row, level)],
      rewards: `3:${500 + 50 * level},2:${5000 + 500 * level},1008:2`,
      ended(win) {
        if (!win) return;
        // The floor is the one fixed when the fight began, not an increment, so a repeated call
        // could not skip a floor.
        state.level = level;
        if (level === row.levels[1]) state.breakLevel = level;
        countTask(player, Module.goddessTrial);
        send(player);
      },
      result: (win, rewards) => player.send(2509, { win: Number(win), rewards }),
    });
  },
  c_2503: (player) => endReport(player, Play.goddessTrial),
  c_2505(player) {
    const state = stateOf(player);
    const level = state.breakLevel;
    if (level) {
      // Cleared before the award, so a second request finds nothing to claim, and the next floor
      // opens.
      state.breakLevel = 0;
      const { breakReward } = rowOf(level)!;
      award(player, pairsIn(breakReward, { BRAVE_LEVEL: level }));
    }
    send(player);
  },
  c_2508(player, on) {
    stateOf(player).isFast = on ? 1 : 0;
    send(player);
  },
  c_2510(player) {
    const { level } = stateOf(player);
    const today = todayOf(player);
    if (level && !today.isClaimed) {
      // The flag is set before the award, and a player without a cleared floor doesn't use up the
      // day's claim.
      today.isClaimed = true;
      const { freeReward } = rowOf(level)!;
      award(player, pairsIn(freeReward, { BRAVE_LEVEL: level }));
    }
    send(player);
  },
};
