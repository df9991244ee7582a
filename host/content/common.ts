import type { CommonRow, SysMsgRow } from '#core/tables/config';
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

const sysMSG: SysMsgRow[] = [{ id: 50_000, des: '确定要离开当前玩法吗？', type: 1 }];

export const tables: Content['tables'] = { common, sysMSG };
