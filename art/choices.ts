// The choices for pictures in a feature's content file. docs/pictures.md explains them.

// oxfmt-ignore
export type PlaceName =
  // Open ground on which a layout places buildings and marks
  | 'city' | 'harbour' | 'realm' | 'guild' | 'manor' | 'sea' | 'board'
  // Lands
  | 'meadow' | 'autumn' | 'snow' | 'desert' | 'moon' | 'ember' | 'island' | 'garden' | 'grove'
  // Places for fights
  | 'arena' | 'battlefield' | 'lair' | 'abyss' | 'tower' | 'holyLand' | 'maze' | 'godMaze'
  // Streets
  | 'market' | 'village'
  // Rooms, and the night sky
  | 'dojo' | 'temple' | 'throne' | 'treasury' | 'forge' | 'library' | 'room' | 'stars';

// oxfmt-ignore
export type BuildingName =
  | 'palace' | 'hall' | 'pagoda' | 'storey' | 'temple' | 'academy' | 'shop' | 'house' | 'forge' | 'treasury'
  | 'arena' | 'fort' | 'camp' | 'gate' | 'portal' | 'lair' | 'mine' | 'mill' | 'lighthouse' | 'dock' | 'island'
  | 'altar' | 'statue' | 'fountain' | 'tree';

// oxfmt-ignore
export type MotifName =
  // Festivals
  | 'festival' | 'christmas' | 'newYear' | 'springFestival' | 'lantern' | 'love' | 'qingming' | 'blossom' | 'labour'
  | 'teachers' | 'dragonBoat' | 'gala' | 'equinox' | 'midAutumn' | 'halloween' | 'firstSnow' | 'springSun' | 'summer'
  // All year round
  | 'recharge' | 'vip' | 'shop' | 'gift' | 'fund' | 'signIn' | 'luck' | 'rank' | 'boss' | 'war' | 'goddess' | 'pet'
  | 'guild' | 'magic';

// oxfmt-ignore
export type ThingName =
  // Figures of the field, by their resource numbers
  | 'wing' | 'fashion' | 'gown' | 'player' | 'heroine' | 'weapon' | 'pet' | 'boss'
  | 'egg' | 'relic' | 'ring' | 'rune' | 'tarot' | 'title' | 'frame' | 'ship' | 'cannon' | 'dragon' | 'flower' | 'dish'
  | 'furniture'
  // A goddess from head to foot, as in her portrait
  | 'goddess';

// oxfmt-ignore
export type GroundName =
  | 'meadow' | 'autumn' | 'snow' | 'desert' | 'moon' | 'ember'
  | 'city' | 'lair' | 'abyss' | 'battlefield' | 'guildWar' | 'island' | 'arena' | 'temple' | 'maze' | 'house'
  | 'holyLand' | 'shrine' | 'ruins' | 'tower' | 'stars' | 'festival' | 'blossom';

/** One choice, or a list that takes turns by the number in the picture's name: 1 gets the first. */
export type Choice<Name> = Name | readonly Name[];

export const chosen = <Name extends string>(choice: Choice<Name>, number: number): Name =>
  typeof choice === 'string' ? choice : choice[(number + choice.length - 1) % choice.length]!;
