import { Ease, Kind, type Animation, type Skeleton, type Timeline } from './SkeletonFile.ts';

/** How many numbers a bone has: turn in degrees, shift, scale. */
const LOCAL = 5;
const MATRIX = 6;

/**
 * A skeleton at one moment. All its lists are made once: setting another moment allocates nothing.
 * A matrix is [a, b, c, d, x, y] as canvases take it, from the picture's own pixels to the skeleton's space.
 */
export class Pose {
  readonly matrices: Float32Array;
  readonly alphas: Float32Array;
  /** By slot: the index of its picture, -1 for none. */
  readonly pictures: Int16Array;

  private readonly locals: Float32Array;
  private readonly bones: Float32Array;
  /** The moment that `keep` has saved, from which the next animation blends. */
  private readonly oldLocals: Float32Array;
  private readonly oldAlphas: Float32Array;

  constructor(readonly skeleton: Skeleton) {
    const { bones, slots } = skeleton;
    this.matrices = new Float32Array(slots.length * MATRIX);
    this.alphas = new Float32Array(slots.length);
    this.pictures = new Int16Array(slots.length);
    this.locals = new Float32Array(bones.length * LOCAL);
    this.bones = new Float32Array(bones.length * MATRIX);
    this.oldLocals = new Float32Array(this.locals.length);
    this.oldAlphas = new Float32Array(slots.length);
    this.set(null, 0);
  }

  /** Remembers this moment, so that the next animation can set out from it. */
  keep(): void {
    this.oldLocals.set(this.locals);
    this.oldAlphas.set(this.alphas);
  }

  /** `share` below 1 mixes that much of the new moment into the kept one. Without an animation it is at rest. */
  set(animation: Animation | null, time: number, share = 1): void {
    this.rest();
    if (animation) for (const line of animation.timelines) this.apply(line, time);
    if (share < 1) {
      mixInto(this.locals, this.oldLocals, share);
      mixInto(this.alphas, this.oldAlphas, share);
    }
    this.placeBones();
    this.placeSlots();
  }

  private rest(): void {
    for (let i = 0; i < this.locals.length; i += LOCAL) {
      this.locals[i] = this.locals[i + 1] = this.locals[i + 2] = 0;
      this.locals[i + 3] = this.locals[i + 4] = 1;
    }
    const { slots } = this.skeleton;
    for (let i = 0; i < slots.length; i++) {
      this.alphas[i] = slots[i]!.alpha;
      this.pictures[i] = slots[i]!.shown;
    }
  }

  private apply(line: Timeline, time: number): void {
    const { times, values, target } = line;
    const last = times.length - 1;
    let key = 0;
    while (key < last && times[key + 1]! <= time) key++;
    const next = Math.min(key + 1, last);
    const passed = next > key ? (time - times[key]!) / (times[next]! - times[key]!) : 0;
    const u = ease(line.eases[key]!, Math.max(0, passed));
    const at = target * LOCAL;
    switch (line.kind) {
      case Kind.rotate:
        this.locals[at] = mix(values, key, next, u);
        break;
      case Kind.move:
        this.locals[at + 1] = mix(values, key * 2, next * 2, u);
        this.locals[at + 2] = mix(values, key * 2 + 1, next * 2 + 1, u);
        break;
      case Kind.scale:
        this.locals[at + 3] = mix(values, key * 2, next * 2, u);
        this.locals[at + 4] = mix(values, key * 2 + 1, next * 2 + 1, u);
        break;
      case Kind.alpha:
        this.alphas[target] = mix(values, key, next, u);
        break;
      case Kind.picture:
        this.pictures[target] = values[key]!;
    }
  }

  private placeBones(): void {
    const { locals, bones, skeleton } = this;
    for (let i = 0; i < skeleton.bones.length; i++) {
      const bone = skeleton.bones[i]!;
      const local = i * LOCAL;
      const m = i * MATRIX;
      const turn = (locals[local]! * Math.PI) / 180;
      const cos = Math.cos(turn);
      const sin = Math.sin(turn);
      const a = cos * locals[local + 3]!;
      const b = sin * locals[local + 3]!;
      const c = -sin * locals[local + 4]!;
      const d = cos * locals[local + 4]!;
      const x = bone.x + locals[local + 1]!;
      const y = bone.y + locals[local + 2]!;
      if (bone.parent < 0) put(bones, m, a, b, c, d, x, y);
      else multiply(bones, m, bones, bone.parent * MATRIX, a, b, c, d, x, y);
    }
  }

  private placeSlots(): void {
    const { slots } = this.skeleton;
    for (let i = 0; i < slots.length; i++) {
      const slot = slots[i]!;
      const picture = slot.pictures[this.pictures[i]!];
      if (!picture) continue;
      const { scale, x, y } = picture;
      multiply(this.matrices, i * MATRIX, this.bones, slot.bone * MATRIX, scale, 0, 0, scale, x, y);
    }
  }
}

function ease(kind: number, u: number): number {
  switch (kind) {
    case Ease.hold:
      return 0;
    case Ease.wave:
      return (1 - Math.cos(u * Math.PI)) / 2;
    case Ease.in:
      return u * u;
    case Ease.out:
      return u * (2 - u);
    default:
      return u;
  }
}

const mix = (list: Float32Array, from: number, to: number, share: number) =>
  list[from]! + (list[to]! - list[from]!) * share;

function mixInto(list: Float32Array, old: Float32Array, share: number): void {
  for (let i = 0; i < list.length; i++) list[i] = old[i]! + (list[i]! - old[i]!) * share;
}

function put(
  out: Float32Array,
  at: number,
  a: number,
  b: number,
  c: number,
  d: number,
  x: number,
  y: number,
): void {
  out[at] = a;
  out[at + 1] = b;
  out[at + 2] = c;
  out[at + 3] = d;
  out[at + 4] = x;
  out[at + 5] = y;
}

/** Writes the matrix that stands in `list` at `from`, times the one given by its six numbers. */
function multiply(
  out: Float32Array,
  at: number,
  list: Float32Array,
  from: number,
  a: number,
  b: number,
  c: number,
  d: number,
  x: number,
  y: number,
): void {
  const [p, q, r, s] = [list[from]!, list[from + 1]!, list[from + 2]!, list[from + 3]!];
  put(
    out,
    at,
    p * a + r * b,
    q * a + s * b,
    p * c + r * d,
    q * c + s * d,
    p * x + r * y + list[from + 4]!,
    q * x + s * y + list[from + 5]!,
  );
}
