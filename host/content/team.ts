/*
 * Describes two team fights, a dungeon of 20 layers and a boss fought across servers in three
 * grades, together with their monsters, notices, texts and sample screens. Layers and grades are
 * written as short lists or formulas and expanded into rows, and the monster table is filled from
 * the same ids, so the references meet. The number of rewarded fights is shared by the rules of
 * both modes. At the end, one list of four made-up players feeds the damage lists, invitations and
 * rooms of the openings.
 */
import { Module } from '#core/jumps/modules';
import { costs, type KVData } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { TeamCommon } from '#module/team/tables';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { groupRow, mapRow } from './maps.ts';

/** Rows of `sysMSG`: calls for a room, and the start of a fight, which only its team hears of. */
export const TeamNotice = { dungeon: 91_060, cross: 91_061, fight: 79_003 } as const;
/**
 * Each of these numbers needs a row in `sysMSG` below; the one for `cooling` takes the seconds
 * left.
 */
export const TeamRefusal = {
  closed: 51_001,
  cooling: 51_002,
  gone: 51_003,
  removed: 51_004,
  power: 51_005,
  busy: 51_006,
} as const;

/** Fights a day that give rewards, in the team dungeon and against the boss across servers alike. */
export const REWARDED_FIGHTS = 3;

/**
 * Shared by the refusal notice and the client's own text, so a player reads the same words from
 * either.
 */
const WRONG_POWER = '战力不符合该难度的要求';

const LAYERS = 20;
/**
 * With 20 layers this makes four bosses, as many as `BOSSES` holds. More layers or a smaller step
 * would read past its end.
 */
const BOSS_EVERY = 5;
const GUARDS = [4201, 4202, 4203];
/** Scrolls and books for the secret arts; the floors take turns. */
const SECRET_BOOKS = [1641, 1642, 1643, 1644, 1645, 1646];
const BOSSES = [4211, 4212, 4213, 4214];

/**
 * Layer 10 has the second boss, 4212, with the reward 1003:40,1006:2, and its extra reward ends
 * with book 1644. Layer 1 has the guards 4202, 4203 and 4201 and gives 4600 of item 2. A layer
 * without a boss has each guard once; only their order turns.
 */
const layers = Array.from({ length: LAYERS }, (_, i) => {
  const id = i + 1;
  const hasBoss = id % BOSS_EVERY === 0;
  return {
    id,
    monsters: hasBoss
      ? [BOSSES[id / BOSS_EVERY - 1]!]
      : [0, 1, 2].map((n) => GUARDS[(id + n) % GUARDS.length]!),
    reward: hasBoss ? `1003:${20 + 2 * id},1006:${id / BOSS_EVERY}` : `2:${4000 + 600 * id}`,
    extraReward: costs<KVData<number>>(
      `1:${10 + 4 * id},1003:${10 + 3 * id}${hasBoss ? ',1007:2' : ''},${SECRET_BOOKS[i % SECRET_BOOKS.length]}:1`,
    ),
  };
});

/**
 * Id of the battlefield's map and group. The first grade's boss has the same number, but in the
 * monster table, so the two don't clash.
 */
const FIELD = 5101;
/** Name, lowest and highest power, boss and its look. */
const grades = [
  ['深渊·初阶', 0, 400_000, 5101, 914],
  ['深渊·中阶', 200_000, 1_500_000, 5102, 917],
  ['深渊·高阶', 900_000, 0, 5103, 911],
] as const;

/**
 * The monsters here share these references, so they differ in look, type and skills but not in
 * their attributes.
 */
const prop = 'ATT:$501,DEF:$502,HP:$503';
const monster = (id: number, name: string, res: number, type: number, skill = '2001') => ({
  id,
  name,
  res,
  type,
  skill,
  prop,
});

/**
 * The power ranges overlap on purpose of the numbers in `grades`: a power of 300000 fits the first
 * two grades and 1000000 the last two. The 0 as the highest power of the last grade means no
 * limit. Skill rows are numbered 10 to 12 for grade 1 and 20 to 22 for grade 2, and their skill
 * lists get shorter as `aiValue` rises. The three bosses share one name, because just the first
 * two characters of the grade are kept.
 */
