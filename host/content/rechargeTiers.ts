/*
 * Turns short lists of yuan amounts and rewards into numbered tier rows for the recharge offers,
 * and adds their words and pictures. `tiers` parses the rewards and numbers the rows. `group`
 * builds on it for the lists that share the table `rechargeAccumulate` and have to be told apart
 * there. `rebateRewards` is exported as plain strings, unlike the parsed rewards in the tables.
 */
import { costs } from '#core/items/costs';
import type { TierRow } from '#core/pay/tiers';
import { type AccumulateRow, NEW_ROLE_DAYS, NEW_ROLE_GROUP } from '#module/rechargeTiers/tables';
import type { Meaning } from '#art/index';
import type { Content } from '../Content.ts';
import { worthOf } from '../world/worth.ts';

/**
 * `more` holds extra columns for a single tier, such as a second reward or `showRes`.
 */
type Tier = readonly [yuan: number, reward: string, more?: Partial<AccumulateRow>];
/**
 * Ids follow the position in the list, so reordering tiers renumbers them. `more` is spread last
 * and can therefore override the columns before it, even the id.
 */
const tiers = (firstId: number, list: readonly Tier[]): TierRow[] =>
  list.map(([needNumber, reward, more], i) => ({
    id: firstId + i,
    needNumber,
    reward: costs(reward),
    ...more,
  }));
/**
 * Group 2 gets the ids 201 to 205 for its five tiers. A group has room for 99 before it reaches
 * the ids of the next one. `group` is set after the spread, so a tier can't change it.
 */
const group = (id: number, list: readonly Tier[]): AccumulateRow[] =>
  tiers(id * 100 + 1, list).map((tier) => ({ ...tier, group: id }));

/**
 * Has to differ from the other group ids, because the row ids are derived from it.
 */
export const LIMITED_GROUP = 2;
/** The groups of the new limited offer, which take turns. */
export const NEW_LIMITED_GROUPS = [3, 4];

/**
 * Only the tiers of `NEW_ROLE_GROUP` get a `value`, worked out from the parsed `reward`; `reward1`
 * doesn't count towards it. In the new limited groups, `turn` is the index: group 3 has turn 0,
 * hence `showRes` 16 and item 3206, and group 4 has turn 1, hence 12 and 3204.
 */
const rechargeAccumulate = [
  ...group(NEW_ROLE_GROUP, [
    [6, '3304:1,1014:20,1102:2,2:100000', { reward1: costs('3203:1,3207:1,1102:2,2:100000') }],
    [68, '3204:1,3208:1,1005:10,2:300000'],
    [198, '3305:1,1110:5,1009:30,2:800000'],
    [648, '3310:1,1005:8,1038:10,2:2000000'],
  ]).map((tier) => ({ ...tier, value: worthOf(tier.reward) })),
  ...group(LIMITED_GROUP, [
    [30, '1007:20,1003:200,2:100000'],
    [98, '1110:3,1009:10,1102:2,2:200000'],
    [198, '1004:8,1008:15,1103:1,2:400000'],
    [328, '1011:10,1005:3,1103:2,2:800000'],
    [648, '1005:8,1038:10,1103:4,2:1500000'],
  ]),
  ...NEW_LIMITED_GROUPS.flatMap((id, turn) =>
    group(id, [
      [30, '1012:60,1014:20,2:100000', { showRes: turn ? 12 : 16 }],
      [128, '1110:4,1017:100,1102:3,2:300000'],
      [328, '1011:8,1015:10,1103:2,2:600000'],
      [648, `${turn ? 3204 : 3206}:1,3209:1,1005:5,2:1200000`],
    ]),
  ),
];

/**
 * `rechargeDay` and `rechargeCircular` may both count from 1, since they are separate tables. The
 * number of days is a string, like the other values in `common`.
 */
export const tables: Content['tables'] = {
  rechargeAccumulate,
  rechargeDay: tiers(1, [
    [6, '1110:1,1007:10,1003:100,2:50000'],
    [68, '1110:3,1004:3,1102:2,2:200000'],
  ]),
  rechargeCircular: tiers(1, [
    [30, '1008:8,1006:20,2:80000'],
    [98, '1009:12,1110:2,2:200000'],
    [198, '1004:6,1013:2,1102:3'],
    [328, '1005:3,1028:3,1103:2'],
  ]),
  common: [{ id: NEW_ROLE_DAYS, value: '15' }],
};

