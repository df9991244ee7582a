/*
 * Supplies the rows, wording and pictures of a battlefield with three floors, and sample data for
 * its views. The list of floors feeds the floor, port group and map tables, whose ids all count up
 * from the same number, so a floor added there appears in all three. The samples rest on one
 * ranking and one state, from which the openings take slices or altered copies.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { EternalCommon } from '#module/eternal/tables';
import type { Content } from '../Content.ts';
import { groupRow, mapRow } from './maps.ts';

/** Rows of `monster`. */
export const EternalMonster = { first: 2201, flag: 2204, boss: 2205 } as const;
/** Rows of `sysMSG`. */
export const EternalRefusal = { closed: 22_001, cooling: 22_002, tooEarly: 22_003 } as const;

/** For each floor: name, the score with which a player moves up to the next one, and the ground. */
const floors = [
  ['永恒战场·一层', 60, 'battlefield'],
  ['永恒战场·二层', 240, 'ember'],
  ['永恒战场·顶层', 0, 'battlefield'],
] as const;
/**
 * The monsters also start at 2201, but they live in another table, so the equal numbers do not
 * clash.
 */
const FLOOR = 2201;
/** The diamonds by which each further death makes a revival dearer. */
const PRICE_STEP = 10;

/**
 * Shared by each monster row, the flag and the boss included, so a change here alters them all.
 */
const prop = 'ATT:$501,DEF:$502,HP:$503';
const skill = '2001';

/**
 * Rank rewards halve with each row by a bit shift, which drops fractions: item 1 goes 200, 100,
 * 50, 25, 12. Item 1006 reaches 1 in the fifth row and would be 0 in a sixth. The named monsters
 * take 2201 to 2203, so a fourth name would collide with the flag at 2204. Line breaks in the rule
 * text are part of the string, hence its lines are not indented.
 */
export const tables: Content['tables'] = {
  eternalFloor: floors.map(([name, point], i) => ({ id: i + 1, name, point, portGroupId: FLOOR + i })),
  eternalGoal: [
    [20, '1:20'],
    [60, '1003:60'],
    [120, '1006:5'],
    [240, '1007:2'],
    [400, '1:80'],
    [600, '1014:3'],
  ].map(([point, reward], i) => ({ id: i + 1, point: Number(point), reward: String(reward) })),
  eternalRank: ['1', '2', '3', '4,10', '11,50'].map((rank, i) => ({
    id: i + 1,
    rank,
    reward: `1:${200 >> i},1003:${160 >> i},1006:${16 >> i}`,
  })),
  common: Object.entries({
    [EternalCommon.revivalWait]: '10',
    [EternalCommon.price]: '1,20',
    [EternalCommon.priceStep]: `1,${PRICE_STEP}`,
    [EternalCommon.bossBar]: '60',
  }).map(([id, value]) => ({ id: Number(id), value })),
  monster: [
    ...['荒原战狼', '熔岩守卫', '永恒卫士'].map((name, i) => ({
      id: EternalMonster.first + i,
      name,
      res: 501 + i,
      type: 1,
      skill,
      prop,
    })),
    { id: EternalMonster.flag, name: '永恒战旗', res: 1906, type: 5, skill, prop },
    {
      id: EternalMonster.boss,
      name: '永恒之主',
      res: 911,
      type: 2,
      skill: '2013,2012,2011',
      prop,
      scale: 1.3,
    },
  ],
  portGroup: floors.map(([name], i) => groupRow(FLOOR + i, Play.eternalBattle, FLOOR + i, { name })),
  map: floors.map(([name, , ground], i) => mapRow(FLOOR + i, name, Play.eternalBattle, { ground })),
  sysMSG: [
    { id: EternalRefusal.closed, des: '活动未开启', type: 6 },
    { id: EternalRefusal.cooling, des: '{0}秒后才能再次进入战场', type: 6 },
    { id: EternalRefusal.tooEarly, des: '积分达到{0}后可领取', type: 6 },
  ],
  rule: [
    {
      id: Module.eternalBattle,
      moduleId: Module.eternalBattle,
      desc: `1、进入战场后击败怪物与其他勇者可获得<font color='#fce09d'>积分</font>，积分达到要求后自动前往下一层。
2、击碎<font color='#fce09d'>战旗</font>后可携带战旗，携带战旗期间持续获得积分；被击败时战旗将被夺走。
3、击败足够多的敌人后，永恒之主会降临战场，停留一段时间后离开。
4、积分达标即可领取奖励，活动结束时按积分排名发放排名奖励。
5、阵亡后可等待复活，也可花费钻石立即复活或自动复活。每多阵亡一次，价格提高${PRICE_STEP}钻石。`,
    },
  ],
};

