/*
 * Ties each motif name to the look of its picture: a colour ramp, a place, drifting motes and a
 * few signs. The table holds compact rows, and `motifOf` turns one of them into a record with
 * named fields on request. The names come from closed types, so a new motif name needs a row here
 * before the code compiles.
 */
import type { MotifName, PlaceName } from '../choices.ts';
import type { Mote } from './skies.ts';

export interface Motif {
  /** The ramp of its medallion. */
  hue: string;
  /** The emblem of a festival or a glyph, followed by the glyph's colour. The first one is drawn large. */
  signs: readonly [string, ...string[]];
  place: PlaceName;
  /**
   * Chosen apart from the motes a place paints for itself: `midAutumn` asks for leaves, while its
   * place, `moon`, has sparks.
   */
  mote: Mote;
}

/**
 * Position gives the meaning, so the order has to match the destructuring in `motifOf`. The
 * separate sign before the rest makes at least one mandatory, which is what `Motif.signs` demands.
 */
type Row = readonly [hue: string, place: PlaceName, mote: Mote, sign: string, ...more: string[]];

// oxfmt-ignore
export const MOTIFS: Readonly<Record<MotifName, Row>> = {
  festival: ['red', 'city', 'petal', 'gift ruby', 'lantern', 'coins'],
  christmas: ['green', 'snow', 'flake', 'fir', 'gift ruby', 'snowman'],
  newYear: ['blue', 'stars', 'spark', 'rocket', 'clock amber', 'gift rose'],
  springFestival: ['red', 'market', 'spark', 'crackers', 'ingot', 'lantern'],
  lantern: ['amber', 'moon', 'spark', 'lantern', 'lantern', 'dish'],
  love: ['rose', 'garden', 'petal', 'heart', 'letter rose', 'flower'],
  qingming: ['teal', 'meadow', 'leaf', 'parasol', 'leaf green', 'kite'],
  blossom: ['rose', 'garden', 'petal', 'flower', 'parasol', 'flower'],
  labour: ['amber', 'village', 'leaf', 'hammer amber', 'anvil', 'trophy ruby'],
  teachers: ['blue', 'library', 'spark', 'book azure', 'feather amber', 'flower'],
  dragonBoat: ['green', 'sea', 'leaf', 'dumpling', 'ship ruby', 'leaf green'],
  gala: ['violet', 'board', 'spark', 'crown violet', 'rocket', 'mask rose'],
  equinox: ['green', 'meadow', 'petal', 'kite', 'flower', 'leaf green'],
  midAutumn: ['violet', 'moon', 'leaf', 'mooncake', 'lantern', 'flower'],
  halloween: ['violet', 'abyss', 'flake', 'pumpkin', 'skull', 'potion green'],
  firstSnow: ['blue', 'snow', 'flake', 'snowman', 'crystal azure', 'gift azure'],
  springSun: ['amber', 'meadow', 'petal', 'sun amber', 'kite', 'flower'],
  summer: ['teal', 'island', 'spark', 'melon', 'parasol', 'sun amber'],

  recharge: ['blue', 'treasury', 'spark', 'diamond azure', 'coins', 'chest ruby'],
  vip: ['violet', 'throne', 'spark', 'crown ruby', 'diamond azure', 'key amber'],
  shop: ['amber', 'market', 'spark', 'bag violet', 'potion ruby', 'coins'],
  gift: ['red', 'board', 'spark', 'gift ruby', 'gift azure', 'ticket amber'],
  fund: ['amber', 'treasury', 'spark', 'chestOpen azure', 'ingot', 'coins'],
  signIn: ['teal', 'meadow', 'petal', 'calendar azure', 'gift ruby', 'feather rose'],
  luck: ['violet', 'board', 'spark', 'wheel ruby', 'card violet', 'ticket rose'],
  rank: ['blue', 'arena', 'spark', 'trophy ruby', 'crown violet', 'flag ruby'],
  boss: ['red', 'lair', 'flake', 'demon ruby', 'swords azure', 'chest violet'],
  war: ['red', 'battlefield', 'flake', 'swords azure', 'shield azure', 'flag ruby'],
  goddess: ['rose', 'holyLand', 'petal', 'wings rose', 'orb violet', 'flower'],
  pet: ['green', 'island', 'leaf', 'egg teal', 'paw amber', 'heart'],
  guild: ['blue', 'guild', 'spark', 'castle azure', 'flag ruby', 'shield amber'],
  magic: ['violet', 'stars', 'spark', 'orb violet', 'rune teal', 'book ruby'],
};

/**
 * Whatever follows the third item becomes `signs`, in order and in a fresh array. `christmas`
 * gives hue green, place snow, mote flake and the signs fir, gift ruby and snowman.
 */
export function motifOf(name: MotifName): Motif {
  const [hue, place, mote, ...signs] = MOTIFS[name];
  return { hue, place, mote, signs };
}
