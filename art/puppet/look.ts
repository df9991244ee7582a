import { skinTones, type Tones } from '../kit/cel.ts';
import { mix, rgb } from '../kit/colour.ts';
import { hashText, random, type Random } from '../kit/random.ts';
import type { BackHair } from '../world/figure/look.ts';
import { goddessLook } from '../world/figures.ts';
import { cloth, metalTones, shadow } from './brush.ts';
import { ELEMENTS } from '../world/element.ts';
import { PALETTES, type Element } from './elements.ts';

export const BACKS = ['long', 'wave', 'twin', 'tail', 'braid', 'bob', 'buns'] as const;
export const FRINGES = ['swept', 'parted', 'straight', 'tousled'] as const;
export const LOCKS = ['long', 'short', 'curled'] as const;
export const COLLARS = ['wrapped', 'high', 'round', 'cape'] as const;
export const SLEEVES = ['wide', 'veil', 'fitted'] as const;
export const SKIRTS = ['apron', 'open', 'petals', 'tiers', 'short'] as const;
export const BEHINDS = ['wheel', 'silk', 'wings'] as const;
export const HELDS = ['sign', 'staff', 'fan'] as const;

/** The tones of hair, with the colour of its tips; `base` is the colour at the root. */
export interface HairTones extends Tones {
  tip: string;
}

/** Everything in which one goddess differs from another. */
export interface Look {
  element: Element;
  hair: HairTones;
  eyes: string;
  skin: Tones;
  main: Tones;
  light: Tones;
  dark: Tones;
  metal: Tones;
  gem: string;
  /** Players and knights, who have a cape, sword, tunic and boots, but no crown. */
  fighter?: 'man' | 'woman';
  back: (typeof BACKS)[number] | 'crop';
  fringe: (typeof FRINGES)[number];
  locks: (typeof LOCKS)[number];
  /** The length of the hair; 1 is the usual one. */
  length: number;
  collar: (typeof COLLARS)[number];
  sleeve: (typeof SLEEVES)[number];
  skirt: (typeof SKIRTS)[number] | 'tunic';
  behind: (typeof BEHINDS)[number] | 'cape';
  held: (typeof HELDS)[number] | 'sword';
  /** The side of the raised arm; -1 is the left of the picture. */
  raised: -1 | 1;
  /** Whether she closes her eyes during the attack. */
  shut: boolean;
}

/** Syllables in a name that decide the element. */
const SYLLABLES: readonly (readonly [RegExp, Element])[] = [
  [/yan|huo|feng/, 'flame'],
  [/bing|shuang|xue|hai|shui|long/, 'frost'],
  [/hua|mu|sen|lv|chun/, 'leaf'],
  [/lei|dian|bao/, 'storm'],
  [/guang|yang|tian|jin/, 'dawn'],
  [/yue|ming|xing|hei|meng/, 'moon'],
];

const SKINS = ['#ffe8d9', '#ffe1cb', '#fbe8dc', '#f6d0ae'];

const hairTones = (base: string, tip: string): HairTones => ({
  base,
  tip,
  light: mix(base, '#fff6e4', 0.62),
  shade: mix(base, shadow(base, '#43268c'), 0.34),
  deep: mix(base, shadow(base, '#2b1560'), 0.58),
  line: mix(base, '#22103a', 0.8),
});

const FIGHTER = {
  fringe: 'tousled',
  locks: 'short',
  collar: 'high',
  sleeve: 'fitted',
  skirt: 'tunic',
  behind: 'cape',
  held: 'sword',
  raised: 1,
  shut: false,
  metal: metalTones('#f3c24f'),
  dark: cloth('#8a5433'),
} as const satisfies Partial<Look>;

/** Fixed looks for the figures that a player meets first. */
// oxfmt-ignore
const KNOWN: readonly (readonly [names: RegExp, element: Element, look: Partial<Look>])[] = [
  [/lieyannvshen|lyns/, 'flame', {
    back: 'twin', fringe: 'tousled', locks: 'short', collar: 'wrapped', sleeve: 'wide', skirt: 'apron',
    behind: 'silk', held: 'sign', raised: -1, shut: true,
  }],
  [/bingshuangnvshen|bsns/, 'frost', {
    back: 'long', fringe: 'straight', locks: 'long', collar: 'high', sleeve: 'veil', skirt: 'open',
    behind: 'wheel', held: 'staff', raised: 1, shut: false,
  }],
  // The guide, with silver hair, white and gold clothes, and wings.
  [/_npc$/, 'dawn', {
    back: 'braid', fringe: 'parted', locks: 'long', collar: 'cape', sleeve: 'wide', skirt: 'open',
    behind: 'wings', held: 'staff', raised: -1, shut: false, hair: hairTones('#dcd6ee', '#fff0f4'), eyes: '#5a7fe0',
  }],
  // Craftsmen and merchants with whom the hero talks.
  [/^halfBody_man$/, 'flame', {
    ...FIGHTER, fighter: 'man', back: 'crop', hair: hairTones('#4a4458', '#a49cb4'), eyes: '#8a5a2a',
    skin: skinTones('#eebd94'), main: cloth('#8a5a34'), light: cloth('#f0dcb4'), gem: '#5fe0a0',
  }],
  [/_man$/, 'frost', {
    ...FIGHTER, fighter: 'man', back: 'crop', hair: hairTones('#7a4a32', '#b87848'), eyes: '#2f8fd6',
    main: cloth('#2f6fb5'), light: cloth('#f4f0ea'), gem: '#ff6a4a',
  }],
  [/_woman$/, 'flame', {
    ...FIGHTER, fighter: 'woman', back: 'tail', hair: hairTones('#d98a4a', '#ffd08a'), eyes: '#3fa35a',
    main: cloth('#b8404a'), light: cloth('#fff1e2'), gem: '#5fe0ff',
  }],
  [/qishi$/, 'moon', {
    ...FIGHTER, fighter: 'man', back: 'crop', hair: hairTones('#5a5478', '#a89ad0'), eyes: '#d8483a',
    main: cloth('#3a3358'), light: cloth('#8a84a8'), dark: cloth('#2a2440'), metal: metalTones('#c9c4dc'), gem: '#e0355a',
  }],
];

