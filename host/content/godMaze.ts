/*
 * Defines the maze of goddesses: its map, enemies, talents, arms, merchants, ranking and shop,
 * with the wording, pictures and prepared scenes. Short lists near the top are the source, and
 * `tables` expands them into rows whose ids come from list positions. The exported helpers
 * `cellId`, `foesOf` and `armOf` compute the same ids, so other code can reach a row without
 * searching. The scenes at the end find their events in `FLOORS` and take the goddesses from the
 * tables of `goddess.ts`, which must be filled when this module loads.
 */
import { Module } from '#core/jumps/modules';
import { type MazeTalentRow, MazeType } from '#module/godMaze/tables';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { Content } from '../Content.ts';
import { GODDESS_UNIT, tables as goddessTables } from './goddess.ts';
import { groupRow, mapRow } from './maps.ts';
import { shelf } from './shop.ts';

export const MAZE_MAP = 3801;
/**
 * Joins the shelf of goods to its `shopType` row; both must carry the same id.
 */
const SHOP = 13;

// ---- the map ----

const { monster, pack, boss, chest, treasure, spring, shop, invitation, goddess, revival, ambush } = MazeType;
/** The events of each floor. Beside a merchant or an altar there is always another event to choose. */
export const FLOORS: readonly (readonly number[])[] = [
  [monster, chest, pack],
  [shop, monster, treasure],
  [monster, spring, invitation],
  [revival, ambush, pack],
  [chest, goddess, shop],
  [boss],
  [pack, invitation, treasure],
  [spring, monster, revival],
  [goddess, chest, pack],
  [shop, ambush, spring],
  [revival, pack, treasure],
  [boss],
];
/**
 * The cell before the first floor. Cell ids begin at 11, so 1 can't clash with an event.
 */
export const ENTRANCE = 1;
/** The row of `sysMSG` for a player who goes on before he has chosen a talent. */
export const TALENT_FIRST = 15_801;
/** The row of `sysMSG` for a player who goes on after the activity has ended. */
export const MAZE_CLOSED = 15_802;
/**
 * Floors count from 1 and `i` from 0: the second event of floor 3 is 32. A floor may hold ten
 * events at most, because an eleventh on floor 1 would get 21, the id of the first on floor 2.
 */
export const cellId = (floor: number, i: number): number => floor * 10 + i + 1;

/**
 * The cells that can be reached from event `i` of a floor, as a list of ids split by commas. Event
 * 0 of floor 1 leads to '21,22', and event 1 to '21,22,23'.
 */
const followers = (floor: number, i: number): string => {
  // `FLOORS` counts from 0, so `floor - 1` is the floor itself and `floor` is the next one. The
  // entrance is floor 0 and has no entry, so it stands in as a floor with one cell. After the last
  // floor `next` is empty, and the result is an empty list.
  const [here, next = []] = [FLOORS[floor - 1] ?? [0], FLOORS[floor]];
  // A floor with a single cell joins to everything beside it. That is how the entrance opens all
  // of floor 1 and how each cell of floor 5 reaches the boss at 61. Otherwise a step goes straight
  // on or one place to the side.
  const isNear = (at: number): boolean => here.length === 1 || next.length === 1 || Math.abs(at - i) <= 1;
  return next.flatMap((_, at) => (isNear(at) ? cellId(floor + 1, at) : [])).join(',');
};
/**
 * `flatMap` counts the floors from 0, hence the `floor + 1` in each of the three fields. The ids
 * here must come from `cellId`, since `follow` refers to them.
 */
const godnessMazeMap2 = [
  { id: ENTRANCE, floor: 0, follow: followers(0, 0) },
  ...FLOORS.flatMap((cells, floor) =>
    cells.map((_, i) => ({ id: cellId(floor + 1, i), floor: floor + 1, follow: followers(floor + 1, i) })),
  ),
];

// ---- who waits there ----

