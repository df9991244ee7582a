/*
 * Follows limited plays from waiting to their end by sending the client the records 4450 (the full
 * list) and 4451 (one play) and by letting game time pass. The tests look at what the player would
 * notice: banners and their announcement, popups at the door, the red dot and the list.
 * `updateCheckOpen` reacts only to a change between waiting and running, so several tests send
 * status 0 before 1 to be sure of a start.
 */
import { expect, test, vi } from 'vitest';
import { observer } from '#pub';
import { useGame } from '#test/game';
import { shiftPlay } from '#host/server/limitPlay';
import { MINUTE } from '#host/world/clock';
import type { LimitPlayInfo } from '#protocol/limitPlay';
import { mainAsks } from '#core/mainScreen/asks';
import { limitedEntries, LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openByName } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { LIMITED_PLAYS_CHANGED, PLAY_BANNERS_CHANGED } from './events.ts';
import { limitPlayModel } from './LimitPlayModel.ts';
import type { LimitPlayRender } from './LimitPlayRender.ts';
import { LimitPlayView } from './LimitPlayView.ts';

// Wraps the real `openByName` in a spy: popups still open, and the calls can be read.
vi.mock('#core/views/openNamed', async (load) => {
  const real = await load<{ openByName: typeof openByName }>();
  return { ...real, openByName: vi.fn(real.openByName) };
});
const also = ['cityBoss', 'guildWar', 'eternal', 'maze', 'team', 'petisland'];
const game = useGame(import.meta.dirname, { also });

/**
 * `left` counts in milliseconds from the server's present time, so a negative one lies in the
 * past.
 */
const play = (type: number, status: number, left: number): LimitPlayInfo => ({
  type,
  status,
  time: svrTmModel.serverTime + left,
});
/** Logs the late-game player in, who has read what the login brings. */
function enterLate(): void {
  game.login('late');
  game.unlock();
  ui.closeAllPopup();
}
/**
 * Asking has effects: it announces plays that start soon and sets the timer for the next one.
 */
const bannerTypes = (): number[] => mainAsks.limitedPlays().map(({ type }) => type);

test('a play becomes a banner ten minutes before its start, and is announced once', () => {
  // Play 3 is a banner at once, since it runs, whatever its time says. Play 1 is 500 ms too early,
  // play 4 is past its start without running, and the full list drops quiz 7.
  const infos = [
    play(1, 0, 10 * MINUTE + 500),
    play(3, 1, -5),
    play(4, 0, -5),
    play(7, 1, MINUTE),
    play(10, 1, MINUTE),
  ];
  game.player.send(4450, { infos });
  // A single record isn't filtered as the full list is, so quiz 8 is kept while 7 stays unknown.
  game.player.send(4451, { info: play(8, 1, MINUTE) });
  expect([7, 8].map((quiz) => limitPlayModel.getLimitByType(quiz)?.status)).toEqual([undefined, 1]);
  expect(bannerTypes()).toEqual([3]);
  const seen: number[][] = [];
  // Choosing the banners set a timer of 600 500 - 600 000 = 500 ms, which the 1000 ms of frames
  // run past.
  observer.once(PLAY_BANNERS_CHANGED, () => seen.push(bannerTypes()), seen);
  game.frames(1000);
  expect(seen).toEqual([[1, 3]]);
  // The banners are chosen again, but `_notices` still holds type 1, so no second line in the chat
  // follows.
  game.player.send(4451, { info: play(1, 0, MINUTE) });
  expect(bannerTypes()).toEqual([1, 3]);
  const notices = chatModel.linesOf(Channel.system).map(({ notice }) => notice?.noticeId);
  expect(notices).toEqual([limitPlayModel.rowOf(1)!.msgId]);
});

test('the popup at the door opens only at the start, and only for who may enter', () => {
  vi.mocked(openByName).mockClear();
  game.player.send(4450, { infos: [play(3, 0, MINUTE), play(4, 1, MINUTE)] });
  userModel.level = 60;
  // The second record of play 3 and that of play 4 bring no change, as both run already; the full
  // list itself invites nobody.
  for (const type of [3, 3, 4, 5, 13]) game.player.send(4451, { info: play(type, 1, MINUTE) });
  expect(vi.mocked(openByName).mock.calls).toEqual([['GoddessGuardEnterView', { params: [3] }]]);
});

