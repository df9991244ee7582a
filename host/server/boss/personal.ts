import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import type { Player } from '../../Player.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { dropFor } from '../equip/equip.ts';
import { totalLevelOf } from '../login.ts';
import { stageOf } from '../stage/stage.ts';

const playType = Play.personalBoss;
/** The weakest first. */
const rows = rowsOf('portBossReward').filter(({ type }) => type === playType);
const STRENGTH = { hp: 2 };
/** Chances of the qualities from 1 on: purple most of the time, at times orange. */
const BOSS_DROPS = [0, 0, 2, 6, 2];

/** The group in which the player has last beaten a boss: its bosses rise again each day, weaker ones don't. */
const stateOf = (player: Player) => player.part('personalBoss', () => ({ group: rows[0]!.groupLevel! }));
const beatenOf = (player: Player): number[] =>
  player.daily('personalBoss', (isLateGame) => (isLateGame ? rows.slice(0, 2).map(({ id }) => id) : []));

/** The lowest group that still has a boss for him today. */
function groupOf(player: Player): number {
  const near = rows.filter(({ groupLevel }) => groupLevel! >= stateOf(player).group);
  return (near.find(({ id }) => !beatenOf(player).includes(id)) ?? rows.at(-1)!).groupLevel!;
}

function send(player: Player): void {
  player.send(3003, { levelGroup: groupOf(player), passList: beatenOf(player) });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_3000: send,
  c_3005(player, id) {
    const row = rows.find((one) => one.id === id && one.groupLevel === groupOf(player));
    // A fight that goes on past midnight belongs to the day on which it began.
    const beaten = beatenOf(player);
    if (!row || beaten.includes(id) || totalLevelOf(player) < row.limit || stageOf(player) < row.power!)
      return;
    startReport(player, {
      playType,
      group: id,
      waves: [[monsterOf(id, row.limit, STRENGTH)]],
      rewards: `${row.reward},${dropFor(player, BOSS_DROPS)}:1`,
      ended(win) {
        if (!win) return;
        beaten.push(id);
        stateOf(player).group = row.groupLevel!;
        countTask(player, Module.personalBoss);
      },
    });
  },
  c_3004: (player, reportId) => endReport(player, playType, reportId),
};
