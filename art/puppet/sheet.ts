/*
 * Builds a model and a look for each name, then paints them into the cells of a grid and writes
 * the PNG files to dist. The work runs as soon as the script starts, with the names from the
 * command line or twelve built-in ones. The models are built once and shared by the sheets.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { createCanvas } from '@napi-rs/canvas';
import { PALETTES } from './elements.ts';
import { modelOf } from './index.ts';
import { lookOf } from './look.ts';
import { paintModel, type Model } from './model.ts';

/**
 * Draws contact sheets for checking figures: npx tsx art/puppet/sheet.ts NAMES...
 * Several names give one picture each. A single name also gives moments of both animations.
 */

const MOMENTS = [
  ['idle', 0],
  ['idle', 1000],
  ['idle', 1950],
  ['idle', 3000],
  ['idle1', 250],
  ['idle1', 400],
  ['idle1', 550],
  ['idle1', 1000],
  ['idle1', 1500],
  ['idle1', 1750],
] as const;

interface Cell {
  model: Model;
  element: keyof typeof PALETTES;
  /**
   * The name of an animation and a time in it. Without it the model is painted with no animation
   * chosen.
   */
  moment?: readonly [string, number];
}

function writeSheet(file: string, cells: readonly Cell[], scale: number, columns: number): void {
  const [w, h] = [640 * scale, 1000 * scale];
  const sheet = createCanvas(w * columns, h * Math.ceil(cells.length / columns));
  const ctx = sheet.getContext('2d');
  ctx.imageSmoothingQuality = 'high';
  cells.forEach(({ model, element, moment }, i) => {
    ctx.save();
    ctx.translate((i % columns) * w, Math.floor(i / columns) * h);
    // The clip keeps wide figures from spilling into the neighbouring cells.
    ctx.beginPath();
    ctx.rect(0, 0, w, h);
    ctx.clip();
    const ground = ctx.createLinearGradient(0, 0, 0, h);
    ground.addColorStop(0, '#f6f0ea');
    ground.addColorStop(1, PALETTES[element].effect[2]);
    ctx.fillStyle = ground;
    ctx.fillRect(0, 0, w, h);
    ctx.scale(scale, scale);
    // Puts the origin in the middle of the 640 by 1000 cell. It follows the scaling, so the
    // numbers are in the figure's own units.
    ctx.translate(320, 500);
    paintModel(ctx, model, moment?.[0], moment?.[1]);
    ctx.restore();
  });
  mkdirSync('dist', { recursive: true });
  writeFileSync(file, sheet.toBuffer('image/png'));
  console.log(file);
}

const names = process.argv.slice(2);
if (!names.length) names.push(...Array.from({ length: 12 }, (_, i) => `nvshen_${i + 1}`));
const start = performance.now();
const cells = names.map((name): Cell => ({ model: modelOf(name), element: lookOf(name).element }));
// The time covers building the models and looks, not painting them.
console.log(`${Math.round((performance.now() - start) / names.length)} ms a puppet`);
// Twelve names, for example, give six columns and two rows of cells that are 288 by 450.
if (names.length > 1)
  writeSheet('dist/puppets.png', cells, names.length > 4 ? 0.45 : 0.8, Math.min(names.length, 6));
else {
  writeSheet('dist/puppet.png', cells, 1, 1);
  writeSheet(
    'dist/puppet-moves.png',
    MOMENTS.map((moment) => ({ ...cells[0]!, moment })),
    0.45,
    5,
  );
}
