/*
 * Checks that a maze still at its entrance gets new events after a goddess whom it offered becomes
 * the player's own. Passing a day sets off the renewal. More than three guests must remain, so the
 * three choices of a single invitation wouldn't be enough.
 */
import { expect, test } from 'vitest';
import { MazeType } from '#module/godMaze/tables';
import { Player } from '../../Player.ts';
import { Registry } from '../../Registry.ts';
import { DAY } from '../../world/clock.ts';
import { passTime, resetWorlds } from '../../world/World.ts';
import { addGoddess } from '../goddess.ts';
import { stateOf } from './way.ts';

const { features } = await Registry.load();

test('a maze that the player has not entered yet invites no goddess whom he has got since', () => {
  resetWorlds();
  const player = new Player('ann.1.1', { features, profile: 'new' });
  player.sendState();
  const guests = () =>
    [...stateOf(player).events.values()].flatMap(({ type, configId }) =>
      type === MazeType.invitation ? configId : [],
    );
  const [guest] = guests();
  addGoddess(player, guest!);
  passTime(DAY);
  expect(guests()).not.toContain(guest);
  expect(guests().length).toBeGreaterThan(3);
});
