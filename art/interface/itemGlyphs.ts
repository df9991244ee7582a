/**
 * What an item's picture shows, by the number in its name: in an order where neighbours share neither shape nor use.
 * Content files choose the number by it.
 */
// oxfmt-ignore
export const ITEMS = [
  'potion', 'gem', 'scroll', 'egg', 'ingot', 'chest', 'feather', 'rune', 'key', 'flower', 'crystal', 'book',
  'bag', 'orb', 'ticket', 'leaf', 'ring', 'card', 'coins', 'hourglass', 'heart', 'sword', 'dress', 'wings',
  'crown', 'shield', 'necklace', 'flame', 'gift', 'helmet', 'moon', 'boot', 'letter', 'armour', 'star', 'hammer', 'sun',
] as const;
