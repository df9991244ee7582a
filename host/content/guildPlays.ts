/*
 * Builds linked tables, texts, pictures and opening states for the guild's fights: called bosses,
 * the treasure boss, the invasion and the trial. Rows refer to each other by number: a `guildBoss`
 * row names a `portGroup`, which names a map and a `portMonster`, whose `boss` is a row of
 * `monster`. Many of these numbers are a base plus a position in a list, so the tables must be
 * made from the same lists in the same order. The exported ids and shares are the very values
 * written into the rows, which keeps users of them in step with the tables.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { BuffRow } from '#battle/skill/rows';
import type { GuildBossRow } from '#module/guild/tables';
import type { Content, Scene } from '../Content.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

/** The item that calls a boss. */
export const SCROLL = 1234;
/** The item that buys points for the boss assistant. */
export const TOKEN = 1235;
/** The `sysMSG` row that announces a called boss. */
export const BOSS_CALLED = 19_001;
/** Buffs of the trial; the last one lets goddesses stay longer. */
export const TrialBuff = { might: 52_301, bulwark: 52_302, edge: 52_303, grace: 52_304 } as const;
/** How much each level of a trial buff changes the damage, in parts of 10,000. */
export const TrialShare = { might: 500, bulwark: 400, edge: 1000 } as const;
/** The buffs that every second wave of the invasion raises, in turn. */
export const INVASION_BUFFS = [52_311, 52_312];
/** How much each level of these buffs raises the damage done and lowers the damage suffered, in parts of 10,000. */
export const InvasionShare = { attack: 1000, guard: 500 } as const;
/**
 * Paired by position with the names and the `res` values in `monster`; a fourth name would need a
 * fourth entry in both lists, since `!` hides a gap from the type check.
 */
export const TRIAL_MONSTERS = [2301, 2302, 2303];
/**
 * One number for the boss's rows in `monster`, `portMonster` and `portGroup`. It has no map of its
 * own: its group uses the map of `LAIR`.
 */
export const TREASURE_BOSS = 4901;
/**
 * The first is the `rateId` that ties all rows of `rewardRate` to one draw; the second is the id
 * of a row in `common`.
 */
const [TREASURE_DRAW, VIP] = [1281, 3807];
/**
 * Bases for ids. The six called bosses take 1901 to 1906 and the five invaders 2001 to 2005, so a
 * list of more than 100 bosses would run into the hall's numbers. `FIELD` equals the first trial
 * monster's id, which does no harm because it is used for a map and a group, not for a monster.
 */
const [LAIR, HALL, FIELD] = [1901, 2001, 2301];
/**
 * With five invaders this makes eight full rounds.
 */
const WAVES = 40;
/** Scores that open the boxes of the trial. */
const BOXES = [100, 300, 600, 1000, 1500, 2200, 3000, 4000];

const skill = '2013,2012,2011';
/**
 * The parts with `$` are plain text, not template placeholders, and reach the row unchanged.
 */
const prop = 'ATT:$504,DEF:$502,HP:$505';
/**
 * Gives called bosses, invaders and the treasure boss the same skills and attributes, so they
 * differ in name and looks. Callers spread the result and add `scale` where a boss should be
 * larger: 1.2 for called ones, 1.5 for the treasure's.
 */
const bossRow = (id: number, name: string, res: number) => ({ id, name, res, type: 2, skill, prop });

/** Bosses that can be called: name, picture, and the number of scrolls. */
const called = [
  ['狂暴熊王', 924, 1],
  ['深海巨妖', 921, 1],
  ['熔岩之心', 923, 2],
  ['亡灵领主', 915, 2],
  ['苍穹龙王', 930, 3],
  ['虚空主宰', 934, 3],
] as const;
/**
 * The order is the order of the waves: wave 1 meets the first, wave 5 the last and wave 6 the
 * first again. The extra reward on every fifth wave is tied to a literal 5, not to this list's
 * length, so a sixth invader would part that reward from the last boss.
 */
const invaders = [
  ['先锋魔将', 905],
  ['血斧统领', 901],
  ['毒牙女王', 916],
  ['霜甲巨像', 913],
  ['魔军元帅', 911],
] as const;

/**
 * Uses one number for `id` and `buffId` and takes the icon from its last three digits: 52301 gives
 * `buffIcon_301`. `more` is spread last, so it can add fields such as `tips` or replace the ones
 * set here.
 */
