/*
 * Paints the pictures that need a drawing of their own, and ends in a table of rules that ties
 * patterns for picture names to these drawings. A drawing gets the context and a Picture, and
 * takes its measures from that picture's w and h, not from the size beside its pattern. Later
 * strokes cover earlier ones, so the order of calls within a drawing is part of the result.
 */
import { addStops, roundBox, type Ctx } from '../kit/canvas.ts';
import { drawGlyph } from '../kit/glyph.ts';
import { drawHead } from '../kit/head.ts';
import { drawPiece } from '../kit/piece.ts';
import { INK, MEDALLIONS, QUALITY, RAMPS, STOPS, TEXT } from '../kit/style.ts';
import { drawText, fittingSize } from '../kit/text.ts';
import { boxOf, fitGlyph, within } from './fit.ts';
import { meaningOf } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { personOf } from './heads.ts';
import { drawPanel, drawRays } from './surfaces.ts';
import { wordsIn } from './words.ts';
import { drawCloud } from './world.ts';

/** The game's name in large letters before wings. */
function drawLogo(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  fitGlyph(ctx, 'wings', within(boxOf(picture), 4, 0, 4, h * 0.2), { pen: 2, tint: RAMPS['azure']! });
  const words = wordsIn('logo', picture)!;
  const style = TEXT['titleBanner']!;
  drawText(ctx, words, style, { x: w / 2, y: h * 0.7, size: fittingSize(words, style, w - 20, h * 0.42) });
}

/** A circle of signs that turns behind someone called. */
function drawMagicCircle(ctx: Ctx, { w, h, id }: Picture): void {
  const r = Math.min(w, h) / 2 - 4;
  // An id without a quality falls back to violet. The digits added to these colours below are
  // their opacity, so a ramp colour must be # and six digits: cc gives 0.8, 66 gives 0.4.
  const q = RAMPS[QUALITY[id] ?? 'violet']!;
  ctx.translate(w / 2, h / 2);
  const glow = ctx.createRadialGradient(0, 0, r * 0.1, 0, 0, r);
  glow.addColorStop(0, `${q[0]}cc`);
  glow.addColorStop(0.55, `${q[2]}66`);
  glow.addColorStop(1, `${q[3]}00`);
  ctx.fillStyle = glow;
  ctx.fill(roundBox(-r, -r, 2 * r, 2 * r, r));
  ctx.strokeStyle = q[1]!;
  for (const [part, width] of [
    [0.98, 3],
    [0.9, 1.5],
    [0.66, 3],
    [0.6, 1.2],
    [0.3, 2],
  ] as const) {
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.arc(0, 0, r * part, 0, Math.PI * 2);
    ctx.stroke();
  }
  ctx.lineWidth = 2;
  // Two squares make a star of eight points between the inner rings.
  for (let square = 0; square < 2; square++) {
    ctx.beginPath();
    for (let i = 0; i < 4; i++) {
      // The second square is turned by 45 degrees. With r = 275 the corners lie at 242 and the
      // middles of the sides at 171, between the rings at 165 and 181.5.
      const angle = (i * Math.PI) / 2 + (square * Math.PI) / 4;
      ctx.lineTo(Math.cos(angle) * r * 0.88, Math.sin(angle) * r * 0.88);
    }
    ctx.closePath();
    ctx.stroke();
  }
  for (let i = 0; i < 8; i++) {
    ctx.save();
    // The extra 22.5 degrees put each sign midway between two points of the star; save and restore
    // keep the turns from adding up.
    ctx.rotate((i * Math.PI) / 4 + Math.PI / 8);
    drawPiece(ctx, 'star', { x: -12, y: -r * 0.78 - 12 });
    ctx.restore();
  }
}

/** Streaks of light from below, behind someone who appears. */
function drawStreaks(ctx: Ctx, { w, h, id }: Picture): void {
  // An id of two digits loses its last one, so 23 looks up 2; an id below 10 would give 0 and is
  // used whole, so 7 looks up 7.
  const q = RAMPS[QUALITY[Math.floor(id / 10) || id] ?? 'violet']!;
  for (let i = 0; i < 26; i++) {
    // Remainders scatter the streaks without chance, so every drawing gives the same ones: the
    // first four land at 0, 0.37, 0.74 and 0.11 of the width, and no two of the 26 share a place.
    const x = ((i * 137) % 100) / 100;
    const length = 0.35 + ((i * 61) % 50) / 100;
    const light = ctx.createLinearGradient(0, h, 0, h * (1 - length));
    light.addColorStop(0, `${q[0]}00`);
    light.addColorStop(0.4, `${q[1]}88`);
    light.addColorStop(1, `${q[1]}00`);
    ctx.fillStyle = light;
    ctx.fillRect(x * w, h * (1 - length), 2 + (i % 4) * 2, h * length);
  }
}

