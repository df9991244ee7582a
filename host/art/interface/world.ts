/*
 * Paints tall landscape scenes in a fixed space of 640 x 1280 and fits the wanted part of one into
 * a picture. drawPart sets clip, scale and shift from the picture's name and shape, then calls the
 * scene, which can draw as if the whole space were there. Scenes are built from back to front:
 * sky, hills with what stands on them, figures, bushes.
 */
import { roundBox, type Ctx } from '../kit/canvas.ts';
import { drawScenery } from '../kit/field.ts';
import { drawGlyph } from '../kit/glyph.ts';
import { hashText, random } from '../kit/random.ts';
import { RAMPS } from '../kit/style.ts';
import { paintPuppet } from '../puppet/index.ts';
import type { Picture } from './picture.ts';

/** Tall scenes are drawn 640 x 1280; as pictures they come whole, or as an upper 256 and a lower 1024. */
export const TOP = 256;

/**
 * The name alone decides, not the size: "a3_1" is an upper part because a digit stands before its
 * last _1, "a_1" is not.
 */
export const isTop = (name: string) =>
  /(\d_1|_bg_[a-z]{4}_1|_sb\w+1_1)$|^(bsqrj|crrr|wsj|yx|zldb)_.*bg_1$|_(dhd|xns|nsd)1$|loading_4$|^xinshou_loading2$/.test(
    name,
  );

/**
 * Fills everything from a wavy crest near y down to 1280, so each nearer hill hides the feet of
 * what was drawn before it and no gap can show below.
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

const PUFFS = [
  [-1, 0, 0.42],
  [-0.4, -0.28, 0.5],
  [0.35, -0.18, 0.46],
  [1, 0.04, 0.36],
  [0, 0.12, 0.6],
] as const;

/**
 * Fills with the colour and opacity found on the context. All puffs form one path, so their
 * overlaps do not show when it is half transparent; moving to the start of each ellipse avoids
 * lines between them.
 */
export function drawCloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (const [dx, dy, r] of PUFFS) {
    ctx.moveTo(x + (dx + r) * size, y + dy * size * 0.6);
    ctx.ellipse(x + dx * size, y + dy * size * 0.6, r * size, r * size * 0.42, 0, 0, Math.PI * 2);
  }
  ctx.fill();
}

/** Evening over the kingdom, 640 x 1280. */
function drawKingdom(ctx: Ctx, seed: number): void {
  const next = random(seed);
  const sky = ctx.createLinearGradient(0, 0, 0, 760);
  ['#2A2268', '#5B4FC0', '#A77BD8', '#F5A6B8', '#FFD9A0'].forEach((c, i) => sky.addColorStop(i / 4, c));
  ctx.fillStyle = sky;
  ctx.fillRect(0, 0, 640, 1280);
  ctx.fillStyle = '#FFFFFF';
  for (let i = 0; i < 70; i++) {
    // Each star takes four numbers in the order opacity, size, x, y; another call of next in
    // between would shift all that follow.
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
  ctx.fillRect(0, 200, 640, 760);
  ctx.fillStyle = '#FFE9F0';
  ctx.globalAlpha = 0.5;
  for (const [x, y, size] of [
    [90, 330, 90],
    [520, 250, 70],
    [330, 420, 110],
    [40, 520, 70],
    [600, 470, 80],
  ] as const)
    drawCloud(ctx, x, y, size);
  ctx.globalAlpha = 1;
  hill(ctx, 700, 46, '#8F86D0', '#6A5FB0');
  drawGlyph(ctx, 'castle', { x: 140, y: 330, size: 370, pen: 1.1, tint: RAMPS['violet']! });
  hill(ctx, 745, 30, '#7CC27A', '#3F8A58');
  for (const [x, size] of [
    [60, 62],
    [150, 48],
    [560, 66],
    [490, 46],
  ] as const)
    drawScenery(ctx, 'tree', { x, y: 762, size, tint: 'green' });
  hill(ctx, 800, 24, '#A4D86A', '#3F8F4C');
  for (const [x, y, size] of [
    [60, 980, 96],
    [596, 960, 100],
  ] as const)
    drawScenery(ctx, 'treeWide', { x, y, size, tint: 'blossom' });
}

/** Key art: the first two goddesses and the hero before the castle. */
export function drawKeyArt(ctx: Ctx, name: string): void {
  drawKingdom(ctx, hashText('kingdom'));
  // The second look of the login screen and the story's later scenes show others.
  const others = /2(_1)?$|cj$|xns|dhd/.test(name);
  const [left, right, middle] = others
    ? ['nvshen_3', 'nvshen_6', 'xsjq_bg_npc']
    : ['lieyannvshen', 'bingshuangnvshen', 'xsjq_bg_man'];
  // The middle figure comes last and stands lowest, in front of the other two; the bushes after it
  // cover the feet.
  paintPuppet(ctx, left!, 158, 1100, 0.62);
  paintPuppet(ctx, right!, 490, 1104, 0.62);
  paintPuppet(ctx, middle!, 322, 1176, 0.66);
  for (const [x, y] of [
    [40, 1180],
    [600, 1170],
    [520, 1246],
    [120, 1252],
  ] as const)
    drawScenery(ctx, 'bush', { x, y, size: 130, tint: 'green' });
}

/** The part of a 640 x 1280 scene that a picture covers. */
export function drawPart(ctx: Ctx, { name, w, h }: Picture, scene: (ctx: Ctx, name: string) => void): void {
  const isUpper = isTop(name);
  // A whole scene is 2 times as high as wide and a lower part 1.6 times, so 1.75 tells them apart.
  const isWhole = !isUpper && h > 1.75 * w;
  // The larger ratio makes the scene cover the picture. What is too much falls off equally at the
  // sides, or at the bottom, where the clip cuts it.
  const scale = Math.max(w / 640, h / (isUpper ? TOP : isWhole ? 1280 : 1280 - TOP));
  ctx.clip(roundBox(0, 0, w, h, 0));
  ctx.translate((w - 640 * scale) / 2, 0);
  ctx.scale(scale, scale);
  if (!isUpper && !isWhole) ctx.translate(0, -TOP);
  scene(ctx, name);
}
