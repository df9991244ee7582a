/*
 * Defines the cross-server boss content: the battlefield with its bosses, ranks and tasks, and the
 * two fights in the lair. The list of bosses feeds the monster rows and, with the two lair bosses
 * added, the reward rows, where a boss's position decides its piece of thunder gear. Battlefield
 * kills yield relics, and 300 of them call the ancient boss. The second half holds texts, pictures
 * and sample server messages that open the screens in particular states. Times in those samples
 * are counted from the moment of loading.
 */
import type { BuffRow } from '#battle/skill/rows';
import { BATTLEFIELD_RULES, CrossCommon, PRE_BOSS, PRE_BOSS_RULES } from '#module/crossBoss/ids';
import type { BattlefieldGradeRow, BattlefieldTaskRow } from '#module/crossBoss/tables';
import { Play } from '#core/play/playTypes';
import type { PictureOptions } from '#art/index';
import type { Content, Scene } from '../Content.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';
import { CHARGE, CRYSTAL, ESSENCE, thunderId } from './thunder.ts';

const FIELD = 3501;
/**
 * Two groups for the two lair fights. They share the map `LAIR` and differ in the boss that they
 * place there.
 */
const [SINGLE, PRE] = [3401, 3402];
/**
 * A map id, equal in value to the group `SINGLE` but used in another table.
 */
const LAIR = 3401;
/**
 * Dropped by each rewarding boss, and counted for `PRE_BOSS`.
 */
export const RELIC = 1230;
/** Rows of `sysMSG`: why the server refuses a request. */
export const Refusal = {
  noSeason: 74_061,
  notCalled: 74_062,
  fallen: 74_063,
  alive: 74_064,
  claimed: 74_065,
  resting: 74_066,
  noStamina: 74_067,
  seasonOver: 74_068,
} as const;

/** The bosses by their place in the battlefield; the last number is the look. */
const bosses = [
  [3511, '炎狱领主', 908],
  [3512, '霜狱领主', 918],
  [3513, '风暴领主', 906],
  [3514, '大地领主', 909],
  [3521, '破军魔尊', 901],
  [3522, '贪狼魔尊', 922],
  [3523, '七杀魔尊', 907],
  [3524, '巨门魔将', 913],
  [3525, '天梁魔将', 911],
  [3531, '圣光守护者', 933],
  [3532, '圣辉祭司', 935],
  [3533, '圣盾卫士', 936],
  [3541, '暗影守护者', 934],
  [3542, '幽影祭司', 907],
  [3543, '影刃卫士', 928],
  [3551, '混沌巨兽', 903],
  [3552, '虚空巨兽', 932],
] as const;
/**
 * Has a monster row but no place in `rewarding`, so it pays nothing.
 */
const GUARD = 3526;
const [SINGLE_BOSS, CALLED_BOSS] = [3561, 3562];
/**
 * The order matters, because `pieceOf` counts positions. Inserting a boss in the middle shifts the
 * pieces of those after it; adding one at the end leaves the others alone.
 */
const rewarding: readonly number[] = [...bosses.map(([id]) => id), SINGLE_BOSS, CALLED_BOSS];

/**
 * Gives ids 35001 to 35003 and icons 131 to 133. The third battlefield joins these ids into its
 * `buffId`, and the icons need pictures of the same numbers.
 */
const debuffs: BuffRow[] = [
  ['圣盾破碎', '己方受到的伤害提高20%', 'DEF:200'],
  ['祭坛熄灭', '己方造成的伤害降低10%', 'ATT:100'],
  ['军心动摇', '己方受到的伤害提高10%', 'DEF:100'],
].map(([name, desc, attribute], i) => ({
  id: 35_001 + i,
  buffId: 35_001 + i,
  name: name!,
  icon: `buffIcon_${131 + i}`,
  desc: desc!,
  attribute: attribute!,
}));
/**
 * The two buffs for sale. `CrossCommon.buffs` lists them again by id, each with 50 after it.
 */
const buffs: BuffRow[] = [
  {
    id: 35_011,
    buffId: 35_011,
    name: '战意激昂',
    icon: 'buffIcon_141',
    desc: '攻击提高30%，持续<font color="#9cf05a">2分钟</font>',
  },
  {
    id: 35_012,
    buffId: 35_012,
    name: '坚如磐石',
    icon: 'buffIcon_142',
    desc: '受到的伤害降低30%，持续<font color="#9cf05a">2分钟</font>',
  },
];

