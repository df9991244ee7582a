/*
 * Turns one list of ratings into the reward rows, the preview, the badges and the sample results
 * of the couple dungeon. The list runs from best to worst, and the position counts: a lower rating
 * number is better. Kills pay a fixed reward of their own, beside the one for the rating reached.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { CoupleConst, CoupleReward, type CoupleRewardRow } from '#module/coupleDungeon/tables';
import type { Content } from '../Content.ts';
import { VOW_BOX } from './coupleGrowth.ts';
import { groupRow, mapRow } from './maps.ts';
import { clock, HOUR } from '../world/clock.ts';
import { rewardRecord } from './item.ts';

export const COUPLE_MONSTERS = [1, 2, 3, 4, 5];
/**
 * Serves both as the id of the map and as that of the group that leads to it.
 */
const FIELD = 3001;

/**
 * The ratings from the best one on: kills, and rewards, of which the screens show two. A player with two goddesses kills
 * about 100 monsters in time, one with a full team about 140.
 */
const ratings = [
  ['SSS', 130, `1225:30,${VOW_BOX}:10,1210:5`],
  ['SS', 95, `1225:24,${VOW_BOX}:7,1210:4`],
  ['S', 75, `1225:18,${VOW_BOX}:5,1210:3`],
  ['A', 55, `1225:14,${VOW_BOX}:3,1210:3`],
  ['B', 30, `1225:10,${VOW_BOX}:1,1210:2`],
  ['C', 15, '1225:6,1210:2'],
  ['D', 1, '1225:3,1210:1'],
] as const;
/**
 * Relies on the best rating standing first; the preview is built from it.
 */
export const BEST_REWARD = ratings[0][2];

/**
 * SSS becomes row 10 with level 1, and D row 16 with level 7. The rules name the number of tickets
 * in words too, so change it there along with `CoupleConst.tickets`. Their lines start at the
 * margin because a template string keeps its indentation.
 */
export const tables: Content['tables'] = {
  marriagerlReward: [
    { id: 1, type: CoupleReward.kill, reward: costs('2:500') },
    ...ratings.map(([, needs, reward], i): CoupleRewardRow => ({
      id: 10 + i,
      type: CoupleReward.rating,
      level: i + 1,
      needs,
      reward: costs(reward),
    })),
  ],
  common: [
    { id: CoupleConst.tickets, value: '2' },
    { id: CoupleConst.preview, value: `${BEST_REWARD},2:65000` },
  ],
  rule: [
    {
      id: Module.coupleDungeon,
      moduleId: Module.coupleDungeon,
      title: '情缘副本',
      desc: `1、举行婚礼后，即可挑战情缘副本。
2、门票不足<font color='#ffb739'>2张</font>时，每日补足至2张，也可以花费钻石购买。
3、在限定时间内击败的怪物越多，<font color='#ffb739'>评价</font>越高，奖励越丰厚。
4、当天挑战过之后，可以在每日试炼中按最高评价扫荡。`,
    },
  ],
  map: [mapRow(FIELD, '情缘花园', Play.coupleDungeon, { ground: 'blossom' })],
  portGroup: [groupRow(FIELD, Play.coupleDungeon, FIELD)],
};

export const texts = {
  k_1318: "是否花费<font color='#ffb739'>{0}钻石</font>购买1次情缘副本次数？",
  k_1319: '门票不足，无法进入情缘副本',
  k_1320: "再击败<font color='#6eb84a'>{0}</font>只怪物提升评价",
  k_1321: '今日购买次数已用完',
  coupleEnter: '进入副本',
} as const;

/**
 * Badge quality falls from 6 for SSS to 1 for C; the maximum keeps D at 1 instead of 0.
 */
export const pictures: Content['pictures'] = {
  module_title_88_png: { text: '情缘副本' },
  lacj_bg_jpg: { place: 'garden', veil: 0.15 },
  lacj_icn_new_png: { text: '新纪录' },
  ...Object.fromEntries(
    ratings.map(([text], i) => [
      `lacj_icon_${i + 1}_png`,
      { text, quality: Math.max(1, 6 - i), w: 92, h: 78 },
    ]),
  ),
};

/**
 * Rating 3 is S and `highRating` 4 is A. The two records are the first two rewards of S, matching
 * its row in `ratings`.
 */
const won = {
  kills: [rewardRecord(2, 36_000)],
  ratings: [rewardRecord(1225, 18), rewardRecord(VOW_BOX, 5)],
  rating: 3,
  highRating: 4,
};
/**
 * With 84 kills the fight is past S, which needs 75, and 11 short of SS.
 */
export const openings: Content['openings'] = {
  'WedFuBenView single': {
    steps: [
      {
        n_8502: { target: null, holdWedding: 0, marryTime: 0, ring: null, targetRing: null, sendRingIds: [] },
      },
    ],
  },
  'BattleWinView couple': { params: [null, [], Play.coupleDungeon, won] },
  'WedFightView begun': { steps: [{ n_8542: { endTime: clock.now + HOUR } }, { n_8543: { count: 84 } }] },
};