const buff = (
  buffId: number,
  name: string,
  desc: string,
  attribute: string,
  more: Partial<BuffRow> = {},
) => ({
  id: buffId,
  buffId,
  name,
  icon: `buffIcon_${buffId % 1000}`,
  desc,
  attribute,
  ...more,
});
/**
 * Terms that the four trial buffs share; spread first, so a row can override them. The meaning of
 * `param` differs between those rows: for `might` and `bulwark` it is the share per level, for
 * `edge` the id of a buff, and for `grace` the seconds per level that its description mentions.
 */
const trialBuff = { times: 5, cost: 20, extraCost: 10 };

/** The treasure's rewards: item, count, and how often it comes in 10,000 openings. */
const treasure = [
  [1102, 1, 5],
  [1, 200, 145],
  [1101, 1, 850],
  [1006, 5, 1500],
  [1014, 10, 2000],
  [1003, 20, 2500],
  [2, 50_000, 3000],
].map(([key = 0, value = 0, weight = 0]) => ({ reward: { key, value }, weight }));

/**
 * Most rows are computed from their position `i`, which starts at 0 while ids start at 1. The
 * third boss costs `1234:2` and uses group 1903. Wave 10 has `i` = 9: it pays `17:65,1029:2`, adds
 * `1:10` as a fifth wave, and meets monster 2005. The fourth trial box needs 1000 points and pays
 * `17:120,1029:2`, because `i >> 1` raises the second amount at every other box. The weights of
 * `treasure` add up to 10,000, so raising one means lowering another.
 */
