/*
 * Builds the rows that fill the welfare screens, with the texts, pictures and starting states
 * those screens are shown with. Short strings such as '1:100,1003:50' are turned into rewards by
 * `costs`, mostly through `row`, and the groups are then joined into one welfare table. Each group
 * has its own range of ids, from 36, 101, 201, 301 and 401, so the ranges must not grow into one
 * another. The starting states are built last, because they read finished rows and repeat some ids
 * as plain numbers.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { ConfigRows } from '#core/tables/config';
import { MAKE_UP_COST, type WelfareRow, welfType } from '#module/welfare/tables';
import type { Content } from '../Content.ts';
import { STAR_DUST } from './constellation.ts';
import { MONEY as HOUSE_MONEY, SNACK } from './house.ts';
import { TAROT_DUST, tarotId } from './tarot.ts';
import { CHARGE, CRYSTAL } from './thunder.ts';

/** Messages that refuse a gift code. */
export const CodeRefusal = { unknown: 161, used: 162 } as const;

/**
 * The gifts by their codes, which players share on the comment wall beside the input. Each player can redeem each code
 * once. Capitals don't matter.
 */
export const GIFT_CODES: Readonly<Record<string, string>> = {
  VIP666: '1:666,1003:66',
  VIP888: '1:888,1102:2',
  MOON: '1014:20,1008:10',
};

/**
 * The union of the values in `welfType`, so that `row` accepts no other number as a type.
 */
type Kind = (typeof welfType)[keyof typeof welfType];
const row = (
  id: number,
  type: Kind,
  condition: number,
  reward: string,
  more: Partial<WelfareRow> = {},
): WelfareRow => ({ id, type, condition, reward: costs(reward), ...more });

/** Rewards of the sign-in days. They repeat every five days, in larger amounts every ten. */
const dailyGoods = ['2:20000', '1003:20', '1:30', '1006:5', '1012:20'] as const;
/**
 * Days 1 to 30 get the ids 101 to 130. `dailyGoods` has five entries, so day 12 (i = 11) takes the
 * second, '1003:20', and doubles its count to '1003:40'.
 */
const signIn = Array.from({ length: 30 }, (_, i) => {
  const [id, count] = dailyGoods[i % dailyGoods.length]!.split(':').map(Number) as [number, number];
  // Every tenth day gives item 1102 in place of the day's usual goods: one on day 10, two on day
  // 20, three on day 30.
  const reward = (i + 1) % 10 ? `${id}:${count * (1 + Math.floor(i / 10))}` : `1102:${(i + 1) / 10}`;
  // The middle day of every three has a VIP level, which runs from 1 to 6 and starts again: day 2
  // has 1, day 5 has 2, day 17 has 6 and day 20 has 1. The other days have 0.
  return row(101 + i, welfType.WelfDaily, i + 1, reward, {
    vipLv: i % 3 === 1 ? 1 + (Math.floor(i / 3) % 6) : 0,
  });
});
/**
 * Rewards and conditions are matched by position, so both lists must keep the same length. The `!`
 * would hide a condition that is left out.
 */
const boxes = ['1:100', '1008:10', '1:200', '1103:2', '3354:5'].map((reward, i) =>
  row(201 + i, welfType.WelfDailyBox, [5, 10, 15, 20, 28][i]!, reward),
);
const online = [
  '2:30000,1003:10',
  '1001:5,1003:20',
  '1:30,1006:5',
  '1002:3,1012:20',
  '1:50,1102:1',
  '1:100,1103:1',
].map((reward, i) => row(301 + i, welfType.Online, [5, 15, 30, 60, 90, 120][i]!, reward));

/** The first round wins a weapon on the second day and a goddess on the third, the second round another outfit. */
const loginGoods: readonly (readonly [reward: string, picture: string])[] = [
  ['1:100,1003:50', 'dlhl_icn_zs'],
  ['3208:1,1:50', '3208:dlhl_icn_wq'],
  ['3302:1,1014:10', '3302:godHead_2'],
  ['1008:20,2:50000', 'dlhl_icn_jh'],
  ['1102:2,1006:10', 'dlhl_icn_bx'],
  ['1103:2,1:100', 'dlhl_icn_bx'],
  ['3203:1,3207:1', ''],
  ['1:150,1003:80', 'dlhl_icn_zs'],
  ['1102:3,1006:10', 'dlhl_icn_bx'],
  ['1008:30,1014:20', 'dlhl_icn_jh'],
  ['1009:15,2:80000', 'dlhl_icn_bs'],
  ['1103:2,1002:10', 'dlhl_icn_bx'],
  ['1:300,1012:50', 'dlhl_icn_zs'],
  ['3204:1,3209:1', ''],
];
/**
 * The login rows take the ids 36 to 49. `openings` names 36 and 37 directly, so it has to change
 * along with this number.
 */
