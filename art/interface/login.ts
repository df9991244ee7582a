/*
 * Paints single pictures straight onto a canvas context, each in layers from back to front. The
 * rules at the end tie name patterns and sizes to the drawing functions, which share only
 * constants and helpers, so they can run in any order. Within a function the order counts, since
 * later layers cover earlier ones. Some pictures vary with their name or id: a final 2 selects the
 * night version of the logo and the clouds, and the id is the number on the age plate.
 */
import { addStops, down, roundBox, soften, type Ctx } from '../kit/canvas.ts';
import { alpha, mix } from '../kit/colour.ts';
import { ellipse, polygon, smooth } from '../kit/curve.ts';
import { drawGlyph } from '../kit/glyph.ts';
import { drawPiece } from '../kit/piece.ts';
import { random } from '../kit/random.ts';
import { INK, RAMPS, STOPS, TEXT, type TextStyle } from '../kit/style.ts';
import { drawText } from '../kit/text.ts';
import { place } from '../puppet/brush.ts';
import { TWINKLE } from '../puppet/elements.ts';
import { DAY, drawCloud, drawIsland, drawPalace, NIGHT, type Light } from '../puppet/scenery.ts';
import type { Picture, Rule } from './picture.ts';

/** Pictures of the login screen and the opening story. */

const TITLE: TextStyle = {
  ...TEXT['titleBanner']!,
  size: 96,
  fill: ['#FFFFFF', '#FFF3C0', '#FFCE63', '#E0913A'],
  outline: [6, '#3A1B33'],
  rim: [3, '#FFDB84'],
  drop: 5,
  spacing: 2,
};

/** The game's name before wings and a morning star. */
function drawLogo(ctx: Ctx, { name, w, h }: Picture): void {
  // All coordinates below are for a picture of 440 by 250, and this scale fits them to the real
  // size.
  ctx.scale(w / 440, h / 250);
  const night = name.endsWith('2');
  const light = ctx.createRadialGradient(220, 120, 10, 220, 120, 218);
  light.addColorStop(0, night ? 'rgba(216,196,255,.75)' : 'rgba(255,250,220,.8)');
  light.addColorStop(1, 'rgba(255,240,200,0)');
  ctx.save();
  // Flattened, so that the light ends within the picture.
  ctx.transform(1, 0, 0, 0.55, 0, 54);
  // The gradient is flattened along with the rectangle. Its centre stays at 120, as 120 * 0.55 +
  // 54 = 120, and its radius of 218 shrinks to about 120 vertically, so it fades out just inside
  // the height of 250.
  ctx.fillStyle = light;
  ctx.fillRect(0, -100, 440, 500);
  ctx.restore();
  drawGlyph(ctx, 'wings', { x: 66, y: -26, size: 308, pen: 1.6, tint: RAMPS[night ? 'violet' : 'azure']! });
  drawText(ctx, '晨星', TITLE, { x: 220, y: 96 });
  drawText(ctx, '女神录', { ...TITLE, spacing: 8 }, { x: 224, y: 186, size: 78 });
  for (const [x, y, size] of [
    [74, 62, 18],
    [372, 44, 24],
    [398, 156, 14],
    [40, 172, 16],
  ] as const) {
    ctx.fillStyle = '#FFFBE6';
    ctx.fill(smooth(place(TWINKLE, x, y, size)));
  }
}

/** A dark gradient from below, so that texts are readable above any picture. */
function drawShade(ctx: Ctx, { w, h }: Picture): void {
  const deep = '#130C30';
  // All stops share one colour and differ only in opacity, so the fade darkens without a change of
  // hue.
  ctx.fillStyle = down(ctx, 0, h, [0, deep, 0], [0.3, deep, 0.42], [0.62, deep, 0.74], [1, deep, 0.9]);
  ctx.fillRect(0, 0, w, h);
}

