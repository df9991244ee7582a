import type { CommonRow, SysMsgRow } from '../../src/main/core/config.ts';
import type { PortGroupRow } from '../../src/main/core/rows.ts';
import type { Content } from '../Content.ts';

/** Constants that the core and the common controls read; features add theirs. */
const common: CommonRow[] = [
  // What skills add, by their ids.
  { id: 135, value: '1001:10,1002:20' },
  // Seconds until the arena can be entered again.
  { id: 1908, value: '30' },
  { id: 3552, value: '30' },
  // What a new name costs.
  { id: 2710, value: '1038:1' },
];

/** Play types, each on its map; the value is the map's set of points. */
const plays: readonly (readonly [playType: number, map: number])[] = [
  [1, 1],
  [2, 1],
  [3, 2],
  [4, 1],
  [5, 1],
  [9, 1],
  [10, 3],
  [11, 3],
  [26, 1],
  [42, 3],
];
const portGroup = plays.map(([mapType, map], i): PortGroupRow => ({
  id: i + 1,
  mapType,
  mapId: [{ key: map, value: map * 100 + 1 }],
}));

const sysMSG: SysMsgRow[] = [{ id: 50_000, des: '确定要离开当前玩法吗？', type: 1 }];

export const tables: Content['tables'] = { common, portGroup, sysMSG };
