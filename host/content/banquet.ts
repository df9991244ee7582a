/*
 * Defines the dishes and the four banquets that can be held in a house, with their texts, pictures
 * and sample states. `dishes` comes first, because a banquet takes a run of neighbouring dishes
 * from it by position; `levels` then yields both the `banquetLevel` rows and the pictures of their
 * titles. The sample messages name dishes by id, so those ids have to exist here.
 */
import { BANQUET_RULES, type BanquetLevelRow, type DishRow } from '#module/banquet/tables';
import type { Content, Messages } from '../Content.ts';
import { clock, HOUR, MINUTE } from '../world/clock.ts';

const [EXPERIENCE, MONEY] = [3, 1209];
/** How often a day a player gets something in the houses where banquets are held. */
const REWARDS_A_DAY = 60;
/**
 * A green number for the first value of a text, whatever it counts: points of decoration in
 * k_2020, kinds of dishes in k_2861.
 */
const FOOD = "<font color='#6eb84a'>{0}</font>";

/** The names of the dishes. They have to fit the drawn pictures, which go by number. */
const names = [
  '蜂蜜小包',
  '蘑菇汤面',
  '香草烤鸡',
  '海盐煎鱼',
  '星夜蛋糕',
  '三色团子',
  '晨露花茶',
  '女神仙桃',
];
/**
 * Ids run from 9501 to 9508 in step with picture numbers 1 to 8, so a name inserted in the middle
 * renumbers the dishes after it.
 */
export const dishes = names.map((name, i): DishRow => {
  // Qualities go in pairs: the first two dishes get 2, the last two get 5.
  const quality = 2 + Math.floor(i / 2);
  // `worth` affects the money alone. At quality 3 the host gets 180 and a guest 75, while both get
  // 3 of item 1003.
  const reward = (worth: number) => [
    { key: MONEY, value: worth * quality },
    { key: 1003, value: quality },
  ];
  return {
    id: 9501 + i,
    name,
    quality,
    icon: `thing_dish_${i + 1}`,
    describe: '举办宴会时使用的菜肴，完成小屋任务可以获得',
    hostReward: reward(60),
    guestReward: reward(25),
  };
});

/**
 * `first` and `kinds` cut a run out of `dishes`, counted from 0: the third banquet takes positions
 * 3 to 7, ids 9504 to 9508. Their sum must not pass 8, since `slice` would shorten the run without
 * an error.
 */
const levels: readonly (readonly [name: string, first: number, kinds: number, condition: number])[] = [
  ['温馨小宴', 0, 4, 2],
  ['欢乐聚会', 1, 5, 3],
  ['豪华盛宴', 3, 5, 3],
  ['女神庆典', 4, 4, 4],
];
const banquetLevel = levels.map(([name, first, kinds, condition], i): BanquetLevelRow => {
  const id = i + 1;
  // `time` and `rewardTimes` grow together, with one reward for every ten units of time. The four
  // banquets give 6 + 12 + 18 + 24 = 60 rewards, which is exactly `REWARDS_A_DAY`.
  return {
    id,
    level: id,
    name,
    foodKinds: dishes
      .slice(first, first + kinds)
      .map((dish) => dish.id)
      .join(),
    condition,
    time: id * 60,
    rewardTimes: id * 6,
    reward: [
      { key: EXPERIENCE, value: id * 2000 },
      { key: MONEY, value: id * 20 },
    ],
  };
});

/**
 * `REWARDS_A_DAY` goes into both row 6126 and the rule text, so the limit that players read can't
 * drift from the stored one.
 */
export const tables: Content['tables'] = {
  dish: dishes,
  banquetLevel,
  common: [
    { id: 6123, value: '200' },
    { id: 6124, value: '30' },
    { id: 6125, value: '3' },
    { id: 6126, value: String(REWARDS_A_DAY) },
  ],
  rule: [
    {
      id: BANQUET_RULES,
      moduleId: BANQUET_RULES,
      desc: `1、小屋装饰度达到要求并摆放餐桌后，即可召开宴会。
2、不同等级的宴会需要不同种类的菜肴，菜肴可通过小屋任务获得。
3、召开宴会时可邀请好友作为特邀客人，主人与特邀客人都能获得菜肴奖励。
4、宴会进行期间，小屋内的所有人每隔一段时间都会获得经验与小屋币，每天最多${REWARDS_A_DAY}次。
5、每日可召开的宴会次数有限，次日重置。`,
    },
  ],
};

