/*
 * Draws the large pictures: banners, backdrops, key art and whole persons. The rules at the end
 * choose by name, and isTop decides whether a name means the upper or the lower part of a tall
 * background. Key art is one scene of 640 x 1280 from which `part` shows a section, while event
 * backgrounds combine a banner above with a tinted backdrop below. Variations come from a hash of
 * the name, so a picture looks the same each time it is drawn.
 */
import { roundBox, type Ctx } from '../kit/canvas.ts';
import { drawMonster, drawScenery } from '../kit/field.ts';
import { drawGlyph, tintOf } from '../kit/glyph.ts';
import { drawFigure, drawHead, HERO } from '../kit/head.ts';
import { drawPiece } from '../kit/piece.ts';
import { hashText, random } from '../kit/random.ts';
import { MEDALLIONS, RAMPS } from '../kit/style.ts';
import { personOf } from './heads.ts';
import { meaningOf, type Meaning } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { wordsIn } from './words.ts';

/**
 * Tall backgrounds come as two pictures that lie one under the other: the upper is 256 high and usually
 * has one `_1` more in its name.
 */
const TOP = 256;
/**
 * `x_bg_2_1` is an upper part, `x_bg_2` and `x_bg_1` are not. The size, the section of the scene
 * and the choice between banner and backdrop all depend on this test, so a changed pattern affects
 * all three.
 */
const isTop = (name: string) =>
  /(\d_1|_bg_[a-z]{4}_1)$|^(bsqrj|crrr|wsj|yx|zldb)_.*bg_1$|_dhd1$|_xns1$|_nsd1$|loading_4$|loading2$(?<=xinshou_loading2)/.test(
    name,
  );

/** Small glyphs around a subject. */
const COMPANY: readonly Meaning[] = [
  ['coins', '', 'gold'], ['flower', '', 'rose'], ['diamond', '', 'azure'], ['gift', '', 'ruby'],
  ['crown', '', 'violet'], ['feather', '', 'rose'], ['star', '', 'gold'], ['key', '', 'gold'],
]; // oxfmt-ignore

/** A wide picture: coloured light, rays, one subject as high as the picture, small glyphs around it. */
function drawBanner(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  // Without the ending `_1` the name equals that of the lower picture, so both find the same
  // meaning and the same hue.
  const [glyph, hue, tint] = meaningOf(name.replace(/_1$/, ''));
  const seed = hashText(name);
  const put: Record<string, (x: number, y: number, size: number) => void> = {};
  for (let i = 1; i <= 4; i++) {
    // Steps of 3 through eight entries don't repeat within four, so the glyphs differ. Seed 0
    // takes gift, star, flower and crown.
    const [other, , ramp] = COMPANY[(seed + i * 3) % COMPANY.length]!;
    put[`small${i}`] = (x, y, size) => drawGlyph(ctx, other, { x, y, size, tint: RAMPS[ramp]! });
  }
  // Every third banner shows a person, the others what they are about.
  put['subject'] =
    seed % 3 === 0
      ? (x, _, size) => drawHead(ctx, personOf(seed % 97, 'woman'), x - size * 0.12, h * 0.02, size * 1.24)
      : (x, y, size) => drawGlyph(ctx, glyph, { x, y, size, tint: tintOf(glyph, tint) });
  drawPiece(ctx, 'banner', {
    w,
    h,
    put,
    tones: { m: MEDALLIONS[hue]! },
    texts: { title: wordsIn(name, picture) },
  });
}

/** Behind a module or an event's list: a gradient, its lattice and light from above. */
function drawBackdrop(ctx: Ctx, picture: Picture, hue?: string): void {
  const { w, h } = picture;
  drawPiece(ctx, 'backdrop', { w, h });
  // Without a hue the piece keeps its own colours. With one, the tint lies over it at 42 percent,
  // so that the piece shows through.
  if (hue) {
    const colour = MEDALLIONS[hue]!;
    const light = ctx.createLinearGradient(0, 0, 0, h * 0.7);
    light.addColorStop(0, colour[1]!);
    light.addColorStop(1, colour[2]!);
    ctx.globalAlpha = 0.42;
    ctx.fillStyle = light;
    ctx.fillRect(0, 0, w, h);
    // The lattice must not inherit the tint's transparency.
    ctx.globalAlpha = 1;
  }
  // Tiles start at the upper left, and the canvas cuts off what passes the right and lower edges.
  for (let y = 0; y < h; y += 80) for (let x = 0; x < w; x += 80) drawPiece(ctx, 'lattice', { x, y });
}

/** The lower half of an event's background joins the banner above it with a gold line. */
function drawLower(ctx: Ctx, picture: Picture): void {
  drawBackdrop(ctx, picture, meaningOf(picture.name)[1]);
  const { w } = picture;
  // A shadow along the upper edge that fades within 26 pixels. It comes last, so it darkens the
  // lattice too.
  const fall = ctx.createLinearGradient(0, 0, 0, 26);
  fall.addColorStop(0, 'rgba(5,2,18,.6)');
  fall.addColorStop(1, 'rgba(5,2,18,0)');
  ctx.fillStyle = fall;
  ctx.fillRect(0, 0, w, 26);
}