const FIRST_LOGIN_DAY = 36;
/**
 * The condition starts again at 1 in the second round: the eighth entry has id 43 and condition 1,
 * like id 36. A day alone therefore doesn't identify a row, but its id does.
 */
const loginDays = loginGoods.map(([reward, showImage], i) =>
  row(FIRST_LOGIN_DAY + i, welfType.LoginDay, (i % 7) + 1, reward, { showImage }),
);
const week = [
  '1:30,2:20000',
  '1003:30,1001:5',
  '1006:8,1012:20',
  '1:50,1014:5',
  '1008:10,1002:3',
  '1102:1,1009:5',
  '1:100,1103:1',
].map((reward, i) => row(401 + i, welfType.WeekDay, i + 1, reward));

/**
 * The third column ends up in the field `rewards` and the fourth in `reward`, which are easily
 * swapped. Each picture code also needs its `fldt_bg_yg_…_jpg` entry in `pictures`.
 */
const previews: readonly (readonly [moduleId: number, picture: string, rewards: string, gift: string])[] = [
  [Module.wing, 'yb', '3101:1,1007:1', '1:20,1003:20'],
  [Module.ring, 'mj', '1011:1', '1:30,1011:1'],
  [Module.relic, 'sw', '1010:1', '1:40,1010:2'],
  [Module.tarot, 'tl', `${tarotId(1, 1, 2)}:1,${TAROT_DUST}:1`, '1:50'],
  [Module.house, 'jy', `${HOUSE_MONEY}:1,${SNACK}:1`, '1:60,1102:1'],
  [Module.constellation, 'xz', `${STAR_DUST}:1`, '1:100,1003:100'],
  [Module.crossBoss, 'zc', `${CRYSTAL}:1,${CHARGE}:1`, '1:200'],
];
/**
 * Ids come from the position, so an entry inserted in the middle renumbers all that follow.
 */
const welfarePreview = previews.map(
  ([moduleId, picture, rewards, reward], i): ConfigRows['welfarePreview'] => ({
    id: i + 1,
    moduleId,
    switch: 1,
    bg: `fldt_bg_yg_${picture}`,
    rewards: costs(rewards),
    reward: costs(reward),
  }),
);

/**
 * The sign-in rows have to stay first in `welfare`, because `signDay` picks its row by index.
 */
export const tables: Content['tables'] = {
  welfare: [...signIn, ...boxes, ...online, ...loginDays, ...week],
  welfarePreview,
  common: [{ id: MAKE_UP_COST, value: '1:50' }],
  sysMSG: [
    { id: CodeRefusal.unknown, type: 6, des: '激活码不存在' },
    { id: CodeRefusal.used, type: 6, des: '您已经使用过该激活码' },
  ],
};

export const texts = {
  k_188: "是否花费<font color='#ffd266'>{0}钻石</font>进行补签?",
  k_1197: "提升到<font color='#ffd266'>VIP{0}</font>可领取双倍奖励，是否前往提升？",
  k_1198: '双倍',
  k_1199: '满',
  k_1512: '暂无新功能预告',
  welfareSignIn: '每日签到',
  welfareOnline: "在线满<font color='#ffb739'>{0}</font>分钟",
  welfareMissed: '已错过',
} as const;

/**
 * Takes 1 to 7, and day(3) gives '第三天'. Any other number finds no character and would put the word
 * "undefined" into the text.
 */
const day = (number: number): string => `第${'一二三四五六七'[number - 1]}天`;
/**
 * Differs from `day` in its last character: 7 is Sunday, written 日 and not 七.
 */
const weekday = (number: number): string => `周${'一二三四五六日'[number - 1]}`;
const numbers = [1, 2, 3, 4, 5, 6, 7];

const serviceFrame = { place: 'stars', framed: true } as const;

/**
 * `satisfies` checks the entries without widening the type of the object. The endings `_png` and
 * `_jpg` belong to the keys.
 */
