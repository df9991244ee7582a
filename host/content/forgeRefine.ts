/*
 * Builds the refining of equipment parts. The rows of `equipRefine` hold just `$` references, and
 * the formulas in `tables` give the numbers from `REFINE_LEVEL`, so the eight parts share one set
 * of limits and costs. The constants for formula ids tie the two together.
 */
import { Module } from '#core/jumps/modules';
import type { RefineRow } from '#module/forge/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

export const MAGIC_DUST = 1052;
/**
 * The same item id as `CRYSTAL` in `forge.ts`, so masters and refining draw on one material.
 */
export const STAGE_CRYSTAL = 1006;
/**
 * Formula ids, which follow the block that `forge.ts` uses up to 2728; they must not overlap with
 * it.
 */
const [ATTACK, DEFENCE, LIFE, ROLL, STAGE] = [2731, 2732, 2733, 2734, 2735];

/**
 * At a `REFINE_LEVEL` of 3 the limits are ATT 480, DEF 320 and HP 6000; `cost` comes to 5 and
 * `cost1` to 15.
 */
const equipRefine = [1, 2, 3, 4, 5, 6, 7, 8].map((id): RefineRow => ({
  id,
  highestProp: `ATT:$${ATTACK},DEF:$${DEFENCE},HP:$${LIFE}`,
  cost: `${MAGIC_DUST}:$${ROLL}`,
  cost1: `${STAGE_CRYSTAL}:$${STAGE}`,
}));

export const tables = {
  equipRefine,
  formula: [
    { id: ATTACK, expression: '120 * (REFINE_LEVEL + 1)' },
    { id: DEFENCE, expression: '80 * (REFINE_LEVEL + 1)' },
    { id: LIFE, expression: '1500 * (REFINE_LEVEL + 1)' },
    { id: ROLL, expression: '2 + REFINE_LEVEL' },
    { id: STAGE, expression: '5 * REFINE_LEVEL' },
  ],
  item: [
    item(MAGIC_DUST, '附魔石', 'crystal', 4, '为装备部位附魔的材料', {
      access: '60',
      price: [{ key: 1, value: 8 }],
      useMenu: Module.refine,
    }),
  ],
  rule: [
    {
      id: Module.refine,
      moduleId: Module.refine,
      desc: `1、消耗附魔石为部位附魔，三项属性随机<font color='#6eb84a'>提升</font>或<font color='#ff0c0c'>降低</font>。
2、附魔结果可以保留，也可以放弃；放弃不返还材料。
3、三项属性都达到上限后可以突破，突破后上限提高。
4、附魔属于部位，更换装备后依然有效。`,
    },
  ],
} satisfies Content['tables'];

/**
 * `k_1479` writes its own plus sign while `k_1480` has none, so a falling value must bring its
 * minus sign along. The two colours are those that the rule text uses for a rise and a fall.
 */
export const texts = {
  k_1479: "{0} <font color='#6eb84a'>+{1}</font>",
  k_1480: "{0} <font color='#ff0c0c'>{1}</font>",
  k_1485: "<font color='#fce09d'>{0}</font> +{1}",
  k_1486: "<font color='#9cf05a'>{0}</font>/{1}",
  k_1489: "战斗力 <font color='{0}'>{1}</font>",
} as const;

export const pictures: Content['pictures'] = {
  module_title_94_png: { text: '附 魔' },
  btn_fun_94_png: { shows: ['crystal', 'teal', 'teal'] },
  fm_icn_gj_png: { shows: ['sword', 'red', 'ruby'] },
  fm_icn_fy_png: { shows: ['shield', 'blue', 'azure'] },
  fm_icn_sm_png: { shows: ['heart', 'green', 'green'] },
};

export const openings: Content['openings'] = {
  'RefineEquipView rolled': { steps: [1500, 'btnTen', 2000] },
  'RefineEquipView full': { steps: [1500, 'equip2', 600] },
};
