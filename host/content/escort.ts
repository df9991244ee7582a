/*
 * Supplies the fixed rows, wording and pictures of the dragon race, and the sample messages with
 * which its views can be opened. The tables derive their ids from the position in a list or from
 * one shared number, so rows that refer to one another stay in step. The lower half builds the
 * sample data: small builders fill in a whole dart, log entry or state, and the openings combine
 * these into what a view receives. Times are taken from the clock once, when the module loads.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { type DragonGameRow, EscortCommon, EscortState, RobType } from '#module/escort/tables';
import type { Dart, RobLog } from '#protocol/escort';
import type { Content } from '../Content.ts';
import { LONGEST_NAME, MARKUP_NAME } from '../world/robots.ts';
import { groupRow, mapRow } from './maps.ts';
import { cream } from '../world/colours.ts';
import { clock, HOUR } from '../world/clock.ts';

/** Rows of `sysMSG`. */
export const EscortNotice = { gone: 10_901, noRobbery: 10_902 } as const;
/**
 * Serves as the id of the map row and of its port group, and as the map which that group is given,
 * so the three cannot drift apart.
 */
const MAP = 1401;

/** The dragon's load and a robber's share of it, by quality. The fourth load has the most kinds of items. */
const loads = [
  ['2:20000,1003:20', '2:4000'],
  ['2:40000,1003:30,1007:2', '2:8000,1003:6'],
  ['2:70000,1003:45,1007:4', '2:14000,1003:9'],
  ['2:110000,1003:60,1007:6,1014:2', '2:22000,1003:12,1007:1'],
  ['2:160000,1007:10,1014:5', '2:32000,1007:2'],
] as const;

/**
 * These three pieces are joined into one sentence, so their slots must not overlap: 0 is the name,
 * 1 and 2 the dragon's colour and quality word, 3 and 4 the colour and wording of the outcome.
 * Callers of k_1217 and k_1218 pass five values in that order.
 */
const who = "<font color='#43a4f6'>{0}</font>";
const dragon = "<font color='{1}'>{2}飞龙</font>";
const result = "<font color='{3}'>{4}</font>";

/**
 * A load's place in the list gives both id and quality, so inserting one in the middle renumbers
 * those after it. The loot of item 2 is a fifth of the load, 4000 of 20000 in the first row and
 * 32000 of 160000 in the last, but nothing computes it: change both strings together. The rule
 * text likewise repeats the three races, three robberies, three free calls and twenty minutes as
 * plain words. Its lines are joined by a backslash and the letter n, not by a real line break.
 */
export const tables: Content['tables'] = {
  dragonGame: loads.map(([reward, loot], i): DragonGameRow => ({
    id: i + 1,
    quality: i + 1,
    reward: costs(reward),
    lootReward: costs(loot),
  })),
  common: [
    { id: EscortCommon.races, value: '3' },
    { id: EscortCommon.robberies, value: '3' },
    { id: EscortCommon.call, value: '1:10' },
    { id: EscortCommon.freeCalls, value: '3' },
    { id: EscortCommon.double, value: '1:50' },
    { id: EscortCommon.minute, value: '1:2' },
    { id: EscortCommon.robbery, value: '1:30' },
    { id: EscortCommon.lasts, value: '20' },
  ],
  map: [mapRow(MAP, '飞龙航线', Play.escortRobbery, { ground: 'island' })],
  portGroup: [groupRow(MAP, Play.escortRobbery, MAP)],
  sysMSG: [
    { id: EscortNotice.gone, type: 6, des: '这条飞龙已经到达终点，或无法再被掠夺' },
    { id: EscortNotice.noRobbery, type: 6, des: '已无掠夺次数' },
  ],
  rule: [
    {
      id: Module.escort,
      moduleId: Module.escort,
      desc: [
        `1、每日可派出飞龙参赛${cream('3次')}，每次飞行${cream('20分钟')}，品质越高奖励越丰厚。`,
        `2、参赛前可以更换飞龙，每日前${cream('3次')}免费，也可以直接召唤${cream('橙色飞龙')}。`,
        `3、${cream('12:00-14:00')}与${cream('20:00-22:00')}期间出发的飞龙，奖励翻倍。`,
        `4、比赛途中可能遭到其他玩家掠夺，每次被掠夺都会损失部分奖励，可以${cream('反击')}夺回。`,
        `5、每日可掠夺其他玩家的飞龙${cream('3次')}，VIP等级越高，可购买的次数越多。`,
      ].join('\\n'),
    },
  ],
};

/**
 * Some entries are only fragments: k_913 ends with an open bracket and k_937 begins after the
 * number of seconds, so the rest has to be put around them.
 */
export const texts = {
  k_182: "当前品质为<font color='{0}'>{1}飞龙</font>，是否确定比赛？",
  k_183: "<font color='{0}'>{1}飞龙</font>",
  k_910: '飞龙',
  k_911: '参赛',
  k_912: '参赛中...',
  k_913: '当前免费(',
  k_915: '没有参赛次数',
  k_916: '<u>前往提升</u>',
  k_917: '当前VIP{0}级，剩余购买{1}次',
  k_919: '我的飞龙',
  k_920: '公会:',
  k_921: '已过期',
  k_922: '已过期，请刷新',
  k_923: '不能掠夺自己',
  k_924: '已无掠夺次数',
  k_925: '所剩无几给他留点儿吧',
  k_926: '开始护送',
  k_928: " <font  bold='true'>【成功】</font>",
  k_929: "<font  bold='true'>【失败】</font>",
  k_936: '公会：',
  k_937: '秒后才可刷新',
  k_1217: `掠夺${who}的${dragon}${result}`,
  k_1218: `${who}来袭，保卫${dragon}${result}`,
  escortClaim: '领取奖励',
  escortNotNow: '领取比赛奖励后才能更换飞龙',
  escortIsBest: '已经是品质最高的飞龙',
  escortNoEnemy: '没有可以反击的对手',
  escortEnemy: `可反击：${who}`,
  escortNoPurchase: '今日购买次数已用完，提升VIP等级可增加购买次数',
  escortBuyRobbery: `是否花费${cream('{0}{1}')}购买1次掠夺次数？`,
  escortHurry: `是否花费${cream('{0}{1}')}让飞龙立即到达终点？`,
} as const;

