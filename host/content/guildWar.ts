/*
 * Builds the tables, texts, pictures and opening states of the guild war in two modes, within a
 * server and between servers. Flags are laid out from `WAR_POSTS` and `TYPES`, and each flag's row
 * then yields its monster and, for the first mode, a sample flag in the openings. Rewards are
 * generated for both modes from the same lists and numbered at the very end. A change to the posts
 * or to the order of a list therefore spreads to several tables.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import {
  STAKE_REWARD,
  WarCommon,
  type WarFlagRow,
  WarReward,
  type WarRewardRow,
  type WarScoreRow,
  WORSHIP_REWARD,
} from '#module/guildWar/tables';
import { WAR_POSTS } from '#art/world/field/plans';
import type { PictureOptions } from '#art/index';
import type { Content } from '../Content.ts';
import { groupRow, mapRow } from './maps.ts';
import { cream } from '../world/colours.ts';

/** Rows of `monster`. */
export const WarMonster = { statue: 4801, guard: 4802 } as const;
/** Rows of `sysMSG`. */
export const WarRefusal = {
  noGuild: 48_001,
  closed: 48_002,
  cooling: 48_003,
  worshipped: 48_004,
  flagLimit: 48_005,
} as const;
/** Rows of `jehadPd` for single actions. */
export const WarDeed = { statue: 1, flag: 2, guard: 3, player: 4, presence: 5 } as const;
/**
 * Turns a post's place, counted in nodes, into a position on the map: node 2 becomes 128.
 */
const NODE = 64;
/** The place of a guide's arrow: below its target. */
const BELOW = 4;

/** The types of flags, from the one that earns least to the one that earns most. The map has two of each. */
const FLAGS = [
  { name: '磐石战旗', res: 1903 },
  { name: '烈风战旗', res: 1906 },
  { name: '圣辉战旗', res: 1909 },
];
/** The type of each flag on the map. */
const TYPES = [1, 2, 2, 1, 3, 3];
/**
 * Flags use these values as `jehadType`, whereas the rewards use the positions 0 and 1 to choose
 * from the pairs in `WarReward`.
 */
const modes = [1, 2];
/**
 * Ids are 10 and up for the first mode and 20 and up for the second; monsters get the same numbers
 * above 4800, clear of the statue's 4801 and the guard's 4802. More than ten posts would make the
 * modes overlap. Each post also needs an entry in `TYPES`, since `!` hides a missing one.
 */
const jehadZq = modes.flatMap((jehadType) =>
  WAR_POSTS.map(({ x, y }, i): WarFlagRow => ({
    id: jehadType * 10 + i,
    monsterId: 4800 + jehadType * 10 + i,
    type: TYPES[i]!,
    jehadType,
    coorZq: `${x * NODE}:${y * NODE}`,
    res: `zlxq_name_${TYPES[i]}`,
  })),
);

/**
 * Sets `unit` to the id, so the two cannot drift apart. The last two numbers are the guild's bonus
 * and the player's own.
 */
const source = (
  id: number,
  type: number,
  name: string,
  time: number,
  allBonus: number,
  oneBonus: number,
): WarScoreRow => ({ id, type, unit: id, name, time, allBonus, oneBonus });
/**
 * The first five rows are deeds, the last three held flags. `time` is 0 where a single act scores
 * and 10 where points keep coming, as for presence or a held flag. Flag rows run from the best
 * type to the least, so type 3 has row 6 and type 1 has row 8.
 */
const jehadPd = [
  source(WarDeed.statue, 1, '击破神像', 0, 100, 60),
  source(WarDeed.flag, 1, '夺取战旗', 0, 20, 30),
  source(WarDeed.guard, 1, '击败守卫', 0, 0, 10),
  source(WarDeed.player, 1, '击败敌人', 0, 0, 5),
  source(WarDeed.presence, 1, '参与战斗', 10, 0, 2),
  source(6, 2, `占领${FLAGS[2]!.name}`, 10, 50, 10),
  source(7, 2, `占领${FLAGS[1]!.name}`, 10, 30, 6),
  source(8, 2, `占领${FLAGS[0]!.name}`, 10, 20, 4),
];

