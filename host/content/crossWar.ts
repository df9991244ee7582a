/*
 * Supplies the rows, texts, pictures and sample states for a war between guilds of several
 * servers. The ids in `WarBuff` and `CrossRefusal` tie the parts together: the same constants name
 * the rows, the list of buffs on sale and the buffs' pictures. Guilds for the samples come from
 * `guildsOn` at load, so they follow the generated world instead of being written here.
 */
import { Module } from '#core/jumps/modules';
import { WarCommon } from '#module/guildWar/tables';
import type { Content } from '../Content.ts';
import { guildsOn } from '../world/robots.ts';
import { cream } from '../world/colours.ts';

/** Rows of `buff` that are sold in the final. */
export const WarBuff = { attack: 5001, defence: 5002 } as const;
/** Rows of `sysMSG`. */
export const CrossRefusal = { notInMatch: 50_001, cooling: 50_002, noStakes: 50_003 } as const;

/**
 * The `crossBuffs` value is joined from `WarBuff` in the order of its keys, giving 5001,5002, so a
 * new buff there goes on the list by itself but still needs its own `buff` row and picture. The
 * 30% and three minutes are only words in the descriptions; no field of these rows holds them.
 */
export const tables: Content['tables'] = {
  crossCommon: [{ id: 6000, value: '8' }],
  common: [{ id: WarCommon.crossBuffs, value: Object.values(WarBuff).join() }],
  buff: [
    {
      id: WarBuff.attack,
      name: '战神之怒',
      icon: `buffIcon_${WarBuff.attack}`,
      desc: `造成的伤害提高${cream('30%')}，持续3分钟`,
    },
    {
      id: WarBuff.defence,
      name: '女神庇护',
      icon: `buffIcon_${WarBuff.defence}`,
      desc: `受到的伤害降低${cream('30%')}，持续3分钟`,
    },
  ],
  sysMSG: [
    { id: CrossRefusal.notInMatch, type: 6, des: '您的公会未参加本场比赛' },
    { id: CrossRefusal.cooling, type: 6, des: '刚刚离开战场，请稍后再进入' },
    { id: CrossRefusal.noStakes, type: 6, des: '现在不能押注' },
  ],
  rule: [
    {
      id: Module.crossGuildWar,
      moduleId: Module.crossGuildWar,
      desc: `1、活跃竞赛期间，公会成员完成${cream('公会任务')}提升公会活跃度，活跃榜靠前的公会进入决赛。
2、决赛名单公布后，每位玩家可${cream('押注')}一个公会，其最终名次越高，奖励越好。
3、决赛中各公会先合力击破女神像，再夺取战旗；率先达到目标积分的公会${cream('统治神域')}。
4、战场中可用钻石购买增益。奖励在赛季结束后通过${cream('邮件')}发放。`,
    },
  ],
};

export const texts = {
  k_1980: '购买增益',
  k_2697: '押注公会第{0}名',
  k_2701: '活跃榜前{0}名的公会进入决赛',
  k_2702: '距活跃竞赛结束：{0}',
  k_2703: '完成公会任务可提升公会活跃度',
  k_2704: '距活跃竞赛开始：{0}',
} as const;

const best = guildsOn(1).map(({ id, name }) => ({ familyId: id, familyName: name }));
/**
 * Takes the guilds of server 1 first, then those of server 2, and cuts the list before it gives
 * values, so these fall by 40 from 900: eight guilds end at 620, ten at 540. With too few guilds
 * the list is just shorter.
 */
const finalists = (count: number) =>
  [...guildsOn(1), ...guildsOn(2)]
    .slice(0, count)
    .map(({ id, name }, i) => ({ familyId: id, familyName: name, value: 900 - i * 40 }));

/**
 * In the `CrossSgzdView` samples the state goes out before the lists that belong to it. The stake
 * is on `best[3]`, so server 1 needs at least four guilds, or this throws at load.
 */
export const openings: Content['openings'] = {
  CrossSgzdGuessView: { before: { n_13010: { familys: finalists(8) } } },
  CrossSgzdResultView: [{ rankVos: best.slice(1, 4) }],
  'CrossSgzdResultView two': { params: [{ rankVos: best.slice(0, 2) }], steps: [3000] },
  'CrossSgzdView stakes': {
    steps: [
      100,
      { n_13006: { state: 2 } },
      100,
      { n_13010: { familys: finalists(10) }, n_13003: { familyId: best[3]!.familyId, isNew: 0 } },
    ],
  },
  'CrossSgzdView final': {
    steps: [100, { n_13006: { state: 3 } }, 100, { n_13010: { familys: finalists(8) } }],
  },
  'CrossSgzdView best': {
    steps: [100, { n_13006: { state: 1 } }, 100, { n_13008: { familys: best.slice(1, 3) } }],
  },
  'CrossSgzdActiveRankView empty': { steps: [100, { n_13001: { ranks: null } }] },
};

export const pictures: Content['pictures'] = {
  btn_fun_457_png: { shows: ['trophy', 'amber', 'amber'] },
  btn_fun_458_png: { shows: ['flag', 'red', 'ruby'] },
  [`buffIcon_${WarBuff.attack}_png`]: { shows: ['sword', 'red', 'azure'] },
  [`buffIcon_${WarBuff.defence}_png`]: { shows: ['shield', 'blue', 'steel'] },
  sygh_bg_1_1_jpg: { place: 'arena', half: 'upper' },
  sygh_bg_1_jpg: { place: 'arena', half: 'lower' },
  syzd_bg_1_1_jpg: { place: 'throne', half: 'upper' },
  syzd_bg_1_jpg: { place: 'throne', half: 'lower' },
  syzd_bg_hyb_jpg: { place: 'guild', veil: 0.6 },
  syzd_icn_jb_png: { shows: ['trophy', 'amber', 'amber'], w: 150, h: 150 },
  syzd_txt_js_png: { text: '决 赛' },
  syzd_icn_jc_png: { shows: ['coins', 'amber', 'amber'] },
  syzd_icn_y_png: { text: '押', w: 28, h: 24 },
};
