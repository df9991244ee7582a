/**
 * Writes contact sheets to dist/, to check what the program draws:
 * npx tsx art/world/sheet.ts figures|effects|field|maps       one of the sheets, or all without a name
 * npx tsx art/world/sheet.ts avatarres/monster/501/501_act0_3   all frames of these animations
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { newCanvas, type Canvas, type Ctx } from '../kit/canvas.ts';
import { castShadow } from './field/plants.ts';
import type { GroundName } from '../choices.ts';
import { THEMES } from './field/themes.ts';
import { drawClip, drawMapOverview, drawMapTile, mapPoints, type Clip } from './index.ts';

/**
 * Keeps each clip after its first drawing, because strip looks up the same path once to measure it
 * and then again, through put, for every frame it shows.
 */
const clips = new Map<string, Clip>();

function clipOf(path: string): Clip {
  let clip = clips.get(path);
  if (!clip) clips.set(path, (clip = drawClip(path)));
  return clip;
}

/** Draws a frame, counted from 0, with its origin at x, y. Directions 5 to 7 are mirrored. */
function put(ctx: Ctx, path: string, frame: number, x: number, y: number, mirrored = false): void {
  // The list data.sub is flat, with seven numbers for each frame, so frame 2 begins at index 14.
  // The first of the seven isn't needed here. The rest are the place in the atlas, the size, and
  // the offset of the cut-out from the origin. The frame must be below data.sub.length / 7.
  const { data, atlas } = clipOf(path);
  const [, ax, ay, w, h, ox, oy] = data.sub.slice(frame * 7, frame * 7 + 7) as [
    number,
    number,
    number,
    number,
    number,
    number,
    number,
  ];
  // A clip may be drawn larger than it is shown. With a scale of 2, a cut-out of 80 pixels covers
  // 40 here, and its offset shrinks with it, because both pass through ctx.scale.
  const scale = 1 / (data.scale ?? 1);
  ctx.save();
  ctx.translate(x, y);
  // The negative scale flips the frame about its own origin, which translate has just moved to x.
  // The feet therefore stay at x, and only the sides change places.
  ctx.scale(mirrored ? -scale : scale, scale);
  ctx.drawImage(atlas, ax, ay, w, h, ox, oy, w, h);
  ctx.restore();
}

/** Draws the parts of a player's figure in the order of the front view. */
function putPlayer(ctx: Ctx, action: string, direction: number, frame: number, x: number, y: number): void {
  // The shadow comes first, so that the parts of the figure cover it.
  castShadow(ctx, x, y, 22, 9, 0.34);
  for (const part of ['3001', '101', '2004'])
    put(ctx, `avatarres/part/${part}/${part}_${action}_${direction}`, frame, x, y);
}

function save(name: string, canvas: Canvas): void {
  mkdirSync('dist', { recursive: true });
  writeFileSync(`dist/world-${name}.png`, canvas.toBuffer('image/png'));
  console.log(`dist/world-${name}.png`);
}

const FOLK = [201, 207, 203, 204, 205, 206, 208, 214, 501, 502, 503, 504, 505, 401, 402, 1000, 1001, 1002];

/**
 * Stacks one panel of 890 pixels for each ground. In a panel, the player takes five rows and
 * twelve columns, which are six actions with two frames each, and FOLK stands in a single line
 * below. The last of its 18 figures is at 50 + 17 * 86 = 1512, just inside the width of 1560, so a
 * longer list needs a wider canvas.
 */
function figures(): Canvas {
  const grounds: GroundName[] = ['meadow', 'snow', 'moon'];
  const ctx = newCanvas(1560, grounds.length * 890);
  grounds.forEach((theme, n) => {
    const top = n * 890;
    ctx.fillStyle = THEMES[theme].ground[1];
    ctx.fillRect(0, top, 1560, 890);
    // Five rows are enough, because the remaining directions are mirrored pictures of these.
    for (let direction = 0; direction < 5; direction++)
      ['stand', 'move', 'act0', 'act1', 'act2', 'act'].forEach((action, a) =>
        [1, 4].forEach((frame, i) =>
          putPlayer(ctx, action, direction, frame, 70 + (a * 2 + i) * 128, top + 128 + direction * 128),
        ),
      );
    FOLK.forEach((id, i) => {
      const x = 50 + i * 86;
      castShadow(ctx, x, top + 850, 22, 9, 0.34);
      put(ctx, `avatarres/body/${id}/${id}_stand_${i % 3 ? 4 : 3}`, 0, x, top + 850);
    });
  });
  return ctx.canvas;
}

