/*
 * Supplies sample content for the guild's house, its activities and its skills: a rule, texts,
 * pictures and opening states. One builder writes the markup for a member with shifted placeholder
 * numbers, the other completes a shared gift. The openings take their box rows from the guild's
 * tables and the gifts' guild id from `guildsOn(1)`, so they follow changes there. Gifts are built
 * while the module loads, which requires at least one guild in that list.
 */
import { Module } from '#core/jumps/modules';
import type { SharedGift } from '#protocol/sharedGift';
import type { Content } from '../Content.ts';
import { tables as guildTables } from './guildTables.ts';
import { guildsOn } from '../world/robots.ts';
import { clock } from '../world/clock.ts';

/**
 * The module's number serves as `id` and `moduleId` alike, so two rules for one module would share
 * an id.
 */
export const tables = {
  rule: [
    {
      id: Module.guildActivities,
      moduleId: Module.guildActivities,
      desc: `1、英雄殿在每日开放时间内可以挑战，Boss一波强过一波。
2、每击败一波都能获得奖励，再次挑战时可从接近最好成绩的波次开始。
3、公会成员按击败过的最高波次排名。`,
    },
  ],
} satisfies Content['tables'];

/** A member's post and name, from the text's parameters `n` and `n + 1`. */
const member = (n: number): string => `<font color='#75ed3b'>[{${n}}]</font>{${n + 1}}`;

/**
 * `member(n)` uses up two parameters, and the numbers that follow depend on it. In `k_216` the
 * giver takes 0 and 1, so the amount is 2. In `k_217` two members take 0 to 3, which leaves 4 for
 * the colour, 5 for the item and 6 for the count.
 */
export const texts = {
  k_216: `${member(0)}发放了公会红包，共<font color='#ffd266'>{2}</font>钻石`,
  k_217: `${member(0)}分配了${member(2)}<font color='{4}'>{5}*{6}</font>,多参加公会活动哦`,
  guildBoxGiven: '分配成功',
  guildUsedUp: '今日次数已用完',
  guildNoPacket: '暂时没有可以抢的红包',
  guildPacketsWon: "今日已抢到<font color='#6eb84a'>{0}</font>钻石",
  guildPacketRule: "每个红包{0}钻石，随机分成{1}份。\n今日还可发放<font color='#6eb84a'>{2}</font>个。",
  guildPacketAsk: "是否消耗<font color='#ffd266'>{0}钻石</font>发放公会红包？",
  guildSkillGains: "贡献捐赠进度+{0}（今日剩余<font color='#6eb84a'>{1}</font>次），秘典捐赠进度+{2}",
  guildSkillNeeds: '公会达到{0}级后可继续提升',
  guildSkillRose: '{0}提升到了{1}级',
  guildSkillUnlearnt: '未激活',
} as const;

/**
 * The numbers of the `gh_ghhd_icn_` pictures are the ids in `guildActivity`, whose rows build
 * their icon names from them; there is no 2 in either. The key with `*` gives a list of six places
 * instead of one, as many as there are guild skills.
 */
export const pictures: Content['pictures'] = {
  js_bg05_jpg: { place: 'guild', veil: 0.45 },
  module_title_134_png: { text: '公会技能' },
  module_title_135_png: { text: '活动大厅' },
  btn_fun_127_png: { shows: ['flag', 'amber', 'amber'] },
  btn_fun_128_png: { shows: ['demon', 'red', 'ruby'] },
  btn_fun_129_png: { shows: ['swords', 'red', 'azure'] },
  btn_fun_134_png: { shows: ['book', 'blue', 'azure'] },
  btn_fun_135_png: { shows: ['calendar', 'green', 'green'] },
  btn_fun_136_png: { shows: ['star', 'violet', 'violet'] },
  gh_ghhd_icn_1_png: { building: 'temple', w: 108, h: 108 },
  gh_ghhd_icn_3_png: { building: 'arena', w: 108, h: 108 },
  gh_ghhd_icn_4_png: { building: 'fountain', w: 108, h: 108 },
  gh_ghhd_icn_5_png: { building: 'treasury', w: 108, h: 108 },
  gh_ghhd_icn_6_png: { building: 'lair', w: 108, h: 108 },
  gh_btn_hz_png: { shows: ['heart', 'red', 'rose'] },
  gh_btn_bx_png: { shows: ['chest', 'amber', 'amber'] },
  gh_btn_hb_png: { shows: ['gift', 'red', 'ruby'] },
  gh_btn_jl_png: { shows: ['scroll', 'blue', 'azure'] },
  gh_icn_hb_png: { shows: ['gift', 'red', 'ruby'] },
  gh_ghboss_panel_wjl_png: { building: 'tree', w: 120, h: 120 },
  jxgn_bg_png: { place: 'treasury', veil: 0.55, w: 514, h: 484 },
  'gh_ghjn_jn*_jpg': {
    place: ['throne', 'treasury', 'battlefield', 'temple', 'forge', 'arena'],
    veil: 0.45,
    w: 616,
    h: 420,
  },
  gh_grjn_bg_jpg: { place: 'library', veil: 0.5, w: 616, h: 480 },
};

/** A gift that a member of the sample player's guild shares. A `time` far ahead keeps it open. */
const gift = (id: number, name: string, time: number, claims = 0): SharedGift => ({
  id,
  name,
  time,
  head: id,
  headFrame: 0,
  familyId: guildsOn(1)[0]!.id,
  familyOrder: 4,
  level: 1,
  vipLv: 0,
  sex: 0,
  vipCard: 0,
  chatFrame: 0,
  param1: 0,
  param2: 0,
  rewardInfo: Array.from({ length: claims }, (_, i) => ({ id: i + 1, name: '', rewards: null })),
});

/**
 * The two box cases use the first box, which needs 20, and the last, which needs 150. The gifts
 * differ in `time` and in claims, 3 against 10, and `gift` numbers the claims from 1; without a
 * count its list is empty. The parameters 1, 2 and 3 open the house on boxes, packets and the log.
 * Counted from zero, entry 2 of `guildActivity` is the daily contribution, which can be taken
 * once, so one press on its button is enough for the claimed state.
 */
export const openings: Content['openings'] = {
  FamilyBoxRwdView: [guildTables.guildQuestBox[0]],
  'FamilyBoxRwdView unreached': { params: [guildTables.guildQuestBox[3]] },
  'FamilyHouseView gifts': {
    steps: [
      {
        n_11600: {
          rewardTimes: null,
          giftInfo: [
            {
              type: 3,
              giftVo: [gift(1, '永夜星河旅者', clock.now, 3), gift(2, '<b>南瓜', 0, 10)],
            },
          ],
        },
      },
    ],
  },
  'FamilyHouseView boxes': { params: [1], steps: ['listBoxes.1'] },
  'FamilyHouseView packets': { params: [2] },
  'FamilyHouseView log': { params: [3] },
  'FamilyActView claimed': { steps: ['list.2.btnFight'] },
  'FamilySkillView unlearnt': { steps: ['btnRight', 'list.1'] },
};
