import type { CrossActivityRow } from '#activity/records/rows';
import type { Player } from '../../Player.ts';

/** Tell which activities between servers run for a player. He hears of them with all others. */
export const crossSources: ((player: Player) => readonly CrossActivityRow[])[] = [];

export function sendCrossActivities(player: Player): void {
  const rows = crossSources.flatMap((source) => source(player));
  player.send(5865, { activities: rows.map((row) => JSON.stringify(row)) });
}
