/*
 * Draws real pictures and examines their sizes and pixels. The names come from the sources
 * themselves, so a new kind of picture is covered as soon as a source names it. Further tests
 * check that stretched pictures have nothing uneven where they are stretched, and that a number
 * font's description agrees with its page.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { drawBitmapFont, drawPicture, pictureSize, type Canvas, type PictureOptions } from './index.ts';
import { ruleOf } from './interface/rules.ts';

const pixels = (canvas: Canvas) =>
  canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height).data;

/**
 * Finds only names in single quotes that end in _png or _jpg. The set drops repeated ones.
 */
function namesInSources(): string[] {
  const names = new Set<string>();
  for (const folder of ['src', 'host/content']) {
    for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
      if (!file.endsWith('.ts')) continue;
      const text = readFileSync(`${folder}/${file}`, 'utf8');
      for (const [, name] of text.matchAll(/'([\w+-]+_(?:png|jpg))'/g)) names.add(name!);
    }
  }
  return [...names];
}

// One picture of each kind is enough, because the others only differ by words and numbers.
const kinds = new Map(namesInSources().map((name) => [ruleOf(name.slice(0, -4)), name]));
/**
 * The map keeps the last name found for each rule. Names that say little or lack an ending are
 * added, because every name has to give a picture.
 */
const names = [...kinds.values(), 'some_new_thing_7', 'btn_', '1', 'x_bg_y_png'];

test(
  'every kind of picture that the sources name is drawn, at its natural and at a requested size',
  { timeout: 500 * names.length },
  () => {
    for (const name of names) {
      for (const options of [{}, { w: 61, h: 47 }]) {
        const canvas = drawPicture(name, options);
        expect({ w: canvas.width, h: canvas.height }, name).toEqual(pictureSize(name, options));
        // Index i % 4 === 3 is opacity, so one pixel with more than 40 of 255 is enough to count
        // as drawn.
        expect(
          pixels(canvas).some((value, i) => i % 4 === 3 && value > 40),
          `${name} is empty`,
        ).toBe(true);
      }
    }
  },
);

/**
 * A grid holds the left and top margins, then the width and height of the stretched part. With
 * equal margins, [11, 10, 137, 37] stands for a picture of 159 by 57.
 */
const STRETCHED: [name: string, grid: NonNullable<PictureOptions['grid']>][] = [
  ['js_btn_red01_new', [11, 10, 137, 37]],
  ['qrhd_bg_an01_new', [11, 10, 107, 29]],
  ['3ji_bg_9g_01', [24, 18, 26, 35]],
  ['3ji_bg_9g_02', [10, 10, 60, 60]],
  ['tips_bg_01', [50, 30, 275, 248]],
  ['tips_bg_pz_5', [58, 283, 351, 24]],
  ['pmd_bg_ts', [54, 22, 324, 37]],
  ['xsyd_yddk', [30, 24, 12, 25]],
  ['ghrw_bar_ac', [3, 2, 25, 20]],
  ['jw_bar_02', [7, 5, 302, 3]],
  ['btn_yq_02', [34, 0, 51, 51]],
  ['zd_bg_9g', [6, 6, 43, 43]],
];

test.each(STRETCHED)('%s keeps its details out of the columns that are stretched', (name, grid) => {
  const canvas = drawPicture(name, { grid });
  const [x, y, w, h] = grid;
  expect(canvas.width).toBeGreaterThanOrEqual(x + w);
  expect(canvas.height).toBeGreaterThanOrEqual(y + h);
  const data = pixels(canvas);
  // Pixels lie row by row with four bytes each; part 0 to 2 is colour and 3 is opacity.
  const at = (px: number, py: number, part: number) => data[(py * canvas.width + px) * 4 + part]!;
  let worst = 0;
  // Each column is compared with its left neighbour, starting at x + 1 because column x borders on
  // the fixed margin. All rows count, since the strips above and below the middle are stretched
  // sideways too.
  for (let py = 0; py < canvas.height; py++)
    for (let px = x + 1; px < x + w; px++)
      for (let part = 0; part < 4; part++)
        worst = Math.max(worst, Math.abs(at(px, py, part) - at(px - 1, py, part)));
  // A quarter pixel at a rounded corner is harmless. A wrong outline or gem would differ much more.
  expect(worst).toBeLessThan(60);
});

test('a number font places all its characters on its page', () => {
  const { fnt, page } = drawBitmapFont('zd_numb1_fnt');
  // Dropping the full match leaves id, x, y, width and height as numbers.
  const places = [...fnt.matchAll(/char id=(\d+) x=(\d+) y=(\d+) width=(\d+) height=(\d+)/g)].map((m) =>
    m.slice(1).map(Number),
  );
  const known = places.map(([id]) => String.fromCodePoint(id!)).join('');
  for (const character of '0123456789+-./%ewy万亿') expect(known).toContain(character);
  for (const [, x, y, w, h] of places) {
    // A character may end exactly at the page's edge, because x + w is the first column after it.
    expect(x! + w!).toBeLessThanOrEqual(page.width);
    expect(y! + h!).toBeLessThanOrEqual(page.height);
  }
});