/** Half a curtain: its mirrored copy meets its lower edge. */
function drawCurtain(ctx: Ctx, { w, h: middle }: Picture): void {
  const fill = ctx.createLinearGradient(0, 0, 0, middle);
  ['#0B0719', '#3D1030', '#7A1830'].forEach((c, i) => fill.addColorStop(i / 2, c));
  ctx.fillStyle = fill;
  ctx.fillRect(0, 0, w, middle);
  ctx.fillStyle = INK;
  // The ink is 9 high and the band over it 6, which leaves 2 of ink above and 1 below; the
  // mirrored copy brings the lower line to 2 as well.
  ctx.fillRect(0, middle - 9, w, 9);
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, middle - 7, 0, middle), STOPS['edge']!);
  ctx.fillRect(0, middle - 7, w, 6);
}

/** A band that announces a boss, its solid side at the bottom. */
function drawWarning(ctx: Ctx, { w, h }: Picture): void {
  const fill = ctx.createLinearGradient(0, h * 0.2, 0, h);
  // At a height of 360 the stops lie at 72, 168, 264 and 360. Everything above 72 takes the first
  // colour, which is fully transparent.
  ['#7A183000', '#7A1830cc', '#3D1030', '#0B0719'].forEach((c, i) => fill.addColorStop(i / 3, c));
  ctx.fillStyle = fill;
  ctx.fillRect(0, 0, w, h);
  for (const y of [0.44, 0.5]) drawPiece(ctx, 'line', { y: h * y, w, h: y > 0.45 ? 4 : 2 });
}

/** A broad arrow whose head and tail keep their shape when it is stretched. */
function drawBroadArrow(ctx: Ctx, { w, h }: Picture): void {
  ctx.beginPath();
  const [top, bottom] = [h * 0.3, h * 0.7];
  // Head and notch have fixed widths in pixels, so only the shaft between x = 12 and w - 15 grows
  // with the picture.
  for (const [x, y] of [
    [3, top],
    [w - 15, top],
    [w - 15, 5],
    [w - 3, h / 2],
    [w - 15, h - 5],
    [w - 15, bottom],
    [3, bottom],
    [12, h / 2],
  ] as const)
    ctx.lineTo(x, y);
  ctx.closePath();
  // The fill covers the inner half of this wide line and the light line one more pixel, so 2
  // pixels of ink stay outside. The margin of 3 at both ends makes room for them.
  ctx.strokeStyle = INK;
  ctx.lineWidth = 6;
  ctx.stroke();
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, 0, 0, h), RAMPS['ruby']!.slice(1, 4));
  ctx.fill();
  ctx.strokeStyle = '#FFDE87';
  ctx.lineWidth = 2;
  ctx.stroke();
}

/** A building or shop group: a panel with its glyph, and its name where the picture has one. */
function drawTile(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  const [glyph, hue, tint] = meaningOf(name);
  drawPanel(ctx, picture);
  ctx.save();
  // The clip holds the light inside the panel's frame; it is lifted before the glyph and the name
  // are drawn, so these are not cut.
  ctx.clip(roundBox(9, 9, w - 18, h - 22, 7));
  const light = ctx.createRadialGradient(w / 2, h * 0.4, 2, w / 2, h * 0.4, w * 0.6);
  MEDALLIONS[hue]!.forEach((c, i) => light.addColorStop(i / 2, c));
  ctx.fillStyle = light;
  ctx.fillRect(0, 0, w, h);
  ctx.restore();
  const words = wordsIn(name, picture);
  // A name needs the strip at the bottom, so the glyph then keeps 40 pixels away from it instead
  // of 18.
  fitGlyph(ctx, glyph, within(boxOf(picture), 14, 10, 14, words ? 40 : 18), { tint: RAMPS[tint]! });
  if (words) drawText(ctx, words, TEXT['titleSmall']!, { x: w / 2, y: h - 30, size: 22 });
}

/** Floors of a tower, one picture each. */
function drawFloor(ctx: Ctx, { w, h }: Picture): void {
  drawGlyph(ctx, 'tower', { x: (w - h) / 2, y: 0, size: h * 0.98, tint: RAMPS['violet']! });
}

