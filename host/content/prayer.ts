import { Module } from '#core/jumps/modules';
import type { Content } from '../Content.ts';

/** Prayers a day without any VIP level. */
export const BASE_PRAYERS = 5;
/**
 * Price in diamonds of each prayer of a day. Free prayers count too: after one free prayer the second price is asked.
 * The last prices are for the highest VIP level, since each level allows one more prayer.
 */
const prices = [10, 10, 20, 20, 40, 40, 60, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240];
const goals = [
  [5, '1003:10'],
  [15, '1003:20,1006:5'],
  [30, '1007:3'],
  [60, '1:100,1007:5,1014:3'],
] as const;

const pairs = (text: string) =>
  text.split(',').map((pair) => {
    const [key, value] = pair.split(':').map(Number);
    return { key: key!, value: value! };
  });

export const tables: Content['tables'] = {
  caseCow: prices.map((value, i) => ({ id: i + 1, cost: [{ key: 1, value }] })),
  caseCowReward: goals.map(([num, reward], i) => ({ id: i + 1, num, reward: pairs(reward) })),
  rule: [
    {
      id: Module.prayer,
      moduleId: Module.prayer,
      desc: `1、每日可向月亮女神祈福，获得大量<font color='#fce09d'>金币</font>，角色等级越高，获得越多。
2、每日首次祈福免费，之后每次消耗钻石。
3、祈福有几率触发<font color='#ffb739'>暴击</font>，获得数倍金币。
4、累计祈福达到指定次数可领取奖励，全部领取后次日重新累计。
5、提升VIP等级可增加每日祈福次数。`,
    },
  ],
};

export const texts = { prayerReset: '每日0点重置次数' } as const;

export const pictures: Content['pictures'] = {
  nsqf_bg_jpg: { place: 'stars' },
  nsqf_btn_01mfqf_png: { text: '免费祈福' },
  nsqf_btn_02zsqf_png: { text: '钻石祈福', w: 212, h: 66 },
  nsqf_txt_ljqf_png: { text: '累计祈福' },
  nsqf_txt_bj_png: { text: '暴击' },
};

const state = { prayNum: 3, maxNum: 10, remainFree: 0, nextReward: 386_000, total: 33, claimed: [1] };
export const openings: Content['openings'] = {
  GoddessPrayView: { steps: [{ n_4318: { ...state, prayNum: 0, remainFree: 1 } }] },
  'GoddessPrayView paid': { steps: [{ n_4318: state }] },
  'GoddessPrayView used up': {
    steps: [{ n_4318: { ...state, prayNum: 10, total: 60, claimed: [1, 2, 3, 4] } }],
  },
  GoddessPrayCritView: [386_000, 2.5],
  'GoddessPrayCritView plain': { params: [128_000, 1] },
};
