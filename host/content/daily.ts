import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { type CalendarRow, type DailyTaskRow, type RetrieveRow, TaskGroup } from '#module/daily/tables';
import { MERITS } from '#module/nobility/tables';
import type { Content } from '../Content.ts';

export const RETRIEVE_POINTS = 56;
const { growth, plays, guild } = TaskGroup;

type Task = readonly [
  type: number,
  moduleId: number,
  name: string,
  number: number,
  points: number,
  desc: string,
  more?: Partial<DailyTaskRow>,
];

// oxfmt-ignore
const tasks: readonly Task[] = [
  [plays, Module.stage, '通过关卡', 2, 10, '击败关卡首领，前往下一关。关卡越高，挂机收益越多。', { recommend: 1 }],
  [growth, Module.strengthen, '强化装备', 3, 5, '强化任意部位的装备。', { recommend: 2 }],
  [growth, Module.skill, '升级技能', 2, 5, '提升任意技能的等级。'],
  [growth, Module.goddess, '培养女神', 2, 5, '提升任意女神的等级。', { icon: 'btn_fun_20' }],
  [growth, Module.summon, '召唤女神', 1, 10, '进行任意一次女神召唤。', { icon: 'main_btn_nszh' }],
  [growth, Module.shop, '商城购物', 1, 5, '在商城购买任意道具。', { icon: 'main_btn_sd' }],
  [growth, Module.recharge, '每日充值', 1, 20, '今日充值任意金额。'],
  [plays, Module.trial, '每日试炼', 3, 5, '挑战任意试炼，获得养成材料。', { recommend: 1 }],
  [plays, Module.personalBoss, '个人首领', 1, 10, '击败个人首领，必定掉落装备。'],
  [plays, Module.worldBoss, '世界首领', 3, 5, '与其他勇者一同挑战世界首领。', { recommend: 2 }],
  [plays, Module.arena, '竞技切磋', 3, 5, '在竞技场挑战其他玩家。'],
  [plays, Module.supremeDungeon, '至尊副本', 1, 10, '持有至尊卡时可以挑战。'],
  [plays, Module.blackDragon, '黑龙来袭', 1, 10, '与全服勇者合力讨伐黑龙。'],
  [plays, Module.crossBoss, '跨服首领', 1, 10, '与其他区服的勇者争夺首领。'],
  [plays, Module.runeTower, '符文之塔', 0, 0, '不限次数，层数越高奖励越好。'],
  [guild, Module.guildActivities, '公会捐献', 1, 10, '为公会捐献，获得公会贡献。'],
  [guild, Module.guildTasks, '公会任务', 2, 5, '完成公会发布的任务。'],
];

const dailyTask = tasks.map(([type, moduleID, name, number, activeValue, desc, more], i): DailyTaskRow => ({
  id: i + 1,
  index: i + 1,
  type,
  moduleID,
  time: '',
  number,
  activeValue,
  icon: `btn_fun_${moduleID}`,
  name,
  desc,
  reward: costs(`3:${500 * (activeValue || 5)},2:2000`),
  ...more,
}));

const chests = [
  '2:20000,1003:10,1045:5',
  `${RETRIEVE_POINTS}:30,1001:2,1045:5`,
  '1006:3,1007:3,1071:1',
  '1102:1,1008:5',
  '1:50,1103:1,1072:1',
];

const missed = [
  [Module.stage, 10, '3:20000,2:5000'],
  [Module.trial, 10, '1001:2,1003:10,2:5000'],
  [Module.personalBoss, 20, '1003:20,2:8000'],
  [Module.worldBoss, 15, '1004:1,2:8000'],
  [Module.arena, 10, '2:10000,1006:1'],
] as const;
const retrieve = missed.map(([moduleID, price, reward], i): RetrieveRow => ({
  id: i + 1,
  moduleID,
  cost: [{ key: RETRIEVE_POINTS, value: price }],
  reward: costs(reward),
  max: 6,
}));

const EVERY_DAY = '1,2,3,4,5,6,7';
const events: readonly (readonly [
  type: number,
  param: number,
  name: string,
  time: string,
  more?: Partial<CalendarRow>,
])[] = [
  [1, Module.blackDragon, '黑龙来袭', EVERY_DAY],
  [2, Module.cityAttack, '怪物攻城', '1,3,5,7'],
  [2, Module.maze, '迷宫探险', '2,4,6'],
  [3, Module.goddessGuard, '守护女神', '1,3,4,6'],
  [3, Module.eternalBattle, '永恒战场', '2,5,7'],
  [3, Module.guildWar, '公会战', ''],
  [4, Module.worldBoss, '世界首领', EVERY_DAY, { hours: '全天' }],
  [4, Module.escort, '飞龙大赛', EVERY_DAY, { hours: '全天' }],
  [4, Module.crossLadder, '跨服竞技', '1,2,3,4,5,6', { hours: '赛季期间', cross: 1 }],
  [4, Module.crossBoss, '跨服首领', EVERY_DAY, { hours: '赛季期间', cross: 1 }],
  [4, Module.petIsland, '战宠岛', EVERY_DAY, { hours: '20:30-21:00', cross: 1 }],
];

export const tables: Content['tables'] = {
  dailyTask,
  dailyBox: chests.map((reward, i) => ({
    id: i + 1,
    need: 30 * (i + 1),
    // Nobility costs merits every day, so each chest gives some.
    reward: costs(`${reward},${MERITS}:${100 + 50 * i}`),
  })),
  retrieve,
  calendar: events.map(([type, param, name, time, more], i) => ({
    id: i + 1,
    sort: i + 1,
    type,
    param,
    name,
    time,
    ...more,
  })),
  rule: [
    {
      id: Module.retrieval,
      moduleId: Module.retrieval,
      desc: `1、前几天没有完成的日常玩法，可以消耗<font color='#fce09d'>找回点</font>找回奖励。
2、每种玩法最多累积6次。
3、找回点可以从日常宝箱中获得。`,
    },
  ],
};

export const texts = {
  k_2337: "<font color='#6eb84a'><u>{0}</u></font>",
  k_2620: '角色达到{0}',
  k_2750: '更多',
  k_2761: '今天',
  dailyPoints: '{0}度',
  dailyUnlimited: '不限',
  dailyAllDay: '全天开放',
  dailyNoLimit: '无',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_40_png: { shows: ['gem', 'blue', 'gold'] },
  btn_fun_2002_png: { shows: ['demon', 'violet', 'violet'] },
  module_title_32_png: { text: '日 常' },
  module_title_43_png: { text: '找回资源' },
  module_title_32_3_png: { text: '活动日历' },
  btn_fun_43_png: { shows: ['hourglass', 'teal', 'amber'] },
  btn_fun_rili_png: { shows: ['calendar', 'blue', 'ruby'] },
  rc_icn_rcd_png: { shows: ['flame', 'amber', 'amber'] },
  rc_ico_1_png: { text: '经验', w: 52, h: 26 },
  rc_ico_2_png: { text: '推荐', w: 52, h: 26 },
  rc_icn_ywc_png: { text: '已完成' },
  rc_icn_yzh_png: { text: '已找回' },
};

export const openings: Content['openings'] = {
  DailyTaskTipView: [
    { dailyCnf: dailyTask[0], sortId: 1, openStatus: 1, status: 1, progress: 1, rewardTimes: 1 },
  ],
  DailyTaskBoxTipView: [2, costs(chests[1]), 1, 2],
  'DailyFindResView empty': { steps: [{ n_4102: { infos: null } }] },
};