/**
 * For each military rank: name, the points that it needs, by how many percent it strengthens bought buffs, its free
 * buffs each day, and its attack.
 */
const grades = [
  ['新兵', 0, 0, 0, 0],
  ['列兵', 100, 5, 0, 200],
  ['下士', 300, 5, 1, 500],
  ['中士', 600, 10, 1, 900],
  ['上士', 1000, 10, 1, 1500],
  ['少尉', 1800, 15, 2, 2400],
  ['中尉', 3000, 15, 2, 3600],
  ['上尉', 5000, 20, 2, 5000],
  ['少校', 8000, 20, 3, 7000],
  ['上校', 12_000, 25, 3, 10_000],
  ['将军', 20_000, 30, 4, 15_000],
] as const;
/**
 * The recruit's bonus is 0, and spreading 0 adds nothing, so that row has no privilege, properties
 * or reward. The second rank has a bonus but no free buffs, so its `FREEBUFF` entry is left out
 * instead of being 0. The third rank, at 300 points, gets BUYBUFF 5, FREEBUFF 1, 'ATT:500,HP:6000'
 * and '1:40,1003:60,1006:4'.
 */
const gradeRows = grades.map(([name, need, bonus, free, att], i): BattlefieldGradeRow => ({
  id: i + 1,
  name,
  icon: `kfboss_jx_${i + 1}`,
  need,
  ...(bonus && {
    privilege: [{ key: 'BUYBUFF', value: bonus }, ...(free ? [{ key: 'FREEBUFF', value: free }] : [])],
    prop: `ATT:${att},HP:${att * 12}`,
    reward: `1:${20 * i},1003:${30 * i},1006:${2 * i}`,
  }),
}));

/**
 * `more` carries the optional `initial` and `follow`, so that tasks without them lack the keys
 * altogether.
 */
const task = (
  id: number,
  name: string,
  deed: string,
  need: number,
  reward: string,
  more = {},
): BattlefieldTaskRow => ({
  id,
  name,
  deed,
  need,
  reward,
  ...more,
});
const first = { initial: 1 };
/**
 * Tasks form chains through `follow`, and `initial` marks where each begins: entering runs 1, 2, 3
 * with needs of 1, 5 and 20. Within a chain the deed stays the same and the need rises. The last
 * task is a chain of one.
 */
const battlefieldTask = [
  task(1, '参与战场', 'crossEnter', 1, '1:20', { ...first, follow: 2 }),
  task(2, '参与战场', 'crossEnter', 5, '1:50', { follow: 3 }),
  task(3, '参与战场', 'crossEnter', 20, '1:100'),
  task(11, '击杀首领', 'crossBoss', 1, '1006:3', { ...first, follow: 12 }),
  task(12, '击杀首领', 'crossBoss', 10, '1006:10'),
  task(21, '击败敌人', 'crossKill', 3, '1003:50', { ...first, follow: 22 }),
  task(22, '击败敌人', 'crossKill', 30, '1003:200'),
  task(31, '单人首领', 'crossSingle', 1, '1009:2', first),
];

/**
 * A single rank, or the first and last of a range. The position here also sets the size of the
 * reward.
 */
const places = ['1', '2', '3', '4,10', '11,50'];
/**
 * The part of the reward that doesn't depend on the boss.
 */
const reward = `${CRYSTAL}:10,${CHARGE}:5,49:50,${RELIC}:2`;
/**
 * Each boss of the battlefield has another piece of the thunder sets; the last two bosses have the first pieces
 * again.
 */
