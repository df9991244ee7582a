/*
 * Checks how the requests for one picture are joined and how planned pictures are spread over
 * sheets and single files. The planner fills the maps it is given, so the tests read its work from
 * the drawings map as well as from the returned paths and sheets. They compare names, positions
 * and bounds, not real images.
 */
import { expect, test } from 'vitest';
import type { Files } from './files.ts';
import { joinOptions, planPictures, type Drawing } from './pictures.ts';

// A grid beats a size: 3,3,4,4 is asked for twice and 1,1,2,2 once, so it wins, and the 90 by 9
// beside it is dropped.
test.each([
  [
    'the most frequent grid',
    [{ grid: [1, 1, 2, 2] }, { grid: [3, 3, 4, 4] }, { w: 90, h: 9, grid: [3, 3, 4, 4] }],
    { grid: [3, 3, 4, 4] },
  ],
  ['the largest size', [{ w: 10, h: 10 }, {}, { w: 20, h: 20 }], { w: 20, h: 20 }],
  ['the wording of its feature', [{ w: 10, h: 10 }, { text: '背包' }], { w: 10, h: 10, text: '背包' }],
] as const)('a picture has %s', (_, requests, joined) => {
  expect(joinOptions('any_png', [...requests])).toEqual(joined);
});

test('bars as wide as the screen come with the first sheets, and stand alone elsewhere', () => {
  const uses = ['top_png', 'other_png'].map((name) => ({
    name,
    feature: 'main',
    options: { w: 640, h: 140 },
  }));
  // 640 * 140 is 89,600 pixels, above the usual 65,536, and 640 exceeds the usual side of 512. A
  // name in the last map raises these limits to 131,072 and 1020.
  const { sheets, paths } = planPictures(new Map(), new Map(), uses, 'x', new Map([['top_png', 'first']]));
  expect(sheets).toEqual({ sheet_first: ['top_png'] });
  expect(paths.some((path) => path.startsWith('assets/ui/main/other_'))).toBe(true);
});

test('small pictures share a sheet by feature, without overlapping; large ones stand alone', () => {
  const files: Files = new Map();
  const drawings = new Map<string, Drawing>();
  // The sides stay between 20 and 219, so even 219 * 219 = 47,961 is small enough for a sheet.
  const uses = Array.from({ length: 40 }, (_, i) => ({
    name: `bag_${i}_png`,
    feature: 'bag',
    options: { w: 20 + ((i * 37) % 200), h: 20 + ((i * 53) % 200) },
  }));
  uses.push(
    { name: 'both_png', feature: 'bag', options: { w: 9, h: 9 } },
    { name: 'both_png', feature: 'pet', options: { w: 9, h: 9 } },
  );
  uses.push({ name: 'bag_bg_jpg', feature: 'bag', options: { w: 640, h: 900 } });
  const { paths, sheets } = planPictures(files, drawings, uses, 'x');

  expect(sheets['sheet_shared']).toEqual(['both_png']);
  expect(paths.some((path) => /^assets\/ui\/bag\/bag_bg_[0-9a-f]{8}\.jpg$/.test(path))).toBe(true);
  const placed = new Set<string>();
  for (const { width, height, pictures } of drawings.values()) {
    const pixels = new Set<number>();
    for (const { name, x, y, options } of pictures) {
      placed.add(name);
      expect(x + options.w!).toBeLessThanOrEqual(width);
      expect(y + options.h!).toBeLessThanOrEqual(height);
      for (let row = y; row < y + options.h!; row++) {
        for (let column = x; column < x + options.w!; column++) {
          // This number is unique within a drawing only because x + w was checked against the
          // width; otherwise a column could run into the next row.
          const pixel = row * width + column;
          if (pixels.has(pixel)) throw new Error(`${name} overlaps another picture`);
          pixels.add(pixel);
        }
      }
    }
  }
  // 40 bag pictures, both_png once despite its two uses, and the background.
  expect(placed.size).toBe(42);
});
