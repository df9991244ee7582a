import { GENESIS_POINTS, type GenesisTaskRow } from '#module/genesis/tables';
import type { GenesisTaskInfo } from '#protocol/genesis';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { doneEver } from '../world/tasks.ts';
import { countOf, grant } from './bag.ts';

const tasks = rowsById('genesisTask');
const steps = rowsById('genesisReward');
const [OPEN, READY, CLAIMED] = [0, 1, 2];
const DAYS = 14;
/** How often the late-game player has done each thing before. */
const EARLIER_DEEDS = 25;

const stateOf = (player: Player) =>
  player.part('genesis', (isLateGame) => {
    // The late-game player has claimed the first task of most chains, and the first step of the track.
    const claimed = isLateGame ? rowsOf('genesisTask').filter(({ tab, prepose }) => tab < 2 && !prepose) : [];
    return {
      endTime: clock.midnight(DAYS),
      past: isLateGame ? EARLIER_DEEDS : 0,
      claimed: new Set(claimed.map(({ id }) => id)),
      rewardIds: isLateGame ? [1] : [],
    };
  });

function infoOf(player: Player, { id, moduleID, param3 }: GenesisTaskRow): GenesisTaskInfo {
  const { past, claimed } = stateOf(player);
  const progress = Math.min(param3, past + doneEver(player, moduleID));
  const status = claimed.has(id) ? CLAIMED : progress >= param3 ? READY : OPEN;
  return { id, status, progress };
}
const isPlayed = (player: Player): boolean => clock.now < stateOf(player).endTime;

function send(player: Player): void {
  const { endTime, rewardIds } = stateOf(player);
  player.send(11701, { endTime, rewardIds, tasks: rowsOf('genesisTask').map((row) => infoOf(player, row)) });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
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
    const { claimed } = stateOf(player);
    const isNext = !row?.prepose || claimed.has(row.prepose);
    if (!row || !isNext || !isPlayed(player) || infoOf(player, row).status !== READY) return;
    claimed.add(id);
    grant(player, [...row.reward, { key: GENESIS_POINTS, value: row.taskPoint }]);
    player.send(11703, { task: infoOf(player, row) });
  },
  c_11704(player, id) {
    const row = steps.get(id);
    const { rewardIds } = stateOf(player);
    if (!row || rewardIds.includes(id) || !isPlayed(player) || countOf(player, GENESIS_POINTS) < row.point)
      return;
    rewardIds.push(id);
    grant(player, row.reward);
    player.send(11705, { rewardIds });
  },
};