const pieceOf = (id: number, quality: number): number => {
  // The id has to be in `rewarding`. For any other, `indexOf` gives -1, and both set and piece
  // would come out as 0, outside the ranges that start at 1.
  const nth = rewarding.indexOf(id);
  // The set changes with each boss and the piece after every three. Boss 3523 is at position 6,
  // which gives set 1, piece 3. Three sets of six make 18 pairs: `SINGLE_BOSS` at 17 takes set 3,
  // piece 6, and `CALLED_BOSS` at 18 starts over with set 1, piece 1.
  return thunderId(1 + (nth % 3), 1 + (Math.floor(nth / 3) % 6), quality);
};
/** What a boss may drop besides, with the chance of each item: among it, its piece in the better qualities. */
export const luckyDropsOf = (id: number): (readonly [key: number, chance: number])[] => [
  [pieceOf(id, 6), 0.1],
  [pieceOf(id, 5), 0.2],
  [pieceOf(id, 4), 0.4],
  [1009, 0.5],
  [1014, 0.5],
];
/**
 * The owner's piece has quality 3, below the lucky drops of the same piece. The count of item 1006
 * varies from 3 to 7 with the id: 3511 gives 4.
 */
const ownerReward = (id: number): string => `${pieceOf(id, 3)}:1,${ESSENCE}:2,1006:${3 + (id % 5)},1:30`;
/**
 * Keeps the items of `luckyDropsOf` and leaves out their chances, for the list of possible rewards
 * in `UiBonus`.
 */
const luckyReward = (id: number): string =>
  luckyDropsOf(id)
    .map(([key]) => `${key}:1`)
    .join();
const skill = '2013,2012,2011';
const prop = 'ATT:$504,DEF:$502,HP:$505';
/**
 * Monsters share level, skills and property formulas, and differ in name, look and type.
 * `SINGLE_BOSS` adds its scale to the finished row.
 */
const monster = (id: number, name: string, res: number, type: number) => ({
  id,
  name,
  res,
  type,
  skill,
  prop,
  level: 100,
});

/**
 * Rank rewards halve with each place by a shift: 500, 250, 125, 62, 31. Item 1006 goes from 16 to
 * 1 over the five places, so a sixth would get 0. `crossCommon` is written as an object to name
 * its ids; its keys turn into strings and are made numbers again, and two equal keys would leave
 * only the later value. The groups `SINGLE` and `PRE` each name one boss, which has its own
 * `portMonster` row.
 */
