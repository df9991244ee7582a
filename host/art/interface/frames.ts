/*
 * Maps the names of frames, bubbles, rows and dividers to a default size and a drawing function.
 * drawPicture in host/art/index.ts takes the rule of a name and calls its `draw` with the final
 * width and height, so the functions here derive their coordinates from `w` and `h`. Most shapes
 * come from drawPiece or the surface functions; the glow and the rays are painted directly on the
 * context.
 */
import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { QUALITY, RAMPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';
import { drawLine, drawPanel, drawRow, drawStrip, drawSurface, drawWell } from './surfaces.ts';

/**
 * Leaves 5 free at the left, right and top, but 11 at the bottom: 554 x 510 gives a piece of 544 x
 * 494.
 */
const popup =
  (piece: string) =>
  (ctx: Ctx, { w, h }: Picture) =>
    drawPiece(ctx, piece, { x: 5, y: 5, w: w - 10, h: h - 16 });

/** The frame of an item's description: its head has the colour of the quality. */
function drawQuality(ctx: Ctx, { w, h, id, quality }: Picture): void {
  // A quality of 0 still counts, since only a missing one falls back to the id in the name.
  // Numbers that QUALITY lacks become slate.
  const tones = { q: RAMPS[QUALITY[quality ?? id] ?? 'slate']! };
  drawPiece(ctx, 'quality', { x: 3, y: 3, w: w - 6, h: h - 12, tones });
}

/** What marks the chosen one among several: a glowing frame with four stars. */
function drawChosen(ctx: Ctx, { w, h }: Picture): void {
  // The corners shrink with narrow pictures: a width of 50 gives a radius of 6, and from 100 on it
  // stays 12.
  drawPiece(ctx, 'chosen', { x: 7, y: 7, w: w - 14, h: h - 14, radius: Math.min(12, w * 0.12) });
}

const drawOpen = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'open', { x: 2, y: 2, w: w - 4, h: h - 4, radius: Math.min(12, w * 0.12) });

const shade = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'plateLock', { w, h, radius: Math.min(10, w * 0.1) });

/** Speech and chat: the look goes by the frame's id. */
function drawBubble(ctx: Ctx, { w, h, id, name }: Picture): void {
  drawPiece(ctx, 'bubble', { x: 3, y: 3, w: w - 6, h: h - 8, radius: 14 });
  // Only names with `kuang` get the two gems, in opposite corners. Their colour repeats every
  // seven ids, so id 9 is ruby like id 2.
  if (!/kuang/.test(name)) return;
  const q = RAMPS[['azure', 'violet', 'ruby', 'teal', 'amber', 'rose', 'green'][id % 7]!]!;
  for (const [x, y] of [
    [5, 2],
    [w - 15, h - 15],
  ] as const)
    drawPiece(ctx, 'gem', { x, y, tones: { q } });
}

/** Behind rewards: warm light, then a violet band under a gold star. */
function drawRewards(ctx: Ctx, { w, h }: Picture): void {
  ctx.save();
  // Flat, so that the light ends before the upper edge.
  ctx.scale(1, 0.38);
  // In the squeezed coordinates the centre at 310 lands at about 118 and the radius of 305 becomes
  // about 116, so the light reaches from about 2 to 234.
  const glow = ctx.createRadialGradient(w / 2, 310, 0, w / 2, 310, 305);
  glow.addColorStop(0, 'rgba(255,214,120,.7)');
  glow.addColorStop(0.4, 'rgba(170,120,255,.4)');
  glow.addColorStop(1, 'rgba(150,110,255,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(0, 0, w, 620);
  ctx.restore();
  // Drawn after the restore, so its numbers are real pixels. It starts at 122 and leaves 112
  // below, which needs a picture higher than 234.
  drawPiece(ctx, 'rewardHead', { y: 122, w, h: h - 122 - 112 });
}

/** Rays of light that turn behind something won. */
function drawRays(ctx: Ctx, { w, h }: Picture): void {
  // The light fades out at half the shorter side, so the rays end in a circle although their paths
  // run beyond the picture.
  const glow = ctx.createRadialGradient(w / 2, h / 2, 2, w / 2, h / 2, Math.min(w, h) / 2);
  glow.addColorStop(0, 'rgba(255,246,207,.85)');
  glow.addColorStop(0.4, 'rgba(255,206,99,.4)');
  glow.addColorStop(1, 'rgba(224,145,58,0)');
  ctx.fillStyle = glow;
  for (let ray = 0; ray < 16; ray++) {
    const angle = (ray * Math.PI) / 8;
    const reach = Math.max(w, h);
    // A new path for each ray. Otherwise every fill would paint the earlier rays again and make
    // them denser.
    ctx.beginPath();
    ctx.moveTo(w / 2, h / 2);
    ctx.lineTo(w / 2 + Math.cos(angle - 0.1) * reach, h / 2 + Math.sin(angle - 0.1) * reach);
    ctx.lineTo(w / 2 + Math.cos(angle + 0.1) * reach, h / 2 + Math.sin(angle + 0.1) * reach);
    ctx.fill();
  }
  // The same light once more over everything: the gaps get a faint glow and the rays stay
  // brighter.
  ctx.fillRect(0, 0, w, h);
}

const tabStrip = (ctx: Ctx, { w, h }: Picture) => {
  // The strip is laid out for a width of 640 and stretched sideways only. The scale isn't undone,
  // as each picture has its own canvas.
  ctx.scale(w / 640, 1);
  drawPiece(ctx, 'moduleTabs', { y: Math.min(14, h - 100) });
};

const divider = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'divider', { x: 2, y: h / 2 - 4.5, w: w - 4 });

