/*
 * Holds the colours and furnishings of the grounds as plain data. Six lands are written out in
 * full; the other themes spread one of them and override what differs, so a change to a land also
 * reaches the themes built on it. landOf picks one of the six from a map number, and THEMES turns
 * a ground name into its theme. drawScatter is one reader of the result: an empty list of flowers
 * sends it down its branch for bare ground, and isPaved keeps its pebbles off the path.
 */
import type { BuildingName, GroundName } from '#art/choices';
import type { Standing } from '#art/places/stage';
import type { PLANS } from './plans.ts';

/**
 * The elements are plain strings, so the compiler cannot catch a reversed triple. Code that picks
 * by index, such as ground[0] and path[2] in scatterOnLand, would then get the wrong end of the
 * scale.
 */
type Three = readonly [low: string, middle: string, high: string];

/**
 * A land has to fill the fields without a question mark itself. The optional ones describe a
 * departure from the ordinary look, which a theme gets by leaving them out.
 */
export interface Theme {
  /**
   * The low tone also reaches the grass: scatterOnLand mixes it with a dark blue for one of the
   * two colours of the blades, so changing it changes the tufts as well.
   */
  ground: Three;
  /**
   * The high tone also colours the pebbles that scatterOnLand puts on an unpaved road.
   */
  path: Three;
  pathEdge: string;
  /** From deep to shallow. */
  water: Three;
  foam: string;
  /**
   * The lit side comes first. Swapping the two still compiles.
   */
  bank: readonly [lit: string, dark: string];
  /** The bright edge of the turf along a border. */
  lip: string;
  /**
   * None of the themes built on a land sets its own pair. They keep that of their base, even where
   * tall replaces the trees.
   */
  trees: readonly [string, string];
  /** The colours of flowers. Empty where nothing grows. */
  flowers: readonly string[];
  /** The course of the paths. By default a road leads through clearings. */
  plan?: keyof typeof PLANS;
  /** The paths are paved with slabs. */
  isPaved?: true;
  /** Replacements for trees, for bushes and rocks, for the lamps, and for the gate behind the court. */
  tall?: readonly Standing[];
  /**
   * None of the six lands sets this, nor posts or landmark; the themes built on them do where they
   * need it.
   */
  low?: readonly Standing[];
  posts?: Standing;
  /**
   * Among the themes built on a land, the house alone leaves this out, together with posts.
   */
  landmark?: BuildingName;
  /** Buildings along the paths. */
  buildings?: readonly BuildingName[];
}

// oxfmt-ignore
const LANDS = {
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
    trees: ['#8fbfc9', '#dfeaf6'], flowers: ['#8fc4ff', '#c4b4f4'], tall: ['snowPine'],
  },
  desert: {
    ground: ['#e2bc6e', '#ebc97e', '#f2d792'], path: ['#cc9f70', '#d8ae80', '#e4c094'], pathEdge: '#a0704a',
    water: ['#1f8f9a', '#3fb5b0', '#8fe0d0'], foam: '#f4fff4', bank: ['#b98352', '#8e5d40'], lip: '#fae6ac',
    trees: ['#8fb552', '#c9b04a'], flowers: ['#ff7f8f', '#ffffff'], tall: ['palm', 'cactus', 'palm'],
  },
  ember: {
    ground: ['#5d465c', '#695066', '#775c70'], path: ['#8c6c64', '#9a786c', '#aa887a'], pathEdge: '#44293c',
    water: ['#d8401e', '#ff7a2a', '#ffd24a'], foam: '#fff3b0', bank: ['#4a2f40', '#33203a'], lip: '#937080',
    trees: ['#b04c3c', '#6f5876'], flowers: [], tall: ['deadTree', 'spire'],
  },
  moon: {
    ground: ['#43548f', '#4d5f9e', '#5a6dae'], path: ['#8e88bc', '#9c96c8', '#aea8d6'], pathEdge: '#574c8a',
    water: ['#2a3f9a', '#4f7fd8', '#9fd0ff'], foam: '#e8f4ff', bank: ['#5f5690', '#443c74'], lip: '#8ba4de',
    trees: ['#8a6ad0', '#b79af0'], flowers: ['#ffe78a', '#d8c4ff'],
  },
} as const satisfies Record<string, Theme>;

