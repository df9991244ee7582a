/*
 * Tests using and buying items, levelling, late-game profiles and the remembered strength, by
 * calling the modules' functions and message handlers directly on new players. Expected amounts
 * are mostly differences from what a player had before, so they don't depend on his starting
 * stock.
 */
import { expect, test, vi } from 'vitest';
import type { NetVO } from '../../src/pub/net/NetVO.ts';
import { Player } from '../Player.ts';
import { TAROT_DUST } from '../content/tarot.ts';
import * as bag from './bag.ts';
import { roleOf } from './login.ts';
import { everyone } from '../world/people.ts';
import { attributeSources, moneyOf, pay, sendAttributes } from './player.ts';

/**
 * The connection only collects messages in `sent`, so a test can check which commands went out and
 * in what order.
 */
function join(): { player: Player; sent: NetVO[] } {
  const player = new Player('ann.1.12');
  const sent: NetVO[] = [];
  player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
  return { player, sent };
}
const use = bag.answers!.c_1111!;
const buy = bag.answers!.c_1132!;

test('items turn into what they hold, and nobody spends what he does not have', () => {
  const { player } = join();
  const had = (id: number) => bag.countOf(player, id);
  const [gold, stones, diamonds] = [2, 1003, 1].map(had) as [number, number, number];
  use(player, 1101, 2, [], []);
  // Each of the two items held 10,000 of currency 2 and 20 of item 1003.
  expect([had(1101), had(2), had(1003)]).toEqual([0, gold + 20_000, stones + 40]);
  use(player, 1101, 1, [], []);
  expect(had(2)).toBe(gold + 20_000);
  // Two boxes, one of each of two rewards; not three rewards for two boxes.
  use(player, 1103, 2, [0, 2], [1, 2]);
  expect(had(1103)).toBe(2);
  use(player, 1103, 2, [0, 2], [1, 1]);
  expect([had(1103), had(1006), had(1009)]).toEqual([0, 50, 13]);
  // Tarot cards take this item as experience. It holds nothing.
  bag.give(player, TAROT_DUST, 1);
  use(player, TAROT_DUST, 1, [], []);
  expect(had(TAROT_DUST)).toBe(1);
  buy(player, 1003, 10);
  // The 50 extra stones are 40 from the items used above and the 10 bought here, at 5 diamonds
  // each.
  expect([had(1), had(1003)]).toEqual([diamonds - 50, stones + 50]);
  buy(player, 1003, 1e6);
  expect(had(1)).toBe(diamonds - 50);
});

test('pieces make one thing together, a coin falls on one of two sides, and some boxes grow with the stages', () => {
  const player = new Player('ann.1.12', { profile: 'late' });
  const had = () => [1107, 1010, 1501, 1006, 1009, 2].map((id) => bag.countOf(player, id));
  const change = (id: number, count: number): number[] => {
    const before = had();
    use(player, id, count, [], []);
    return had().map((now, i) => now - before[i]!);
  };
  // Ten pieces make one thing, so 20 make two.
  expect(change(1107, 20)).toEqual([-20, 2, 0, 0, 0, 0]);
  // Too few pieces for a whole thing: nothing is used up.
  expect(change(1107, 3)).toEqual([0, 0, 0, 0, 0, 0]);
  const [, , coins, crystals, gems] = change(1501, 10);
  // Each coin gives 5 crystals or 2 gems. A split of 6 and 4 gives 30 / 5 + 8 / 2 = 10, and so
  // does any other split.
  expect([coins, crystals! / 5 + gems! / 2]).toEqual([-10, 10]);
  bag.formulaInputs['CHAPTER_LEVEL'] = () => 50;
  expect(change(1506, 2)).toEqual([0, 0, 0, 0, 0, 10_000]);
});

test('experience raises the level and what comes with it', () => {
  const { player, sent } = join();
  pay(player, 3, 300);
  // The 80 is what `levelUp` leaves after taking off the cost of the level.
  expect([roleOf(player).level, moneyOf(player, 3)]).toEqual([2, 80]);
  // `pay` reports the gain, `levelUp` the remainder, `setLevel` the level, and `sendAttributes`
  // the attributes and the power.
  expect(sent.map(({ command }) => command)).toEqual(['1026', '1026', '1021', '1019', '1020']);
  expect(pay(player, 1, -1e9)).toBe(false);
});

test('of several late-game players only the first is married, and the next two can marry each other', () => {
  const late = (name: string) => roleOf(new Player(`${name}.1.13`, { profile: 'late' }));
  // The order of creation matters: the first of them gets the partner.
  const [ann, bea, carl] = ['ann', 'bea', 'carl'].map(late);
  expect([ann!.partner, bea!.partner, carl!.partner]).toEqual([expect.anything(), undefined, undefined]);
  expect([bea!.sex, carl!.sex]).toEqual([1, 0]);
  // Three different ids also rule out that two of them have no guild.
  expect(new Set([ann, bea, carl].map((role) => role!.guild?.id)).size).toBe(3);
});

test("a look at all players works out nobody's strength anew; it is as each was last told", () => {
  const { player } = join();
  roleOf(player).name = 'Ann';
  let bonus = 0;
  const source = vi.fn(() => ({ att: bonus }));
  attributeSources.push(source);
  try {
    const attack = () => everyone(player).find(({ name }) => name === 'Ann')!.props!.att;
    sendAttributes(player);
    const before = attack();
    // `sendAttributes` has just called the source, so its calls are cleared before the look is
    // tested.
    source.mockClear();
    attack();
    expect(source).not.toHaveBeenCalled();
    // The change alone shows nowhere; the next `sendAttributes` brings it into the remembered
    // strength.
    bonus = 50;
    sendAttributes(player);
    expect(attack()).toBe(before + 50);
  } finally {
    // The list is shared by the whole module, so the source has to go even when an expectation
    // fails.
    attributeSources.pop();
  }
});