const [FIRST_FOE, FIRST_GUARD] = [38_001, 38_011];
/**
 * Name, `res` and skills. The position gives the id, from 38_001 to 38_005, and the ids below
 * 38_011 are free for further foes.
 */
const foes = [
  ['迷宫幽灵', 502, '2004'],
  ['水晶兽', 501, '2001'],
  ['荆棘守卫', 506, '2002'],
  ['迷途赤菇', 505, '2003'],
  ['幻影菇', 503, '2001'],
] as const;
/**
 * The guards wait at the boss events only and have ids of their own from 38_011.
 */
const guards = [
  ['迷宫守护者', 909, '2012,2011'],
  ['深渊凝视者', 926, '2013,2011'],
] as const;
/** The row of `portMonster` for a fight. The enemies of each kind of event take turns. */
export const foesOf = (type: number, turn: number): number =>
  type === boss ? FIRST_GUARD + (turn % guards.length) : FIRST_FOE + (turn % foes.length);

// ---- what is won there ----

/** The effect of each level of a talent, in percent. With `part`, only goddesses of that type profit. */
export interface TalentEffect {
  readonly att?: number;
  readonly def?: number;
  readonly hp?: number;
  /** Hit points restored after a victory. */
  readonly heal?: number;
  /**
   * Raises the star badges won by each exploration.
   */
  readonly explored?: number;
}
/**
 * The numbers stand here twice: `ratio` fills the placeholders of the description, and `effect`
 * holds them by kind. Change both together. The order in `ratio` is that of the sentence, so
 * '20,10' of 守护之心 is 20 for hit points and 10 for defence. One number can serve several kinds, as
 * in the last row.
 */
const talents: readonly (readonly [
  name: string,
  des: string,
  ratio: string,
  quality: number,
  effect: TalentEffect,
  part?: number,
])[] = [
  ['战意高涨', '所有女神的攻击提高{0}%', '8', 4, { att: 8 }],
  ['坚韧意志', '所有女神的生命提高{0}%', '10', 4, { hp: 10 }],
  ['钢铁之躯', '所有女神的防御提高{0}%', '12', 3, { def: 12 }],
  ['强攻之心', '强攻女神的攻击提高{0}%，防御提高{1}%', '15,5', 5, { att: 15, def: 5 }, 1],
  ['守护之心', '守护女神的生命提高{0}%，防御提高{1}%', '20,10', 5, { hp: 20, def: 10 }, 2],
  ['辅助之心', '辅助女神的攻击提高{0}%，生命提高{1}%', '12,12', 5, { att: 12, hp: 12 }, 3],
  ['生命回响', '战斗胜利后，存活的女神恢复{0}%的生命', '7.5', 5, { heal: 7.5 }],
  ['探索之眼', '每次探索获得的星徽币提高{0}%', '20', 4, { explored: 20 }],
  ['迷宫之怒', '所有女神的攻击提高{0}%，生命提高{1}%', '12,8', 6, { att: 12, hp: 8 }],
  ['守护者之约', '所有女神的攻击、防御与生命提高{0}%', '10', 6, { att: 10, def: 10, hp: 10 }],
];
/** The last talent comes only with the privilege card. */
export const CARD_TALENT = talents.length;
/**
 * Talent `i + 1` has buff 38_101 + `i` and icon 6301 + `i`, so the fourth talent uses 38_104 and
 * `skilIcon_6304`.
 */
const [FIRST_BUFF, FIRST_ICON] = [38_101, 6301];
const iconOf = (i: number): string => `skilIcon_${FIRST_ICON + i}`;
/**
 * Keyed by talent id, which starts at 1. `part` is undefined for a talent from which all goddesses
 * profit.
 */
export const talentEffects = new Map(talents.map(([, , , , effect, part], i) => [i + 1, { effect, part }]));

/**
 * The quality of a talent goes into `bossTalent`. The spread at the end leaves `godnessType` out
 * of the row altogether when the talent has no `part`.
 */