/**
 * These are the lands that other themes are spread from; none of them builds on snow. In a spread
 * the later key wins, and keys that are not named again come from the base. The lair, for
 * instance, replaces the ground of ember but keeps its water and its empty flowers, so it stays
 * bare. Lists are replaced whole, not merged.
 */
const { meadow, autumn, desert, ember, moon } = LANDS;
/**
 * Spread after a land, so that its path and edge replace the land's own. Keys written after it can
 * replace them again: the tower sets its own path but keeps the marble edge. Without the const
 * assertion isPaved would widen to boolean and path to an array of any length, and neither fits
 * Theme.
 */
const MARBLE = { path: ['#d4c8cc', '#e0d6d4', '#eae2dc'], pathEdge: '#9a8898', isPaved: true } as const;

// oxfmt-ignore
export const THEMES: Readonly<Record<GroundName, Theme>> = {
  ...LANDS,
  city: { ...meadow, ...MARBLE, posts: 'lanternPost', landmark: 'palace', buildings: ['shop', 'house', 'pagoda', 'hall', 'forge', 'academy', 'treasury'] },
  lair: {
    ...ember, plan: 'ring', isPaved: true, ground: ['#4a3450', '#553c58', '#624662'], path: ['#6c5462', '#785e6a', '#846a74'],
    tall: ['spire', 'spire', 'deadTree'], low: ['bones', 'blades'], posts: 'brazier', landmark: 'lair',
  },
  abyss: {
    ...moon, plan: 'platforms', isPaved: true, ground: ['#3c2e70', '#45367c', '#504088'], path: ['#62569c', '#6c60a8', '#786cb4'], pathEdge: '#2a1c58',
    water: ['#0e0a28', '#1c1248', '#4a2a9a'], foam: '#a878f8', bank: ['#33245f', '#22164a'], lip: '#7a68c0', flowers: [],
    tall: ['amethyst', 'spire', 'ice'], low: ['bones', 'amethyst'], posts: 'wisp', landmark: 'portal',
  },
  battlefield: {
    ...autumn, plan: 'field', ground: ['#8f8a52', '#9a945a', '#a69e64'], path: ['#a88462', '#b4906c', '#c09c78'], pathEdge: '#6f5040', lip: '#c0b878', flowers: ['#e8544a'],
    tall: ['deadTree', 'tent', 'redBanner', 'pine', 'blueBanner'], low: ['stakes', 'blades', 'crates', 'rock'], posts: 'brazier', landmark: 'fort', buildings: ['camp'],
  },
  guildWar: {
    ...meadow, ...MARBLE, plan: 'war', ground: ['#66a060', '#70aa66', '#7cb46e'], lip: '#9ccc80',
    tall: ['pine', 'pine', 'tree', 'blueBanner', 'pine', 'redBanner'], low: ['stakes', 'rock', 'bush'], posts: 'brazier', landmark: 'statue', buildings: ['fort', 'camp'],
  },
  island: {
    ...meadow, plan: 'island', path: desert.ground, water: ['#2a9ac8', '#48c0dc', '#9aeee4'], bank: ['#f0dca8', '#d8b880'], lip: '#f6e8b4',
    tall: ['palm', 'palm', 'toadstool'], low: ['nest', 'roses', 'bush', 'toadstool'], posts: 'toadstool', landmark: 'lighthouse',
  },
  arena: {
    ...desert, ...MARBLE, plan: 'ring', flowers: [], tall: ['redBanner', 'column', 'blueBanner'], low: ['blades', 'stakes'], posts: 'brazier', landmark: 'arena',
  },
  temple: {
    ...moon, ...MARBLE, plan: 'ring', ground: ['#b4a8dc', '#beb4e4', '#cac0ec'], water: ['#8fb8f0', '#c0dcf8', '#f4f8ff'], foam: '#ffffff', lip: '#f0eaff',
    tall: ['column', 'cherry', 'column'], low: ['ice', 'roses'], posts: 'wisp', landmark: 'temple',
  },
  holyLand: {
    ...meadow, plan: 'ring', isPaved: true, ground: ['#f0e2c4', '#f6ebd2', '#fbf4e2'], path: ['#e6d8e6', '#eee2ee', '#f6ecf4'], pathEdge: '#c09a5a',
    water: ['#b8ccf4', '#dce6fc', '#ffffff'], foam: '#ffffff', bank: ['#e0c48a', '#b8945c'], lip: '#fffbe8', flowers: ['#ffffff', '#ffd86a', '#ffb3cc'],
    tall: ['gingko', 'column', 'cherry', 'column'], low: ['roses', 'ice'], posts: 'lamp', landmark: 'statue',
  },
  shrine: { ...moon, plan: 'ring', isPaved: true, tall: ['moonTree', 'column', 'moonTree'], low: ['toadstool', 'amethyst'], posts: 'wisp', landmark: 'temple' },
  ruins: {
    ...meadow, plan: 'ring', isPaved: true, ground: ['#5f8a72', '#6a967a', '#78a284'], path: ['#a8a898', '#b4b4a2', '#c0c0ae'], pathEdge: '#56685c',
    water: ['#1f5a6a', '#2f7f88', '#68b8ac'], foam: '#d8fff0', bank: ['#7c7a6a', '#56584e'], lip: '#a4c49a', flowers: ['#ffffff', '#c8a0f8'],
    tall: ['ruin', 'pine', 'ruin', 'deadTree'], low: ['rock', 'bones', 'blades'], posts: 'brazier', landmark: 'altar',
  },
  tower: {
    ...moon, ...MARBLE, plan: 'ring', ground: ['#6f78b0', '#7a84bc', '#8690c8'], path: ['#c8b4a8', '#d4c2b4', '#dfd0c2'], flowers: [],
    water: ['#5f8fe0', '#a8ccf8', '#f4f8ff'], foam: '#ffffff', lip: '#b4bef0', tall: ['column', 'snowPine', 'blueBanner'], low: ['blades', 'ice'], posts: 'brazier', landmark: 'pagoda',
  },
  stars: {
    ...moon, plan: 'ring', isPaved: true, ground: ['#2f2c7c', '#383588', '#423f96'], path: ['#7a70c8', '#867cd2', '#948adc'], pathEdge: '#f3c24f', flowers: ['#ffe78a', '#8fe0ff'],
    water: ['#0c0c30', '#18184e', '#4038a8'], foam: '#8fe0ff', bank: ['#3f3a90', '#24205c'], lip: '#8a80e0', tall: ['amethyst', 'ice', 'column'], low: ['ice', 'amethyst'], posts: 'wisp', landmark: 'portal',
  },
  festival: {
    ...meadow, plan: 'ring', isPaved: true, path: ['#e0a088', '#e8ae94', '#f0bca2'], pathEdge: '#a8443c', bank: ['#d8604a', '#8f3440'],
    tall: ['lanternPost', 'cherry', 'redBanner', 'gingko'], low: ['roses', 'crates', 'bush'], posts: 'lanternPost', landmark: 'palace',
  },
  blossom: {
    ...meadow, plan: 'island', path: ['#f0d4d0', '#f6e0da', '#faeae4'], pathEdge: '#d0909c', water: ['#5f9ae0', '#8fc0f0', '#d0ecfc'], bank: ['#e8c0b8', '#b88890'], lip: '#d8f4b0',
    flowers: ['#ff9fc0', '#ffffff', '#ffd86a'], tall: ['cherry', 'cherry', 'tree'], low: ['roses', 'bush'], posts: 'lanternPost', landmark: 'fountain',
  },
  maze: { ...meadow, plan: 'maze', isPaved: true, ground: ['#4f9a62', '#58a468', '#64ae70'], tall: ['hedge'], low: ['hedge'], posts: 'wisp', landmark: 'portal' },
  house: { ...meadow, ...MARBLE, plan: 'house', flowers: ['#ff9fc0', '#ffffff', '#ffd86a'], tall: ['cherry', 'tree', 'cherry'], low: ['roses', 'bush'] },
};

/**
 * The order decides which land a map gets, so moving an entry changes the look of maps. landOf
 * adds 5 and takes the remainder by 6: map 1 gives index 0, meadow, map 6 gives 5, ember, and map
 * 7 is meadow again. Map 0 is ember too, and a negative number gets the land of its positive one.
 * That 6 is the length of this list and has to change with it. Map numbers have to be whole, since
 * a fraction finds no entry.
 */
const ORDER: readonly GroundName[] = ['meadow', 'autumn', 'snow', 'desert', 'moon', 'ember'];

/** The land of a map. Maps with consecutive numbers have different ones. */
export const landOf = (mapId: number): GroundName => ORDER[(Math.abs(mapId) + 5) % 6]!;
