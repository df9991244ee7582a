/*
 * Draws each picture named on the command line, works out a place for it in rows, and paints the
 * pictures with their names on one canvas. The layout is finished before the canvas is made,
 * because its height depends on the number of rows. Pictures and places are matched by index, so
 * both lists must keep the same order.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { drawPicture, type PictureOptions } from './index.ts';
import { newCanvas } from './kit/canvas.ts';

/**
 * Writes a contact sheet of pictures to dist/sheet.png:
 * npx tsx art/sheet.ts icn_yd js_btn_red01_new:154x60=确定 3ji_bg_9g_02:@10,10,60,60
 * After a name come the requested size, a nine-slice grid after @, and words after =. Large pictures are shown smaller.
 */
const WIDTH = 1280;
/**
 * The greatest height of a picture on the sheet. The width may be twice as much.
 */
const LARGEST = 220;
const GAP = 14;

function read(argument: string): [name: string, options: PictureOptions] {
  const [, name, w, h, grid, text] =
    argument.match(/^([^:=@]+)(?::(?:(\d+)x(\d+))?)?(?:@([\d,]+))?(?:=(.*))?$/) ?? [];
  if (!name) throw new Error(`Cannot read "${argument}"`);
  // A missing size becomes NaN and then undefined, and so does a size of 0.
  const options: PictureOptions = { w: Number(w) || undefined, h: Number(h) || undefined, text };
  if (grid) options.grid = grid.split(',').map(Number) as unknown as PictureOptions['grid'];
  return [name, options];
}

const pictures = process.argv.slice(2).map((argument) => {
  const [name, options] = read(argument);
  const canvas = drawPicture(name, options);
  // Pictures are shrunk but never enlarged: 1000 by 500 gets a scale of 0.44 and becomes 440 by
  // 220.
  const scale = Math.min(1, LARGEST / canvas.height, (LARGEST * 2) / canvas.width);
  return { name, canvas, w: canvas.width * scale, h: canvas.height * scale };
});

let x = GAP;
let y = GAP;
let row = 0;
const places = pictures.map(({ name, w, h }) => {
  // A narrow picture still gets room for its name, at 6 units a letter up to 110.
  const room = Math.max(w, Math.min(110, name.length * 6));
  if (x + room > WIDTH - GAP) {
    x = GAP;
    // The double gap leaves space for the names, which are written 12 below each picture.
    y += row + GAP * 2;
    row = 0;
  }
  const place = { x, y };
  x += room + GAP;
  row = Math.max(row, h);
  return place;
});

const ctx = newCanvas(WIDTH, y + row + GAP * 2);
ctx.fillStyle = '#2F2962';
ctx.fillRect(0, 0, WIDTH, ctx.canvas.height);
ctx.font = '11px sans-serif';
pictures.forEach(({ name, canvas, w, h }, i) => {
  const place = places[i]!;
  ctx.drawImage(canvas, place.x, place.y, w, h);
  ctx.fillStyle = '#CFC4FF';
  ctx.fillText(name, place.x, place.y + h + 12);
});
mkdirSync('dist', { recursive: true });
writeFileSync('dist/sheet.png', ctx.canvas.toBuffer('image/png'));
console.log(`dist/sheet.png: ${pictures.length} pictures`);
