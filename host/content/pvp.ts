/*
 * Holds the sample data for the arena, encounters and revenge: divisions, rank rewards, notices,
 * rules, texts, pictures and view openings. The short lists names and places are expanded into
 * table rows, and names also gives the division pictures their keys. Exported prices and limits
 * flow into the tables and rule text, so one change reaches both. The last part turns two robots
 * into scene players and builds battle results around them for the openings.
 */
import { Module } from '#core/jumps/modules';
import type { LadderRow, MeetRankRow, RevengeKindRow } from '#module/pvp/tables';
import { Play } from '#core/play/playTypes';
import type { Content, Scene } from '../Content.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import { robotsOn } from '../world/robots.ts';
import { groupRow, mapRow } from './maps.ts';

/** Rows of `sysMSG`. */
export const PvpNotice = {
  call: 34_501,
  callOver: 34_502,
  noAssists: 34_503,
  masterComes: 34_504,
  noRevenges: 34_505,
  askedAlready: 34_506,
  busy: 34_507,
  avenged: 34_508,
  noMaster: 34_509,
  noGuild: 34_510,
  noCalls: 34_511,
} as const;
/**
 * Stored as text in the common table, search under 853 and fight under 3301.
 */
export const PRICE = { search: 20, fight: 20 };
/**
 * Also written into the arena rule text.
 */
export const DAILY_FIGHTS = 10;
/**
 * Serves as the id of both the map and the arena's port group. The revenge group 1301 is built on
 * it too, so revenge fights share the arena map.
 */
export const ARENA_GROUP = 1101;

/**
 * Name, icon part, stages and stars of each division, from lowest to highest. The last has a
 * single stage and a star count of 9999, so it practically never fills up.
 */
const names = [
  ['青铜', 'qt', 3, 5],
  ['白银', 'by', 5, 5],
  ['黄金', 'hj', 5, 5],
  ['铂金', 'bj', 5, 10],
  ['钻石', 'zs', 1, 9999],
] as const;
/**
 * Adds the number of stages to the ladder row, for users of divisions that need to know how many
 * steps a division has.
 */
interface Division extends LadderRow {
  readonly stages: number;
}
/**
 * The position gives the id and scales the rewards, so the order in names is the order of rank.
 */
export const divisions: readonly Division[] = names.map(([name, icon, stages, stars], i) => {
  // Two stages of a division carry a reward, the one numbered stages - 1 and the one numbered 1: 2
  // and 1 for three stages, 4 and 1 for five. With a single stage the first would be 0, so just 1
  // remains.
  const rewarded = stages > 1 ? [stages - 1, 1] : [1];
  // Falls by 80 a place, from 1000 for the first to 280 for the tenth.
  const rankReward = Array.from({ length: 10 }, (_, place) => ({
    key: place + 1,
    value: `1:${1000 - place * 80}`,
  }));
  // rewardID and reward run in parallel: entry n of one belongs to entry n of the other. The
  // second division has reward ids 10 and 11, with 1:100,5:200 and 1:120,5:200. Spreading false
  // adds nothing, so rankReward appears on the last division alone.
  return {
    id: i + 1,
    name,
    icon,
    stages,
    stars,
    rewardID: rewarded.map((key, n) => ({ key, value: i * 10 + n })),
    reward: rewarded.map((_, n) => `1:${50 * (i + 1) + 20 * n},5:${100 * (i + 1)}`),
    ...(i === names.length - 1 && { rankReward }),
  };
});

/**
 * First and last place of each bracket, both included. They join without gaps from 1 to 50.
 */
const places = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 10],
  [11, 20],
  [21, 50],
] as const;
/**
 * The first bracket gets 300 and 600, the sixth 50 and 100. A seventh would come out as zero, so
 * more brackets need another formula.
 */
export const meetRanks: readonly MeetRankRow[] = places.map((rank, i) => ({
  id: i + 1,
  rank,
  reward: `1:${300 - 50 * i},5:${600 - 100 * i},1025:1`,
}));

/**
 * Ids are written out and not in ascending order, so look rows up by id, not by position.
 */
export const revengeKinds: readonly RevengeKindRow[] = [
  { id: 106, name: '野外挑战', reward: '2:30000,5:50' },
  { id: 112, name: '世界Boss', reward: '1003:20,1009:2' },
  { id: 109, name: '护送龙车', reward: '2:50000,1007:3' },
];

/**
 * In the call notice {0} is the winner's name, while {1} sits inside the link and becomes the
 * argument of the revengeCall event. Both must be supplied for the link to work.
 */
