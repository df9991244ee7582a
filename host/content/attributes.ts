/*
 * Turns a compact list of attributes into the `propertytype` table and lists the pictures of their
 * icons. The id of a row ties the parts together: it decides the group of the attribute and is
 * built into the name of the icon, so a changed id changes both.
 */
import type { PropertyRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';

/** Attribute id, key, name, combat power of a point, whether it is a percentage, and what it does. */
const rows: readonly (readonly [
  id: number,
  key: string,
  name: string,
  pv: number,
  percent: 0 | 1,
  desc: string,
])[] = [
  [1, 'ATT', '攻击', 4, 0, '决定造成的伤害'],
  [2, 'DEF', '防御', 4, 0, '减少受到的伤害'],
  [3, 'HP', '生命', 0.4, 0, '归零时倒下'],
  [4, 'HIT', '命中', 3, 0, '提高击中目标的几率'],
  [5, 'DODGE', '闪避', 3, 0, '提高避开攻击的几率'],
  [6, 'CRIT', '暴击', 3, 0, '提高造成暴击的几率'],
  [7, 'TOUGH', '韧性', 3, 0, '降低被暴击的几率'],
  [8, 'SPEED', '攻速', 0, 0, '提高攻击的频率'],
  [9, 'CRITDMG', '暴击伤害', 0.05, 1, '提高暴击造成的伤害'],
  [10, 'CRITRES', '暴伤减免', 0.05, 1, '降低暴击受到的伤害'],
  [11, 'PVEDMG', '对怪增伤', 0.05, 1, '提高对怪物造成的伤害'],
  [12, 'PVERES', '对怪减伤', 0.05, 1, '降低怪物造成的伤害'],
  [13, 'PVPDMG', '对人增伤', 0.05, 1, '提高对勇者造成的伤害'],
  [14, 'PVPRES', '对人减伤', 0.05, 1, '降低勇者造成的伤害'],
  [15, 'VAMPIRE', '吸血', 0.05, 1, '将部分伤害转为生命'],
  [16, 'REFLECT', '反伤', 0.05, 1, '将部分伤害返还给敌人'],
  [17, 'ATTPER', '攻击加成', 0.1, 1, '按比例提高攻击'],
  [18, 'DEFPER', '防御加成', 0.1, 1, '按比例提高防御'],
  [19, 'HPPER', '生命加成', 0.1, 1, '按比例提高生命'],
  [25, 'GODDMG', '女神增伤', 0.05, 1, '提高女神造成的伤害'],
];

/**
 * The last id of the first group: ids 1 to 8 get `protype` 1, the higher ones get 2.
 */
const BASE = 8;

/**
 * The fifth column, 0 or 1, becomes `type` and also chooses `ppv`: ATT gets 0 and CRITDMG gets
 * 300.
 */
export const tables: Content['tables'] = {
  propertytype: rows.map(([id, key, name, pv, type, desc]): PropertyRow => ({
    id,
    key,
    name,
    type,
    pv,
    ppv: type ? 300 : 0,
    protype: id <= BASE ? 1 : 2,
    display: 0,
    desc,
    icon: `sx_icn_${id}`,
  })),
};

/**
 * The pattern fits the icon of any id; ATT, DEF and HP have entries of their own besides.
 */
export const pictures: Content['pictures'] = {
  'sx_icn_*_png': { shows: ['star', 'amber', 'amber'] },
  sx_icn_1_png: { shows: ['sword', 'red', 'ruby'] },
  sx_icn_2_png: { shows: ['shield', 'blue', 'azure'] },
  sx_icn_3_png: { shows: ['heart', 'green', 'green'] },
};
