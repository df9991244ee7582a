/*
 * Expands two compact lists, one of secret realms and one of explorer levels, into the table rows
 * of goddess travel, and adds the menu entry, the points item, the shop shelf and the rules. A
 * row's id is its place in its list plus one, and the pictures are numbered in the same way, so
 * the order of a list ties its rows to their pictures. Prices and rewards stay as short `id:count`
 * strings in the lists and pass through `costs` when the rows are built. `Module.goddessTravel`
 * links the menu entry, the rules, the item's access and the title pictures.
 */
import { Module } from '#core/jumps/modules';
import { type Condition, costs } from '#core/items/costs';
import {
  type GoddessTravelLevelRow,
  type GoddessTravelRow,
  REALM_POINTS,
} from '#module/goddessTravel/tables';
import { Shop } from '#module/shop/tables';
import type { Content } from '../Content.ts';
import { item, rewardRecord } from './item.ts';
import { shelf } from './shop.ts';

/**
 * A secret realm. `coins` is the price of a journey. `gives` has its coins and experience, its other rewards, and the
 * rare ones.
 */
type Realm = Omit<GoddessTravelRow, 'id' | 'cost' | 'money' | 'reward' | 'rare' | 'points'> & {
  /**
   * A bare amount, which becomes the string `2:5000` for the first realm: the price is paid in
   * item 2, the same item with which the realm's `money` string begins.
   */
  coins: number;
  /**
   * The order counts, because the rows below take the three strings by position. All are plain
   * strings, so the compiler would not notice two of them swapped.
   */
  gives: readonly [money: string, reward: string, rare: string];
};
// oxfmt-ignore
const realms: readonly Realm[] = [
  { name: '晨雾林地', level: 1, power: 1000, hours: 2, coins: 5000, chance: 15, x: 40, y: 880, gives: ['2:30000,3:4000', '1014:10', '3343:1,3353:1'] },
  { name: '月影湖心', level: 2, power: 10_000, hours: 3, coins: 10_000, chance: 18, x: 390, y: 860, gives: ['2:60000,3:9000', '1014:20', '3343:2,3353:1'] },
  { name: '永冻冰原', level: 3, power: 15_000, hours: 4, coins: 20_000, chance: 20, x: 210, y: 690, gives: ['2:110000,3:18000', '1008:10', '3344:2,3354:1'] },
  { name: '星落遗迹', level: 5, power: 22_000, hours: 6, coins: 40_000, chance: 24, x: 400, y: 520, gives: ['2:210000,3:40000', '1008:20', '3344:4,3354:2'] },
  { name: '熔火裂谷', level: 7, power: 30_000, hours: 8, coins: 60_000, chance: 28, x: 50, y: 480, gives: ['2:340000,3:75000', '1006:20', '3345:4,3355:2'] },
  { name: '天穹神殿', level: 9, power: 40_000, hours: 12, coins: 100_000, chance: 35, x: 270, y: 310, gives: ['2:600000,3:150000', '1006:40', '3346:4,3356:2'] },
];
/**
 * One building for each realm, in the order of `realms`. `pictures` numbers this list by itself,
 * so a seventh realm without a seventh building would have no `goddessTravel_realm_7_png`.
 */
const buildings = ['tree', 'island', 'mine', 'portal', 'lair', 'temple'] as const;
/**
 * The rate is the same in every realm, so only the length of a journey decides its points: 20 for
 * the 2 hours of the first realm, 120 for the 12 hours of the last.
 */
const POINTS_PER_HOUR = 10;
/**
 * `coins` and `gives` are taken out before the spread, so they do not end up in the row, and the
 * parsed fields replace them. The third realm gets id 3, a cost of `2:20000` and 40 points.
 */
const goddessTravel = realms.map(
  ({ coins, gives: [money, reward, rare], ...realm }, i): GoddessTravelRow => ({
    ...realm,
    id: i + 1,
    cost: costs(`2:${coins}`),
    money: costs(money),
    reward: costs(reward),
    rare: costs(rare),
    points: POINTS_PER_HOUR * realm.hours,
  }),
);

/**
 * For each level of a travelling goddess: the hours of travel and the power that it needs, then her bonuses to coins,
 * other rewards, rare ones and speed. Each level raises one bonus.
 */
