import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import {
  type MenuGuideRow,
  MilestoneType,
  type ModuleGiftRow,
  OtherMilestone,
  type WillStrengRow,
} from '#module/guide/tables';
import type { BuildingName, PlaceName } from '#art/choices';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { green } from '../world/colours.ts';
import { menu } from './menu.ts';

// ---- the feature guide ----

type Features = Readonly<Record<number, readonly (readonly [menuId: number, words: string])[]>>;

/** Features under the level that opens them. */
function byLevel(list: readonly (readonly [menuId: number, words: string])[]): Features {
  const levelOf = (menuId: number): number =>
    Number(menu.find(({ id }) => id === menuId)!.openParam!.find(({ key }) => key === 'LEVEL')!.value);
  return Object.fromEntries(
    list.map(([menuId]) => [levelOf(menuId), list.filter(([other]) => levelOf(other) === levelOf(menuId))]),
  );
}

/** The features by milestone. Those of one milestone stand at the left and right in turn. */
const kinds: readonly (readonly [type: number, subType: number, tab: string, features: Features])[] = [
  [
    MilestoneType.stage,
    0,
    '主线关卡',
    {
      1: [
        [Module.stage, '挑战首领推进关卡'],
        [Module.skill, '升级技能'],
      ],
      2: [[Module.idleStage, '离线也有挂机收益']],
    },
  ],
  [
    MilestoneType.serverDay,
    0,
    '开服天数',
    {
      1: [
        [Module.welfare, '每日签到领好礼'],
        [Module.firstPurchase, '首充赠送豪礼'],
        [Module.shop, '选购稀有道具'],
      ],
      3: [[Module.summon, '神话女神加入召唤']],
    },
  ],
  [
    MilestoneType.other,
    OtherMilestone.roleDay,
    '其  他',
    {
      1: [
        [Module.loginDays, '每天登录领豪礼'],
        [Module.sevenDay, '完成七日目标'],
      ],
      2: [[Module.retrieval, '找回错过的奖励']],
      3: [[Module.loginDays, '登录三天领取女神']],
      7: [[Module.loginDays, '登录七天领取时装']],
    },
  ],
  [
    MilestoneType.other,
    OtherMilestone.level,
    '其  他',
    byLevel([
      [Module.worldMap, '查看世界地图'],
      [Module.forge, '强化全身装备'],
      [Module.chat, '与其他玩家交流'],
      [Module.daily, '完成日常领宝箱'],
      [Module.achievement, '达成各项成就'],
      [Module.wing, '羽翼提升战力'],
      [Module.ring, '激活魔戒技能'],
      [Module.bosses, '挑战世界首领'],
      [Module.codex, '收集卡牌图鉴'],
      [Module.guild, '与伙伴共建公会'],
      [Module.arena, '与其他玩家切磋'],
      [Module.chronicle, '收集编年史碎片'],
      [Module.relic, '收集圣物碎片'],
      [Module.assistant, '自动参与玩法'],
      [Module.pet, '战宠并肩作战'],
      [Module.marriage, '与心上人结缘'],
      [Module.crossLadder, '与全服高手较量'],
      [Module.lifeTree, '突破等级上限'],
      [Module.abyssBoss, '深入暗域'],
      [Module.league, '女神联赛开赛'],
      [Module.jobSkills, '领悟职业技能'],
      [Module.awakenSkills, '觉醒强力技能'],
    ]),
  ],
  [
    MilestoneType.other,
    OtherMilestone.growth,
    '其  他',
    // The player reaches a level of the road by finishing the one before it, which is what unlocks these.
    {
      1: [[Module.growthGoals, '完成目标得神兵']],
      2: [[Module.clone, '激活第一个分身']],
      4: [[Module.clone, '激活第二个分身']],
      5: [[Module.clone, '激活第三个分身']],
      6: [[Module.goddesses, '第三个出战位']],
    },
  ],
];

const menuGuide = kinds
  .flatMap(([type, subType, tab, features]) =>
    Object.entries(features).flatMap(([at, rows]) =>
      rows.map(([menuId, name], i) => {
        const icon = `${tab},btn_fun_gnzy_${type}`;
        return { type, subType, menuSort: Number(at), pos: 1 + (i % 2), icon, menuId, name };
      }),
    ),
  )
  .map((row, i): MenuGuideRow => ({ id: i + 1, ...row }));

// ---- becoming stronger ----

