/*
 * Holds the data of the boss that appears in a house: constants, rewards, rules, wording, pictures
 * and openings. The constants feed both the `common` table and the rule text, so the numbers a
 * player reads agree with those the tables give. The openings build on the friend's house from
 * `house.ts` and add the boss's state and a ranking of damage.
 */
import { Module } from '#core/jumps/modules';
import { BossConst, BossReward, type BossRewardRow } from '#module/houseBoss/tables';
import type { Content, Messages } from '../Content.ts';
import { robotsOn } from '../world/robots.ts';
import { friend, friendHouse } from './house.ts';

/** The item that gives a strike. */
export const STRIKE = 73;
/** The boss's row of `monster`. */
const MONSTER = 6;
/**
 * Serves as row id, `buffId` and part of the icon's name, and is also written into `common`; the
 * picture's key is built from it too, so the icon is still found if the number changes.
 */
const DOUBLE = 1500;
/** A row of `sysMSG`, for whoever comes to a boss that has just fallen. */
export const NO_BOSS = 91_681;
export const BOSS_HP = 120_000;
/** Seconds of double damage after inviting a friend. */
export const INVITE_BONUS = 30;
/** Whoever has a house has at least this many strikes at the beginning of each day. */
export const FREE_STRIKES = 10;
/** How often a player is paid each day for his rank, and for the final blow. */
const REWARDS_A_DAY = 3;

/**
 * Both ends of a range count. The ranges join without gap or overlap from 1 to 50, and there is no
 * row for places after that.
 */
const ranks: readonly (readonly [first: number, last: number, reward: string])[] = [
  [1, 1, '1:100,1209:600,1212:6'],
  [2, 2, '1:80,1209:500,1212:5'],
  [3, 3, '1:60,1209:400,1212:4'],
  [4, 10, '1:30,1209:200,1212:2'],
  [11, 50, '1209:100,1212:1'],
];
/**
 * Rank rows take ids 1 to 5 from their position, while the final blow has 101, well clear of
 * further ranks. Its range is [0, 0] because no place is involved.
 */
const marriageBossReward: BossRewardRow[] = [
  ...ranks.map(([first, last, reward], i) => ({
    id: i + 1,
    type: BossReward.rank,
    rank: [first, last] as const,
    reward,
  })),
  { id: 101, type: BossReward.finalBlow, rank: [0, 0], reward: '1:150,1209:800,1212:8' },
];

/**
 * Values in `common` are strings, hence the conversions. Those for health, bonus seconds and daily
 * rewards come from the constants above and should be changed there.
 */
export const tables: Content['tables'] = {
  marriageBossReward,
  buff: [{ id: DOUBLE, buffId: DOUBLE, name: '双倍伤害', icon: `buffIcon_${DOUBLE}` }],
  common: [
    { id: 6138, value: String(INVITE_BONUS) },
    { id: 6139, value: String(BOSS_HP) },
    { id: 6144, value: `${STRIKE}:1` },
    { id: 6145, value: 'houseBoss_901' },
    { id: 6146, value: String(MONSTER) },
    { id: 6147, value: '2.4' },
    { id: 6148, value: String(DOUBLE) },
    { id: 6149, value: '1:10,1:10,1:15,1:15,1:20,1:20,1:30' },
    { id: 6158, value: '20' },
    { id: BossConst.rankRewards, value: String(REWARDS_A_DAY) },
    { id: BossConst.killRewards, value: String(REWARDS_A_DAY) },
    { id: 6164, value: '10:60,40:70,80:100' },
  ],
  sysMSG: [
    { id: NO_BOSS, type: 6, des: '当前没有可挑战的BOSS' },
    {
      id: 20_603,
      type: 1,
      des: "好友<font color='#ffb739'>{0}</font>的小屋来了一只凶猛的首领，邀请你前去助战！",
    },
  ],
  rule: [
    {
      id: Module.houseBoss,
      moduleId: Module.houseBoss,
      desc: `1、小屋中会出现家园首领，你和好友都可以攻击它。
2、按住按钮，指针会来回摆动；松开时指针停在<font color='#ffb739'>金色区域</font>，造成的伤害最高。
3、每次攻击消耗1枚小屋飞弹；飞弹每天零点免费补充至${FREE_STRIKES}枚，不足时还可用钻石购买。
4、邀请好友助战后，一段时间内造成双倍伤害；每天第一次分享求助也有同样的效果。
5、首领被击败后，按伤害排行发放奖励，完成最后一击的玩家还有额外奖励；两种奖励每天各可获得${REWARDS_A_DAY}次。
6、首领被击败后过一段时间会再次出现。`,
    },
  ],
};

