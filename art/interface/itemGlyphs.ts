/**
 * The glyphs of items, by the number in the picture's name. Neighbours differ in shape and use. Content files choose
 * the numbers by this list.
 */
// oxfmt-ignore
export const ITEMS = [
  'potion', 'gem', 'scroll', 'egg', 'ingot', 'chest', 'feather', 'rune', 'key', 'flower', 'crystal', 'book',
  'bag', 'orb', 'ticket', 'leaf', 'ring', 'card', 'coins', 'hourglass', 'heart', 'sword', 'dress', 'wings',
  'crown', 'shield', 'necklace', 'flame', 'gift', 'helmet', 'moon', 'boot', 'letter', 'armour', 'star', 'hammer', 'sun',
] as const;