const stronger = [
  [Module.newRoleRecharge, '累充豪礼'],
  [Module.goddesses, '培养女神'],
  [Module.forge, '强化装备'],
  [Module.skill, '升级技能'],
  [Module.wing, '提升羽翼'],
  [Module.ring, '提升魔戒'],
  [Module.gem, '镶嵌宝石'],
  [Module.blessing, '装备刻印'],
  [Module.constellation, '点亮星座'],
] as const;

const ways: readonly (readonly [tab: number, menuId: number, stars: number, des: string])[] = [
  [1, Module.goddesses, 5, '培养女神并让她出战，战力提升最为显著'],
  [1, Module.strengthen, 5, '强化全身装备，稳定提升基础属性'],
  [1, Module.skill, 4, '升级技能，提高每一次出手的伤害'],
  [1, Module.ring, 4, '提升魔戒，激活强力的被动技能'],
  [1, Module.wing, 3, '提升羽翼，获得属性与华丽外观'],
  [1, Module.growthGoals, 3, '完成成长目标，激活神兵'],
  [2, Module.stage, 5, '通过的关卡越多，挂机经验越高'],
  [2, Module.daily, 4, '完成日常任务，每次都有经验奖励'],
  [2, Module.goddessTravel, 4, '派女神前往秘境探险，归来时带回经验'],
  [2, Module.retrieval, 2, '找回前几天错过的奖励'],
  [3, Module.trial, 5, '每日试炼产出各类养成材料'],
  [3, Module.shop, 4, '在商城直接购买所需材料'],
  [3, Module.guildActivities, 3, '参与公会活动，获得贡献与材料'],
  [3, Module.treasureHunt, 3, '寻宝有机会获得稀有材料'],
  [4, Module.worldBoss, 5, '击败世界首领，掉落高品质装备'],
  [4, Module.personalBoss, 4, '每天挑战个人首领，必掉装备'],
  [4, Module.stage, 3, '关卡挂机会不断掉落装备'],
];

// ---- gifts of features ----

const gifts: readonly (readonly [
  moduleId: number,
  place: PlaceName,
  building: BuildingName,
  reward: string,
  desc: string,
])[] = [
  [Module.forge, 'forge', 'forge', '1:20,1003:20', '强化、精炼全身装备\n让每一件装备都发挥出真正的力量'],
  [Module.daily, 'meadow', 'house', '1:20,2:20000', '每天完成日常任务\n积累日常点，开启丰厚宝箱'],
  [Module.wing, 'garden', 'statue', '1:30,1007:5', '展开华丽的羽翼\n属性与外观一同提升'],
  [Module.trial, 'autumn', 'gate', '1:30,1001:5', '每天挑战各类试炼\n获得金币与养成材料'],
  [Module.ring, 'moon', 'altar', '1:40,1011:3', '唤醒沉睡的魔戒\n获得扭转战局的被动技能'],
  [Module.bosses, 'lair', 'lair', '1:40,1102:1', '与全服勇者争夺首领\n赢取高品质装备'],
  [Module.guild, 'guild', 'hall', '1:50,1029:5', '加入公会，结识伙伴\n一同学习技能、挑战首领'],
  [Module.arena, 'arena', 'arena', '1:50,2:50000', '与其他玩家一较高下\n排名越高，奖励越多'],
  [Module.relic, 'treasury', 'treasury', '1:60,1010:5', '集齐散落的碎片\n让远古圣物重现光辉'],
  [Module.rune, 'tower', 'pagoda', '1:60,1017:20', '登上符文之塔\n收集并镶嵌强大的符文'],
  [Module.pet, 'island', 'tree', '1:80,1012:20,1013:1', '孵化属于你的战宠\n与它并肩作战'],
  [Module.crossLadder, 'battlefield', 'fort', '1:100,1103:1', '跨越区服的较量\n向最强王者的宝座进发'],
];
const moduleGift = gifts.map(([moduleId, , , reward, desc], i): ModuleGiftRow => ({
  id: i + 1,
  type: 1,
  moduleId,
  desc,
  reward: costs(reward),
  exReward: [],
}));

export const GIFT_LOCKED = 40_031;
export const SPRINT = { stages: 30, days: 7, rewardType: 2058, reward: '1103:2' } as const;

