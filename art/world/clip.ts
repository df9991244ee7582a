import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../kit/cel.ts';
import { newCanvas } from '../kit/canvas.ts';

/**
 * The data of a frame animation in the client's format. `sub` has seven numbers for each frame: n, x, y, w, h, and the
 * offsets x and y.
 */
export interface ClipFile {
  /** Frames per second. */
  speed?: number;
  /** How much larger the pictures are than they are shown. */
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
  /** How far the frames can reach from the origin. */
  bounds: readonly [left: number, top: number, right: number, bottom: number];
  draw(ctx: Context, frame: number): void;
}

interface Frame {
  /** The left edge of the picture in the strip of all frames. */
  readonly left: number;
  readonly top: number;
  readonly w: number;
  readonly h: number;
  /** The distance from the frame's origin to the picture's left edge. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** An earlier frame with the same picture, for example when something swings back. */
  readonly like?: Frame | undefined;
}

/** Everything is drawn at double size and then reduced, so that thin lines are even and clipped edges leave no gaps. */
const OVERSIZE = 2;
const GAP = 2;
const LARGEST = 2048;

/** The part of a frame that isn't empty, measured from the frame's left edge. */
function opaqueBox(pixels: Uint32Array, row: number, x0: number, w: number, h: number) {
  let [left, top, right, bottom] = [w, h, 0, 0];
  for (let y = 0; y < h; y++) {
    const start = y * row + x0;
    let first = 0;
    while (first < w && !pixels[start + first]) first++;
    if (first === w) continue;
    let last = w;
    while (!pixels[start + last - 1]) last--;
    left = Math.min(left, first);
    right = Math.max(right, last);
    top = Math.min(top, y);
    bottom = y + 1;
  }
  // An empty frame still needs a place in the atlas.
  return right ? { left, top, w: right - left, h: bottom - top } : { left: 0, top: 0, w: 1, h: 1 };
}

/** Draws all frames side by side, so that the pixels have to be read only once. */
function drawStrip(plan: ClipPlan): { strip: Canvas; frames: Frame[] } {
  const scale = plan.scale ?? 1;
  const [x0, y0, x1, y1] = plan.bounds.map((v) => Math.round(v * scale)) as [number, number, number, number];
  const [w, h] = [x1 - x0, y1 - y0];
  const large = newCanvas(w * plan.frames * OVERSIZE, h * OVERSIZE);
  for (let i = 0; i < plan.frames; i++) {
    large.save();
    large.scale(OVERSIZE, OVERSIZE);
    large.beginPath();
    large.rect(w * i, 0, w, h);
    large.clip();
    large.translate(w * i - x0, -y0);
    large.scale(scale, scale);
    plan.draw(large, i);
    large.restore();
  }
  const small = newCanvas(w * plan.frames, h);
  // At exactly half the size, even the fastest method averages four pixels.
  small.imageSmoothingQuality = 'low';
  small.drawImage(large.canvas, 0, 0, w * plan.frames, h);
  const pixels = new Uint32Array(small.getImageData(0, 0, w * plan.frames, h).data.buffer);
  const row = w * plan.frames;
  const isLike = (a: Frame, b: Frame): boolean => {
    if (a.w !== b.w || a.h !== b.h) return false;
    for (let y = 0; y < a.h; y++) {
      const [atA, atB] = [(a.top + y) * row + a.left, (b.top + y) * row + b.left];
      for (let x = 0; x < a.w; x++) if (pixels[atA + x] !== pixels[atB + x]) return false;
    }
    return true;
  };
  const frames: Frame[] = [];
  for (let i = 0; i < plan.frames; i++) {
    const box = opaqueBox(pixels, row, w * i, w, h);
    const frame = { ...box, left: box.left + w * i, offsetX: box.left + x0, offsetY: box.top + y0 };
    frames.push({ ...frame, like: frames.find((other) => !other.like && isLike(other, frame)) });
  }
  return { strip: small.canvas, frames };
}

type Place = readonly [x: number, y: number];
interface Rows {
  readonly places: ReadonlyMap<Frame, Place>;
  readonly width: number;
  readonly height: number;
}

/** Arranges frames of similar height in rows that aren't wider than `most`. */
function inRows(frames: readonly Frame[], most: number): Rows {
  const places = new Map<Frame, Place>();
  let [x, y, rowHeight, width] = [GAP, GAP, 0, 0];
  for (const frame of frames) {
    if (x > GAP && x + frame.w + GAP > most) {
      y += rowHeight + GAP;
      [x, rowHeight] = [GAP, 0];
    }
    places.set(frame, [x, y]);
    x += frame.w + GAP;
    width = Math.max(width, x);
    rowHeight = Math.max(rowHeight, frame.h);
  }
  return { places, width, height: y + rowHeight + GAP };
}

/** Packs the frames into the smallest atlas whose sides stay far below the largest texture of phones. */
function pack(frames: readonly Frame[]): Rows {
  const sorted = [...frames].sort((a, b) => b.h - a.h || b.w - a.w);
  let most = GAP;
  let best: Rows | undefined;
  for (const { w } of sorted) {
    most += w + GAP;
    const rows = inRows(sorted, most);
    const isSmaller = !best || rows.width * rows.height < best.width * best.height;
    if (isSmaller && Math.max(rows.width, rows.height) <= LARGEST) best = rows;
  }
  return best ?? inRows(sorted, LARGEST);
}

/** Draws all frames, cuts away the empty areas around them, and packs them into an atlas. */
export function makeClip(plan: ClipPlan): Clip {
  const { strip, frames } = drawStrip(plan);
  const { places, width, height } = pack(frames.filter(({ like }) => !like));
  const atlas = newCanvas(width, height);
  const sub: number[] = [];
  for (const frame of frames) {
    const { left, top, w, h, offsetX, offsetY } = frame;
    const [x, y] = places.get(frame.like ?? frame)!;
    if (!frame.like) atlas.drawImage(strip, left, top, w, h, x, y, w, h);
    sub.push(6, x, y, w, h, offsetX, offsetY);
  }
  return {
    data: { speed: plan.speed, ...(plan.scale ? { scale: plan.scale } : {}), sub },
    atlas: atlas.canvas,
  };
}