/** Clouds that drift in front of the figures' feet. */
function drawClouds(ctx: Ctx, { name, w, h }: Picture): void {
  const light = name.endsWith('2') ? NIGHT : DAY;
  const [deep, sky] = [light.sky[0]!, light.sky[1]!];
  // The list runs from the highest cloud to the lowest, so that nearer ones cover those behind.
  // The last number is the share of the sky colours that is mixed in, and it grows towards the
  // front.
  for (const [x, y, width, depth] of [
    [110, 120, 300, 0.08],
    [620, 130, 320, 0.08],
    [370, 170, 360, 0.14],
    [60, 220, 380, 0.2],
    [660, 236, 400, 0.22],
    [330, 290, 460, 0.3],
  ] as const) {
    const tone = mix(mix(light.cloud, sky, depth), mix(sky, deep, depth), 0.5);
    drawCloud(ctx, x, y, width, mix(light.cloud, sky, depth), mix(sky, deep, depth));
    // Fills the space below the cloud, so that no gap shows between the banks. The fill fades in
    // over 7% of the cloud's width, about 32 for the widest, which hides its upper edge.
    ctx.fillStyle = down(ctx, y, y + width * 0.07, [0, tone, 0], [1, tone, 1]);
    ctx.fillRect(x - width * 0.4, y, width * 0.8, h);
  }
  // Keeps what is painted so far, but fades it out over the lowest 28% of the height. This must
  // stay the last step: in this mode a further shape would cut the picture instead of adding to
  // it.
  ctx.globalCompositeOperation = 'destination-in';
  ctx.fillStyle = down(ctx, 0, h, [0, '#000000', 1], [0.72, '#000000', 1], [1, '#000000', 0]);
  ctx.fillRect(0, 0, w, h);
}

/**
 * Only the width is used, so the picture has to be square. The glow reaches zero opacity at the
 * radius, which leaves the corners clear.
 */
