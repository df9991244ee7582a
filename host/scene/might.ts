import type { Player } from '../Player.ts';
import { testSetters } from '../server/player.ts';
import type { Combatant } from './combatants.ts';

const mightOf = (player: Player) => player.part('might', () => ({ times: 1, falls: false }));

/** `test/player?account=ann&might=50` makes the player's side 50 times as strong: it wins. With 0.001 it loses. */
testSetters['might'] = (player, times) => {
  mightOf(player).times = times;
};
/** `test/player?account=ann&falls=1`: soon after he has come into a shared scene, the hero falls without a blow. */
testSetters['falls'] = (player, falls) => {
  mightOf(player).falls = !!falls;
};
export const hasToFall = (player: Player): boolean => mightOf(player).falls;

/** A combatant of the player's side, with the strength that a tester has set. */
export function armed(player: Player, one: Combatant): Combatant {
  const { times } = mightOf(player);
  if (times === 1) return one;
  // More life wouldn't win, and couldn't be kept after the fight.
  const alive = (hp: number): number => Math.ceil(hp * Math.min(1, times));
  const { att, def, hp, left } = one;
  return {
    ...one,
    att: att * times,
    def: def * times,
    hp: alive(hp),
    ...(left !== undefined && { left: alive(left) }),
  };
}
