/*
 * Builds the menu table from a compact list in which an entry gives an id, a name, and optionally
 * the conditions for opening and further fields. Conditions are written as a kind and a number,
 * such as "LEVEL:80", with commas between several, as in "LEVEL:80,DAY:7". They are parsed once,
 * when the module loads, so the exported rows already hold them in structured form.
 */
import { type Condition, costs } from '#core/items/costs';
import type { MenuRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';

/**
 * Modules that items, conditions and group buttons lead to, as long as no feature has taken them over: then their
 * rows stand in its own file. The build names a row that stands twice.
 */
const modules: readonly (readonly [id: number, name: string, open?: string, more?: Partial<MenuRow>])[] = [
  // Character and skills
  [7, '转生', 'LEVEL:80'],
  [8, '称号', 'LEVEL:30'],
  [9, '时装', 'LEVEL:35'],
  [16, '爵位', 'LEVEL:45'],
  [18, '羽翼', 'LEVEL:32'],
  [6, '符文', 'LEVEL:60'],
  [13, '圣典', 'LEVEL:70'],
  [64, '天书', 'LEVEL:75'],
  [154, '武器时装', 'LEVEL:40'],
  [155, '幻翼', 'LEVEL:50'],
  [351, '觉醒技能', 'REIN:1'],
  [352, '技能传承', 'REIN:2'],

  // Forging and collections
  [5, '刻印', 'LEVEL:55'],
  [94, '附魔', 'REIN:1'],
  [4, '创世', 'REIN:2'],
  [41, '圣恩', 'REIN:3'],
  [152, '圣衣', 'REIN:3'],
  [401, '传说', 'LEVEL:80'],
  [405, '传说装备', 'LEVEL:80'],
  [58, '装备推荐', 'LEVEL:3'],
  [80, '深渊装备', 'LEVEL:80', { preview: costs<Condition>('LEVEL:60') }],
  [81, '深渊升星', 'REIN:1'],
  [430, '深渊铭文', 'REIN:2'],
  [96, '雷霆装备', 'REIN:4'],
  [76, '图鉴', 'LEVEL:25'],
  [12, '圣物', 'LEVEL:65'],
  [170, '战宠', 'LEVEL:50'],
  [90, '法阵', 'LEVEL:75'],
  [150, '符文合成', 'LEVEL:70', { preview: costs<Condition>('LEVEL:60') }],

  // Goddesses
  [173, '女神契约', 'LEVEL:60'],

  // Plays
  [10, '主线关卡'],
  [32, '日常', 'LEVEL:12'],
  [43, '找回资源', 'LEVEL:30'],
  [46, '挂机', 'PASS:2'],
  [35, '每日副本', 'LEVEL:22'],
  [105, '竞技场', 'LEVEL:28'],
  [106, '野外遭遇', 'LEVEL:34'],
  [108, '符文之塔', 'LEVEL:42'],
  [112, '世界首领', 'LEVEL:48'],
  [115, '深渊首领', 'LEVEL:80'],
  [140, '个人首领', 'LEVEL:36'],
  [139, '悬赏任务', 'LEVEL:75', { taskFunction: '139001,139002' }],
  [304, '跨服首领', 'LEVEL:80,DAY:7'],
  [69, '神恩之路', 'LEVEL:15'],
  [53, '我要变强'],

  // People
  [21, '公会', 'LEVEL:26'],
  [127, '公会任务', 'FLEVEL:1'],
  [128, '公会首领', 'FLEVEL:2'],
  [135, '公会活动', 'FLEVEL:1'],
  [86, '结婚', 'LEVEL:60'],
  [191, '婚礼', 'LEVEL:60'],
  [192, '婚戒', 'LEVEL:60'],
  [195, '求婚', 'LEVEL:60'],
  [1012, '姻缘墙', 'LEVEL:60'],

  // Gifts and shops
  [36, 'VIP特权', '', { areaType: 1, areaList: 10, resIcon: 'main_btn_vip_png' }],
  [40, '充值', '', { areaType: 1, areaList: 20, resIcon: 'main_btn_cz_png' }],
  [42, '每日签到', 'LEVEL:6', { areaType: 1, areaList: 40, resIcon: 'main_btn_mrqd_png' }],
  [44, '登录豪礼', 'LEVEL:8', { areaType: 1, areaList: 50, resIcon: 'main_btn_dlhl_png' }],
  [45, '福利大厅', 'LEVEL:6', { areaType: 1, areaList: 30, resIcon: 'main_btn_jl_png' }],
  [70, '至尊卡', 'LEVEL:10', { areaType: 1, areaList: 60, resIcon: 'main_btn_tqlb_png' }],
  [124, '七日目标', 'LEVEL:10', { areaType: 1, areaList: 70, resIcon: 'main_btn_mb_png' }],
  [24, '商城', 'LEVEL:12', { areaType: 2, areaList: 10, resIcon: 'main_btn_sd_png' }],
  [19, '功能预告', 'LEVEL:2'],
  [9999, '跨服战场', 'REIN:5', { sign: 1 }],
];

/**
 * An entry without conditions gets an empty string by default, so `costs` has a string to parse in
 * either case. Entries that have further fields but no condition write the empty string
 * themselves, because the fourth place can't be reached without the third. `more` is spread last
 * and would win over `id`, `name` or `openParam`; spreading it when undefined adds nothing. Module
 * 80, for example, opens at level 80 and gains a `preview` with level 60.
 */
const menu = modules.map(([id, name, open = '', more]): MenuRow => ({
  id,
  name,
  openParam: costs<Condition>(open),
  ...more,
}));

/**
 * `host/content/novice.ts` adds rows to the same table, so an id used there must not appear in the
 * list above.
 */
export const tables: Content['tables'] = { menu };