const PLACES = ['gold', 'steel', 'amber'];

/**
 * A rule's size counts only if naturalSizes has no entry for the name and the wish has neither a
 * grid nor its own measures. Narrow patterns stand before the broad ones that also match their
 * names, as `3ji_bg_9g_03` before `3ji_bg_9g_`. A lookbehind limits a single alternative: `_fgx`
 * gets rays only after `icn`.
 */
export const frameRules: readonly Rule[] = [
  { match: /^(qufu)?2ji_bg01$/, size: [554, 510], draw: popup('popup') },
  { match: /^(qufu)?3ji_bg_01$/, size: [490, 320], draw: popup('popupSmall') },
  { match: /^(qufu)?3ji_bg_9g_03$/, size: [164, 43], draw: drawStrip },
  { match: /^(qufu)?3ji_bg_9g_/, size: [104, 85], draw: drawWell },
  { match: /^tips_bg_pz_|^card_\d$/, size: [467, 590], draw: drawQuality },
  {
    match: /^tips_bg_01$|^qufutc_db_d$|^(jhcg_bg01|dj_bg_01|js_bg_02|js_bg_ysw|sy_bg_dk)$/,
    size: [375, 308],
    draw: drawPanel,
  },
  { match: /^bb_bg_hdjl$|^bb_bg_gxhd$|^jhcg_bg02$|^zhhd_bg01$/, size: [640, 466], draw: drawRewards },
  { match: /^bb_bg_hdjl02$|_fgx$(?<=icn_fgx)|_icn_bxxz$|^jlds_eff/, size: [400, 200], draw: drawRays },
  { match: /^common_10[01]$|^ns_bg_03$/, size: [640, 110], draw: tabStrip },
  { match: /^0yg_icn_zld$/, size: [375, 70], draw: (ctx, picture) => drawStrip(ctx, picture, '#3A1B33') },
  { match: /^sjboss_dm_bg$|^zd_bg_9g$/, size: [60, 60], draw: drawWell },
  {
    match: /yddk$|_dhk0?\d?$|ltkuang|^main_bg_ltk$|^npcdh_bg_01$|^sjboss_panel_02$|sctc$/,
    size: [120, 84],
    draw: drawBubble,
  },

  // Marks on what is chosen, locked or taken
  {
    match:
      /(^|_)xz(k|\d+|_?\d)?$|_select(_\d)?$|[a-z]xz\d?$|_xzk?(tj)?$|ybd0\d$|^sjboss_bstx03$|^sz_kuang_xz$/,
    size: [102, 102],
    draw: drawChosen,
  },
  { match: /zz$|_zz\d$|blackmask$|heidi$|_boss04$|ylq\d?$|ylqdk$|jndk03$/, size: [90, 90], draw: shade },

  // Lines between things
  {
    match: /sanjixian|_fgx|xian$|^mj_3$|_bg_0[24]$(?<=tips_bg_0[24])|icn_x$(?<=qftf_icn_x)|_xzkfgx$/,
    size: [410, 4],
    draw: drawLine,
  },
  { match: /(^|_)line|divider/, size: [300, 12], draw: divider },

  // Rows of lists
  {
    match: /^ph_pm_|^ph_bg_k\d|^kfls_bg_jlyl|^phb_bg_pw|_1j_sxd/,
    size: [508, 110],
    draw: (ctx, picture) => {
      // A last letter g, y or j means place 1, 2 or 3; other names use their id. An id outside 1
      // to 3 finds nothing in PLACES, and the row is drawn without a colour of its own.
      const letter = 'gyj'.indexOf(picture.name.at(-1)!);
      const place = letter < 0 ? picture.id : letter + 1;
      drawRow(ctx, picture, PLACES[place - 1]);
    },
  },
  {
    // A function, because the broad endings need exceptions that a second pattern takes out again.
    match: (name) =>
      /(lbd|db|_k|lbdk|bg_zl|_row|frameBg_|panel_lb|xxdk|gxph|pmd?)[\da-z]?\d?$/.test(name) &&
      !/^qufutc|^tips|hddb/.test(name),
    size: [508, 110],
    draw: (ctx, picture) => {
      // The endings also fit small labels and large areas. At 508 x 110 it is a row, at 508 x 40 a
      // plain surface.
      if (picture.h >= 60 && picture.h < 200 && picture.w > 200) drawRow(ctx, picture);
      else drawSurface(ctx, picture);
    },
  },
  { match: /kuang|(^|_)frame|[a-z]k$(?<=_dk|_txk|lbk|bpk|nsk|wpk)/, size: [100, 100], draw: drawOpen },
  { match: /panel|(^|_)mj(_|$)|mz(dk|bg|d)?$|_name_\d$|namedb$|mcd\d*$/, size: [180, 40], draw: drawSurface },
  { match: /(^|_)(bg|di|db|ts|strip)(_|\d|$)|_bg/, size: [320, 56], draw: drawSurface },
];
