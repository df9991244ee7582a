import type { Ctx } from '../kit/canvas.ts';
import { boundsOf, drawGlyph, tintOf } from '../kit/glyph.ts';
import { drawPiece } from '../kit/piece.ts';
import { FACES, MEDALLIONS, RAMPS, TEXT } from '../kit/style.ts';
import { drawText, fittingSize } from '../kit/text.ts';
import { meaningOf } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { badgeTexts } from './texts/badges.ts';
import { wordsIn } from './words.ts';

/** The colour of a button: red for the main action, amber for a usual one, blue and slate for alternatives. */
function faceOf(name: string): string {
  if (/red0?2|blue|qysj_btn_02/.test(name)) return 'red02';
  if (/an0?2|grey|^btn_[+-]10$|pj_btn_01|_wdb$/.test(name)) return 'an02';
  if (/red|hong|_zk02$|^sd_bq_01$/.test(name)) return 'red01';
  return 'an01';
}

/** The size of a label, by the height of its button. */
const labelSize = (h: number) => (h >= 56 ? 24 : h >= 48 ? 22 : h >= 40 ? 20 : 18);

/** A button that fills its picture. It only has words if the client doesn't write any. */
function drawFace(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  drawPiece(ctx, 'button', { w, h: h - 2, tones: { f: FACES[faceOf(name)]! } });
  const words = wordsIn(name, picture);
  if (!words) return;
  const style = TEXT['button']!;
  const size = fittingSize(words, style, w - 18, labelSize(h));
  drawText(ctx, words, style, { x: w / 2, y: h / 2 - 2.5, size });
}

/** An enamel medallion with a glyph that reaches beyond its edge. */
export function drawMedallion(ctx: Ctx, { name, w, h }: Picture): void {
  const [glyph, hue, tint] = meaningOf(name);
  const side = Math.min(w - 8, h - 11);
  const place = { x: (w - side) / 2, y: (h - side) / 2 - 2, w: side };
  const put = {
    glyph: (x: number, y: number, size: number) => {
      // The glyph may rise above the ring, but has to stay within the picture.
      const lowered = Math.max(y, 3 - place.y - (boundsOf(glyph)[1] * size) / 100);
      drawGlyph(ctx, glyph, { x, y: lowered, size, tint: tintOf(glyph, tint) });
    },
  };
  drawPiece(ctx, 'medallion', { ...place, put, tones: { m: MEDALLIONS[hue]! } });
}

/** A medallion above a plate on which the client writes the button's name. */
function drawNamed(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const plate = Math.min(26, h * 0.3);
  drawMedallion(ctx, { ...picture, h: h - plate * 0.55 });
  drawPiece(ctx, 'capsulePlate', {
    x: 3,
    y: h - plate,
    w: w - 6,
    h: plate - 3,
    tones: { q: RAMPS['violet']! },
  });
}

/** A small upright plate with two lines of two characters. */
function drawTag(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const [, , tint] = meaningOf(picture.name);
  drawPiece(ctx, 'bubble', { x: 3, y: 4, w: w - 6, h: h - 9, radius: 12 });
  drawPiece(ctx, 'gem', { x: w / 2 - 5, y: 1, tones: { q: RAMPS[tint] ?? RAMPS['azure']! } });
}

/** The two positions of a switch, and its track. */
const thumb =
  (isOn: boolean) =>
  (ctx: Ctx, { w, h }: Picture) => {
    const tones = { q: RAMPS[isOn ? 'violet' : 'night']! };
    drawPiece(ctx, 'capsulePlate', { x: 2, y: 2, w: w - 4, h: h - 5, tones });
  };

const box = (ctx: Ctx, { w, h }: Picture) => {
  const side = Math.min(w, h) - 5;
  drawPiece(ctx, 'check', { x: (w - side) / 2, y: (h - side) / 2 - 0.5, w: side });
};

/** A glow around a button, whose edge is 12 pixels inside the picture. */
const glow =
  (radius: number) =>
  (ctx: Ctx, { w, h }: Picture) =>
    drawPiece(ctx, 'buttonGlow', {
      x: 14,
      y: 14,
      w: w - 28,
      h: h - 31,
      radius: Math.min(radius, (h - 31) / 2),
    });

export const buttonRules: readonly Rule[] = [
  { match: /^common_btn_glow$/, size: [120, 60], draw: glow(10) },
  { match: /^common_btn_glow_round$/, size: [104, 106], draw: glow(99) },
  { match: /select_0[13]$|^xszh_k_dg$/, size: [42, 42], draw: box },
  {
    match: /_btw_d$/,
    size: [270, 56],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'capsule', { x: 3, y: 2, w: w - 6, h: h - 6 }),
  },
  { match: /_btw_guan$/, size: [121, 50], draw: thumb(false) },
  { match: /_btw_kai$/, size: [121, 50], draw: thumb(true) },

  // Faces
  { match: /^(qufucj_btn_red|sc_btn_ff|hklb_btn_qw)$/, size: [248, 78], draw: drawFace },
  { match: /^cj_btn_red$/, size: [180, 77], draw: drawFace },
  { match: /btn_red0\d/, size: [159, 59], draw: drawFace },
  { match: /bg_an0\d/, size: [128, 50], draw: drawFace },
  { match: /^btn_[+-]10$|^sd_(bg_zk|bq_)0\d$|^mrlb_icn_bq$/, size: [128, 50], draw: drawFace },
  { match: /^main_btn$|^sw_btn_qw$/, size: [90, 33], draw: drawFace },
  { match: /^(sd_btn_sx|sgmh_btn_(wfsm|tstq|dhsd|js))$/, size: [60, 70], draw: drawTag },
  {
    match: (name) =>
      /btn/.test(name) && !/_txt/.test(name) && !(name in badgeTexts) && Boolean(wordsIn(name)),
    size: [154, 56],
    draw: drawFace,
  },
  {
    match:
      /^(qbtn_4ji_01|sc_btn_01|qysj_btn_|pj_btn_|npc_btn_an|cbw_btn_hssc|ll_btn_sbyl|la_btn_|btn_(red|blue|yellow))/,
    size: [154, 56],
    draw: drawFace,
  },

  // Medallions
  { match: /^main_btn_(zc|tczc)$|^main_btn_bq$|^qh_btn_yjsj/, size: [80, 92], draw: drawNamed },
  { match: /^main_gnbtn_/, size: [100, 104], draw: drawNamed },
  { match: /^btn_fun_/, size: [84, 84], draw: drawMedallion },
  {
    match: (name) => /btn|^getway_/.test(name) && !/_txt|icondk/.test(name) && !(name in badgeTexts),
    size: [80, 82],
    draw: drawMedallion,
  },
];
