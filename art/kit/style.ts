import type { Face } from '../fonts.ts';
import style from '../shapes/style.json' with { type: 'json' };
import type { Stop } from './canvas.ts';

/** Five shades of one material, from highlight to deep shadow. */
export type Ramp = readonly string[];

/**
 * The ramps that a caller chooses for a shape, by the letters that stand for them in its colours (q, f, m, h, e, c).
 */
export type Tones = Readonly<Record<string, Ramp>>;

export const INK = style.ink;
export const RAMPS: Readonly<Record<string, Ramp>> = style.ramps;
export const HAIR: Readonly<Record<string, Ramp>> = style.hair;
export const FACES: Readonly<Record<string, Ramp>> = style.faces;
export type RampName = keyof typeof style.ramps;
export type MedallionName = keyof typeof style.medallions;
export const MEDALLIONS: Readonly<Record<string, Ramp>> = style.medallions;
export const STOPS = style.stops as unknown as Readonly<Record<string, readonly Stop[]>>;

/** The ramps for the qualities 1 to 6; 0 means no quality. */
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

/** Finds a colour by its name: "#rrggbb", "ink", or a ramp with a shade, such as "gold0". */
export function colourOf(name: string, tones: Tones = {}): string {
  if (name[0] === '#') return name;
  if (name === 'ink') return INK;
  const place = Number(name.at(-1));
  const ramp = tones[name.slice(0, -1)] ?? RAMPS[name.slice(0, -1)];
  const colour = ramp?.[place];
  if (!colour) throw new Error(`No colour "${name}"`);
  return colour;
}
