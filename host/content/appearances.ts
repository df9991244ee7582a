import type { TitleRow } from '#common/tips/appearance/tables';
import type { ItemRow, UseItemRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

// One of each kind, for as long as their features have no rows of their own.

/** Kinds of items, and the conditions of their use. */
const Type = { title: 5 } as const;

const rows: ItemRow[] = [
  item(3401, '曙光勇者', 'crown', 4, '授予第一批踏上旅途的勇者', {
    itemType: Type.title,
    useType: 3401,
    stack: 1,
  }),
  item(3402, '万众瞩目', 'crown', 6, '只属于巅峰强者的荣耀', {
    itemType: Type.title,
    useType: 3401,
    stack: 1,
  }),
];

const useItem: UseItemRow[] = [{ id: 3401, useType: 0, getParam: '5:50' }];

const title: TitleRow[] = [
  { id: 1, itemId: 3401, showRes: 'title_4', prop: 'ATT:300,HP:4000', discern: 1 },
  { id: 2, itemId: 3402, showRes: 'title_3', prop: 'ATT:1800,CRIT:500,HP:20000' },
];
const godnessMazeArms = [
  {
    id: 6101,
    name: '迷宫之弓',
    quality: 5,
    icon: 'itemIcon_21',
    desc: '在神之迷宫中装备后，普通攻击有几率射出三支光箭',
    port: 'ATT:20,CRIT:10',
  },
];

export const tables = {
  item: rows,
  useItem,
  title,
  godnessMazeArms,
} as Content['tables'];

/** Titles are written, not drawn. */
export const pictures: Content['pictures'] = {
  title_4_png: { text: '曙光勇者' },
  title_3_png: { text: '万众瞩目' },
};
