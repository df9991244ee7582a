/*
 * Opens the result screens through `battleAsks.showResult`, as a fight does, and checks what the
 * player sees and how often the request to leave the play is sent. The current play is a mocked
 * getter over `play`, so a test can move the player elsewhere while a screen is open.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { battleAsks } from '#battle/asks';
import '#battle/stats/BattlePropView';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import type { BattleFailView } from './BattleFailView.ts';
import type { BattleWinView } from './BattleWinView.ts';

const game = useGame(import.meta.dirname);
const reward = (id: number, count: number) => ({ bType: 0, id, count, extraParam: 0 });
const TRIAL = 5;
let play = TRIAL;
beforeEach(() => {
  play = TRIAL;
  vi.spyOn(userModel, 'playsType', 'get').mockImplementation(() => play);
  game.sent.length = 0;
});
afterEach(() => void vi.restoreAllMocks());

/**
 * Relies on no other popup being open, since it hands back the first one.
 */
const show = (win: boolean, more: object = {}, end?: () => void): unknown => {
  battleAsks.showResult({ win, playsType: TRIAL, rewards: [], ...more }, end);
  return ui.popups[0];
};
const leaves = (): number => game.sent.filter(([name]) => name === 'c_1053').length;

test('a victory lists its rewards, the best first, and leads away by itself after a while', () => {
  const { listView, btnGet } = show(true, {
    rewards: [reward(1001, 2), reward(2, 8000), reward(1014, 1)],
  }) as BattleWinView;
  const qualities = listView.list.dataProvider!.source.map(
    (cell) => (cell as { cfg: { quality: number } }).cfg.quality,
  );
  // Compared with a sorted copy of itself, so the qualities in the tables needn't be known here.
  expect(qualities).toEqual(qualities.toSorted((a, b) => b - a));
  expect([qualities.length, btnGet.labelDisplay!.text]).toEqual([3, '确认 (7秒)']);
  // Stops half a second short of the seven; the next step goes past them.
  game.frames(6500);
  expect(leaves()).toBe(0);
  game.frames(1000);
  expect([leaves(), ui.popups.length]).toEqual([1, 0]);
});

// After the title: extra fields of the result, whether an `end` is given, the play at the time of
// closing, and the expected number of requests.
test.each([
  ['who shows it has plans of his own', {}, true, TRIAL, 0],
  ['the fight was skipped', { isSkip: true }, false, TRIAL, 0],
  ['the player is in another play by now', {}, false, 2, 0],
  ['nothing else is meant to happen', {}, false, TRIAL, 1],
])('a lost fight ends its play once: %s', (_, more, hasEnd, now, requests) => {
  const end = vi.fn();
  const view = show(false, more, hasEnd ? end : undefined) as BattleFailView;
  // Changed only after opening, so that the screen was shown in the trial and is closed in another
  // play.
  play = now;
  game.tap(view.btnExit);
  expect([leaves(), end.mock.calls.length, ui.popups.length]).toEqual([requests, Number(hasEnd), 0]);
});
