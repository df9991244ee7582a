import type { Answers } from '#protocol/wire';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, HOUR, MINUTE, SECOND } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { bonusOf, grant } from '../bag.ts';
import { equipsOf } from '../equip/equip.ts';
import { roleOf } from '../login.ts';
import { findEquip, hourlyGains, stageOf } from './stage.ts';

/** Shorter absences, such as a lost connection, earn nothing. */
const SHORTEST = 5 * MINUTE;
const LATE_AWAY = 5 * HOUR + 23 * MINUTE;
/** Items that an hour gives besides experience and gold. */
const FINDS = [
  [1003, 3],
  [1001, 1],
  [1008, 0.5],
] as const;

interface State {
  leftAt: number | null;
  /** The report that waits for the player's next login. */
  report: Answers['n_1223'] | null;
}

/** The hours of an absence that count. */
const paidHours = (player: Player, away: number): number =>
  Math.min(away / HOUR, rowsById('vip').get(roleOf(player).vipLv)?.offline ?? 0);

function earnings(player: Player, away: number): string {
  const hours = paidHours(player, away);
  const { exp, gold } = hourlyGains(player);
  return [[3, exp], [2, gold], ...FINDS]
    .map(([id, hourly]) => [id, Math.floor(hourly * hours)] as const)
    .filter(([, count]) => count > 0)
    .map((pair) => pair.join(':'))
    .join();
}

/** The late-game player begins with last night's earnings in his bag. */
const stateOf = (player: Player): State =>
  player.part('offline', (isLateGame) => ({
    leftAt: null,
    report: isLateGame
      ? {
          time: LATE_AWAY / SECOND,
          rewards: bonusOf(earnings(player, LATE_AWAY)),
          equipCount: equipsOf(player).bag.size,
        }
      : null,
  }));

/** Puts a piece of equipment for each hour into the bag, as far as there is room, and returns their number. */
function findEquips(player: Player, away: number): number {
  const most = Math.floor(paidHours(player, away));
  let count = 0;
  while (count < most && findEquip(player)) count++;
  return count;
}

export const hears: ServerModule['hears'] = {
  left: (player) => void (stateOf(player).leftAt = clock.now),
};

export const entered: ServerModule['entered'] = (player) => {
  const state = stateOf(player);
  const away = clock.now - (state.leftAt ?? clock.now);
  if (away >= SHORTEST && stageOf(player) > 1)
    state.report = {
      time: Math.floor(away / SECOND),
      rewards: grant(player, earnings(player, away)),
      equipCount: findEquips(player, away),
    };
  if (state.report) player.send(1223, state.report);
  state.leftAt = state.report = null;
};