// oxfmt-ignore
const EFFECTS = [
  'skills/9000/9000_act_2', 'skills/9010/9010_act_3', 'skills/9021/9021_act_0', 'skills/9042/9042_act_0',
  'skills/9013/9013_act_0', 'skills/9024/9024_act_0', 'skills/9015/9015_act_0', 'skills/9026/9026_act_0',
  'skills/9037/9037_act_0', 'skills/9018/9018_act_0', 'skills/9049/9049_act_0',
  ...['us_sj1', 'bag_hclost', 'win_title', 'us_item_dk4', 'us_item_color5', 'main_btn1', 'us_start_btn', 'us_top',
    'sj_swordicon', 'cs_suo', 'shop_box', 'xsjq_select', 'us_loading', 'love_title', 'szgd_ship1', 'szgd_feilong',
    'shenxiangtixing_eff', 'us_jdt', 'fire'].map((key) => `effect/${key}`),
];

/** Rows of frames at the size at which they are shown. */
function strip(paths: readonly string[], every: number): Canvas {
  // Measures all rows before anything is drawn, because the size of the canvas depends on them.
  const rows = paths.map((path) => {
    const { data } = clipOf(path);
    // With `every` at 2, frames 0, 2, 4 and so on remain. With 1, all do.
    const frames = Array.from({ length: data.sub.length / 7 }, (_, i) => i).filter((i) => i % every === 0);
    const boxes = frames.map((i) => data.sub.slice(i * 7 + 3, i * 7 + 7) as [number, number, number, number]);
    const scale = 1 / (data.scale ?? 1);
    // The box encloses all chosen frames of a row, not each one by itself. The frames thus share
    // one origin, and movement between them stays visible.
    const left = Math.min(...boxes.map(([, , x]) => x)) * scale;
    const top = Math.min(...boxes.map(([, , , y]) => y)) * scale;
    const right = Math.max(...boxes.map(([w, , x]) => x + w)) * scale;
    const foot = Math.max(...boxes.map(([, h, , y]) => y + h)) * scale;
    return { path, frames, left, top, w: right - left + 8, h: foot - top + 8 };
  });
  // The names take the first 220 pixels of each row, and the frames follow.
  const width = Math.max(...rows.map(({ w, frames }) => w * frames.length)) + 230;
  const ctx = newCanvas(
    width,
    rows.reduce((sum, row) => sum + row.h, 0),
  );
  ctx.fillStyle = '#4a5a7a';
  ctx.fillRect(0, 0, width, ctx.canvas.height);
  let y = 0;
  for (const { path, frames, left, top, w, h } of rows) {
    ctx.fillStyle = '#ffffff';
    ctx.font = '13px sans-serif';
    ctx.fillText(path.split('/').pop()!, 8, y + h / 2);
    // Subtracting left and top turns the edge of the box into the origin that put expects. If a
    // box reaches from -20 to 30, w is 58, and the second frame has its origin at 220 + 58 + 20 =
    // 298, so its box starts at 278. The 4 is half of the spare 8 pixels in the height.
    frames.forEach((frame, i) => put(ctx, path, frame, 220 + i * w - left, y - top + 4));
    y += h;
  }
  return ctx.canvas;
}

