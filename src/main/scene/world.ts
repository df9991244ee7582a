import type { MapModule } from './map/MapModule.ts';
import type { Player } from './unit/Player.ts';

/**
 * The map and the hero. They aren't in the files of their classes, because units use both of them and the map uses the
 * units: those files would import each other.
 */

export let map: MapModule;
/** The hero's unit; null until a play needs it, then kept for the whole game. */
export let myPlayer: Player | null = null;

export const setMap = (made: MapModule): MapModule => (map = made);
export const setMyPlayer = (hero: Player | null): Player | null => (myPlayer = hero);

/** What the hero wears, carries or is called has changed: his unit shows it. */
export function redrawHero(): void {
  if (myPlayer) map.units.updateMyAvatarInfo(myPlayer.roleInfo, true);
}
