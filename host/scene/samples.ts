import type { Player } from '../Player.ts';
import { totalLevelOf } from '../server/login.ts';
import { SECOND } from '../world/clock.ts';
import type { SceneDescription } from './description.ts';
import { equalsOf, monsterOf } from './opponents.ts';

const ROBOTS = 5;
const BOSS = 6;
const DROPS = '2:3500,1003:20,1007:1,1101:1,1012:3,1300:1';

/** Some robots and a boss, as strong as the player for whom the scene is opened. */
export function sampleScene(player: Player, playType: number): SceneDescription {
  const robots = equalsOf(player, ROBOTS).map((person) => ({ person }));
  const monster = monsterOf(BOSS, totalLevelOf(player), { hp: 12, att: 2 });
  return { playType, robots, monsters: [{ monster, drops: DROPS, rebirth: 7 * SECOND }] };
}
