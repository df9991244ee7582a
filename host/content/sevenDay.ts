/*
 * Expands a compact weekly plan into the goal and shop tables of the seven-day event. `plan` lists
 * kinds and target values per day, `kinds` supplies the wording and link for each kind, and
 * `prizes` is dealt out in rotation. The shop rows run over the same plan, so both tables cover
 * the same days. Everything is computed once while the module loads, so the lists must stand above
 * the code that expands them.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { ConfigRows } from '#core/tables/config';
import { SevenDayTaskType as Kind, ShownAs } from '#module/sevenDay/tables';
import type { Content } from '../Content.ts';

/** A goal by its kind: name of the tab, what it says, and the module where it is done. */
const kinds: Readonly<Record<number, readonly [name: string, desc: string, link?: number]>> = {
  [Kind.MAIN_CHAPTER]: ['主线', '通关主线第{0}关', Module.stage],
  [Kind.SOUL_INJECT]: ['精炼', '装备精炼{0}次', Module.soul],
  [Kind.SINGLEBOSS_COUNT]: ['首领', '击败个人Boss{0}次', Module.personalBoss],
  [Kind.GODDESS_LEVEL]: ['女神', '培养女神{0}次', Module.goddess],
  [Kind.WORLDBOSS_COUNT]: ['世界首领', '击败世界Boss{0}次', Module.worldBoss],
  [Kind.GEM]: ['宝石', '镶嵌宝石{0}次', Module.gem],
  [Kind.WING]: ['翅膀', '提升翅膀{0}次', Module.wing],
  [Kind.LADDER]: ['竞技场', '挑战竞技场{0}次', Module.arena],
  [Kind.MEET]: ['野外挑战', '完成野外挑战{0}次', Module.encounter],
  [Kind.RELIC]: ['圣物', '提升圣物{0}次', Module.relic],
  [Kind.RUNE]: ['符文', '提升符文{0}次', Module.rune],
  [Kind.BLESSING]: ['刻印', '装备刻印{0}次', Module.blessing],
  [Kind.ONLINE_TIME]: ['在线', '累计在线{0}分钟'],
  [Kind.EXPERIENCE]: ['试炼', '通关勇者试炼第{0}层', Module.goddessTrial],
  [ShownAs.large]: ['战力', '战力达到{0}', Module.role],
  [ShownAs.once]: ['等级', '角色达到{0}级'],
};

/**
 * The goals of each day: their kind, then the value for each step. The last reward takes 42 of the 44 goals, so a new
 * player has to be able to reach nearly all of them within a week.
 */
const plan: readonly (readonly (readonly [kind: number, ...steps: number[]])[])[] = [
  [
    [Kind.MAIN_CHAPTER, 10, 20, 30],
    [Kind.GODDESS_LEVEL, 5, 10],
    [Kind.ONLINE_TIME, 10, 30],
  ],
  [
    [ShownAs.once, 20, 30, 40],
    [Kind.WING, 3, 6],
    [Kind.SINGLEBOSS_COUNT, 2, 5],
  ],
  [
    [Kind.LADDER, 3, 6],
    [Kind.WORLDBOSS_COUNT, 2, 4],
    [Kind.SOUL_INJECT, 5, 10],
  ],
  [
    [Kind.GEM, 3, 6],
    [Kind.MEET, 2, 5],
    [Kind.EXPERIENCE, 3, 6],
  ],
  [
    [Kind.RELIC, 3, 8],
    [ShownAs.large, 100_000, 150_000],
    [Kind.MAIN_CHAPTER, 50, 80],
  ],
  [
    [Kind.RUNE, 3, 8],
    [Kind.BLESSING, 3, 8],
    [Kind.LADDER, 10, 20],
  ],
  [
    [Kind.ONLINE_TIME, 120, 300],
    // Without stars, the two goddesses of a newcomer can be levelled 38 times.
    [Kind.GODDESS_LEVEL, 20, 30],
    [ShownAs.large, 170_000, 200_000],
  ],
];
/**
 * Picked by the sum of day, place and step, so the steps of one goal get different prizes.
 */
const prizes = [
  '1:20,2:20000',
  '1003:20,1001:5',
  '1006:5,1012:20',
  '1014:5,2:30000',
  '1008:5,1:30',
  '1009:3,1003:30',
  '1102:1,1:50',
];

/**
 * Day, place and step each fill one digit of the id. The second step of the second goal on day 5
 * is 512, and its prize is number (4 + 1 + 1) % 7 = 6, the last one. More than nine steps, or more
 * than ten goals a day, would make ids collide. A kind without a link leaves the field out
 * altogether.
 */
