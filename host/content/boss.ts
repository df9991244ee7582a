/*
 * Builds the content of boss fights from one list. World, personal, story and team bosses are
 * first brought to one shape in `bosses`; the rows for rewards, monsters, groups and spoken lines
 * are then derived from it under the same id, so an id must be unique across all these sorts. The
 * rest holds settings, refusals, texts, pictures and sample states for the views.
 */
import type { PortBossRewardRow } from '#module/boss/tables';
import { Play } from '#core/play/playTypes';
import type { Content, Scene } from '../Content.ts';
import { groupRow, mapRow } from './maps.ts';

/** A piece of equipment by its tier, quality and part, each from 1 on. */
const equip = (tier: number, quality: number, part: number): number =>
  200_000 + tier * 100 + quality * 10 + part;

/**
 * `name` and `res` travel along for the monster and combatant rows and are taken off again before
 * the reward rows are written.
 */
type Boss = PortBossRewardRow & { readonly name: string; readonly res: number };

/** Name, body, level, and the tier of the equipment that it drops; `isCross` for bosses across servers. */
const worldBosses: readonly (readonly [
  name: string,
  res: number,
  limit: number,
  tier: number,
  isCross?: boolean,
])[] = [
  ['熔岩巨魔', 923, 24, 2],
  ['幽林魔使', 904, 40, 3],
  ['霜牙魔王', 918, 60, 4],
  ['噬魂魔尊', 917, 80, 5],
  ['雷鸣战魔', 906, 1000, 6],
  ['深渊领主', 907, 2000, 7, true],
  ['焚天炎魔', 908, 3000, 7],
  ['永夜魔君', 910, 5000, 7, true],
  ['混沌古神', 926, 6000, 7],
  ['灭世魔皇', 911, 7000, 7, true],
];
/** Name, look, level, stage. */
const personalBosses = [
  ['盗宝小魔', 912, 24, 1],
  ['沼泽蛮魔', 914, 24, 1],
  ['赤砂魔卫', 905, 50, 1],
  ['亡灵骑士', 915, 50, 5],
  ['石心魔像', 909, 80, 10],
  ['血翼伯爵', 910, 80, 15],
  ['风暴魔帅', 906, 1000, 20],
  ['冥河摆渡者', 920, 3000, 30],
] as const;

/**
 * The id follows the position, so a boss inserted in the middle renumbers those after it. The
 * first boss gives its owner `200251:1,1009:2`. Equipment parts run from 1 to 8 and then start
 * over, so the ninth boss drops part 1 again.
 */
const world = worldBosses.map(([name, res, limit, tier, isCross], i): Boss => ({
  id: 701 + i,
  type: isCross ? Play.crossWorldBoss : Play.worldBoss,
  name,
  res,
  limit,
  ownerReward: `${equip(tier, 5, (i % 8) + 1)}:1,1009:${2 + i}`,
  reward: `1003:${20 + 10 * i},2:${10_000 * (i + 1)}`,
}));
/**
 * The level fills both `limit` and `groupLevel`, and the stage goes into `power`. `words` refers
 * to these bosses by number, so a changed order would hand the lines to another boss. These rows
 * have no `ownerReward`.
 */
const personal = personalBosses.map(([name, res, groupLevel, power], i): Boss => ({
  id: 601 + i,
  type: Play.personalBoss,
  name,
  res,
  limit: groupLevel,
  groupLevel,
  power,
  reward: `1:${20 + 10 * i},1006:${5 + i}`,
}));
/**
 * In the copy, the spread must come before the new id and type; otherwise it would overwrite them
 * and two rows would share id 701.
 */
const bosses: readonly Boss[] = [
  ...world,
  ...personal,
  // A newcomer's first world boss is a copy of the weakest one, for him alone.
  { ...world[0]!, id: 2501, type: Play.storyBoss },
  { id: 4001, type: Play.teamBoss, name: '狂战魔将', res: 901, limit: 24, reward: '1:30,1007:5,1014:1' },
];

/** What some personal bosses say at their first blow, and at the end of the fight. */
const words: Readonly<Record<number, readonly [attacks: string, ends: string]>> = {
  601: ['宝贝都是我的，谁也别想抢走！', '我的宝贝……我的宝贝……'],
  606: ['好香的气味……是新鲜的勇者！', '今晚的宴会，到此为止。'],
  608: ['渡河的船钱，你带了吗？', '冥河的水，永远不会停。'],
};

/** Rows of `sysMSG`: why a world boss can't be challenged. */
export const BossRefusal = { dead: 24_101, noChallenge: 24_102, resting: 24_103, busy: 24_104 } as const;