/** The world under an evening sky, 640 x 1280, for the screens before the game. */
function drawWorld(ctx: Ctx, seed: number): void {
  // The stars take their numbers from this one sequence, four each: opacity, size, x and y.
  // Another call in between would change the whole sky of every seed.
  const next = random(seed);
  const sky = ctx.createLinearGradient(0, 0, 0, 760);
  // Five colours at 0, 0.25, 0.5, 0.75 and 1. Another colour needs another divisor, as a stop
  // above 1 throws.
  ['#2A2268', '#5B4FC0', '#A77BD8', '#F5A6B8', '#FFD9A0'].forEach((c, i) => sky.addColorStop(i / 4, c));
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, 640, 1280);
  ctx.fillStyle = '#FFFFFF';
  for (let i = 0; i < 70; i++) {
    ctx.globalAlpha = 0.2 + next() * 0.7;
    const size = 1 + next() * 2;
    ctx.fillRect(next() * 640, next() * 420, size, size);
  }
  ctx.globalAlpha = 1;
  const sun = ctx.createRadialGradient(430, 560, 10, 430, 560, 330);
  sun.addColorStop(0, 'rgba(255,250,220,1)');
  sun.addColorStop(0.18, 'rgba(255,236,170,.75)');
  sun.addColorStop(1, 'rgba(255,200,140,0)');
  ctx.fillStyle = sun;
  // The rectangle is larger than the glow, which reaches from 230 to 890, so no edge shows.
  ctx.fillRect(0, 200, 640, 760);
  // Clouds lie in flat banks, lit from the sun's side.
  for (const [x, y, size] of [
    [90, 330, 90],
    [520, 250, 70],
    [330, 420, 110],
    [40, 520, 70],
    [600, 470, 80],
  ] as const) {
    ctx.globalAlpha = 0.55;
    ctx.fillStyle = '#FFE9F0';
    // All five ellipses of a cloud form one path and are filled once. Filled singly, their
    // half-transparent overlaps would stand out.
    ctx.beginPath();
    for (const [dx, dy, r] of [
      [-1, 0, 0.42],
      [-0.4, -0.28, 0.5],
      [0.35, -0.18, 0.46],
      [1, 0.04, 0.36],
      [0, 0.12, 0.6],
    ] as const) {
      // Moves to the point where the ellipse begins, its rightmost one. Otherwise a line would
      // connect it with the previous ellipse.
      ctx.moveTo(x + dx * size + r * size, y + dy * size * 0.6);
      ctx.ellipse(x + dx * size, y + dy * size * 0.6, r * size, r * size * 0.42, 0, 0, Math.PI * 2);
    }
    ctx.fill();
  }
  ctx.globalAlpha = 1;
  // From here on the order is back to front, since a hill fills everything from its crest down to
  // 1280. The castle comes before the second hill and the trees before the third.
  hill(ctx, 700, 46, '#8F86D0', '#6A5FB0');
  drawGlyph(ctx, 'castle', { x: 214, y: 470, size: 270, tint: RAMPS['violet']! });
  hill(ctx, 745, 30, '#7CC27A', '#3F8A58');
  for (const [x, size] of [
    [60, 62],
    [150, 48],
    [560, 66],
    [490, 46],
  ] as const)
    drawScenery(ctx, 'tree', { x, y: 762, size, tint: 'green' });
  hill(ctx, 800, 24, '#A4D86A', '#3F8F4C');
}

/**
 * `y` is the height of the crest at the left edge, and `wave` says how far it swings. With 700 and
 * 46 the crest ends at about 663 on the right. The shape spans the scene's full width of 640.
 */
function hill(ctx: Ctx, y: number, wave: number, light: string, dark: string): void {
  const fill = ctx.createLinearGradient(0, y - wave, 0, y + 480);
  fill.addColorStop(0, light);
  fill.addColorStop(1, dark);
  ctx.fillStyle = fill;
  ctx.beginPath();
  ctx.moveTo(0, 1280);
  ctx.lineTo(0, y);
  ctx.bezierCurveTo(160, y - wave * 1.6, 260, y + wave, 400, y - wave * 0.4);
  ctx.bezierCurveTo(500, y - wave, 580, y - wave * 0.2, 640, y - wave * 0.8);
  ctx.lineTo(640, 1280);
  ctx.fill();
}