test.each([
  [LimitType.dragon, 'DragonEnterView'],
  [LimitType.guildWar, 'SgzdEnterView'],
  [LimitType.eternal, 'EternalBattleEnterView'],
  [LimitType.maze, 'MazeEnterView'],
  [LimitType.guildWar2, 'SgzdEnterView'],
  [LimitType.crossTeam, 'KFTeamLimitEnterView'],
  [LimitType.petIsland, 'PetIslandEnterView'],
])('play %i begins with its %s, which goes with it', (type, view) => {
  enterLate();
  const ends = [
    () => game.player.send(4451, { info: play(type, 0, MINUTE) }),
    // While the connection was lost.
    () => game.player.send(4450, { infos: [] }),
  ];
  for (const end of ends) {
    for (const status of [0, 1]) game.player.send(4451, { info: play(type, status, MINUTE) });
    expect(ui.getViewByName(view)?.stage).toBeTruthy();
    end();
    expect(ui.getViewByName(view)?.stage).toBeFalsy();
  }
});

test('the popup at the door waits until the player has left his fight', () => {
  enterLate();
  const isOpen = (): boolean => !!ui.getViewByName('DragonEnterView')?.stage;
  game.player.send(1052, { portId: 0, battleType: Play.worldBoss });
  for (const status of [0, 1]) game.player.send(4451, { info: play(LimitType.dragon, status, 10 * MINUTE) });
  expect(isOpen()).toBe(false);
  game.player.send(1052, { portId: 0, battleType: Play.stage });
  expect(isOpen()).toBe(true);
});

test('of several invitations at once each waits for the one before, unless its play is over by then', async () => {
  enterLate();
  const types = [LimitType.guildWar, LimitType.eternal, LimitType.goddessGuard];
  const sendAll = (status: number, to = types): void => {
    for (const type of to) game.player.send(4451, { info: play(type, status, 10 * MINUTE) });
  };
  const closeNext = async (): Promise<string[]> => {
    // The names are read before closing, since the next popup may open during the wait.
    const names = ui.popups.map(({ constructor }) => constructor.name);
    ui.closeAllPopup();
    await game.settle();
    game.frames(1000);
    await game.settle();
    return names;
  };
  sendAll(0);
  sendAll(1);
  expect(await closeNext()).toEqual(['SgzdEnterView']);
  // Takes back the third invitation while it still waits, so its turn passes without a popup.
  sendAll(0, [LimitType.goddessGuard]);
  expect(await closeNext()).toEqual(['EternalBattleEnterView']);
  expect(await closeNext()).toEqual([]);
});

test('an empty list takes banners and red dot away', () => {
  // Makes sure that there is a red dot to lose; else the last check would prove nothing.
  expect(limitPlayModel.checkRed()).toBe(true);
  const post = vi.spyOn(observer, 'post');
  game.player.send(4450, { infos: null });
  expect(post.mock.calls).toEqual([[PLAY_BANNERS_CHANGED], [LIMITED_PLAYS_CHANGED]]);
  expect([limitPlayModel.checkRed(), bannerTypes()]).toEqual([false, []]);
});

test('the list follows the schedule, and a row leads to its play', () => {
  const way = vi.fn();
  // Any play's entry becomes `way`, so the tap can be checked without entering the play.
  vi.spyOn(limitedEntries, 'get').mockReturnValue(way);
  const { lstPlay } = ui.show(LimitPlayView);
  const dragon = () => lstPlay.rowAt(0) as LimitPlayRender;
  shiftPlay(game.player.world, LimitType.dragon, 2000, 3000);
  // The steps add up: the row is looked at after 1, 3 and 6 seconds, and the play runs only at the
  // second look.
  const runs = [1000, 2000, 3000].map((ms) => (game.frames(ms), dragon().imgRunning.visible));
  expect(runs).toEqual([false, true, false]);
  ui.closeAllPopup();
  game.tap(dragon().btnGo);
  expect(way).toHaveBeenCalledOnce();
});

test('the list closes when it leads to the attacker of the city, also if the player is there already', () => {
  enterLate();
  game.player.send(1052, { portId: 0, battleType: Play.city });
  const view = ui.show(LimitPlayView);
  const index = view.lstPlay.dataProvider!.source.findIndex(({ type }) => type === LimitType.cityAttack);
  game.tap((view.lstPlay.rowAt(index) as LimitPlayRender).btnGo);
  expect(view.stage).toBeNull();
});
