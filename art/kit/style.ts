import type { Face } from '../fonts.ts';
import style from '../shapes/style.json' with { type: 'json' };
import type { Stop } from './canvas.ts';

/** Five colours of one material: highlight, light, middle, dark, deep. */
export type Ramp = readonly string[];

/** Ramps that the caller gives a shape, by the letter that stands for them in its colours (q, f, m, h, e, c). */
export type Tones = Readonly<Record<string, Ramp>>;

export const INK = style.ink;
export const RAMPS: Readonly<Record<string, Ramp>> = style.ramps;
export const HAIR: Readonly<Record<string, Ramp>> = style.hair;
export const FACES: Readonly<Record<string, Ramp>> = style.faces;
export type RampName = keyof typeof style.ramps;
export type MedallionName = keyof typeof style.medallions;
export const MEDALLIONS: Readonly<Record<string, Ramp>> = style.medallions;
export const STOPS = style.stops as unknown as Readonly<Record<string, readonly Stop[]>>;

/** Names of the ramps of the qualities 1 to 6; 0 stands for none. */
export const QUALITY = ['slate', ...style.quality.slice(1)] as string[];

export interface TextStyle {
  face: Face;
  size: number;
  fill: string | readonly string[];
  outline?: readonly [width: number, colour: string];
  rim?: readonly [width: number, colour: string];
  drop?: number;
  spacing?: number;
  slant?: number;
  opacity?: number;
}
export const TEXT = style.text as unknown as Readonly<Record<string, TextStyle>>;

/** "#rrggbb", "ink", or a ramp and a place on it such as "gold0". */
export function colourOf(name: string, tones: Tones = {}): string {
  if (name[0] === '#') return name;
  if (name === 'ink') return INK;
  const place = Number(name.at(-1));
  const ramp = tones[name.slice(0, -1)] ?? RAMPS[name.slice(0, -1)];
  const colour = ramp?.[place];
  if (!colour) throw new Error(`No colour "${name}"`);
  return colour;
}
