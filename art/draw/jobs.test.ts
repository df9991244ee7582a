/*
 * Runs whole drawing jobs and decodes their files again, to check what encoding does to a picture.
 * Two pictures are compared with their unencoded originals, pixel by pixel, and a clip has to
 * return its description from inside its image file.
 */
import { createCanvas, loadImage, type Canvas, type Image } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { noteIn } from '#engine';
import { drawPicture, pictureSize, type PictureOptions } from '../index.ts';
import { runJob } from './jobs.ts';

function pixelsOf(picture: Canvas | Image): Uint8ClampedArray {
  const ctx = createCanvas(picture.width, picture.height).getContext('2d');
  ctx.drawImage(picture, 0, 0);
  return ctx.getImageData(0, 0, picture.width, picture.height).data;
}

/** The largest differences in opacity, and in colour where it is visible. */
function compare(one: Uint8ClampedArray, other: Uint8ClampedArray) {
  let [opacity, colour] = [0, 0];
  for (let i = 0; i < one.length; i++) {
    const difference = Math.abs(one[i]! - other[i]!);
    // Every fourth byte is opacity, and i | 3 is the index of that byte in the same pixel. A
    // colour difference of 100 at opacity 51 counts as 100 * 51 / 255 = 20.
    if (i % 4 === 3) opacity = Math.max(opacity, difference);
    else colour = Math.max(colour, (difference * one[i | 3]!) / 255);
  }
  return { opacity, colour };
}

// The grid in the second row selects the exact quality, hence its much lower limit for colour
// differences.
test.each<[string, string, PictureOptions, number]>([
  ['keeps its outline', 'common_btn_1_png', {}, 100],
  ['that is stretched loses nothing', 'common_panel_1_png', { grid: [20, 20, 10, 10] }, 2],
])('a picture sent as WebP %s', async (_, name, options, most) => {
  const { w: width, h: height } = pictureSize(name, options);
  const drawing = { width, height, pictures: [{ name, x: 0, y: 0, options }] };
  const { png } = await runJob({ is: 'pictures', drawing, kind: 'png' });
  expect(Buffer.from(png as Uint8Array).toString('latin1', 8, 12)).toBe('WEBP');
  const sent = pixelsOf(await loadImage(png as Uint8Array));
  const { opacity, colour } = compare(pixelsOf(drawPicture(name, options)), sent);
  expect(opacity).toBe(0);
  expect(colour).toBeLessThanOrEqual(most);
});

test('an animation carries its description in its picture', async () => {
  const { json, png } = (await runJob({ is: 'clip', path: 'avatarres/effect/fire' })) as {
    json: string;
    png: Buffer;
  };
  // A Buffer may be a view into a larger ArrayBuffer, so the bytes are copied first to give noteIn
  // exactly this part.
  const bytes = (length: number) => new Uint8Array(png.subarray(0, length)).buffer;
  expect(noteIn(bytes(png.length))).toBe(json);
  // The note is the last chunk, with at most one byte of padding, so losing nine bytes cuts into
  // its text.
  expect(noteIn(bytes(png.length - 9))).toBeUndefined();
  expect((await loadImage(png)).width).toBeGreaterThan(1);
});
