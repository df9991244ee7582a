import { roundBox, type Ctx } from '../kit/canvas.ts';
import type { Picture } from './picture.ts';

/**
 * Tall scenes are drawn at 640 x 1280. Their pictures show the whole scene, its upper 256 pixels, or its lower 1024.
 */
export const TOP = 256;

export const isTop = (name: string) =>
  /(\d_1|_bg_[a-z]{4}_1|_sb\w+1_1)$|^(bsqrj|crrr|wsj|yx|zldb)_.*bg_1$|_(dhd|xns|nsd)1$|loading_4$|^xinshou_loading2$/.test(
    name,
  );

const PUFFS = [
  [-1, 0, 0.42],
  [-0.4, -0.28, 0.5],
  [0.35, -0.18, 0.46],
  [1, 0.04, 0.36],
  [0, 0.12, 0.6],
] as const;

export function drawCloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (const [dx, dy, r] of PUFFS) {
    ctx.moveTo(x + (dx + r) * size, y + dy * size * 0.6);
    ctx.ellipse(x + dx * size, y + dy * size * 0.6, r * size, r * size * 0.42, 0, 0, Math.PI * 2);
  }
  ctx.fill();
}

/** Draws the part of a 640 x 1280 scene that a picture shows. */
export function drawPart(ctx: Ctx, { name, w, h }: Picture, scene: (ctx: Ctx, name: string) => void): void {
  const isUpper = isTop(name);
  const isWhole = !isUpper && h > 1.75 * w;
  const scale = Math.max(w / 640, h / (isUpper ? TOP : isWhole ? 1280 : 1280 - TOP));
  ctx.clip(roundBox(0, 0, w, h, 0));
  ctx.translate((w - 640 * scale) / 2, 0);
  ctx.scale(scale, scale);
  if (!isUpper && !isWhole) ctx.translate(0, -TOP);
  scene(ctx, name);
}
