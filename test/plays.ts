import { beforeEach, expect, test, vi } from 'vitest';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { LAYER, ui } from '#core/views/UIMgr';
import { shiftPlay } from '#host/server/limitPlay';
import { useField } from './field.ts';
import { type TestGame, useGame } from './game.ts';
import { endings, PlayThrough, type ViewOf } from './playThrough.ts';

type Name = keyof ZevClasses;
export type Button = Parameters<TestGame['tap']>[0];
/** What it takes to go in, by the ids of items. */
type Price = Record<number, number>;
/** `enter` leads up to the button that a hasty player taps twice. */
export type Way = [
  play: keyof typeof Play,
  enter: () => Button | void | Promise<Button | void>,
  price?: Price,
];

/** A win need not bring anything at once: rewards come by mail, for own blows, or after more than one fight. */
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

/** Lets a file's tests go through plays in the whole client, where features meet. */
export function usePlays() {
  const game = useGame('src/main', { profile: 'late' });
  useField();
  let player: PlayThrough;
  beforeEach(async () => {
    for (const note of ['log', 'warn', 'info'] as const) vi.spyOn(console, note).mockImplementation(() => {});
    game.unlock();
    player = new PlayThrough(game);
    ui.addTo('MainView', null, LAYER.main);
    await player.pass(1500);
    ui.closeAllPopup();
  });
  const find: PlayThrough['find'] = (name, fits) => player.find(name, fits);

  return {
    game,
    find,
    get player() {
      return player;
    },
    open: <N extends Name>(name: N, ...params: unknown[]): ViewOf<N> =>
      ui.show(name, { params } as never) as ViewOf<N>,
    popup: <N extends Name>(name: N, ...params: unknown[]): ViewOf<N> =>
      ui.popup(name, { params } as never) as ViewOf<N>,
    /** A page of a module that a jump opens. */
    page<N extends Name>(moduleId: number, name: N): ViewOf<N> {
      linkModel.doLinkTo(moduleId);
      return find(name);
    },
    /** The play begins, which opens its door. */
    door<N extends Name>(type: number, name: N): ViewOf<N> {
      shiftPlay(game.player.world, type, 1000, 1_200_000);
      game.frames(2500);
      return find(name);
    },

    /** Each play is left early, cut off, lost and won. Afterwards all is as before, and everything was paid once. */
    testWays(ways: readonly Way[]): void {
      const ends = ways.flatMap(([name, enter, price]) =>
        endings.map((ending) => [name, ending, enter, price] as const),
      );
      test.each(ends)('%s, %s', async (name, ending, enter, price = {}) => {
        player.prepare(ending);
        const { field, purse, holders, loops } = player;
        player.repeated();
        player.takeRewards();
        const button = await enter();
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
    },
  };
}
