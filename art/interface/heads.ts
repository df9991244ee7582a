import { roundBox, type Ctx } from '../kit/canvas.ts';
import { tintOf } from '../kit/glyph.ts';
import { drawHead, PEOPLE, type Person } from '../kit/head.ts';
import { drawPiece } from '../kit/piece.ts';
import { hashText, random } from '../kit/random.ts';
import { hex, mix, rgb } from '../kit/colour.ts';
import { HAIR, MEDALLIONS, RAMPS, type Ramp } from '../kit/style.ts';
import { playerLook } from '../world/figure/wardrobe.ts';
import { goddessLook } from '../world/figures.ts';
import { boxOf, fitGlyph, within } from './fit.ts';
import { meaningOf } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { drawThing } from './things.ts';

/** The id of a female player's head. A male player's is 6. */
const HEROINE_HEAD = 5;

const WOMEN = { cut: ['long', 'bob', 'twin', 'pony'], fringe: ['wavy', 'parted'] };
const ORNAMENTS = ['tiara', 'flower', 'horns', 'cat', 'halo', undefined];
const EYES = ['azure', 'green', 'violet', 'amber', 'rose', 'teal', 'ruby'];
const CLOTHES = ['white', 'azure', 'rose', 'violet', 'ruby', 'green', 'amber', 'night'];

/** The face for an id, which is always the same. Some ids have fixed faces. */
export function personOf(id: number, sex?: 'woman' | 'man'): Person {
  if (id === HEROINE_HEAD) return heroine();
  const known = PEOPLE[(id + PEOPLE.length - 1) % PEOPLE.length]!;
  if (id <= PEOPLE.length && (!sex || known.sex === sex)) return known;
  const next = random(hashText(`head${id}`));
  const pick = <T>(list: readonly T[]) => list[Math.floor(next() * list.length)]!;
  const isMan = sex ? sex === 'man' : next() < 0.3;
  const hairs = Object.keys(HAIR);
  return {
    // Steps through the hair colours, so that neighbouring ids differ.
    h: hairs[(id * 4) % hairs.length]!,
    e: pick(EYES),
    c: pick(CLOTHES),
    sex: isMan ? 'man' : 'woman',
    cut: isMan ? 'short' : pick(WOMEN.cut),
    fringe: isMan ? 'spiked' : pick(WOMEN.fringe),
    mouth: next() < 0.6 ? 'smile' : 'open',
    ornament: isMan ? pick(['band', undefined]) : pick(ORNAMENTS),
    ears: next() < 0.2 ? 'long' : undefined,
  };
}

const CUTS: Readonly<Record<string, string>> = {
  spiked: 'pony',
  long: 'long',
  wave: 'long',
  tail: 'pony',
  twinTails: 'twin',
  braid: 'pony',
  bob: 'bob',
};
const CROWNS: Readonly<Record<string, string>> = {
  flame: 'tiara',
  frost: 'tiara',
  leaf: 'flower',
  storm: 'horns',
  dawn: 'halo',
  moon: 'moon',
};

const darker = (colour: string, share: number) => hex(rgb(colour).map((v) => Math.round(v * share)));

/** A ramp of shades for a colour, lit in a warm tone. Dark shades keep the hue and only lean towards violet. */
const rampAround = (colour: string): Ramp => [
  mix(colour, '#fffaf0', 0.8),
  mix(colour, '#fff6e4', 0.42),
  colour,
  mix(darker(colour, 0.66), '#43268c', 0.16),
  mix(darker(colour, 0.4), '#2b1560', 0.3),
];

function heroine(): Person {
  const { hair, eyes, colours } = playerLook(1, true);
  const [h, e, c] = [rampAround(hair), rampAround(eyes), rampAround(colours.main)];
  return { h, e, c, sex: 'woman', cut: 'pony', fringe: 'wavy', mouth: 'smile', ornament: 'band' };
}

/** The head of the goddess with this id. Her hair, eyes and dress are the same as on the field and in her portrait. */
export function goddessOf(id: number): Person {
  const { hair, eyes, hairStyle, element = 'dawn', colours } = goddessLook(id);
  return {
    h: rampAround(hair),
    e: rampAround(eyes),
    c: rampAround(colours.main),
    sex: 'woman',
    cut: CUTS[hairStyle?.back ?? 'long']!,
    fringe: hairStyle?.fringe === 'parted' ? 'parted' : 'wavy',
    mouth: id % 3 ? 'smile' : 'open',
    ornament: CROWNS[element],
    buns: hairStyle?.buns ? 'round' : undefined,
  };
}

/** Different backgrounds, so that a list of heads is colourful. */
const BACKS = ['portrait', 'violet', 'rose', 'teal', 'amber', 'blue', 'green', 'red'];

