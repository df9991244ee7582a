import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { FACES, RAMPS, TEXT } from '../kit/style.ts';
import { drawText } from '../kit/text.ts';
import { boxOf, fitGlyph } from './fit.ts';
import type { Picture, Rule, Size } from './picture.ts';

/** A glyph in the middle of its picture. */
const glyph =
  (name: string, tint = 'azure', turn = 0) =>
  (ctx: Ctx, picture: Picture) => {
    if (turn) {
      ctx.translate(picture.w / 2, picture.h / 2);
      ctx.rotate(turn);
      ctx.translate(-picture.w / 2, -picture.h / 2);
    }
    fitGlyph(ctx, name, boxOf(picture), { tint });
  };

/** A glyph of a fixed size in the middle of a larger picture, turned by some degrees. */
const small =
  (name: string, tint: string, size: number, turn = 0) =>
  (ctx: Ctx, { w, h }: Picture) => {
    ctx.translate(w / 2, h / 2);
    ctx.rotate((turn * Math.PI) / 180);
    fitGlyph(ctx, name, { x: -size / 2, y: -size / 2, w: size, h: size }, { tint });
  };

/** A piece with fixed proportions, scaled to its picture. */
const piece =
  (name: string, size: Size, tint?: string) =>
  (ctx: Ctx, { w, h }: Picture) => {
    const scale = Math.min((w - 5) / size[0], (h - 5) / size[1]);
    ctx.translate(w / 2, h / 2);
    ctx.scale(scale, scale);
    const tones = tint ? { q: RAMPS[tint]! } : undefined;
    drawPiece(ctx, name, { x: -size[0] / 2, y: -size[1] / 2, tones });
  };

/** A round button with a gold rim, for a piece that can have any width. */
const round =
  (name: string, face = 'an01') =>
  (ctx: Ctx, { w, h }: Picture) => {
    const side = Math.min(w - 6, h - 8);
    drawPiece(ctx, name, { x: (w - side) / 2, y: (h - side) / 2 - 1, w: side, tones: { f: FACES[face]! } });
  };

/** An ornament beside a title: a star and a blade that points to one side. */
const ornament = (side: -1 | 1) => (ctx: Ctx, picture: Picture) => {
  const { w, h } = picture;
  ctx.save();
  if (side === 1) {
    ctx.translate(w, 0);
    ctx.scale(-1, 1);
  }
  // The left half of a flourish, with its whole star.
  drawPiece(ctx, 'flourish', { x: 2, y: h / 2 - 9, w: (w - 13) * 2 });
  ctx.restore();
};

const star =
  (tint: string) =>
  (ctx: Ctx, { w, h }: Picture) => {
    fitGlyph(ctx, 'star', { x: 0, y: 0, w, h }, { tint, pen: 7 });
  };

const dot =
  (tint: string) =>
  (ctx: Ctx, { w, h }: Picture) => {
    const side = Math.min(w, h) - 4;
    drawPiece(ctx, 'dot', {
      x: (w - side) / 2,
      y: (h - side) / 2 - 0.5,
      w: side,
      tones: { q: RAMPS[tint]! },
    });
  };

const medal = (ctx: Ctx, { w, h, name, id }: Picture) => {
  const place = /gj/.test(name) ? 1 : /yj/.test(name) ? 2 : /jj/.test(name) ? 3 : id || 1;
  const side = Math.min(w - 4, h - 6);
  const tones = { q: RAMPS[['gold', 'steel', 'amber'][place - 1] ?? 'violet']! };
  drawPiece(ctx, 'medal', {
    x: (w - side) / 2,
    y: (h - side) / 2 - 1,
    w: side,
    tones,
    texts: { label: `${place}` },
  });
};

const versus = (ctx: Ctx, { w, h }: Picture) =>
  drawText(ctx, 'VS', TEXT['critical']!, { x: w / 2, y: h / 2, size: Math.min(h * 0.8, w * 0.55) });