/** Places with the same reward. */
const PLACES = ['1,1', '2,2', '3,3', '4,10', '11,30'];
/** Rewards of places are three times as large between servers. Those for a score are the same in every war. */
const rows: Omit<WarRewardRow, 'id'>[] = modes.flatMap((_, mode) => {
  // Multiplies each amount by the share of the place and by the factor of the mode. `mode` is a
  // position, so 0 means a factor of 1 and 1 means 3: first place between servers gets 40 × 5 × 3
  // = 600 of item 17. Score rewards pass a factor of 1 to stay equal in both modes.
  const gifts = (text: string, share: number, factor = mode ? 3 : 1) =>
    costs(text).map(({ key, value }) => ({ key, value: value * share * factor }));
  // Shares fall with the place, from 5 to 1 for players and from 4 to 1 for guilds, which is why
  // guilds take just the first four ranges. For scores they rise with the stage instead. Each mode
  // yields 15 rows.
  return [
    ...PLACES.map((rank, i) => ({
      type: WarReward.playerRank[mode]!,
      rank,
      reward: gifts('17:40,1012:2,1:10', 5 - i),
    })),
    ...PLACES.slice(0, 4).map((rank, i) => ({
      type: WarReward.guildRank[mode]!,
      rank,
      reward: gifts('17:80,1013:1,2:20000', 4 - i),
    })),
    ...[30, 80, 160, 300, 500].map((point, i) => ({
      type: WarReward.score[mode]!,
      stage: i + 1,
      point,
      reward: gifts('17:20,1003:5', i + 1, 1),
    })),
    {
      type: WarReward.owner[mode]!,
      reward: gifts('17:500,1013:5,1:200', 1),
      uiShow: gifts('17:500,1013:5,1:200', 1),
    },
  ];
});
/**
 * Ids are given after joining, so they run on without gaps: 1 to 30 for the two modes, 31 for
 * worship and 32 to 34 for stakes, which pay 300, 200 and 100. A row inserted earlier shifts all
 * later ids.
 */
const divineRaceReward = [
  ...rows,
  { type: WORSHIP_REWARD, reward: costs('17:100') },
  ...['1,1', '2,3', '4,10'].map((rank, i) => ({
    type: STAKE_REWARD,
    rank,
    reward: costs(`1:${300 - i * 100}`),
  })),
].map((row, i): WarRewardRow => ({ ...row, id: i + 1 }));

/**
 * Flag monsters are made from `jehadZq`, one for each flag and mode, with name and `res` taken
 * from `FLAGS`; types start at 1, hence `type - 1`. Both kinds of war share one map and one statue
 * and differ in the group id, which is built from the play's number. The limit of 3 flags and the
 * goal of 3000 are repeated as plain text in the rule, so changing them in `common` alone would
 * leave the rule outdated.
 */
export const tables = {
  jehadZq,
  jehadPd,
  divineRaceReward,
  monster: [
    {
      id: WarMonster.statue,
      name: '神域女神像',
      res: 208,
      type: 2,
      scale: 1.4,
      prop: 'ATT:1,DEF:$502,HP:$505',
    },
    { id: WarMonster.guard, name: '战旗守卫', res: 905, skill: '2011' },
    ...jehadZq.map(({ monsterId, type }) => ({ id: monsterId, ...FLAGS[type - 1]!, type: 5, scale: 1.3 })),
  ],
  portMonster: [{ id: WarMonster.statue, boss: WarMonster.statue, count: 1, limit: 1 }],
  map: [mapRow(4801, '神域', Play.guildWar, { ground: 'guildWar' })],
  portGroup: [Play.guildWar, Play.crossGuildWar].map((play) =>
    groupRow(play * 100 + 1, play, 4801, { portMonster: [WarMonster.statue] }),
  ),
  common: [
    { id: WarCommon.flagLimit, value: '3' },
    { id: WarCommon.goal, value: '3000' },
    { id: WarCommon.crossGoal, value: '5000' },
  ],
  sysMSG: [
    { id: WarRefusal.noGuild, type: 6, des: '加入公会后才能参加公会战' },
    { id: WarRefusal.closed, type: 6, des: '公会战尚未开始' },
    { id: WarRefusal.cooling, type: 6, des: '刚刚离开战场，请稍后再进入' },
    { id: WarRefusal.worshipped, type: 6, des: '只有神域归属公会的成员每天可以膜拜一次' },
    { id: WarRefusal.flagLimit, type: 6, des: '公会已占领{0}面战旗，无法再夺取' },
  ],
  rule: [
    {
      id: Module.guildWar,
      moduleId: Module.guildWar,
      desc: `1、公会战开启后，各公会成员先合力击破${cream('神域女神像')}。
2、神像倒下后六面${cream('战旗')}出现，攻击战旗数秒即可为公会夺取，每个公会最多占领3面。
3、占领的战旗持续为公会和成员带来积分；先达到3000神域积分的公会${cream('统治神域')}。
4、长老及以上职位可以指挥公会前往战旗，也可以取消战旗的归属。
5、奖励在战斗结束后通过${cream('邮件')}发放，公会宝箱存入${cream('公会仓库')}。`,
    },
  ],
  // The statue on the small map, and an officer's button for commands.
  guideArrow: [
    { id: 72, dir: BELOW, time: 6, path: 'zev.SgzdFightView:maps', text: '全力击破神域女神像！' },
    {
      id: 73,
      dir: BELOW,
      time: 6,
      path: 'zev.SgzdFightView:btnCap',
      text: '切换到指挥模式，号召公会夺取战旗',
    },
  ],
} satisfies Content['tables'];

/**
 * `k_1173` starts at `{1}`: the month, day, hour and minute are arguments 1 to 4, and argument 0
 * is not shown.
 */
export const texts = {
  k_1173: '{1}月{2}日 {3}:{4}',
  k_1789: '长老及以上职位才能指挥公会',
  guildWarCommand: '公会号召成员前往{0}！',
} as const;