export const tables: Content['tables'] = {
  teamFbLayer: layers,
  teamBoss: grades.map(([name, minPower, maxPower, monsterId], i) => ({
    id: i + 1,
    name,
    lv: i + 1,
    monsterId,
    minPower,
    maxPower,
    reward: `1003:${60 * (i + 1)},2:${20_000 * (i + 1)}`,
    killReward: `1:${50 * (i + 1)},1007:${i + 1},1014:2`,
  })),
  skillshow: grades.flatMap((_, i) =>
    [
      [35, '2013,2012,2011'],
      [70, '2012,2011'],
      [100, '2011'],
    ].map(([aiValue, skillId], n) => ({
      id: 10 * (i + 1) + n,
      lv: i + 1,
      aiValue: Number(aiValue),
      skillId: String(skillId),
    })),
  ),
  monster: [
    monster(4201, '回廊卫兵', 501, 1),
    monster(4202, '月影猎手', 502, 1),
    monster(4203, '幽光术士', 503, 1),
    ...(
      [
        ['回廊守护者', 909],
        ['月蚀骑士', 910],
        ['星辉女巫', 916],
        ['永夜君王', 917],
      ] as const
    ).map(([name, res], i) => monster(BOSSES[i]!, name, res, 2, '2012,2011')),
    ...grades.map(([name, , , id, res]) => ({
      ...monster(id, `${name.slice(0, 2)}之主`, res, 2, '2013,2012,2011'),
      scale: 1.3,
    })),
    monster(5104, '深渊爪牙', 504, 1),
  ],
  common: [
    { id: TeamCommon.inviteWait, value: '30000' },
    { id: TeamCommon.enterWait, value: '30' },
  ],
  portGroup: [groupRow(FIELD, Play.crossTeamBoss, FIELD, { name: '深渊战场' })],
  map: [mapRow(FIELD, '深渊战场', Play.crossTeamBoss, { ground: 'lair' })],
  sysMSG: [
    {
      id: TeamNotice.dungeon,
      des: "组队副本缺人，快来一起挑战！<u><a href='event:teamFb,{0}'>加入队伍</a></u>",
      type: 1,
    },
    {
      id: TeamNotice.cross,
      des: "跨服组队<font color='#ffb739'>{0}</font>缺人，快来一起挑战！<u><a href='event:kfTeam,{1}'>加入队伍</a></u>",
      type: 1,
    },
    {
      id: TeamNotice.fight,
      des: "<font color='#43a4f6'>{0}</font>的队伍开始挑战<font color='#ffb739'>{1}</font>",
      type: 1,
    },
    { id: 11_621, des: '{0}秒后可再次召集', type: 6 },
    { id: TeamRefusal.closed, des: '活动未开启', type: 6 },
    { id: TeamRefusal.cooling, des: '{0}秒后才能再次进入', type: 6 },
    { id: TeamRefusal.gone, des: '无法加入该队伍', type: 6 },
    { id: TeamRefusal.removed, des: '您已被队长移出队伍', type: 6 },
    { id: TeamRefusal.power, des: WRONG_POWER, type: 6 },
    { id: TeamRefusal.busy, des: '对方正在其他玩法中，暂时无法邀请', type: 6 },
  ],
  rule: [
    {
      id: Module.teamDungeon,
      moduleId: Module.teamDungeon,
      desc: `1、四名勇者组成一队，共同挑战回廊，每层击败全部敌人后前往下一层。
2、可邀请<font color='#fce09d'>公会成员</font>与<font color='#fce09d'>好友</font>，也可在世界频道召集或跨服匹配。
3、每隔五层会出现首领。限时结束或全队阵亡后结算。
4、每日前${REWARDED_FIGHTS}次挑战可获得奖励，抵达的层数越高，额外奖励越丰厚。`,
    },
    {
      id: Module.crossTeamBoss,
      moduleId: Module.crossTeamBoss,
      desc: `1、每天2:00起每3小时开启一次，每次30分钟。活动期间可与各区服的勇者组队挑战深渊之主。
2、战力需符合所选难度的要求。
3、首领会攻击<font color='#fce09d'>仇恨</font>最高的勇者，并在血量降低时召唤爪牙，及时击败爪牙可打断首领的技能。
4、每日前${REWARDED_FIGHTS}次挑战可获得挑战奖励，击败首领还可获得击杀奖励。`,
    },
  ],
};

/**
 * `kfTeamPhrases` is a single string with the phrases divided by a bar, so no phrase may contain
 * one.
 */
export const texts = {
  k_775: '公会',
  k_2385: '正在匹配 {0}',
  k_2398: '跨服匹配',
  k_2399: '取消匹配',
  k_2808: '已邀请过{0}，{1}秒内不能重复邀请',
  k_2831: '世界',
  k_2832: '跨服',
  k_2834: '{0}秒',
  k_2836: '已在{0}频道发布召集',
  k_2837: '{0}秒',
  k_2838: '加入公会后才能在公会频道召集',
  k_2840: '召  集',
  teamInvited: "<font color='#ffb739'>{0}</font>邀请您一起挑战组队副本，是否加入？",
  teamLayer: '第{0}层',
  teamBest: '最高层数：{0}',
  teamLeft: '今日奖励次数：{0}',
  kfTeamInvited: "<font color='#ffb739'>{0}</font>邀请您一起挑战<font color='#fce09d'>{1}</font>，是否加入？",
  kfTeamPower: '战力要求：{0} - {1}',
  kfTeamNoLimit: '不限',
  kfTeamWrongPower: WRONG_POWER,
  kfTeamReward: '挑战奖励',
  kfTeamKillReward: '击杀奖励',
  teamUnpaid: '今日奖励次数已用完',
  kfTeamStarts: '{0}秒后开始挑战',
  kfTeamBroken: '成功打断首领技能：{0}',
  kfTeamPhrases: '集火首领！|先打爪牙！|注意躲避！|我来吸引仇恨|加油，就快赢了！',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_658_png: { shows: ['shield', 'blue', 'azure'] },
  module_title_666_png: { text: '跨服组队' },
  zdfb_bg_jpg: { place: 'moon', veil: 0.35 },
  kfzd_bg_jpg: { place: 'abyss', veil: 0.2 },
  kfzd_bg_db_png: { place: 'abyss', veil: 0.25, w: 640, h: 573 },
  kfzd_txt_kfzd_png: { text: '跨服组队' },
  kfzd_txt_xstz_png: { text: '限时挑战' },
  kfzd_icn_1_png: { shows: ['speaker', 'amber', 'gold'] },
  kfzd_icn_2_png: { shows: ['flag', 'blue', 'azure'] },
  kfzd_icn_5_png: { shows: ['star', 'violet', 'violet'] },
  kfzd_btn_lt_png: { shows: ['letter', 'blue', 'azure'] },
  common_icn_lock_png: { shows: ['lock', 'blue', 'amber'] },
  zd_icn_dz_png: { shows: ['crown', 'amber', 'gold'] },
  zd_icn_kw_png: { shows: ['question', 'blue', 'azure'] },
  zd_icn_jia_png: { shows: ['plus', 'green', 'green'] },
  zd_icn_mvp_png: { text: 'MVP' },
  zd_icn_ytg_png: { text: '已通过' },
  zd_txt_ceng_png: { text: '层' },
};

