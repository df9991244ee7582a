/**
 * Names the elements and gives each the four tones its effects are painted in.
 */
export type ElementName = 'flame' | 'frost' | 'leaf' | 'storm' | 'dawn' | 'moon';

/** The colours of an effect, from its dark edge to its white middle. */
export type EffectTones = readonly [edge: string, body: string, light: string, core: string];

export const EFFECT_TONES: Readonly<Record<ElementName | 'steel', EffectTones>> = {
  flame: ['#c8281e', '#ff7a2a', '#ffd24a', '#fff8d8'],
  frost: ['#2b5fd0', '#58b8ff', '#b8f0ff', '#ffffff'],
  leaf: ['#2f8f4a', '#7fd85a', '#dcff9a', '#ffffff'],
  storm: ['#6a34c8', '#b07aff', '#ffe86a', '#ffffff'],
  dawn: ['#d98a1e', '#ffc94a', '#fff0a8', '#ffffff'],
  moon: ['#4a2a9a', '#8a6af0', '#d8c4ff', '#ffffff'],
  steel: ['#2f6fd8', '#7fc4ff', '#dff4ff', '#ffffff'],
};

/**
 * This list repeats the names of ElementName by hand, and the compiler does not notice when a new
 * one is left out.
 */
export const ELEMENTS = ['flame', 'frost', 'leaf', 'storm', 'dawn', 'moon'] as const;
