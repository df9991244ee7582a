import { Module } from '#core/jumps/modules';
import type { BayEvent, BayGuard, BayShip, BoatTask } from '#protocol/treasureBay';
import { BayConst, type BoatRewardRow, type BoatTaskRow, BoatReward } from '#module/treasureBay/tables';
import { Play } from '#core/play/playTypes';
import type { Content, Scene } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { LONGEST_NAME, MARKUP_NAME } from '../world/robots.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';
import { cream } from '../world/colours.ts';

/** Rows of `sysMSG`. */
export const BayNotice = { gone: 31_001, waits: 31_002, noPlunder: 31_003, atSea: 31_004 } as const;
/** The row of a hired guard. */
export const GUARD = 3101;
export const GUARD_NAME = '海上佣兵';
const [PLUNDER_ITEM, CONTRACT, TITLE] = [2361, 2362, 30_131];

const blue = (text: string): string => `<font color='#43a4f6'>${text}</font>`;
const ship = (colour: string, level: string): string => `<font color='${colour}'>${level}级商船</font>`;

/**
 * The stages of each target: type, what to do, the module where that is done, and how often. The last stage gives the
 * target's buff.
 */
const targets: readonly (readonly (readonly [
  type: number,
  desc: string,
  moduleId: number,
  times: number,
])[])[] = [
  [
    [1, '击败世界BOSS', Module.worldBoss, 3],
    [3, '强化装备', Module.strengthen, 10],
    [6, '升级技能', Module.skill, 10],
  ],
  [
    [4, '击败暗域BOSS', Module.abyssBoss, 2],
    [10, '培养女神', Module.goddess, 10],
    [7, '注入秘卷', Module.godBook, 5],
  ],
  [
    [2, '召唤女神', Module.summon, 10],
    [1, '击败世界BOSS', Module.worldBoss, 5],
    [4, '击败暗域BOSS', Module.abyssBoss, 5],
  ],
];
const buffs = [
  [3371, '坚固船体', 'shield', 'blue', 'steel', '每日掠夺次数增加1次'],
  [3372, '迅捷风帆', 'feather', 'green', 'green', '掠夺商船的冷却时间减半'],
  [3373, '海神庇佑', 'crown', 'amber', 'amber', '掠夺与炮击获得的个人积分提高20%'],
] as const;
const boatTask = targets.flatMap((stages, t) =>
  stages.map(([type, desc, moduleId, condition2], s): BoatTaskRow => ({
    id: (t + 1) * 10 + s + 1,
    target: t + 1,
    stage: s + 1,
    type,
    desc,
    moduleId,
    condition2,
    time: 60 * (t + s + 1),
    reward: `2:${20_000 * (t + 1)},1003:${10 * (s + 1)},${PLUNDER_ITEM}:1`,
    ...(s === stages.length - 1 && { buffId: buffs[t]![0] }),
  })),
);

const chests = [
  [300, '2:30000,1003:10'],
  [800, `1003:20,${CONTRACT}:1`],
  [1500, '1007:5,1:30'],
  [2500, `1009:3,${PLUNDER_ITEM}:1`],
  [4000, '1014:5,1:100'],
] as const;
const places = ['1,1', '2,2', '3,3', '4,10'];
const boatReward: BoatRewardRow[] = [
  ...chests.map(([range, reward], i) => ({
    id: i + 1,
    rewardType: BoatReward.points,
    range: String(range),
    reward,
  })),
  ...places.map((range, i) => ({
    id: 11 + i,
    rewardType: BoatReward.player,
    range,
    ownReward: `1:${200 - 45 * i},1014:${4 - i}`,
  })),
  ...places.map((range, i) => ({
    id: 21 + i,
    rewardType: BoatReward.guild,
    range,
    guideReward: `17:${400 - 90 * i},1003:${40 - 8 * i}`,
  })),
];