/**
 * The second name holds an opening tag, which makes it visible if a view reads names as markup.
 */
const names = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '糖果小妖精'];
/**
 * The ids are large, yet below the highest integer that a number holds exactly, so adding the
 * index still tells the players apart. Power falls by 400000 each, from 2400000 to 1200000, and
 * only the last is a robot.
 */
const members = names.map((name, i) => ({
  id: 1e15 + 1e10 + i,
  name,
  head: 1 + i,
  headFrame: 0,
  power: 2_400_000 - 400_000 * i,
  robot: Number(i === 3),
  serverId: 1 + i,
}));
/**
 * The damage falls from 820000 to 340000, so the list is already in order of rank.
 */
const hurts = members.map(({ id, name, head, headFrame, serverId }, i) => ({
  playerId: id,
  name,
  head,
  headFrame,
  serverId,
  hurt: 820_000 - 160_000 * i,
}));
/**
 * The players differ in VIP level and card, and only the third has an end time other than 0, so
 * one list covers several states of a row.
 */
const candidates = members.map(({ id, name, head, headFrame, power }, i) => ({
  id,
  name,
  head,
  headFrame,
  power,
  vip: 12 - 4 * i,
  vipCard: i,
  sceneEndTime: i === 2 ? 4e12 : 0,
}));
const rewards = [
  [1003, 60],
  [2, 15_000],
  [1, 40],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
/**
 * Three of the four players, so the room still has a free place.
 */
const room = { roomId: 1001, fightIndex: 0, gradeId: 1, members: members.slice(0, 3) };
const result = { n_11215: { win: 0, layer: 10, paid: 1, hurts, rewards: null } };

/**
 * The two result views order their parameters differently: rewards are second and the play third
 * for a win, but third and fifth for a defeat. The unpaid win copies the result and replaces
 * `paid`, which leaves the shared object unchanged for the paid one.
 */
export const openings: Content['openings'] = {
  TeamPlayersView: [members.slice(0, 3)],
  'TeamPlayersView full': { params: [members], steps: [1500] },
  TeamFbReceiveView: [{ roomId: 1, name: '<b>南瓜' }],
  TeamFbFightView: [7, true, rewards],
  'TeamFbFightView unpaid': { params: [7, true] },
  'TeamRankView empty': { steps: [{ n_11212: { ranks: null } }] },
  KFTeamLimitEnterView: [12],
  KFTeamReceiveView: [{ roomId: 1, name: '<b>南瓜', gradeId: 2 }],
  KFTeamMatchView: { before: { n_12105: room } },
  KFTeamInviteView: { steps: [{ n_12107: { family: candidates, friends: null } }] },
  'KFTeamInviteView calls': { tab: 1 },
  'KFTeamFightView starts': {
    before: { n_12105: room, n_12108: { bossShowTime: clock.now + HOUR, endTime: clock.now + HOUR } },
  },
  'BattleWinView team': { params: [undefined, rewards, Play.teamDungeon, undefined, true], before: result },
  'BattleWinView team unpaid': {
    params: [undefined, [], Play.teamDungeon, undefined, true],
    before: { n_11215: { ...result.n_11215, paid: 0 } },
  },
  'BattleWinView kfTeam': {
    params: [undefined, rewards, Play.crossTeamBoss, { killRewards: rewards }, true],
  },
  'BattleWinView kfTeam unpaid': {
    params: [undefined, [], Play.crossTeamBoss, { killRewards: [] }, true],
  },
  'BattleFailView kfTeam unpaid': { params: [undefined, undefined, [], undefined, Play.crossTeamBoss, true] },
  'BattleFailView kfTeam': { params: [undefined, undefined, rewards, undefined, Play.crossTeamBoss, true] },
};
