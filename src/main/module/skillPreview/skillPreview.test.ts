/*
 * Runs the preview of a goddess's skill on the test game's clock and spies on `EffectPlay.play` to
 * see what is cast and at whom. One test lets the effect run to its end, the others replace it.
 */
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { YinLongAoeView } from './YinLongAoeView.ts';

const game = useGame(import.meta.dirname);

test('a goddess casts her great skill once, even if the preview is requested twice, and then it closes', () => {
  const play = vi.spyOn(EffectPlay, 'play');
  previewBigSkill(9);
  const view = ui.getViewByName(YinLongAoeView)!;
  // The view waits 500 ms before the cast, so nothing may have played after 400, while 200 more
  // are past the pause.
  game.frames(400);
  expect(play).not.toHaveBeenCalled();
  game.frames(200);
  previewBigSkill(9);
  game.frames(10_000);
  expect(play.mock.calls.map(([effect]) => effect)).toEqual([
    goddessModel.getGodBigSkill(9)!.effect![0]!.value,
  ]);
  expect([view.stage, view.grpStage.numChildren, EffectPlay.count]).toEqual([null, 0, 0]);
});

test.each([
  [80, true],
  [82, false],
])('goddess %i hits a dummy: %s', (goddessId, hitsDummy) => {
  // The mock returns a nonzero id, which the view takes for a running effect, though none is
  // started.
  const play = vi.spyOn(EffectPlay, 'play').mockReturnValue(1);
  previewBigSkill(goddessId, 39);
  game.frames(600);
  const [effect, caster, targets] = play.mock.calls[0]!;
  // There is one target either way: without a dummy the goddess is her own target.
  expect([effect, targets!.length, targets![0]!.isMonster, caster.scale]).toEqual([39, 1, hitsDummy, 1.5]);
});