/** Someone speaks: the head at the left, the bubble under it to the right. */
function drawSpeaker(ctx: Ctx, { w, h }: Picture): void {
  // The head comes second and covers the bubble's left end: at 514 x 308 the bubble starts at x =
  // 154 and the head reaches to 216.
  drawPiece(ctx, 'bubble', { x: w * 0.3, y: h * 0.6, w: w * 0.69, h: h * 0.38, radius: 16 });
  drawHead(ctx, personOf(6), 0, h * 0.2, Math.min(w * 0.42, h * 0.8));
}

/** The head of a page that tells of a victory. */
function drawVictory(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  drawRays(ctx, picture);
  fitGlyph(
    ctx,
    'wings',
    { x: w / 2 - h * 0.62, y: 2, w: h * 1.24, h: h * 0.78 },
    { pen: 2, tint: RAMPS['ruby']! },
  );
  drawPiece(ctx, 'flourish', { x: w * 0.12, y: h * 0.92 - 9, w: w * 0.76 });
  const words = wordsIn(picture.name, picture) ?? '挑战胜利';
  drawText(ctx, words, TEXT['titleBanner']!, { x: w / 2, y: h * 0.68, size: h * 0.3 });
}

const tower = /^wjzt_bg_(01|04|006)$/;

/**
 * A pattern without ^ or $ also finds its text inside longer names, and in a pattern with | an
 * anchor holds for its own alternative only.
 */
export const specialRules: readonly Rule[] = [
  { match: /^jqzz_bg$/, size: [514, 308], draw: drawSpeaker },
  { match: /^js_bg_ns0\d$/, size: [560, 190], draw: drawVictory },
  { match: /^logo/, size: [320, 180], draw: drawLogo },
  { match: /panel_fz0\d$|^fm_zhen/, size: [558, 558], draw: drawMagicCircle },
  { match: /panel_lxa?_/, size: [640, 1100], draw: drawStreaks },
  { match: /^scene_bg1$/, size: [640, 640], draw: drawCurtain },
  { match: /^scene_arrow$/, size: [61, 106], draw: drawBroadArrow },
  { match: /^bg_bosslx/, size: [735, 360], draw: drawWarning },
  {
    match: /^scene_circle$|^xsyd_gq$/,
    size: [303, 303],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'ring', { x: 2, y: 1, w: Math.min(w, h) - 5 }),
  },
  {
    match: /^scene_shizi$|bosscx_boss2?$/,
    size: [220, 220],
    draw: (ctx, picture) => fitGlyph(ctx, 'demon', boxOf(picture), { tint: RAMPS['violet']! }),
  },
  {
    match: /^scene_eye$/,
    size: [220, 220],
    draw: (ctx, { w, h }) => {
      for (const x of [0.34, 0.66])
        drawPiece(ctx, 'spark', { x: w * x - 24, y: h * 0.44 - 10, w: 48, h: 20 });
    },
  },
  { match: tower, size: [240, 230], draw: drawFloor },
  { match: /^gh_panel_|^activityShop_|^xgnkq_bg/, size: [176, 140], draw: drawTile },
  {
    match: /^ltBoss_(ss|fb)_.*01$|^sjboss_bstx(02)?$/,
    size: [104, 104],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'ring', { x: 2, y: 1, w: Math.min(w, h) - 5 }),
  },
  {
    // Lies over a boss's head: a crest on the upper edge of its ring.
    match: /^ltBoss_(ss|fb)_.*02$/,
    size: [104, 104],
    draw: (ctx, { w, name }) => {
      const tint = RAMPS[/_fb_/.test(name) ? 'azure' : 'ruby']!;
      drawGlyph(ctx, 'crown', { x: w * 0.3, y: -w * 0.06, size: w * 0.4, tint });
    },
  },
  {
    match: /^cloud/,
    size: [150, 74],
    draw: (ctx, { w, h }) => {
      ctx.fillStyle = '#F4EEFF';
      drawCloud(ctx, w / 2, h * 0.52, Math.min(w * 0.34, h * 0.8));
    },
  },
  {
    match: /^yingzi$/,
    size: [72, 26],
    draw: (ctx, { w, h }) => {
      ctx.fillStyle = 'rgba(14,26,34,.42)';
      // roundBox cuts the radius to half the shorter side, so 13 becomes 11 at 72 x 26 and the
      // ends are fully round.
      ctx.fill(roundBox(2, 2, w - 4, h - 4, h / 2));
    },
  },
  { match: /^shells$/, size: [50, 50], draw: (ctx, picture) => fitGlyph(ctx, 'bomb', boxOf(picture)) },
];
