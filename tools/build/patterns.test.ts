/*
 * Checks that options found by name pattern end up in the job of a planned drawing.
 */
import { expect, test } from 'vitest';
import { findDrawing } from '#art/draw/address';
import { patternsOf } from './patterns.ts';

const patterns = patternsOf({
  stage: { pictures: { 'map_9*_jpg': { place: 'abyss' }, 'map_*_jpg': { place: 'snow', w: 500, h: 200 } } },
});

// `map_91_jpg` fits both patterns: the longer one sets `abyss`, and the size stays from the
// shorter one. `old_map_03_jpg` fits neither, because a pattern has to match from the name's
// start.
test.each([
  ['map_03_jpg', { place: 'snow', w: 500, h: 200 }],
  ['map_91_jpg', { place: 'abyss', w: 500, h: 200 }],
  ['old_map_03_jpg', {}],
])('%s, a name that the code puts together, is drawn as the patterns say', (name, options) => {
  const wanted = findDrawing(`res/${name}`, { drawings: new Map(), patterns, artHash: 'x' });
  expect(wanted?.job).toEqual(
    expect.objectContaining({
      drawing: expect.objectContaining({ pictures: [{ name, x: 0, y: 0, options }] }),
    }),
  );
});
