import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { ConfigRows } from '#core/tables/config';
import type { PassiveRow } from '#battle/skill/rows';
import { BONUSES, LimitCommon, PoolType } from '#module/limitSummon/tables';
import type { Content } from '../Content.ts';
import { PACT, SHARD, tables as goddesses } from './goddess.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';
import { shelf } from './shop.ts';

const SHOP = 18;
const TICKET = 1038;
/** The item with which players pay in the event's shop. */
export const POINTS = 3365;
/** Added to a goddess's id, this is the id of her monster in the trial. */
export const TRIAL_BOSS = 3700;

const roster = new Map(goddesses!.goddess!.map((row) => [row.id, row]));
/** Goddesses that the player can wish for. The first one is featured in this event. */
const wished = [11, 10, 5, 6, 9, 12];
const wishes = wished.map((goddessId, i): ConfigRows['LimitSummonActivity'] => ({
  id: i + 1,
  goddessId,
  card: costs(`${PACT + goddessId}:1`),
  piece: costs(`${SHARD + goddessId}:1`),
  cost1: costs(`${TICKET}:1,1:280`),
  cost10: costs(`${TICKET}:10,1:2600`),
  newMustOut: 80,
  oldMustOut: 120,
  killReward: costs(`${TICKET}:3,${POINTS}:100,${SHARD + goddessId}:5`),
}));

/** Type, goods, count, and the chance in hundredths of a percent. */
const pool: readonly (readonly [type: number, goods: string, num: number, weight: number, show?: number])[] =
  [
    [PoolType.card, '', 1, 150],
    [PoolType.piece, '', 10, 350],
    [PoolType.piece, '', 3, 1200],
    [PoolType.other, '3355:5', 1, 600, 1],
    [PoolType.other, '3354:5', 1, 900, 1],
    [PoolType.other, '1005:1', 1, 400, 1],
    [PoolType.other, '1014:10', 1, 1900],
    [PoolType.other, '1008:5', 1, 1300],
    [PoolType.other, '1003:20', 1, 1600],
    [PoolType.other, '2:50000', 1, 1600],
  ];

/** `rechargeId` is the order that buys the pack; 0 for a free one. */
const pack = (i: number, rechargeId: number, buyType: number, buyNum: number, goods: string) => ({
  id: 21_801 + i,
  item: costs(goods),
  buyType,
  buyNum,
  rechargeId,
});

const EFFECTS = [
  ['三位强攻女神', '女神造成的伤害提高'],
  ['三位辅助女神', '角色造成的伤害提高'],
  ['三位守护女神', '队伍造成的伤害提高'],
  ['三位不同类型的女神', '队伍造成的伤害提高'],
] as const;
const FIRST_BONUS = 6481;
const passiveskill = EFFECTS.map(([team, gift], i): PassiveRow => ({
  id: (FIRST_BONUS + i) * 100 + 1,
  skillId: FIRST_BONUS + i,
  skillLevel: 1,
  name: '试炼加成',
  icon: `skilIcon_${FIRST_BONUS + i}`,
  desc: `<font color='#ffb739'>${team}</font>参加试炼时，${gift}<font color='#6eb84a'>15%</font>`,
}));

const tiers = [
  [100_000, `${POINTS}:50,2:50000`],
  [500_000, `${POINTS}:80,1008:10`],
  [2_000_000, `${TICKET}:1,${POINTS}:100`],
  [8_000_000, `${TICKET}:2,${POINTS}:150`],
  [30_000_000, `${TICKET}:3,${POINTS}:200,3355:5`],
  [100_000_000, `${TICKET}:5,${POINTS}:300,1005:3`],
] as const;

const places = [
  [Module.personalBoss, '个人Boss', 'swords'],
  [Module.trial, '试炼', 'shield'],
  [Module.arena, '竞技场', 'trophy'],
  [Module.limitedTrial, '女神试炼', 'heart'],
] as const;
const names: readonly (readonly [id: number, name: string, icon: string, more?: object])[] = [
  [Module.limitedSummon, '限时召唤', 'xxszh_btn_xszh', { areaType: 1, areaList: 220 }],
  [Module.limitedTrial, '女神试炼', 'xszh_btn_nssl'],
  [Module.limitedSummonPacks, '助力礼包', 'xszh_btn_zllb'],
  [Module.limitedSummonShop, '限时商店', 'xszh_btn_xssd'],
  [Module.limitedSummonDrops, '限时掉落', 'xszh_btn_xsdl'],
];

