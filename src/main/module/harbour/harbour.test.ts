/*
 * Tests the harbour page: opening a play and coming back, the parts that shenhe and hideCross
 * remove, the boat's clip in each state, and the traffic's walk and end. The tests fix the answers
 * of other features or the random draws with spies, show WanFaView through ui and read what its
 * display objects then hold.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, loopMgr, type MovieClip, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MathUtil } from '#core/util/MathUtil';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { BOAT_TASK_CHANGED } from '#module/treasureBay/events';
import { useGame } from '#test/game';
import { harbourAsks } from './harbourAsks.ts';
import { WanFaView } from './WanFaView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

/**
 * A holder may have children that are no clips, so the first child with a url counts; undefined
 * means that no clip is there.
 */
const clipIn = ({ children }: { children: readonly unknown[] }) =>
  (children as MovieClip[]).find(({ url }) => url)?.url;

test('a building opens its play, whose close comes back to the harbour', () => {
  class LadderView extends Component {}
  vi.spyOn(linkModel, 'getEntry').mockImplementation((id) =>
    id === Module.crossLadder ? { openView: LadderView } : undefined,
  );
  const asked = vi.spyOn(harbourAsks, 'askLadder').mockReturnValue();
  const view = ui.show(WanFaView);
  expect(asked).toHaveBeenCalledOnce();
  game.tap(view.grp_meiRi);
  expect(view.stage).toBeNull();
  ui.frame().checkClose();
  expect(view.isShown).toBe(true);
});

test('store review and hidden cross-server play take their parts away', () => {
  vi.spyOn(AppConfig, 'shenhe', 'get').mockReturnValue(true);
  vi.spyOn(AppConfig, 'hideCross', 'get').mockReturnValue(true);
  const view = ui.show(WanFaView);
  expect([view.sgEff, view.xsEff, view.sesjEff, view.mrEff].map(clipIn)).toEqual([
    undefined,
    undefined,
    undefined,
    'god_bg_mr',
  ]);
  game.tap(view.grp_kufuboss);
  expect([view.shenGuo.visible, view.crossBosSTips.visible, game.toasts]).toEqual([
    false,
    false,
    ['跨服玩法暂未开放'],
  ]);
});

test('the boat shows how far its repair is', () => {
  const task = vi.spyOn(harbourAsks, 'boatTask');
  const { cbEff } = ui.show(WanFaView);
  const now = svrTmModel.serverTime;
  // The third state has a recordTime equal to now, the boundary at which the repair already counts
  // as done.
  const states = [
    { isStarted: false, recordTime: 0 },
    { isStarted: true, recordTime: now + 9000 },
    { isStarted: true, recordTime: now },
    null,
  ];
  const clips = states.map((state) => {
    task.mockReturnValue(state);
    observer.post(BOAT_TASK_CHANGED);
    return clipIn(cbEff);
  });
  expect(clips).toEqual(['shop_daixiufu', 'shop_xiufu', 'shop_box', undefined]);
});

test.each([
  [700, 'szgd_boss_move_1', 492],
  [3000, 'szgd_boss_stand_1', 475],
])('a wanderer who draws a pause of %i ms; the traffic ends with the view', (pause, clip, x) => {
  // The draw with the upper bound 5000 is the pause; every other draw gives its lower bound, so
  // the walk is the same on each run.
  vi.spyOn(MathUtil, 'random').mockImplementation((least, most) => (most === 5000 ? pause : least));
  const { grp_effect } = ui.show(WanFaView);
  game.frames(8000);
  const wanderer = grp_effect.children.at(-1) as MovieClip;
  // A precision of -1 accepts a difference below 5, which is half of 10.
  expect([wanderer.url, wanderer.x]).toEqual([clip, expect.closeTo(x, -1)]);
  ui.closeAllModule();
  const once = vi.spyOn(loopMgr, 'once');
  // The spy is set after the view has closed, so it records just the timers that leftover traffic
  // would start.
  game.frames(60_000);
  expect([grp_effect.numChildren, once.mock.calls]).toEqual([0, []]);
});
