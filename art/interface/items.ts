import type { Ctx } from '../kit/canvas.ts';
import { drawGlyph, tintOf } from '../kit/glyph.ts';
import { drawPiece } from '../kit/piece.ts';
import { MEDALLIONS, QUALITY } from '../kit/style.ts';
import { boxOf, fitGlyph, within } from './fit.ts';
import { ITEMS } from './itemGlyphs.ts';
import { meaningOf, pictureMeanings } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';

/** Items that every player recognises by their pictures, by their ids. */
const KNOWN: Readonly<Record<number, readonly [glyph: string, tint: string]>> = {
  1: ['diamond', 'azure'],
  2: ['coin', 'gold'],
  3: ['star', 'gold'],
  4: ['trophy', 'azure'],
  5: ['feather', 'rose'],
};

const SMALL = ['star', 'gem', 'flame', 'leaf', 'coin', 'feather'];

/** The glyph of a piece of equipment, by its slot, which is the last digit of its id. */
const EQUIPMENT = [
  'sword',
  'helmet',
  'armour',
  'boot',
  'ring',
  'necklace',
  'shield',
  'wings',
  'crown',
  'dress',
];

/** The colour of an item: its quality if that is known, or else one that depends on its id. */
const tintFor = (glyph: string, picture: Picture) =>
  tintOf(glyph, QUALITY[picture.quality ?? 2 + ((picture.id * 3 + (picture.id >> 3)) % 5)]!);

/** The picture of an item without a frame. The cell around it shows the quality. */
function drawItem(ctx: Ctx, picture: Picture): void {
  const { id, w, h } = picture;
  const known = KNOWN[id];
  const inside = within(boxOf(picture), w * 0.05);
  if (known) {
    fitGlyph(ctx, known[0], inside, { tint: tintOf(...known) });
    return;
  }
  const meant = pictureMeanings[picture.name];
  if (meant) {
    const [shown, , tint] = meant;
    fitGlyph(ctx, shown, inside, { tint: picture.quality ? tintFor(shown, picture) : tintOf(shown, tint) });
    return;
  }
  const glyph = ITEMS[id % ITEMS.length]!;
  fitGlyph(ctx, glyph, inside, { tint: tintFor(glyph, picture) });
  // In every second round through the list of glyphs, a small second glyph is added, so that items with the same glyph
  // still differ.
  if (Math.floor(id / ITEMS.length) % 2 === 0) return;
  const small = SMALL[(id * 5 + (id >> 4)) % SMALL.length]!;
  if (small === glyph) return;
  const size = Math.min(w, h) * 0.45;
  drawGlyph(ctx, small, { x: w - size - 1, y: h - size - 3, size, tint: tintOf(small, 'amber') });
}

function drawEquipment(ctx: Ctx, picture: Picture): void {
  const glyph = EQUIPMENT[picture.id % EQUIPMENT.length]!;
  fitGlyph(ctx, glyph, within(boxOf(picture), picture.w * 0.05), { tint: tintFor(glyph, picture) });
}

const SKILLS = [
  ['flame', 'red', 'ruby'],
  ['sword', 'blue', 'azure'],
  ['bolt', 'violet', 'amber'],
  ['heart', 'rose', 'ruby'],
  ['shield', 'teal', 'azure'],
  ['swords', 'amber', 'azure'],
  ['wings', 'violet', 'violet'],
  ['crystal', 'blue', 'azure'],
  ['skull', 'green', 'green'],
  ['star', 'amber', 'gold'],
  ['leaf', 'green', 'green'],
  ['hammer', 'red', 'ruby'],
  ['moon', 'violet', 'violet'],
  ['orb', 'teal', 'teal'],
  ['feather', 'rose', 'rose'],
  ['sun', 'amber', 'gold'],
  ['arrow', 'green', 'green'],
] as const;