export const tables: Content['tables'] = {
  ladder: divisions,
  meetRank: meetRanks,
  revengeKind: revengeKinds,
  map: [mapRow(ARENA_GROUP, '竞技场', Play.arena, { ground: 'arena' })],
  portGroup: [groupRow(ARENA_GROUP, Play.arena, ARENA_GROUP), groupRow(1301, Play.revenge, ARENA_GROUP)],
  common: [
    { id: 853, value: String(PRICE.search) },
    { id: 3301, value: String(PRICE.fight) },
  ],
  sysMSG: [
    {
      id: PvpNotice.call,
      type: 1,
      des: "我被{0}击败了，请助我复仇！<u><a href='event:revengeCall,{1}'>前往协助</a></u>",
    },
    { id: PvpNotice.callOver, type: 6, des: '这个求助已经无法协助' },
    { id: PvpNotice.noAssists, type: 6, des: '今日协助次数已用完' },
    { id: PvpNotice.masterComes, type: 6, des: '已请师父替你复仇' },
    { id: PvpNotice.noRevenges, type: 6, des: '今日复仇次数已用完' },
    { id: PvpNotice.askedAlready, type: 6, des: '已经有人在替你复仇了' },
    { id: PvpNotice.busy, type: 6, des: '正在战斗中，请稍后再试' },
    { id: PvpNotice.avenged, type: 6, des: '这次失败已经报仇雪恨了' },
    { id: PvpNotice.noMaster, type: 6, des: '你现在没有师父' },
    { id: PvpNotice.noGuild, type: 6, des: '你已不在公会中，无法求助' },
    { id: PvpNotice.noCalls, type: 6, des: '今日邀请次数已用完' },
  ],
  rule: [
    {
      id: Module.arena,
      moduleId: Module.arena,
      desc: `1、每天有${DAILY_FIGHTS}次挑战机会，0点恢复，也可以用钻石购买。
2、胜利获得一颗星，失败失去一颗星；星满后再胜即可晋阶，阶位不会下降。
3、双倍挑战消耗两次机会，星数变化与奖励翻倍。
4、中途退出不影响战斗结果。
5、排名奖励每周一5点通过邮件发放。`,
    },
    {
      id: Module.encounter,
      moduleId: Module.encounter,
      desc: `1、在野外每隔一段时间会遇到一位对手，最多保留4位。
2、击败对手可获得PK值与奖励，也可以花费钻石立即寻找对手。
3、双倍挑战时对手的攻击与生命提高一半，PK值与奖励翻倍。
4、排名奖励每日5点通过邮件发送。`,
    },
  ],
};

/**
 * Kept apart from the sysMSG rows in tables.
 */
export const fallbacks: Content['fallbacks'] = { sysMSG: [{ id: 9, type: 6, des: '当前场景无法{0}' }] };

/**
 * Puts a label before a coloured value. The value may carry its unit, as in pvpBuysLeft, where
 * {0}次 is coloured as a whole.
 */
const count = (words: string, value = '{0}'): string => `${words}：<font color='#fef3d3'>${value}</font>`;

/**
 * The texts made by count still contain {0}, which is filled in when they are shown.
 */
export const texts = {
  k_98: '是否花费{0}立即寻找附近的敌人？\n今日已寻找{1}次',
  k_1097: "<font color='#43a4f6'>{0}</font>(战力{1})在<font color='#ffb739'>{2}</font>中击败了你",
  k_1098: '今日复仇次数已用完',
  k_1099: '今日邀请次数已用完',
  k_2160: '直接反击',
  k_2161: '求助师父',
  k_2371: '请先加入公会',
  pvpAssistsLeft: count('协助次数'),
  pvpInvitationsLeft: count('邀请次数'),
  pvpRevengesLeft: count('复仇次数'),
  pvpFightsLeft: count('挑战次数'),
  pvpBuysLeft: count('可购买', '{0}次'),
  pvpWins: count('胜场'),
  pvpPower: count('战力'),
  pvpPk: count('PK值'),
  pvpRank: count('我的排名'),
  pvpFightsBack: '{0}后恢复次数',
  pvpSettles: '{0}后结算',
  pvpCloses: '{0}后结束',
  pvpDivision: '{0}{1}阶',
  pvpBuyFight: '是否花费{0}钻石购买1次挑战机会？',
  pvpNoBuys: '今日购买次数已用完',
  pvpArenaClosed: '竞技场已关闭',
  pvpChallenged: '挑战 {0}',
  pvpOwnPlace: '当前',
  pvpAvenged: "我的反击：击败了<font color='#43a4f6'>{0}</font>",
  pvpInvitation: "邀请公会成员向<font color='#43a4f6'>{0}</font>复仇，成功后奖励通过邮件发送",
} as const;

/**
 * Common size of the division emblems, spread first so that an entry could still override it.
 */
const emblem = { w: 128, h: 128 };

/**
 * The tt_txt pictures are generated from names, but the tt_icn emblems are listed by hand, so a
 * new division needs an emblem added here under its icon part.
 */