export const tables: Content['tables'] = {
  menuGuide,
  strongerGuild: stronger.map(([menuId], i) => ({ id: i + 1, menuId, priority: i + 1 })),
  willStreng: ways.map(([type, menuId, start, des], i): WillStrengRow => ({
    id: i + 1,
    type,
    menuId,
    start,
    des,
  })),
  moduleGift,
  common: [
    { id: 2056, value: String(SPRINT.stages) },
    { id: 2057, value: String(SPRINT.days) },
    { id: SPRINT.rewardType, value: SPRINT.reward },
  ],
  sysMSG: [{ id: GIFT_LOCKED, type: 6, des: '功能开启后才能领取' }],
};

export const texts = {
  k_2518: `通过{0}个关卡（${green('{1}')}/{2}）`,
  k_2519: `创角达到{0}天（${green('{1}')}/{2}）`,
  k_2594: '职业',
  k_2595: '加入公会',
  k_2719: `第${green('{0}')}天`,
  k_2720: `<font color='#fce09d'>神恩之路</font> ${green('{0}')}级`,
  k_2721: `<font color='#fce09d'>当前关卡</font> 第${green('{0}')}关`,
  k_2723: '第{0}关',
  k_2724: '开服第{0}天',
  k_2725: '创角第{0}天',
  k_2726: '达到{0}',
  k_2727: '达到{0}级',
  k_2728: '神恩之路{0}级',
  k_2729: `<font color='#fce09d'>等级</font> ${green('{0}')}`,
  giftOpensAt: "<font color='#fce09d'>开启条件：</font>{0}",
  giftClaim: '领取奖励',
  giftLook: '查看奖励',
} as const;

export const pictures: Content['pictures'] = {
  gnzy_txt_gnzy_png: { text: '功能指引' },
  module_title_2003_png: { text: '功能指引' },
  btn_fun_2003_png: { shows: ['compass', 'teal', 'azure'] },
  btn_fun_gnzy_1_png: { shows: ['swords', 'red', 'ruby'] },
  btn_fun_gnzy_2_png: { shows: ['calendar', 'blue', 'azure'] },
  btn_fun_gnzy_3_png: { shows: ['star', 'violet', 'amber'] },
  gnzy_icn_wdc_png: { shows: ['lock', 'blue', 'steel'] },
  gnzy_icn_ydc_png: { shows: ['star', 'amber', 'amber'] },
  gnzy_icn_zd_png: { shows: ['crown', 'amber', 'amber'] },
  flds_bq_new_png: { text: '新' },

  wybq_bg_png: { place: 'stars', veil: 0.45 },
  wybq_title_wybq_png: { text: '我要变强' },
  wybq_dj_png: { text: '推荐指数' },
  getway_bianqiang_png: { shows: ['swords', 'red', 'ruby'], w: 72, h: 72 },
  getway_shengji_png: { shows: ['arrow', 'green', 'green'], w: 72, h: 72 },
  getway_cailiao_png: { shows: ['crystal', 'blue', 'azure'], w: 72, h: 72 },
  getway_zhuangbei_png: { shows: ['armour', 'violet', 'violet'], w: 72, h: 72 },
  'bq_bg_sc*_jpg': { motif: 'recharge', text: '累充豪礼', w: 210, h: 84 },
  ...Object.fromEntries(stronger.map(([id, text]) => [`bq_tiele_${id}_png`, { text, w: 150, h: 44 }])),

  btn_fun_212_png: { shows: ['boot', 'amber', 'ruby'] },
  'cchl_bg_*_png': { motif: 'gift', text: '冲刺豪礼', w: 500, h: 220 },
  cchl_txt_lq_png: { text: '领 取', w: 110, h: 36 },
  'cchl_txt_qwcg _png': { text: '前往闯关', w: 140, h: 36 },

  gdwf_icn_gdwf_png: { shows: ['book', 'violet', 'rose'] },
  ...Object.fromEntries(
    gifts.flatMap(([, place, building], i) => [
      [`gdwf_bg_${i + 1}_1_jpg`, { place, half: 'upper', veil: 0.25 }],
      [`gdwf_bg_${i + 1}_2_jpg`, { place, half: 'lower', veil: 0.25 }],
      [`gdwf_pic_${i + 1}_png`, { building, w: 340, h: 340 }],
    ]),
  ),
};

const sprint = {
  endTime: clock.now + 5 * HOUR,
  takeState: 0,
  value: 2,
  value2: 12,
  rewardType: SPRINT.rewardType,
};

export const openings: Content['openings'] = {
  ModuleGiftBoxTipsView: [moduleGift.at(-1)],
  'MoreWaysToPlayView claimed': { params: [0] },
  'SprintActView running': { steps: [{ n_11621: { vo: sprint } }] },
};