export const texts = {
  k_2303: "每邀请一位好友助战，可获得<font color='#53ff00'>{0}</font>秒双倍伤害",
  k_2362: "<font color='{2}'>{0}</font>/{1}",
  k_2373: '今日购买次数已达上限',
  k_2429: '首领已被击败！',
  k_2433: '飞弹正在装填，请稍候',
  k_2464: '{0}的家园首领',
  k_2472: '当前没有可以邀请的好友',
  k_2473: '你还没有好友，快去结识新朋友吧',
} as const;

/**
 * The computed key is the buff's `icon` with `_png` added.
 */
export const pictures: Content['pictures'] = {
  module_title_189_png: { text: '家园首领' },
  btn_fun_189_png: { shows: ['demon', 'red', 'ruby'] },
  xwbs_bg_jpg: { place: 'garden', w: 640, h: 1280 },
  xwbs_title_yq_png: { text: '邀请好友' },
  xwbs_txt_js_png: { text: '已击杀' },
  xwbs_txt_sb_png: { text: '双倍' },
  xwbs_btn_zd_png: { shows: ['swords', 'red', 'steel'] },
  xwbs_btn_jl_png: { shows: ['gift', 'amber', 'ruby'] },
  xwbs_btn_xz_png: { shows: ['heart', 'rose', 'rose'] },
  xwbs_btn_gj_png: { shows: ['swords', 'red', 'steel'] },
  xwbs_btn_yqhy_png: { shows: ['letter', 'green', 'ruby'] },
  xwbs_icn_mz_png: { shows: ['flame', 'red', 'ruby'] },
  [`buffIcon_${DOUBLE}_png`]: { shows: ['flame', 'amber', 'ruby'] },
  xwbs_panel_xyr_png: { thing: 'player', number: 3 },
};

/**
 * Starts at 1 because the first robot is the friend who owns the house; up to eight others follow.
 */
const others = robotsOn(1).slice(1, 9);
/**
 * Of 120,000 health 74,500 is left, about 62 percent, so the bar shows a fight under way.
 */
const bossInfo = { isBossOpen: 1, bossAliveTime: 0, bossHp: 74_500 };
/**
 * Damage falls by 1200 a place, from 9800 to 1400 for the eighth. A tenth player would come out
 * below zero.
 */
const hurtInfo = others.map(({ id, name }, i) => ({ id, name, hurt: 9800 - i * 1200 }));
const record = { hurtInfo, attackTimes: 0, doubleStartTime: 0, doubleEndTime: 0 };
const house: Messages = {
  ...friendHouse,
  n_9167: { ownerId: friend.id, bossInfo, ...record },
};
const nobody: Messages = { n_8701: { friends: null } };

/**
 * The killed scene first opens on the living boss, then sends a message with the same owner and
 * ranking but no health left.
 */
export const openings: Content['openings'] = {
  'WedBossView attack': { before: house, steps: [1500] },
  'WedBossView killed': {
    before: house,
    steps: [1000, { n_9174: { ownerId: friend.id, bossInfo: { ...bossInfo, bossHp: 0 }, hurtInfo } }, 600],
  },
  WedBossMsgView: [{ id: friend.id, name: friend.name }],
  'WedYaoQingView nobody': { before: nobody },
  'WedXieZhuView nobody': { before: nobody },
};
