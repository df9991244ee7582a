import type { Content } from '../Content.ts';
import { tables } from './item.ts';

/** Frames and badges of item cells, whose names the client puts together. */
const frames = Array.from({ length: 7 }, (_, quality) => `color_${quality}_png`);
const badges = ['bq_sp_png', 'zb_icn_star_cheng_png', 'zb_icn_star_hong_png'];
export const pictures: Content['pictures'] = Object.fromEntries(
  [...frames, ...badges].map((name) => [name, {}]),
);

export const texts = {
  k_1538: '代金券',
  k_1605: '需要先学会{0}',
};

const items = tables!.item!;
/** An item as its cell, of which the player wants so many. */
const wanted = (id: number, count: number) => ({
  id,
  type: 2,
  count,
  cfg: items.find((row) => row.id === id),
  showLv: true,
  showName: true,
  showCount: true,
  eff: true,
});

export const openings: Content['openings'] = {
  QuickBuyTipsView: [wanted(1006, 60)],
  ItemRoadTipsView: [wanted(1001, 1)],
  GodItemRoadTipsView: [wanted(1028, 1)],
  QuickItemView: [{ itemId: 1101, lastUseTime: 0 }, 2],
  RecommendEquipView: [{ index: 1, equipId: 200_651, plus: 0, score: 3260 }],
};
