/*
 * Holds the colours and the sign outlines of the six elements as tables that the painters look up
 * by element. The outlines lie around 0,0 with their top at negative y, so a painter can scale,
 * turn and move them with place. Most are written as strings, while star and crescent compute
 * theirs once, when the module loads.
 */
import { EFFECT_TONES, type EffectTones, type ElementName } from '../world/element.ts';
import { points, type Line } from './brush.ts';

/**
 * The key of PALETTES and SIGNS here and of CROWNS. A new name in ElementName stops all three from
 * compiling until each has an entry for it.
 */
export type Element = ElementName;

/**
 * The effect colours are read by position as edge, body, light and core, so their order matters as
 * much as their values.
 */
export interface Palette {
  /** Colours for the main cloth. One is chosen. */
  main: readonly string[];
  light: readonly string[];
  dark: string;
  metal: string;
  gem: string;
  /** The colours of the hair at its root and tip. */
  hair: readonly (readonly [root: string, tip: string])[];
  eyes: readonly string[];
  /** The colours of glowing and floating things. */
  effect: EffectTones;
}

export const PALETTES: Readonly<Record<Element, Palette>> = {
  flame: {
    main: ['#d8343f', '#c8452e', '#b8324f'],
    light: ['#fff1e2', '#ffe0b8'],
    dark: '#7a2038',
    metal: '#f3c04a',
    gem: '#ff5a2a',
    hair: [
      ['#dd4433', '#ffa04f'],
      ['#b8323a', '#f0683a'],
      ['#ff9a4a', '#ffd98a'],
      ['#5a2a30', '#c8483a'],
    ],
    eyes: ['#e0921e', '#d8483a'],
    effect: EFFECT_TONES.flame,
  },
  frost: {
    main: ['#4a86d6', '#3f74c4', '#6a9fe0'],
    light: ['#e8f5ff', '#d4ecff'],
    dark: '#2f4f98',
    metal: '#dfeaf7',
    gem: '#46d6ff',
    hair: [
      ['#9fcdf4', '#c9b8f4'],
      ['#e6f1fb', '#a9d8f7'],
      ['#5f8fd8', '#a9e0f7'],
      ['#c3c4f4', '#f0d8fa'],
    ],
    eyes: ['#3f7fe6', '#35b0d0'],
    effect: EFFECT_TONES.frost,
  },
  leaf: {
    main: ['#4fa968', '#3f9a7a', '#7fae3f'],
    light: ['#f7f3dc', '#e9f4c8'],
    dark: '#6f5034',
    metal: '#e8bd55',
    gem: '#ff8fb0',
    hair: [
      ['#f1c873', '#d9e27a'],
      ['#8cc66a', '#e4ee9a'],
      ['#a8683a', '#e8a860'],
      ['#5a8a5a', '#b4d878'],
    ],
    eyes: ['#3fa35a', '#a8702a'],
    effect: EFFECT_TONES.leaf,
  },
  storm: {
    main: ['#3b2f78', '#5a3fa8', '#2f4a8a'],
    light: ['#ffe890', '#fff0c0'],
    dark: '#241c52',
    metal: '#f6d34a',
    gem: '#7fe9ff',
    hair: [
      ['#8a63d8', '#f0b8f0'],
      ['#f2d65a', '#fff2b0'],
      ['#3f3a78', '#7f8ae8'],
      ['#c8b4f4', '#f6e88a'],
    ],
    eyes: ['#f0b429', '#8a63d8'],
    effect: EFFECT_TONES.storm,
  },
  dawn: {
    main: ['#fff6ec', '#ffe4ea', '#fff0c8'],
    light: ['#f7a8b8', '#f5c956'],
    dark: '#c9843a',
    metal: '#f3c04a',
    gem: '#ff7f9c',
    hair: [
      ['#ffe0a0', '#ffb8a8'],
      ['#f7b0c4', '#ffe0c8'],
      ['#f6c85a', '#fff0b0'],
      ['#c8785a', '#f8c48a'],
    ],
    eyes: ['#d9709a', '#d89a2a'],
    effect: EFFECT_TONES.dawn,
  },
  moon: {
    main: ['#55429e', '#3a3f88', '#7a4a9a'],
    light: ['#c9b9f2', '#e2d8fa'],
    dark: '#2d2558',
    metal: '#e6e2f5',
    gem: '#ffd35a',
    hair: [
      ['#34305e', '#7a6ad0'],
      ['#6a5ab8', '#c8a8f0'],
      ['#d0c8ee', '#f4ecff'],
      ['#241f3a', '#5a4a9a'],
    ],
    eyes: ['#a45fe0', '#5a7fe0'],
    effect: EFFECT_TONES.moon,
  },
};

/** The outlines of the elements' signs, each about one unit large. */
export const SIGNS: Readonly<Record<Element, Line>> = {
  flame: points('0,-1.3! 0.32,-0.7 0.62,-0.2 0.5,0.42 0,0.72 -0.5,0.42 -0.62,-0.1 -0.36,-0.36! -0.16,-0.62'),
  frost: points('0,-1.2! 0.36,-0.5! 0.26,0.6! -0.26,0.6! -0.36,-0.5!'),
  leaf: points('0,-1! 0.42,-0.3 0.36,0.4 0,0.9! -0.36,0.4 -0.42,-0.3'),
  storm: points('0.1,-1.2! -0.5,0.1! -0.06,0.06! -0.3,1! 0.5,-0.2! 0.08,-0.16! 0.46,-1.1!'),
  dawn: star(8, 1.15, 0.62),
  moon: crescent(),
};

/** A star of four thin rays. */
export const TWINKLE = points('0,-1! 0.2,-0.2 1,0! 0.2,0.2 0,1! -0.2,0.2 -1,0! -0.2,-0.2');

/**
 * Outer and inner points take turns, starting with a tip at the top. For 8 rays there are 16
 * points 22.5 degrees apart: point 0 lies at 0,-1.15, and point 1 is the first dent at radius
 * 0.62.
 */
function star(rays: number, tip: number, dent: number): Line {
  return Array.from({ length: rays * 2 }, (_, i) => {
    const r = i % 2 ? dent : tip;
    const turn = (i / rays) * Math.PI - Math.PI / 2;
    return [Math.cos(turn) * r, Math.sin(turn) * r, 1];
  });
}

function crescent(): Line {
  // Eleven points from 40 to 320 degrees leave a gap on the right. Only the first and last, the
  // two tips, get a 1 as their third value.
  const outer: Line = Array.from({ length: 11 }, (_, i) => {
    const turn = ((40 + i * 28) * Math.PI) / 180;
    return [Math.cos(turn) * 0.95, Math.sin(turn) * 0.95, i % 10 ? 0 : 1];
  });
  // Runs back from 292 to 68 degrees, against the outer arc, so that both join into one outline
  // that doesn't cross itself. The tips aren't repeated. Moving the arc right by 0.34 makes the
  // crescent thickest on the left, from -0.95 to -0.32.
  const inner: Line = Array.from({ length: 9 }, (_, i) => {
    const turn = ((40 + (9 - i) * 28) * Math.PI) / 180;
    return [Math.cos(turn) * 0.66 + 0.34, Math.sin(turn) * 0.72];
  });
  return [...outer, ...inner];
}
