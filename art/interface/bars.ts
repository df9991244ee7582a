import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { RAMPS } from '../kit/style.ts';
import { insetOf, type Picture, type Rule } from './picture.ts';

/** The radius of a bar's ends. It has to fit into the fixed part of the picture, because the rest is stretched. */
const radiusOf = (picture: Picture, h: number) => Math.min(h / 2, Math.max(3, insetOf(picture)));

/** In these tracks the fill begins further inside. */
const LONG_ENDS = /^(jw_bar_01|la_hj_bar01)$/;

function drawTrack(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  if (h >= 12 && insetOf(picture) < 6) drawPiece(ctx, 'trackFlat', { w, h });
  else if (h < 12) drawPiece(ctx, 'trackThin', { w, h, radius: radiusOf(picture, h) });
  else {
    const end = LONG_ENDS.test(picture.name) ? 8 : 2;
    drawPiece(ctx, 'track', { x: end, y: 2, w: w - 2 * end, h: h - 4, radius: radiusOf(picture, h) });
  }
}

/** The colours of a boss's health bars, which lie above each other, beginning with the last. */
const LAYERS = ['ruby', 'amber', 'green', 'azure', 'violet'];

/**
 * The colour of a fill: green for experience and goals, red for health and damage, blue for shields and the like, amber
 * for anger and chapters.
 */
function rampOf(name: string): string {
  const layer = /^sjboss_bar_(\d)$/.exec(name);
  if (layer) return LAYERS[Number(layer[1]) - 1]!;
  if (/red|hong|xt0|tt1|boss_bar_01$|ltBoss|sy_xtz|cwjhd/i.test(name)) return 'ruby';
  if (/dun|xt_md|tt2|zldb_bar_02|^lt_bar/.test(name)) return 'azure';
  if (/nqztt|jbp|gk_|dl_bar|la_hj|jw_bar|jdt|dlhl|qrhd/.test(name)) return 'amber';
  if (/zldb_bar_03|_z0?2?$|nsbg|srsj/.test(name)) return 'violet';
  return 'green';
}

/** These pictures are as large as their track. The fill is drawn smaller, so that the track's edge stays visible. */
const OVER_TRACK = /^ghrw_bar_z/;

function drawFill(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  const edge = OVER_TRACK.test(name) ? 2.4 : 0;
  const radius = edge ? 1.2 : radiusOf(picture, h);
  const place = { x: edge, y: edge, w: w - 2 * edge, h: h - 2 * edge, radius };
  drawPiece(ctx, 'fill', { ...place, tones: { q: RAMPS[rampOf(name)]! } });
}

/** A notch, node or marker on a bar. */
function drawNode(ctx: Ctx, { name, w, h }: Picture): void {
  const side = Math.min(w, h) - 4;
  const tones = { q: RAMPS[/02[abc]$/.test(name) ? 'ruby' : 'gold']! };
  drawPiece(ctx, 'dot', { x: (w - side) / 2, y: (h - side) / 2 - 0.5, w: side, tones });
}

/** A small light. It stays small if the picture is larger. */
const spark = (ctx: Ctx, { w, h }: Picture) => {
  const size = { w: Math.min(w, 44), h: Math.min(h, 20) };
  drawPiece(ctx, 'spark', { ...size, x: (w - size.w) / 2, y: (h - size.h) / 2 });
};

export const barRules: readonly Rule[] = [
  { match: /^exp_dian$|^dian_\d$|^expdrop$|^(zs)?expdian$|barSign|dl_bar_04/, size: [64, 40], draw: spark },
  {
    match: /^xsyd_zl_bar_02$|^fm_bar_02$/,
    size: [116, 116],
    draw: (ctx, { w }) => drawPiece(ctx, 'ringTrack', { w }),
  },
  {
    match: /^xsyd_zl_bar_01$|^fm_bar_01$/,
    size: [116, 116],
    draw: (ctx, { w }) => drawPiece(ctx, 'ringFill', { w, tones: { q: RAMPS['amber']! } }),
  },
  { match: /bar01_a$|bar_02$(?<=qrhd_bar_02)|dlhl_bar02[abc]$/, size: [30, 30], draw: drawNode },

  // Tracks and fills that are numbered in the opposite order
  { match: /^(sjboss_bar_02|lt_bar_03)$|^ll_jdt_2$|^sjboss_bar_xt01$/, size: [200, 20], draw: drawTrack },
  {
    match: /^sjboss_bar_(01|[1-5])$|^ll_jdt_1$|^sjboss_bar_xt02$|^zs_bar_01_1$/,
    size: [196, 16],
    draw: drawFill,
  },
  {
    match: /^(ltBoss_bar02|sy_xtz|exp_tiao|bar_(green|red)|zdtj_bar_hong01|aybs_xt_md)$/,
    size: [172, 16],
    draw: drawFill,
  },
  { match: /^lt_bar_(a?0[01])$/, size: [139, 14], draw: drawFill },
  {
    match: /nqztt$|_tt[12]$|bar_(dun|jd)$|bar_?a?_?0?2$|bar_03$|bar_z\d*$|jdt$/,
    size: [196, 16],
    draw: drawFill,
  },

  { match: /^(bar_di|cwjhd_bg_xt|main_bg_05|aybs_xt_md_1)$|ttd$|dundi$/, size: [200, 20], draw: drawTrack },
  { match: /(^|_)bara?(_|\d|$)/, size: [200, 20], draw: drawTrack },
];