const godnessMazeTalent = talents.map(([, des, ratio, bossTalent, , godnessType], i): MazeTalentRow => ({
  id: i + 1,
  des,
  ratio,
  buffId: FIRST_BUFF + i,
  buffShow: FIRST_BUFF + i,
  icon: iconOf(i),
  bossTalent,
  ...(godnessType && { godnessType }),
}));

const ARM = 6100;
/**
 * One weapon for each goddess, in the order of their ids from 1. A name moved in this list changes
 * hands.
 */
const arms = [
  '炎羽剑',
  '翠叶弓',
  '花语杖',
  '雷鸣锤',
  '曦光盾',
  '月影刃',
  '霜语杖',
  '青岚扇',
  '电光枪',
  '圣辉剑',
  '夜曲琴',
  '绯炎鞭',
];
/**
 * Arms are numbered after their goddess: the weapon of goddess 7 is 6107.
 */
export const armOf = (goddessId: number): number => ARM + goddessId;

/** The goods of merchants: item, price, discount. */
const goods = [
  ['1014:30', '88:20', 0],
  ['1003:60', '88:15', 0],
  ['1006:10', '88:24', 8],
  ['1007:8', '88:30', 0],
  ['1012:40', '88:12', 5],
  ['1102:2', '88:18', 0],
  ['1001:5', '88:10', 0],
  ['1009:4', '88:25', 7],
  ['2:80000', '88:8', 0],
] as const;
/**
 * Goods have the ids from 1 up to this number, as the table counts them in list order.
 */
export const GOODS = goods.length;

/**
 * Name, the property that grows, and the id. The id also ends the icon name, so circle 2 shows
 * `nsmg_icn_fz2`, which has an entry in `pictures`.
 */
const circles = [
  ['赤焰法阵', 'ATT', 1],
  ['翠灵法阵', 'HP', 2],
  ['金曜法阵', 'DEF', 3],
] as const;

/**
 * Star badges needed for each place from first to tenth. The table multiplies them by the day:
 * first place needs 1200 on day 1 and 2400 on day 2. The rewards shrink by position, from 500 and
 * 100 down to 140 and 28, and would fall below zero with a fourteenth place.
 */
const RANK_LIMITS = [1200, 900, 700, 500, 400, 300, 250, 200, 150, 100];

/**
 * The enemies get their strength from the formulas in the same object. With `GOD_MAZE_LV` at 1 a
 * foe has attack 360, defence 145 and 4900 hit points, and a guard has 810, 145 and 22_200. In
 * `portMonster` a foe stands under `monster` and comes in threes, while a guard stands alone under
 * `boss`. The `buff` descriptions are filled here for good: '15,5' puts 15 for {0} and 5 for {1}.
 * The lines of the rule text begin at the margin because a template literal keeps leading spaces.
 */
