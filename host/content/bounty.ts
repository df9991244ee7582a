/*
 * Builds the table rows, texts, pictures and view states of the bounty boss feature, once, when
 * the module loads. A single list of names and bodies feeds both `bountyBoss` and `monster`, and
 * the position in that list decides ids, quality and rewards, so reordering it changes them
 * together. Difficulties and ranks become rows by position in the same way. The exported ids for
 * the ground, the call for help and the refusals are the ones under which `tables` holds its rows.
 */
import { Module } from '#core/jumps/modules';
import { BountyItem, CHALLENGE_PRICES } from '#module/bounty/ids';
import { Play } from '#core/play/playTypes';
import type { Content } from '../Content.ts';
import { groupRow, mapRow } from './maps.ts';
import { pair } from './item.ts';

export const BOUNTY_GROUND = 2901;
/** The row of `sysMSG` with which somebody calls for help. */
export const BOUNTY_CALL = 2911;
/**
 * `sysMSG` below holds one row for each of these ids, so a new reason needs its text there too.
 * The numbers follow on from `BOUNTY_CALL`.
 */
export const Refusal = { gone: 2912, noHelps: 2913, done: 2914, full: 2915 } as const;
/**
 * Equal to `BOUNTY_GROUND` without a clash, because this one counts rows of `monster` and the
 * other names rows of `map` and `portGroup`.
 */
const FIRST_MONSTER = 2901;
const DIFFICULTY = '悬赏难度';

/** Two of each quality: name and body. */
const hunted = [
  ['林间盗匪', 928],
  ['独眼哨兵', 929],
  ['毒沼巫医', 904],
  ['荒漠刀客', 905],
  ['寒铁猎手', 918],
  ['幽冥信使', 907],
  ['赤羽妖将', 908],
  ['碎岩领主', 909],
  ['噬月魔狼', 922],
  ['炎狱典狱长', 923],
  ['虚空通缉犯', 934],
  ['千面魔王', 911],
] as const;

/** The item id of the first boss's scripture. Each boss drops one of his own. */
const FIRST_SCRIPTURE = 1361;

const bosses = hunted.map(([name], i) => {
  // Pairs of neighbours share a quality: positions 0 and 1 give 1, positions 10 and 11 give 6. An
  // entry inserted in the middle would shift the quality of those after it.
  const quality = Math.floor(i / 2) + 1;
  // The fifth quality begins at i = 8: boss 109, monster 2909, bounty 120 and reward
  // `2:50000,1003:25,1007:3,1014:1,1369:1`. Item 1007 starts with quality 3 and item 1014 with
  // quality 5.
  return {
    id: i + 1,
    bossId: 101 + i,
    monsterId: FIRST_MONSTER + i,
    name,
    quality,
    bounty: 20 + 20 * quality,
    reward: `2:${10_000 * quality},1003:${5 * quality}${quality > 2 ? `,1007:${quality - 2}` : ''}${quality > 4 ? ',1014:1' : ''},${FIRST_SCRIPTURE + i}:1`,
    helpReward: `2:${5000 * quality},${BountyItem.bounty}:${5 * quality}`,
  };
});

/** The last column has the shares of the six qualities in percent. With two bosses of each, none can exceed 40. */
const difficulties = [
  [0, 5000, 10_000, '40,34,18,7,1,0'],
  [5000, 50_000, 11_000, '35,32,20,9,3,1'],
  [50_000, 200_000, 12_500, '20,30,26,15,7,2'],
  [200_000, 600_000, 14_000, '10,22,28,23,13,4'],
  [600_000, 2_000_000, 16_000, '5,14,26,28,19,8'],
  [2_000_000, 8_000_000, 20_000, '0,8,20,30,28,14'],
] as const;

/**
 * Read by position together with `ranks`, so both lists need the same length. The highest rank has
 * an empty object, which turns into an empty `condition` list.
 */