export const signRules: readonly Rule[] = [
  {
    match: /^icn_yd$/,
    size: [20, 20],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'redDot', { x: 1, y: 0.5, w: Math.min(w - 2, h - 3) }),
  },

  {
    match: /(^|_)suo$|wkq$|_icn_s$|^btn_icn_close$|icn_ys$/,
    size: [34, 38],
    draw: glyph('lock'),
  },
  { match: /^ns_btn_yq03$/, size: [22, 22], draw: piece('gem', [10, 10], 'amber') },

  // Round buttons
  { match: /^common_103$|btn_close$|btn_gb$|^st_btn_x$/, size: [44, 44], draw: round('close') },
  { match: /^common_10[25]$|^cx_btn_tc$/, size: [76, 76], draw: round('return') },
  { match: /^(btn_|hddt_btn_|tl_btn_)\+$|^main_btn_jh$/, size: [40, 40], draw: round('plus') },
  { match: /btn_-$/, size: [40, 40], draw: round('minus') },
  { match: /^mj_11$|^nsdc_btn_qyy$|jtleft$/, size: [60, 54], draw: round('back', 'red02') },
  {
    // Points to the left. Layouts mirror it for the other direction.
    match: /^fz_btn_jt$/,
    size: [23, 40],
    draw: (ctx, picture) => {
      ctx.translate(picture.w, 0);
      ctx.scale(-1, 1);
      piece('arrow', [21, 16], 'gold')(ctx, picture);
    },
  },
  { match: /^zd_icn_xl$/, size: [30, 32], draw: glyph('arrow', 'gold', Math.PI) },
  {
    match: /^nsdc_btn_xyy$|^xsrw_icn_jt$|^wjzt_btn_jt$|^xsjq_btn_tg$|^npcdh_djjx$/,
    size: [48, 48],
    draw: round('next', 'red02'),
  },

  // Signs
  { match: /icn_?\+$|icn_wxq$/, size: [36, 36], draw: glyph('plus', 'gold') },
  { match: /gou$|select_02$|icn_dg$|bq_dui2?$/, size: [38, 36], draw: glyph('tick', 'green') },
  { match: /bq_cuo2?$/, size: [36, 36], draw: glyph('cross', 'ruby') },
  { match: /icn_kpx$|^kongsx$/, size: [48, 60], draw: glyph('question') },
  { match: /^la_icn_01nv$/, size: [26, 30], draw: glyph('female', 'rose') },
  { match: /^la_icn_02nan$/, size: [28, 28], draw: glyph('male', 'azure') },
  { match: /icn_laba$/, size: [26, 26], draw: glyph('speaker', 'ruby') },
  { match: /icn_dct$/, size: [34, 31], draw: glyph('clock', 'ruby') },

  // Arrows: for an increase, from an old value to a new one, and for directions
  { match: /xxjt$|^js_icn_jt02$/, size: [24, 26], draw: glyph('arrow', 'ruby', Math.PI) },
  { match: /^js_icn_jt$|^jjzsx_icn_jt$/, size: [24, 26], draw: glyph('arrow', 'green') },
  { match: /^xsyd_ydjt$/, size: [36, 33], draw: glyph('arrow', 'amber', Math.PI) },
  {
    match: /^(zb_icn_jt01|hxmz_btn_jt|hp_icn_jt|jw_icn_jt2)$/,
    size: [58, 42],
    draw: piece('arrow', [21, 16], 'gold'),
  },
  { match: /icn_jt\d*$|_jt\d?$|jiantou$/, size: [28, 20], draw: piece('arrow', [21, 16], 'green') },

  // Marks on a map: the goal of a walk, and arrows along a road
  { match: /^cjzd_icn_mdd$/, size: [96, 76], draw: small('flag', 'ruby', 36) },
  { match: /^familyPk_eff_2$/, size: [400, 400], draw: small('arrow', 'amber', 120, 72) },

  // Ornaments beside a title: the first kind for its left side, the second for its right side
  { match: /^(jhcg|js)_icn_hw$/, size: [74, 20], draw: ornament(-1) },
  { match: /^(jw|sz)_icn_hw$/, size: [74, 20], draw: ornament(1) },
  { match: /^bb_rl_zs$/, size: [20, 20], draw: piece('star', [24, 24]) },

  // Stars, dots, medals
  {
    match: /star_02$/,
    size: [42, 42],
    draw: (ctx, { w, h }) => {
      const scale = Math.min(w - 2, h - 1) / 25;
      ctx.scale(scale, scale);
      drawPiece(ctx, 'starOff', { x: 1 / scale, y: 0 });
    },
  },
  { match: /star_cheng$/, size: [42, 42], draw: piece('starTint', [25, 25], 'amber') },
  { match: /star_hong$/, size: [42, 42], draw: piece('starTint', [25, 25], 'ruby') },
  { match: /star_01$|icn_star$/, size: [42, 42], draw: star('gold') },
  {
    match: /^tj_icn_[1234]$/,
    size: [30, 30],
    draw: (ctx, picture) => glyph(['star', 'moon', 'sun', 'crown'][picture.id - 1]!, 'violet')(ctx, picture),
  },
  // The star chart: its points, and the large star on every third one
  { match: /^ns_nsxl_dian02$/, size: [40, 40], draw: glyph('star', 'azure') },
  {
    match: /^ns_nsxl_dian01$/,
    size: [76, 76],
    draw: (ctx, picture) => {
      dot('violet')(ctx, picture);
      const { w, h } = picture;
      fitGlyph(ctx, 'star', { x: w * 0.14, y: h * 0.12, w: w * 0.72, h: h * 0.72 }, { tint: 'gold' });
    },
  },
  { match: /^main_icn_fy0[13]$|^jdsc_icn_hdzi$|^jxlb_icn_02$|dian0[13]$/, size: [20, 20], draw: dot('gold') },
  { match: /^main_icn_fy02$|^jxlb_icn_01$|dian02$|_djd$/, size: [20, 20], draw: dot('night') },
  { match: /icn_mc\d*$/, size: [64, 70], isScaled: true, draw: medal },
  { match: /^ph_icn_0\d$|^szgd_icn_\d$|^nsls_icn_[gyj]j$/, size: [45, 45], draw: medal },
  { match: /icn_vs$/, size: [80, 56], draw: versus },
];
