/*
 * Paints pictures for which a content file has chosen a place, a building or a motif, working from
 * back to front: scenery, colour layers, light, signs, words. The three painters at the end are
 * the way in, and `paintBanner` also serves callers that put a motif together themselves. The
 * picture's id goes into `chosen`, which settles the choice. Apart from `drawFramed`, these
 * functions leave their own changes to the context's transform, blend mode or alpha in place, so
 * later drawing on it inherits them.
 */
import { chosen } from '../choices.ts';
import { across, down, roundBox, type Ctx } from '../kit/canvas.ts';
import { drawCutOut } from '../kit/cutOut.ts';
import { tintOf } from '../kit/glyph.ts';
import { along, Pen, type Sketch } from '../kit/pen.ts';
import { drawPiece } from '../kit/piece.ts';
import { random } from '../kit/random.ts';
import { MEDALLIONS, RAMPS, TEXT } from '../kit/style.ts';
import { drawText, fittingSize, textWidth } from '../kit/text.ts';
import { BUILDINGS } from '../places/buildings.ts';
import { EMBLEMS } from '../places/emblems.ts';
import { motifOf, type Motif } from '../places/motifs.ts';
import { paintPlace } from '../places/places.ts';
import { motes } from '../places/skies.ts';
import { fitGlyph } from './fit.ts';
import type { Painter, Picture, Size } from './picture.ts';
import { drawPanel } from './surfaces.ts';
import { drawThing } from './things.ts';
import { TOP } from './world.ts';

const WHOLE: Size = [640, 1280];
const VEIL = '#171239';

/**
 * For a half, the whole 640 x 1280 place is painted and shifted so that only the wanted part falls
 * on the canvas. The lower half moves up by `TOP`, so it continues where the upper half of the
 * same place ends.
 */
function drawPlace(ctx: Ctx, { place, id, w, h, half, veil }: Picture): void {
  const name = chosen(place!, id);
  if (half) {
    ctx.scale(w / WHOLE[0], h / (half === 'upper' ? TOP : WHOLE[1] - TOP));
    ctx.translate(0, half === 'upper' ? 0 : -TOP);
  }
  const [width, height] = half ? WHOLE : [w, h];
  paintPlace(ctx, name, width, height);
  if (!veil) return;
  // A violet light comes before the dark layer, which alone would turn pale places grey.
  for (const [colour, share, way] of [
    ['#6a50e0', 0.9, 'multiply'],
    [VEIL, 0.75, 'source-over'],
  ] as const) {
    // With a veil of 0.5, the violet layer runs from 0.36 at the top to 0.56 at the bottom, and
    // the dark one from 0.3 to 0.47. A veil of 1 would take the violet to 1.125, hence the limit.
    // The dark layer comes last, which also sets the blend mode back to `source-over`.
    ctx.globalCompositeOperation = way;
    ctx.fillStyle = down(
      ctx,
      0,
      height,
      [0, colour, veil * share * 0.8],
      [1, colour, Math.min(1, veil * share * 1.25)],
    );
    ctx.fillRect(0, 0, width, height);
  }
}

function drawFramed(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const inner = { w: w - 22, h: h - 27 };
  drawPanel(ctx, picture);
  ctx.save();
  // The clip uses the picture's coordinates, so it has to come before the translation, or it would
  // be shifted twice. Restoring removes both before the corners are drawn over the edge of the
  // place.
  ctx.clip(roundBox(11, 11, inner.w, inner.h, 7));
  ctx.translate(11, 11);
  drawPlace(ctx, { ...picture, ...inner });
  ctx.restore();
  drawPiece(ctx, 'corners80', { x: 5, y: 5, w: w - 10, h: h - 15 });
}

/**
 * With a text, the building's box ends 18 pixels above the lower edge while the plate starts 33
 * above it, so the plate covers the foot.
 */
function drawBuilding(ctx: Ctx, { building, id, w, h, text }: Picture): void {
  const plate = text ? 30 : 0;
  drawCutOut(ctx, BUILDINGS[chosen(building!, id)], {
    x: 0,
    y: 0,
    w,
    h: h - plate * 0.6,
    ink: 1.2,
    isStanding: true,
  });
  if (!text) return;
  const style = TEXT['titleSmall']!;
  const size = fittingSize(text, style, w - 36, 20);
  const width = textWidth(text, style, size) + 28;
  drawPiece(ctx, 'capsulePlate', {
    x: (w - width) / 2,
    y: h - plate - 3,
    w: width,
    h: plate,
    tones: { q: RAMPS['night']! },
  });
  drawText(ctx, text, style, { x: w / 2, y: h - plate / 2 - 4, size });
}

/** Draws a motif's sign into a square around x, y. */
function drawSign(ctx: Ctx, sign: string, x: number, y: number, side: number): void {
  // A sign is a name and an optional tint, such as `diamond azure`. An emblem wins over a glyph of
  // the same name and ignores the tint.
  const [name = '', tint = 'gold'] = sign.split(' ');
  const box = { x: x - side / 2, y: y - side / 2, w: side, h: side };
  const emblem = (EMBLEMS as Record<string, Sketch>)[name];
  if (emblem) drawCutOut(ctx, emblem, { ...box, ink: 1.2 + side / 110 });
  else fitGlyph(ctx, name, box, { tint: tintOf(name, tint) });
}

