/*
 * Supplies the data of the weekly league, with its arena, betting hours, rewards, shop, rules and
 * texts, and then made-up moments for opening its views. Days run from 1 for Monday to 7 for
 * Sunday throughout. The moments are built from robots picked by index through `person`, so the
 * same index means the same player in fights, ranks and bets. `scene` puts a server time in front
 * of its steps, so that a view opens on the intended day and hour.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { LeagueFight, LeaguePlayer } from '#protocol/league';
import { mapPoints } from '#art/world/field/map';
import type { Content, Scene } from '../Content.ts';
import { recordOf } from '../server/league/records.ts';
import { robotsOn } from '../world/robots.ts';
import { GODDESS_UNIT } from './goddess.ts';
import { groupRow, mapRow } from './maps.ts';
import { amber } from '../world/colours.ts';

export const LEAGUE_GROUP = 5301;
/** Rows of `sysMSG` with the reasons for a refusal. */
export const Refusal = {
  signUp: 66_801,
  hasBet: 66_802,
  betsClosed: 66_803,
  coins: 66_804,
  noFight: 66_805,
} as const;
const COIN = 87;

/** The hours at which the rounds begin. Bets are open for the hour before. */
const HOURS = [13, 16, 19];
/**
 * Days 3 to 6 have two rounds and day 7 has a third, which makes eleven rows. The id is the day
 * times ten plus the round: the final is 73, with bets from 18:00 to 19:00. On day 7 the base is
 * 100 instead of 50.
 */
const leagueBet = [3, 4, 5, 6, 7].flatMap((day) =>
  HOURS.slice(0, day === 7 ? 3 : 2).map((hour, i) => ({
    id: day * 10 + i + 1,
    day,
    group: i + 1,
    startTime: `${hour - 1}:00`,
    endTime: `${hour}:00`,
    base: day === 7 ? 100 : 50,
  })),
);

/**
 * Both ends of a range count, and each range starts right after the one before, so a rank from 1
 * to 999 falls into exactly one row.
 */
const rewards = [
  ['[1,1]', '87:3000,1:1000,1009:20'],
  ['[2,2]', '87:2400,1:800,1009:15'],
  ['[3,3]', '87:2000,1:600,1009:12'],
  ['[4,8]', '87:1600,1:500,1009:10'],
  ['[9,16]', '87:1200,1:300,1009:8'],
  ['[17,32]', '87:900,1:200,1009:6'],
  ['[33,64]', '87:600,1:100,1009:4'],
  ['[65,999]', '87:300,1:50,1009:2'],
] as const;

/**
 * A row's id is its position here, so a new item belongs at the end. The shop view opened with id
 * 4 below refers to item 1009, for 120 coins and at most 10 times.
 */
const goods: readonly (readonly [item: string, price: number, limit: number])[] = [
  ['3310:1', 1200, 1],
  ['3356:1', 600, 2],
  ['3345:2', 400, 5],
  ['1009:1', 120, 10],
  ['1014:5', 75, 20],
  ['1007:1', 90, 10],
  ['1102:1', 400, 3],
  ['1003:20', 60, 10],
  ['1015:2', 100, 10],
  ['2:50000', 50, 20],
  ['3103:1', 900, 1],
  ['3201:1', 1500, 1],
];

/** The teams face each other across the middle of the arena, near enough for both to be seen. */
const { boss: middle } = mapPoints(`arena-${LEAGUE_GROUP}`);
/**
 * This and `far` mirror each other around the middle, 180 apart in x and 220 in y, so a change to
 * one offset needs the same change in the other.
 */
const near = { x: middle.x - 90, y: middle.y + 110 };
const far = { x: middle.x + 90, y: middle.y - 110 };
const arena = mapRow(LEAGUE_GROUP, '女神竞技场', Play.goddessMatch, { ground: 'arena' });
/**
 * Object keys are strings, which is why the lookup below turns this back with `Number`. Only the
 * first set of points is used.
 */
const [set] = Object.keys(arena.points!);

