import type { CrossActivityRow } from '#activity/records/rows';
import type { Player } from '../../Player.ts';

/** Each returns the cross-server activities that run for a player. They are sent with all his activities. */
export const crossSources: ((player: Player) => readonly CrossActivityRow[])[] = [];

export function sendCrossActivities(player: Player): void {
  const rows = crossSources.flatMap((source) => source(player));
  player.send(5865, { activities: rows.map((row) => JSON.stringify(row)) });
}
