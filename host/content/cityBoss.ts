/*
 * Supplies the content for two city events, attackers that come one after another and a dragon:
 * table rows, texts, pictures and prepared openings of the views. One list of attackers feeds both
 * the event's own rows and the monster rows, and the two are joined by position, so the order of
 * the list is data. The openings at the end repeat figures from that list and have to follow it
 * when it changes.
 */
import { Module } from '#core/jumps/modules';
import { Enemy, HEALING } from '#module/cityBoss/ids';
import type { Content } from '../Content.ts';

/** Rows of `monster`. */
export const DRAGON = 3311;
/**
 * The attackers take ids from here by position, 3301 to 3305 for the five rows. An eleventh
 * attacker would reach 3311, which is the dragon.
 */
const FIRST = 3301;

/** For each attacker: name, body, how many world bosses have to fall before it comes, and rewards. */
const attackers = [
  ['破城巨兽', 924, 0, '2:50000,1003:30,1006:5'],
  ['熔铁攻城魔', 923, 5, '2:80000,1003:40,1007:2'],
  ['霜骨督军', 918, 12, '2:120000,1009:3,1007:3'],
  ['噬城妖蟒', 925, 25, '2:160000,1009:5,1014:1'],
  ['灾厄魔帅', 914, 40, '1:100,1009:8,1014:2'],
] as const;

/**
 * Ids count up from `first` in the order of the rows, so inserting a row renumbers those after it.
 * The dragon's seven rows get 1 to 7 and the attackers' eight get 11 to 18; more than ten dragon
 * rows would run into the second block.
 */
const rewards = (enemy: number, first: number, rows: readonly (readonly [rank: string, reward: string])[]) =>
  rows.map(([rank, reward], i) => ({ id: first + i, enemy, rank, reward }));

/**
 * In `monster` the shared fields are spread after the row, so a `skill` or `prop` written into a
 * single row would be overwritten.
 */
export const tables: Content['tables'] = {
  cityBoss: attackers.map(([, , need, reward], i) => ({ id: i + 1, monsterId: FIRST + i, need, reward })),
  cityReward: [
    ...rewards(Enemy.dragon, 1, [
      ['1', '1:200,1009:10,1014:3'],
      ['2', '1:150,1009:8,1014:2'],
      ['3', '1:100,1009:6,1014:1'],
      ['4,10', '1:60,1009:4,1003:50'],
      ['11,50', '1:30,1009:2,1003:30'],
      ['最后一击', '1:100,1014:1'],
      ['归属', '1:50,1009:2'],
    ]),
    ...rewards(Enemy.attacker, 11, [
      ['1', '1:150,1007:6,1014:2'],
      ['2', '1:120,1007:5,1014:1'],
      ['3', '1:90,1007:4,1014:1'],
      ['4,5', '1:60,1007:3,1003:40'],
      ['6,10', '1:40,1007:2,1003:30'],
      ['11,50', '1:20,1007:1,1003:20'],
      ['最后一击', '1:80,1009:3'],
      ['参与奖', '2:30000,1003:10'],
    ]),
  ],
  monster: [
    ...attackers.map(([name, res], i) => ({ id: FIRST + i, name, res })),
    { id: DRAGON, name: '灭世黑龙', res: 927 },
  ].map((row) => ({ ...row, type: 2, skill: '2013,2012,2011', prop: 'ATT:$504,DEF:$502,HP:$505' })),
  common: [{ id: HEALING, value: '1:10' }],
  rule: [
    {
      id: Module.blackDragon,
      moduleId: Module.blackDragon,
      desc: `1、黑龙降临期间，所有勇者均可前往主城讨伐。
2、每次攻击黑龙都会积累<font color='#fce09d'>仇恨值</font>，仇恨值每满100点进入狂怒，短时间内对黑龙的伤害提高30%。
3、黑龙倒下后，按伤害排名通过邮件发放奖励，最后一击者可获得额外奖励。
4、最先攻击黑龙的勇者获得归属，击败归属者即可夺得；黑龙倒下时的归属者可获得额外奖励。`,
    },
  ],
};

/**
 * The 30% in `dragonFurious` is plain text and also stands in the dragon's rule above; change both
 * together.
 */
export const texts = {
  cityOthersFirst: '请先击败前面的首领',
  cityWorldKills: "今日已击杀世界BOSS：<font color='#6eb84a'>{0}</font>",
  dragonCalm: '积累仇恨值可进入狂怒，提高对黑龙的伤害',
  dragonFurious: '狂怒中：对黑龙的伤害提高30%',
  dragonFury: '狂怒 {0}',
  dragonHate: '仇恨值 {0}',
  dragonHeal: "是否花费<font color='#ffd266'>{0}钻石</font>恢复全部生命值？",
  dragonOwner: '归属：{0}',
  dragonUnhurt: '您现在不需要恢复生命值',
  dragonWounded: "<font color='#ffd266'>{0}</font>将黑龙的生命值打到了{1}%",
} as const;

export const pictures: Content['pictures'] = {
  module_title_116_png: { text: '怪物攻城' },
  gwgc_bg_jpg: { place: 'city', veil: 0.45 },
  hllx_bg_png: { place: 'lair', veil: 0.3 },
  hllx_title_hllx_png: { text: '黑龙来袭' },
  hllx_title_hyjl_png: { text: '合力讨伐 共享荣耀' },
  hllx_btn_sb_png: { shows: ['shield', 'blue', 'steel'] },
  btn_fun_116_png: { shows: ['demon', 'red', 'ruby'] },
  gwgc_btn_dljl_png: { shows: ['scroll', 'violet', 'amber'] },
  ph_txt_wdsh_png: { text: '我的伤害' },
  hllx_txt_zdtz_png: { text: '自动挑战' },
};

/**
 * Damage halves from row to row: 2860000, 1430000, 715000 and so on. The second name contains a
 * tag, a case for texts that mix names with markup.
 */
const ranks = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '月见草', '风铃', '白鹿'].map((name, i) => ({
  playerId: i + 1,
  name,
  hurt: 2_860_000 >> i,
}));
const hate = { hateValue: 130, hateBuffTime: 0 };
const dragon = { hurt: 715_000, owner: 0, bossId: 0, infos: ranks };

/**
 * The figures follow the list of attackers. In the waiting case two have fallen and the third
 * needs 12 world bosses, but there are 8. In the finished case 5 is the length of the list and 48
 * is beyond the last need, 40.
 */
export const openings: Content['openings'] = {
  DragonEnterView: [1],
  DragonFightView: {
    before: { n_4410: dragon, n_4401: hate },
    steps: [{ n_4407: { name: '<b>南瓜', rate: 50 } }],
  },
  DragonRankView: { before: { n_4410: dragon } },
  AtkCityRankView: { steps: [{ n_4365: { ranks } }] },
  'AtkCityRankView empty': { steps: [{ n_4365: { ranks: null } }] },
  'AtkCityBossDropView empty': { steps: [{ n_4367: { drops: null } }] },
  'AtkCityBossView waits': {
    steps: [{ n_4363: { killed: 2, worldKills: 8, bossId: 0, time: 0 } }, 'bossView3'],
  },
  'AtkCityBossView done': { steps: [{ n_4363: { killed: 5, worldKills: 48, bossId: 0, time: 0 } }] },
};
