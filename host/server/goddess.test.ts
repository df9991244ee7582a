/*
 * Checks how contracts, stars, tarot cards and jewelry change a goddess's attack or the hero's,
 * and what a reward goddess turns into. Each test starts from a fresh player, changes the live
 * goddess records directly and compares figures before and after, so the starting values
 * themselves aren't part of the expectations. The two attacks are read differently: a goddess's
 * own comes from the `info` that the last refresh stored in her record, the hero's from the
 * player's attributes.
 */
import { expect, test } from 'vitest';
import { Player } from '../Player.ts';
import { Registry } from '../Registry.ts';
import { PACT } from '../content/goddess.ts';
import { jewelryId } from '../content/goddessGear.ts';
import { tarotId } from '../content/tarot.ts';
import { resetWorlds } from '../world/World.ts';
import { countOf } from './bag.ts';
import { answers as contract } from './contract.ts';
import { goddessesOf, rewardGoddess, tellGoddess } from './goddess.ts';
import { attributesOf } from './player.ts';

const { features } = await Registry.load();

/** An attacker in the first place of the team, and a guardian outside it. */
const [ATTACKER, GUARDIAN] = [1, 5];

function enter() {
  resetWorlds();
  const player = new Player('ann.1.1', { features });
  player.sendState();
  // This gives the stored record, not a copy, so what a test writes to it acts on the player.
  const god = (id: number) => goddessesOf(player).get(id)!;
  const attackOf = (id: number) => Number(god(id).info!.godAtt);
  return { player, god, attackOf, attributes: () => attributesOf(player) };
}

test('a goddess whom the player has comes as her pact, if she is a reward', () => {
  const { player } = enter();
  // Goddess 12 is among the further goddesses of a late-game player, so this one still lacks her.
  const [owned, other] = [ATTACKER, 12];
  const pactsOf = () => [owned, other].map((id) => countOf(player, PACT + id));
  const before = pactsOf();
  for (const id of [owned, other]) rewardGoddess(player, id);
  expect(pactsOf().map((count, i) => count - before[i]!)).toEqual([1, 0]);
  expect(goddessesOf(player).has(other)).toBe(true);
});

test('four tarot cards of one type make their wearer stronger', () => {
  const { player, god, attackOf } = enter();
  const wear = (...slots: number[]) => {
    god(GUARDIAN).wearTarots = slots.map((pos) => ({ id: tarotId(1, pos, 4), level: 1, exp: 0 }));
    // The attack in `info` is computed again here; without this call `attackOf` would give the old
    // one.
    tellGoddess(player, god(GUARDIAN));
    return attackOf(GUARDIAN);
  };
  const [none, three, four] = [wear(), wear(1, 2, 3), wear(1, 2, 3, 4)];
  const ofCard = (three - none) / 3;
  // The fourth card adds 1288: 8 of its own, as each of the first three, and 1280 for the set.
  expect({ ofCard, ofSet: four - three - ofCard }).toEqual({ ofCard: 8, ofSet: 1280 });
});

test('a higher contract makes all goddesses stronger', () => {
  const { player, attackOf } = enter();
  const before = [ATTACKER, GUARDIAN].map(attackOf);
  // The next refresh computes `power` again, so the value has to be set right before the request.
  goddessesOf(player).get(ATTACKER)!.info!.power = 1_000_000;
  contract!.c_1457!(player);
  expect([ATTACKER, GUARDIAN].map(attackOf)).toEqual(before.map((attack) => attack + 50));
});

test('of the levels of a bond, the hero gets the highest one', () => {
  const { player, god, attributes } = enter();
  god(1).star = god(7).star = 1;
  const before = Number(attributes().att);
  // Both levels are requested, but the hero must get 240 in all, not the sum of the two.
  for (const bond of [10, 11]) contract!.c_1415!(player, bond);
  expect(Number(attributes().att) - before).toBe(240);
});

test('the ability of a goddess gives attack for each star of the goddesses with her role', () => {
  const { god, attributes } = enter();
  const at = (star: number) => {
    god(GUARDIAN).star = star;
    return Number(attributes().att);
  };
  // The star itself gives 200. The second one also opens the ability: there are three guardian stars then.
  god(7).star = 1;
  expect(at(2) - at(1)).toBe(200 + 3 * 40);
});

test('jewelry raises the attributes that the level of its wearer gives', () => {
  const { god, attributes } = enter();
  god(GUARDIAN).equipInfo = [1, 3].map((pos) => ({ pos, id: jewelryId(1, pos, 5) }));
  // The difference between two levels cancels out what the pieces give by themselves.
  const at = (level: number) => {
    god(GUARDIAN).level = level;
    return Number(attributes().att);
  };
  // Each level gives 18: 5 % more for each of two pieces, and 6 % for two pieces of a set.
  expect(at(100) - at(50)).toBe(50 * 18 * 1.16);
});