// oxfmt-ignore
const levels: readonly (readonly [hours: number, power: number, money: number, reward: number, rare: number, time: number, title: string])[] = [
  [0, 0, 0, 0, 0, 0, '初涉秘境'],
  [4, 8000, 10, 0, 0, 0, '林间旅人'],
  [12, 12_000, 10, 10, 0, 0, '月下行者'],
  [30, 16_000, 10, 10, 20, 0, '寻宝能手'],
  [60, 20_000, 10, 10, 20, 5, '疾风信使'],
  [100, 25_000, 25, 10, 20, 5, '遗迹学者'],
  [160, 30_000, 25, 25, 20, 5, '冰原先驱'],
  [240, 35_000, 25, 25, 50, 5, '裂谷征服者'],
  [340, 40_000, 25, 25, 50, 10, '秘境向导'],
  [480, 48_000, 50, 25, 50, 10, '天穹探险家'],
];
/**
 * The level rows and `pictures` both build the name here, so that they agree. Multiplying by 100
 * keeps two digits for the level: the name for level 7 ends in 07, and level 100 would run into
 * the numbers of the next module.
 */
const titlePicture = (level: number): string => `title_${Module.goddessTravel * 100 + level}_png`;
/**
 * The title is not unpacked, since a row holds only the name of its picture, and `pictures` puts
 * the text into it. The bonuses are the totals reached at a level, not steps to add up: at level 6
 * the bonus to coins goes from 10 to 25, not to 35. Level 1 needs nothing and gives nothing.
 */
const goddessTravelLevel = levels.map(
  ([hours, power, money, reward, rare, time], i): GoddessTravelLevelRow => ({
    id: i + 1,
    hours,
    power,
    money,
    reward,
    rare,
    time,
    titlePicture: titlePicture(i + 1),
  }),
);

/**
 * `dealType` separates the two kinds of limit, 1 here and 2 in `weekly`; the object goes to
 * `shelf` unchanged as the third part of an entry.
 */
const daily = (limit: number) => ({ dealType: 1, limit });
const weekly = (limit: number) => ({ dealType: 2, limit });

/**
 * `satisfies` checks the shape but keeps the exact inferred type, which an annotation would widen.
 * The shelf lists its prices as bare numbers, and the `map` joins each to REALM_POINTS, so all
 * goods are paid for with the same item. Buying `3343:1` up to its limit of 20 at 50 each takes
 * 1000 points, which is 100 hours of travel.
 */
export const tables = {
  goddessTravel,
  goddessTravelLevel,
  menu: [{ id: Module.goddessTravel, name: '秘境探险', openParam: costs<Condition>('LEVEL:21') }],
  item: [
    item(REALM_POINTS, '秘境点数', 'gem', 4, '女神探索秘境获得，可在秘境商店兑换道具', {
      itemType: 1,
      icon: 'xicn_mjds_01',
      access: String(Module.goddessTravel),
    }),
  ],
  shop: shelf(
    Shop.secret,
    (
      [
        ['1014:10', 20, daily(10)],
        ['1008:5', 30, daily(10)],
        ['1006:10', 40, daily(5)],
        ['3343:1', 50, weekly(20)],
        ['3344:1', 80, weekly(15)],
        ['3345:1', 120, weekly(10)],
        ['3354:1', 160, weekly(10)],
        ['3355:1', 240, weekly(5)],
        ['3356:1', 400, weekly(3)],
      ] as const
    ).map(([goods, price, limit]) => [goods, `${REALM_POINTS}:${price}`, limit] as const),
  ),
  rule: [
    {
      id: Module.goddessTravel,
      moduleId: Module.goddessTravel,
      desc: `1、派遣女神前往秘境探险，每个秘境同一时间只能有一位女神。
2、探险需要<font color='#fce09d'>探险等级</font>与<font color='#fce09d'>战力</font>，出战中的女神也可以探险；驻守领地、执行家园任务或采摘花朵的女神无法出发。
3、女神归来后，奖励保存在<font color='#fce09d'>秘境收益</font>中，离线期间探险照常进行。
4、标有“极品”的奖励有几率额外获得其中一种。
5、累计探险时长与女神战力达到要求后，可提升探险等级，获得更多收益。
6、加速归来的探险同样计入探险时长。`,
    },
  ],
} satisfies Content['tables'];

/**
 * goddessTravelBusy sets {0} and {1} side by side with nothing between them, so the two values
 * have to read as one phrase.
 */
