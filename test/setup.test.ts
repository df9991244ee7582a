/*
 * Checks that pixi.js measures objects with the fixed character widths.
 */
import { Container, Graphics, Sprite, Text, Texture } from 'pixi.js';
import { expect, test } from 'vitest';

test('pixi.js objects are made and measured without a browser', () => {
  const root = new Container();
  const text = new Text({ text: '女神 ab', style: { fontSize: 20, fontFamily: 'x' } });
  root.addChild(text, new Sprite(Texture.WHITE), new Graphics().rect(0, 0, 10, 10).fill(0xff0000));
  // Two Han characters of 20 and three others of 10 make 70.
  expect(text.width).toBe(70);
  // The sprite and square lie within the text's width.
  expect(root.getBounds().width).toBe(70);
});