/** A skill or buff: a tile with a burst of light behind the glyph. */
function drawSkill(ctx: Ctx, { w, h, id, name }: Picture): void {
  const [glyph, hue, tint] = pictureMeanings[name] ?? SKILLS[(id + (id >> 4)) % SKILLS.length]!;
  const side = Math.min(w - 4, h - 5);
  const put = {
    glyph: (x: number, y: number, size: number) =>
      drawGlyph(ctx, glyph, { x, y, size, tint: tintOf(glyph, tint) }),
  };
  drawPiece(ctx, 'skill', { x: (w - side) / 2, y: 2, w: side, put, tones: { m: MEDALLIONS[hue]! } });
}

/** The empty cell of an item, in the colour of a quality; 0 is the plain one. */
function drawCell(ctx: Ctx, { w, h, id, quality, name }: Picture): void {
  const side = Math.min(w - 4, h - 5);
  const place = { x: (w - side) / 2, y: 2, w: side };
  const grade = quality ?? (/kong|nscz|_di$|_ltzb$|dk\d*$|kp/.test(name) ? 0 : id);
  drawPiece(ctx, grade >= 1 && grade <= 6 ? `cell${grade}` : 'cell0', place);
}

/** The types of goddesses: any, and the three types. */
const TYPES = ['star', 'sword', 'shield', 'flower'] as const;
/** A type of goddess or a task, in the colour of a quality. */
function drawNeed(ctx: Ctx, picture: Picture): void {
  const { w, name } = picture;
  const [quality = 1, type] = (name.match(/\d/g) ?? []).map(Number).reverse();
  const glyph = type === undefined ? 'scroll' : (TYPES[type] ?? 'star');
  drawPiece(ctx, `cell${quality}`, { x: 2, y: 2, w: w - 4 });
  fitGlyph(ctx, glyph, within(boxOf(picture), w * 0.16), { tint: tintOf(glyph, 'gold') });
}

/** A glyph without a background, chosen by the picture's name. */
function drawMeaning(ctx: Ctx, picture: Picture): void {
  const [glyph, , tint] = meaningOf(picture.name);
  fitGlyph(ctx, glyph, boxOf(picture), { tint: tintOf(glyph, tint) });
}

/** A light that lies above an item in its cell. */
const drawGloss = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'cellOver', { x: 2, y: 2, w: Math.min(w - 4, h - 5) });

export const itemRules: readonly Rule[] = [
  { match: /^ns_icn_\d_\d$|^xw_icn_\d$/, size: [60, 60], draw: drawNeed },
  { match: /^item_gloss$/, size: [90, 90], draw: drawGloss },
  { match: /^homeItem_\d/, size: [126, 126], draw: drawItem },
  // Large pictures for cards
  { match: /^itemIcon_\d+b$/, size: [170, 170], draw: drawItem },
  { match: /^(itemIcon|item|card_icon|wing)_\d/, size: [76, 76], isScaled: true, draw: drawItem },
  { match: /^equipIcon|^equip_\d/, size: [76, 76], isScaled: true, draw: drawEquipment },
  { match: /^(skilIcon|skillIcon|buffIcon)/, size: [76, 76], isScaled: true, draw: drawSkill },
  { match: /^color_small/, size: [64, 64], draw: drawCell },
  // This frame lies above the icon of a skill.
  {
    match: /jnicon_jnbk(_?2)?$/,
    size: [78, 78],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'open', { x: 2, y: 2, w: w - 4, h: h - 4, radius: 9 }),
  },
  {
    match:
      /^(str_)?color_\d|^card\d$|^xin_color_\d|^sy_bg_0\d|^ns_nsbg_\d|^jq_ns_nsbg_\d|^tl_p_|^ns_(zl|dk|shoushi)_\d|^frame\d|_kd_1|icn_djk_(\d|xhcl_kong)|_icn_jndk\d*$|jnicon_dk(?!zh)|jn_?dk\d*$|_ltzb$|^lt_icn_0\d$|_icondk01/,
    size: [90, 90],
    draw: drawCell,
  },
  { match: /icn|icon|_ngzz$/i, size: [64, 64], draw: drawMeaning },
];
export { drawMeaning };