function drawLight(ctx: Ctx, { w }: Picture): void {
  const r = w / 2;
  const glow = ctx.createRadialGradient(r, r, 0, r, r, r);
  glow.addColorStop(0, 'rgba(255,246,210,.9)');
  glow.addColorStop(0.35, 'rgba(255,226,150,.3)');
  glow.addColorStop(1, 'rgba(255,210,120,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(0, 0, w, w);
  ctx.fillStyle = '#FFFFFF';
  ctx.fill(smooth(place(TWINKLE, r, r, r * 0.86)));
}

/** The plate with the age rating. */
function drawAge(ctx: Ctx, { w, h, id }: Picture): void {
  const plate = roundBox(3, 2, w - 6, h - 8, 9);
  // The shadow lies 3 lower than the plate and comes first, so that only its lower rim stays
  // visible.
  soften(ctx, 'rgba(5,2,14,.7)', 2, () => ctx.fill(roundBox(3, 5, w - 6, h - 8, 9)));
  ctx.strokeStyle = INK;
  ctx.lineWidth = 4;
  // The line is centred on the path, and the fill that follows covers its inner half, so 2 of the
  // 4 remain as a rim.
  ctx.stroke(plate);
  ctx.fillStyle = down(ctx, 0, h, '#8FE0FF', '#3583D8', '#2253A0');
  ctx.fill(plate);
  ctx.strokeStyle = '#FFFFFF';
  ctx.lineWidth = 2;
  ctx.stroke(roundBox(6, 5, w - 12, h - 14, 6));
  const style: TextStyle = { face: 'sans900', size: 26, fill: '#FFFFFF', outline: [1.6, '#132B60'] };
  drawText(ctx, `${id}+`, style, { x: w / 2, y: h * 0.4, size: w * 0.4 });
  drawText(ctx, '适龄提示', style, { x: w / 2, y: h * 0.75, size: w * 0.185 });
}

/** An upper eyelid. The area below it is what the opening eye sees. */
function drawLid(ctx: Ctx, { w, h }: Picture): void {
  // The height of the lid's edge at x. At a height of 560 it is 554 at the sides and 386 in the
  // middle. A lift raises the sides by its full amount but the middle by only 70% of it. x must
  // stay between 0 and w, since a negative sine to the power of 0.8 is NaN.
  const edge = (x: number, lift = 0): number =>
    h - 6 - lift - (h * 0.3 - lift * 0.3) * Math.sin((x / w) * Math.PI) ** 0.8;
  const outline = (lift: number): [number, number][] => {
    const line: [number, number][] = [[0, 0]];
    for (let x = 0; x <= w; x += w / 40) line.push([x, edge(x, lift)]);
    return [...line, [w, 0]];
  };
  // The largest shape comes first and the opaque one last, which gives the lid a soft edge in
  // steps. Where only the first two overlap, the opacity is about 0.71.
  for (const [lift, tone] of [
    [0, 'rgba(11,6,28,.35)'],
    [10, 'rgba(11,6,28,.55)'],
    [22, '#0B061C'],
  ] as const) {
    ctx.fillStyle = tone;
    ctx.fill(polygon(outline(lift)));
  }
}

/** The box for speeches, with a plate for the speaker's name. */
function drawSayBox(ctx: Ctx, { w, h }: Picture): void {
  // The body begins at 22 to leave room for the name plate, which spans 4 to 44 and sits across
  // the upper edge. The plate therefore has to be painted after the body and its corners.
  const body = roundBox(6, 22, w - 12, h - 34, 16);
  soften(ctx, 'rgba(5,2,14,.7)', 5, () => ctx.fill(roundBox(6, 28, w - 12, h - 34, 16)));
  ctx.strokeStyle = INK;
  ctx.lineWidth = 8;
  ctx.stroke(body);
  ctx.fillStyle = down(ctx, 22, h, [0, '#4A3FA0', 0.95], [0.3, '#332C66', 0.95], [1, '#1C173D', 0.96]);
  ctx.fill(body);
  ctx.strokeStyle = addStops(ctx.createLinearGradient(0, 20, 0, h), STOPS['edge']!);
  // Narrower than the ink on the same path, so 1.75 of the ink stays visible outside it.
  ctx.lineWidth = 4.5;
  ctx.stroke(body);
  ctx.strokeStyle = 'rgba(255,219,132,.4)';
  ctx.lineWidth = 1;
  ctx.stroke(roundBox(15, 31, w - 30, h - 52, 10));
  drawPiece(ctx, 'corners80', { x: 4, y: 20, w: w - 8, h: h - 30 });
  const plate = roundBox(w - 204, 4, 156, 40, 12);
  ctx.strokeStyle = INK;
  ctx.lineWidth = 6;
  ctx.stroke(plate);
  ctx.fillStyle = down(ctx, 4, 44, '#A08DFA', '#6451C8', '#3E3190');
  ctx.fill(plate);
  ctx.strokeStyle = addStops(ctx.createLinearGradient(0, 4, 0, 44), STOPS['edge']!);
  ctx.lineWidth = 3;
  ctx.stroke(plate);
}

/** The decoration for the arrival of a goddess. */
function drawArrival(ctx: Ctx, { w, h }: Picture): void {
  drawPiece(ctx, 'flourish', { x: w * 0.08, y: h - 22, w: w * 0.84 });
  drawText(
    ctx,
    '女神降临',
    { ...TEXT['titleBanner']!, spacing: 8 },
    { x: w / 2, y: h * 0.4, size: h * 0.54 },
  );
}

/** A golden arrow that points down at something. */
function drawPointer(ctx: Ctx, { w, h }: Picture): void {
  // The corners run clockwise from the top left of the shaft. The head begins at 46% of the height
  // and is wider than the shaft.
  const path = polygon([
    [w * 0.32, 4],
    [w * 0.68, 4],
    [w * 0.68, h * 0.46],
    [w - 5, h * 0.46],
    [w / 2, h - 6],
    [5, h * 0.46],
    [w * 0.32, h * 0.46],
  ]);
  ctx.strokeStyle = INK;
  ctx.lineWidth = 6;
  ctx.stroke(path);
  ctx.fillStyle = down(ctx, 0, h, ...RAMPS['gold']!.slice(0, 4));
  ctx.fill(path);
}

/**
 * An island in the units of the 1240 by 1280 map, with x at its middle. Without storeys it gets a
 * meadow with trees instead of a palace, and an empty name leaves out the title.
 */
interface Place {
  x: number;
  y: number;
  width: number;
  name: string;
  light: Light;
  storeys?: number;
}

/**
 * Later islands are painted over earlier ones. The route below is not derived from this list, so
 * moving an island means moving its point there too, which lies 10 lower.
 */
const REALM: readonly Place[] = [
  {
    x: 190,
    y: 420,
    width: 250,
    name: '霜语雪原',
    light: { ...DAY, leaf: '#E6F2FF', rock: '#8FA6D8', roof: '#5A8FE0' },
    storeys: 3,
  },
  {
    x: 150,
    y: 900,
    width: 230,
    name: '烈焰火山',
    light: { ...DAY, leaf: '#F0A060', rock: '#9A5A58', roof: '#C8453A' },
    storeys: 2,
  },
  { x: 520, y: 640, width: 290, name: '星辉圣殿', light: DAY, storeys: 5 },
  {
    x: 1070,
    y: 420,
    width: 220,
    name: '月影森林',
    light: { ...DAY, leaf: '#7A9FE0', rock: '#7A6AB0', roof: '#7A5AC8' },
    storeys: 3,
  },
  { x: 920, y: 760, width: 330, name: '', light: DAY },
  {
    x: 610,
    y: 1050,
    width: 220,
    name: '暮色古城',
    light: { ...DAY, leaf: '#D8B060', roof: '#B8783A' },
    storeys: 3,
  },
];
/** The route through the realm, from island to island. */
const WAY = [
  [920, 770],
  [790, 880],
  [610, 1060],
  [380, 1000],
  [160, 910],
  [250, 660],
  [190, 430],
  [370, 520],
  [520, 650],
  [760, 520],
  [1070, 430],
] as const;

/** The floating islands of the realm. The player begins in the middle of the right half. */
function drawRealm(ctx: Ctx, { w, h }: Picture): void {
  ctx.scale(w / 1240, h / 1280);
  ctx.fillStyle = down(ctx, 0, 1280, '#3F6FD0', '#78B4EE', '#A8DCF6', '#FFE9D2', '#FFCDB4');
  ctx.fillRect(0, 0, 1240, 1280);
  const roll = random(9);
  for (let i = 0; i < 22; i++) {
    // Each cloud takes four numbers in a fixed order, the last one for its tint, so an additional
    // call would change all the clouds after it.
    const [x, y, size] = [roll() * 1240, 160 + roll() * 1080, 90 + roll() * 190];
    drawCloud(ctx, x, y, size, mix('#FFFAF4', '#A8DCF6', roll() * 0.4), '#9CCDF0');
  }
  ctx.strokeStyle = alpha('#FFF6D0', 0.9);
  ctx.lineWidth = 9;
  ctx.lineCap = 'round';
  // The round caps add 4.5 to both ends of a dash, so 2 becomes a dot 11 long, and the gap of 24
  // shrinks to 15.
  ctx.setLineDash([2, 24]);
  ctx.stroke(
    smooth(
      WAY.map(([x, y]) => [x, y, 0] as const),
      false,
    ),
  );
  // The dashes would otherwise stay on the context and break up any lines drawn for the islands.
  ctx.setLineDash([]);
  for (const { x, y, width, name, light, storeys } of REALM) {
    drawIsland(ctx, x, y, width, light);
    if (storeys) drawPalace(ctx, x, y - 4, width * 0.46, storeys, light);
    else drawMeadow(ctx, x, y, width);
    // This cloud covers the underside of the island, and the name follows last so that nothing of
    // its own island hides it.
    drawCloud(ctx, x - width * 0.3, y + width * 0.5, width * 0.6, '#FFFAF4', '#A8DCF6');
    if (name) drawText(ctx, name, TEXT['titleSmall']!, { x, y: y + width * 0.2, size: 26 });
  }
}

/**
 * The trees stand at shares of the island's width from its middle. A tree of size 30 has a trunk
 * from 27 above y to 3 below it, and a crown centred 45 above. The crown is painted after the
 * trunk and hides its upper end. The lighter tones shift up and to the left, as if lit from there.
 */
function drawMeadow(ctx: Ctx, x: number, y: number, width: number): void {
  for (const [u, size] of [
    [-0.38, 30],
    [0.36, 34],
    [-0.24, 22],
    [0.2, 24],
  ] as const) {
    ctx.fillStyle = '#8A5433';
    ctx.fillRect(x + u * width - 3, y - size * 0.9, 6, size);
    for (const [dx, dy, r, tone] of [
      [0, 0, 1, '#3F9A5A'],
      [-0.2, -0.2, 0.8, '#5CB868'],
      [-0.3, -0.35, 0.5, '#93D45A'],
    ] as const) {
      ctx.fillStyle = tone;
      ctx.fill(ellipse(x + u * width + dx * size, y - size * 1.5 + dy * size, size * r));
    }
  }
}

/**
 * The patterns for the logo and the clouds have no end anchor, so that names with a final 2 reach
 * the same functions.
 */
export const loginRules: readonly Rule[] = [
  { match: /^qufudl_logo/, size: [440, 250], draw: drawLogo },
  { match: /^(qufudl_shade|jhcg_bg_yy)$/, size: [64, 430], draw: drawShade },
  { match: /^qufudl_clouds/, size: [760, 420], draw: drawClouds },
  { match: /^qufudl_light$/, size: [64, 64], draw: drawLight },
  { match: /^age_\d+$/, size: [66, 86], draw: drawAge },
  { match: /^xsjq_bg_hd$/, size: [640, 560], draw: drawLid },
  { match: /^xsjq_bg_dhk$/, size: [640, 229], draw: drawSayBox },
  { match: /^jq_ns_bg_jhxns$/, size: [360, 84], draw: drawArrival },
  { match: /^jq_pointer$/, size: [70, 64], draw: drawPointer },
  { match: /^jq_worldmap$/, size: [1240, 1280], draw: drawRealm },
];
