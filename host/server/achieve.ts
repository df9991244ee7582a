/*
 * Tracks a player's achievement tasks, the points they bring, and the level and stage rewards that
 * those points open. Deeds and hero levels move tasks from open to done, and claiming a task turns
 * it into items and points. The achievement level is computed from the points whenever it is
 * needed and feeds the player's attributes. The saved task list has the same order as the `active`
 * table, and `update` relies on this to pair them by index.
 */
import { Module } from '#core/jumps/modules';
import { type ActiveRewardRow, type ActiveRow, StageType, VIP_OF_STAGE } from '#module/achieve/tables';
import type { AchieveTaskInfo } from '#protocol/achieve';
import { tables } from '../content/achieve.ts';
import { OFFERED_GODDESSES } from '../content/novice.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { award, give } from './bag.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { rewardGoddess } from './goddess.ts';
import { totalLevelOf } from './login.ts';
import { attributeSources, sendAttributes } from './player.ts';
import { giveTitle } from './title.ts';
import { raiseVip } from './vip/vip.ts';

const { active = [], activeLevel = [], activeReward = [] } = tables!;
const POINTS = 12;
/** The `type` of tasks about the hero's level. */
const LEVEL_TASK = 5;
const [OPEN, DONE, CLAIMED] = [0, 1, 2];

interface State {
  point: number;
  rewardLevel: number;
  stages: number[];
  tasks: AchieveTaskInfo[];
}
/** A new player has done nothing. For others a third of the tasks is done, one is claimed, and the rest has begun. */
const stateOf = (player: Player): State =>
  player.part('achieve', (isLateGame) => {
    const tasks = active.map(({ id, need, type, moduleID }, i) => {
      if (player.profile === 'new') return { id, status: OPEN, progress: type === LEVEL_TASK ? 1 : 0 };
      const isLongDone = isLateGame && (type === LEVEL_TASK || moduleID === Module.stage);
      const status = i % 3 === 0 || isLongDone ? DONE : i === 4 ? CLAIMED : OPEN;
      // An open task starts at 40 percent of its need, rounded down, so a need of 12 begins at 4.
      // Level tasks get a fixed value instead.
      const begun = type === LEVEL_TASK ? 62 : Math.floor(need * 0.4);
      return { id, status, progress: status === OPEN ? begun : need };
    });
    const point = { new: 0, stocked: 70, late: 260 }[player.profile];
    return { point, rewardLevel: isLateGame ? 1 : 0, stages: [], tasks };
  });

/** Changes the tasks for which `change` returns new values, and sends them to the client. */
function update(
  player: Player,
  change: (row: ActiveRow, task: AchieveTaskInfo) => Partial<AchieveTaskInfo> | false,
): void {
  // The filter changes tasks as well as selecting them: `Object.assign` returns the task, which is
  // truthy, so it is kept for the message. A `false` from `change` leaves the task untouched and
  // unsent.
  const tasks = stateOf(player).tasks.filter((task, i) => {
    const news = change(active[i]!, task);
    return news && Object.assign(task, news);
  });
  if (tasks.length) player.send(6507, { tasks });
}
/**
 * Progress is capped at the need: with a need of 10, a progress of 13 is stored as 10 and the task
 * is done.
 */
const reached = ({ need }: ActiveRow, progress: number): Partial<AchieveTaskInfo> => ({
  progress: Math.min(need, progress),
  status: progress >= need ? DONE : OPEN,
});

/** Pays the reward of a stage. Returns false if the player had to choose a goddess and didn't. */
function payStage(player: Player, { type, titleId }: ActiveRewardRow, choice: number): boolean {
  if (type === StageType.goddess) {
    // A choice outside the offered list finds no goddess. The false returned then keeps the stage
    // unclaimed, so the player can ask again.
    const goddessId = OFFERED_GODDESSES[choice];
    if (goddessId) rewardGoddess(player, goddessId);
    return !!goddessId;
  }
  if (type === StageType.vip) raiseVip(player, VIP_OF_STAGE);
  else if (titleId) giveTitle(player, titleId);
  return true;
}

/**
 * Counts the thresholds reached: with 0, 100 and 300, a player with 150 points has level 2. The
 * rows must be in ascending order of `exp`, because the level also serves as a position in the
 * table.
 */
const levelOf = (player: Player): number =>
  activeLevel.filter(({ exp }) => exp <= stateOf(player).point).length;
// At level 0 the index is -1, which finds no row, so no `prop` is passed on.
attributeSources.push((player) => attributesIn(pairsIn(activeLevel[levelOf(player) - 1]?.prop)));

function sendLevel(player: Player): void {
  const { point, rewardLevel, stages } = stateOf(player);
  player.send(6509, { point, level: levelOf(player), rewardLevel, stages });
}
function sendAll(player: Player): void {
  sendLevel(player);
  player.send(6507, { tasks: stateOf(player).tasks });
}

function claimTask(player: Player, taskId: number): void {
  const state = stateOf(player);
  // Requiring a done task makes a second claim, or one that comes too early, end without effect.
  const task = state.tasks.find(({ id, status }) => id === taskId && status === DONE);
  if (!task) return;
  task.status = CLAIMED;
  // Has to be read before the points are added, or the rise in level that calls for new attributes
  // would go unnoticed.
  const levelBefore = levelOf(player);
  for (const { key, value } of active.find(({ id }) => id === taskId)!.reward) {
    // Points go into this state and not through `give`, as they are what the level and the stages
    // are measured by.
    if (key === POINTS) state.point += value;
    else give(player, key, value);
  }
  // The points go first: the client shows them only after the task's icon has flown.
  sendLevel(player);
  player.send(6507, { tasks: [task] });
  if (levelOf(player) > levelBefore) sendAttributes(player);
}

export const entered: ServerModule['entered'] = sendAll;

export const hears: ServerModule['hears'] = {
  task: (player, deed, times) =>
    update(player, (row, { status, progress }) => {
      // Open tasks alone advance; otherwise a deed could turn a claimed task back into a done one
      // and its reward could be claimed again.
      const counts = status === OPEN && row.type !== LEVEL_TASK && row.moduleID === deed;
      return counts && reached(row, progress + times);
    }),
  levelChanged: (player) =>
    update(
      player,
      (row, { status }) => status === OPEN && row.type === LEVEL_TASK && reached(row, totalLevelOf(player)),
    ),
  newDay(player) {
    // Finished tasks of the day before count, too.
    for (const { id, refresh } of active) if (refresh) claimTask(player, id);
    // Must follow the claims above, since it sets the daily tasks back to no progress and would
    // wipe out rewards still waiting.
    update(player, (row) => !!row.refresh && reached(row, 0));
  },
};

export const answers: ServerModule['answers'] = {
  c_6508: sendAll,
  c_6502: claimTask,
  c_6503(player, stageId, choice) {
    const { point, stages } = stateOf(player);
    const stage = activeReward.find(({ id }) => id === stageId);
    const isOpen = stage && point >= stage.exp && !stages.includes(stageId);
    // The stage is recorded only after `payStage` has succeeded. The level is sent in either case,
    // so the client also sees the true state after a refusal.
    if (isOpen && payStage(player, stage, choice)) stages.push(stageId);
    sendLevel(player);
  },
  c_6504(player, level) {
    const state = stateOf(player);
    const row = activeLevel[level - 1];
    // Level rewards are claimed strictly in order: after level 2 only level 3 is accepted. This
    // also rules out claiming one twice.
    if (level !== state.rewardLevel + 1 || !row || state.point < row.exp) return;
    state.rewardLevel = level;
    award(player, row.reward);
    sendLevel(player);
  },
};
