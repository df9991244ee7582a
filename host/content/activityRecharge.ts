/*
 * Supplies the content for recharge activities: a passive skill, an activity that returns diamonds
 * with its three offers, and the matching wording and pictures. `RETURNS` ties the activity to its
 * offers, and `LIGHT_SKILL` does the same for the skill's id and icon. The `offer` helper works
 * out ids, icon names and power from a small number, so the pictures must have an icon for each
 * offer. The skill's text and its attribute both come from `WARD` and can't drift apart.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { ActivityRow } from '#activity/records/rows';
import type { ReturnCfg } from '#module/activityRecharge/ReturnDiamonds';
import type { Meaning } from '#art/index';
import type { Content } from '../Content.ts';

/** The skill for recharging on several days in a row. */
export const LIGHT_SKILL = 7980;
/**
 * Counted in hundredths of a percent: 300 is shown as 300 / 100 = 3%, while the attribute carries
 * the raw 300. A value such as 250 would be shown as 2.5%.
 */
const WARD = 300;

/**
 * The id is the skill's number times 100 plus its level, here 798001. A further level needs its
 * own row with the next id and the same `skillId`.
 */
const lightSkill: PassiveRow = {
  id: LIGHT_SKILL * 100 + 1,
  skillId: LIGHT_SKILL,
  skillLevel: 1,
  name: '光明守护',
  icon: `skilIcon_${LIGHT_SKILL}`,
  desc: `生命加成提高<font color='#6eb84a'>${WARD / 100}%</font>`,
  attribute: `HPPER:${WARD}`,
  power: 12_000,
};

/**
 * Changing this number moves the activity and its offers together, since the row, the offers' ids
 * and their `activityId` read it.
 */
const RETURNS = 61;

/**
 * `cfgName` has to equal the key `returnDiamonds` in `tables`, and `menuID` refers to the row that
 * this module adds to `menu`.
 */
const activity: ActivityRow[] = [
  {
    id: RETURNS,
    activityType: 'GoddessBuyGift',
    moduleId: Module.bargains,
    cfgName: 'returnDiamonds',
    activityName: '钻石返还',
    desc: '购买礼包立即获得超值奖励，之后每日返还钻石',
    icon: 'activity_btn_zsfh',
    menuID: Module.diamondReturn,
    sortId: 60,
    startDay: 1,
    duration: 60,
  },
];

/**
 * Offer 2 becomes id 6102 with the icon `czxg_btn_zsfh2` and power 16,000. A fourth offer would
 * need a picture named `czxg_btn_zsfh4_png`. `duration` and the number of pairs in `returns` are
 * set separately: the second offer has duration 7 but four pairs, which come to 1600.
 */
const offer = (
  id: number,
  roleDay: number,
  duration: number,
  giftRecharge: number,
  returns: string,
  reward: string,
): ReturnCfg => ({
  id: RETURNS * 100 + id,
  activityId: RETURNS,
  roleDay,
  duration,
  giftRecharge,
  returns,
  reward,
  icon: `czxg_btn_zsfh${id}`,
  power: 8000 * id,
});
/** New players see the first offer, the late-game player the others: his hero is twelve days old. */
const returnDiamonds = [
  offer(1, 1, 3, 1033, '1:200,2:200,3:200', '2:100000,1003:20'),
  offer(2, 10, 7, 1035, '1:400,2:400,3:400,4:400', '1008:20,1009:5,1102:2'),
  offer(3, 12, 5, 1037, '1:1000,2:1000,3:1000,4:1000,5:1000', '3101:1,1038:5,1004:10'),
];

/**
 * The skill is wrapped in a list because a table is a list of rows, even with one row.
 */
export const tables: Content['tables'] = {
  activity,
  returnDiamonds,
  passiveskill: [lightSkill],
  menu: [{ id: Module.diamondReturn, name: '钻石返还' }],
};

/**
 * `k_2089` uses {1} twice, so each occurrence has to be filled: with 3 and 7 it speaks of 3/7 days
 * and then again of 7 days. Several texts come in pairs that differ in the unit, such as `k_2013`
 * for diamonds and `k_2014` for yuan; the caller picks the one that fits the amount.
 */