const sevenGoals = plan.flatMap((goals, day) =>
  goals.flatMap(([type, ...steps], place) => {
    // A kind in `plan` needs an entry in `kinds`; without one this line throws while the module
    // loads.
    const [name, desc, link] = kinds[type]!;
    return steps.map((condition1, step): ConfigRows['sevenGoals'] => ({
      id: (day + 1) * 100 + place * 10 + step + 1,
      days: day + 1,
      type,
      name,
      condition1,
      desc: desc.replace('{0}', `<font color='#ffb739'>${condition1}</font>`),
      ...(link && { link }),
      reward: costs(prizes[(day + place + step) % prizes.length]),
    }));
  }),
);

/**
 * Goods, price, former price, discount, limit. The first ones of each day cost gold. The former price is what other
 * shops take.
 */
const goods = [
  ['1003:50', '2:50000', '2:100000', 5, 5],
  ['1006:20', '1:60', '1:200', 3, 3],
  ['1102:2', '1:27', '1:45', 6, 2],
  ['1008:20', '1:160', '1:400', 4, 1],
] as const;
/**
 * `cost` is what the player pays and `price` the former price. The discount is the share still
 * paid, in tenths: 27 of 45 is 6. It is written by hand, so it has to be adjusted with either
 * price. Ids start at 0 within a day: day 1 has 10 to 12.
 */
const sevenGoalsShop = plan.flatMap((_goals, day) =>
  goodsOf(day).map(([item, cost, price, discount, limit], i): ConfigRows['sevenGoalsShop'] => ({
    id: (day + 1) * 10 + i,
    days: day + 1,
    limit,
    cost: costs(cost),
    price: costs(price),
    discount,
    item: costs(item),
  })),
);
/**
 * Being a function declaration, it is hoisted and can be called above while the shop rows are
 * built.
 */
function goodsOf(day: number): readonly (typeof goods)[number][] {
  // `day` counts from 0 here, so days 2, 4 and 6 offer all four goods and the odd days only the
  // first three.
  return day % 2 ? goods : goods.slice(0, 3);
}

/**
 * Thresholds and rewards are paired by position, nine of each, so add to both lists together. The
 * icon names stand in the order of the days, and each needs its `_png` entry in `pictures`.
 */
export const tables: Content['tables'] = {
  sevenGoals,
  sevenGoalsShop,
  sevenGoalsRwd: [3, 6, 10, 15, 20, 25, 30, 36, 42].map((num, i) => ({
    id: i + 1,
    num,
    reward: costs(['1:50', '1102:1', '1008:10', '1:100', '1103:2', '3354:5', '1:200', '3204:1', '3309:1'][i]),
  })),
  sevenGoalsShow: ['zx', 'cb', 'jjc', 'bs', 'sw', 'fw', 'ns'].map((name, i) => ({
    id: i + 1,
    itemIcon: `qrhd_icn_${name}`,
  })),
};

export const texts = { sevenDayShop: '特惠商店' } as const;

/**
 * Both looks of a day carry the same text, which makes 14 pictures. `as const` keeps each pair a
 * tuple of key and picture.
 */
const days = [1, 2, 3, 4, 5, 6, 7].flatMap((day) =>
  [1, 2].map(
    (look) => [`qrhd_txt_d${day}t0${look}_png`, { text: `第${'一二三四五六七'[day - 1]}天` }] as const,
  ),
);
export const pictures: Content['pictures'] = {
  qrhd_bg_01_jpg: { place: 'stars' },
  qrhd_txt_jgjl_png: { text: '七日同行 极光降临' },
  qrhd_icn_zx_png: { shows: ['sword', 'red', 'ruby'] },
  qrhd_icn_cb_png: { shows: ['wings', 'rose', 'rose'] },
  qrhd_icn_jjc_png: { shows: ['trophy', 'amber', 'gold'] },
  qrhd_icn_bs_png: { shows: ['gem', 'blue', 'azure'] },
  qrhd_icn_sw_png: { shows: ['star', 'violet', 'gold'] },
  qrhd_icn_fw_png: { shows: ['rune', 'teal', 'teal'] },
  qrhd_icn_ns_png: { shows: ['heart', 'rose', 'rose'] },
  bq_mrkq_png: { text: '明日开启' },
  ...Object.fromEntries(days),
};

/**
 * The rewards go through `costs` like those of the tables, so the view gets the same form of data.
 */
export const openings: Content['openings'] = {
  SevenDayRewardView: [costs('1:350,1102:1,1103:2,1008:10,3354:5')],
  'SevenDayGoalMainView shop': { steps: ['listBtn.3'] },
  'SevenDayGoalMainView first day': { steps: ['day0'] },
};