export const tables: Content['tables'] = {
  godnessMazeMap2,
  godnessMazeTalent,
  godnessMazeArms: arms.map((name, i) => ({
    id: armOf(i + 1),
    name,
    godnessId: i + 1,
    quality: 5 + (i % 2),
    icon: `thing_weapon_${2001 + i}`,
    desc: '在女神迷宫中装备后，大幅提升该女神的攻击与生命',
    port: 'ATT:900,HP:9000',
  })),
  godnessMazeRank: [1, 2].flatMap((day) =>
    RANK_LIMITS.map((limit, i) => ({
      id: day * 100 + i + 1,
      day,
      order: i + 1,
      limit: limit * day,
      reward: `1:${500 - 40 * i},1014:${100 - 8 * i}`,
    })),
  ),
  godnessMazeGoods: goods.map(([item, cost, discount], i) => ({
    id: i + 1,
    item,
    cost: costs(cost)[0]!,
    discount,
  })),
  godnessMazeCircle: circles.map(([name, prop, i]) => ({
    id: i,
    name,
    icon: `nsmg_icn_fz${i}`,
    cost: costs('88:30'),
    prop: `${prop}:300`,
    maxLevel: 10,
  })),
  godnessMazeCard: [
    {
      id: 1,
      name: '迷宫守护卡',
      nameRes: 'nsmg_txt_mgshk',
      price: 1035,
      portReward: 'ATT:300,DEF:200,HP:5000',
      talentId: CARD_TALENT,
      monsterId: GODDESS_UNIT + 10,
      showRes: 10_210,
    },
  ],
  buff: talents.map(([name, des, ratio], i) => ({
    id: FIRST_BUFF + i,
    buffId: FIRST_BUFF + i,
    name,
    icon: iconOf(i),
    desc: ratio.split(',').reduce((text, value, at) => text.replace(`{${at}}`, value), des),
  })),
  formula: [
    { id: 3801, expression: '300 + 60 * GOD_MAZE_LV' },
    { id: 3802, expression: '120 + 25 * GOD_MAZE_LV' },
    { id: 3803, expression: '4000 + 900 * GOD_MAZE_LV' },
    { id: 3804, expression: '700 + 110 * GOD_MAZE_LV' },
    { id: 3805, expression: '18000 + 4200 * GOD_MAZE_LV' },
  ],
  monster: [
    ...foes.map(([name, res, skills], i) => ({
      id: FIRST_FOE + i,
      name,
      res,
      skills,
      prop: 'ATT:$3801,DEF:$3802,HP:$3803',
    })),
    ...guards.map(([name, res, skills], i) => ({
      id: FIRST_GUARD + i,
      name,
      res,
      skills,
      type: 2,
      prop: 'ATT:$3804,DEF:$3802,HP:$3805',
    })),
  ],
  portMonster: [
    ...foes.map((_, i) => ({ id: FIRST_FOE + i, monster: FIRST_FOE + i, boss: 0, count: 3, limit: 3 })),
    ...guards.map((_, i) => ({ id: FIRST_GUARD + i, monster: 0, boss: FIRST_GUARD + i, count: 1, limit: 1 })),
  ],
  map: [mapRow(MAZE_MAP, '女神迷宫', Play.godMaze, { ground: 'stars' })],
  portGroup: [groupRow(MAZE_MAP, Play.godMaze, MAZE_MAP)],
  shop: shelf(SHOP, [
    ['1014:50', '88:40', { limit: 5, dealType: 1 }],
    ['1003:100', '88:30', { limit: 3, dealType: 5 }],
    ['3353:5', '88:120', { limit: 2, dealType: 5 }],
    ['3354:3', '88:150', { limit: 2, dealType: 5 }],
    ['1006:20', '88:35'],
    ['1007:10', '88:45'],
    ['1012:50', '88:20', { limit: 10, dealType: 5 }],
    ['1102:2', '88:25'],
    ['3310:1', '88:900', { limit: 1, dealType: 5 }],
    ['1001:10', '88:15'],
    ['3106:1', '88:1200', { limit: 1, dealType: 2 }],
    ['3210:1', '88:300', { limit: 1, dealType: 2 }],
    ['3509:1', '88:200', { limit: 1, dealType: 5 }],
  ]),
  shopType: [{ id: SHOP, moduleId: Module.godMaze, menu: Module.godMaze, money: 88 }],
  sysMSG: [
    { id: TALENT_FIRST, type: 6, des: '请先选择战斗获得的天赋' },
    { id: MAZE_CLOSED, type: 6, des: '活动已结束' },
  ],
  goddessTxt: [{ id: 600, desc: '清澈的泉水泛着微光，仿佛能洗去一路的疲惫。' }],
  common: [
    { id: 1956, value: '1:20,1:30,1:50,1:80,1:120' },
    { id: 1957, value: '5' },
    { id: 1958, value: '0.05,0.005,0.002' },
    { id: 1959, value: '120,9,5' },
    { id: 1960, value: '2000,150,80' },
    { id: 1969, value: '3000,5000' },
    { id: 1970, value: '2,40' },
    { id: 1971, value: '1:200,88:150,1014:50' },
  ],
  rule: [
    {
      id: Module.godMaze,
      moduleId: Module.godMaze,
      desc: `1、派出两队女神逐层探索迷宫，完成当前事件后可以前往相连的下一格。
2、女神在战斗中受到的伤害会保留，泉水可以恢复生命，祭坛可以复活阵亡的女神，每天零点所有女神恢复生命。
3、战斗胜利后可以选择一个天赋，天赋与女神武装只在本次迷宫中有效，法阵在整个活动中有效。
4、探索事件可获得星徽币与探索点：星徽币决定迷宫排行，探索点可以在迷宫商店中使用。
5、击败最后的守护者即可突破迷宫，进入更危险的下一层。`,
    },
  ],
};

