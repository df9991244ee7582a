import { down, type Ctx } from '../kit/canvas.ts';
import { drawGlyph, tintOf } from '../kit/glyph.ts';
import { drawPiece } from '../kit/piece.ts';
import { MEDALLIONS, RAMPS } from '../kit/style.ts';
import { drawMedallion } from './buttons.ts';
import type { Picture, Rule } from './picture.ts';
import { drawBanner } from './scenes.ts';
import { drawPanel } from './surfaces.ts';

/** The bar at the top. It is higher at the right, behind the goddesses. */
const topBar = (ctx: Ctx) => drawPiece(ctx, 'mainTop');

/** One column of the bar's end, which is stretched to the edge of a wide screen. */
const topEnd =
  (x: number) =>
  (ctx: Ctx): void => {
    ctx.translate(-x, 0);
    drawPiece(ctx, 'mainTop');
  };

/** The low bar in fights: the bottom bar upside down. */
function drawFightBar(ctx: Ctx, { w, h }: Picture): void {
  ctx.translate(0, h - 8);
  ctx.scale(w / 640, -(h - 8) / 74);
  drawPiece(ctx, 'mainBar');
}

/** The left half of a strip. Layouts mirror it for the right half. */
function drawHalfStrip(ctx: Ctx, { w, h }: Picture): void {
  drawPiece(ctx, 'strip', { w: w * 2, h });
}

/** The button that challenges the next boss: a demon on a medallion, above a plate for the words. */
function drawChallenge(ctx: Ctx, { w }: Picture): void {
  const side = 96;
  drawPiece(ctx, 'medallion', {
    x: (w - side) / 2,
    y: 8,
    w: side,
    tones: { m: MEDALLIONS['red']! },
    put: {
      glyph: (x: number, y: number, size: number) =>
        drawGlyph(ctx, 'demon', { x, y: Math.max(y, -4), size, tint: tintOf('demon', 'violet') }),
    },
  });
  drawPiece(ctx, 'bossPlate', { x: (w - 124) / 2, y: 82 });
}

/** A piece with free space around it for its ink. */
const piece =
  (name: string, room: number, tint = 'azure') =>
  (ctx: Ctx, { w, h }: Picture) =>
    drawPiece(ctx, name, { x: room, y: room, w: w - 2 * room, h: h - 2 * room, tones: { q: RAMPS[tint]! } });

/** The fill of the experience bar, which has ten sections. */
function drawExperience(ctx: Ctx, { w, h }: Picture): void {
  ctx.fillStyle = down(ctx, 0, h, '#D8FF9A', '#6FD04A', '#2B8A4A');
  ctx.fillRect(0, 0, w, h);
  ctx.fillStyle = 'rgba(255,255,255,.55)';
  ctx.fillRect(0, 0, w, h * 0.3);
  ctx.fillStyle = 'rgba(21,14,36,.75)';
  for (let part = 1; part < 10; part++) ctx.fillRect((w / 10) * part - 0.75, 0, 1.5, h);
}

/** A light behind something that can be collected. */
function drawGlow(ctx: Ctx, { w, h }: Picture): void {
  const glow = ctx.createRadialGradient(w / 2, h / 2, w * 0.3, w / 2, h / 2, w / 2);
  glow.addColorStop(0, 'rgba(255,222,135,.85)');
  glow.addColorStop(1, 'rgba(255,222,135,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(0, 0, w, h);
}

/** The colour of each channel in the chat strip. The feature adds the words. */
const CHANNELS: Readonly<Record<string, string>> = {
  s: 'azure',
  x: 'ruby',
  g: 'green',
  k: 'violet',
  b: 'amber',
};
function drawChannel(ctx: Ctx, { name, w, text }: Picture): void {
  const tones = { q: RAMPS[CHANNELS[name.at(-1)!] ?? 'azure']! };
  drawPiece(ctx, 'channel', { x: 1, y: 1, w: w - 2, tones, texts: { label: text ?? '' } });
}

/** Pictures that only the main screen has. */
export const mainScreenRules: readonly Rule[] = [
  { match: /^main_bg$/, size: [640, 140], draw: topBar },
  { match: /^main_bg_z$/, size: [4, 140], draw: topEnd(0) },
  { match: /^main_bg_y$/, size: [4, 140], draw: topEnd(636) },
  { match: /^zd_bg_hbxx$/, size: [640, 64], draw: drawFightBar },
  {
    match: /^main_bg_db$/,
    size: [640, 96],
    draw: (ctx, { w }) => {
      ctx.scale(w / 640, 1);
      drawPiece(ctx, 'mainBar', { y: 22 });
    },
  },
  {
    match: /^main_btn_tab$/,
    size: [114, 108],
    draw: (ctx) =>
      drawPiece(ctx, 'mainTabChosen', { x: 9, y: 10, texts: { label: '' }, put: { glyph: () => {} } }),
  },
  { match: /^main_icn_yj$/, size: [64, 66], draw: drawMedallion },
  {
    match: /^main_bg_ms$/,
    size: [152, 28],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'chat', { x: 1, y: 1, w: w - 2, h: h - 2, radius: h / 2 - 1 }),
  },
  // By its name alone, this picture would be drawn as a ribbon.
  { match: /^sb_bq01$/, size: [500, 130], draw: drawBanner },
  { match: /^main_bg_tsd$/, size: [78, 78], draw: drawGlow },
  { match: /^(main_bg_rw|bstz_bg_zd)$/, size: [224, 56], draw: drawHalfStrip },
  { match: /^main_ltbg$/, size: [560, 54], draw: piece('chat', 1) },
  { match: /^main_bg_morek$|^gzfx_bg_04$/, size: [120, 100], draw: drawPanel },
  { match: /^main_btn_gk$/, size: [136, 116], draw: drawChallenge },
  { match: /^main_bg_mcp$/, size: [84, 30], isScaled: true, draw: piece('mainName', 2) },
  { match: /^main_bg_dj$/, size: [48, 30], isScaled: true, draw: piece('levelShield', 2) },
  {
    match: /^main_bg_vip$/,
    size: [66, 26],
    isScaled: true,
    draw: (ctx) => drawPiece(ctx, 'vip', { x: 2, y: 2, texts: { vip: 'VIP' } }),
  },
  { match: /^main_bar_exp$/, size: [640, 8], draw: drawExperience },
  { match: /^main_bg_bqd$/, size: [60, 23], isScaled: true, draw: piece('pill', 2) },
  { match: /^main_icn_(lt0\d|b$)/, size: [42, 20], draw: drawChannel },
];
