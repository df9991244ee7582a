import type { EquipRow } from '#core/items/EquipModel';
import type { Content } from '../Content.ts';

/** By part, 1 to 8: its name, the last digit of its pictures, what it gives and how much of it. */
const parts = [
  ['剑', 0, 'ATT', 60],
  ['铠', 2, 'HP', 700],
  ['盔', 1, 'DEF', 25],
  ['盾', 6, 'DEF', 32],
  ['靴', 3, 'HP', 520],
  ['戒', 4, 'ATT', 42],
  ['坠', 5, 'ATT', 48],
  ['冠', 8, 'HP', 600],
] as const;
/** The total level that each tier takes; from 1000 on in stages of rebirth. */
const tiers = [
  [1, '旅人'],
  [20, '守望'],
  [40, '银月'],
  [60, '曙光'],
  [80, '龙心'],
  [1000, '圣辉'],
  [2000, '星穹'],
] as const;
/** What each quality is called, and how much stronger it is than the first. */
const qualities = [
  ['之', 1],
  ['良', 1.25],
  ['灵', 1.6],
  ['幻', 2.1],
  ['圣', 2.8],
  ['神', 3.8],
] as const;
const RED = 6;
/** The items that forging costs, the second one for the red set; below, their number by tier. Melting returns them. */
const ESSENCE = [1004, 1005] as const;
const ESSENCES_BY_TIER = [1, 2, 4, 7, 11, 16, 22];

const equip: EquipRow[] = tiers.flatMap(([lv, tier], t) =>
  qualities.flatMap(([mark, strength], q) =>
    parts.map(([part, digit, key, base], p) => {
      const id = 200_000 + (t + 1) * 100 + (q + 1) * 10 + p + 1;
      const value = Math.round(base * strength * 1.7 ** t);
      return {
        id,
        name: `${tier}${mark}${part}`,
        quality: q + 1,
        pos: p + 1,
        lv,
        icon: `equipIcon_${t + 1}${q + 1}${digit}`,
        describe: '',
        nextId: t + 1 < tiers.length ? id + 100 : 0,
        worth: [{ key: ESSENCE[q + 1 >= RED ? 1 : 0], value: ESSENCES_BY_TIER[t]! }],
        prop: `${key}:${value}`,
        star: Math.max(0, q - 3) * 3,
        // Body and weapon are seen on the figure, the better ones from the middle tiers on.
        ...(p === 0 && { res: 2001 + t, showRes: 12001 + t }),
        ...(p === 1 && { res: 1 + t, showRes: 10001 + t }),
      };
    }),
  ),
);

export const tables: Content['tables'] = { equip };

export const texts = {
  k_155: '铠甲',
  k_156: '头盔',
  k_157: '盾牌',
  k_158: '战靴',
  k_159: '戒指',
  k_161: '冠冕',
} as const;
