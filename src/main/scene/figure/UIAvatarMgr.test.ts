/*
 * Takes one holder through two requests for a figure, a change of wings and its removal, to check
 * that the same figure is dressed anew and comes back from the pool reset.
 */
import { Container } from '#engine';
import { expect, test, vi } from 'vitest';
import { FRAME, useScene } from '#test/scene';
import { uiAvatarMgr } from './UIAvatarMgr.ts';

const scene = useScene();

test('a holder shows one figure, the last one that was asked for, and it moves', async () => {
  const holder = scene.stage.addChild(new Container());
  const first = uiAvatarMgr.show({ bodyResId: 1, weaponResId: 2001 }, holder);
  const second = uiAvatarMgr.show({ bodyResId: 501, wingResId: 3001 }, holder, false, 0, 1.5, 6);
  expect([second, holder.children]).toEqual([first, [first]]);
  // Wings of three pieces, behind the body.
  const [wings, body] = second.children as unknown as [Container, { curFrame: number; maxFrame: number }];
  // Direction 6 is drawn mirrored, so scaleX is -1.5 while scaleY stays 1.5.
  expect([second.numChildren, wings.numChildren, second.scaleX, second.scaleY]).toEqual([2, 3, -1.5, 1.5]);
  // The frame count is only known some time after the call, so the frames can't be compared before
  // this.
  await vi.waitFor(() => expect(body.maxFrame).toBe(8));
  const frame = body.curFrame;
  scene.pass(2 * FRAME);
  expect(body.curFrame).not.toBe(frame);

  uiAvatarMgr.show({ bodyResId: 1, wingUrl: 'wing/3001_{0}_{1}' }, holder);
  // One key in wingUrl makes one piece, where the resource id made three.
  expect((first.children[0] as Container).numChildren).toBe(1);
  first.x = 50;
  uiAvatarMgr.rmv(holder);
  // The second call finds no figure and does nothing.
  uiAvatarMgr.rmv(holder);
  expect(holder.numChildren).toBe(0);
  // The next screen gets the figure from the pool, at its origin again.
  expect(uiAvatarMgr.show({ bodyResId: 1 }, holder).x).toBe(0);
  uiAvatarMgr.rmv(holder);
  holder.removeSelf();
});