function drawButton(ctx: Ctx, { w, h }: Picture, { hue, signs }: Motif): void {
  const side = Math.min(w - 8, h - 11);
  drawPiece(ctx, 'medallion', {
    x: (w - side) / 2,
    y: (h - side) / 2 - 2,
    w: side,
    tones: { m: MEDALLIONS[hue]! },
  });
  drawSign(ctx, signs[0], w / 2, h / 2 - 3, side * 0.88);
}

/**
 * A place under the motif's colour, with its signs in a burst of light at the right, and room for words at the left.
 */
export function paintBanner(
  ctx: Ctx,
  { w, h, text }: Pick<Picture, 'w' | 'h' | 'text'>,
  { hue, signs, place, mote }: Motif,
): void {
  const [light, middle, deep] = MEDALLIONS[hue] as [string, string, string];
  const pen = new Pen(ctx);
  // A wide and high banner is the head of a page, whose top lies below the title and the currencies.
  const isHead = w >= 600 && h >= 210;
  const side = isHead ? h * 0.56 : Math.min(h * 0.8, w * 0.3);
  // A short banner only has room for the first sign.
  const company = w < 300 ? [] : signs.slice(1);
  // The distance from the right edge to the centre of the burst. Companions extend 0.97 of `side`
  // from that centre and a lone sign half of it, so both stay inside the picture.
  const reach = side * (company.length ? 1.15 : 0.6);
  // A banner of 618 x 176 with companions has a side of 140.8 and a reach of 161.9, which puts the
  // centre at 456, 88 and leaves about 290 pixels for the words.
  const [x, y, margin] = [w - reach, h * (isHead ? 0.62 : 0.5), Math.min(28, w * 0.05)];
  paintPlace(ctx, place, w, h);
  ctx.fillStyle = across(
    ctx,
    0,
    w,
    [0, deep, 0.94],
    [0.3, deep, 0.74],
    [0.6, middle, 0.25],
    [1, middle, 0.2],
  );
  ctx.fillRect(0, 0, w, h);
  along(0, 330, 12, (degrees) =>
    pen.at(x, y, side / 100, () => pen.flat('M0 0L-15 -130H15Z', light, 0.16), degrees),
  );
  pen.glow(x, y, side * 0.95, '#fffbe8', 0.9);
  motes(mote, '#fff8e4')({ pen, w, h, horizon: 0, size: 1, next: random(w) });
  // The first companion stands at the left and any other at the right. They come before the main
  // sign, which overlaps their inner edges.
  company.forEach((sign, i) =>
    drawSign(ctx, sign, x + side * (i ? 0.72 : -0.72), y + side * 0.24, side * 0.5),
  );
  drawSign(ctx, signs[0], x, y, side);
  ctx.fillStyle = across(ctx, 0, w, '#A5642C', '#FFDE87', '#FFF8D6', '#FFDE87', '#A5642C');
  for (const top of [0, h - 3]) ctx.fillRect(0, top, w, 3);
  if (!text) return;
  const style = TEXT['titleBanner']!;
  drawText(ctx, text, style, {
    x: margin,
    y: h * (h < 70 ? 0.34 : 0.44),
    align: 'left',
    size: fittingSize(text, style, x - reach * 0.85 - margin, Math.min(46, h * 0.4)),
  });
}

/** The background for an event's lists: its place in coloured light, which fades into the colour below. */
function drawGround(ctx: Ctx, { w, h }: Picture, { hue, place, mote }: Motif): void {
  const [light, middle, deep] = MEDALLIONS[hue] as [string, string, string];
  paintPlace(ctx, place, w, h);
  for (const [colour, from, to, way] of [
    [middle, 0.6, 0.9, 'multiply'],
    [deep, 0.1, 0.72, 'source-over'],
    [VEIL, 0.1, 0.4, 'source-over'],
  ] as const) {
    ctx.globalCompositeOperation = way;
    // The gradient ends at 70% of the height, and everything below keeps its last colour, so lists
    // there lie on an even ground.
    ctx.fillStyle = down(ctx, 0, h * 0.7, [0, colour, from], [1, colour, to]);
    ctx.fillRect(0, 0, w, h);
  }
  ctx.globalAlpha = 0.5;
  motes(mote, light)({ pen: new Pen(ctx), w, h, horizon: 0, size: 1, next: random(h) });
}

function drawMotif(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  // The width is tested first, so even a flat strip is a button up to 160 pixels. Beyond that, 618
  // x 176 is a banner, because 618 exceeds 246.4, and 640 x 1280 is a background.
  const draw = w <= 160 ? drawButton : w > h * 1.4 ? paintBanner : drawGround;
  draw(ctx, picture, motifOf(chosen(picture.motif!, picture.id)));
}

export const placePainter: Painter = {
  size: (_, { half }) => (half ? [WHOLE[0], half === 'upper' ? TOP : WHOLE[1] - TOP] : WHOLE),
  draw(ctx, picture) {
    (picture.framed ? drawFramed : drawPlace)(ctx, picture);
    const { thing, w, h } = picture;
    // A goddess stands in the middle. A thing stands at the left, beside the text about it.
    if (thing) drawThing(ctx, { ...picture, w: thing === 'goddess' ? w : Math.min(w, h * 1.15) });
  },
};
export const buildingPainter: Painter = { size: [220, 220], draw: drawBuilding };
export const motifPainter: Painter = {
  // These natural sizes lead `drawMotif` to the matching form: button, banner or background. A
  // name with both `icn` and `banner` gets the button's size.
  size: (name) => (/btn|icn|icon/i.test(name) ? [80, 80] : /banner/.test(name) ? [618, 176] : WHOLE),
  draw: drawMotif,
};
