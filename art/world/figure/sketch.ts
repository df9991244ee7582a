import { skinTones, tones, type InkedParts, type Tones } from '#art/kit/cel';
import { add, type Direction, type Place, type Vec } from './space.ts';
import type { Cloth, Look } from './look.ts';
import type { Skeleton } from './skeleton.ts';

export type Mood = 'calm' | 'shout' | 'hurt' | 'shut';

/** One frame of a figure, while its parts are collected. */
export interface Sketch {
  readonly parts: InkedParts;
  readonly bones: Skeleton;
  readonly direction: Direction;
  readonly look: Look;
  readonly skin: Tones;
  readonly hair: Tones;
  readonly mood: Mood;
  /** From 0 to 1 in each cycle, for everything that waves. */
  readonly time: number;
  /** How far loose parts trail behind; 1 when running. */
  readonly sway: number;
}

const known = new Map<string, Tones>();

/** Cached, because every frame uses the same few colours. */
export function tonesOf(colour: string): Tones {
  let out = known.get(colour);
  if (!out) known.set(colour, (out = tones(colour)));
  return out;
}

const knownSkins = new Map<string, Tones>();
export function skinOf(colour: string): Tones {
  let out = knownSkins.get(colour);
  if (!out) knownSkins.set(colour, (out = skinTones(colour)));
  return out;
}

const STANDS_IN: Partial<Record<Cloth, Cloth>> = {
  sleeve: 'main',
  second: 'main',
  gloves: 'boots',
  metal: 'trim',
  gem: 'trim',
  horn: 'trim',
  belt: 'boots',
  scarf: 'main',
  cape: 'main',
};

/** The tones of a material. If the look has no colour for it, those of a similar one. */
export function clothTones(look: Look, cloth: Cloth): Tones {
  return tonesOf(look.colours[cloth] ?? look.colours[STANDS_IN[cloth] ?? 'main'] ?? look.colours.main);
}

/** A point on the axis of the trunk, this far above the hips. */
export const onTrunk = (bones: Skeleton, height: number): Vec => add(bones.hips, bones.trunk([0, height, 0]));

export const xy = (place: Place): [number, number] => [place.x, place.y];
