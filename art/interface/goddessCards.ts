import { addStops, type Ctx, down, roundBox } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { INK, QUALITY, RAMPS } from '../kit/style.ts';
import { paintPuppet } from '../puppet/index.ts';
import type { Picture, Rule, Size } from './picture.ts';

const SMALL: Size = [100, 150];
const LARGE: Size = [220, 320];

/** The size of an empty place for a goddess who is sent out. In these pictures the qualities count from 0. */
const PLACE: Size = [130, 210];
const qualityOf = (name: string): number =>
  Number(/\d/.exec(name)?.[0] ?? 1) + Number(name.startsWith('nscz'));
const rampOf = ({ name }: Picture) => RAMPS[QUALITY[qualityOf(name)] ?? 'slate']!;
const faceOf = ({ w, h }: Picture) => roundBox(4, 4, w - 8, h - 8, w * 0.07);

/** The card's dark back, lit in the colour of its quality. */
function drawBack(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const ramp = rampOf(picture);
  const glow = ctx.createRadialGradient(w / 2, h * 0.45, 2, w / 2, h / 2, h * 0.6);
  addStops(glow, [ramp[1]!, ramp[3]!, '#171239']);
  ctx.fillStyle = glow;
  ctx.fill(faceOf(picture));
}

/** The card's rim: a band in the colour of its quality, with a gold line inside. */
function drawRim(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const ramp = rampOf(picture);
  const strokes = [
    [INK, 8],
    [down(ctx, 0, h, ramp[1]!, ramp[2]!, ramp[3]!), 5],
  ] as const;
  for (const [strokeStyle, lineWidth] of strokes)
    Object.assign(ctx, { strokeStyle, lineWidth }).stroke(faceOf(picture));
  drawPiece(ctx, 'open', { x: 6, y: 6, w: w - 12, h: h - 12, radius: w * 0.05 });
}

/** The goddess from her head to below her belt. */
function drawPortrait(ctx: Ctx, picture: Picture): void {
  const { w, h, id } = picture;
  const scale = (1.55 * h) / 950;
  ctx.clip(faceOf(picture));
  paintPuppet(ctx, `nvshen_${id}`, w / 2, 940 * scale, scale);
}

/** A disc behind a round head: enamel in the colour of a quality, in a gold ring. */
function drawDisc(ctx: Ctx, picture: Picture): void {
  const side = Math.min(picture.w, picture.h) - 4;
  ctx.fillStyle = rampOf(picture)[2]!;
  ctx.fill(roundBox(3, 3, side - 2, side - 2, side / 2));
  drawPiece(ctx, 'ring', { x: 2, y: 2, w: side });
}

/** The cards of summoned goddesses, and the large ones of rebirth. */
export const goddessCardRules: readonly Rule[] = [
  { match: /^zhhd_bg_[2-6]_1$/, size: SMALL, draw: drawBack },
  { match: /^zhhd_bg_(fg_god_\d|wpk)$/, size: SMALL, draw: drawRim },
  { match: /^zhhd_lh_\d+$/, size: SMALL, draw: drawPortrait },
  { match: /^ns_dk_\d$/, size: LARGE, isScaled: true, draw: drawBack },
  { match: /^ns_zl_\d$/, size: LARGE, isScaled: true, draw: drawRim },
  { match: /^ns_lh_\d+$/, size: LARGE, isScaled: true, draw: drawPortrait },
  { match: /^nscz_dk_\d$/, size: PLACE, draw: drawBack },
  { match: /^nscz_zl_\d$/, size: PLACE, draw: drawRim },
  { match: /^nscz_lh_\d+$/, size: PLACE, draw: drawPortrait },
  { match: /^ns_icn_\d$/, size: [101, 102], draw: drawDisc },
];
