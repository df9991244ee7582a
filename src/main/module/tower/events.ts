/** The highest floor that the player has cleared is another one. */
export const TOWER_FLOOR_CHANGED = 'tower.floor';
