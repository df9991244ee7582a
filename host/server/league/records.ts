/*
 * Builds the record of a player that the league shows, from the fields of his Person and a
 * computed total level. The wingId and showStand come from scenePlayerOf instead.
 */
import type { LeaguePlayer } from '#protocol/league';
import { scenePlayerOf } from '../../scene/combatants.ts';
import { type Person, totalLevel } from '../../world/Person.ts';

/** A player as the league shows him to others. */
export function recordOf(person: Person, rank = 0): LeaguePlayer {
  const { id, name, sex, head, headFrame, cloth: clothes, weapon, power: powerNum } = person;
  const { wingId, showStand } = scenePlayerOf(person);
  const worn = { clothes, fClothes: 0, wingId, weapon, showStand };
  return { id, name, level: totalLevel(person), sex, head, headFrame, ...worn, powerNum, rank };
}
