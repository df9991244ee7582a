import { Reader, Writer } from './bytes.ts';

export { SkeletonFileError } from './bytes.ts';

/** A joint. Its own turn, shift and scale come from the animations alone: at rest it only stands at its place. */
export interface Bone {
  name: string;
  /** Index of an earlier bone; -1 for a root. */
  parent: number;
  /** Place in the parent's space. */
  x: number;
  y: number;
}

/** A picture of an atlas, hung on a bone by its upper left corner. */
export interface Picture {
  name: string;
  x: number;
  y: number;
  /** Size on the screen of one pixel of the atlas. */
  scale: number;
}

/** A place in the drawing order (the list runs from back to front) that shows one picture of a few, or none. */
export interface Slot {
  name: string;
  bone: number;
  pictures: Picture[];
  /** Index of the picture shown at rest; -1 for none. */
  shown: number;
  alpha: number;
}

/** The property that a timeline changes: the first three are a bone's, the last two a slot's. */
export const Kind = { rotate: 0, move: 1, scale: 2, alpha: 3, picture: 4 } as const;
export type Kind = (typeof Kind)[keyof typeof Kind];

/** How a value passes to the next key. Two `wave` keys a period make an exact sine. */
export const Ease = { hold: 0, linear: 1, wave: 2, in: 3, out: 4 } as const;
export type Ease = (typeof Ease)[keyof typeof Ease];

/** Turns are degrees clockwise; a shift or a scale takes two values a key. */
const valuesPerKey = (kind: Kind) => (kind === Kind.move || kind === Kind.scale ? 2 : 1);

export interface Timeline {
  kind: Kind;
  /** Index of the bone or slot. */
  target: number;
  /** Milliseconds, ascending. Keys may lie before the start and behind the end, so that a wave loops without a seam. */
  times: Float32Array;
  values: Float32Array;
  eases: Uint8Array;
}

export interface Animation {
  name: string;
  /** Milliseconds, at least 1. */
  duration: number;
  timelines: Timeline[];
}

export interface Skeleton {
  /** Frames a second, for callers that count in frames. */
  frameRate: number;
  /** How many milliseconds one animation takes to blend into the next; 0 for none. */
  blend: number;
  bones: Bone[];
  slots: Slot[];
  animations: Animation[];
}

const MAGIC = 0x314b535a;
const FRAME_RATES = 240;

export function encodeSkeleton(skeleton: Skeleton): Uint8Array {
  const out = new Writer();
  out.whole(MAGIC);
  out.byte(skeleton.frameRate);
  out.short(skeleton.blend);
  out.short(skeleton.bones.length);
  for (const bone of skeleton.bones) {
    out.text(bone.name);
    out.short(bone.parent);
    out.reals([bone.x, bone.y]);
  }
  out.short(skeleton.slots.length);
  for (const slot of skeleton.slots) {
    out.text(slot.name);
    out.short(slot.bone);
    out.real(slot.alpha);
    out.short(slot.pictures.length);
    for (const picture of slot.pictures) {
      out.text(picture.name);
      out.reals([picture.x, picture.y, picture.scale]);
    }
    out.short(slot.shown);
  }
  out.short(skeleton.animations.length);
  for (const animation of skeleton.animations) {
    out.text(animation.name);
    out.whole(animation.duration);
    out.short(animation.timelines.length);
    for (const line of animation.timelines) {
      out.byte(line.kind);
      out.short(line.target);
      out.short(line.times.length);
      out.reals(line.times);
      out.reals(line.values);
      for (const ease of line.eases) out.byte(ease);
    }
  }
  return out.bytes();
}

/** Throws a `SkeletonFileError` unless everything in the file holds: what it returns can be played without checks. */
export function decodeSkeleton(bytes: Uint8Array): Skeleton {
  const file = new Reader(bytes);
  file.check(file.whole() === MAGIC, 'it does not begin like one');
  const frameRate = file.byte();
  file.check(frameRate > 0 && frameRate <= FRAME_RATES, 'the frame rate makes no sense');
  const blend = file.short();
  const bones = list(file, 11, (i) => readBone(file, i));
  const slots = list(file, 11, () => readSlot(file, bones.length));
  const animations = list(file, 7, () => readAnimation(file, bones.length, slots));
  file.end();
  return { frameRate, blend, bones, slots, animations };
}

/** `bytesEach` is the least that one record takes. */
function list<T>(file: Reader, bytesEach: number, read: (index: number) => T): T[] {
  const count = file.count(bytesEach);
  const out: T[] = [];
  for (let i = 0; i < count; i++) out.push(read(i));
  return out;
}

/** A parent always stands before its children: so there are no circles, and one pass places all bones. */
function readBone(file: Reader, index: number): Bone {
  return { name: file.text(), parent: file.index(index, true), x: file.real(), y: file.real() };
}

function readSlot(file: Reader, bones: number): Slot {
  const name = file.text();
  const bone = file.index(bones);
  const alpha = file.real();
  const pictures = list(file, 13, () => ({
    name: file.text(),
    x: file.real(),
    y: file.real(),
    scale: file.real(),
  }));
  return { name, bone, pictures, shown: file.index(pictures.length, true), alpha };
}

function readAnimation(file: Reader, bones: number, slots: Slot[]): Animation {
  const name = file.text();
  const duration = file.whole();
  file.check(duration > 0, 'an animation takes no time');
  return { name, duration, timelines: list(file, 14, () => readTimeline(file, bones, slots)) };
}

function readTimeline(file: Reader, bones: number, slots: Slot[]): Timeline {
  const kind = file.byte() as Kind;
  file.check(kind <= Kind.picture, 'a timeline is of an unknown kind');
  const target = file.index(kind < Kind.alpha ? bones : slots.length);
  const keys = file.count(5 + 4 * valuesPerKey(kind));
  file.check(keys > 0, 'a timeline is empty');
  const times = file.reals(keys);
  file.check(
    times.every((time, i) => i === 0 || time > times[i - 1]!),
    'the keys of a timeline are out of order',
  );
  const values = file.reals(keys * valuesPerKey(kind));
  if (kind === Kind.picture) {
    const pictures = slots[target]!.pictures.length;
    file.check(
      values.every((value) => Number.isInteger(value) && value >= -1 && value < pictures),
      'a timeline shows a picture that is not there',
    );
  }
  const eases = new Uint8Array(keys);
  for (let i = 0; i < keys; i++) eases[i] = file.byte();
  file.check(
    eases.every((ease) => ease <= Ease.out),
    'a key passes on in an unknown way',
  );
  return { kind, target, times, values, eases };
}