/**
 * The map row is copied with a single set of points, in which entries 4 and 6 are replaced by the
 * teams' positions and the others stay. The lines of the rules' text begin at the margin, because
 * spaces in front of them would become part of the text.
 */
export const tables: Content['tables'] = {
  map: [{ ...arena, points: { [set!]: { ...arena.points![Number(set)], 4: [near], 6: [far] } } }],
  portGroup: [groupRow(LEAGUE_GROUP, Play.goddessMatch, LEAGUE_GROUP)],
  leagueFightTimer: [{ id: 1, startTime1: '0:00', endTime1: '23:59' }],
  leagueBet,
  leagueRankReward: rewards.map(([rank, reward], i) => ({ id: i + 1, rank, reward })),
  leagueShop: goods.map(([reward, price, buyNum], i) => ({
    id: i + 1,
    reward: costs(reward),
    cost: [{ key: COIN, value: price }],
    buyNum,
  })),
  crossCommon: [1, 2, 4].map((times, i) => ({ id: 6302 + i, value: `${COIN}:${times}` })),
  sysMSG: [
    { id: Refusal.signUp, type: 6, des: '当前不在报名时间内' },
    { id: Refusal.hasBet, type: 6, des: '你已经竞猜过这场比赛' },
    { id: Refusal.betsClosed, type: 6, des: '本轮竞猜已经截止' },
    { id: Refusal.coins, type: 6, des: '联赛币不足，无法投注' },
    { id: Refusal.noFight, type: 6, des: '这场比赛还没有战报' },
  ],
  rule: [
    {
      id: Module.league,
      moduleId: Module.league,
      desc: `1、${amber('周一')}报名参加本周联赛，并布置三支女神队伍，女神独自作战，前一队倒下后由下一队接替。阵容每天都可以调整，次日的比赛起生效。
2、${amber('周二13:00')}起进行预选赛，每30分钟一场，五场中获胜两场即可晋级64强。
3、周三至周日每天13:00与16:00各进行一轮，每轮三场，胜场多者晋级。
4、八强之间进行循环赛，胜场最多的两位于${amber('周日19:00')}争夺冠军。
5、周四起，每轮开赛前一小时可以竞猜，猜中返还${amber('双倍')}投注。
6、联赛奖励在每周结束后通过邮件发放。`,
    },
  ],
};

/**
 * The seven parts of k_2884 stand for Monday to Sunday. The eleven names from k_2889 to k_2899
 * match the rows of `leagueBet` in number and order: three knockout rounds, seven among the last
 * eight, and the final.
 */
export const texts = {
  k_2884: '报名日|预选赛|淘汰赛|晋级赛|八强赛|八强赛|决赛日',
  k_2886: '队伍{0}',
  k_2887: '未开始',
  k_2888: '预选赛 第{0}轮',
  k_2889: '64强淘汰赛',
  k_2890: '32强淘汰赛',
  k_2891: '16强淘汰赛',
  k_2892: '八强循环赛 第1轮',
  k_2893: '八强循环赛 第2轮',
  k_2894: '八强循环赛 第3轮',
  k_2895: '八强循环赛 第4轮',
  k_2896: '八强循环赛 第5轮',
  k_2897: '八强循环赛 第6轮',
  k_2898: '八强循环赛 第7轮',
  k_2899: '总决赛',
  k_2901: '{0}服',
  k_2911: '已竞猜',
  k_2912: '竞猜',
  k_2913: "本轮每注<font color='#ffb739'>{0}</font>联赛币，猜中返还双倍",
  k_2915: "<font color='#fce09d'>投注{0}倍</font>",
  k_2916: "消耗<font color='#ffb739'>{0}</font>联赛币",
  k_2925: '竞猜将于周四开启',
  k_2926: '当前不在竞猜时间内',
  k_2927: '本轮竞猜时间：{0}',
  leagueNobody: '虚位以待',
  leagueSigned: '已报名本周联赛',
  leagueSignTime: "报名时间：<font color='#9cf05a'>{0}</font>",
  leagueBegins: "首场比赛：<font color='#ffb739'>{0}</font>",
  leagueNotNow: '当前不在报名时间内',
  leagueMatch: '{0} 第{1}场',
  leagueMatchAt: "<font color='#9cf05a'>{0}</font> 开赛",
  leagueMatchOver: '{0} 已结束',
  leagueOut: '你已止步本周联赛，下周再战',
  leagueWaits: '等待对阵名单公布',
  leagueNotSigned: '你未报名本周联赛',
  leagueTeamChanges: '本周已调整阵容{0}次',
  leagueGuessTime: "{0}  <font color='#9cf05a'>{1}</font>",
  leagueBetPlaced: '投注成功',
  leagueShare: '支持率{0}%',
} as const;