export const tables: Content['tables'] = {
  menu: names.map(([id, name, resIcon, more]) => ({
    id,
    name,
    resIcon,
    openParam: [{ key: 'LEVEL' as const, value: 35 }],
    ...more,
  })),
  LimitSummonActivity: wishes,
  LimitSummon: pool.map(([type, goods, num, showWeight, show = 0], i) => ({
    id: i + 1,
    type,
    show,
    item: costs(goods),
    num,
    showWeight,
  })),
  LimitSummonDrop: places.map(([typeId, name], i) => ({
    id: i + 1,
    opentype: 1,
    typeId,
    name,
    desc: '每日首次掉落召唤积分',
    icon: `xszh_icn_dl_${i + 1}`,
  })),
  limitSummonPack: [
    pack(0, 0, 1, 1, `${TICKET}:1,${POINTS}:20`),
    pack(1, 1033, 1, 3, `${TICKET}:2,1014:10,2:50000`),
    pack(2, 1036, 2, 5, `${TICKET}:10,1008:10,${POINTS}:100`),
    pack(3, 1037, 2, 5, `${TICKET}:24,3354:10,${POINTS}:240`),
    pack(4, 1039, 2, 3, `${TICKET}:48,3355:10,${POINTS}:500`),
  ],
  limitSummonHurt: tiers.map(([hurt, goods], i) => ({ id: i + 1, hurt, reward: costs(goods) })),
  passiveskill,
  common: [
    { id: LimitCommon.prices, value: '0,20,50,100' },
    { id: LimitCommon.points, value: `${POINTS}:1` },
    ...BONUSES.map(({ id }, i) => ({ id, value: String(FIRST_BONUS + i) })),
  ],
  item: [
    item(POINTS, '召唤积分', 'star', 5, '在限时商店中兑换珍宝', {
      access: '360,217',
      useMenu: Module.limitedSummonShop,
    }),
  ],
  shopType: [{ id: SHOP, moduleId: Module.limitedSummonShop, menu: Module.limitedSummon, money: POINTS }],
  shop: shelf(SHOP, [
    [`${PACT + wished[0]!}:1`, `${POINTS}:3000`, { limit: 1, dealType: 6 }],
    [`${SHARD + wished[0]!}:5`, `${POINTS}:200`, { limit: 10, dealType: 6 }],
    [`${TICKET}:1`, `${POINTS}:120`, { limit: 5, dealType: 1 }],
    ['3355:1', `${POINTS}:60`, { limit: 20, dealType: 6 }],
    ['3354:1', `${POINTS}:30`, { limit: 20, dealType: 6 }],
    ['1005:1', `${POINTS}:150`, { limit: 3, dealType: 2 }],
    ['1014:5', `${POINTS}:20`],
    ['1008:2', `${POINTS}:30`],
  ]),
  monster: wished.map((id) => ({
    id: TRIAL_BOSS + id,
    name: roster.get(id)!.name,
    // The field has smaller sheets of the same bodies.
    res: roster.get(id)!.showRes % 10_000,
    gender: 1,
    type: 2,
    skill: '2011',
  })),
  map: [mapRow(3701, '女神试炼', Play.limitedTrial, { ground: 'holyLand' })],
  portGroup: [groupRow(3701, Play.limitedTrial, 3701)],
  sysMSG: [
    { id: 20_010, type: 1, des: '活动期间，每日首次完成下列玩法即可获得召唤积分，可在限时商店中兑换珍宝。' },
    { id: 20_266, type: 1, des: '确定要离开试炼吗？离开后仍会按本次战斗结果结算。' },
  ],
  rule: [
    {
      id: Module.limitedSummon,
      moduleId: Module.limitedSummon,
      desc: [
        '1. 活动期间可消耗限时召唤券召唤，每日有限次可使用钻石',
        '2. 召唤一定次数后，必得当前心愿女神',
        '3. 可随时更换心愿女神，本期推荐女神的保底次数更少',
        '4. 召唤同时获得召唤积分，可在限时商店中兑换珍宝',
      ].join('\n'),
    },
    {
      id: Module.limitedTrial,
      moduleId: Module.limitedTrial,
      desc: [
        '1. 派出三位女神，挑战本期推荐女神',
        '2. 每日首次挑战免费，之后需消耗钻石',
        '3. 累计伤害达到目标可领取奖励，首次击败女神另有奖励',
        '4. 三位女神类型相同，或各不相同，可获得阵容加成',
      ].join('\n'),
    },
  ],
};

