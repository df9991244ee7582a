/*
 * Supplies the rows, wording, pictures and sample views for the idle assistant and for goddesses
 * borrowed from guild members. Prices and limits live in `SERVICE` and `ASSIST`; the constants
 * table, the rules and a text read them from there, so a changed price or limit reaches both data
 * and wording. The order of `entries` becomes the ids and priorities of the helper rows. `Refusal`
 * gives the message rows their ids, to be shared with the code that refuses an invitation.
 */
import { Module } from '#core/jumps/modules';
import { type AfkHelperRow, Constant, PLAYED } from '#module/assistant/tables';
import type { Content } from '../Content.ts';

/**
 * The price is a cost string, ready for the constants table, but `days` is a number and passes
 * through `String` there.
 */
export const SERVICE = { price: '1:200', days: 7 } as const;
/**
 * The two prices are joined in `tables` as '1:20,2:2000', diamonds first. The VIP level appears in
 * a rule and in `assistNeedsVip`, both put together once at load, so a later change wouldn't reach
 * them.
 */
export const ASSIST = {
  most: 2,
  coins: 2000,
  diamonds: 20,
  vip: 3,
  coinBattles: 2,
  diamondBattles: 10,
} as const;
export const Refusal = { full: 70_031, resting: 70_032, withdrawn: 70_033 } as const;

/**
 * The modules in the order in which the assistant visits them, with the seconds between two visits and the options.
 */
const entries: readonly (readonly [menuId: number, interval: number, ...options: string[]])[] = [
  [Module.trial, 20, '扫荡已经挑战过的试炼', '同时挑战至尊副本', '同时挑战个人首领'],
  [Module.arena, 30],
  [Module.encounter, 60],
  [Module.crossLadder, 60],
  [Module.guildTrial, 60],
  [Module.cityAttack, 60, '背包已满时也前往', '活动期间不进行其他玩法'],
  [Module.blackDragon, 60, '活动期间不进行其他玩法'],
  [Module.abyssBoss, 60, '只挑战第2层及以上', '只挑战第3层及以上', '只挑战第4层及以上'],
  [Module.coupleDungeon, 60, '获得最高评价后不再挑战', '胜利后继续挑战'],
  [Module.escort, 120, '花费钻石召唤橙色飞龙'],
  [Module.guildInvasion, 120, '按公会最高波数扫荡'],
];

/**
 * Position sets both `id` and `priority`: the trial, first in `entries`, becomes row 1 with
 * interval 20 and its three options joined by semicolons. Moving an entry therefore changes its
 * id, and settings stored by id would then apply to another module. An option's text must not
 * contain a semicolon, or it would split in two; an entry without options gives an empty string.
 */
export const tables: Content['tables'] = {
  afkHelper: entries.map(([menuId, Interval, ...options], i): AfkHelperRow => ({
    id: i + 1,
    type: PLAYED,
    menuId,
    priority: i + 1,
    Interval,
    option: options.join(';'),
  })),
  common: [
    { id: Constant.servicePrice, value: SERVICE.price },
    { id: Constant.serviceDays, value: String(SERVICE.days) },
    { id: Constant.mostAssists, value: String(ASSIST.most) },
    { id: Constant.assistPrices, value: `1:${ASSIST.diamonds},2:${ASSIST.coins}` },
  ],
  sysMSG: [
    { id: Refusal.full, type: 6, des: '助战的女神已达上限' },
    { id: Refusal.resting, type: 6, des: '这位女神还在休息，请稍后再邀请' },
    { id: Refusal.withdrawn, type: 6, des: '这位女神已无法助战，请重新选择' },
  ],
  rule: [
    {
      id: Module.assistant,
      moduleId: Module.assistant,
      desc: `1、助手生效期间，角色在<font color='#fce09d'>关卡</font>或<font color='#fce09d'>主城</font>时，会轮流参与已打开的玩法。
2、每次进入玩法前会有提示，可以随时取消。
3、参与玩法照常消耗次数与道具。`,
    },
    {
      id: Module.borrowedGoddess,
      moduleId: Module.borrowedGoddess,
      desc: `1、可以邀请公会成员的女神助战，同时最多${ASSIST.most}位。
2、每天第一次邀请免费，之后所需的女神币逐次增加。
3、VIP${ASSIST.vip}起可以使用钻石邀请，助战场数更多。
4、场数用完或1小时后助战结束，女神需要休息一段时间。`,
    },
  ],
};

export const texts = {
  k_1887: "可助战<font color='#6eb84a'>{0}</font>场",
  k_1888: '提升VIP',
  assistTitle: '女神助战',
  assistNeedsVip: `VIP${ASSIST.vip}起可以使用钻石邀请女神助战，是否前往提升？`,
  assistantEnters: "自动进行<font color='#6eb84a'>[{0}]</font>",
  assistantGo: '前往({0})',
  assistantBuy: '开通{0}天',
  assistantRenew: '续费{0}天',
  assistantAskBuy: '是否花费{0}购买{1}天挂机助手？',
  assistantStopped: "<font color='#ffb739'>助手未生效，开通后自动参与已打开的玩法</font>",
} as const;

export const pictures: Content['pictures'] = {
  gjzs_icn_01_png: { shows: ['hourglass', 'teal', 'teal'] },
  zz_btn_zz_png: { shows: ['heart', 'rose', 'rose'] },
  zz_title_fwztzz_png: { text: '符文之塔助战' },
  zz_txt_zzz_png: { text: '助战中' },
};

/**
 * Steps can also be objects that hold a message's content under its name, which puts a view into a
 * state that clicks can't reach. The setting for id 1 has three values in `index`, as many as the
 * trial has options. In 'AssistView empty' `gods` is null, not an empty list, so the view has to
 * cope with null.
 */
export const openings: Content['openings'] = {
  AssistantNoticeView: [300],
  'AssistantMainView stopped': {
    steps: [{ n_9702: { isOpen: 0, endTime: 0, settings: [{ id: 1, isOpen: 1, index: [1, 0, 0] }] } }],
  },
  'AssistView invited': { steps: ['btnGoldAssist'] },
  'AssistView empty': {
    steps: [{ n_7002: { stage: 2, gods: null, inviteTimes: 0, zsOpen: 0, zsTimes: 10 } }],
  },
};
