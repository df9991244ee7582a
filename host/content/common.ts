import type { CommonRow, SysMsgRow } from '#core/tables/config';
import type { PlaceName } from '#art/choices';
import type { Content } from '../Content.ts';

/** Constants that the core, the common controls or several features read; a feature adds those that are its alone. */
const common: CommonRow[] = [
  // What skills add, by their ids.
  { id: 135, value: '1001:10,1002:20' },
  // Materials for raising a goddess, which her red dots watch.
  { id: 136, value: '1008:1' },
  { id: 137, value: '1014:1' },
  // Entries of the couple dungeon that may be bought in a day, and the price of one.
  { id: 142, value: '3' },
  { id: 143, value: '1:50' },
  // Floors of the rune tower that open the rune slots.
  { id: 203, value: '1,5,10,15,20,30,40,50,60' },
  // The price of calling the best dragon for an escort.
  { id: 1203, value: '1:100' },
  // Seconds until a free revival in the guild wars; the wait that shows is one more.
  { id: 1905, value: '9' },
  // The wait before a guild war and the eternal battlefield can be entered again, as it is shown.
  { id: 1908, value: '30秒' },
  { id: 3552, value: '30秒' },
  // Seconds until the gift wing is free, and its id.
  { id: 2008, value: '60' },
  { id: 2009, value: '1' },
  // The figure in the question before leaving the maze.
  { id: 2301, value: '30' },
  // What a new name costs.
  { id: 2710, value: '1039:1' },
  // A married player's free gift of regard, and the rose that partners give each other.
  { id: 6132, value: '1210:5' },
  { id: 6133, value: '1210' },
  // Draws of the limited summon that may be paid with diamonds in a day.
  { id: 7023, value: '50' },
  // The dice of the speed turntable.
  { id: 7106, value: '1601:1' },
  { id: 7128, value: '1602:1' },
  // Seconds that a run of the team dungeon may take.
  { id: 7309, value: '180' },
];

const sysMSG: SysMsgRow[] = [{ id: 50_000, des: '确定要离开当前玩法吗？', type: 1 }];

export const tables: Content['tables'] = { common, sysMSG };

/** Makes the background behind the pages of a module. It is as high as the highest stage. */
const ground = (place: PlaceName, veil = 0.45) => ({ place, veil, w: 640, h: 1470 });

export const pictures: Content['pictures'] = {
  ground_throne_jpg: ground('throne', 0.55),
  ground_dojo_jpg: ground('dojo'),
  ground_holyLand_jpg: ground('holyLand', 0.7),
  ground_realm_jpg: ground('realm', 0.55),
  ground_lair_jpg: ground('lair', 0.3),
  ground_abyss_jpg: ground('abyss', 0.3),
  ground_village_jpg: ground('village'),
  ground_market_jpg: ground('market'),
  ground_treasury_jpg: ground('treasury'),
  ground_guild_jpg: ground('guild'),
  hqtj_bg_02_jpg: { motif: 'goddess' },
};
