import { expect, test } from 'vitest';
import type { NetVO } from '../../../src/pub/net/NetVO.ts';
import { OFFERED_EQUIPS } from '../../content/novice.ts';
import { Player } from '../../Player.ts';
import { answers, entered, equipsOf } from './equip.ts';
import { roleOf } from '../login.ts';

test('the best pieces that the level allows are put on, and the old ones come into the bag', () => {
  const player = new Player('ann.1.1');
  const sent: NetVO[] = [];
  player.connection = { send: (messages) => void sent.push(...messages), close: () => {} };
  roleOf(player).level = 68;
  entered!(player);
  const { bag, worn } = equipsOf(player);
  answers!.c_1113!(player);
  expect([1, 2, 5, 8].map((pos) => worn[0].get(pos)!.equipId)).toEqual([200441, 200432, 200455, 0]);
  expect(worn[1].get(8)!.equipId).toBe(200468);
  // The piece for level 80 can't be worn yet. The red piece has replaced nothing, because its part was empty.
  expect([...bag.values()].map(({ equipId }) => equipId)).toEqual([200421, 200422, 200425, 200541]);
  expect(sent.slice(4).map(({ command }) => command)).toEqual([
    ...Array.from({ length: 2 }, () => ['1102', '1103']).flat(),
    // A new weapon or new clothes also change the figure, which message 11455 tells.
    ...Array.from({ length: 2 }, () => ['1102', '1103', '11455']).flat(),
    '1019',
    '1020',
  ]);
});

test('a new player has nothing in his bag for the parts that the smith offers him', () => {
  const { bag } = equipsOf(new Player('ann.1.1', { profile: 'new' }));
  const parts = [...bag.values()].map(({ equipId }) => equipId % 10);
  expect(parts).not.toHaveLength(0);
  for (const id of OFFERED_EQUIPS) expect(parts).not.toContain(id % 10);
});