/**
 * Keep the placeholders when rewording: `godMazeFloor` with 3 gives '第3层'.
 */
export const texts = {
  k_2182: '无法到达该位置',
  k_2185: '专属天赋：{0}',
  k_2192: '累计充值{0}',
  k_2194: '我的星徽币：{0}',
  k_2201: '本次迷宫的复活次数已用完',
  k_2237: '·专属武装',
  k_2240: "星徽币达到<font color='#6eb84a'>{0}</font>可上榜",
  k_2716: '女神恢复了{0}%的生命',
  k_2960: '新的迷宫已开启，是否以当前阵容进行探索？',
  godMazeFloor: '第{0}层',
  godMazePower: '战力 {0}',
  godMazeRank: '我的排名：{0}',
  godMazeFallen: '该女神已阵亡，复活后才能上阵',
  godMazeAllFallen: '上阵的女神均已阵亡，请先复活或调整阵容',
  godMazeNextLevel: '下一级',
  godMazeBought: '购买{0}成功',
} as const;

/**
 * One look for everything locked: the padlock and, through the pattern below, the locked flags.
 */
const gray = { shows: ['lock', 'blue', 'amber'] } as const;
/**
 * Some names are tied to `tables`: `nsmg_icn_fz1` to `nsmg_icn_fz3` are the icons of the circles,
 * and `nsmg_txt_mgshk` is the `nameRes` of the card. Rename them in both places.
 */