const conditions = [
  { BOUNTY: 100, BBOSS: 2 },
  { BOUNTY: 400, BBOSS: 5, HELP: 1 },
  { BOUNTY: 1000, BBOSS: 10, HELP: 3, INVITE: 2 },
  { BOUNTY: 2500, BBOSS: 20, DIFF: 3, BBUY: 3 },
  { BOUNTY: 6000, BBOSS: 40, HELP: 10, INVITE: 8 },
  { BOUNTY: 15_000, BBOSS: 80, DIFF: 5, BBUY: 10 },
  {},
] as const;
const ranks = ['见习猎人', '正式猎人', '精英猎人', '白银猎人', '黄金猎人', '传奇猎人', '猎人之王'];

/**
 * In `bountyDiff` the upper bound of one dps range is the lower bound of the next, so there are no
 * gaps. In `bountyLevel` the first rank gets no `prop`, since spreading the number 0 adds nothing;
 * the last one has 4 free times, 9 helps, 30 for `rewardUp` and `ATT:600`.
 */
export const tables: Content['tables'] = {
  bountyBoss: bosses,
  bountyDiff: difficulties.map(([from, below, rate, refresh], i) => ({
    id: i + 1,
    name: ['简单', '普通', '困难', '噩梦', '地狱', '炼狱'][i]!,
    dps: [from, below],
    rate,
    refresh,
  })),
  bountyLevel: conditions.map((needed, i) => ({
    id: i + 1,
    name: ranks[i]!,
    icon: `xsrw_lv_${i + 1}`,
    freeTimes: 1 + Math.floor(i / 2),
    baseHelp: 3 + i,
    rewardUp: 5 * i,
    ...(i && { prop: `ATT:${100 * i}` }),
    condition: Object.entries(needed).map(([key, value]) => ({ key: key as keyof typeof needed, value })),
  })),
  bountyRank: [
    { id: 1, score: '1,1', reward: [pair(1, 300), pair(1014, 3), pair(BountyItem.bounty, 300)] },
    { id: 2, score: '2,2', reward: [pair(1, 200), pair(1014, 2), pair(BountyItem.bounty, 200)] },
    { id: 3, score: '3,3', reward: [pair(1, 150), pair(1014, 1), pair(BountyItem.bounty, 150)] },
    { id: 4, score: '4,10', reward: [pair(1, 80), pair(BountyItem.bounty, 80)] },
  ],
  taskFunction: [
    {
      id: 139_001,
      module: Module.bounty,
      taskType: 1,
      target: 2,
      param: 50_000,
      taskTitle: '筹备资金',
      taskTxt: '提交悬赏保证金',
      moduleID: Module.stage,
      reward: [pair(1, 100)],
    },
    {
      id: 139_002,
      module: Module.bounty,
      taskType: 2,
      param: 2,
      taskTitle: '证明实力',
      taskTxt: '击败世界BOSS',
      moduleID: Module.worldBoss,
    },
  ],
  monster: hunted.map(([name, res], i) => ({
    id: FIRST_MONSTER + i,
    name,
    res,
    type: 2,
    skill: '2013,2012,2011',
    prop: 'ATT:$504,DEF:$502,HP:$505',
  })),
  map: [mapRow(BOUNTY_GROUND, '悬赏猎场', Play.bountyBoss, { ground: 'ruins' })],
  portGroup: [groupRow(BOUNTY_GROUND, Play.bountyBoss, BOUNTY_GROUND)],
  common: [{ id: CHALLENGE_PRICES, value: '20,40,60,80,100' }],
  sysMSG: [
    { id: BOUNTY_CALL, type: 11, des: '勇者[{0}]接取了[{2}][{1}]的赏金任务，邀请各位前往协助！' },
    { id: Refusal.gone, type: 6, des: '这份悬赏已经结束了' },
    { id: Refusal.noHelps, type: 6, des: '今日协助次数已用完' },
    { id: Refusal.done, type: 6, des: '该首领已无法挑战，请选择其他首领' },
    { id: Refusal.full, type: 6, des: '协助的勇者已满' },
  ],
  rule: [
    {
      id: Module.bounty,
      moduleId: Module.bounty,
      desc: `1、每次接取悬赏消耗一次挑战次数，需在限定时间内击败首领；挑战次数不足3次时，每日补足至3次。
2、首领品质越高，奖励越丰厚；<font color='#fce09d'>最高秒伤</font>决定悬赏难度，难度越高赏金越多。
3、战斗中可邀请最多2位勇者协助，协助者获得协助奖励。
4、赏金可在赏金商店中兑换道具；每周一5点按本周赏金结算排行奖励。`,
    },
  ],
};

