/*
 * Defines the gifts that guild members share, the refusal messages for claiming one, and a sample
 * gift for showing the views. The compact tuples in `GIFTS` become `specialGift` rows, with
 * rewards parsed by `costs`. For the views, `opening` wraps a gift in both the parameters and the
 * message that precedes them.
 */
import type { SharedGift } from '#protocol/sharedGift';
import { costs } from '#core/items/costs';
import { GiftRefusal, GiftType, type SpecialGiftRow } from '#module/sharedGift/tables';
import type { Content, Scene } from '../Content.ts';
import { clock } from '../world/clock.ts';

type Gift = readonly [
  type: number,
  name: string,
  minutes: number,
  shares: number,
  limit: number,
  reward: string,
  des: string,
];
/**
 * The row id is the position plus one, so new gifts belong at the end.
 */
const GIFTS: readonly Gift[] = [
  [GiftType.amount, '豪气充值礼包', 60, 10, 5, '1:60,2:20000', '{0}豪气充值{1}元，与公会伙伴分享礼包'],
  [GiftType.goddess, '女神降临礼包', 30, 2, 5, '1014:10,2:30000', '{0}唤醒了{1}，与公会伙伴分享礼包'],
  [GiftType.sub, '月卡同庆礼包', 120, 8, 3, '1:30,10:200', '{0}开通了月卡，送出{1}'],
  [GiftType.item, '珍宝现世礼包', 30, 6, 5, '1003:60,2:20000', '{0}获得了{1}，与公会伙伴分享礼包'],
  [GiftType.stage, '进阶庆贺礼包', 60, 8, 3, '10:300,2:30000', '{0}完成了{1}阶进阶，送出{2}'],
  [GiftType.rareGoddess, '神话女神礼包', 60, 10, 3, '1014:20,1:50', '{0}迎来了{1}，与公会伙伴分享礼包'],
];

/**
 * Two fields change name on the way: `minutes` becomes `times` and `shares` becomes `giftNum`.
 */
export const tables = {
  specialGift: GIFTS.map(([type, name, times, giftNum, limit, reward, des], i): SpecialGiftRow => ({
    id: i + 1,
    type,
    name,
    des,
    times,
    giftNum,
    limit,
    reward: costs(reward),
  })),
  sysMSG: [
    { id: GiftRefusal.limit, type: 6, des: '今日{0}的领取次数已达上限' },
    { id: GiftRefusal.over, type: 6, des: '礼包已过期' },
    { id: GiftRefusal.empty, type: 6, des: '礼包已被抢完' },
    { id: GiftRefusal.claimed, type: 6, des: '你已领取过该礼包' },
  ],
} satisfies Content['tables'];

export const texts = {
  k_1205: '礼包不存在',
  k_1261: '礼包已失效',
  sharedGiftLeft: "剩余：<font color='#6eb84a'>{0}</font>/{1}份",
  sharedGiftOver: '已过期',
} as const;

export const pictures: Content['pictures'] = {
  fllb_title_fllb_png: { text: '福利礼包' },
  main_btn_fllb1_png: { shows: ['gift', 'red', 'ruby'] },
};

/**
 * The claim ids start at 2 because the sender has 1. The first claimant's name contains a literal
 * `<b>`, so the opening also shows how the view handles markup in names.
 */
const sample: SharedGift = {
  id: 1,
  time: clock.now,
  name: '永夜星河旅者',
  level: 3050,
  vipLv: 6,
  sex: 1,
  vipCard: 0,
  head: 5,
  headFrame: 0,
  chatFrame: 0,
  familyId: 0,
  familyOrder: 4,
  param1: 10,
  param2: 0,
  rewardInfo: ['<b>南瓜', '月下独行的猫'].map((name, i) => ({
    id: i + 2,
    name,
    rewards: [
      { bType: 0, id: 1014, count: 12 + i, extraParam: 0 },
      { bType: 0, id: 1, count: 38, extraParam: 0 },
    ],
  })),
};
/**
 * The id, time and type appear both in the parameters and in the message; taking them from one
 * gift keeps the two in agreement.
 */
const opening = (gift: SharedGift): Scene => ({
  params: [GiftType.rareGoddess, gift.id, gift.time],
  before: { n_11601: { operate: 2, type: GiftType.rareGoddess, giftVo: gift } },
});

/**
 * The `over` variant copies the sample and replaces only two fields: the time becomes 1 and the
 * claim list null, so it also covers a gift without claims.
 */
export const openings: Content['openings'] = {
  BigRGiftView: opening(sample),
  'BigRGiftView over': opening({ ...sample, time: 1, rewardInfo: null }),
  BigRGiftChatView: opening(sample),
};
