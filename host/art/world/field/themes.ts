/**
 * Holds the colour sets of the maps and picks one by map number. Ground, path and water have three
 * tones each, and planting.ts takes some of them by position, so their order matters. themeOf
 * steps through ORDER and returns a name, which is a key of THEMES.
 */
type Three = readonly [low: string, middle: string, high: string];

export interface Theme {
  ground: Three;
  path: Three;
  pathEdge: string;
  /** From deep to shallow. */
  water: Three;
  foam: string;
  bank: readonly [lit: string, dark: string];
  /** Turf that catches the light along a border. */
  lip: string;
  /**
   * Planting takes the first colour for about 55 in 100 plants and the second for the rest.
   */
  trees: readonly [string, string];
  flowers: readonly string[];
}

// oxfmt-ignore
export const THEMES = {
  meadow: {
    ground: ['#82bd5a', '#90c962', '#9fd46c'], path: ['#dcbd89', '#e6cb99', '#eed8ab'], pathEdge: '#a98552',
    water: ['#2f86bd', '#45a9d2', '#74cfe2'], foam: '#f2fdff', bank: ['#a5794f', '#7c5540'], lip: '#b9e67e',
    trees: ['#74c06a', '#f49ab4'], flowers: ['#ffffff', '#ffd86a', '#ffb3cc'],
  },
  autumn: {
    ground: ['#c4a54e', '#cdb258', '#d8c064'], path: ['#cba87f', '#d7b68e', '#e4c8a2'], pathEdge: '#94684a',
    water: ['#2f7fa8', '#45a0bd', '#7fcdd6'], foam: '#f6fdf6', bank: ['#9a6a48', '#70483a'], lip: '#f0dc8c',
    trees: ['#e8743a', '#f0b040'], flowers: ['#ff8f6a', '#fff0c8'],
  },
  snow: {
    ground: ['#d2deef', '#e2ebf6', '#f2f7fc'], path: ['#b0bad2', '#bfc8dc', '#d0d7e6'], pathEdge: '#7f8bb0',
    water: ['#3f78c0', '#63a6de', '#a6dcf2'], foam: '#ffffff', bank: ['#8c94b4', '#66709a'], lip: '#ffffff',
    trees: ['#8fbfc9', '#dfeaf6'], flowers: ['#8fc4ff', '#c4b4f4'],
  },
  desert: {
    ground: ['#e2bc6e', '#ebc97e', '#f2d792'], path: ['#cc9f70', '#d8ae80', '#e4c094'], pathEdge: '#a0704a',
    water: ['#1f8f9a', '#3fb5b0', '#8fe0d0'], foam: '#f4fff4', bank: ['#b98352', '#8e5d40'], lip: '#fae6ac',
    trees: ['#8fb552', '#c9b04a'], flowers: ['#ff7f8f', '#ffffff'],
  },
  ember: {
    ground: ['#5d465c', '#695066', '#775c70'], path: ['#8c6c64', '#9a786c', '#aa887a'], pathEdge: '#44293c',
    water: ['#d8401e', '#ff7a2a', '#ffd24a'], foam: '#fff3b0', bank: ['#4a2f40', '#33203a'], lip: '#937080',
    trees: ['#b04c3c', '#6f5876'], flowers: ['#ffb04a', '#ff7a5a'],
  },
  moon: {
    ground: ['#43548f', '#4d5f9e', '#5a6dae'], path: ['#8e88bc', '#9c96c8', '#aea8d6'], pathEdge: '#574c8a',
    water: ['#2a3f9a', '#4f7fd8', '#9fd0ff'], foam: '#e8f4ff', bank: ['#5f5690', '#443c74'], lip: '#8ba4de',
    trees: ['#8a6ad0', '#b79af0'], flowers: ['#ffe78a', '#d8c4ff'],
  },
} as const satisfies Record<string, Theme>;

/**
 * The names follow from the keys of THEMES; satisfies checks the colours there without widening
 * the keys to string.
 */
export type ThemeName = keyof typeof THEMES;
/**
 * Map 1 gives (1 + 5) % 6 = 0, meadow; map 6 gives 5, ember; map 7 starts over. The 6 is written
 * out in themeOf, so it has to change together with the length of this list.
 */
const ORDER: readonly ThemeName[] = ['meadow', 'autumn', 'snow', 'desert', 'moon', 'ember'];

/** Maps that follow one another look different. */
export const themeOf = (mapId: number): ThemeName => ORDER[(Math.abs(mapId) + 5) % 6]!;