export const tables: Content['tables'] = {
  battlefield: [
    { id: 1, battleId: 1, bossId0: '3511,3512,3513,3514', bossId1: '', bossId2: '', buffId: '' },
    { id: 2, battleId: 2, bossId0: '3521,3522,3523,3524,3525', bossId1: '', bossId2: '', buffId: '' },
    {
      id: 3,
      battleId: 3,
      bossId0: '3551,3552',
      bossId1: '3531,3532,3533',
      bossId2: '3541,3542,3543',
      buffId: debuffs.map(({ id }) => id).join(),
    },
  ],
  battlefieldGrade: gradeRows,
  battlefieldTask,
  battlefieldRank: [1, 2].flatMap((type) =>
    places.map((rank, i) => ({
      id: type * 10 + i,
      type,
      rank,
      reward: type === 1 ? `1:${500 >> i}` : `1003:${200 >> i},1006:${16 >> i}`,
    })),
  ),
  wholeTest: [
    {
      id: PRE_BOSS,
      itemId: RELIC,
      itemNum: 300,
      portGroupId: PRE,
      showReward: '1006:10,1009:5,1003:100,1:100',
      npcReward: '1:100,1006:5,1003:50',
      npcTxt: '远古魔神的封印正在松动，勇者们，请将魔神残片交给我！',
      display: '赛季期间集齐残片即可挑战',
    },
  ],
  monster: [
    ...bosses.map(([id, name, res]) => monster(id, name, res, 6)),
    monster(GUARD, '魔尊卫兵', 501, 1),
    { ...monster(SINGLE_BOSS, '噬界魔龙', 919, 2), scale: 1.6 },
    monster(CALLED_BOSS, '远古魔神', 911, 2),
  ],
  portBossReward: rewarding.map((id) => ({
    id,
    type: id === SINGLE_BOSS || id === CALLED_BOSS ? Play.crossSingleBoss : Play.crossBattlefield,
    limit: 1,
    reward,
    ownerReward: ownerReward(id),
    UiBonus: `${ownerReward(id)},${reward},${luckyReward(id)}`,
  })),
  portMonster: [SINGLE_BOSS, CALLED_BOSS].map((id) => ({ id, boss: id, count: 1, limit: 1 })),
  portGroup: [
    groupRow(FIELD, Play.crossBattlefield, FIELD, { name: '神域战场' }),
    groupRow(SINGLE, Play.crossSingleBoss, LAIR, { name: '魔龙巢穴', portMonster: [SINGLE_BOSS] }),
    groupRow(PRE, Play.crossSingleBoss, LAIR, { name: '封魔之地', portMonster: [CALLED_BOSS] }),
  ],
  map: [
    mapRow(FIELD, '神域战场', Play.crossBattlefield, { ground: 'battlefield' }),
    mapRow(LAIR, '封魔之地', Play.crossSingleBoss, { ground: 'lair' }),
  ],
  buff: [...debuffs, ...buffs],
  item: [
    item(RELIC, '魔神残片', 'gem', 4, '封印着远古魔神之力的残片，可在跨服首领玩法中提交', { access: '304' }),
  ],
  crossCommon: Object.entries({
    [CrossCommon.leaveAt]: '5',
    [CrossCommon.staminaMost]: '100',
    [CrossCommon.invincibleFirst]: '50',
    [CrossCommon.nowFirst]: '20',
    [CrossCommon.invincibleStep]: '20',
    [CrossCommon.nowStep]: '10',
    [CrossCommon.staminaPrices]: '20,40,60,80,100',
    [CrossCommon.staminaStep]: '20',
    [CrossCommon.buffs]: '35011:50,35012:50',
    [CrossCommon.singleBoss]: String(SINGLE),
    [CrossCommon.singleCost]: '53:10',
  }).map(([id, value]) => ({ id: Number(id), value })),
  sysMSG: [
    { id: Refusal.noSeason, type: 6, des: '赛季尚未开启' },
    { id: Refusal.notCalled, type: 6, des: '魔神残片尚未集齐，无法挑战' },
    { id: Refusal.fallen, type: 6, des: '远古魔神今日已被击败' },
    { id: Refusal.alive, type: 6, des: '击败远古魔神后方可领取' },
    { id: Refusal.claimed, type: 6, des: '您已领取过击杀奖励' },
    { id: Refusal.resting, type: 6, des: '首领尚未复活' },
    { id: Refusal.noStamina, type: 6, des: '体力不足' },
    { id: Refusal.seasonOver, type: 6, des: '本赛季已结束，期待下次再来' },
    {
      id: 60_700,
      des: '进入<font color="#fce09d">神域战场</font>后，您将与各服勇者一同加入圣光或暗影阵营，并肩作战。',
      type: 1,
    },
    {
      id: 60_701,
      des: '击杀首领可获得战场积分与军功。最先攻击首领的勇者获得<font color="#fce09d">归属</font>，击败归属者即可抢夺。',
      type: 1,
    },
    {
      id: 60_702,
      des: '停留在战场会消耗<font color="#fce09d">体力</font>。军功越高军阶越高，赛季结束时按军阶与排名发放奖励。',
      type: 1,
    },
  ],
  rule: [
    {
      id: PRE_BOSS_RULES,
      moduleId: PRE_BOSS_RULES,
      desc: `1、全服玩家共同提交魔神残片，数量达到要求后即可召唤远古魔神。
2、魔神残片可在神域战场中击杀首领获得。
3、魔神被击败后，全服玩家均可领取一次击杀奖励。
4、赛季进行期间方可挑战。`,
    },
    {
      id: BATTLEFIELD_RULES,
      moduleId: BATTLEFIELD_RULES,
      desc: `1、玩家分为圣光与暗影两个阵营，同阵营玩家无法互相攻击。
2、停留在战场会消耗体力，体力不足时将离开战场。
3、己方首领阵亡期间，己方会受到减益影响。
4、阵亡30秒后自动复活，也可消耗钻石立即复活或无敌复活。
5、击杀首领与敌方玩家可获得战场积分与军功，每日前5次协助有奖励。`,
    },
  ],
};

/**
 * The numbers in braces refer to arguments, not to their order in the sentence: `k_2005` puts {1}
 * before {0}. In `crossBossStamina`, {2} is a colour.
 */
