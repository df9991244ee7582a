/*
 * Makes the tables of the manor: its buildings, the posts in them, the bonuses by level, the
 * rewards of the peerage and a few constants. Most ids come from positions in the lists, and the
 * posts are generated from the finished building rows. The hall has to stay first, because the
 * rules for posts recognise it by id 1.
 */
import { costs, type KVData } from '#core/items/costs';
import {
  BonusType,
  type ManorBonusRow,
  type ManorBuildRow,
  ManorConstant,
  type ManorPeerageRow,
  type ManorPostRow,
} from '#module/manor/tables';
import type { Content } from '../Content.ts';

/**
 * For each building: name, picture, yield per hour, and the condition that opens it. The hall comes first. It has no
 * yield, but raises that of all others.
 */
const buildings = [
  ['圣殿', 'palace', '', ''],
  ['精灵林场', 'tree', '1014:6', ''],
  ['水晶矿洞', 'mine', '1006:2', ''],
  ['金币工坊', 'mill', '2:12000', 'LEVEL:60'],
  ['符文学院', 'academy', '1017:3', 'LEVEL:1010'],
] as const;
/**
 * Inserting a building in the middle would shift the ids, titles and pictures of all that follow.
 * An empty string stands for no yield or no condition.
 */
const manorbuild = buildings.map(([, , reward, open], i): ManorBuildRow => ({
  id: i + 1,
  reward: costs(reward),
  title: `nsld_txt_jz${i + 1}`,
  open: costs<KVData>(open),
}));

/** The posts, which are the same in each building: the peerage that unlocks them, and their price. */
const posts = [
  [0, ''],
  [1, '1:100'],
  [3, '1:300'],
  [5, '1:600'],
  [8, ''],
] as const;
/**
 * Each building gets five posts, with ids from 101 to 505. For the others, the type left out is
 * `jzid % 3 + 1`: building 2 drops type 3 and takes `1,2`, building 3 drops type 1, building 4
 * drops type 2, and building 5 is like building 2.
 */
const manorpost = manorbuild.flatMap(({ id: jzid }) =>
  posts.map(([need, cost], i): ManorPostRow => ({
    id: jzid * 100 + i + 1,
    jzid,
    kwid: i + 1,
    cost: costs(cost),
    need,
    // The hall accepts all three types of goddesses, the other buildings two of them.
    godType: jzid === 1 ? '1,2,3' : [1, 2, 3].filter((type) => type !== (jzid % 3) + 1).join(),
    quality: jzid === 1 ? 4 : 1,
  })),
);

/**
 * Each number is the first level of a band, and the band ends just before the next number. The
 * last one only closes the final band, 200 to 998, so these 11 numbers make 10 bands.
 */
const LEVELS = [1, 10, 20, 40, 60, 80, 100, 130, 160, 200, 999];
/**
 * The third band, levels 20 to 39, gives 300 and a time of 1800 for the hall, but 900 and no time
 * for the others. The numbering starts at 0 within each type.
 */
const manorbonus = [BonusType.hall, BonusType.other].flatMap((type) =>
  LEVELS.slice(0, -1).map((first, i): ManorBonusRow => ({
    id: type * 100 + i,
    type,
    level: [first, LEVELS[i + 1]! - 1],
    add: (type === BonusType.hall ? 100 : 300) * (i + 1),
    time: type === BonusType.hall ? 600 * (i + 1) : 0,
  })),
);

/**
 * The third reward starts at level 5 with one piece, as `i - 3` would be zero or less before that.
 * Level 10 gives `2:20000,1014:10,1006:6`.
 */
const manorpeerage = Array.from({ length: 10 }, (_, i): ManorPeerageRow => ({
  id: i + 1,
  level: i + 1,
  showreward: costs(`2:${2000 * (i + 1)},1014:${i + 1}${i > 3 ? `,1006:${i - 3}` : ''}`),
}));

/**
 * The type demands a value for each key of ManorConstant, so a new constant without one here does
 * not compile. `Object.entries` returns plain strings as keys, hence the cast in `common`.
 */
const constants: Record<keyof typeof ManorConstant, string> = {
  full: '28800',
  atOnce: '7200',
  firstAtOnce: '14400',
  mostPaid: '10',
  prices: '1:20,1:40,1:60,1:80,1:100',
  perGoddess: '1',
};

export const tables = {
  manorbuild,
  manorpost,
  manorbonus,
  manorpeerage,
  common: Object.entries(constants).map(([name, value]) => ({
    id: ManorConstant[name as keyof typeof ManorConstant],
    value,
  })),
} satisfies Content['tables'];

export const texts = {
  k_2542: "是否花费<font color='#ffd266'>{0}钻石</font>开启第{1}个派遣位？",
  k_2577: '爵位达到{0}后开启',
  manorAccumulated: "已累积：<font color='#6eb84a'>{0}</font> / {1}",
  manorNothing: '还没有可以领取的收益',
  manorTime: "收益上限 <font color='#feb739'>{0}</font>",
} as const;

/**
 * The first name in the loop is the `title` from `manorbuild` plus `_png`; both count from 1.
 */
export const pictures: Content['pictures'] = {
  zc_panel_nsld_png: { building: 'house', w: 190, h: 190 },
  nsld_bg_ld_1_1_jpg: { place: 'manor', half: 'upper' },
  nsld_bg_ld_1_jpg: { place: 'manor', half: 'lower' },
  ...Object.fromEntries(
    buildings.flatMap(([text, building], i) => [
      [`nsld_txt_jz${i + 1}_png`, { text }],
      [`nsld_panel_${i + 1}_png`, { building, w: 200, h: 200 }],
      [`btn_fun_409_${i + 1}_png`, { building, w: 92, h: 92 }],
    ]),
  ),
  snsld_icn_s_png: { building: 'treasury', w: 100, h: 100 },
  main_bg_nscz_png: { thing: 'frame', number: 1, w: 56, h: 62 },
  sjjs_bg_1_png: { motif: 'goddess', w: 640, h: 790 },
  main_btn_sj_png: { shows: ['chest', 'amber', 'gold'] },
};

/**
 * An early state: the hall has two posts, one taken by goddess 10 and one empty, written as 0.
 * Buildings 4 and 5, which have opening conditions, are absent.
 */
const manor = {
  buildings: [
    {
      id: 1,
      dispatchPositionVos: [
        { id: 1, goddessConfigId: 10 },
        { id: 2, goddessConfigId: 0 },
      ],
    },
    { id: 2, dispatchPositionVos: [{ id: 1, goddessConfigId: 0 }] },
    { id: 3, dispatchPositionVos: [{ id: 1, goddessConfigId: 0 }] },
  ],
  startTime: 0,
  freeCount: 0,
  buyCount: 2,
  allCount: 5,
};

/**
 * The numbers are building ids. The locked sample shows the hall with the state above, where only
 * two of its five posts are open.
 */
export const openings: Content['openings'] = {
  ManorBuildView: [1],
  'ManorBuildView other': { params: [3] },
  'ManorBuildView locked': { params: [1], before: { n_11650: manor } },
  'ManorMapView begun': { steps: [{ n_11650: manor }] },
  'ManorHarvestView tip': { params: [2, true] },
  'ManorTaxView paid': { before: { n_11650: manor } },
};
