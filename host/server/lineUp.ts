/*
 * Stores line-ups of goddesses for a player, three places each, and puts one out as the team on
 * request. Both answers first check that the player's contract level reaches the line-up's entry
 * in `LEVELS`. The current team also feeds the skill for a shared role into `passiveSources`.
 */
import { typeOfRoles } from '#module/lineUp/types';
import { IS_OUT } from '../content/lineUp.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { constant, rowsById } from '../world/tables.ts';
import { refuse } from './chat.ts';
import { contractLevelOf } from './contract.ts';
import { goddessesOf, setTeam, teamOf } from './goddess.ts';
import { type Passive, passiveAt, passiveSources, sendAttributes } from './player.ts';

const LEVELS = constant(1318).split(',').map(Number);
const PLACES = [0, 1, 2];
/** The constant with the skill of the first type of line-up; those of the others follow. */
const FIRST_SKILL = 1309;
const goddesses = rowsById('goddess');

const presetsOf = (player: Player): number[][] =>
  player.part('lineUp', (isLateGame) => {
    const saved = isLateGame
      ? [
          [1, 7, 10],
          [12, 6, 0],
        ]
      : [];
    return LEVELS.map((_, i) => saved[i] ?? [0, 0, 0]);
  });
/**
 * An index outside `LEVELS` compares with Infinity and so counts as closed. The answers rely on
 * this when they index the presets.
 */
const isOpen = (player: Player, index: number): boolean =>
  contractLevelOf(player) >= (LEVELS[index] ?? Infinity);

/** The skill that three goddesses with the same role have together. */
export function skillOfTeam(ids: readonly number[]): Passive | undefined {
  const roles = ids.flatMap((id) => goddesses.get(id)?.godType ?? []);
  const type = roles.length < PLACES.length ? 0 : typeOfRoles(roles);
  // Type 1 reads constant 1309 and type 3 reads 1311. Type 0 means no skill, as when fewer than
  // three ids have a row in `goddess`.
  return type ? passiveAt(Number(constant(FIRST_SKILL + type - 1)), 1) : undefined;
}
passiveSources.push((player) => [skillOfTeam(teamOf(player))]);

export const hears: ServerModule['hears'] = { followersChanged: sendAttributes };
export const entered: ServerModule['entered'] = (player) =>
  player.send(1464, { preGods: presetsOf(player).flat() });

export const answers: ServerModule['answers'] = {
  c_1462(player, index, ids) {
    if (!isOpen(player, index)) return;
    // `PLACES` sets the length, not `ids`: [5, 99] is stored as [5, 0, 0] if the player owns only
    // goddess 5.
    presetsOf(player)[index] = PLACES.map((place) =>
      goddessesOf(player).has(ids[place] ?? 0) ? ids[place]! : 0,
    );
    entered(player);
  },

  c_1466(player, index) {
    if (!isOpen(player, index)) return;
    const team = presetsOf(player)[index]!;
    if (team.join() === teamOf(player).join()) refuse(player, IS_OUT);
    // Tasks also count a team that is out already.
    setTeam(player, team);
  },
};