export const texts = {
  k_1529: '全服集齐{0}即可召唤并挑战',
  k_1530: '全服已提交{0}：{1}',
  k_1531: '还需提交{0}个{1}，即可召唤{2}',
  k_1532: '击败{0}后，全服玩家均可领取奖励',
  k_1533: '{0}：{1}',
  k_1534: '赛季剩余时间：{0}',
  k_1535: '封印已解除，快前往{0}挑战吧！',
  k_1608: '距赛季开启：{0}',
  k_1616: '复活倒计时：{0}',
  k_1873: '体力上限：{0}',
  k_1874: '当前体力{0}，购买后将超过上限{1}',
  k_1992: '您被{0}击败了',
  k_2004: '还需要提交{0}个{1}',
  k_2005: '{1}的{0}被击败后可领取',
  k_2006: '您没有{0}可以提交',
  k_2681: '我的军阶：{0}',
  k_2682: '军阶点：{0}',
  crossBossAssisted: '协助：{0}',
  crossBossCalled: '{0}出现在{1}，快去挑战吧！',
  crossBossDebuff: '阵营减益',
  crossBossBeaten: '{0}已被击败',
  crossBossFallen: '{0}已被击败，快去领取击杀奖励吧！',
  crossBossGrade: '军阶：{0}（{1}点）',
  crossBossLevel: '{0} [{1}级]',
  crossBossNoPlace: '未上榜',
  crossBossNoSeason: '赛季未开启',
  crossBossNote: '停留在战场会消耗体力，体力不高于{0}点时无法进入',
  crossBossOwned: '归属：{0}',
  crossBossPlace: '第{0}名',
  crossBossPoints: '{0}点',
  crossBossQuit: '退出（{0}）',
  crossBossRestores: '{0}后恢复1点',
  crossBossScore: '战场积分：{0}',
  crossBossSeasonPoints: '当前季赛 获得军阶点：{0}点',
  crossBossStamina: "体力：<font color='{2}'>{0}</font>/{1}",
  crossBossStaminaOf: '体力：{0}/{1}',
  crossBossSure: '确定（{0}）',
} as const;

/** The picture of a military rank, from a recruit's shield to a general's crown. */
function insignia(rank: number): PictureOptions {
  // `rank` counts from 0: 0 to 4 get the shield, 5 to 8 the star, 9 and 10 the crown.
  const glyph = rank < 5 ? 'shield' : rank < 9 ? 'star' : 'crown';
  // Tints repeat after five ranks, but the glyph has changed by then, so the eleven pictures
  // differ: rank 0 is a slate shield, rank 5 a slate star, rank 10 a slate crown.
  return { shows: [glyph, 'red', (['slate', 'green', 'azure', 'violet', 'amber'] as const)[rank % 5]!] };
}

/**
 * The rank pictures take their keys from `gradeRows`, so they follow the icon names there.
 */
export const pictures: Content['pictures'] = {
  btn_fun_304_png: { shows: ['swords', 'red', 'azure'] },
  btn_fun_2005_png: { shows: ['demon', 'red', 'ruby'] },
  btn_fun_2006_png: { shows: ['skull', 'violet', 'amber'] },
  module_title_304_png: { text: '跨服Boss' },
  kfboss_lair_jpg: { place: 'lair', w: 616, h: 476 },
  kfboss_banner_jpg: { motif: 'war' },
  kfboss_pre_banner_jpg: { motif: 'boss' },
  'kfboss_intro_*_jpg': { place: ['battlefield', 'lair', 'throne'], w: 280, h: 200 },
  ...Object.fromEntries(gradeRows.map(({ icon }, i) => [`${icon}_png`, insignia(i)])),
  buffIcon_131_png: { shows: ['shield', 'red', 'steel'] },
  buffIcon_132_png: { shows: ['flame', 'violet', 'violet'] },
  buffIcon_133_png: { shows: ['flag', 'red', 'ruby'] },
  buffIcon_141_png: { shows: ['sword', 'red', 'azure'] },
  buffIcon_142_png: { shows: ['shield', 'blue', 'steel'] },
  kfboss_btn_zk_png: { shows: ['swords', 'red', 'azure'] },
  kfboss_btn_wen_png: { shows: ['question', 'blue', 'amber'] },
  sy_btn_qygs_png: { shows: ['speaker', 'amber', 'azure'] },
  kfboss_btn_mb_png: { shows: ['magnifier', 'violet', 'ruby'] },
  kfboss_btn_qx_png: { shows: ['cross', 'red', 'ruby'] },
  kfboss_txt_zlboss_png: { text: '中立首领' },
  kfboss_txt_dfboss_png: { text: '敌方首领' },
  kfzc_txt_tjwp_png: { text: '提交残片' },
  kfzc_txt_jsjl_png: { text: '击杀奖励' },
  qfrw_txt_wcqfrw_png: { text: '全服任务完成' },
};

