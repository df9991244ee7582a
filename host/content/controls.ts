/*
 * Supplies pictures, texts, property formulas and sample arguments for the small item and goddess
 * dialogs. Properties refer to formulas by id after a dollar sign, so '$81' stands for row 81 of
 * `formula`, and both sides have to keep the same numbers.
 */
import type { Content } from '../Content.ts';
import { tables as itemTables } from './item.ts';

/** Frames and badges of item cells, whose names the client puts together. */
const frames = Array.from({ length: 7 }, (_, quality) => `color_${quality}_png`);
const badges = ['bq_sp_png', 'zb_icn_star_cheng_png', 'zb_icn_star_hong_png'];
/**
 * These names get empty options; the entries only make the names known.
 */
export const pictures: Content['pictures'] = Object.fromEntries(
  [...frames, ...badges].map((name) => [name, {}]),
);

export const texts = {
  k_1538: '代金券',
  k_1605: '需要先学会{0}',
} as const;

/**
 * The four goddess qualities share the same formulas. Level 10 with 2 stars gives 180 + 300 attack
 * and 2,200 + 4,800 health.
 */
export const tables: Content['tables'] = {
  sysMSG: [
    {
      id: 66_000,
      type: 0,
      des: "女神的属性由<font color='#ffb739'>等级、星级、饰品、塔罗、时装</font>与自身的基础属性组成，只列出已生效的部分。",
    },
  ],
  formula: [
    { id: 81, expression: 'GODDESS_LEVEL * 18' },
    { id: 82, expression: 'GODDESS_LEVEL * 220' },
    { id: 83, expression: 'GODDESS_STAR * 150' },
    { id: 84, expression: 'GODDESS_STAR * 2400' },
    { id: 85, expression: 'TAROT_LV * 130' },
    { id: 86, expression: 'TAROT_LV * 2900' },
  ],
  goddessBattleProp: [3, 4, 5, 6].map((id) => ({
    id,
    propLevel: 'ATT:$81,HP:$82',
    propStar: 'ATT:$83,HP:$84',
  })),
};

/**
 * Read once, on loading, so the item table must exist by then. An id that isn't in it leaves `cfg`
 * undefined in `wanted`.
 */
const items = itemTables!.item!;
/** An item in the form that cells take, with the number of pieces that the player has selected. */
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

/**
 * At its top level of 20 the two formulas give 2,600 attack and 58,000 health.
 */
const tarot = {
  name: '命运之轮',
  quality: 5,
  icon: 'itemIcon_61',
  prop: 'ATT:$85,HP:$86',
  maxLevel: 20,
  type: 1,
};

/**
 * The tarot entry starts from an ordinary item and then replaces id, type and `cfg`. The spread
 * has to come first, or the item's values would win.
 */
export const openings: Content['openings'] = {
  GodTarotTipsView: [{ ...wanted(1001, 1), id: 1, type: 106, com: 9, cfg: { id: 1, ...tarot } }],
  GodCallRatePreView: [1281],
  GodPropDetailView: [0, 1],
  GodPropInfoView: [1],
  QuickBuyTipsView: [wanted(1006, 60)],
  ItemRoadTipsView: [wanted(1001, 1)],
  GodItemRoadTipsView: [wanted(1028, 1)],
  QuickItemView: [{ itemId: 1101, lastUseTime: 0 }, 2],
  RecommendEquipView: [{ index: 1, equipId: 200_651, plus: 0, score: 3260 }],
};