/** A fight at the start of a map, on the screen of a phone. */
function field(mapId: number): Canvas {
  const ctx = newCanvas(640, 1136);
  const { boss } = mapPoints(mapId);
  // Puts the boss in the middle across and 560 pixels down. Near the upper edge of the map, y0
  // stops at 0 and the boss appears higher up: at y 400 on the map, he is also at 400 on the
  // screen.
  const [x0, y0] = [Math.round(boss.x - 320), Math.max(0, Math.round(boss.y - 560))];
  // Starts with the tile that contains the corner of the view, which may lie partly outside the
  // canvas. With y0 at 340, rows 0, 1 and 2 are drawn, as the view ends at 1476.
  for (let row = Math.floor(y0 / 512); row * 512 < y0 + 1136; row++)
    for (let col = Math.floor(x0 / 512); col * 512 < x0 + 640; col++)
      ctx.drawImage(drawMapTile(mapId, col, row), col * 512 - x0, row * 512 - y0);
  const middle = boss.y - y0;
  const body = (id: number, action: string, sheet: number) => `avatarres/body/${id}/${id}_${action}_${sheet}`;
  put(ctx, 'avatarres/skills/9013/9013_act_0', 2, 400, middle - 40);
  // Each entry has the path, the frame, the position on the screen, and whether to mirror it. The
  // order here doesn't matter, because the figures are sorted before they are drawn.
  const units: [string, number, number, number, boolean?][] = [
    [body(901, 'stand', 4), 2, 400, middle - 40],
    [body(201, 'act', 3), 3, 100, middle - 10],
    [body(207, 'stand', 3), 3, 130, middle + 140],
    [body(204, 'act0', 1), 4, 280, middle + 180],
    [body(501, 'move', 3), 3, 480, middle + 90, true],
    [body(503, 'act0', 3), 3, 380, middle + 130, true],
    [body(502, 'stand', 3), 1, 560, middle + 20, true],
    [body(401, 'stand', 3), 1, 170, middle + 250],
  ];
  // Pairs each drawing with its y, so that the player, who consists of several parts, can be
  // sorted among the single bodies.
  const draws = units.map(([path, frame, x, y, mirrored]) => ({
    y,
    draw() {
      castShadow(ctx, x, y, path.includes('901') ? 40 : 22, path.includes('901') ? 17 : 9, 0.34);
      put(ctx, path, frame, x, y, mirrored);
    },
  }));
  draws.push({ y: middle + 70, draw: () => putPlayer(ctx, 'act0', 2, 3, 240, middle + 70) });
  // Figures with a smaller y stand further back and are drawn first, so that those in front cover
  // them. The effects after this line lie on top of everybody, while the one drawn before the
  // units lies beneath.
  for (const { draw } of draws.sort((a, b) => a.y - b.y)) draw();
  put(ctx, 'avatarres/skills/9000/9000_act_2', 2, 250, middle + 70);
  put(ctx, 'avatarres/skills/9052/9052_act_0', 1, 372, middle + 80);
  put(ctx, 'avatarres/skills/9026/9026_act_0', 7, 500, middle + 90);
  return ctx.canvas;
}

/**
 * Two rows of six overviews, 256 pixels apart, are as wide as the three tiles of 512 pixels below
 * them. The first overview is that of map 1, the first tile that of map 2.
 */
function maps(): Canvas {
  const ctx = newCanvas(6 * 256, 2 * 256 + 512);
  for (let i = 0; i < 12; i++) ctx.drawImage(drawMapOverview(i + 1), (i % 6) * 256, Math.floor(i / 6) * 256);
  for (const i of [0, 1, 2]) ctx.drawImage(drawMapTile(i + 2, 1, 1), i * 512, 512);
  return ctx.canvas;
}

/**
 * The entries are functions, so that only the requested sheets are drawn.
 */
const SHEETS: Readonly<Record<string, () => Canvas>> = {
  figures,
  effects: () =>
    strip(
      EFFECTS.map((path) => `avatarres/${path}`),
      2,
    ),
  field: () => field(1),
  maps,
};

const requested = process.argv.slice(2);
const paths = requested.filter((name) => name.includes('/'));
const named = requested.filter((name) => name in SHEETS);
// Without arguments, all sheets are written. If only paths are given, `named` is empty and the
// loop does nothing, so that just the clips are saved. A word that is neither a path nor a sheet
// is ignored.
for (const name of requested.length ? named : Object.keys(SHEETS)) save(name, SHEETS[name]!());
if (paths.length) save('clips', strip(paths, 1));
