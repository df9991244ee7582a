/*
 * Checks c_1113 on a fresh player, whose fake connection collects the messages: which pieces are
 * worn afterwards, what the bag holds and what was sent.
 */
import { expect, test } from 'vitest';
import type { NetVO } from '../../src/pub/net/NetVO.ts';
import { Player } from '../Player.ts';
import { answers, entered, equipsOf } from './equip.ts';

test('the best pieces that the level allows are put on, and the old ones come into the bag', () => {
  const player = new Player('ann.1.1', '');
  const sent: NetVO[] = [];
  player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
  entered!(player);
  const { bag, worn } = equipsOf(player);
  // Copies the ids now, because the answer changes this same bag.
  const before = [...bag.values()].map(({ equipId }) => equipId);
  answers!.c_1113!(player);
  expect([1, 2, 5, 6].map((pos) => worn[0].get(pos)!.equipId)).toEqual([200131, 200122, 200145, 200156]);
  const after = [...bag.values()].map(({ equipId }) => equipId);
  // The one for level 20 stays, the others were swapped; part 6 was empty.
  expect([before.length, after]).toEqual([5, [200111, 200112, 200115, 200231]]);
  // Skips the first three messages; then each of the four pieces must send 1102 before 1103.
  expect(sent.slice(3).map(({ command }) => command)).toEqual(
    Array.from({ length: 4 }, () => ['1102', '1103']).flat(),
  );
});
