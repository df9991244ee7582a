/*
 * Paints a single thing, such as an item, a figure or a title, chosen by its kind and number.
 * THINGS maps a kind to a function that draws with a pen, and drawThing picks the route: titles
 * and head frames get their own placement, the others go through drawCutOut. The painter takes the
 * kind from the picture, while the rules set it themselves, from the name or as a boss, and pass a
 * copy on.
 */
import type { ThingName } from '../choices.ts';
import type { Ctx } from '../kit/canvas.ts';
import { drawCutOut } from '../kit/cutOut.ts';
import { darker, GOLD, Pen } from '../kit/pen.ts';
import { QUALITY, RAMPS, TEXT } from '../kit/style.ts';
import { drawText, fittingSize } from '../kit/text.ts';
import { gem } from '../places/masonry.ts';
import { egg, FINIALS, frame, relic, ring, rune, tarot } from '../things/charms.ts';
import { furniture } from '../things/furniture.ts';
import { paintPuppet } from '../puppet/index.ts';
import { cannon, dish, dragon, flower, ship } from '../things/goods.ts';
import { colourOf, nth } from '../things/looks.ts';
import { drawCloud } from '../puppet/scenery.ts';
import { drawClothes, drawLikeness } from '../world/figures.ts';
import { boxOf } from './fit.ts';
import type { Painter, Picture, Rule, Size } from './picture.ts';

type Thing = (pen: Pen, number: number) => void;

const figure =
  (folder: string): Thing =>
  (pen, number) =>
    drawLikeness(pen.ctx, folder, number);

/**
 * Titles are left out because they need the picture's words and size, which a Thing doesn't
 * receive; the type demands an entry for each other kind. The keys also build the pattern NAMED,
 * so a kind added here is accepted in names as well.
 */
export const THINGS: Readonly<Record<Exclude<ThingName, 'title'>, Thing>> = {
  wing: figure('wing'),
  fashion: (pen, number) => drawClothes(pen.ctx, 'player', number),
  gown: (pen, number) => drawClothes(pen.ctx, 'goddess', number),
  player: figure('player'),
  heroine: figure('player/woman'),
  weapon: figure('weapon'),
  pet: figure('pet'),
  boss: figure('boss'),
  egg,
  relic,
  ring,
  rune,
  tarot,
  frame,
  ship,
  cannon,
  dragon,
  flower,
  dish,
  furniture,
  goddess: (pen, number) => paintPuppet(pen.ctx, `nvshen_${number}`, 0, 0, 0.12),
};

const ICON: Size = [76, 76];
const SIZES: Partial<Record<ThingName, Size>> = {
  tarot: [150, 210],
  title: [180, 52],
  frame: [100, 100],
  ship: [200, 170],
  cannon: [110, 174],
  dragon: [200, 180],
  furniture: [180, 180],
  goddess: [200, 400],
};

/** A player's title: a ribbon between two ornaments, in the colour of its quality. */
export function drawTitle(ctx: Ctx, { w, h, id, quality, text = '' }: Picture): void {
  const colour = quality ? RAMPS[QUALITY[quality]!]![2]! : colourOf(id);
  const scale = Math.min(h / 50, w / 110);
  // Half the ribbon's length in the pen's units, with 31 units kept free at each end. As scale is
  // at most w / 110, this never falls below 24. At 180 by 52, scale is 1.04 and half is about
  // 55.5.
  const half = w / 2 / scale - 31;
  const pen = new Pen(ctx, true);
  pen.at(w / 2, h / 2 + scale, scale, () => {
    pen.both(() => pen.at(half, 0, 1, () => nth(FINIALS, id)(pen, colour)));
    pen.block(half + 4, 16, 32, GOLD, id % 2 ? 16 : 5);
    pen.block(half + 1, 13, 26, darker(colour, 0.25), id % 2 ? 13 : 3);
    gem(pen, 0, -17, 6, colour);
  });
  // The words are drawn outside the pen's scaled space, so their limits are multiplied by scale
  // again: about 109 wide and 21.8 high at 180 by 52.
  const style = TEXT['titleSmall']!;
  drawText(ctx, text, style, {
    x: w / 2,
    y: h / 2,
    size: fittingSize(text, style, (half * 2 - 6) * scale, 21 * scale),
  });
}

export function drawThing(ctx: Ctx, picture: Picture): void {
  const { thing, id, w, h } = picture;
  if (thing === 'title') drawTitle(ctx, picture);
  // The hole of a head frame is always at the same place, whatever ornaments it has.
  else if (thing === 'frame')
    new Pen(ctx, true).at(w / 2, h / 2, Math.min(w, h) / 104, (pen) => frame(pen, id));
  else
    drawCutOut(ctx, (pen) => THINGS[thing!](pen, id), {
      ...boxOf(picture),
      isStanding: thing === 'furniture',
    });
}

export const thingPainter: Painter = { size: (_, { thing }) => SIZES[thing!] ?? ICON, draw: drawThing };

/**
 * The pattern has no end anchor, so a suffix may follow the number: thing_ring_3b matches too, and
 * its final b gives it the larger size.
 */
const NAMED = new RegExp(`^thing_(title|${Object.keys(THINGS).join('|')})_\\d+`);

export const thingRules: readonly Rule[] = [
  {
    match: NAMED,
    size: (name) => (name.endsWith('b') ? [170, 170] : ICON),
    isScaled: true,
    draw: (ctx, picture) => drawThing(ctx, { ...picture, thing: NAMED.exec(picture.name)![1] as ThingName }),
  },
  {
    match: /_cloud$/,
    size: [260, 120],
    draw: (ctx, { w, h }) => drawCloud(ctx, w / 2, h * 0.86, w * 0.78, '#fffaff', '#b89ae0'),
  },
  // In lists, monsters look the same as on the field.
  {
    match: /^body_head_/,
    size: [104, 100],
    draw: (ctx, picture) => drawThing(ctx, { ...picture, thing: 'boss' }),
  },
];