const row = { w: 514, h: 83 };
const badge = { w: 70, h: 26 };
export const pictures: Content['pictures'] = {
  module_title_668_png: { text: '女神联赛' },
  btn_fun_668_png: { shows: ['trophy', 'violet', 'gold'] },
  btn_fun_100_1_png: { shows: ['swords', 'violet', 'steel'] },
  btn_fun_100_2_png: { shows: ['flag', 'blue', 'gold'] },
  btn_fun_100_3_png: { shows: ['book', 'blue', 'amber'] },
  btn_fun_100_4_png: { shows: ['coins', 'amber', 'gold'] },
  nsls_bg_bm_1_1_jpg: { place: 'throne', half: 'upper' },
  nsls_bg_bm_1_jpg: { place: 'throne', half: 'lower' },
  nsls_bg_1_1_jpg: { place: 'arena', half: 'upper' },
  nsls_bg_1_jpg: { place: 'arena', half: 'lower' },
  bzsd_bg_1_1_jpg: { place: 'temple', half: 'upper', veil: 0.4 },
  bzsd_bg_1_jpg: { place: 'temple', half: 'lower', veil: 0.4 },
  nsls_bg_zr_jpg: { place: 'temple', veil: 0.5, w: 640, h: 1280 },
  nsls_icn_jc_png: { shows: ['coins', 'violet', 'gold'] },
  nsls_icn_bx_png: { shows: ['chest', 'violet', 'gold'] },
  nsls_icn_gj_png: { shows: ['crown', 'amber', 'gold'] },
  nsls_icn_yj_png: { shows: ['crown', 'blue', 'steel'] },
  nsls_icn_jj_png: { shows: ['crown', 'red', 'amber'] },
  nsls_icn_vs_png: { text: 'VS' },
  nsls_txt_sheng_png: { text: '胜' },
  nsls_txt_fu_png: { text: '负' },
  nsls_txt_gxn_png: { text: '恭喜晋级', h: 48 },
  nsls_txt_yh_png: { text: '遗憾出局', h: 48 },
  nsls_btn_hk_png: { text: '回看' },
  nsls_icn_bqh_png: badge,
  nsls_icn_bql_png: badge,
  nsls_icn_bqz_png: badge,
  kfls_bg_jlyl_g_png: row,
  kfls_bg_jlyl_y_png: row,
  kfls_bg_jlyl_j_png: row,
};

// ---- scenes ----

const person = (i: number, rank = 0): LeaguePlayer => recordOf(robotsOn(1)[i]!, rank);
/**
 * `winner` is an index into the pair, not into the robots: with [2, 3] and 1, robot 3 wins. It is
 * compared with undefined because 0 is a valid winner; an undecided fight has 0 as its `winId`.
 */
const fight = (
  day: number,
  group: number,
  [a, b]: readonly [number, number],
  winner?: 0 | 1,
): LeagueFight => ({
  day,
  group,
  count: 3,
  att: person(a),
  def: person(b),
  winId: winner === undefined ? 0 : person([a, b][winner]!).id,
  attBets: 132,
  defBets: 87,
});
/**
 * The list has robots in the order of their places, so robot 1 is first and robot 0 third. An
 * index must not appear twice, or one player would have two ranks.
 */
const ranks = [1, 2, 0, 4, 3, 8, 6, 7].map((i, place) => person(i, place + 1));
/**
 * The formula gives goddesses 1 to 3 to the first team, 4 to 6 to the second and 7 to 9 to the
 * third, so none is in two teams.
 */