/**
 * `${DIFFICULTY}` is filled in when the module loads, while `{0}` without a dollar sign stays in
 * the text as a placeholder.
 */
export const texts = {
  k_1203:
    "每日免费刷新：<font color='#6eb84a'>{0}次</font>\n每日协助：<font color='#6eb84a'>{1}次</font>\n赏金加成：<font color='#6eb84a'>{2}%</font>\n",
  k_1244: "难度赏金提升：<font color='#6eb84a'>{0}%</font>",
  k_1248: '剩余时间：{0}',
  k_1269: '悬赏板上还有橙色以上的首领，是否继续刷新？',
  k_1416: `${DIFFICULTY}{0}：赏金提升<font color='#6eb84a'>{1}%</font>`,
  k_1572: "(<font color='{0}'>{1}</font>/<font color='{2}'>{3}</font>)",
  k_1967: '悬赏已刷新',
} as const;

export const pictures: Content['pictures'] = {
  module_title_140_png: { text: '赏金BOSS' },
  xsrw_bg_jpg: { place: 'library', veil: 0.55 },
  'xsrw_dz_*_png': {
    place: ['meadow', 'garden', 'island', 'moon', 'desert', 'ember'],
    w: 132,
    h: 236,
    veil: 0.2,
  },
  btn_fun_139_png: { shows: ['scroll', 'red', 'amber'] },
  btn_fun_xsrw_xz_png: { shows: ['shield', 'blue', 'azure'] },
  btn_fun_xsrw_sd_png: { motif: 'shop' },
  btn_fun_xsrw_ph_png: { shows: ['trophy', 'blue', 'amber'] },
  btn_fun_xsrw_dj_png: { shows: ['crown', 'violet', 'amber'] },
  'xsrw_icn_nd*_png': { shows: ['skull', 'red', 'ruby'] },
  'xsrw_lv_*_png': { shows: ['crown', 'amber', 'ruby'] },
  xsrw_btn_xz_png: { text: '协 助' },
};

/**
 * With `freeNum` at 0 the refresh has its price of 20. The five bosses have the qualities 1, 2, 6,
 * 4 and 5, and their states run 0, 1, 2, 0, 1.
 */
const board = {
  bossList: [101, 104, 111, 107, 109].map((bossId, i) => ({ bossId, state: i % 3 })),
  bossId: 0,
  limitTime: 0,
  highestDps: 320_000,
  wantedLevel: 3,
  buyWantedNum: 5,
  maxBuyNum: 5,
  helpNum: 2,
  freeNum: 0,
  refreshCost: 20,
};

/**
 * The word after the space tells several states of one view apart. In the paid state the board
 * must come before `btnRight`, so that the button meets a board without free refreshes. The
 * highest state copies `board` and then replaces `wantedLevel` with 7, the last row of
 * `bountyLevel`; the spread has to come first for that.
 */
export const openings: Content['openings'] = {
  XSTaskPowerView: [3],
  XSTaskFightRwdView: [111],
  XSTaskHelpTipsView: [111],
  XSTaskFightView: [{ bossId: 0, cardId: 111, isHelper: 0, limitTime: 0 }],
  'XSTaskFightView hurt': {
    steps: [
      { n_7907: { ranks: [{ playerId: 1, name: '<b>南瓜', hurt: 2_860_000 }], hurt: 715_000, dps: 82_000 } },
    ],
  },
  'XSTaskView locked': { before: { n_4011: { tasks: null, opened: [] } } },
  'XSTaskBossView paid': { steps: [{ n_7901: board }, 'btnRight', 300] },
  'XSTaskHelpView empty': { steps: [{ n_7909: { helps: null } }] },
  'XSTaskLobbyView highest': { steps: [{ n_7901: { ...board, wantedLevel: 7 } }] },
};