export const pictures: Content['pictures'] = {
  module_title_158_png: { text: '女神迷宫' },
  btn_fun_158_png: { shows: ['compass', 'violet', 'amber'] },
  nsmg_title_ljcz_png: { text: '累充奖励' },
  nsmg_tab_mg_png: { shows: ['compass', 'violet', 'amber'] },
  nsmg_tab_zr_png: { shows: ['heart', 'red', 'amber'] },
  nsmg_tab_tf_png: { shows: ['star', 'blue', 'amber'] },
  nsmg_tab_ph_png: { shows: ['trophy', 'amber', 'violet'] },
  nsmg_tab_sd_png: { shows: ['bag', 'green', 'amber'] },
  nsmg_btn_zr_png: { shows: ['heart', 'red', 'amber'] },
  nsmg_btn_fz_png: { shows: ['orb', 'violet', 'azure'] },
  nsmg_btn_tq_png: { shows: ['card', 'amber', 'ruby'] },
  nsmg_btn_cz_png: { shows: ['gift', 'red', 'amber'] },
  nsmg_btn_gz_png: { shows: ['book', 'blue', 'amber'] },
  nsmg_btn_tf_png: { shows: ['star', 'blue', 'amber'] },
  nsmg_bg_jpg: { place: 'godMaze' },
  'nsmg_bg_*_jpg': { place: 'godMaze', veil: 0.45 },
  nsmg_bg_tq_jpg: { place: 'godMaze', veil: 0.2 },
  nsmg_bg_fz_png: { place: 'stars', veil: 0.2 },
  nsmg_suo_png: gray,
  'nsmg_qizi_suo_*_png': gray,
  nsmg_boss_png: { shows: ['skull', 'red', 'violet'] },
  nsmg_nvshen_png: { shows: ['heart', 'red', 'amber'] },
  nsmg_shangdian_png: { shows: ['bag', 'green', 'amber'] },
  nsmg_quanshui_png: { building: 'fountain' },
  nsmg_fuhuo_png: { shows: ['wings', 'blue', 'amber'] },
  nsmg_nvshenzhan_png: { shows: ['crown', 'violet', 'ruby'] },
  nsmg_baoxiang_4_png: { shows: ['chest', 'blue', 'amber'] },
  nsmg_baoxiang_5_png: { shows: ['chest', 'violet', 'ruby'] },
  nsmg_qizi_0_png: { shows: ['flag', 'blue', 'amber'] },
  nsmg_qizi_1_png: { shows: ['sword', 'red', 'steel'] },
  nsmg_qizi_2_png: { shows: ['swords', 'red', 'steel'] },
  nsmg_jiantou_1_png: { shows: ['arrow', 'green', 'amber'] },
  nsmg_icn_gj_png: { shows: ['sword', 'red', 'steel'] },
  nsmg_icn_fz1_png: { shows: ['flame', 'red', 'amber'] },
  nsmg_icn_fz2_png: { shows: ['leaf', 'green', 'amber'] },
  nsmg_icn_fz3_png: { shows: ['shield', 'amber', 'steel'] },
  nsmg_qiu_1_png: { shows: ['orb', 'red', 'ruby'] },
  nsmg_qiu_2_png: { shows: ['orb', 'green', 'green'] },
  nsmg_qiu_3_png: { shows: ['orb', 'amber', 'amber'] },
  nsmg_txt_zw_png: { text: '阵亡' },
  nsmg_bq_zz_png: { text: '助战' },
  nsmg_bq_zk_png: { text: '折' },
  nsmg_txt_dw1_png: { text: '一队' },
  nsmg_txt_dw2_png: { text: '二队' },
  nsmg_txt_tfzt_png: { text: '天赋状态' },
  nsmg_txt_jl_png: { text: '奖励' },
  nsmg_txt_ljcz_png: { text: '已累充' },
  nsmg_txt_yuan_png: { text: '元' },
  nsmg_txt_mgshk_png: { text: '迷宫守护卡' },
  nsmg_title_tp_png: { text: '突破迷宫' },
  nsmg_title_hdjl_png: { text: '获得奖励' },
  nsmg_title_yqns_png: { text: '邀请女神' },
  nsmg_title_lxsr_png: { text: '旅行商人' },
  nsmg_title_xztf_png: { text: '选择天赋' },
  nsmg_title_xzjl_png: { text: '选择奖励' },
};

// ---- scenes ----

/** The id of the first event of a type. */
function eventOf(type: number): number {
  // Finds the first floor that has such an event. A type that stands on no floor gives -1, and the
  // next line then fails on a missing floor.
  const floor = FLOORS.findIndex((types) => types.includes(type));
  // The floor was found counting from 0, while `cellId` wants it from 1. For `pack` this is floor
  // 1, index 2, so the id is 13.
  return cellId(floor + 1, FLOORS[floor]!.indexOf(type));
}

/**
 * An event in its initial state, placed where the map really has one of that type. `more` is
 * spread last, so it can replace any of these defaults.
 */
const at = (type: number, more: object = {}) => ({
  eventId: eventOf(type),
  type,
  configId: [],
  monster: 0,
  move: 0,
  status: 0,
  talents: [],
  rewards: null,
  ...more,
});
/**
 * `monster` holds an id of `portMonster`, here the first of the foes. Both battle results below
 * use this same event.
 */
