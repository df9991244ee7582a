/*
 * Leads the player along a road of levels, each with its own goals. Progress is not stored but
 * read from the player's level, stage and past deeds whenever a record is made; only the current
 * level and the claimed goals are kept. Once each goal of the level is claimed, the level itself
 * can be claimed, which moves the player on and adds that level's weapon to his attributes.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { GoalType, type GrowUpTaskRow } from '#module/guide/tables';
import type { GrowthGoalInfo } from '#protocol/guide';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn } from '../../world/formulas.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask, doneEver } from '../../world/tasks.ts';
import { award } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { attributeSources, sendAttributes, testSetters } from '../player.ts';
import { stageOf } from '../stage/stage.ts';

const LATE_LEVEL = 5;
const [RUNNING, REACHED, CLAIMED] = [1, 2, 3];
const weapons = rowsOf('growUp');
const rewards = rowsById('growUpReward');
const goals = rowsOf('growUpTask');

/**
 * The level is the one being worked on, starting at 1, so growthOf gives 0 for a new player.
 */
const stateOf = (player: Player) =>
  player.part('growth', (isLateGame) => ({ level: isLateGame ? LATE_LEVEL : 1, claimed: new Set<number>() }));
/** The last level of the road that the player has finished. */
export const growthOf = (player: Player): number => stateOf(player).level - 1;
const goalsOf = (player: Player): GrowUpTaskRow[] =>
  goals.filter(({ level }) => level === stateOf(player).level);

/**
 * The stage the player is at is not finished yet, hence one less. Other goals count deeds of the
 * first module listed.
 */
function countOf(player: Player, { type, moduleID }: GrowUpTaskRow): number {
  if (type === GoalType.level) return totalLevelOf(player);
  return type === GoalType.stage ? stageOf(player) - 1 : doneEver(player, moduleID[0]?.key ?? 0);
}
function recordOf(player: Player, goal: GrowUpTaskRow): GrowthGoalInfo {
  // Capped at the need, so 7 deeds for a goal of 5 show as 5.
  const progress = Math.min(goal.need, countOf(player, goal));
  // Claimed is tested first, as a claimed goal has normally also reached its need.
  const status = stateOf(player).claimed.has(goal.id) ? CLAIMED : progress >= goal.need ? REACHED : RUNNING;
  return { id: goal.id, progress, status };
}
const recordsOf = (player: Player): GrowthGoalInfo[] => goalsOf(player).map((goal) => recordOf(player, goal));

const sendLevel = (player: Player): void =>
  player.send(6801, { level: stateOf(player).level, goals: recordsOf(player) });
const sendGoals = (player: Player): void => player.send(6802, { goals: recordsOf(player) });

testSetters.growth = (player, finished) => {
  // Takes the number of finished levels: 2 puts the player on level 3. Anything that isn't a
  // number counts as 0, and with 10 weapons 99 is cut to 9, giving level 10.
  stateOf(player).level = Math.min(Math.max(finished || 0, 0), weapons.length - 1) + 1;
  sendLevel(player);
  sendAttributes(player);
};

// Only finished levels give their weapon's attributes: on level 3, those of levels 1 and 2.
attributeSources.push((player) =>
  attributesIn(
    weapons.filter(({ level }) => level < stateOf(player).level).flatMap(({ prop }) => costs(prop)),
  ),
);

export const entered: ServerModule['entered'] = sendLevel;

export const hears: ServerModule['hears'] = {
  levelChanged: sendGoals,
  task(player, deed) {
    // Deeds that no current goal counts cause no message.
    if (goalsOf(player).some(({ moduleID }) => moduleID[0]?.key === deed)) sendGoals(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_6803(player, id) {
    const goal = goalsOf(player).find((row) => row.id === id);
    // A second claim finds the goal claimed and gives nothing, but the goals are sent again all
    // the same.
    if (goal && recordOf(player, goal).status === REACHED) {
      stateOf(player).claimed.add(id);
      award(player, goal.reward);
    }
    sendGoals(player);
  },

  c_6804(player, level) {
    const state = stateOf(player);
    const row = rewards.get(level);
    // The level asked for must be the current one, so a repeated request fails once the level has
    // risen. The row must exist too, since a level without goals would pass the last test.
    if (!row || level !== state.level || recordsOf(player).some(({ status }) => status !== CLAIMED)) return;
    // Raised before the messages below, so that the attributes include the weapon just won and the
    // client gets the next level's goals.
    state.level++;
    award(player, row.reward);
    sendAttributes(player);
    sendLevel(player);
    countTask(player, Module.growthGoals);
  },
};
