/*
 * Builds the content for a play in which a goddess is guarded against three waves and a boss:
 * units, map, blessings, rewards, texts and pictures. WAVES and `blessings` are the sources, and
 * `units` lists the fighters in the order that the map's rows rely on. The last part makes sample
 * players, damage and blessings and puts them into messages, from which the openings fill the
 * views.
 */
import { Play } from '#core/play/playTypes';
import { GoddessFieldType, GuardCommon } from '#module/goddessGuard/tables';
import type { Meaning } from '#art/index';
import type { Content } from '../Content.ts';
import { groupRow, mapRow } from './maps.ts';

/** Rows of `monster`. Those of `portMonster` have the same ids. */
export const GuardUnit = { goddess: 16_001, first: 16_002, boss: 16_005 } as const;
/** A row of `sysMSG`. */
export const GUARD_CLOSED = 22_101;
/**
 * Name, figure and number of monsters. The three waves fill the ids 16002 to 16004; a fourth would
 * take the boss's 16005.
 */
const WAVES = [
  ['暗影狼群', 502, 5],
  ['熔岩巨像', 504, 6],
  ['深渊魔卫', 507, 7],
] as const;
/**
 * The id of the map and of its group of monsters alike.
 */
const MAP = 1601;

/** The blessings with their effects on damage, shield and score, in percent. */
export const blessings: readonly {
  /**
   * Also the id of the row in `buff` and part of the icon's name.
   */
  id: number;
  name: string;
  /**
   * Written by hand, so its percentage has to be changed together with the number below.
   */
  desc: string;
  shows: Meaning;
  /**
   * Each blessing sets one of these three fields and leaves the others undefined.
   */
  hurt?: number;
  shield?: number;
  score?: number;
}[] = [
  { id: 16_101, name: '战意', desc: '造成的伤害提升20%', shows: ['sword', 'red', 'azure'], hurt: 20 },
  { id: 16_102, name: '坚壁', desc: '受到的伤害降低15%', shows: ['shield', 'blue', 'steel'], shield: 15 },
  { id: 16_103, name: '荣耀', desc: '获得的积分提升20%', shows: ['star', 'amber', 'gold'], score: 20 },
  { id: 16_104, name: '狂怒', desc: '造成的伤害提升35%', shows: ['flame', 'red', 'ruby'], hurt: 35 },
  { id: 16_105, name: '圣佑', desc: '受到的伤害降低25%', shows: ['wings', 'blue', 'azure'], shield: 25 },
  { id: 16_106, name: '星运', desc: '获得的积分提升35%', shows: ['crown', 'violet', 'gold'], score: 35 },
];
/**
 * Turns "1:20" into a key of 1 and a value of 20, for a table that takes its rewards as objects.
 * The assertions require both numbers in each part.
 */
const pairs = (text: string) =>
  text.split(',').map((pair) => {
    const [key, value] = pair.split(':').map(Number);
    return { key: key!, value: value! };
  });

/**
 * Shared by the goddess, the waves and the boss, so a change here reaches all five.
 */
const prop = 'ATT:$501,DEF:$502,HP:$503';
/**
 * The goddess must come first and the boss last: `portMonster` finds a wave at i - 1. For these
 * two that index lies outside WAVES, so they get a count of 1.
 */
const units = [GuardUnit.goddess, ...WAVES.map((_wave, i) => GuardUnit.first + i), GuardUnit.boss];

/**
 * Shifting halves a rank's reward and drops the fraction: key 1 gives 200, 100, 50, 25 and 12. In
 * the score rewards, `Number` and `String` settle the mixed type of the inner arrays. The ids of
 * `common` pass through object keys and are turned back into numbers.
 */
