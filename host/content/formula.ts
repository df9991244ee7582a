import type { Content } from '../Content.ts';
import type { FormulaRow } from '#core/tables/rows';

/** A value "$12" in any table stands for row 12. Features add their formulas in files of their own. */
const formula: FormulaRow[] = [
  { id: 1, expression: 'PLAYER_LV * 10' },
  { id: 2, expression: '100 + floor(pow(PLAYER_LV, 1.6)) * 5' },
  { id: 3, expression: 'max(1, floor(CHAPTER_LEVEL / 10)) * 1000' },
  { id: 4, expression: 'floor(CHAPTER_LEVEL * 1.5) + 50' },
];

export const tables: Content['tables'] = { formula };

export const texts = {
  k_946: '没有找到对应的变量{0}',
  k_1007: '无法识别的符号{0}',
  k_1008: '没有找到对应的函数{0}',
} as const;