function fillBack(ctx: Ctx, name: string, w: number, h: number): void {
  const hue = MEDALLIONS[name]!;
  const gradient = ctx.createRadialGradient(w / 2, h * 0.4, 2, w / 2, h / 2, w * 0.72);
  hue.forEach((colour, i) => gradient.addColorStop(i / 2, colour));
  ctx.fillStyle = gradient;
  ctx.fillRect(0, 0, w, h);
}

/** A head on its background, cut to a disc. A ring picture lies above it. */
function drawDisc(ctx: Ctx, { w, h, id }: Picture): void {
  const side = Math.min(w, h);
  ctx.translate((w - side) / 2, (h - side) / 2);
  ctx.clip(roundBox(0.5, 0.5, side - 1, side - 1, side / 2));
  fillBack(ctx, BACKS[id % BACKS.length]!, side, side);
  drawHead(ctx, personOf(id), -side * 0.03, side * 0.02, side * 1.06);
}

/** The signs of the hero's clones, who have his face. */
function drawSign(ctx: Ctx, picture: Picture): void {
  const { w, h, name } = picture;
  const side = Math.min(w, h);
  const [glyph, back, tint] = meaningOf(name);
  ctx.clip(roundBox((w - side) / 2 + 0.5, 0.5, side - 1, side - 1, side / 2));
  fillBack(ctx, back, w, h);
  fitGlyph(ctx, glyph, within(boxOf(picture), side * 0.17), { tint: tintOf(glyph, tint) });
}

/** A square head with its background. A quality frame lies above or below it. */
function drawSquare(ctx: Ctx, { w, h, id }: Picture): void {
  const side = Math.min(w, h);
  ctx.clip(roundBox((w - side) / 2 + 0.5, h - side + 0.5, side - 1, side - 1, side * 0.09));
  ctx.translate((w - side) / 2, h - side);
  fillBack(ctx, BACKS[(id * 3) % BACKS.length]!, side, side);
  drawHead(ctx, goddessOf(id), -side * 0.02, side * 0.03, side * 1.04);
}

/** A card of the codex, filled by a goddess. Its lower part is dark for her name. */
function drawCard(ctx: Ctx, { w, h, id }: Picture): void {
  ctx.clip(roundBox(2, 2, w - 4, h - 4, 10));
  fillBack(ctx, BACKS[(id * 3) % BACKS.length]!, w, h);
  drawHead(ctx, goddessOf(id % 100), w * -0.1, h * 0.04, w * 1.2);
  const shade = ctx.createLinearGradient(0, h * 0.7, 0, h);
  shade.addColorStop(0, 'rgba(11,7,25,0)');
  shade.addColorStop(0.5, 'rgba(11,7,25,.85)');
  ctx.fillStyle = shade;
  ctx.fillRect(0, 0, w, h);
}
const drawCardFrame = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'open', { x: 2, y: 2, w: w - 4, h: h - 4, radius: 11 });

/** The empty ring around a head. Head frames that players collect have a number. */
function drawRing(ctx: Ctx, picture: Picture): void {
  const { w, h, name } = picture;
  if (/^sz_kuang_\d/.test(name)) return drawThing(ctx, { ...picture, thing: 'frame' });
  const side = Math.min(w, h) - 4;
  drawPiece(ctx, 'ring', { x: (w - side) / 2, y: (h - side) / 2 - 1, w: side });
}

/** An unknown person, or a free place. */
function drawNobody(ctx: Ctx, picture: Picture): void {
  ctx.globalAlpha = 0.85;
  fitGlyph(ctx, 'nobody', within(boxOf(picture), picture.w * 0.08), { tint: RAMPS['night']! });
}

export const headRules: readonly Rule[] = [
  { match: /^card_\d\d+$/, size: [150, 210], draw: drawCard },
  { match: /^tj_kp0\d$/, size: [150, 210], draw: drawCardFrame },
  {
    match: /^(main_icn_tx|sz_kuang_(\d|dk$))|_(fx)?txk$|^aybs_bg_bstxk$|^sz_touxiangkuang/,
    size: [100, 100],
    draw: drawRing,
  },
  { match: /^jsfs_icn_\d$/, size: [84, 84], draw: drawSign },
  { match: /^main_tx_|^head_?\d/, size: [84, 84], draw: drawDisc },
  // Housekeepers. Their names look like those of furniture.
  { match: /^homeItem_\d{4}$/, size: [126, 126], draw: drawSquare },
  { match: /(^|_)god(dess)?_?Head|^goddess_?(?![1-3]$)\d+$|^ns_head/i, size: [88, 88], draw: drawSquare },
  {
    match: /icn_ry$|^nscz_jy_\d$|_rw0\d$|^sysz_bg_ren$|^ns_bg_ns$|_nsk$|^tt_wj03$/,
    size: [120, 140],
    draw: drawNobody,
  },
];