export const tables = {
  guildBoss: called.map(([, , scrolls], i): GuildBossRow => ({
    id: i + 1,
    cost: `${SCROLL}:${scrolls}`,
    portGroupId: LAIR + i,
  })),
  guildBossRank: ['1', '2', '3', '4,10', '11,30'].map((rank, i) => ({
    id: i + 1,
    rank,
    reward: `17:${300 - i * 50},1029:${5 - i}`,
  })),
  guildBossGoal: [50_000, 200_000, 1_000_000, 5_000_000, 20_000_000, 100_000_000].map((act, i) => ({
    id: i + 1,
    act,
    reward: costs(`17:${50 * (i + 1)},1006:${i + 2}`),
  })),
  guildBossTreasure: [{ id: 1, rewardCtp: treasure.map(({ reward }) => reward) }],
  rewardRate: treasure.map((row, i) => ({ id: i + 1, rateId: TREASURE_DRAW, ...row })),
  guildInvade: Array.from({ length: WAVES }, (_, i) => ({
    id: i + 1,
    reward: costs(`17:${20 + i * 5},1029:${1 + Math.floor(i / 5)}${i % 5 === 4 ? ',1:10' : ''}`),
    portMonsterId: HALL + (i % invaders.length),
  })),
  guildChallengeBuff: [
    {
      ...trialBuff,
      id: TrialBuff.might,
      type: 2,
      result: 2,
      param: TrialShare.might,
      name: '众志成城',
      desc: '每级使全体成员造成的伤害提高{0}',
    },
    {
      ...trialBuff,
      id: TrialBuff.bulwark,
      type: 2,
      result: 3,
      param: TrialShare.bulwark,
      name: '钢铁壁垒',
      desc: '每级使全体成员受到的伤害降低{0}',
    },
    {
      ...trialBuff,
      id: TrialBuff.edge,
      type: 1,
      result: 1,
      param: TrialBuff.edge,
      name: '锋芒毕露',
      desc: '',
    },
    {
      ...trialBuff,
      id: TrialBuff.grace,
      type: 1,
      result: 4,
      param: 10,
      name: '女神眷顾',
      desc: '每级使女神助战的时间延长{0}秒',
    },
  ],
  guildChallengeGift: BOXES.map((need, i) => ({
    id: i + 1,
    need,
    reward: costs(`17:${30 * (i + 1)},1029:${1 + (i >> 1)}`),
  })),
  buff: [
    buff(TrialBuff.might, '众志成城', '全体成员伤害提高', `PVEDMG:${TrialShare.might}`, { tips: 1 }),
    buff(TrialBuff.bulwark, '钢铁壁垒', '全体成员受到的伤害降低', `PVERES:${TrialShare.bulwark}`, {
      tips: 1,
    }),
    buff(TrialBuff.edge, '锋芒毕露', '对怪物造成的伤害提高{0}', `PVEDMG:${TrialShare.edge}`, {
      tips: 1,
      desc1: '造成的伤害随等级提高',
    }),
    buff(TrialBuff.grace, '女神眷顾', '女神助战时间延长', ''),
    buff(INVASION_BUFFS[0]!, '战意高昂', '造成的伤害提高{0}', `PVEDMG:${InvasionShare.attack}`),
    buff(INVASION_BUFFS[1]!, '坚韧不屈', '受到的伤害降低{0}', `PVERES:${InvasionShare.guard}`),
  ],
  monster: [
    ...called.map(([name, res], i) => ({ ...bossRow(LAIR + i, name, res), scale: 1.2 })),
    ...invaders.map(([name, res], i) => bossRow(HALL + i, name, res)),
    { ...bossRow(TREASURE_BOSS, '宝库守护龙', 919), scale: 1.5 },
    ...['试炼魔兵', '试炼魔卫', '试炼魔将'].map((name, i) => ({
      id: TRIAL_MONSTERS[i]!,
      name,
      res: [504, 507, 902][i]!,
      skill: '2001',
      prop: 'ATT:$501,DEF:$502,HP:$503',
    })),
    // The goddesses who can be called into the trial, each with the skill that she is known for.
    ...['烈焰女神', '冰霜女神', '圣光女神'].map((name, i) => ({
      id: 10_521 + i,
      name,
      res: 201 + i * 2,
      skill: `${6101 + i},${6201 + i}`,
    })),
  ],
  portMonster: [...called.map((_, i) => LAIR + i), ...invaders.map((_, i) => HALL + i), TREASURE_BOSS].map(
    (id) => ({ id, boss: id, count: 1, limit: 1 }),
  ),
  map: [
    mapRow(LAIR, '魔物巢穴', Play.calledBoss, { ground: 'lair' }),
    mapRow(HALL, '英雄殿', Play.settledScene, { ground: 'temple' }),
    mapRow(FIELD, '试炼之地', Play.guildTrial, { ground: 'arena' }),
  ],
  portGroup: [
    ...called.map((_, i) => groupRow(LAIR + i, Play.calledBoss, LAIR, { portMonster: [LAIR + i] })),
    groupRow(HALL, Play.settledScene, HALL, { portMonster: [HALL] }),
    groupRow(FIELD, Play.guildTrial, FIELD),
    groupRow(TREASURE_BOSS, Play.guildBoss, LAIR, { portMonster: [TREASURE_BOSS] }),
  ],
  item: [
    item(SCROLL, '魔物召唤卷轴', 'scroll', 5, '可为公会召唤一只强大的BOSS', {
      access: '21',
      price: costs('1:100'),
    }),
    item(TOKEN, '镜像助战令', 'crown', 4, '可购买BOSS助手的助战点数', {
      access: '21',
      price: costs('1:30'),
    }),
  ],
  common: [{ id: VIP, value: '4' }],
  sysMSG: [
    { id: BOSS_CALLED, type: 7, des: '勇者[{0}]召唤出了【{2}】，大家快去帮忙吧' },
    { id: 77_003, type: 1, des: '确定离开宝库战场吗？累计的伤害会保留。' },
  ],
  rule: [
    {
      id: Module.guildBoss,
      moduleId: Module.guildBoss,
      desc: `1、消耗<font color='#fce09d'>魔物召唤卷轴</font>可为公会召唤BOSS，所有成员均可参战。
2、BOSS被击败后，按造成的伤害排名发放奖励，每日最多5次；中途退出没有奖励。
3、开启BOSS助手后，其他成员召唤BOSS时，您的镜像会自动参战。
4、宝库BOSS每被击败一层，全公会成员都可以开启一次宝库。`,
    },
    {
      id: Module.guildTrial,
      moduleId: Module.guildTrial,
      desc: `1、每日可参加两次公会试炼，与公会成员一同击退敌人。
2、击败敌人获得积分，积分可在战斗中购买增益；花费钻石可以召唤女神助战。
3、每日累计积分达到要求后可以领取宝箱。`,
    },
  ],
} satisfies Content['tables'];

/**
 * Arguments go by position: `k_2826` takes the price, the goddess and the seconds, and
 * `guildBossLog` has the caller second and the boss third. `guildBossRewardsLeft` begins with a
 * wide space that sets it off from text placed before it. The link in `k_965` raises the event
 * `vip`, so its name must fit what the view listens for.
 */
