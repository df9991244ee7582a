/*
 * Checks the season by moving the world's clock. The first test reads the mails from what is sent
 * to two players and shows that paying one, which takes his points away, does not move the other
 * up. The second reads the ranking itself. Both begin with fresh worlds, since ranks and points
 * are kept in them.
 */
import { expect, test, vi } from 'vitest';
import { CrossItem } from '#module/crossBoss/ids';
import type { MailInfo } from '#protocol/mail';
import { Player } from '../../Player.ts';
import { Registry } from '../../Registry.ts';
import { clock, DAY } from '../../world/clock.ts';
import { passTime, resetWorlds } from '../../world/World.ts';
import { countOf, give } from '../bag.ts';
import { seasonRanks } from './season.ts';

const { features } = await Registry.load();

test('each player is paid for the place that he had at the end of the season', () => {
  resetWorlds();
  const players = ['ann', 'ben'].map((name) => new Player(`${name}.1.1`, { features }));
  const mails = players.map((player, i) => {
    player.sendState();
    // Brings the two to exactly 30000 and 29000 points, above the 9600 of the best robot, so they
    // must come first and second.
    give(player, CrossItem.points, 30_000 - 1000 * i - countOf(player, CrossItem.points));
    return vi.spyOn(player, 'send');
  });
  // The season ends a day before the next one begins.
  passTime(2 * DAY);
  const places = mails.map(({ mock }) =>
    mock.calls
      .flatMap(([id, message]) => (id === 1905 ? ((message as { mails: MailInfo[] }).mails ?? []) : []))
      .filter(({ title }) => title === '赛季排名奖励')
      .map(({ message }) => message),
  );
  expect(places).toEqual([['您在本赛季排名第1，请领取奖励。'], ['您在本赛季排名第2，请领取奖励。']]);
});

test('the robots of the ranking collect their points day by day, and keep them until the next season', () => {
  resetWorlds();
  const player = new Player('ann.1.1', { features });
  const bestOfDay = (day: number): number => {
    clock.day = day;
    return seasonRanks(player)[0]!.points;
  };
  // Day 15 has the index (15 - 1) % 7 = 0, so the best robot has a sixth of 9600. Day 21 has the
  // index 6, when no season runs and the final ranking is shown.
  expect([15, 16, 17, 18, 19, 20, 21].map(bestOfDay)).toEqual([1600, 3200, 4800, 6400, 8000, 9600, 9600]);
});