/** What has happened, in the words of the logs. */
const events: readonly (readonly [id: number, des: string])[] = [
  [60_608, `${blue('{0}')}加入了商船的护送`],
  [60_609, `${ship('{0}', '{1}')}扬帆启航，满载${cream('{2}')}公会积分`],
  [60_610, `${blue('[{0}]{1}')}的${blue('{2}')}击败了护送的${blue('{3}')}`],
  [60_611, `${blue('[{0}]{1}')}的${blue('{2}')}掠夺了我方商船`],
  [
    60_612,
    `${ship('{0}', '{1}')}返航，遭到${cream('{2}')}次攻击，损失${cream('{3}')}积分，带回${cream('{4}')}积分`,
  ],
  [60_613, '商船遭到重创，提前返航'],
  [60_614, `你加入了${ship('{0}', '{1}')}的护送（{2}-{3}）`],
  [60_615, `你取消了${ship('{0}', '{1}')}的护送（{2}-{3}）`],
  [60_616, `你护送的${ship('{0}', '{1}')}返航，获得${cream('{2}')}个人积分，公会获得${cream('{3}')}积分`],
  [
    60_617,
    `你掠夺了${blue('[{0}]{1}')}的${ship('{2}', '{3}')}，最后击败${blue('{5}')}，获得${cream('{4}')}积分`,
  ],
  [60_618, `你炮击了${blue('[{0}]{1}')}的${ship('{2}', '{3}')}，获得${cream('{4}')}积分`],
  [60_619, `你击退了${blue('{0}')}的掠夺`],
  [60_620, `你掠夺${blue('[{0}]{1}')}的${ship('{2}', '{3}')}时失败了`],
  [60_621, `炮弹命中了${blue('[{0}]{1}')}的${ship('{2}', '{3}')}！`],
  [60_622, `${blue('[{0}]{1}')}的${blue('{2}')}炮击了我方商船`],
];

export const tables: Content['tables'] = {
  boatTask,
  boatReward,
  boatGuard: [{ id: 1, itemCost: `${CONTRACT}:1`, coinCost: '1:50' }],
  buff: buffs.map(([id, name, , , , desc]) => ({ id, buffId: id, name, icon: `buffIcon_${id}`, desc })),
  common: [
    { id: BayConst.crew, value: '10' },
    { id: BayConst.plunderPrices, value: '1:20,1:40,1:60,1:80' },
    { id: BayConst.plunderLimit, value: '10' },
    { id: BayConst.shotPrice, value: '1:20' },
    { id: BayConst.attacks, value: '5' },
    { id: BayConst.title, value: String(TITLE) },
    { id: BayConst.refreshPrices, value: '1:10,1:20,1:30' },
    { id: BayConst.waitPrice, value: '2' },
    { id: BayConst.freeRefreshes, value: '3' },
    { id: BayConst.plunderItem, value: String(PLUNDER_ITEM) },
    { id: BayConst.guards, value: '5' },
  ],
  item: [
    item(PLUNDER_ITEM, '掠夺令', 'scroll', 4, '掠夺次数用完后，可用来在藏宝湾再掠夺一次', { access: '301' }),
    item(CONTRACT, '守卫契约', 'letter', 3, '可在藏宝湾为商船雇佣一名守卫', { access: '301' }),
    item(TITLE, '海上霸主', 'crown', 6, '可激活称号“海上霸主”', { itemType: 5 }),
  ],
  title: [
    {
      id: TITLE,
      name: '海上霸主',
      page: 3,
      sortId: 30,
      display: 1,
      itemId: TITLE,
      active: 1,
      cost: [{ key: TITLE, value: 1 }],
      prop: 'ATT:1000,HP:12500',
      desc: '藏宝湾公会排行第一名获得',
      showRes: `title_${TITLE}`,
    },
  ],
  monster: [{ id: GUARD, name: GUARD_NAME, res: 928, skill: '2011', prop: 'ATT:12000,DEF:6000,HP:160000' }],
  map: [mapRow(3101, '藏宝湾', Play.treasureBay, { ground: 'island' })],
  portGroup: [groupRow(3101, Play.treasureBay, 3101)],
  sysMSG: [
    ...events.map(([id, des]) => ({ id, type: 1, des })),
    { id: BayNotice.gone, type: 6, des: '这艘商船已经驶离或无法再被攻击' },
    { id: BayNotice.waits, type: 6, des: '刚刚掠夺过商船，请稍后再试' },
    { id: BayNotice.noPlunder, type: 6, des: '掠夺次数不足' },
    { id: BayNotice.atSea, type: 6, des: '商船已经启航，无法更改护送' },
  ],
  rule: [
    {
      id: Module.treasureBay,
      moduleId: Module.treasureBay,
      desc: `1、每个公会每天有两艘商船，分别在${cream('10点')}和${cream('18点')}启航，航行4小时。
2、启航前可加入护送，雇佣的守卫越多，越能击退掠夺者；返航后获得商船公会积分的${cream('五分之一')}作为个人积分。
3、航行期间可以${cream('掠夺')}其他公会的商船，或用${cream('火炮')}攻击，获得个人积分。
4、每艘商船最多承受5次攻击，每次攻击都会损失积分。
5、个人积分达到目标可领取宝箱，每日零点按排名发放奖励并重置积分。
6、可以提前一天${cream('预约')}商船，届时自动加入护送。`,
    },
  ],
};