export const texts = {
  k_360: "是否花费<font color='#ffd266'>{0}积分</font>提升{1}等级",
  k_361: "剩余购买次数：<font color='#6eb84a'>{0}/{1}</font>",
  k_960: "剩余点数：<font color='{0}'>{1}</font>",
  k_961: "今日镜像参与公会Boss：<font color='#6eb84a'>{0}次</font>",
  k_965:
    "需要达到<font color='#ffb739'>VIP{0}</font>可以使用 <u><font color='#6eb84a'><a href='event:vip'>前往提升</a></font></u>",
  k_1266: '第{0}波',
  k_1267: '击败后下次可从第{0}波开始挑战',
  k_2826: "消耗<font color='#ffd266'>{0}钻石</font>召唤{1}，助战{2}秒",
  guildBossAsk: "是否为公会召唤<font color='#af86e8'>【{0}】</font>？",
  guildBossCall: '召 唤',
  guildBossCalled: '已现身',
  guildBossCallsLeft: '今日可召唤：{0}/{1}',
  guildBossElsewhere: "<font color='#af86e8'>【{0}】</font>已被召唤",
  guildBossGo: '前 往',
  guildBossLog: "{0}  <font color='#ffd266'>[{1}]</font>召唤了<font color='#af86e8'>{2}</font>",
  guildBossNobody: '尚未被召唤',
  guildBossOf: '{0}',
  guildBossRewardsLeft: '　可领奖：{0}/{1}',
  guildBossStays: "离开倒计时：<font color='#6eb84a'>{0}</font>",
  guildInvasionNoBuffs: '暂无增益效果',
  guildTreasureLevel: "当前难度：<font color='#6eb84a'>{0}层</font>",
  guildTreasureTitle: '公会宝库',
  guildTrialBox: '试炼宝箱',
  guildTrialBuffLimit: '购买次数已达上限',
  guildTrialClosed: '公会试炼尚未开放',
  guildTrialGoddessHere: '女神正在助战',
  guildTrialNoPoints: '积分不足',
  guildTrialPoints: '可用积分：{0}',
  guildTrialResult: "本次试炼获得<font color='#6eb84a'>{0}</font>积分",
  guildTrialScore: '试炼积分：{0}',
  guildTrialTimes: '剩余次数：{0}/{1}',
} as const;

/**
 * The box pictures are generated from `BOXES`, so a new score brings its picture along, numbered
 * from 1. For the goddesses the file number comes from the position while `number` is given by
 * hand: the second entry makes `gh_ghsl_nszh_02_jpg` with figure 7. The name has a fixed zero,
 * which suits up to nine of them.
 */
export const pictures: Content['pictures'] = {
  module_title_129_png: { text: '公会试炼' },
  gh_ghboss_bg_jpg: { place: 'lair', w: 616, h: 320 },
  gh_ghboss_xz_png: { w: 120, h: 100 },
  gh_ghboss_btn_phjl_png: { shows: ['gift', 'red', 'ruby'] },
  ghbosszs_btn_BOSSzs_png: { shows: ['swords', 'blue', 'azure'] },
  ghbosszs_title_bt_png: { text: 'BOSS助手' },
  gh_ghboss_bk_png: { shows: ['chest', 'amber', 'gold'] },
  gh_bg_bbk_png: { place: 'treasury', w: 496, h: 280 },
  gh_ghhd_title_shph_png: { text: '伤害排行' },
  gh_ghsl_txt_zyztyl_png: { text: '增益状态一览' },
  gh_ghsl_txt_gmghzy_png: { text: '购买公会增益' },
  gh_ghsl_txt_gmgrzy_png: { text: '购买个人增益' },
  gh_ghsl_bg_jpg: { place: 'arena', veil: 0.3 },
  gh_ghsl_banner_png: { motif: 'war' },
  gh_ghsl_btn_zt_png: { shows: ['shield', 'blue', 'azure'] },
  ...Object.fromEntries(
    BOXES.map((_, i) => [`gh_ghsl_icn_bx${i + 1}_png`, { shows: ['chest', 'amber', 'gold'], w: 84, h: 84 }]),
  ),
  // Flames, frost and holy light.
  ...Object.fromEntries(
    (
      [
        [1, 'temple'],
        [7, 'stars'],
        [10, 'holyLand'],
      ] as const
    ).map(([number, place], i) => [
      `gh_ghsl_nszh_0${i + 1}_jpg`,
      { place, thing: 'goddess', number, w: 504, h: 260 } as const,
    ]),
  ),
  ghboss_zh_bg_png: { w: 360, h: 116 },
};

/**
 * The shift halves the damage from place to place: 2,860,000, then 1,430,000, down to 178,750 for
 * the fifth. The list is thus already in ranking order.
 */
const ranks = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '月见草', '风铃'].map((name, i) => ({
  playerId: i + 1,
  name,
  hurt: 2_860_000 >> i,
}));
/**
 * The same five players in the shape of the member rankings, with the damage reused as `power`.
 * `value` falls by 3 a place, from 28 to 16, and would drop below zero from the eleventh player
 * on.
 */
const members = ranks.map(({ playerId: id, name, hurt: power }, i) => ({
  id,
  name,
  power,
  value: 28 - i * 3,
}));
/**
 * Unequal levels make the two effects easy to tell apart: 3 levels of attack come to 3,000 parts
 * of 10,000, and 2 levels of guard to 1,000.
 */