export const tables: Content['tables'] = {
  goddessReward: [
    [20, '1:20'],
    [60, '1003:60'],
    [120, '1006:8'],
    [200, '1007:3'],
    [300, '1:100'],
  ].map(([score, reward], i) => ({ id: i + 1, score: Number(score), reward: pairs(String(reward)) })),
  goddessRank: ['1', '2', '3', '4,10', '11,50'].map((rank, i) => ({
    id: i + 1,
    rank,
    reward: `1:${200 >> i},1003:${160 >> i},1006:${16 >> i}`,
  })),
  common: Object.entries({
    [GuardCommon.blessings]: blessings.map(({ id }) => id).join(','),
    [GuardCommon.choice]: '10',
    [GuardCommon.reliveWait]: '10',
    [GuardCommon.reliveCost]: '1:20',
  }).map(([id, value]) => ({ id: Number(id), value })),
  buff: blessings.map(({ id, name, desc }) => ({
    id,
    buffId: id,
    name,
    desc,
    icon: `buffIcon_${id}`,
  })),
  monster: [
    // Type 5 is a statue: it pushes nobody back, and the players don't attack it.
    { id: GuardUnit.goddess, name: '月光女神', res: 220, type: 5, skill: '2001', prop },
    ...WAVES.map(([name, res], i) => ({
      id: GuardUnit.first + i,
      name,
      res,
      type: 1,
      skill: '2001',
      prop,
    })),
    {
      id: GuardUnit.boss,
      name: '噬月魔君',
      res: 917,
      type: 4,
      skill: '2013,2012,2011',
      prop,
      scale: 1.3,
    },
  ],
  portMonster: units.map((id, i) => ({
    id,
    boss: id,
    name: i ? '' : '月光女神',
    count: WAVES[i - 1]?.[2] ?? 1,
    limit: WAVES[i - 1]?.[2] ?? 1,
  })),
  portGroup: [groupRow(MAP, Play.goddessGuard, MAP, { name: '月神圣殿', portMonster: units })],
  map: [mapRow(MAP, '月神圣殿', Play.goddessGuard, { ground: 'shrine' })],
  sysMSG: [{ id: GUARD_CLOSED, des: '活动未开启', type: 6 }],
};

export const texts = {
  goddessGuardLook: '查看排行',
  goddessGuardBoss: '击败来袭的BOSS',
  goddessGuardHurt: '女神受到伤害:{0}',
} as const;

/**
 * The blessing icons use the same name as `icon` in `buff`, with the ending _png.
 */
export const pictures: Content['pictures'] = {
  swns_bg_db01_png: { place: 'temple', veil: 0.35, w: 640, h: 573 },
  szgd_title_swns_png: { text: '守护女神' },
  swns_txt_shns_png: { text: '击退来犯之敌，守护月光女神' },
  main_title_jfph_png: { text: '积分排行' },
  shns_title_ydztzl_png: { text: '女神祝福' },
  swns_txt_nszf_png: { text: '女神祝福' },
  swns_btn_shph_png: { shows: ['sword', 'red', 'amber'] },
  ...Object.fromEntries(blessings.map(({ id, shows }) => [`buffIcon_${id}_png`, { shows }])),
};

/**
 * Scores fall from 480 to 120 in steps of 60, so the list is already ranked. The ids stay below 2
 * ** 53 and remain exact. Names with tags and an empty family name are among the samples.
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
 * Proportional to the score, so the order holds: the first has 11,520,000, the last 2,880,000.
 */
const hurts = ranks.map(({ playerId, name, score }) => ({ playerId, name, hurt: score * 24_000 }));
/**
 * Levels repeat 1, 2, 3. A count above six simply yields all six.
 */
const held = (count: number) => blessings.slice(0, count).map(({ id }, i) => ({ id, level: 1 + (i % 3) }));
/**
 * Read once at loading, so the end times below count from then and not from the opening of a view.
 */
const now = Date.now();
/**
 * The messages in the order in which the steps list them. A score of 75 has passed the first two
 * rewards, at 20 and 60, and just the first is claimed. Six monsters match the count of the second
 * wave.
 */
const field = [
  { n_4801: { endTime: now + 500_000, score: 75, claimed: [1], blessings: held(5) } },
  { n_4802: { state: GoddessFieldType.Fight, wave: 2, endTime: now + 120_000 } },
  { n_4806: { maxHP: 1e6, remainHP: 7e5, monsterNum: 6 } },
  { n_4808: { myHurt: 3_456_789, ranks: hurts } },
  { n_4813: { ranks } },
];

/**
 * The chest opening repeats the field's steps and adds a reward equal to the first in
 * `goddessReward`. The boss is named through GuardUnit, so it refers to a row of `monster`, and
 * has 70% of its health left.
 */
export const openings: Content['openings'] = {
  GoddessGuardEnterView: [3],
  GoddessGuardFieldView: { steps: field },
  'GoddessGuardFieldView chest': {
    steps: [...field, { n_4811: { rewards: [{ bType: 0, id: 1, count: 20, extraParam: 0 }] } }],
  },
  GoddessGuardBossView: {
    before: { n_4807: { bossId: 7, monsterId: GuardUnit.boss, maxHp: 1e7, hp: 7e6 } },
    steps: [{ n_4808: { myHurt: 3_456_789, ranks: hurts } }, 'btnHurt'],
  },
  'GoddessGuardBuffListView held': { before: { n_4810: { blessings: held(6) } } },
  GoddessGuardRankView: { before: { n_4813: { ranks } } },
  'GoddessGuardRankView rewards': { tab: 1 },
  'GoddessGuardRankView end': { params: [0, true], before: { n_4813: { ranks } } },
};