export const texts = {
  k_1899: '菜肴种类不足，无法召开该宴会',
  k_2020: `再提升装饰度${FOOD}点可放入<font color='#6eb84a'>{1}</font>个菜肴`,
  k_2023: `再提升装饰度${FOOD}点可邀请<font color='#6eb84a'>{1}</font>位客人`,
  k_2024: '宴会时长：{0}分钟',
  k_2028:
    "勇者[<font color='#fce09d'>{0}</font>]邀请你作为特邀客人参加[<font color='#fce09d'>{1}</font>]宴会，快去参加获取奖励吧！",
  k_2029: '你已经在{0}的小屋中了',
  k_2031: '没有可用的菜肴，完成小屋任务可以获得',
  k_2040: '特邀客人的席位已满',
  k_2050: "确定消耗已选的菜肴，召开<font color='#ffd266'>{0}</font>吗？",
  k_2051: '宴会已经结束了',
  k_2055: '{0}秒后可以再次召集客人',
  k_2056: '已向特邀客人发出召集',
  k_2146: '今日召开宴会的次数已用完',
  k_2188: '完成小屋任务获得菜肴',
  k_2189: `小屋装饰度达到${FOOD}并摆放餐桌`,
  k_2190: '邀请好友参加宴会',
  k_2860: '菜肴种类不足，请放入足够的菜肴',
  k_2861: `需要${FOOD}种不同的菜肴`,
  k_2862: '宴会时长：{0}分钟',
  k_2863: '场景奖励',
  k_2864: `可召开${FOOD}次`,
  k_2865: `今日剩余次数：${FOOD}/{1}`,
  banquetLeft: '今日剩余次数：',
  banquetRewardsFull: '今日宴会奖励已达上限',
  banquetDishes: '宴会越盛大，菜肴奖励越丰厚',
  banquetForBoth: '主人与客人参与均有奖励',
  banquetForAll: '宴会持续中，还有全员享受欢聚效果',
  banquetAgain: '宴会中每隔一段时间，小屋内所有人都会获得奖励',
} as const;

/**
 * The banquet icons use dishes 1, 3, 5 and 7, the first of each quality. The `0` before the number
 * is fixed, so the two-digit names hold up to nine banquets.
 */
export const pictures: Content['pictures'] = {
  xw_btn_zkyh_png: { shows: ['dish', 'amber', 'ruby'], w: 92, h: 92 },
  ...Object.fromEntries(
    levels.flatMap(([text], i) => [
      [`xw_txt_0${i + 1}_png`, { text }],
      [`xwhy_txt_0${i + 1}_png`, { text }],
      [`xw_icn_0${i + 1}_png`, { thing: 'dish', number: 1 + i * 2, w: 84, h: 84 }],
    ]),
  ),
  syxw_btn_yhyq_png: { shows: ['dish', 'rose', 'gold'] },
  syxw_icn_qh_png: { shows: ['compass', 'green', 'gold'] },
  xwhy_icn_smlw_png: { shows: ['gift', 'violet', 'gold'] },
  sl_title_homesl_png: { text: '收到礼物' },
  sy_title_sy_png: { text: '伴侣索要' },
  xb_title_gxhd_png: { text: '恭喜获得' },
  xwhy_bg_gnjs_1_png: { place: 'room' },
  xwhy_bg_gnjs_2_png: { place: 'garden' },
  xwhy_bg_gnjs_3_png: { motif: 'gala' },
};

const guests = (count: number) =>
  Array.from({ length: count }, (_, i) => ({
    id: 100 + i,
    name: `贵宾${i + 1}号`,
    head: i + 1,
    headFrame: 0,
  }));
/**
 * A banquet of level 3 with three minutes left. Its dishes lie within the run of that level, 9504
 * to 9508.
 */
const running: Messages = {
  n_9156: {
    playerId: 1,
    banquetLv: 3,
    isInBanquet: 1,
    endTime: clock.now + 3 * MINUTE,
    dish: [9504, 9505, 9506].map((id) => ({ id, count: 1 })),
    invites: guests(2),
    housekeeper: [{ id: 1011 }],
  },
};
/**
 * Lists every dish with a count of 0 instead of leaving the list empty.
 */
const none: Messages = { n_9151: { dish: dishes.map(({ id }) => ({ id, count: 0 })) } };
const invitation = { holderId: 7, holderName: '小小小', banquetLv: 1, endTime: clock.now + HOUR };
/**
 * WedNewFoodInfoView takes a whole row of `banquetLevel`, picked by index: 0 is level 1 and 2 is
 * level 3. `running` serves both as a step after entering the room and as a message given
 * beforehand.
 */
export const openings: Content['openings'] = {
  'wedRoomPanelView banquet': { steps: ['btnEnter', 4000, running, 500] },
  'WedNewDinnerOpenView rewards': { steps: ['list.0.grpLink', 100] },
  'WedNewDinnerOpenView no dishes': { before: none },
  WedNewFoodInfoView: [banquetLevel[0]],
  'WedNewFoodInfoView no dishes': { params: [banquetLevel[2]], before: none },
  'WedNewFoodInfoView guests': { params: [banquetLevel[0]], steps: ['imgAdd'] },
  'WedDinnerLookingView running': { before: running },
  'WedDinnerOpeningView running': { before: running },
  WedDinnerYaoQingView: [invitation],
  'WedExplainView second': { steps: ['grpDots', 200] },
};