/**
 * Ids of maps. 701 and 601 are also ids of bosses, but in other tables. Personal and team bosses
 * get the den, while the others, the story boss included, get the lair.
 */
const [LAIR, DEN] = [701, 601];
/**
 * Ties the reward row of the wheel to setting 7204, whose value becomes `REWARD:4001`.
 */
const WHEEL = 4001;
const wheel = [
  [1, 20],
  [1003, 30],
  [1007, 3],
  [2, 50_000],
  [1006, 5],
  [1001, 5],
  [1014, 1],
  [1110, 1],
] as const;

/**
 * The derived rows point to one another by id: group 703 names port monster 703, which names boss
 * 703. A boss left out of one of these tables would break that chain; `combatants` alone skips
 * those without lines.
 */
export const tables: Content['tables'] = {
  portBossReward: bosses.map(({ name: _name, res: _res, ...row }) => row),
  monster: bosses.map(({ id, name, res }) => ({
    id,
    name,
    res,
    type: 2,
    skill: '2013,2012,2011',
    prop: 'ATT:$504,DEF:$502,HP:$505',
  })),
  portMonster: bosses.map(({ id }) => ({ id, boss: id, count: 1, limit: 1 })),
  combatants: bosses.flatMap(({ id, res }) => {
    // A boss without an entry in `words` leaves both lines undefined.
    const [bubbleDes1, bubbleDes2] = words[id] ?? [];
    // Following the order in `words`, type 2 goes with the line at the first blow and type 4 with
    // the one at the end.
    const lines = { bubbleType1: 2, bubbleDes1, bubbleType2: 4, bubbleDes2 };
    const row = {
      id,
      combatantsType: 2,
      combatantsParam: id,
      monsterId: id,
      image: `jqzz_bg_${res}`,
      ...lines,
    };
    // `flatMap` drops the empty array, so just 601, 606 and 608 get a row. The test looks at the
    // first line, so a boss with a closing line alone would be dropped too.
    return bubbleDes1 ? row : [];
  }),
  portGroup: bosses.map(({ id, type }) =>
    groupRow(id, type, type === Play.personalBoss || type === Play.teamBoss ? DEN : LAIR, {
      portMonster: [id],
    }),
  ),
  map: [
    mapRow(LAIR, '魔王巢穴', Play.worldBoss, { ground: 'lair' }),
    mapRow(DEN, '封魔古殿', Play.personalBoss, { ground: 'ruins' }),
  ],
  sysMSG: [
    { id: BossRefusal.dead, type: 6, des: 'BOSS已被击败' },
    { id: BossRefusal.noChallenge, type: 6, des: '挑战次数不足' },
    { id: BossRefusal.resting, type: 6, des: '刚离开战斗，请稍后再挑战' },
    { id: BossRefusal.busy, type: 6, des: '请先退出当前战斗' },
  ],
  raterReward: [{ id: WHEEL, reward: wheel.map(([key, value]) => ({ key, value })) }],
  common: [
    { id: 601, value: '5' },
    { id: 604, value: '1:20' },
    { id: 605, value: '8' },
    { id: 606, value: '10' },
    { id: 609, value: '5' },
    { id: 7201, value: '3' },
    { id: 7203, value: '5' },
    { id: 7204, value: `REWARD:${WHEEL}` },
  ],
};

/**
 * A placeholder need not be a number: in k_852 `{0}` is the colour of the font, and the counts
 * begin at `{1}`.
 */
export const texts = {
  k_111: '击杀记录',
  k_762: '世界BOSS',
  k_824: '找不到归属者信息 updateGuishu',
  k_839: 'VIP6开启',
  k_841: '{0}后可挑战',
  k_846: '<u>挑战助手</u>',
  k_847: '<u>抢夺日志</u>',
  k_848: '<u>立即前往</u>',
  k_850: '<u>争夺：{0}人</u>',
  k_852: "消耗：(<font color='{0}'>{1}/{2}</font>{3})",
  k_853: '恢复：<font color=',
  k_854: '消耗：0/0',
  k_2224: '暗域BOSS',
  k_2225: '{0}击败了{1}{2}，获得{3}',
  k_2257: '邀请好友挑战',
  k_2269: "您协助<font color='#ffb739'>{0}</font>击败了组队BOSS，快去领取谢礼吧！",
  k_2271: '奖励已放入背包',
  k_2287: '我的队伍',
  k_2346: '今日剩余协助次数：{0}',
  k_2347: '剩余{0}次',
  bossAllBeaten: '已击败全部个人Boss',
  bossBusy: '请先退出当前战斗',
  bossCardOffer: '至尊卡次数+{0}',
  bossCityAttacked: '请先击退主城中的BOSS',
  bossCommonReward: '参与奖励',
  bossFled: '时间已到，BOSS逃走了',
  bossInviteFirst: '请先邀请一位好友',
  bossLostTo: "BOSS已被<font color='#ff0c0c'>{0}</font>击杀，您未造成伤害",
  bossNeedsLevel: '{0}可挑战下一个个人Boss',
  bossNeedsStage: '到达第{0}关可挑战下一个个人Boss',
  bossNoChallenge: '挑战次数不足',
  bossOwnerReward: '归属奖励',
  bossRewardNote: '最先攻击者获得归属，击败归属者即可抢夺',
  bossRisen: '{0}已复活',
} as const;

