/*
 * Builds the gifts for reaching targets in stages, runes and goddess power, with their texts and
 * pictures. `set` turns one list of targets into pairs of rows whose amounts grow with the
 * target's position, not its value.
 */
import { costs } from '#core/items/costs';
import type { ReachGiftRow } from '#module/reachGift/ReachModel';
import type { Content } from '../Content.ts';

/** Each target has a free gift, and a larger one for diamonds. Both consist of the set's material. */
const set = (type: number, material: number, targets: readonly number[]): ReachGiftRow[] =>
  targets.flatMap((param, i) => {
    // Counts from 1, since a factor of 0 would leave the first gifts empty and the first price at
    // 0.
    const step = i + 1;
    const row = { group: type, type, param };
    // For the third target of type 6 the free gift is 603 with 30 of the material, and the paid
    // one is 653 with 150 for 3 * 188 = 564. The offset of 50 keeps the ids apart for up to 50
    // targets a type.
    return [
      {
        ...row,
        id: type * 100 + step,
        reward: costs(`${material}:${step * 10},10:${step * 200},2:${step * 20_000}`),
      },
      {
        ...row,
        id: type * 100 + 50 + step,
        cost: costs(`1:${step * 188}`),
        reward: costs(`${material}:${step * 50},1110:${step},1102:${step},10:${step * 600}`),
      },
    ];
  });

export const tables: Content['tables'] = {
  reachGift: [
    ...set(1, 1003, [5, 10, 20, 40, 60, 80, 100]),
    ...set(2, 1017, [10, 30, 60, 100, 150, 220, 300]),
    ...set(6, 1014, [2000, 10_000, 30_000, 80_000, 200_000, 500_000, 1_000_000]),
  ],
};

export const texts = {
  k_1593: "{0}达到（<font color='{1}'>{2}</font>/{3}）",
  reachStage: '主线关卡',
  reachRunes: '符文总等级',
  reachGoddesses: '女神总战力',
} as const;

const head = { w: 505, h: 170 };

export const pictures: Content['pictures'] = {
  module_title_99_png: { text: '达标豪礼' },
  dbfl_bg_1_jpg: { ...head, motif: 'war' },
  dbfl_bg_2_jpg: { ...head, motif: 'magic' },
  dbfl_bg_6_jpg: { ...head, motif: 'goddess' },
  dbfl_bg_dbhl_jpg: { ...head, motif: 'gift' },
};

export const openings: Content['openings'] = { ReachGiftView: [2] };