const count = (words: string, value = '{0}'): string => `${words}：<font color='#fef3d3'>${value}</font>`;

export const texts = {
  k_86: '战力:{0}',
  k_1354: '可击破：{0}次',
  k_1355: '护送：{0}人',
  k_1358: count('个人积分'),
  k_1359: count('公会积分'),
  k_1364: '本公会',
  k_1367: '掠夺',
  k_1369: '航行时间：{0}-{1}',
  k_1370: count('被掠夺', '{0}次'),
  k_1371: count('被攻击', '{0}次'),
  k_1372: count('损失积分'),
  k_1374: '航行剩余时间：{0}',
  k_1375: '启航时间：{0}',
  k_1376: count('今日剩余护送次数'),
  k_1391: '是否花费{0}钻石立即结束冷却？',
  k_1405: "掠夺成功！击败了<font color='#9cf05a'>{0}</font>名护卫",
  k_1406: `击败了<font color='#9cf05a'>{0}</font>名护卫，最终不敌${blue('[{1}]{2}')}的${blue('{3}')}`,
  k_1407: `不敌${blue('[{0}]{1}')}的${blue('{2}')}，掠夺失败`,
  k_1412: '护送：{0}人',
  k_1415: '炮弹落入海中，没有击中商船',
  k_1419: "是否花费<font color='{0}'>{1}钻石</font>发射一枚炮弹？",
  k_1422: '冷却时间：{0}',
  k_1423: "是否花费<font color='{0}'>{1}钻石</font>刷新商船？",
  k_1444: '今日购买次数已用完',
  k_1457: '这艘商船已无法再被攻击',
  k_1458: '刷新消耗：',
  k_1459: '结束冷却：',
  k_1466: '{0}',
  k_1467: '加入护送',
  k_1468: '取消护送',
  k_1469: '已结束',
  k_1470: '未参与',
  k_1471: '已完成',
  k_1475: '预约',
  k_1476: '取消预约',
  k_1477: '预约次数不足',
  k_2067: '{0}后商船启航',
  k_2488: "掠夺次数：<font color='{0}'>{1}</font>",
  k_2756: '护送玩家：{0}/{1}',
  bayCargo: '公会积分：{0}',
  bayCooling: 'CD:{0}',
  bayCrew: '公会人数：{0}',
  bayEscort: '护送商船',
  bayFire: '火炮攻击',
  bayFreeRefresh: '剩余免费刷新：{0}次',
  bayGoThere: '前 往',
  bayHoldFire: '停止炮击',
  bayItemCount: "<font color='#fce09d'>{0}：</font>{1}",
  bayNoRank: '未上榜',
  bayOpenBox: '开启宝箱',
  bayPlunderWait: '{0}后可掠夺',
  bayProgress: "<font color='{0}'>{1}</font>/{2}",
  bayRefresh: '刷 新',
  bayRepair: '开始修复',
  bayRepairing: '修复剩余时间：{0}',
  bayStage: '第{0}阶段',
  bayStageDone: '已修复',
  bayStageNext: '未开始',
  bayStageNow: '进行中',
  bayTarget: '第{0}段船体',
} as const;