export const pictures: Content['pictures'] = {
  module_title_415_png: { text: 'BOSS' },
  btn_fun_415_png: { shows: ['demon', 'violet', 'ruby'] },
  sjboss_lair_jpg: { place: 'lair', w: 358, h: 540 },
  btn_fun_112_png: { shows: ['demon', 'red', 'ruby'] },
  btn_fun_186_png: { shows: ['chestOpen', 'amber', 'amber'] },
  jpdl_icn_ayboss_png: { w: 60, h: 28 },
  sjboss_btn_tz_png: { text: '挑 战' },
  sjboss_txt_jlyl_png: { text: '奖励预览' },
  sjboss_title_zdz_png: { text: '正在争夺' },
  sjboss_title_qdrz_png: { text: '抢夺日志' },
  sjboss_btn_jsjl_png: { shows: ['skull', 'red', 'steel'] },
  sjboss_btn_qdrz_png: { shows: ['scroll', 'violet', 'amber'] },
  sjboss_btn_shph_png: { shows: ['trophy', 'blue', 'amber'] },
  sjboss_btn_jlyl_png: { shows: ['chest', 'amber', 'amber'] },
  activity_btn_sjbs_png: { shows: ['demon', 'red', 'ruby'] },
  zd_icn_hd_png: { shows: ['shield', 'blue', 'azure'] },
  sjbs_txt_gsdj_png: { text: '归属大奖' },
  sjbs_txt_xzjl_png: { text: '协助奖励' },
  zdboss_txt_dw_png: { text: '队伍' },
  zdboss_title_xz_png: { text: '协助成功' },
  zdboss_btn_zp_png: { shows: ['gift', 'red', 'ruby'] },
};

/**
 * The shift halves the damage from place to place, 2860000, 1430000, 715000 and so on down to
 * 89375, so the list is already in falling order.
 */
const ranks = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '月见草', '风铃', '白鹿'].map((name, i) => ({
  playerId: i + 1,
  name,
  hurt: 2_860_000 >> i,
}));
const help = { name: '剑起苍澜', weName: '小澜', head: 3, headUrl: '', headFrame: 0 };
/**
 * The first entry is equipment 200451, made from tier 4, quality 5 and part 1. `win` takes the
 * type of its rewards from this list.
 */
const rewards = [
  [equip(4, 5, 1), 1],
  [1003, 40],
  [2, 30_000],
].map(([id, count]) => ({ bType: 0, id: id!, count: count!, extraParam: 0 }));
/**
 * The state of a helper's win reuses this object with `count` lowered to 1 and an empty list of
 * rewards.
 */
const owned = { type: 1, count: 2, ownerName: '永夜星河旅者', ownerHead: 3 };
/**
 * Parameters go by position. Without `data` the fourth one is undefined but still holds its place,
 * so `true` stays the fifth.
 */
const win = (won: typeof rewards, play: number, data?: object): Scene => ({
  params: [undefined, won, play, data, true],
});

/**
 * Several states share `ranks`. In the options state the separate `hurt` of 715000 equals the
 * damage of the third entry, while the plain state has 0. BossDropsView gets `drops: null` for its
 * empty state, not an empty list.
 */
export const openings: Content['openings'] = {
  WorldBossKillRecordView: [701],
  BossContestView: [702],
  WorldBossHurtView: { steps: [{ n_2416: { ranks, hurt: 0 } }] },
  WorldBossFightView: [{ bossId: 0, hurt: 128_000, high: ranks[0], defenceCd: 0, owner: 0 }],
  'WorldBossFightView options': { steps: ['btnSetting', { n_2416: { ranks, hurt: 715_000 } }, 500] },
  PersonBossFightView: [601],
  ShareHelpView: [help],
  ShareTurntableView: [help],
  'WorldBossView dead': { params: [{ id: 703 }] },
  'BossDropsView empty': { steps: [{ n_2431: { drops: null } }] },
  'BattleWinView boss': win(rewards, Play.crossBattlefield, owned),
  'BattleWinView boss helped': win([], Play.abyss, { ...owned, count: 1 }),
};