export const pictures = {
  fldt_txt_fldt_png: { text: '福利大厅' },
  fldt_btn_mrqd_png: { shows: ['calendar', 'amber', 'gold'] },
  fldt_btn_nsqf_png: { shows: ['heart', 'rose', 'rose'] },
  fldt_btn_gnyg_png: { shows: ['star', 'violet', 'gold'] },
  fldt_btn_jhm_png: { shows: ['ticket', 'teal', 'teal'] },
  kf_btn_vipkf_png: { shows: ['crown', 'amber', 'gold'] },
  fldt_btn_dy_png: { shows: ['letter', 'blue', 'azure'] },
  fldt_btn_tjzm_png: { shows: ['gift', 'red', 'ruby'] },
  fldt_bg_mrqd_jpg: { place: 'garden', veil: 0.4 },
  fldt_bg_cbwyg_jpg: { place: 'stars' },
  fldt_bg_yg_yb_jpg: { place: 'meadow' },
  fldt_bg_yg_mj_jpg: { place: 'temple' },
  fldt_bg_yg_sw_jpg: { place: 'treasury' },
  fldt_bg_yg_tl_jpg: { place: 'library' },
  fldt_bg_yg_jy_jpg: { place: 'room' },
  fldt_bg_yg_xz_jpg: { place: 'stars' },
  fldt_bg_yg_zc_jpg: { place: 'battlefield' },
  fldt_txt_jjkq_png: { text: '即将开启' },
  fldt_icn_lb_png: { shows: ['gift', 'red', 'gold'] },
  fldt_bg_jhm_jpg: { place: 'library', veil: 0.3 },
  fldt_bg_dy_jpg: { place: 'stars', veil: 0.3 },
  fldt_bg_tjzm_jpg: { place: 'garden', veil: 0.4 },
  fldt_bq_bq_png: { text: '补签' },
  kf_bg_sbbf_png: serviceFrame,
  kf_bg_oppo_sbbf_png: serviceFrame,
  // The page's settings name this picture by an address with a hash, so only a pattern finds it.
  'kefu_1*_png': { ...serviceFrame, w: 340, h: 380 },
  dlhl_icn_wq_png: { shows: ['sword', 'violet', 'violet'] },
  dlhl_icn_jh_png: { shows: ['orb', 'violet', 'violet'] },
  kf_ewm_01_jpg: { w: 260, h: 260 },
  kf_bg_01_jpg: { place: 'throne', veil: 0.4 },
  kf_bg_zsfw_png: { text: 'VIP专属客服' },
  kf_txt_ms_png: { text: '扫码添加专属客服，一对一解答' },
  dlhl_bg_01_1_jpg: { motif: 'signIn', w: 640, h: 980 },
  dlhl_bg_01_jpg: { place: 'garden' },
  dlhl_bg_mr_jpg: { place: 'stars', w: 560, h: 800 },
  dlhl_gg_01_png: { text: '登录第三天 女神相伴' },
  dlhl_gg_02_png: { text: '登录第二天 绝世神兵' },
  ...Object.fromEntries(numbers.map((number) => [`dlhl_txt_d${number}_png`, { text: day(number) }])),
  xsdl_bg_01_jpg: { place: 'treasury', veil: 0.3 },
  ...Object.fromEntries(numbers.map((number) => [`xsdl_txt_xq${number}_png`, { text: weekday(number) }])),
} satisfies Content['pictures'];

/**
 * The row of day 2, id 102. It is the first with a VIP level other than 0.
 */
const signDay = tables.welfare![1]!;
/**
 * `rewardedIds` holds ids of login rows, not days: [36] means that the first day's reward has been
 * taken.
 */
const loginScene = (onlineDay: number, rewardedIds: number[]) => ({
  before: {
    n_4301: { onlineDay, surOnlineTime: 0, claimedIds: [] },
    n_4305: { rewardedIds, rewardDay7OnlineDay: 0, bonus: null },
  },
});
const noJobStage = { reinStage: 0, reinPoint: 0, times: 0, aItemUseTimes: 0, bItemUseTimes: 0, doneTask: 0 };
/**
 * Both gift views show the reward of the day to come. On day 1 with row 36 taken, that is row 37
 * with the weapon 3208; on day 2 with 36 and 37 taken, it is row 38 with the goddess 3302.
 */
export const openings: Content['openings'] = {
  WelfareDailySignPromptView: [signDay],
  WelfareDaiyTipView: ['累计签到奖励', boxes.map(({ reward }) => reward[0])],
  'FourteenLoginView first round': loginScene(2, [36]),
  'TomorrowGiftView weapon': loginScene(1, [36]),
  'TomorrowGiftView goddess': loginScene(2, [36, 37]),
  'WelfareView next feature': {
    before: { n_5301: { info: noJobStage }, n_1021: { level: 60 } },
    steps: ['listBtn.2'],
  },
  'QQSaveDesktopView claimed': { before: { n_8301: { infos: [{ id: 11_012, status: 2 }] } } },
};
