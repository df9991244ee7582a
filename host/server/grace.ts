/*
 * Keeps the level of each grace piece the player has activated and turns these levels into
 * attributes and passive effects. Activating and raising both pay a cost first and then go through
 * reach, which stores the level before it tells the client and has the attributes worked out
 * again. Rewards can also be passed through here to swap spare pieces for the material that raises
 * them.
 */
import { firstCost } from '#core/items/costs';
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import { effectOf, ESSENCE, FIRST_PIECE, GRACE_SKILL, tables } from '../content/grace.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { countTask } from '../world/tasks.ts';
import { bonusOf, countOf, spend, stock } from './bag.ts';
import { passiveAt, passiveSources, powerParts, sendAttributes } from './player.ts';

/**
 * Tells the client in message 3702 whether a piece is new or has risen.
 */
const Change = { activated: 0, raised: 1 } as const;

const rowOf = (pos: number) => tables.holyGrace.find(({ equipPart }) => equipPart === pos);

/** The levels of the active pieces, by their parts. */
const levelsOf = (player: Player): Map<number, number> =>
  player.part('grace', (isLateGame) => {
    stock(
      player,
      isLateGame
        ? `${FIRST_PIECE + 4}:1,${FIRST_PIECE + 5}:1`
        : `${FIRST_PIECE}:1,${FIRST_PIECE + 2}:1,${ESSENCE}:10`,
    );
    // Parts are numbered from 1, so the late-game player has part 1 at level 3, part 2 at 10, part
    // 3 at 1 and part 4 at 2.
    return new Map(isLateGame ? [3, 10, 1, 2].map((level, i) => [i + 1, level]) : []);
  });

powerParts.equipPower.attributes.push((player) =>
  attributesIn(
    [...levelsOf(player)].flatMap(([pos, level]) => {
      // Each stored part must have a row. Its base attributes count once and the others once per
      // level: an upProp value of 20 gives 60 at level 3.
      const { prop, upProp } = rowOf(pos)!;
      return [
        ...pairsIn(prop),
        ...pairsIn(String(upProp)).map(({ key, value }) => ({ key, value: value * level })),
      ];
    }),
  ),
);
// The shared skill is added once, at level 1, however many pieces are active, and not at all
// without one.
passiveSources.push((player) => {
  const effects = [...levelsOf(player).keys()].map((pos) => ({ attribute: effectOf(pos) }));
  return effects.length ? [...effects, passiveAt(GRACE_SKILL, 1)] : [];
});

/** A second piece of the same kind has no use: in its place the player gets what raises it by a level. */
export const withoutSpareGraces = (player: Player, rewards: readonly BonusData[]): BonusData[] =>
  rewards.flatMap((reward) => {
    const row = tables.holyGrace.find(({ cost }) => firstCost(cost)!.key === reward.id);
    if (!row) return reward;
    // A piece counts as owned whether it is active or still in the bag.
    const hasOne = levelsOf(player).has(row.equipPart) || countOf(player, reward.id) > 0;
    // Of three equal pieces, a player without one keeps one and gets the raising cost twice; an
    // owner gets it three times. The reward's own entry then stays in the list with a count of 0.
    const kept = hasOne ? 0 : 1;
    return [{ ...reward, count: kept }, ...bonusOf(row.upCost, reward.count - kept)];
  });

/**
 * The level must be set first, because the attribute sources read it when sendAttributes runs.
 */
function reach(player: Player, pos: number, level: number, type: number): void {
  levelsOf(player).set(pos, level);
  player.send(3702, { graceEquip: { pos, level }, type });
  sendAttributes(player);
  countTask(player, Module.grace);
}

export const entered: ServerModule['entered'] = (player) =>
  player.send(3701, { graceEquips: [...levelsOf(player)].map(([pos, level]) => ({ pos, level })) });

export const answers: ServerModule['answers'] = {
  c_3703(player, pos) {
    const row = rowOf(pos);
    if (row && !levelsOf(player).has(pos) && spend(player, row.cost)) reach(player, pos, 1, Change.activated);
  },
  c_3704(player, pos) {
    const [row, level] = [rowOf(pos), levelsOf(player).get(pos)];
    // A part that isn't active has no level and is turned away here too; the cost is spent only
    // after the other checks.
    if (!row || !level || level >= row.maxLevel || !spend(player, row.upCost)) return;
    reach(player, pos, level + 1, Change.raised);
  },
};