const buffs = [
  { buffId: INVASION_BUFFS[0]!, count: 3 },
  { buffId: INVASION_BUFFS[1]!, count: 2 },
];
/**
 * The end is set once, when the module loads, so the 290 seconds run from then and not from the
 * moment a view opens. The best earlier wave, 8, lies ahead of the current one, 7.
 */
const invasion = {
  n_5605: { wave: 7, endTime: Date.now() + 290_000, historyMaxWave: 8 },
  n_5608: { buffs },
};
/**
 * Buffs of `type` 2 belong in the guild's list and those of `type` 1 in the player's own, as in
 * `guildChallengeBuff`. Both counts stay below the limit of 5, so more can still be bought.
 */
const bought = {
  familyBuffs: [{ buffId: TrialBuff.might, count: 2 }],
  myBuffs: [{ buffId: TrialBuff.edge, count: 3 }],
  points: 140,
};
/**
 * The damage lies above the first three values of `guildBossGoal` and below the fourth, 5,000,000.
 * With just goal 1 claimed, goals of different states appear side by side.
 */
const treasureInfo = { level: 4, hurt: 1_260_000, claimedGoals: [1], familyLotteryCount: 3, lotteryCount: 1 };
/**
 * Shared by the called boss and the treasure boss; openings for the latter spread it and add
 * `n_11901`. The 250 seconds count from loading.
 */
const fight = { n_6207: { unitId: 0, endTime: Date.now() + 250_000 }, n_6208: { ranks } };
/**
 * The first row, `might`, which `bought` already holds at level 2. It therefore shows the raising
 * of a buff, while the plain opening uses row 3, `grace`, which has not been bought.
 */
const [offer] = tables.guildChallengeBuff;
/**
 * Covers null for both the boss and the list of calls, as opposed to an empty list.
 */
const nobody: Scene = { steps: [{ n_6202: { boss: null, calls: null } }] };

/**
 * Payloads under `before` set up the state for a view, while `steps` act on it in order, by
 * payload or by pressing a named part such as `card2`. `FamilyBossMsgView` gets its text arguments
 * and a message type: 7 is the type of the `BOSS_CALLED` row, which uses arguments 0 and 2, so the
 * second entry has no place in that text. In the trial the helper's end lies 600 seconds ahead,
 * beyond the fight's 290, so the goddess is still there when the fight ends.
 */
export const openings: Content['openings'] = {
  FamilyBossInvadeFightView: { before: invasion },
  FamilyBossBuffView: { before: invasion },
  'FamilyBossBuffView none': { before: { n_5608: { buffs: null } } },
  'FamilyBossInvadeHurtView many': { steps: [{ n_5607: { ranks: members } }] },
  'FamilySLRankView many': { steps: [{ n_5906: { ranks: members } }] },
  'FamilyBoss1View nobody': nobody,
  'FamilyBoss1View called': { steps: ['card2'] },
  'FamilyBossHurtRwdView fought': { steps: [{ n_6210: { ranks } }] },
  'FamilyBossAssistView on': {
    before: { n_6204: { points: 3, times: 1, rewarded: 0, isOpen: 1, itemId: TOKEN, needCount: 1 } },
  },
  FamilyBossMsgView: [['永夜星河旅者', '', called[0][0]], 7],
  'FamilyBossMsgView bounty': { params: [['<b>南瓜', '赤角魔将', '悬赏任务', '1', '2'], 11] },
  FamilyBossFight1View: { before: fight },
  GuildBossFightView: { before: { ...fight, n_11901: treasureInfo } },
  GuildBossHurtRankView: { before: fight },
  GuildBossRwdView: { before: { n_11901: treasureInfo } },
  'GuildBossRwdView goals': { before: { n_11901: treasureInfo }, tab: 1 },
  FamilySLFightView: {
    before: {
      n_5907: { initBuffs: [{ buffId: TrialBuff.might, count: 2 }] },
      n_5913: bought,
      n_5908: {
        wave: 6,
        endTime: Date.now() + 290_000,
        score: 860,
        ranks,
        helpers: [{ monsterId: 10_522, endTime: Date.now() + 600_000 }],
      },
    },
  },
  FamilySLBuffListView: { before: { n_5913: bought } },
  FamilySLBuyBuffView: { params: [tables.guildChallengeBuff[3]], before: { n_5913: bought } },
  'FamilySLBuyBuffView raise': { params: [offer], before: { n_5913: bought } },
  FamilySLCallView: [10_521],
};