/**
 * The list of numbers is ordered by quality, and its index makes the file name: the third entry,
 * 8, goes to flds_panel_03_jpg and ldlb_panel_03_png. The zero before the digit is fixed, so the
 * scheme holds for up to nine qualities.
 */
export const pictures: Content['pictures'] = {
  module_title_109_png: { text: '飞龙大赛' },
  btn_fun_109_png: { shows: ['wings', 'amber', 'ruby'] },
  flds_bg_field_jpg: { place: 'board', w: 1280, h: 1280 },
  flds_bg_01_jpg: { place: 'board', w: 522, h: 206 },
  // Each picture has the colour of its quality.
  ...Object.fromEntries(
    [0, 2, 8, 3, 4].flatMap((number, i) => [
      [
        `flds_panel_0${i + 1}_jpg`,
        { place: 'board', veil: 0.25, thing: 'dragon', number, w: 506, h: 170 } as const,
      ],
      [`ldlb_panel_0${i + 1}_png`, { thing: 'dragon', number, w: 112, h: 100 } as const],
    ]),
  ),
  flds_panel_06_png: { place: 'board', veil: 0.1 },
  flds_icn_ld_png: { shows: ['swords', 'red', 'ruby'] },
  flds_btn_xl_png: { thing: 'dragon', number: 3 },
  flds_btn_fj_png: { shows: ['swords', 'red', 'steel'] },
  bq_bkld_png: { text: '不可掠' },
  flds_bq_c_png: { text: '遭袭' },
};

// ---- scenes ----

const dart = (playerName: string, dartId: number, more: Partial<Dart> = {}): Dart => ({
  playerId: 1e15 + dartId,
  playerName,
  familyName: '',
  dartId,
  spareRobCount: 2,
  expireTime: clock.now + HOUR,
  fight: 1_286_000,
  ...more,
});
/**
 * Covers dartId 1 to 5, an empty family name, names with markup and one dragon with no robberies
 * left. EscortRobView takes the second entry by its index, so the order matters.
 */
const field = [
  dart(LONGEST_NAME, 5, { familyName: '诸神黄昏远征' }),
  dart(MARKUP_NAME, 4, { familyName: '<i>夜航' }),
  dart('风铃', 3, { spareRobCount: 0 }),
  dart('Leon', 2, { familyName: '山海' }),
  dart('喵', 1),
  dart('月见草', 4),
];
/**
 * A higher type gives an earlier time, 700 seconds for each step. An empty name stays empty,
 * because the default only replaces a missing argument.
 */
const event = (type: number, win: number, name = LONGEST_NAME): RobLog => ({
  time: clock.now - type * 700_000,
  dartId: 4,
  type,
  name,
  win,
});
/**
 * Only a flying dragon gets an end time, an hour ahead; otherwise it is 0. The extra fields are
 * spread last and so override the defaults.
 */
const state = (now: number, more: object = {}) => ({
  n_3101: {
    dartId: 4,
    state: now,
    endTime: now === EscortState.flies ? clock.now + HOUR : 0,
    raceCount: 2,
    robberyCount: 3,
    freeCalls: 0,
    buyTimes: 0,
    isDouble: 0,
    ...more,
  },
});
const robbed = {
  n_3105: {
    robLogs: [event(RobType.attacked, 0), event(RobType.attacked, 0, MARKUP_NAME)],
    logs: [
      event(RobType.start, 1, ''),
      event(RobType.robbed, 1, MARKUP_NAME),
      event(RobType.robbed, 0),
      event(RobType.attacked, 1),
      event(RobType.attacked, 0),
    ],
    enemy: MARKUP_NAME,
  },
};

/**
 * An array holds the arguments of the view directly, while an object can also carry messages that
 * come before it and steps that follow. The empty scenes send null for the lists, not an empty
 * array, so views have to cope with both null and filled lists.
 */
export const openings: Content['openings'] = {
  EscortMainView: { before: { ...state(EscortState.flies), n_3103: { darts: field } } },
  'EscortMainView waits': {
    before: { ...state(EscortState.waits, { isDouble: 1 }), n_3103: { darts: null } },
  },
  'EscortMainView buys': { before: state(EscortState.waits), steps: ['btnAdd'] },
  EscortToRobView: { before: { n_3103: { darts: field } } },
  'EscortToRobView empty': { before: { n_3103: { darts: null } } },
  EscortRobView: [field[1]],
  EscortRewardView: { before: { ...state(EscortState.back, { isDouble: 1 }), ...robbed } },
  'EscortRewardView safe': {
    before: { ...state(EscortState.back, { dartId: 1 }), n_3105: { robLogs: null, logs: null, enemy: '' } },
  },
  EscortLogView: { before: robbed },
  'EscortLogView empty': { before: { n_3105: { robLogs: null, logs: null, enemy: '' } } },
  EscortChooseView: { before: state(EscortState.waits) },
  'EscortChooseView free': { before: state(EscortState.waits, { dartId: 1, freeCalls: 2 }) },
};