export const pictures: Content['pictures'] = {
  module_title_301_png: { text: '藏宝湾' },
  btn_fun_301_png: { thing: 'ship', number: 3, w: 76, h: 76 },
  btn_fun_142_png: { shows: ['hammer', 'amber', 'amber'] },
  cbw_bg_hm_jpg: { place: 'sea', w: 640, h: 1280 },
  cbw_icn_pao_png: { thing: 'cannon', number: 1 },
  cbw_icn_pao_fire_png: { thing: 'cannon', number: 2 },
  shells_png: { w: 50, h: 50, shows: ['bomb', 'violet', 'steel'] },
  cbw_icn_mz_png: { shows: ['compass', 'red', 'ruby'] },
  'boat*_png': { thing: 'ship', w: 216, h: 184 },
  // The plate under a ship's name, by its level.
  'cbw_icn_*jia_png': { place: ['sea', 'meadow', 'tower', 'stars', 'throne'], veil: 0.8, w: 208, h: 64 },
  ...Object.fromEntries([1, 2, 3, 4, 5].map((n) => [`cbw_icn_${n}ji_png`, { text: `${n}级`, w: 60, h: 32 }])),
  cbw_bq_wyy_png: { text: '未预约' },
  cbw_bq_yyy_png: { text: '已预约' },
  cbw_btn_hpgj_png: { shows: ['bomb', 'red', 'steel'] },
  cbw_btn_qxhp_png: { shows: ['cross', 'red', 'ruby'] },
  cbw_txt_hssc_png: { thing: 'ship', number: 4, w: 72, h: 74 },
  cbw_btn_ldlb_png: { shows: ['scroll', 'red', 'amber'] },
  cbw_btn_xcb_png: { shows: ['hammer', 'amber', 'amber'] },
  cbw_btn_yy_png: { shows: ['letter', 'green', 'green'] },
  cbw_btn_buff_png: { shows: ['star', 'violet', 'amber'] },
  cbw_bg_first_png: { place: 'throne', veil: 0.4, w: 504, h: 176 },
  cbw_txt_wdjf_png: { text: '我的积分' },
  cbw_txt_wdpm_png: { text: '我的排名' },
  hzqz_bg_png: { place: 'harbour', veil: 0.25 },
  hzqz_bg_done_png: { place: 'sea', veil: 0.3 },
  hzqz_bg_dock_png: { place: 'harbour' },
  ...Object.fromEntries(
    buffs.map(([id, , glyph, hue, tint]) => [`buffIcon_${id}_png`, { shows: [glyph, hue, tint] as const }]),
  ),
  [`title_${TITLE}_png`]: { thing: 'title', text: '海上霸主', quality: 6, w: 220, h: 66 },
};

// ---- scenes ----

const NOON = 1.75e12;
const guard = (playerName: string, more: Partial<BayGuard> = {}): BayGuard => ({
  status: 0,
  hpPro: 10_000,
  monsterId: 0,
  fight: 1_286_000,
  playerName,
  head: 3,
  headFrame: 0,
  level: 3080,
  ...more,
});
const crew = [
  guard(LONGEST_NAME, { status: 1, hpPro: 0 }),
  guard(MARKUP_NAME, { hpPro: 5050 }),
  guard('风铃', { fight: 86_000 }),
  guard('', { monsterId: GUARD }),
];
const vessel = (
  familyId: number,
  familyName: string,
  carLevel: number,
  more: Partial<BayShip> = {},
): BayShip => ({
  familyId,
  familyName,
  carLevel,
  status: 0,
  startTime: NOON,
  players: crew,
  guardCount: 3,
  myGuardCount: 1,
  familyPoint: 600 + 300 * carLevel,
  hitCount: 0,
  nowNum: crew.length,
  ...more,
});
const fleet = [
  vessel(1e15 + 1e10 + 1, '云上之庭', 4, { status: 1 }),
  vessel(1e15 + 1e10 + 2, '山海', 2, { hitCount: 2 }),
  vessel(1e15 + 1e10 + 3, '<i>夜航', 1),
  vessel(1e15 + 2e10 + 4, '诸神黄昏远征', 5, { hitCount: 5 }),
  vessel(1e15 + 3e10 + 5, '北风堡', 3, { hitCount: 1 }),
  vessel(1e15 + 4e10 + 6, '拾光小筑', 2),
];
const event = (type: number): BayEvent => ({
  time: NOON - type * 700_000,
  type,
  areaId: 0,
  playerName: MARKUP_NAME,
  familyName: '诸神黄昏远征',
  snatchFamily: '<i>夜航',
  snatchName: LONGEST_NAME,
  value: 1 + (type % 5),
  valueOne: 1200,
  valueTwo: 960,
  valueThr: 3,
  startTime: NOON - 4 * HOUR,
  endTime: NOON,
});
const all = [1, 2, 3, 4, 5, 6, 7].map(event);
const state = (status: number, season = 1) => ({
  n_8809: {
    info: {
      grades: [{ gradeId: 1, state: 1 }],
      escort: { status, time: clock.now + HOUR },
      season: { status: season },
      escortCount: 1,
      hireCount: 1,
      reHireCount: 0,
    },
    isOpen: status,
  },
});
const today = (first: number, second: number) => ({
  n_8811: { ships: [vessel(1, '', 3, { status: first }), vessel(1, '', 4, { status: second })] },
});
const work = (more: Partial<BoatTask>) => ({
  n_8844: {
    task: {
      curTarget: 2,
      curStage: 2,
      taskProgress: 3,
      allFinish: 0,
      repairStart: 0,
      recordTime: 0,
      ...more,
    },
  },
});
const voyage = {
  carLevel: 4,
  lessPoint: 360,
  hitCount: 2,
  snatchCount: 1,
  familyPoint: 1440,
  perPoint: 288,
  startTime: NOON - 4 * HOUR,
  endTime: NOON,
  info: all.slice(1, 5),
  players: crew,
};
const inHarbour = (first: number, second: number): Scene => ({
  steps: [{ ...state(0), ...today(first, second) }],
});