const fight = at(pack, { monster: FIRST_FOE });
/**
 * A reward is either a talent or an item. The first entry has `talentId` 9 and no item; the others
 * have `talentId` 0 with an item id and count, the second being the weapon 6107.
 */
const treasury = at(treasure, {
  rewards: [
    { talentId: 9, id: 0, count: 0 },
    { talentId: 0, id: armOf(7), count: 1 },
    { talentId: 0, id: 1014, count: 20 },
  ],
});
/**
 * A goddess in the player's possession has an id apart from her row in the table: `configId` 7
 * becomes 6_000_007. Teams and units refer to this id.
 */
const owned = (configId: number) => ({ id: 6_000_000 + configId, configId, type: 0 });
const gods = [1, 7, 10, 6, 4].map(owned);
/**
 * Seven fighters. Goddess 10 among them is the one behind `monsterId` of the privilege card.
 */
const allFighters = [...gods, ...[2, 3].map(owned)];
/**
 * Gives undefined for an unknown id, and the spread in `result` then makes an empty `godCfg` of
 * it.
 */
const godOf = (id: number) => goddessTables!.goddess!.find((row) => row.id === id);
/**
 * Each call copies the goddess rows, so a view that sets a field on `godCfg` leaves the table
 * alone. `more` adds what only a defeat has, such as `bossId` and `hpScale`.
 */
const result = (more: object) => ({
  list: gods.map((godInfo) => ({ isGodMazeFightEnd: true, godCfg: { ...godOf(godInfo.configId) }, godInfo })),
  eventInfo: fight,
  ...more,
});
const gains = [
  { bType: 0, id: 2, count: 16_000, extraParam: 0 },
  { bType: 0, id: 1014, count: 6, extraParam: 0 },
];

/**
 * 'end' stands on 121, the boss of the last floor, which has no followers; 'free' stands on 32,
 * from which 41, 42 and 43 can be reached. The chest scene needs `treasury` twice, in the message
 * before it and as its parameter. The battle views expect the result at different positions:
 * fourth after a victory, second after a defeat.
 */
export const openings: Content['openings'] = {
  GodMazeBuyShopView: [at(shop, { configId: [1, 3, 8] })],
  GodMazeGetGodView: [at(invitation, { configId: [3, 8, 11] })],
  GodMazeNewGetGodView: [at(invitation, { configId: [3, 8, 11] })],
  GodMazeTalentView: [at(pack, { status: 1, talents: [1, 5, 9] })],
  'GodMazeTalentView chest': { before: { n_11003: { eventInfo: treasury } }, params: [treasury] },
  GodMazeSpringWaterView: [at(spring)],
  GodMazeFightReadyView: [fight],
  GodMazeGodInfoView: [1, true],
  'GodMazeReviveView nobody': {
    steps: [
      {
        n_11031: {
          godInfo: goddessTables!.goddess!.map(({ id }) => ({ id: owned(id).id, scale: 10_000 })),
          revivalCount: 1,
        },
      },
    ],
  },
  // Two whole teams, and the guardian of the privilege card.
  GodMazeFightView: {
    before: {
      n_11021: {
        teams: [{ id: 0, gods: allFighters.map(({ id }) => id) }],
        units: allFighters.map(({ id, configId }) => ({ id, ownerId: GODDESS_UNIT + configId })),
        others: null,
      },
    },
  },
  'GodMazeMainView end': {
    before: { n_11023: { nowEvent: { eventId: cellId(FLOORS.length, 0), status: 2, talents: [] } } },
  },
  'GodMazeMainView free': {
    before: { n_11023: { nowEvent: { eventId: cellId(3, 1), status: 2, talents: [] } } },
  },
  'BattleWinView godMaze': { params: [undefined, gains, Play.godMaze, result({}), true] },
  'BattleFailView godMaze': {
    params: [undefined, result({ bossId: FIRST_FOE, hpScale: 2573 }), [], undefined, Play.godMaze, true],
  },
};
