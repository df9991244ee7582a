/*
 * Supplies the tables, rules, texts, pictures and ready-made views for legendary and red
 * equipment. Suits and red parts are derived from short lists by position, so the order of an
 * entry decides its id and, for suits, also its figures and attributes.
 */
import { Module } from '#core/jumps/modules';
import type { RedPartRow, SuitRow } from '#module/legend/tables';
import type { Content } from '../Content.ts';

/** Added to a figure's number, this gives the larger version that screens show. The map shows the small one. */
const LARGE = 10_000;
const WEAPONS = 2000;

/** A row for each tier of equipment from the third on, with the figures of that tier. */
const equipcoordinates = (
  [
    [40, '银月'],
    [60, '曙光'],
    [80, '龙心'],
    [1000, '圣辉'],
    [2000, '星穹'],
  ] as const
).map(([lv, name], at): SuitRow => {
  // The first tier gets id 1 and figure 3, the fifth id 5 and figure 7. Attributes grow with the
  // id, while pictures follow the figure: the first tier has HP:2000, `res` 2003,3 and `showui`
  // 12003,10003, each with the weapon before the body.
  const [id, body] = [at + 1, at + 3];
  return {
    id,
    lv,
    name: `${name}套装`,
    icon: `thing_fashion_${body}`,
    prop: `HP:${2000 * id}`,
    prop1: `DEF:${150 * id},HP:${1000 * id}`,
    prop2: `ATT:${300 * id},DEF:${100 * id}`,
    res: `${WEAPONS + body},${body}`,
    showui: `${LARGE + WEAPONS + body},${LARGE + body}`,
  };
});

/**
 * Parts 1 and 2 have level 0, which fits the rule below that weapon and armour can be composed
 * directly. The others open with the level, from 70 for part 3.
 */
const redEquipPart = [0, 0, 70, 80, 90, 1000, 1050, 2000].map((level, at): RedPartRow => ({
  id: at + 1,
  level,
  access: Module.abyssBoss,
}));

/**
 * `satisfies` checks the rows but keeps their own type, so importers know that these three tables
 * are there.
 */
export const tables = {
  equipcoordinates,
  redEquipPart,
  rule: [
    {
      id: Module.forge,
      moduleId: Module.forge,
      desc: `1、消耗<font color='#f65c20'>传说精华</font>打造橙色装备，打造的装备更强时自动穿戴，否则放入背包。
2、已穿戴的橙色装备可以升级，只需补足两阶之间的差额。
3、分解橙色装备返还全部传说精华。
4、穿戴橙色装备可以激活传说套装。`,
    },
    {
      id: Module.redForge,
      moduleId: Module.redForge,
      desc: `1、红色装备单独穿戴，属性与普通装备叠加。
2、武器与铠甲可直接用<font color='#ff0c0c'>神话精华</font>合成；其他部位随等级开启，获得过一次后才能合成。
3、已穿戴的红色装备可以升级，只需补足两阶之间的差额。
4、红色武器与铠甲可以幻化为角色的外观。`,
    },
  ],
} satisfies Content['tables'];

export const texts = {
  k_2274: '打造',
  k_2447: '主角穿戴',
  k_2448: '炽焰',
  k_2450: '曦光',
  k_2506: '件',
  k_2507: "穿戴<font color='#ffb739'>{0}</font>及以上的橙装可激活部件",
  k_2631: '分解',
  legendLevelLow: '角色达到{0}后才能穿戴',
  legendIntoBag: '身上的装备评分更高，新装备已放入背包',
  legendWearWeaker: '这件装备的评分低于身上的装备，仍要穿戴吗？',
  legendPreview: '预览',
  legendActivate: '激活',
  legendGoForge: '前往打造',
  legendSuitActive: '已激活',
} as const;

export const pictures: Content['pictures'] = {
  cs_bg_treasury_jpg: { place: 'treasury', veil: 0.62 },
  dz_bg_cjys_jpg: { place: 'autumn', veil: 0.2, w: 526, h: 380 },
  zb_bg_cjys_jpg: { place: 'ember', veil: 0.2, w: 526, h: 380 },
  module_title_405_png: { text: '传说装备' },
  module_title_401_png: { text: '传 说' },
  module_title_4_png: { text: '创 世' },
  zb_title_csfj_png: { text: '橙装分解' },
  zb_title_csfj02_png: { text: '红装分解' },
  cs_txt_yjh_png: { text: '已激活' },
  btn_fun_401_png: { shows: ['helmet', 'amber', 'amber'] },
  btn_fun_4_png: { shows: ['sword', 'red', 'ruby'] },
  zb_cs_btn_zbfj_png: { w: 70, h: 70, shows: ['anvil', 'amber', 'azure'] },
  zb_btn_yl_png: { w: 70, h: 70, shows: ['dress', 'blue', 'azure'] },
  cshc_icn_chui_png: { shows: ['hammer', 'amber', 'gold'] },
};

/**
 * RedEquipTipView is opened either with a suit's id or with a weapon and a garment. 1004 is the
 * essence that `item.ts` describes as gained by taking orange equipment apart.
 */
export const openings: Content['openings'] = {
  LegendSuccView: [0, 200_351],
  RedEquipTipView: [{ suitId: 3 }],
  'RedEquipTipView red': { params: [{ weaponId: 200_561, clothId: 200_562 }], steps: [700] },
  ResolveEquipView: [5, 1004],
  'ResolveEquipView worn': { steps: ['boxCheck'] },
  'LegendView forging': { steps: ['equip2'] },
  'LegendView clone': { params: [2, 60] },
  'RedLegendView missing': { steps: ['equip5'] },
  'OrangeSuitView active': { steps: ['lstSuit.0'] },
};
