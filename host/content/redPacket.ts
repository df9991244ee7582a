/*
 * Supplies the words, pictures and two staged states of the red packet view.
 */
import type { Content } from '../Content.ts';

export const texts = {
  redPacketCharge: '充值任意金额即可领取',
} as const;

export const pictures: Content['pictures'] = {
  hb_bg_01_jpg: { place: 'treasury', veil: 0.5 },
  hb_bg_02_jpg: { place: 'treasury', veil: 0.3 },
  module_title_63_png: { text: '红 包' },
  activity_btn_hb_png: { shows: ['letter', 'red', 'ruby'] },
};

const round = {
  roundId: 3,
  maxRound: 9,
  nextTime: 1,
  leftNum: 12,
  redValue: 66,
  extraValue: 88,
  extraState: 2,
  panelState: 1,
  ranks: [{ playerName: '这个名字长得放不下了', value: 66 }],
};
/**
 * Fields in `content` replace those of `round`. The result is a JSON string inside the message, so
 * it can hold nothing that JSON drops, such as functions or undefined.
 */
const scene = (content: object) => ({
  steps: [{ n_5802: { promotions: [{ id: 2107, content: JSON.stringify({ ...round, ...content }) }] } }],
});
export const openings: Content['openings'] = {
  'ActivityRedPacketView grabbed': scene({ nextTime: Date.now() + 86_400_000 }),
  'ActivityRedPacketView last': scene({ roundId: 9, extraState: 0, ranks: [] }),
};
