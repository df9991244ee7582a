import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { PASS_EXP, type TokenRow, type TokenTaskRow, TokenTaskType as Kind } from '#module/battlePass/tables';
import type { Content } from '../Content.ts';
import { clock, DAY } from '../world/clock.ts';

const LEVELS = 50;
const EXP = 100;
/** Classic and honour seasons alternate. After the last season, the first one comes again. */
export const SEASONS = 8;
export const isHonour = (season: number): boolean => season % 2 === 0;

/** The last level's reward, which changes from season to season: a goddess, a wing, a fashion, a pet. */
const BEST_REWARDS = ['3311:1', '3101:1', '3201:1', '3606:1'];
const free = ['2:20000', '1014:5', '1003:10', '1102:1', '1008:5'];
const paid = ['1:100,1014:10', '1103:1,1008:10', '3354:3,1003:20', '1:150,2:100000', '3355:2,1014:20,1102:2'];

const levelsOf = (season: number): TokenRow[] =>
  Array.from({ length: LEVELS }, (_, i) => {
    const level = i + 1;
    const isGreat = level % 10 === 0;
    const star = BEST_REWARDS[(season - 1) % BEST_REWARDS.length]!;
    return {
      id: season * 1000 + level,
      phase: season,
      level,
      // The card of an honour season brings the experience of eight levels, so all levels must need the same.
      exp: isHonour(season) ? EXP : EXP + 10 * Math.floor(i / 10),
      reward: costs(free[i % free.length]),
      reward1: costs(isGreat ? (level === LEVELS ? star : '1005:2,1:300') : paid[i % paid.length]),
      cost: costs(`1:${100 + 10 * Math.floor(i / 10)}`),
      ...(isGreat && { Preview: 1 }),
    };
  });

type Task = readonly [type: number, des: string, number: number, exp: number, moduleID: number, royal?: 1];
/** {0} is the progress. Module 0 means the idle field. */
const tasks: readonly Task[] = [
  [Kind.Day, '挂机击败怪物　{0}', 50, 20, 0],
  [Kind.Day, '击败个人Boss　{0}', 1, 30, Module.personalBoss],
  [Kind.Day, '挑战竞技场　{0}', 3, 30, Module.arena],
  [Kind.Day, '培养女神　{0}', 3, 20, Module.goddess],
  [Kind.Day, '击败世界Boss　{0}', 1, 40, Module.worldBoss, 1],
  [Kind.Day, '通关试炼　{0}', 2, 40, Module.trial, 1],
  [Kind.Week, '挑战竞技场　{0}', 15, 120, Module.arena],
  [Kind.Week, '完成野外挑战　{0}', 10, 120, Module.encounter],
  [Kind.Week, '镶嵌宝石　{0}', 5, 100, Module.gem],
  [Kind.Week, '提升圣物　{0}', 10, 150, Module.relic, 1],
  [Kind.Week, '提升符文　{0}', 10, 150, Module.rune, 1],
  [Kind.Season, '击败个人Boss　{0}', 10, 300, Module.personalBoss],
  [Kind.Season, '击败世界Boss　{0}', 20, 300, Module.worldBoss],
  [Kind.Season, '提升翅膀　{0}', 30, 300, Module.wing],
  [Kind.Season, '装备精炼　{0}', 30, 300, Module.soul],
  [Kind.Season, '召唤女神　{0}', 50, 500, Module.summon, 1],
  [Kind.Season, '参加公会战　{0}', 3, 500, Module.guildWar, 1],
];
const rowOf = ([type, des, number, exp, moduleID, royal]: Task, i: number): TokenTaskRow => ({
  id: 101 + i,
  type,
  number,
  sort: i + 1,
  taskTag: royal ? 2 : 1,
  moduleID: moduleID || Module.idleStage,
  ...(!moduleID && { taskType: 1 }),
  des,
  reward: costs(`${PASS_EXP}:${exp},2:${exp * 200}`),
});

const seasons = Array.from({ length: SEASONS }, (_, i) => i + 1);
const levels = (honour: boolean): TokenRow[] =>
  seasons.filter((season) => isHonour(season) === honour).flatMap(levelsOf);