/**
 * A status other than 0 marks a fallen boss, which returns 80 seconds after loading; a living one
 * has a rebirth time of 0.
 */
const unit = (id: number, boosId: number, campId: number, x: number, y: number, status = 0) => ({
  id,
  boosId,
  campId,
  status,
  rebirthTime: status ? Date.now() + 80_000 : 0,
  x,
  y,
});
/**
 * Two bosses for each camp, and two of camp 0 that belong to neither. In each of the three groups
 * one has fallen, so both states can be seen.
 */
const entry = {
  activityType: 3,
  campId: 1,
  infos: [
    unit(1, 3531, 1, 600, 1300, 1),
    unit(2, 3532, 1, 680, 1560),
    unit(3, 3541, 2, 1760, 1300),
    unit(4, 3542, 2, 1680, 1540, 1),
    unit(5, 3551, 0, 1152, 576),
    unit(6, 3552, 0, 1152, 1300, 1),
  ],
  lowBattle: 0,
  buffInfos: [{ buffId: 35_011, endTime: Date.now() + 100_000 }],
};
/**
 * Damage halves from one player to the next, from 2,860,000 down to 178,750, which keeps the list
 * in order.
 */
const ranks = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '月见草', '风铃'].map((name, i) => ({
  playerId: i + 1,
  name,
  hurt: 2_860_000 >> i,
}));
const won = [
  [1003, 40],
  [49, 30],
  [1006, 5],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
/**
 * `bossId` 3 is the id of a unit in `entry`, not of a monster, and the owner is the first player
 * of `ranks`.
 */
const damaged = { n_8852: entry, n_8856: { bossId: 3, owner: 1, ranks } };
/**
 * The state of the shared relic hunt. 300 equals `itemNum` in `wholeTest`, so the boss can be
 * called; `finished` 1 means that it is beaten, and `npcRwds` holds `PRE_BOSS` once the reward is
 * claimed.
 */
const preBoss = (itemNum: number, finished: number, npcRwds: number[] = []): Scene => ({
  steps: [{ n_9902: { id: PRE_BOSS, itemNum, finished, npcRwds } }],
});

/**
 * The fight scenes get `entry` both as argument and as the message before, so that the view and
 * the stored state agree.
 */
export const openings: Content['openings'] = {
  CrossBossFightView: { params: [entry], before: { n_8852: entry }, steps: [2500] },
  'CrossBossFightView options': {
    params: [entry],
    before: { n_8852: entry },
    steps: ['btnSetting', 'btbSwitch', 2500],
  },
  'CrossBossFightView dead': {
    params: [entry],
    before: { n_8852: entry },
    steps: [2500, { n_8859: { attackName: '永夜星河旅者', bonus: null } }, 500],
  },
  CrossBossDieView: [{ attackName: '永夜星河旅者' }],
  CrossBossKillFailView: { params: [{ attackName: '永夜星河旅者', bonus: won }], steps: [1000] },
  CrossBossHurtRankView: { params: [3], before: damaged },
  CrossBossRwdView: { params: [3], before: damaged },
  'CrossPreBossView ready': preBoss(300, 0),
  'CrossPreBossView defeated': { steps: [{ n_9906: { id: PRE_BOSS, finished: 1 } }] },
  'CrossPreBossKillRwdView done': preBoss(300, 1),
  'CrossPreBossKillRwdView claimed': preBoss(300, 1, [PRE_BOSS]),
  'CrossSingleBossView dead': { steps: [{ n_8878: { rebirthTime: Date.now() + 500_000 } }] },
  'CrossBossMilitaryMainView rewards': { tab: 1 },
  'CrossBossMilitaryMainView ranks': { tab: 2, steps: [500] },
};
