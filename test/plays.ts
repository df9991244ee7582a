import { beforeEach, expect, test, vi } from 'vitest';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { useField } from './field.ts';
import { useGame } from './game.ts';
import { endings, PlayThrough } from './playThrough.ts';
import { type WayName, ways } from './ways.ts';

/** The items that it costs to enter a play, by their ids. */
type Price = Record<number, number>;

/**
 * In these plays a victory may bring nothing at once. Their rewards come by mail, for damage, or after several fights.
 */
const PAY_LATER: readonly (keyof typeof Play)[] = [
  'crossBattlefield',
  'eternalBattle',
  'guildWar',
  'crossGuildWar',
  'calledBoss',
  'guildBoss',
  'teamDungeon',
  'petIsland',
  'house',
];

/**
 * Enters each of these plays with the whole client, and leaves it in four ways: early, by a lost connection, with a
 * defeat and with a victory. Afterwards the main screen has to be as before, and everything must have been paid once.
 */
export function testPlays(prices: Partial<Record<WayName, Price>>): void {
  const game = useGame('src/main', { profile: 'late' });
  useField();
  let player: PlayThrough;
  beforeEach(async () => {
    for (const note of ['log', 'warn', 'info'] as const) vi.spyOn(console, note).mockImplementation(() => {});
    game.unlock();
    // A festival gives the late-game player tickets when it begins.
    if (prices.festivalBoss) await fetch(`test/activity?hall=${Module.festivalBoss}`);
    player = new PlayThrough(game);
    ui.addTo(classNamed('MainView'), null, LAYER.main);
    await player.pass(1500);
    ui.closeAllPopup();
  });
  const ends = Object.entries(prices).flatMap(([name, price]) =>
    endings.map((ending) => [name as WayName, ending, price] as const),
  );
  test.each(ends)('%s, %s', async (name, ending, price) => {
    player.prepare(ending);
    const { field, purse, holders, loops } = player;
    player.repeated();
    player.takeRewards();
    const button = await ways[name](player.visitor);
    // Taps twice, like a hasty player.
    if (button) player.tapTwice(button);
    await player.waitFor(Play[name]);
    await player.pass(1000);
    const now = player.purse;
    const paid = [...purse].flatMap(([id, count]) =>
      now.get(id)! < count ? [[id, count - now.get(id)!]] : [],
    );
    const repeated = player.repeated();
    const came = new Set([...player.holders].filter((one) => !holders.has(one)));

    await player.end(ending);
    repeated.push(...player.repeated());
    const left = player.leftOf(came);
    ui.closeAllPopup();
    ui.closeAllModule();
    await player.pass(1000);
    left.push(...player.strays(loops));
    const { isPaid, twice } = player.takeRewards();
    expect({
      field: player.field,
      paid: Object.fromEntries(paid) as Price,
      repeated,
      left,
      twice,
    }).toEqual({
      field,
      paid: price,
      repeated: [],
      left: [],
      twice: [],
    });
    if (ending === 'won' && !PAY_LATER.includes(name)) expect(isPaid).toBe(true);
  });
}