export const tables: Content['tables'] = {
  token: levels(false),
  honour: levels(true),
  tokenTask: tasks.map(rowOf),
  honourTask: tasks.map(rowOf),
  tokenSeason: seasons.map((id) => ({
    id,
    rechargeId0: 1037,
    rechargeId1: isHonour(id) ? 1037 : 1039,
    extra0: [],
    extra1: costs(`${PASS_EXP}:${isHonour(id) ? 8 * EXP : 12 * EXP}`),
    showItem: costs(BEST_REWARDS[(id - 1) % BEST_REWARDS.length])[0]!.key,
  })),
};

export const texts = {
  k_1539: "升至<font color='#ffb739'>{0}</font>级可得免费奖励",
  k_1540: "升至<font color='#ffb739'>{0}</font>级可得皇家战令奖励",
  k_1541: '战令等级至{0}级',
  k_1542: '已是本赛季最高等级',
  k_1699:
    "激活战令，领取全部皇家奖励，并可完成皇家任务\n充值同时计入<a href='event:recharge'><font color='#9cf05a'><u>累计充值</u></font></a>与<a href='event:vip'><font color='#9cf05a'><u>VIP经验</u></font></a>",
  k_1797: '每日任务',
  k_1798: '每周任务',
  k_1818: '每日重置：',
  k_1819: '每周重置：',
  k_1825: '战令已激活，无需重复购买',
  k_1843: '· 解锁皇家战令奖励',
  k_1844: "· 立即提升<font color='#ffb739'>{0}</font>级",
  k_1846: "· 立即获得<font color='#ffb739'>{0}x{1}</font>",
  k_1965: '· 解锁皇家战令任务',
  k_2634: '查看奖励',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_180_0_png: { shows: ['scroll', 'violet', 'gold'] },
  btn_fun_180_1_png: { shows: ['flag', 'red', 'ruby'] },
  btn_fun_180_2_png: { shows: ['trophy', 'amber', 'gold'] },
  nssy_title_nssy_png: { text: '荣耀战令' },
  nssy_bg_01_jpg: { place: 'throne', veil: 0.68 },
  nssy_bg_gm_jpg: { place: 'treasury', veil: 0.5 },
  nssy_bg_zs_jpg: { place: 'stars' },
  nssy_banner_rw_png: { motif: 'war' },
  nssy_btn_ckdj_png: { shows: ['gift', 'red', 'ruby'] },
  nssy_icn_dj_png: { shows: ['shield', 'violet', 'steel'] },
  nssy_icn_ptrw_png: { shows: ['scroll', 'blue', 'azure'] },
  nssy_icn_hjrw_png: { shows: ['crown', 'amber', 'gold'] },
  nssy_icn_hjzl_png: { shows: ['crown', 'violet', 'violet'] },
  nssy_icn_zzzl_png: { shows: ['crown', 'red', 'gold'] },
  nssy_txt_yjh_png: { text: '已激活' },
};

const season = {
  startTime: 0,
  endTime: clock.now + 20 * DAY,
  exp: 60,
  level: 12,
  rewardFreeLevels: [1, 2, 3],
  rewardPayLevels: [1],
  taskInfo: [],
};
const classic = { n_8602: { ...season, season: 1, banquetVersion: 0, passType: 1 } };
const honour = { n_8602: { ...season, season: 2, banquetVersion: 1, passType: 2 } };

export const openings: Content['openings'] = {
  TokenTaskMainView: [0, 0],
  'TokenTaskMainView cards': { params: [0, 1] },
  'TokenTaskMainView honour': { params: [0, 0], steps: [honour] },
  'TokenBuyLevelView with card': { before: honour, steps: ['btnAdd', 'btnAdd', 'btnAdd', 500] },
  'TokenRewardShowView wing': { before: honour },
  'TokenNewBuyCardView honour': { before: { n_8602: { ...honour.n_8602, passType: 1 } } },
  'TokenRewardView classic': { before: classic },
};
