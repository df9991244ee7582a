import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../kit/cel.ts';
import { newCanvas } from '../kit/canvas.ts';

/** Frame animation data as the client reads it; `sub` holds per frame n, x, y, w, h, offset x, offset y. */
export interface ClipFile {
  /** Frames a second. */
  speed?: number;
  /** The pictures are this much larger than they are shown. */
  scale?: number;
  sub: number[];
}

export interface Clip {
  data: ClipFile;
  atlas: Canvas;
}

export interface ClipPlan {
  frames: number;
  speed: number;
  scale?: number;
  /** How far the frames may reach from the origin. */
  bounds: readonly [left: number, top: number, right: number, bottom: number];
  draw(ctx: Context, frame: number): void;
}

interface Frame {
  readonly picture: Canvas;
  readonly left: number;
  readonly top: number;
  readonly w: number;
  readonly h: number;
}

/** Everything is drawn at double size and reduced: thin lines stay even and clipped edges meet. */
const OVERSIZE = 2;
const GAP = 2;

/** Where a picture has anything to show. */
function opaqueBox(ctx: Context, w: number, h: number): readonly [number, number, number, number] | null {
  const pixels = new Uint32Array(ctx.getImageData(0, 0, w, h).data.buffer);
  let [left, top, right, bottom] = [w, h, -1, -1];
  for (let y = 0; y < h; y++) {
    const row = y * w;
    let first = 0;
    while (first < w && !pixels[row + first]) first++;
    if (first === w) continue;
    let last = w - 1;
    while (!pixels[row + last]) last--;
    if (first < left) left = first;
    if (last > right) right = last;
    if (top === h) top = y;
    bottom = y;
  }
  return right < 0 ? null : [left, top, right + 1, bottom + 1];
}

function drawFrames(plan: ClipPlan): Frame[] {
  const [x0, y0, x1, y1] = plan.bounds;
  const scale = plan.scale ?? 1;
  const w = Math.ceil((x1 - x0) * scale);
  const h = Math.ceil((y1 - y0) * scale);
  const large = newCanvas(w * OVERSIZE, h * OVERSIZE);
  const frames: Frame[] = [];
  for (let i = 0; i < plan.frames; i++) {
    large.clearRect(0, 0, w * OVERSIZE, h * OVERSIZE);
    large.save();
    large.scale(scale * OVERSIZE, scale * OVERSIZE);
    large.translate(-x0, -y0);
    plan.draw(large, i);
    large.restore();
    const small = newCanvas(w, h);
    small.imageSmoothingQuality = 'high';
    small.drawImage(large.canvas, 0, 0, w, h);
    const [left, top, right, bottom] = opaqueBox(small, w, h) ?? [0, 0, 1, 1];
    frames.push({ picture: small.canvas, left, top, w: right - left, h: bottom - top });
  }
  return frames;
}

/** Puts the frames in rows of like height, the atlas about as wide as high. */
function pack(frames: readonly Frame[]) {
  const area = frames.reduce((sum, f) => sum + (f.w + GAP) * (f.h + GAP), 0);
  const widest = Math.max(...frames.map((f) => f.w));
  const width = Math.max(widest, Math.ceil(Math.sqrt(area * 1.1))) + GAP * 2;
  const places = new Map<Frame, readonly [x: number, y: number]>();
  let [x, y, rowHeight] = [GAP, GAP, 0];
  for (const frame of [...frames].sort((a, b) => b.h - a.h)) {
    if (x + frame.w + GAP > width) {
      y += rowHeight + GAP;
      [x, rowHeight] = [GAP, 0];
    }
    places.set(frame, [x, y]);
    x += frame.w + GAP;
    rowHeight = Math.max(rowHeight, frame.h);
  }
  return { places, width, height: y + rowHeight + GAP };
}

/** Draws all frames, cuts away what is empty around them and packs the rest into one atlas. */
export function makeClip(plan: ClipPlan): Clip {
  const frames = drawFrames(plan);
  const { places, width, height } = pack(frames);
  const atlas = newCanvas(width, height);
  const scale = plan.scale ?? 1;
  const [x0, y0] = [Math.round(plan.bounds[0] * scale), Math.round(plan.bounds[1] * scale)];
  const sub: number[] = [];
  for (const frame of frames) {
    const { picture, left, top, w, h } = frame;
    const [x, y] = places.get(frame)!;
    atlas.drawImage(picture, left, top, w, h, x, y, w, h);
    sub.push(6, x, y, w, h, left + x0, top + y0);
  }
  return {
    data: { speed: plan.speed, ...(plan.scale ? { scale: plan.scale } : {}), sub },
    atlas: atlas.canvas,
  };
}
