import type { BonusData } from '#protocol/item';
import type { PvpLogEntry } from '#protocol/pvp';
import { PvpNotice } from '../../content/pvp.ts';
import type { Player } from '../../Player.ts';
import type { Combatant } from '../../scene/combatants.ts';
import { type ReportPlay, skipsOf, startReport } from '../../scene/reportPlays.ts';
import { refuse } from '../chat.ts';
import { clock } from '../../world/clock.ts';

const LOG_LENGTH = 20;
/** Rankings pay their rewards at five o'clock in the morning. */
const SETTLE_AT = 5 * 3_600_000;

export const logOf = (player: Player, playType: number): PvpLogEntry[] =>
  player.part(`duels ${playType}`, (): PvpLogEntry[] => []);

export function noteDuel(
  player: Player,
  playType: number,
  name: string,
  win: boolean,
  rewards: BonusData[],
): void {
  const log = logOf(player, playType);
  log.unshift({ name, time: clock.now, win: Number(win), rewards });
  log.splice(LOG_LENGTH);
}

/**
 * Starts a duel, or refuses it while the player is in a fight. `result` gets `skip` = 1 if he has skipped the replay.
 */
export function startDuel(
  player: Player,
  play: Omit<ReportPlay, 'result'>,
  result: (win: boolean, rewards: BonusData[], skip: number) => void,
): boolean {
  const skip = Number(skipsOf(player).has(play.playType));
  const hasBegun = startReport(player, { ...play, result: (win, rewards) => result(win, rewards, skip) });
  if (!hasBegun) refuse(player, PvpNotice.busy);
  return hasBegun;
}

export const stronger = (one: Combatant, attack: number, life: number): Combatant => ({
  ...one,
  att: Math.round(one.att * attack),
  hp: Math.round(one.hp * life),
});

/** When rankings pay their rewards next. */
export const settleTime = (): number =>
  clock.midnight(clock.now < clock.midnight(0) + SETTLE_AT ? 0 : 1) + SETTLE_AT;

/** Runs the job each time when rankings pay. */
export function atEachSettling(job: () => void): void {
  clock.at(settleTime(), () => {
    job();
    atEachSettling(job);
  });
}