/** Key art: the hero and three goddesses before the castle. */
function drawKeyArt(ctx: Ctx, seed: number): void {
  drawWorld(ctx, seed);
  // The offsets 5, 10 and 15 differ modulo 8, so the three are different persons from 1 to 8. Seed
  // 0 gives 6, 3 and 8.
  const [left, right, far] = [1, 2, 3].map((i) => personOf(((seed + i * 5) % 8) + 1, 'woman')) as [
    never,
    never,
    never,
  ];
  for (const [x, y, size] of [
    [70, 1010, 90],
    [590, 990, 96],
  ] as const)
    drawScenery(ctx, 'treeWide', { x, y, size, tint: 'blossom' });
  // The smallest figure stands farthest back and is drawn first; the hero comes last, in front of
  // the others.
  drawFigure(ctx, far, 232, 770, 178);
  drawFigure(ctx, left, 60, 852, 232);
  drawFigure(ctx, right, 352, 846, 236);
  drawFigure(ctx, HERO, 196, 880, 250);
  for (const [x, y] of [
    [40, 1160],
    [600, 1150],
    [500, 1236],
    [150, 1246],
  ] as const)
    drawScenery(ctx, 'bush', { x, y, size: 130, tint: 'green' });
  drawMonster(ctx, 'slime', { x: 520, y: 1060, size: 82, tint: 'azure' });
}

/** Shows the part of a 640 x 1280 scene that a picture covers. */
const part = (scene: (ctx: Ctx, seed: number) => void) => (ctx: Ctx, picture: Picture) => {
  const { name, w, h } = picture;
  // The larger scale wins, so that the section fills the picture in both directions. The factor
  // 0.999 lets the width decide when the proportions match: 640 x 1024 gives exactly 1.
  const scale = Math.max(w / 640, (isTop(name) ? h / TOP : h > 1100 ? h / 1280 : h / 1024) * 0.999);
  ctx.clip(roundBox(0, 0, w, h, 0));
  // Centres the scene if it is wider than the picture; the clip cuts off both sides equally.
  ctx.translate((w - 640 * scale) / 2, 0);
  ctx.scale(scale, scale);
  // A lower part skips the 256 that the upper one shows. This comes after the scaling, so it
  // counts in units of the scene. A picture of the full 1280 isn't moved.
  if (!isTop(name) && h / scale < 1100) ctx.translate(0, -TOP);
  // Both parts must get the same seed to fit together: `loading_4` and `loading_5` are both hashed
  // as `loading`.
  scene(ctx, hashText(name.replace(/_?[145]$/, '')) % 13);
};

/**
 * The two heights add up to the scene's 1280.
 */
const tall = (name: string) => [640, isTop(name) ? TOP : 1024] as const;

/** A person from head to foot, as large as the picture. */
function drawPerson(ctx: Ctx, { name, w, h, id }: Picture): void {
  const sex = /_man$|_nan$/.test(name) ? 'man' : 'woman';
  // The tighter side decides. At 300 x 440 the height does, with a size of about 278; the figure
  // then starts about 17 below the upper edge and is centred sideways.
  const size = Math.min(w / 1.06, h / 1.58);
  drawFigure(ctx, /npc/.test(name) ? personOf(4) : personOf(id, sex), (w - size) / 2, h - size * 1.52, size);
}

export const sceneRules: readonly Rule[] = [
  {
    match: /halfBody|_(man|woman|lyns|bsns|npc|nan|nv)$|zhns$|goddessEntrance|^kf_oppo/,
    size: [300, 440],
    draw: drawPerson,
  },
  {
    match: /loading|_dhd1?$|_xns1?$|_nsd1?$|^createrole_pre$|^xsjq_bg_cj$|^gqzj_map|myns09$/,
    size: tall,
    draw: part(drawKeyArt),
  },
  {
    match: /banner|^hqtj_bg_02$|^pl_banner|_bg_sc(_qq)?$|^sb_(sc|th|bq)\d|^bq_bg_sc/,
    size: [618, 176],
    draw: drawBanner,
  },
  {
    match: /_bg_\d_1$|_bg(_[a-z]{4})?_1$|_bg_0\d_1$|\d_1$(?<=bg_\w+\d_1)/,
    size: tall,
    // An upper part that is asked for with a height of 500 or more gets the backdrop, like the
    // names that aren't upper parts.
    draw: (ctx, picture) => (isTop(picture.name) && picture.h < 500 ? drawBanner : drawLower)(ctx, picture),
  },
  {
    match: /_bg_\d$|^(bsqrj|crrr|wsj|yx|wmcr|zqdw|jsj)_.*bg(_[a-z]{4}|\d+)?$|^(rysb|ydlc|dbfl)_bg/,
    size: tall,
    draw: drawLower,
  },
  {
    match: /diku$|^nssy_bg_02$/,
    size: [640, 130],
    draw: (ctx, { h }) => {
      drawPiece(ctx, 'backdrop', { w: 640, h });
      // The head keeps its distance of 104 from the lower edge, so a higher picture only gains
      // backdrop above it.
      drawPiece(ctx, 'moduleHead', { y: h - 104 });
    },
  },
];
export { drawBackdrop };