export const texts = {
  k_303: '技能效果',
  k_320: '充值金额不足',
  k_502: '被动技能',
  k_503: '主动技能',
  k_504: '当前已连续充值{0}天',
  k_505: '当日累充达到{0},可领取奖励',
  k_515: '已充值{0}，还需充值{1}',
  k_516: '已达成：{0}',
  k_704: '消费{0}钻可额外领取',
  k_2013: '{0}钻石',
  k_2014: '{0}元',
  k_2089: '已累计{0}/{1}天，满{1}天后再充1天得大奖',
  k_2090: '已累计{0}/{1}天，今日可补充缺少的天数',
  k_2091: '补充领取',
  k_2092: '再充{0}/{1}钻石',
  k_2093: '再充{0}/{1}元',
  activityRechargeUnused: '当前充值均为首充双倍，无需重置',
  activityRechargeSee: '前往查看',
  activityRechargeReturn: '{0}日后返还',
  activityRechargeOfferEnds: '购买剩余时间：{0}',
  activityRechargeReturnEnds: '返还剩余时间：{0}',
  activityRechargeNext: '{0}天后返还{1}钻石',
} as const;

/**
 * The parameter types come from `Meaning`, so a misspelt glyph or colour fails to compile. `as
 * const` keeps the three parts a fixed tuple; a plain array would be too loose for the check on
 * `pictures`.
 */
const goldIcon = (glyph: Meaning[0], hue: Meaning[1]) => ({ shows: [glyph, hue, 'azure'] }) as const;
/**
 * `satisfies` checks the entries against the content type and still keeps the exact keys and
 * values in the exported type. An annotation would widen them.
 */
export const pictures = {
  activity_btn_lxcz_png: { shows: ['calendar', 'violet', 'amber'] },
  activity_btn_lcjn_png: { shows: ['book', 'amber', 'azure'] },
  activity_btn_lcfl_png: { shows: ['wings', 'blue', 'amber'] },
  activity_btn_lcdj_png: { shows: ['chest', 'red', 'amber'] },
  activity_btn_ttfl_png: { shows: ['gift', 'green', 'ruby'] },
  activity_btn_jbp_png: { shows: ['chestOpen', 'amber', 'amber'] },
  activity_btn_zsfh_png: { shows: ['diamond', 'violet', 'azure'] },
  activity_btn_sccz_png: { shows: ['coins', 'red', 'amber'] },
  activity_btn_lxfl_png: { shows: ['calendar', 'teal', 'azure'] },
  czxg_btn_zsfh1_png: goldIcon('gem', 'green'),
  czxg_btn_zsfh2_png: goldIcon('crystal', 'blue'),
  czxg_btn_zsfh3_png: goldIcon('diamond', 'violet'),
  lcfl_bg_ns_jpg: { place: 'garden', veil: 0.2, w: 640, h: 1280 },
  lcfl_bg_jn_jpg: { place: 'library', veil: 0.35, w: 640, h: 1280 },
  lcfl_txt_lxcz_png: { text: '连续充值 女神相伴' },
  lcfl_txt_lcjn_png: { text: '连续充值 习得神技' },
  lcfl_bg_01_jpg: { place: 'stars', veil: 0.2, w: 640, h: 255 },
  lcfl_showItem_3101_png: { thing: 'wing', number: 3001, w: 190, h: 110 },
  lcfl_showItem_txt_3101_png: { text: '圣辉之翼' },
  lcfl_btn_sc_png: { shows: ['dress', 'teal', 'amber'] },
  lcfl_value_30_png: { text: '30' },
  lcdj_bg_01_jpg: { place: 'treasury', w: 640, h: 1100 },
  lcdj_txt_01_png: { text: '累计充值 赢取大奖' },
  hfczl_txt_01_png: { text: '首充双倍 再享一次' },
  ttfl_bg_banner10_jpg: { place: 'stars', veil: 0.3, w: 640, h: 330 },
  jbp_bg_01_jpg: { place: 'treasury', veil: 0.4, w: 640, h: 1280 },
  jbp_txt_01_png: { text: '聚宝盆 消费返还' },
  zsfh_bg_01_jpg: { place: 'stars', veil: 0.2, w: 580, h: 840 },
  zsfh_txt_01_png: { text: '钻石返还' },
  zsfh_bg_02_jpg: { place: 'treasury', thing: 'title', text: '钻石返还', w: 620, h: 940 },
  zsfh_banner_jpg: { motif: 'fund', w: 620, h: 229 },
  hfczl_bg01_jpg: { place: 'throne', w: 640, h: 1200 },
  title_czsc_png: { text: '重置首充' },
  czsc_bg01_jpg: { place: 'treasury', veil: 0.5, w: 240, h: 294 },
  czsc_bg02_jpg: { place: 'throne', veil: 0.2, w: 240, h: 294 },
  lxfl_bg_01_jpg: { place: 'harbour', veil: 0.3, w: 620, h: 240 },
} as const satisfies Content['pictures'];

/**
 * The path names a list and an entry in it, which brings up another offer than the one the view
 * starts with.
 */
export const openings: Content['openings'] = {
  'ActivityReturnDiamondsView offer': { steps: ['listBtn.1'] },
};
