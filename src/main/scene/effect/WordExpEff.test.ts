/*
 * Plays gains of experience with a fixed random value and counts the labels after each wait: over
 * the hero, in a screen on the stage, and in a container that is off the stage.
 */
import { type BitmapLabel, Container } from '#engine';
import { expect, test, vi } from 'vitest';
import { arrived } from '#test/effects';
import { useScene } from '#test/scene';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { map } from '../world.ts';
import { WordExpEff } from './WordExpEff.ts';

const scene = useScene();

test('a gain floats away in pieces, one after the other, over the hero or in a screen', async () => {
  scene.enter();
  scene.hero(600, 600);
  vi.spyOn(ResNameUtil, 'getBitmapFontByUrl').mockResolvedValue({ chars: new Map(), texture: {} } as never);
  // Eight equal pieces, each 180 ms after the one before.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const screen = scene.stage.addChild(new Container());
  const closed = new Container();
  for (const amount of [1000, 0, -5]) WordExpEff.play(amount);
  WordExpEff.play(8, screen);
  WordExpEff.play(8, closed);
  const words = [];
  // The waits add up to 50, 250, 1250 and 2750 ms. A piece floats for 1280 ms, so at 1250 the
  // first seven are all there; the eighth starts at 1260 and is gone by 2540.
  for (const wait of [50, 200, 1000, 1500]) {
    for (let ms = 0; ms < wait; ms += 50) {
      scene.pass(50);
      await arrived();
    }
    const texts = new Set(
      (map.scene.wordScene.children as BitmapLabel[]).map(({ text, x }) => `${text} ${x}`),
    );
    words.push([map.scene.wordScene.numChildren, ...texts, screen.numChildren, closed.numChildren]);
  }
  expect(words).toEqual([
    [1, 'e+125 600', 1, 0],
    [2, 'e+125 600', 2, 0],
    [7, 'e+125 600', 7, 0],
    [0, 0, 0],
  ]);
  screen.removeSelf();
});
