/*
 * Runs a player's advancement through stages, which he pays for with points. Points come from
 * using items or from giving up levels, both limited per day, and c_5305 spends them once the
 * level and the condition of the current stage are met. The table row of the current stage drives
 * it all: its cost, its lowest level, its task and its passive skills.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { LifeInfo } from '#protocol/life';
import type { AdvancedRow } from '#module/life/tables';
import { LAST_STAGE, POINT_ITEMS, tables, TRADES } from '../content/life.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { countTask } from '../world/tasks.ts';
import { grant, spend, stock } from './bag.ts';
import { roleOf } from './login.ts';
import { passiveAt, passiveSources, sendAttributes, setLevel, testSetters } from './player.ts';
import { skillLevelOf } from './skill.ts';

const stateOf = (player: Player) =>
  player.part('life', (isLateGame) => {
    // The stock is the first point item, for the player to turn into points through c_5307.
    stock(player, { key: POINT_ITEMS[0].itemId, value: 3 });
    return { points: isLateGame ? 2400 : 0, doneTask: 0 };
  });
const todayOf = (player: Player) => player.daily('life', () => ({ trades: 0, uses: [0, 0] }));
const rowOf = (player: Player): AdvancedRow => tables.advanced[roleOf(player).reinStage]!;

passiveSources.push((player) =>
  (rowOf(player).addSkill ?? []).map(({ key, value }) => passiveAt(key, value)),
);

function infoOf(player: Player): LifeInfo {
  const { points, doneTask } = stateOf(player);
  const { trades, uses } = todayOf(player);
  const { reinStage } = roleOf(player);
  return {
    reinStage,
    reinPoint: points,
    times: trades,
    aItemUseTimes: uses[0]!,
    bItemUseTimes: uses[1]!,
    doneTask,
  };
}
const send = (player: Player): void => player.send(5301, { info: infoOf(player) });

function gain(player: Player, points: number): void {
  stateOf(player).points += points;
  player.send(5303, { info: infoOf(player) });
}

/**
 * A condition is either a task or skill levels. In param, '$' separates alternatives, and within
 * one alternative every skill must reach its level: 'a:3,b:2$c:5' means a at 3 and b at 2, or else
 * c at 5.
 */
function meetsCondition(player: Player, { condition, task, param = '' }: AdvancedRow): boolean {
  if (!condition) return true;
  if (task) return stateOf(player).doneTask === task.id;
  return param
    .split('$')
    .some((all) => costs(all).every(({ key, value }) => skillLevelOf(player, key) >= value));
}

/**
 * The stage is stored first, because the info and the passive skills behind the attributes are
 * read from it. Listeners of levelChanged are told although the level itself stays the same.
 */
function setStage(player: Player, stage: number, answer: 5301 | 5302): void {
  roleOf(player).reinStage = stage;
  player.send(answer, { info: infoOf(player) });
  sendAttributes(player);
  player.tell('levelChanged', roleOf(player).level);
}
// A missing or NaN stage becomes 0, and others are clamped to 0 to LAST_STAGE.
testSetters.stage = (player, stage) => setStage(player, Math.min(Math.max(stage || 0, 0), LAST_STAGE), 5301);

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_5305(player) {
    const [state, row] = [stateOf(player), rowOf(player)];
    // A row without a cost can't be left, as no number of points reaches Infinity.
    const need = row.cost?.[0]?.value ?? Infinity;
    if (state.points < need || roleOf(player).level < row.lowLevel || !meetsCondition(player, row)) return;
    state.points -= need;
    setStage(player, row.level + 1, 5302);
    countTask(player, Module.lifeTree);
  },

  c_5306(player, itemId, count) {
    const price = tables.item.find(({ id }) => id === itemId)?.price;
    if (price && spend(player, price, count)) grant(player, { key: itemId, value: count });
  },

  c_5307(player, itemId, count) {
    const at = POINT_ITEMS.findIndex((one) => one.itemId === itemId);
    const [item, { uses }] = [POINT_ITEMS[at], todayOf(player)];
    // An unknown item gives index -1 and stops at the first test. Spending stands last, so nothing
    // is taken when the limit refuses: with a limit of 5 and 3 used, 2 more pass and 3 do not.
    if (!item || uses[at]! + count > item.limit || !spend(player, itemId, count)) return;
    uses[at]! += count;
    gain(player, item.points * count);
  },

  c_5308(player, taskId) {
    if (rowOf(player).task?.id === taskId) stateOf(player).doneTask = taskId;
    send(player);
  },

  c_5310(player) {
    const [today, { level }] = [todayOf(player), roleOf(player)];
    // The level must be above the stage's lowest, so that giving one up never drops the player
    // below it.
    if (today.trades >= TRADES || level <= rowOf(player).lowLevel) return;
    today.trades++;
    setLevel(player, level - 1);
    // Uses the level read before the change: going from 90 to 89 pays the Adexp of upgrade row 89.
    gain(player, tables.upgrade[level - 1]?.Adexp ?? 0);
  },
};