export const openings: Content['openings'] = {
  'TreasureBayView sea': { steps: [{ ...state(1), n_8814: { ships: fleet } }, 'btnJoin'] },
  'TreasureBayView aims': {
    steps: [{ ...state(1), n_8814: { ships: fleet.slice(1, 3) } }, 'boxInfo', 'btnClose'],
  },
  'TreasureBayView harbour': inHarbour(1, 0),
  'TreasureBayView over': inHarbour(4, 3),
  // Without a guild, between two sailings.
  'TreasureBayView alone': { steps: [{ ...state(0), n_8811: { ships: null } }] },
  'TreasureBayView empty': { steps: [{ ...state(1), n_8814: { ships: null } }] },
  TreasureShipInfoView: [fleet[1]],
  'TreasureShipListView full': { steps: [{ n_8814: { ships: fleet } }] },
  TreasureEscortListView: [fleet[0], crew.slice(0, 3)],
  'TreasureReservationView alone': { steps: [{ n_8817: { ships: null, count: 1 } }] },
  'TreasureReservationView reserved': {
    steps: [{ n_8817: { ships: [vessel(1, '', 1), vessel(1, '', 5, { status: 1 })], count: 0 } }],
  },
  TreasureBayEndView: { params: [false], before: { n_8831: { voyage } } },
  'TreasureBayEndView check': { params: [true], steps: [{ n_8832: { voyage } }] },
  'TreasureBayLogView guild': { steps: [{ n_8846: { guild: all, personal: null } }] },
  'TreasureBayLogView personal': { tab: 1, steps: [{ n_8846: { guild: null, personal: all } }] },
  'TreasureBayRankView personal': { tab: 1 },
  TreasureGuildListView: [
    [MARKUP_NAME, LONGEST_NAME, '风铃', '晨星1号', '小鹿'].map((name, i) => ({
      name,
      power: 2_400_000 >> i,
      point: 2400 - 310 * i,
    })),
  ],
  TreasureBayBuffView: { params: [true], before: work({}) },
  'TreasureBayTaskView repair': { steps: [work({ taskProgress: 10 })] },
  'TreasureBayTaskView runs': {
    steps: [work({ taskProgress: 10, repairStart: 1, recordTime: clock.now + HOUR })],
  },
  'TreasureBayTaskView done': { steps: [work({ taskProgress: 10, repairStart: 1, recordTime: 1 })] },
  'TreasureBayTaskFinshView open': { before: state(1) },
  'TreasureBayTaskFinshView closed': { before: state(0, 0) },
};