const teams = [1, 2, 3].map((teamId) => ({
  teamId,
  info: [1, 2, 3].map((key) => ({ key, value: 3 * teamId - 3 + key })),
}));

/** A moment in the week of Monday, 9 June 2025, in this machine's time zone. */
const at = (day: number, hour: number) => ({
  n_1015: {
    time: new Date(2025, 5, 8 + day, hour).getTime(),
    zone: 8,
    openTime: new Date(2025, 4, 1).getTime(),
    operatorTime: 0,
    mergeCount: 0,
    createTime: 0,
  },
});
/**
 * Power falls by 3800 with each id, from 48,200 for goddess 1 to 17,800 for goddess 9. It would be
 * negative from id 14 on.
 */
const godsInfo = teams
  .flatMap(({ info }) => info)
  .map(({ value: id }) => ({ id, power: 52_000 - 3800 * id }));
const teamBrief = { playerId: person(1).id, teamInfo: teams, godsInfo };
const guesses = {
  n_12508: {
    fights: [fight(5, 1, [0, 1]), fight(5, 1, [2, 3]), fight(5, 1, [4, 5]), fight(5, 1, [6, 7])],
    bets: [{ day: 5, group: 1, playerId: person(2).id, betType: 1 }],
  },
};
/**
 * The same pairs and bet as in `guesses`, now with the winners 0, 3, 4 and 7. The bet names robot
 * 2, whose fight goes to robot 3.
 */
const results = {
  n_12511: {
    fights: [fight(5, 1, [0, 1], 0), fight(5, 1, [2, 3], 1), fight(5, 1, [4, 5], 0), fight(5, 1, [6, 7], 1)],
    bets: [{ day: 5, group: 1, playerId: person(2).id, betType: 1 }],
  },
};
/** One side of a fight that is over as soon as it begins. */
const side = (i: number) => ({
  type: 0,
  player: null,
  otherPlayers: null,
  unitInfos: [{ id: i + 1, hp: 1, maxHp: 1, hostId: person(i).id, ownerId: GODDESS_UNIT + 1, type: 0 }],
});
/**
 * The sides take their unit ids from the index, 1 and 2, so they stay distinct within the report.
 */
const shortFight = {
  id: 1,
  type: Play.goddessMatch,
  battleResult: 0,
  attacker: side(0),
  defender: side(1),
  rounds: [],
};
/**
 * `& {}` removes undefined from the optional `steps`, since a rest parameter needs an array type.
 */
const scene = (day: number, hour: number, ...steps: Scene['steps'] & {}): Scene => ({
  before: at(day, hour),
  steps,
});

/**
 * The hours fit `leagueBet`: on day 5, 12:00 begins the betting hour of the first round and 14:00
 * is after its start. On day 7, 18:00 begins that of the third, hence the group 3 in its fight.
 * GodMatchFightView gets robots 0 and 1, the first pair in `guesses`.
 */
export const openings: Content['openings'] = {
  'GodMatchMainView sign-up': scene(1, 10, { n_12506: { today: null, week: null, ranks, isOut: 0 } }),
  'GodMatchMainView final': scene(7, 21, { n_12517: { ranks } }),
  GodMatchGuessView: scene(5, 12, 1500, guesses),
  'GodMatchGuessView results': scene(5, 14, 1500, results),
  'GodMatchGuessView final': scene(7, 18, 1500, { n_12508: { fights: [fight(7, 3, [0, 1])], bets: null } }),
  GodMatchTouzhuView: [5, 1, 1, fight(5, 1, [0, 1])],
  GodMatchTeamBriefView: [teamBrief],
  GodMatchShopBuyView: [{ id: 4 }],
  'GodMatchLogView replay': { steps: ['lst.0.btnPlay', 5000] },
  'GodMatchLogView result': {
    steps: ['lst.0.btnPlay', 2000, { n_12515: { fightReport: shortFight } }, 3000],
  },
  GodMatchFightView: { before: guesses, params: [person(0).id, person(1).id], steps: [300] },
};
