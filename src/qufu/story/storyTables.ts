import { qufuLanTxt } from '#pub';

/** One plot of the opening story. */
export interface Plot {
  id: number;
  des: string;
  /** 0 when the game server stores that the plot is done. */
  step: number;
  /** 1 when the player can't skip the plot. */
  node: number;
  /** The number of its dialogue, see `dialogLines`. */
  dialog: number;
}

export interface Goddess {
  id: number;
  name: string;
  quality: number;
  skeletonRes: string;
  voice: readonly string[];
  des: string;
}

/** The story's steps in their order; the ones without a plot of their own only connect the others. */
export const STEPS = [10, 20, 30, 40, 50, 60, 70, 80, 90] as const;

const DIALOGS: Partial<Record<number, number>> = { 30: 101, 70: 301 };

export const makePlots = (): Plot[] => [
  { id: 10, des: qufuLanTxt.k_131, step: 1, node: 0, dialog: 0 },
  { id: 20, des: qufuLanTxt.k_132, step: 1, node: 0, dialog: 0 },
  { id: 40, des: qufuLanTxt.k_133, step: -1, node: 1, dialog: 0 },
  { id: 50, des: qufuLanTxt.k_134, step: 0, node: 0, dialog: 201 },
  { id: 60, des: qufuLanTxt.k_135, step: 0, node: 1, dialog: 0 },
  { id: 80, des: qufuLanTxt.k_136, step: 0, node: 0, dialog: 0 },
];

/** A step without a row. */
export const plainPlot = (id: number): Plot => ({
  id,
  des: '',
  step: -1,
  node: 0,
  dialog: DIALOGS[id] ?? 0,
});

export const FIRE = 1;
export const ICE = 7;

export const makeGoddesses = (): Goddess[] => [
  {
    id: FIRE,
    name: qufuLanTxt.k_140,
    quality: 4,
    skeletonRes: 'loading_lieyannvshen',
    voice: ['vo_lieyan01', 'vo_lieyan02'],
    des: qufuLanTxt.k_141,
  },
  {
    id: ICE,
    name: qufuLanTxt.k_142,
    quality: 4,
    skeletonRes: 'loading_bingshuangnvshen',
    voice: ['vo_bingshuang01', 'vo_bingshuang02'],
    des: qufuLanTxt.k_143,
  },
];

export type Speaker = 'guide' | 'player' | 'goddess';
export type Line = readonly [speaker: Speaker, text: string];

/** The lines of a dialogue; {0} is the player's name. */
export const dialogLines = (dialog: number): readonly Line[] => {
  const t = qufuLanTxt;
  const lines: Partial<Record<number, readonly Line[]>> = {
    101: [
      ['guide', t.k_311],
      ['guide', t.k_312],
      ['guide', t.k_313],
    ],
    201: [
      ['guide', t.k_314],
      ['player', t.k_315],
      ['guide', t.k_316],
      ['guide', t.k_317],
    ],
    301: [
      ['goddess', t.k_321],
      ['player', t.k_322],
      ['goddess', t.k_323],
    ],
    307: [
      ['goddess', t.k_324],
      ['player', t.k_325],
      ['goddess', t.k_326],
    ],
  };
  return lines[dialog] ?? [];
};