/**
 * Flags on the small map: larger if they earn more, red for other guilds, green for the player's, blue without an
 * owner.
 */
const marks = [
  ['s', 32],
  ['cs', 38],
  ['c', 44],
].flatMap(([kind, size]) =>
  (
    [
      [2, 'red', 'ruby'],
      [3, 'green', 'green'],
      [4, 'blue', 'azure'],
    ] as const
  ).map(([owner, hue, tint]) => [
    `zlxq_icn_${kind}_${owner}_png`,
    { w: Number(size), h: Number(size), shows: ['flag', hue, tint] } satisfies PictureOptions,
  ]),
);

/**
 * `marks` adds nine pictures, three sizes for three kinds of owner. The name pictures are numbered
 * by flag type from 1, the same numbers that `res` in `jehadZq` uses, so the order of `FLAGS` ties
 * them together.
 */
export const pictures: Content['pictures'] = {
  module_title_200_png: { text: '公会战' },
  sgzd_bg_zy_jpg: { place: 'throne' },
  sgzd_bg_db01_png: { place: 'battlefield', veil: 0.25, w: 640, h: 573 },
  yhzc_bg_kfsyzd_png: { place: 'holyLand', veil: 0.25, w: 596, h: 634 },
  sgzd_btn_jlyl_png: { shows: ['gift', 'red', 'ruby'] },
  cjzd_icn_zj_png: { w: 30, h: 34 },
  zlxq_icn_nsd_png: { w: 38, h: 62, building: 'statue' },
  ...Object.fromEntries(marks),
  ...Object.fromEntries(FLAGS.map(({ name: text }, i) => [`zlxq_name_${i + 1}_png`, { text }])),
  zlxq_bg_zz_png: { w: 282, h: 202 },
  // Orders to the guild after a flag has got another owner.
  cjzd_txt_fs_png: { text: '防守', w: 46, h: 26 },
  cjzd_txt_jg_png: { text: '进攻', w: 46, h: 26 },
  // The button of the command mode, off and on.
  zlxq_icn_zhms_1_png: { shows: ['speaker', 'blue', 'azure'] },
  zlxq_icn_zhms_png: { shows: ['speaker', 'red', 'ruby'] },
};

const king = { name: '永夜星河旅者', sex: 1, showStand: null, wingId: 106 };
/**
 * The state with an owner; the free state is derived from it by clearing the guild and the king.
 * The start is a fixed moment, so the date on show does not change from run to run.
 */
const domain = {
  lastFamilyId: 1002,
  lastFamilyName: '诸神黄昏远征',
  king,
  toked: 0,
  enterCoolTime: 0,
  startTime: 1.75e12,
};

/**
 * The guild's score equals that of the second entry in `threes`, so the player's guild appears as
 * the one behind.
 */
const running = { status: 3, endTime: 0, offer: 3, score: 46, familyScore: 640, stages: [] };
const crossMode = {
  enabled: 1,
  isEnd: 0,
  hasFinish: 0,
  firstShow: 1,
  rewardEndTime: 0,
  matchState: 0,
  matchTime: 0,
  inMatch: 0,
};
/**
 * Listed from the highest score down; the second name contains markup to show how the view treats
 * it.
 */
const threes = [
  { familyName: '诸神黄昏远征', familyScore: 1480 },
  { familyName: '<i>夜航', familyScore: 640 },
];
/**
 * Rows of the first mode stand first in `jehadZq`, one for each post, so the slice takes exactly
 * that mode.
 */
const flags = jehadZq.slice(0, WAR_POSTS.length).map(({ id, coorZq }, i) => {
  // Reads the position back from its text form, `128:192` giving 128 and 192. The defaults satisfy
  // the type check for a missing part.
  const [x = 0, y = 0] = coorZq.split(':').map(Number);
  // Owners rotate by position: no guild, the first, the second, then no guild again. Six flags
  // give two of each, so all three colours of marks can be seen.
  const held = { familyId: i % 3, familyName: ['', '诸神黄昏远征', '<i>夜航'][i % 3]! };
  // Both axes are scaled down, by different factors, so these are not the positions of `coorZq`:
  // 128 and 192 become about 42.7 and 96.
  return { tempId: id, monsterId: id, ...held, x: x / 3, y: y / 2, status: 1 };
});

/**
 * The scores and the flags are in place before the fight view takes its step on `grpProgress`. The
 * free case spreads `domain` first and then overrides the owner's three fields, an order that
 * matters because later keys win.
 */
export const openings: Content['openings'] = {
  'SgzdFightView flags': {
    before: { n_4751: running, n_4756: { threes }, n_4767: { flags } },
    steps: ['grpProgress'],
  },
  SgzdEnterView: [2],
  'SgzdEnterView cross': { params: [11], before: { n_13016: { info: crossMode } } },
  'SgzdMainView held': { steps: [{ n_4701: domain }] },
  'SgzdMainView free': {
    steps: [{ n_4701: { ...domain, lastFamilyId: 0, lastFamilyName: '', king: null } }],
  },
};
