// What a feature's content file can say of its pictures. The guide has these lists with a word on each.

// oxfmt-ignore
export type PlaceName =
  // Open ground, on which a layout puts its buildings and marks
  | 'city' | 'harbour' | 'realm' | 'guild' | 'manor' | 'sea' | 'board'
  // Lands
  | 'meadow' | 'autumn' | 'snow' | 'desert' | 'moon' | 'ember' | 'island' | 'garden' | 'grove'
  // Where one fights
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
  // The figure of that resource number
  | 'wing' | 'fashion' | 'gown' | 'player' | 'heroine' | 'weapon' | 'pet' | 'boss'
  | 'egg' | 'relic' | 'ring' | 'rune' | 'tarot' | 'title' | 'frame' | 'ship' | 'cannon' | 'dragon' | 'flower' | 'dish'
  | 'furniture'
  // A goddess from head to foot, as her portrait has her
  | 'goddess';

// oxfmt-ignore
export type GroundName =
  | 'meadow' | 'autumn' | 'snow' | 'desert' | 'moon' | 'ember'
  | 'city' | 'lair' | 'abyss' | 'battlefield' | 'guildWar' | 'island' | 'arena' | 'temple' | 'maze' | 'house'
  | 'holyLand' | 'shrine' | 'ruins' | 'tower' | 'stars' | 'festival' | 'blossom';

/** One choice, or several that take turns by the picture's number: 1 is the first. */
export type Choice<Name> = Name | readonly Name[];

export const chosen = <Name extends string>(choice: Choice<Name>, number: number): Name =>
  typeof choice === 'string' ? choice : choice[(number + choice.length - 1) % choice.length]!;