/**
 * k_943 ends inside an open font tag, so the score appended to it turns red and the tag is left
 * for the caller to close.
 */
export const texts = {
  k_453: "是否花费<font color='#ffd266'>{0}钻石</font>使用自动复活?",
  k_938: "场景人数：<font color='{0}'>{1}人</font>",
  k_940: '我的积分：{0}',
  k_941: '{0}后开启活动',
  k_942: '已到顶层',
  k_943: "前往下一层积分：<font color='#ff0000'>",
  k_944: '\n积分',
  eternalKills: '我的击杀：{0}',
} as const;

export const pictures: Content['pictures'] = {
  module_title_203_png: { text: '永恒战场' },
  yhzc_bg_db01_png: { place: 'battlefield', veil: 0.25, w: 640, h: 573 },
  yhzc_bg_ssyc_png: { text: '前往下一层', w: 300, h: 80 },
  yhzc_bg_sm_png: { place: 'battlefield', veil: 0.3 },
  srsj_btn_jl_png: { shows: ['gift', 'amber', 'ruby'] },
};

/**
 * Scores fall from 480 to 120, so the list is already in ranking order. Families repeat after four
 * names, which leaves the third and the seventh player without one.
 */
const ranks = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '糖果小妖精', '北境狼', '月见草', '风之旅人'].map(
  (name, i) => ({
    playerId: 1e15 + 1e10 + i,
    name,
    familyName: ['诸神黄昏远征', '<i>夜航', '', '山海'][i % 4]!,
    score: 480 - 60 * i,
  }),
);
/**
 * The score of 128 fits the second floor: above the 60 that leads there, below the 240 that leads
 * on. It has also passed the goal at 120, the third, while stages lists only 1 and 2.
 */
const state = {
  nowLayers: 2,
  score: 128,
  kills: 7,
  flagNum: 2,
  dieCount: 1,
  stages: [1, 2],
  scoreRanks: ranks.slice(0, 5),
  killRanks: ranks.slice(2, 6),
  endTime: 0,
  status: 1,
};

/**
 * Skips two players to leave a gap in the places: 1, 2, 3 and then 6, the last with 180 points and
 * 11 kills.
 */
const results = [0, 1, 2, 5].map((i) => {
  const { playerId, name, score } = ranks[i]!;
  return { playerId, place: i + 1, name, score, kills: 31 - 4 * i };
});
const rewards = [
  { bType: 0, id: 1, count: 200, extraParam: 0 },
  { bType: 0, id: 1003, count: 160, extraParam: 0 },
];

/**
 * The undefined entries keep later arguments in their positions. The fallen scene opens with one
 * death and then receives a message with three.
 */
export const openings: Content['openings'] = {
  'BattleWinView eternal': {
    params: [undefined, rewards, Play.eternalBattle, undefined, true],
    before: { n_6122: { results } },
  },
  EternalBattleEnterView: [4],
  EternalBattleFightView: [state],
  'EternalBattleFightView kills': {
    params: [{ ...state, nowLayers: 3, stages: [1, 2, 3, 4, 5, 6] }],
    tab: 1,
  },
  'EternalBattleFightView fallen': { params: [state], steps: [{ n_6118: { dieCount: 3 } }] },
  EternalScoreRankView: { steps: [{ n_6107: { ranks } }] },
  'EternalScoreRankView empty': {},
};
