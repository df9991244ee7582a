/*
 * Runs a set of tasks with a limited time, whose points open the steps of a reward track. Progress
 * isn't stored here: infoOf works it out from the counted deeds each time, and the state only
 * keeps what has been claimed. The points lie in the bag, so claiming a task can make steps
 * claimable at once. When the time is over, claims by message are refused, and takeLeft collects
 * what was still open for the mail.
 */
import type { CostSource } from '#core/items/costs';
import { GENESIS_POINTS, type GenesisRewardRow, type GenesisTaskRow } from '#module/genesis/tables';
import type { GenesisTaskInfo } from '#protocol/genesis';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { doneEver } from '../world/tasks.ts';
import { countOf, grant } from './bag.ts';
import { mailLeftovers } from './mail.ts';

const tasks = rowsById('genesisTask');
const steps = rowsById('genesisReward');
const [OPEN, READY, CLAIMED] = [0, 1, 2];
/** From the first login on. The tasks open on about the fifth day, and their last steps take weeks. */
const DAYS = 30;
/** How often the late-game player has done each thing before. */
const EARLIER_DEEDS = 25;

/**
 * The function runs when the state is first made, so the mail for leftovers is arranged along with
 * it. takeLeft reads this same state, which is why it is handed over as a function and not called
 * here.
 */
const stateOf = (player: Player) =>
  player.part('genesis', (isLateGame) => {
    // The late-game player has claimed the first task of most chains, and the first step of the track.
    const claimed = isLateGame ? rowsOf('genesisTask').filter(({ tab, prepose }) => tab < 2 && !prepose) : [];
    const endTime = clock.midnight(DAYS);
    mailLeftovers(player, { title: '创世任务', end: endTime, take: () => takeLeft(player) });
    return {
      endTime,
      past: isLateGame ? EARLIER_DEEDS : 0,
      claimed: new Set(claimed.map(({ id }) => id)),
      rewardIds: isLateGame ? [1] : [],
    };
  });

function infoOf(player: Player, { id, moduleID, param3 }: GenesisTaskRow): GenesisTaskInfo {
  const { past, claimed } = stateOf(player);
  // Capped at the target, so the client never sees more than that. With a target of 30 and 25
  // earlier deeds, 3 new ones give 28 and the task stays open; 5 or more give 30 and it is ready.
  const progress = Math.min(param3, past + doneEver(player, moduleID));
  const status = claimed.has(id) ? CLAIMED : progress >= param3 ? READY : OPEN;
  return { id, status, progress };
}
const isPlayed = (player: Player): boolean => clock.now < stateOf(player).endTime;
/**
 * A task can show as ready while the one before it in the chain is unclaimed, so the status alone
 * isn't enough for a claim.
 */
const canClaimTask = (player: Player, row: GenesisTaskRow): boolean =>
  (!row.prepose || stateOf(player).claimed.has(row.prepose)) && infoOf(player, row).status === READY;
/**
 * Points are compared, not spent: 120 points open the steps at 50 and at 100 alike.
 */
const canClaimStep = (player: Player, { id, point }: GenesisRewardRow): boolean =>
  !stateOf(player).rewardIds.includes(id) && countOf(player, GENESIS_POINTS) >= point;

/** Claims everything that is ready: first the tasks, because their points count for the steps of the track. */
function takeLeft(player: Player): CostSource[] {
  const { claimed, rewardIds } = stateOf(player);
  const left: CostSource[] = [];
  for (const row of rowsOf('genesisTask')) {
    if (!canClaimTask(player, row)) continue;
    // Marked inside the loop, so that a follower further down the table can be claimed in the same
    // pass.
    claimed.add(row.id);
    // Only the points go to the bag here, because canClaimStep counts them there in the second
    // loop. The task's reward goes into the returned list instead.
    grant(player, [{ key: GENESIS_POINTS, value: row.taskPoint }]);
    left.push(row.reward);
  }
  for (const row of rowsOf('genesisReward')) {
    if (!canClaimStep(player, row)) continue;
    rewardIds.push(row.id);
    left.push(row.reward);
  }
  return left;
}

function send(player: Player): void {
  const { endTime, rewardIds } = stateOf(player);
  player.send(11701, { endTime, rewardIds, tasks: rowsOf('genesisTask').map((row) => infoOf(player, row)) });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  // Sends just the tasks that count this deed, and nothing if there are none or the time is over.
  task(player, deed) {
    const rows = rowsOf('genesisTask').filter(({ moduleID }) => moduleID === deed);
    if (rows.length && isPlayed(player))
      player.send(11706, { tasks: rows.map((row) => infoOf(player, row)) });
  },
};

export const answers: ServerModule['answers'] = {
  c_11700: send,
  c_11702(player, id) {
    const row = tasks.get(id);
    if (!row || !isPlayed(player) || !canClaimTask(player, row)) return;
    stateOf(player).claimed.add(id);
    grant(player, [...row.reward, { key: GENESIS_POINTS, value: row.taskPoint }]);
    player.send(11703, { task: infoOf(player, row) });
  },
  c_11704(player, id) {
    const row = steps.get(id);
    const { rewardIds } = stateOf(player);
    if (!row || !isPlayed(player) || !canClaimStep(player, row)) return;
    rewardIds.push(id);
    grant(player, row.reward);
    player.send(11705, { rewardIds });
  },
};
