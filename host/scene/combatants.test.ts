/*
 * Checks how attributes, chance skills and inherited attack change the outcome of `blowOf`. Most
 * tests compare a changed fighter with an unchanged one, so that only the ratio or difference
 * counts and not the absolute damage. Fixed numbers take the place of the dice, which makes each
 * result repeatable.
 */
import { expect, test } from 'vitest';
import type { PropInfo } from '#protocol/player';
import { guest } from '#test/guest';
import type { Chance } from '../world/chances.ts';
import { personOf } from '../world/people.ts';
import { blowOf, type Combatant, combatantOf, companionOf } from './combatants.ts';
import { monsterOf } from './opponents.ts';

const LEVEL = 50;
/**
 * `more` is added to the usual attributes, on a copy, so that the person's own ones stay as they
 * are.
 */
const hero = (name: string, more: Partial<PropInfo> = {}): Combatant => {
  const person = personOf(guest(name, LEVEL).player);
  const props = { ...person.props! };
  for (const [key, value] of Object.entries(more)) props[key as keyof PropInfo] += value;
  return combatantOf({ ...person, props });
};
const monster = monsterOf(1, LEVEL);
/**
 * Dice that show the same number for every roll. 0 is below the critical odds of 0.15, 0.5 is not,
 * and both are low enough to hit. At 0.5 the random spread of the damage is exactly 1.
 */
const [CRITICAL, PLAIN] = [0, 0.5];

// 2000 stands for a share of 0.2. With a guard of 3000 that makes 1 + 0.2 - 0.3 = 0.9. Critical
// damage adds to the factor 1.7, so 1.87 / 1.7 = 1.1.
test.each([
  ['damage to monsters', { pvedmg: 2000 }, {}, 'monster', PLAIN, 1.2],
  ['damage to players', { pvpdmg: 2000 }, {}, 'rival', PLAIN, 1.2],
  ['damage to players, against a monster', { pvpdmg: 2000 }, {}, 'monster', PLAIN, 1],
  ["the target's guard", { pvpdmg: 2000 }, { pvpres: 3000 }, 'rival', PLAIN, 0.9],
  ['critical damage', { critdmg: 1700 }, {}, 'monster', CRITICAL, 1.1],
  ['critical damage, in a plain blow', { critdmg: 1700 }, {}, 'monster', PLAIN, 1],
] as const)('%s changes a blow as its attribute says', (_name, own, others, against, random, factor) => {
  const blow = (mine: Partial<PropInfo>, theirs: Partial<PropInfo>): number => {
    const target = against === 'rival' ? hero('bob', theirs) : monster;
    // The huge attack keeps rounding to whole points from blurring the ratio.
    return blowOf({ ...hero('ann', mine), att: 1e6 }, target, 1, () => random).hurt;
  };
  expect(blow(own, others) / blow({}, {})).toBeCloseTo(factor, 3);
});

// With a gap of 800, the cooldown of 10,000 lowers the odds to 1 / (1 + 12.5), about 0.07, so a
// roll of 0.5 fails.
test.each([
  ['adds damage to a blow', { on: 'strike', odds: 1, cooldown: 0, force: 0.5 }, 0.5, 0],
  ['works less often with a cooldown', { on: 'strike', odds: 1, cooldown: 10_000, force: 0.5 }, 0, 0],
  ['adds damage only to critical blows', { on: 'critical', odds: 1, cooldown: 0, force: 0.5 }, 0, 0],
  ['keeps damage from its owner', { on: 'struck', odds: 1, cooldown: 0, force: 0.5 }, 0, 0.5],
] as const)('a chance skill %s', (_name, chance: Chance, added, kept) => {
  const plain = hero('ann');
  const lucky = combatantOf({ ...plain.person!, chances: [chance] });
  const hurt = (striker: Combatant, target: Combatant): number =>
    blowOf(striker, target, 1, () => PLAIN).hurt;
  // A blow does at least 1 damage, so it must be strong enough for the whole reduction to show.
  const brute = { ...monster, att: 1e6 };
  expect((hurt(lucky, monster) - hurt(plain, monster)) / plain.att).toBeCloseTo(added, 1);
  expect((hurt(brute, plain) - hurt(brute, lucky)) / plain.att).toBeCloseTo(kept, 1);
});

const ROUNDS = 4000;
test.each([
  ['critical blows', 'critical', { crit: 1e6 }, {}, 0.35],
  ['critical blows against the tough', 'critical', {}, { tough: 1e6 }, 0],
  ['dodged blows', 'dodged', {}, { dodge: 1e6 }, 0.25],
  ['dodged blows of a sure hand', 'dodged', { hit: 1e6 }, {}, 0],
] as const)('attributes decide the share of %s', (_name, kind, mine, theirs, share) => {
  const [striker, target] = [hero('ann', mine), hero('bob', theirs)];
  // Blow `i` gets one number for all its rolls, and the numbers cover 0 to 1 evenly. The share of
  // blows thus equals the odds: 0.15 + 0.2 for critical ones, 0.05 + 0.2 for dodged ones.
  const dice = (i: number) => () => (i + 0.5) / ROUNDS;
  const blows = Array.from({ length: ROUNDS }, (_, i) => blowOf(striker, target, 1, dice(i)));
  expect(blows.filter((blow) => blow[kind]).length / ROUNDS).toBeCloseTo(share, 2);
});

test('monsters hit a guarded hero less, and goddesses hit with the attributes of their player', () => {
  const hurt = (striker: Combatant, target: Combatant): number =>
    blowOf({ ...striker, att: 1e6 }, target, 1, () => PLAIN).hurt;
  expect(hurt(monster, hero('ann', { pveres: 2500 })) / hurt(monster, hero('ann'))).toBeCloseTo(0.75, 3);
  const goddess = (more: Partial<PropInfo>): Combatant => companionOf(hero('ann', more), 1);
  // Both bonuses reach her through her leader and multiply: 1.1 * 1.1 = 1.21.
  const raised = goddess({ goddmg: 1000, pvedmg: 1000 });
  expect(hurt(raised, monster) / hurt(goddess({}), monster)).toBeCloseTo(1.21, 3);
});

test('a player raises the share of his attack with which his goddess strikes', () => {
  const { person, att } = hero('ann');
  // The shares add up: 0.6 inherited, 0.1 from her own attack and 0.2 from the leader's
  // `inheritance`.
  const goddesses = { 1: { inherits: 0.6, attack: person!.props!.att / 10 } };
  const leader = { ...combatantOf({ ...person!, goddesses }), inheritance: 0.2 };
  expect(companionOf(leader, 1).att / att).toBeCloseTo(0.9);
});
