import { frameTexture, type Texture } from '#engine';

/** One frame of an animation as it is drawn. */
export interface ClipFrame {
  texture: Texture;
  /** In the atlas the frame is turned clockwise by 90 degrees. */
  rotated: boolean;
  /** The place of the upright picture, from the animation's origin. */
  ox: number;
  oy: number;
  w: number;
  h: number;
}

/** The file beside the atlas. */
export interface ClipFile {
  speed?: number;
  scale?: number;
  /** For each frame how many numbers follow, then x, y, w, h, ox, oy and, when it is turned, 1. */
  sub?: readonly number[];
}

const SPEED = 12;

/** The frames of one animation, which all its displays share. */
export class ClipData {
  /** Frames by number, from 1 on. */
  readonly frameMap = new Map<number, ClipFrame>();
  /** Frames a second. */
  readonly speed: number;
  /** The pictures are this much larger than they are shown. */
  readonly scale: number;

  /** Without a file, as after a failed load, there are no frames. */
  constructor(file: ClipFile | null, atlas: Texture | null) {
    this.speed = Number(file?.speed) || SPEED;
    this.scale = Number(file?.scale) || 1;
    const sub = atlas && Array.isArray(file?.sub) ? (file.sub as number[]) : [];
    for (let at = 0; at < sub.length;) {
      const count = sub[at]!;
      const [x, y, w, h, ox, oy, turned] = sub.slice(at + 1, at + 1 + count) as [
        number,
        number,
        number,
        number,
        number,
        number,
        number?,
      ];
      // The file is cut or broken: the frames before this one still play.
      if (!(count >= 6) || !Number.isFinite(x + y + w + h + ox + oy)) break;
      const rotated = turned === 1;
      // `w` and `h` are the size of the upright picture.
      const place = rotated ? { x, y, w: h, h: w } : { x, y, w, h };
      this.frameMap.set(this.len + 1, { texture: frameTexture(atlas!, place), rotated, ox, oy, w, h });
      at += count + 1;
    }
  }

  get len(): number {
    return this.frameMap.size;
  }

  dispose(): void {
    for (const { texture } of this.frameMap.values()) texture.destroy(false);
  }
}
