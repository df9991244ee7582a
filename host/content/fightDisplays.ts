/*
 * Holds texts, pictures and sample parameters for the small displays around a fight, such as boss
 * bars, buffs and reward previews.
 */
import type { Content } from '../Content.ts';

export const texts = {
  k_500: '复活倒计时：{0}',
  k_845: '您太积极了，请休息会(',
  bossBarStage: '当前第{0}关',
  exitCountdown: '{0}后离开',
  fightWithoutReward: '这次没有获得奖励',
} as const;

/**
 * One object shared by three bars, so a change to it resizes them all.
 */
const layer = { w: 359, h: 23 };

export const pictures: Content['pictures'] = {
  sjboss_bar_2_png: layer,
  sjboss_bar_3_png: layer,
  sjboss_bar_4_png: layer,
  sjboss_bq_gs_png: { text: '归属' },
};

/**
 * Pairs of item id and count, used by both the preview and the ranking.
 */
const rewards = '1:50,1001:5,1003:20,1014:1';

const guildSkill = {
  name: '战旗飘扬',
  icon: 'skilIcon_9923',
  des: '公会战中增加属性：',
  level: 2,
  addtype: 3,
  addParam: 'ATT:600,DEF:300',
};

/**
 * The ranks run on without a gap: single places 1 to 3, then 4 to 10 and 11 to 50 as `from,to`
 * strings, then a plain caption.
 */
export const openings: Content['openings'] = {
  BossHpBarView: [{ id: 6, maxHp: 1000, hp: 730 }],
  RewardPreviewView: [[{ caption: '概率获得', items: rewards }], 'BOSS被击杀时在场的玩家均会获得奖励'],
  CrossBuyBuffView: [9941],
  CrossSceneBuffView: [{ buffId: 9941 }],
  'CrossSceneBuffView guild': { params: [null, '公会技能', null, guildSkill] },
  RankRewardView: [
    [1, 2, 3, '4,10', '11,50', '参与奖'].map((rank) => ({ rank, reward: rewards })),
    '奖励通过邮件发放',
  ],
};