/**
 * Choices for figures with a number. Each choice goes through its list with a different step, so that neighbouring
 * numbers have little in common.
 */
function spread(name: string, number: number): Random {
  const start = random(hashText(name));
  const steps = [0.414, 0.268, 0.354, 0.317, 0.394, 0.359, 0.385, 0.432, 0.403, 0.443, 0.236];
  let i = 0;
  return () => (start() + number * steps[i++ % steps.length]!) % 1;
}

const BACK_OF: Partial<Record<BackHair, Look['back']>> = { tail: 'tail', twinTails: 'twin', spiked: 'tail' };

/** A goddess with a number also appears on the field as a small figure, with the same hair, eyes and clothes. */
function asFigure(id: number): Partial<Look> & { element: Element } {
  const { element = 'dawn', hair, eyes, hairStyle, colours, weapon } = goddessLook(id);
  const { back = 'long', fringe = 'swept', buns } = hairStyle ?? {};
  const far = ([root]: readonly [string, string]) =>
    Math.hypot(...rgb(root).map((v, i) => v - rgb(hair)[i]!));
  const [, tip] = PALETTES[element].hair.toSorted((a, b) => far(a) - far(b))[0]!;
  return {
    element,
    hair: hairTones(hair, tip),
    eyes,
    main: cloth(colours.main),
    light: cloth(colours.second ?? PALETTES[element].light[0]!),
    back: buns ? 'buns' : (BACK_OF[back] ?? (back as Look['back'])),
    fringe: fringe === 'spiked' ? 'tousled' : fringe,
    held: weapon?.kind === 'staff' || weapon?.kind === 'fan' ? weapon.kind : 'sign',
  };
}

/** Other names for skeletons that show a numbered goddess. Offers use them for the goddess that they sell. */
const NUMBERED: Readonly<Record<string, string>> = {
  yinlonggongzhu: 'nvshen_4',
  yinlonggongzhu_1: 'nvshen_5',
  yueliangnvshen: 'nvshen_10',
};

/** The look for a skeleton's name, which is always the same. */
export function lookOf(skeleton: string): Look {
  const name = NUMBERED[skeleton] ?? skeleton;
  const number = /\d+$/.exec(name)?.[0];
  const roll = number ? spread(name.slice(0, -number.length), +number) : random(hashText(name));
  const pick = <T>(list: readonly T[]): T => list[Math.floor(roll() * list.length)]!;
  const [, knownElement, known] = KNOWN.find(([pattern]) => pattern.test(name)) ?? [];
  const spoken = SYLLABLES.find(([pattern]) =>
    pattern.test(name.replace(/nvshen|loading|zhaohuan/g, '')),
  )?.[1];
  const figure = number && !known && !spoken ? asFigure(+number) : undefined;
  const any = pick(ELEMENTS);
  const element = knownElement ?? spoken ?? figure?.element ?? any;
  const colours = PALETTES[element];
  const [root, tip] = known ? colours.hair[0]! : pick(colours.hair);
  return {
    element,
    hair: hairTones(root, tip),
    eyes: known ? colours.eyes[0]! : pick(colours.eyes),
    skin: skinTones(known ? SKINS[0]! : pick(SKINS)),
    main: cloth(known ? colours.main[0]! : pick(colours.main)),
    light: cloth(known ? colours.light[0]! : pick(colours.light)),
    dark: cloth(colours.dark),
    metal: metalTones(colours.metal),
    gem: colours.gem,
    back: pick(BACKS),
    fringe: pick(FRINGES),
    locks: pick(LOCKS),
    length: 0.86 + roll() * 0.28,
    collar: pick(COLLARS),
    sleeve: pick(SLEEVES),
    skirt: pick(SKIRTS),
    behind: pick(BEHINDS),
    held: pick(HELDS),
    raised: roll() < 0.5 ? -1 : 1,
    shut: roll() < 0.5,
    ...figure,
    ...known,
  };
}
