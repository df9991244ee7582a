/*
 * Lets a player activate stars one after the other and raise the level of a constellation's saint
 * cloth once its stars are done. Both kinds of progress sit in one state per player, which the
 * attribute and passive sources read. A handler therefore pays, changes the state, and then calls
 * `grown` to send the news, refresh the attributes and count the task.
 */
import { Module } from '#core/jumps/modules';
import { starSkills } from '#module/constellation/tables';
import { CLOTH_CRYSTAL, STAR_DUST, tables } from '../content/constellation.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { sumProps } from '../world/props.ts';
import { countTask } from '../world/tasks.ts';
import { spend, stock } from './bag.ts';
import { attributeSources, passiveAt, passiveSources, sendAttributes } from './player.ts';

const { starMap, starPalace, starPalaceLevel, starSkill } = tables;

/** The late-game player is at the sixth constellation, and has the place of the fifth still to activate. */
const stateOf = (player: Player) =>
  player.part('constellation', (isLateGame) => {
    if (!isLateGame) stock(player, `${STAR_DUST}:60,${CLOTH_CRYSTAL}:30`);
    // Keys count from 1 by position, so this gives star 1 level 6, star 2 level 5, star 3 level 4
    // and star 4 level 2.
    const levels = new Map((isLateGame ? [6, 5, 4, 2] : []).map((level, at) => [at + 1, level]));
    return { mapLevel: isLateGame ? 33 : 0, levels };
  });

/** The sum of all levels of the saint cloth, which its master rewards count. */
export const clothLevelOf = (player: Player): number =>
  [...stateOf(player).levels.values()].reduce((sum, level) => sum + level, 0);

attributeSources.push((player) => {
  const { mapLevel, levels } = stateOf(player);
  return sumProps([
    ...starMap.slice(0, mapLevel).map(({ prop }) => [prop, 1] as const),
    ...starPalace.map(({ starId, prop }) => [prop, levels.get(starId) ?? 0] as const),
  ]);
});

passiveSources.push((player) =>
  starSkills(starSkill, stateOf(player).levels).map(({ skillId, level }) => passiveAt(skillId, level)),
);

function send(player: Player): void {
  const { mapLevel, levels } = stateOf(player);
  player.send(15101, { mapLevel, places: [...levels].map(([starId, level]) => ({ starId, level })) });
}
function grown(player: Player, moduleId: number): void {
  send(player);
  sendAttributes(player);
  countTask(player, moduleId);
}

export const entered: ServerModule['entered'] = send;

export const answers: ServerModule['answers'] = {
  c_15102(player) {
    const state = stateOf(player);
    // mapLevel is the number of activated stars, so as an index it points at the next one. Past
    // the last star there is no row, and the request ends.
    const star = starMap[state.mapLevel];
    if (!star || !spend(player, star.cost)) return;
    state.mapLevel++;
    grown(player, Module.constellation);
  },

  c_15103(player, starId) {
    const { mapLevel, levels } = stateOf(player);
    // The last star of the constellation has to be active. Its id is compared with a count, so ids
    // must run from 1 in table order: at mapLevel 33 a last star with id 30 passes, one with id 36
    // doesn't.
    const lastStar = starMap.findLast((star) => star.starId === starId);
    // The current level is the index of the next level's row, whose id becomes the new level.
    const next = starPalaceLevel[levels.get(starId) ?? 0];
    if (!lastStar || lastStar.id > mapLevel || !next || !spend(player, next.cost)) return;
    levels.set(starId, next.id);
    grown(player, Module.saintCloth);
  },
};
