/*
 * Compares the chance skills that the host holds for its player with those derived from the client
 * model's passives.
 */
import { expect, test } from 'vitest';
import { chanceOf } from '#host/world/chances';
import { personOf } from '#host/world/people';
import { useGame } from '#test/game';
import { passiveBuffModel } from './PassiveBuffModel.ts';

const game = useGame('src/main/module/ring', {
  profile: 'late',
  also: ['constellation', 'formation', 'pet', 'skill'],
});

test('fights on the host have the same chance skills as those that the client works out', () => {
  const inClient = [...passiveBuffModel['_passiveSkills'].values()].flatMap((row) => chanceOf(row) ?? []);
  const onHost = personOf(game.player).chances!;
  // The count is checked apart, as sets would hide a skill listed twice.
  expect(onHost).toHaveLength(6);
  expect(new Set(onHost)).toEqual(new Set(inClient));
});