export const texts = {
  k_2113: '{0}：{1}',
  k_2523: '（钻石召唤剩余{0}次）',
  k_2534: '每日限购',
  k_2535: '活动限购',
  k_2536: "{0}:<font color='{2}'>{1}</font>",
  k_2584: '我',
  k_2588: '{0}',
  k_2598: '保底次数不会重置',
  k_2599: '保底次数将在{0}期活动后重置',
  limitTrialHurt: "累计伤害：<font color='#ffb739'>{0}</font>/{1}",
  limitTrialOnce: '一次挑战机会',
  limitTrialResult: "本次伤害：<font color='#ffb739'>{0}</font>\n累计伤害：<font color='#ffb739'>{1}</font>",
  limitTrialSummon: '试炼可获得限时召唤券：',
  limitTrialTier: "累计伤害达到：<font color='#ffb739'>{0}</font>（当前{1}）",
} as const;

const title = (id: number): string => roster.get(id)!.name;
const EPITHETS: Readonly<Record<number, string>> = {
  5: '破晓之光',
  6: '月下轻语',
  9: '疾雷之舞',
  10: '黎明圣辉',
  11: '永夜之歌',
  12: '绯炎余烬',
};
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(
    wished.flatMap((id) => [
      [`s_title_${id}_png`, { text: title(id) }],
      [`h_title_${id}_png`, { text: EPITHETS[id]! }],
    ]),
  ),
  xxszh_title_xszh_png: { text: '限时召唤' },
  xxszh_btn_xszh_png: { shows: ['orb', 'violet', 'rose'] },
  xszh_btn_nssl_png: { shows: ['swords', 'red', 'steel'] },
  xszh_btn_zllb_png: { shows: ['gift', 'red', 'ruby'] },
  xszh_btn_xssd_png: { shows: ['bag', 'blue', 'azure'] },
  xszh_btn_xsdl_png: { shows: ['chestOpen', 'amber', 'gold'] },
  xszh_btn_czlb_png: { shows: ['gift', 'red', 'gold'] },
  ...Object.fromEntries(
    places.map(([, , shows], i) => [
      `xszh_icn_dl_${i + 1}_png`,
      { shows: [shows, 'amber', 'gold'] as const },
    ]),
  ),
  xxszh_bg_jpg: { place: 'stars' },
  xxszh_bg_sd_jpg: { place: 'treasury', veil: 0.4 },
  nssl_bg_jpg: { place: 'temple', veil: 0.2 },
  xszh_banner_sd_png: { motif: 'shop' },
  xszh_banner_dl_png: { motif: 'luck' },
  xszh_banner_zl_png: { motif: 'gift' },
  xszh_txt_czlb_png: { text: '充值礼包' },
  xszh_txt_czyl_png: { text: '充值有礼' },
  nssl_txt_yjb_png: { text: '已击败' },
  nssl_btn_zrjc_png: { text: '阵容加成' },
  item_1038_png: { shows: ['ticket', 'violet', 'violet'] },
};

const drawn = costs('3331:10,3355:5,1014:10,3331:3,1003:20,2:50000,3354:5,1008:5,3311:1,1014:10');
const result = (bonus: typeof drawn) => ({
  count: bonus.length,
  wishId: 1,
  score: 10 * bonus.length,
  bonus: bonus.map(({ key: id, value: count }) => ({ bType: 0, id, count, extraParam: 0 })),
});
const hurt = { challengeTimes: 2, totalHurt: 9_000_000, lastHurt: 1_000_000, claimed: [1, 2], isBeaten: 1 };

export const openings: Content['openings'] = {
  'LimitCallMainView shop': { steps: ['listBtn.3'] },
  'LimitCallMainView drops': { steps: ['listBtn.4'] },
  'LimitCallMainView packs': { steps: ['listBtn.2'] },
  'LimitCallMainView trial': { steps: ['listBtn.1'] },
  'LimitCallMainView beaten': { steps: ['listBtn.1', { n_10709: hurt }] },
  'LimitCallMainView no diamonds': {
    steps: ['listBtn.0', { n_10705: { todayNum: 60, todayDiamond: 50, lucky: 70 } }],
  },
  'LimitCallMainView result': { steps: ['listBtn.0', { n_10704: result(drawn) }, 9000] },
  'BattleWinView limited trial': {
    before: { n_10709: hurt },
    params: [undefined, result(drawn).bonus.slice(4, 7), Play.limitedTrial, undefined, true],
  },
  'LimitOutFightView fight': { steps: ['btnFight', 7000] },
  LimitGodTipsView: [{ type: 14, otherInfo: { skillId: 6211, level: 1 } }],
  'LimitGodTipsView ability': { params: [{ type: 17, otherInfo: { godId: 11 } }] },
};
