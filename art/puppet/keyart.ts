import { createCanvas, type Canvas } from '@napi-rs/canvas';
import type { Context } from '../kit/cel.ts';
import { mix } from '../kit/colour.ts';
import { random } from '../kit/random.ts';
import { cloth, points } from './brush.ts';
import { drawFlower } from './emblems.ts';
import { paintPuppet } from './index.ts';
import { DAY, drawBranch, drawCloud, drawIsland, drawPalace, drawSky, NIGHT, type Light } from './scenery.ts';

/** The figures in a picture, from back to front, with the places of their feet and their sizes. */
type Placement = readonly (readonly [name: string, x: number, y: number, scale: number])[];

const FIRST_LOOK: Placement = [
  ['xsjq_bg_npc', 320, 830, 0.6],
  ['lieyannvshen', 146, 985, 0.62],
  ['bingshuangnvshen', 494, 985, 0.62],
  ['xsjq_bg_man', 318, 1068, 0.56],
];
const SECOND_LOOK: Placement = [
  ['yueliangnvshen', 320, 850, 0.64],
  ['nvshen_4', 140, 990, 0.6],
  ['nvshen_3', 500, 990, 0.6],
  ['xsjq_bg_woman', 322, 1068, 0.55],
];

const scenes = new Map<string, Canvas>();

/**
 * The picture behind the login screen and the story, 640 x 1280. It is requested in several parts, so it is painted
 * once and kept. The scenes of the story have no figures, and neither has the picture of foreign channels (`kr_`), on
 * which an animation shows them.
 */
export function drawKeyArt(ctx: Context, name: string): void {
  // An exception is the upper part of one picture, which is called loading1.
  const light = /(?<!xinshou_)loading2|_nsd|_xns/.test(name) ? NIGHT : DAY;
  const placement = /^(?!kr_).*loading\d/.test(name) ? (light === NIGHT ? SECOND_LOOK : FIRST_LOOK) : [];
  const key = `${light.roof} ${placement.length}`;
  let scene = scenes.get(key);
  if (!scene) {
    scene = createCanvas(640, 1280);
    scenes.set(key, scene);
    const paint = scene.getContext('2d');
    drawBackground(paint, light);
    for (const [who, x, y, scale] of placement) paintPuppet(paint, who, x, y, scale);
    drawForeground(paint, light);
  }
  ctx.drawImage(scene, 0, 0);
}

function drawBackground(ctx: Context, light: Light): void {
  const far = light.sky[2]!;
  drawSky(ctx, light, 320, 500);
  drawCloud(ctx, 96, 300, 210, light.cloud, far);
  drawCloud(ctx, 560, 240, 170, light.cloud, far);
  drawIsland(ctx, 92, 560, 230, light);
  drawPalace(ctx, 96, 556, 132, 4, light);
  drawIsland(ctx, 566, 470, 190, light);
  drawPalace(ctx, 562, 466, 104, 3, light);
  drawCloud(ctx, 30, 690, 260, light.cloud, far);
  drawCloud(ctx, 606, 640, 280, light.cloud, far);
  drawCloud(ctx, 320, 780, 420, light.cloud, far);
}

function drawForeground(ctx: Context, light: Light): void {
  // Darker and bluer towards the bottom, behind buttons and texts.
  const [deep, sky] = [light.sky[0]!, light.sky[1]!];
  for (const [x, y, width, depth] of [
    [70, 1030, 330, 0.08],
    [580, 1036, 350, 0.08],
    [330, 1100, 400, 0.14],
    [20, 1130, 380, 0.24],
    [620, 1140, 400, 0.24],
    [240, 1190, 420, 0.34],
    [500, 1220, 400, 0.42],
    [60, 1250, 420, 0.5],
    [330, 1300, 560, 0.58],
  ] as const) {
    drawCloud(ctx, x, y, width, mix(light.cloud, sky, depth), mix(sky, deep, depth));
    ctx.fillStyle = mix(mix(light.cloud, sky, depth), mix(sky, deep, depth), 0.5);
    ctx.fillRect(0, y + width * 0.05, 640, 400);
  }
  drawBranch(ctx, points('-20,40 70,90 150,84 236,128'), light);
  drawBranch(ctx, points('662,20 590,64 520,54 462,92'), light);
  const roll = random(21);
  for (let i = 0; i < 26; i++) {
    drawFlower(ctx, roll() * 640, 120 + roll() * 1000, 4 + roll() * 7, cloth(light.blossom), '#ffe07a');
  }
}