/** The rebate's rewards for each day with a recharge. */
export const rebateRewards = [
  '1007:10,2:50000',
  '1110:1,1014:10,2:50000',
  '1009:8,1102:1,2:100000',
  '1110:2,1007:20,2:100000',
  '1004:3,1102:2,2:200000',
  '1009:15,1014:30,2:200000',
  '1005:2,1103:1,2:500000',
];

export const texts = {
  k_1103: '前往充值',
  k_1296: "已累计充值：<font color='#fbc653'>{0}钻石</font>",
  k_1601: '剩余时间：{0}',
  k_1602: "今日已充值：<font color='#fbc653'>{0}钻石</font>",
  k_1604: '累充{0}钻石',
  k_1928: '剩余时间：{0}',
  k_2231: "再充值<font color='#fbc653'>{0}</font>即可领取",
} as const;

/**
 * Fixes the third colour at ruby, so a picture names just its glyph and ground. Callers that need
 * a size spread the result and add `w` and `h`.
 */
const icon = (glyph: Meaning[0], ground: Meaning[1]) => ({ shows: [glyph, ground, 'ruby'] as const });
/**
 * Gives several picture names the same words, each with an entry of its own at a height of 30.
 */
const tabWords = (text: string, ...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, { text, h: 30 }]));

export const pictures: Content['pictures'] = {
  flhl_bg01_png: { shows: ['diamond', 'blue', 'azure'] },
  btn_fun_38_png: icon('calendar', 'red'),
  btn_fun_450_png: icon('chest', 'violet'),
  btn_fun_454_png: icon('diamond', 'blue'),
  btn_fun_456_png: icon('gift', 'violet'),
  btn_fun_656_png: icon('bag', 'amber'),
  btn_fun_2004_png: icon('gift', 'blue'),

  jdsc_bg_lchl_jpg: { place: 'temple', veil: 0.4 },
  jdsc_title_lchl_png: { text: '累充豪礼' },
  'jdsc_txt_6yuan*_png': { text: '充值即送' },
  gs_name_s_4_png: { text: '雷音女神' },
  gs_name_s_4_qq_png: { text: '专属时装' },
  jdsc_icn_ns_png: { text: '神话女神' },
  jdsc_icn_star_png: { shows: ['star', 'amber', 'gold'] },
  sc_icn_jg01_png: icon('card', 'blue'),
  sc_icn_jg01_qq_png: { ...icon('gift', 'blue'), w: 84, h: 84 },
  sc_icn_jg02_png: { ...icon('gift', 'violet'), w: 84, h: 84 },
  sc_icn_jg03_png: { ...icon('chest', 'amber'), w: 84, h: 84 },
  sc_icn_jg04_png: { ...icon('crown', 'red'), w: 84, h: 84 },
  'firstrecharge_json.sc_txt_lc_png': { text: '累充', h: 30 },
  sc_txt_y_png: { text: '元', h: 30 },

  xshl_bg_png: { place: 'treasury', veil: 0.4 },
  xshl_title_xshl_png: { text: '限时豪礼' },
  xshl_txt_01_png: { text: '累充赢好礼', h: 48 },

  jrhl_title_jrlc_png: { text: '今日累充' },
  jrhl_xc_01_jpg: { motif: 'gift' },
  jrhl_xc_02_jpg: { motif: 'recharge', w: 500, h: 240 },

  flhl_title_flhl01_png: { text: '福利豪礼' },
  flhl_bg03_jpg: { motif: 'signIn' },
  flhl_bg04_png: { motif: 'recharge' },
  flhl_bg05_png: { motif: 'gift' },
  flhl_icn_ljcz_png: { text: '累计充值', h: 28 },
  flhl_txt_tian_png: { text: '天', h: 30 },
  ...tabWords('限时累充', 'flhl_txt_xflc01_png', 'flhl_txt_xflc_png'),
  ...tabWords('今日豪礼', 'flhl_txt_jrhl01_png', 'flhl_txt_jrhl02_png'),
  ...tabWords('天天返利', 'flhl_txt_ttfl01_png', 'flhl_txt_tthl02_png'),
};

export const openings: Content['openings'] = {
  'RechargeAccumulateView claimed': { steps: ['btn0'] },
  'RechargeAccumulateView last': { steps: ['btn3', 900] },
};
