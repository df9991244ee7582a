/*
 * Supplies the rewards for recharging within a day, week or month, and the shop where they are
 * spent. Item 58 links the two: each recharge tier gives some, and each article costs some. Two
 * small builders turn short argument lists into full rows.
 */
import { type FeedbackShopRow, Period, type RechargeFeedbackRow } from '#module/feedback/tables';
import type { Content } from '../Content.ts';

const { day, week, month } = Period;
/**
 * The keys limit which periods a tier may name, and the values become its description, so a new
 * period needs its words here first.
 */
const words = { [day]: '每日累计充值', [week]: '每周累计充值', [month]: '每月累计充值' };
/**
 * Without a predecessor the preposeId key is left out altogether; 0 counts as none too.
 */
const tier = (
  id: number,
  refreshDay: keyof typeof words,
  value: number,
  reward: string,
  preposeId?: number,
): RechargeFeedbackRow => ({
  id,
  refreshDay,
  value,
  reward,
  des: words[refreshDay],
  ...(preposeId ? { preposeId } : {}),
});

/**
 * Each period forms its own chain, such as 1, 2, 3 for the day. The last argument must be the id
 * of the tier before it, and the amounts rise along the chain.
 */
const rechargeFeedback = [
  tier(1, day, 6, '58:10,2:100000,1003:20'),
  tier(2, day, 30, '58:30,1006:10,1007:5', 1),
  tier(3, day, 98, '58:100,1008:20,1102:1', 2),
  tier(11, week, 98, '58:120,1009:10,1103:2'),
  tier(12, week, 328, '58:360,1038:2,1010:10', 11),
  tier(13, week, 648, '58:800,1038:5,1004:10', 12),
  tier(21, month, 328, '58:400,1102:5,1103:5'),
  tier(22, month, 1000, '58:1200,3101:1,1038:10', 21),
];

const goods = (
  id: number,
  reward: string,
  cost: string,
  limit: number,
  more: Partial<FeedbackShopRow> = {},
): FeedbackShopRow => ({ id, reward, cost, limit, ...more });

const feedbackShop = [
  goods(1, '3201:1', '58:2000,1:1000', 1, { dealType: 1 }),
  goods(2, '1038:1', '58:200,1:200', 5, { discount: 8 }),
  goods(3, '1004:1', '58:120', 10, { discount: 6 }),
  goods(4, '1102:1', '58:60', 10),
  goods(5, '1103:1', '58:80', 10),
  goods(6, '1008:10', '58:40', 20, { discount: 5 }),
  goods(7, '1010:5', '58:50', 20),
  goods(8, '1003:50', '58:20', 30),
  goods(9, '2:100000', '58:10', 50),
];

export const tables: Content['tables'] = {
  rechargeFeedback,
  feedbackShop,
};

/**
 * k_1942 has slots for two prices and then the article, which suits the first two goods; the
 * others have a single price.
 */
export const texts = {
  k_1933: "累计充值达标即可领取，<font color='#ffb739'>到期重置</font>",
  k_1942: "是否花费<font color='#ffd266'>{0}{1}</font>和<font color='#ffd266'>{2}{3}</font>购买{4}",
  feedbackShopReset: '距离刷新：{0}',
} as const;

export const pictures: Content['pictures'] = {
  module_title_452_png: { text: '充值回馈' },
  activity_btn_czhk_png: { shows: ['coins', 'rose', 'amber'] },
  activity_btn_hksd_png: { shows: ['bag', 'violet', 'amber'] },
  czhk_bg_01_1_jpg: { place: 'treasury' },
  czhk_bg_01_jpg: { place: 'stars', veil: 0.5 },
  czhk_bg_02_1_jpg: { place: 'harbour' },
  czhk_bg_02_jpg: { place: 'stars', veil: 0.5 },
  hksd_bg_01_jpg: { place: 'treasury', veil: 0.5 },
  hksd_bg_02_jpg: { place: 'treasury', veil: 0.5 },
  hksd_icn_yjxg_png: { text: '永久' },
  hksd_txt_zhe_png: { text: '折' },
};
