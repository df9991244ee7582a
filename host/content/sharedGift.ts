import type { Content } from '../Content.ts';

export const tables = {
  specialGift: [
    { id: 1, type: 3, name: '豪气充值礼包', times: 60, giftNum: 10, limit: 5 },
    { id: 2, type: 4, name: '女神降临礼包', times: 30, giftNum: 2, limit: 5 },
    { id: 3, type: 7, name: '月卡同庆礼包', times: 120, giftNum: 8, limit: 3 },
  ],
} satisfies Content['tables'];