export const texts = {
  goddessTravelAway: '探险中',
  goddessTravelBusy: '{0}{1}，暂时无法出发',
  goddessTravelChoose: '请先选择派遣的女神',
  goddessTravelCount: "派遣中 <font color='#feb739'>{0}/{1}</font>",
  goddessTravelEnd: "探险结束时间 <font color='#feb739'>{0}</font>",
  goddessTravelEndWait: "是否花费<font color='#ffd266'>{0}钻石</font>，让{1}立即结束探险？",
  goddessTravelHint: '女神探险等级越高，收益越大',
  goddessTravelHighest: '探险等级已达到最高',
  goddessTravelHours: '{0}小时',
  goddessTravelInGarden: '采摘中',
  goddessTravelInManor: '驻守中',
  goddessTravelLevel: 'Lv.{0}',
  goddessTravelLevelOf: '探险等级 ',
  goddessTravelNeeds: "需探险等级<font color='#feb739'>{0}</font>",
  goddessTravelNeedsPower: "需战力<font color='#feb739'>{0}</font>",
  goddessTravelNoBonus: '暂无加成',
  goddessTravelOnTask: '任务中',
  goddessTravelRaise: '提升等级',
  goddessTravelTime: '{0}小时{1}分',
  goddessTravelToRaise: '前往提升',
} as const;

/**
 * The last entry skips the six numbers of a level by position to reach its title, so a new column
 * in `levels` needs another comma here. The six places of `nscz_bg_*_jpg` follow the order of the
 * realms.
 */
export const pictures: Content['pictures'] = {
  [`module_title_${Module.goddessTravel}_png`]: { text: '秘境探险' },
  [`btn_fun_${Module.goddessTravel}_png`]: { shows: ['compass', 'violet', 'gold'] },
  nscz_title_nscz_png: { text: '女神出征' },
  // One for each realm.
  'nscz_bg_*_jpg': {
    place: ['grove', 'moon', 'snow', 'stars', 'ember', 'holyLand'],
    veil: 0.3,
    w: 506,
    h: 270,
  },
  xicn_mjds_01_png: { shows: ['gem', 'blue', 'violet'] },
  hc_bg_02_jpg: { place: 'realm' },
  nscz_txt_sytj_png: { text: '收益加成' },
  nsmj_icn_dj_png: { shows: ['star', 'violet', 'gold'] },
  nsmj_txt_yymjds_png: { text: '拥有秘境点数' },
  goddessTravel_btn_info_png: { shows: ['compass', 'blue', 'gold'] },
  goddessTravel_btn_income_png: { shows: ['chest', 'amber', 'gold'] },
  goddessTravel_btn_levels_png: { shows: ['star', 'violet', 'gold'] },
  goddessTravel_btn_shop_png: { shows: ['bag', 'teal', 'azure'] },
  goddessTravel_btn_log_png: { shows: ['book', 'red', 'gold'] },
  goddessTravel_btn_tip_png: { shows: ['compass', 'violet', 'gold'] },
  goddessTravel_bq_rare_png: { text: '极品' },
  ...Object.fromEntries(buildings.map((building, i) => [`goddessTravel_realm_${i + 1}_png`, { building }])),
  ...Object.fromEntries(levels.map(([, , , , , , text], i) => [titlePicture(i + 1), { text }])),
};

/**
 * Three openings share this update. Two send it as it is; the one with much income spreads the
 * inner object and replaces only `income`, so journeys and explorers stay null there too.
 */
const nothing = { n_11707: { journeys: null, explorers: null, income: null } };

/**
 * The long income list has 14 entries. Ids 2 and 3 get an eight-digit count and the others 12, so
 * the view has to fit both wide numbers and many items.
 */
export const openings: Content['openings'] = {
  GodTravelHelpView: [5],
  GodTravelingView: [3],
  'GodTravelDisPatchView chosen': { params: [2], steps: ['listSelect.0'] },
  'GodTravelDisPatchView locked': { params: [6] },
  'GodTravelHelpView power': { params: [4] },
  'GodTravelInfoView empty': { steps: [nothing] },
  'GodTravelLogView empty': { steps: [{ n_11715: { logs: null } }] },
  'GodTravelSelectView none': { params: [6] },
  'GodTravelShouYiView empty': { steps: [nothing] },
  'GodTravelShouYiView much': {
    steps: [
      {
        n_11707: {
          ...nothing.n_11707,
          income: [2, 3, 89, 1014, 1008, 1006, 3343, 3344, 3345, 3346, 3353, 3354, 3355, 3356].map((id) =>
            rewardRecord(id, id < 4 ? 12_345_678 : 12),
          ),
        },
      },
    ],
  },
};
