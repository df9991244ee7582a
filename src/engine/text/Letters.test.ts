/*
 * Checks that destroyed letters let go of their node.
 */
import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { Letters } from './Letters.ts';
import { TextNode } from './TextNode.ts';

test('spare letters keep no reference to the text that they were in', () => {
  const letters = new Letters(new TextNode());
  letters.begin();
  letters.add(Texture.EMPTY, 0, 0, 10, 10, 0xffffff);
  letters.end();
  // Taken out beforehand, because destroy() empties the list of quads.
  const [quad] = letters.quads;
  letters.destroy();
  expect(quad!.renderable).toBeNull();
});