export const pictures: Content['pictures'] = {
  module_title_416_png: { text: '竞 技' },
  zc_panel_jj_png: { building: 'arena' },
  btn_fun_105_png: { shows: ['trophy', 'amber', 'amber'] },
  btn_fun_106_png: { shows: ['swords', 'red', 'steel'] },
  btn_fun_51_png: { shows: ['skull', 'red', 'ruby'] },
  tt_bg_jpg: { place: 'arena', w: 640, h: 1000 },
  xs_bg_field_jpg: { place: 'autumn', veil: 0.2, w: 640, h: 1000 },
  jjc_bg_1_1_jpg: { place: 'battlefield', half: 'upper' },
  jjc_bg_1_jpg: { place: 'battlefield', half: 'lower' },
  tt_icn_qt_png: { ...emblem, shows: ['shield', 'red', 'amber'] },
  tt_icn_by_png: { ...emblem, shows: ['shield', 'blue', 'steel'] },
  tt_icn_hj_png: { ...emblem, shows: ['trophy', 'amber', 'amber'] },
  tt_icn_bj_png: { ...emblem, shows: ['trophy', 'blue', 'azure'] },
  tt_icn_zs_png: { ...emblem, shows: ['crown', 'violet', 'azure'] },
  tt_icn_xwyd_png: { ...emblem, text: '?' },
  ...Object.fromEntries(names.map(([text, icon]) => [`tt_txt_${icon}_png`, { text, w: 84, h: 36 }])),
  jjc_txt_vs_png: { text: 'VS', w: 110, h: 70 },
  tt_txt_jie_png: { text: '阶' },
  tt_wj03_png: { w: 250, h: 270 },
  tt_wja01_png: { thing: 'player', w: 250, h: 270 },
  tt_wja02_png: { thing: 'heroine', w: 250, h: 270 },
  tt_btn_dwjl_png: { shows: ['chest', 'amber', 'amber'] },
  tt_btn_zk_png: { shows: ['crown', 'violet', 'amber'] },
  pvp_btn_gz_png: { shows: ['book', 'blue', 'amber'] },
  pvp_btn_rz_png: { shows: ['scroll', 'violet', 'amber'] },
  xs_txt_tzsb_png: { text: '挑战失败' },
  xsph_txt_dqpkz_png: { text: '当前PK值' },
  yqqz_title_yqqz_png: { text: '邀请求助' },
  bq_fccg_png: { text: '复仇成功' },
};

/**
 * Skips the first robot and takes the next two, so robotsOn(1) must give at least three.
 */
const [, rival, other] = robotsOn(1).map((person) => scenePlayerOf(person));
/**
 * Without an argument the side is the rival. An undefined argument has the same effect, so a
 * missing other would put the rival on both sides.
 */
const side = (playerInfo = rival!) => ({
  type: 1,
  player: { playerInfo, goddess: null },
  otherPlayers: null,
  unitInfos: null,
});
const rewards = [{ bType: 0, id: 5, count: 60, extraParam: 0 }];
/**
 * Changes the star count alone; division 2 and stage 3 stay the same. A win goes from 2 to 3 and a
 * loss from 3 to 2.
 */
const changeStar = (oldX: number, newX: number) => ({
  changeStar: { oldD: 2, oldS: 3, oldX, newD: 2, newS: 3, newX },
});
/**
 * The arguments go by position: rewards second, then the play and its own data. BattleFailView
 * takes another order, with the data before the rewards, so it cannot use this helper.
 */
const won = (play: number, data: object): Scene => ({ params: [undefined, rewards, play, data, true] });
/**
 * No opponents, and closeTime is the one time that is not 0. It feeds the closed opening of
 * PvpMainView.
 */
const ended = {
  meetPlayers: null,
  nextMeetTime: 0,
  findCount: 0,
  pk: 0,
  rank: 0,
  settleTime: 0,
  closeTime: 1,
  dbl: 0,
};

/**
 * Each battle result needs data of the shape its play expects: stars for the arena, old and new PK
 * and rank for an encounter, a name for revenge. The encounter sample is a double fight that
 * climbs from rank 9 to 8.
 */
export const openings: Content['openings'] = {
  LadderVSAniView: [
    {
      leftData: { info1: '白银3阶', info2: '勇者' },
      rightData: {
        info1: '白银2阶',
        info2: rival!.name,
        combat: 2_118_713,
        playerInfo: { playerInfo: rival },
      },
    },
  ],
  LadderFightView: [{ aterkInfo: side(), enemyInfo: side(other), atkerDw: 2, enemyDw: 3, type: Play.arena }],
  RevengeAlertView: [0, rival!.playerId, 0],
  RevengeInvitationView: [
    { id: rival!.playerId, name: rival!.name, power: 1, time: 0, result: 0, isCross: 0 },
  ],
  'LadderView matching': { steps: ['btnMatch', 500] },
  'PvpMainView closed': { steps: [{ n_3401: ended }] },
  'BattleWinView arena': won(Play.arena, changeStar(2, 3)),
  'BattleWinView encounter': won(Play.encounter, { oldPk: 120, newPk: 130, oldRank: 9, newRank: 8, dbl: 1 }),
  'BattleWinView revenge': won(Play.revenge, { name: rival!.name }),
  'BattleFailView arena': { params: [undefined, changeStar(3, 2), rewards, undefined, Play.arena, true] },
};
