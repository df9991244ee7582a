/*
 * Defines the rewards for watching videos, together with the texts, pictures and view states of
 * this window and of the purchase notice. Rows 1 to 6 ask for one to three views, and row 100
 * stands apart with its own `receiveType`.
 */
import type { VideoRow } from '#module/channelPush/KrAdRewardModel';
import type { Content } from '../Content.ts';

/**
 * `receiveType` comes last because it has a default; only row 100 passes 2.
 */
const row = (
  id: number,
  num: number,
  reward: string,
  receiveType: VideoRow['receiveType'] = 1,
): VideoRow => ({
  id,
  receiveType,
  num,
  reward,
});

/**
 * Row 100 asks for 4, which the six videos above can satisfy if it counts different ones, as
 * `k_1517` words it.
 */
export const tables = {
  video: [
    row(1, 1, '1:50,1001:5'),
    row(2, 1, '1:50,1003:20'),
    row(3, 2, '1:80,1006:5'),
    row(4, 2, '2:100000,1012:5'),
    row(5, 3, '1:100,1014:2'),
    row(6, 3, '1:120,1002:2'),
    row(100, 4, '1:300,1101:1,1002:5', 2),
  ],
} satisfies Content['tables'];

export const texts = {
  k_1206: '设备尚未准备好接收推送，请稍后再试',
  k_1207: '推送设置暂时无法连接，请稍后再试',
  k_1514: '观看次数：{0}/{1}',
  k_1515: '观看次数不足，请先观看视频',
  k_1516: '奖励已领取，明天再来吧',
  k_1517: '观看不同的视频达到{0}/{1}个即可领取奖励',
  k_1518: '需要观看{0}个视频才能领取',
  k_1521: '奖励已领取',
  pushVideoPage: '视频福利',
  pushPointPage: '积分专区',
} as const;

/** The size of all tabs in the window of hot gifts. */
const smallTab = { w: 68, h: 68 };
export const pictures: Content['pictures'] = {
  krgg_bg_jpg: { place: 'treasury', veil: 0.5 },
  krgg_bg_jf_jpg: { place: 'stars' },
  krgg_btn_sp_png: { ...smallTab, shows: ['mask', 'violet', 'violet'] },
  krgg_btn_jf_png: { ...smallTab, shows: ['coin', 'amber', 'gold'] },
  krgg_icn_sp_png: { shows: ['mask', 'violet', 'violet'] },
  krgg_icn_bf_png: { shows: ['arrow', 'teal', 'teal'] },
  krgg_icn_jf_png: { shows: ['coin', 'amber', 'gold'] },
};

const NOTE =
  '未成年人购买须经法定代理人同意，否则可以取消。详情请见<a href="event:open_url:https://example.com/terms"><u>购买条款</u></a>。';

/**
 * Against the `num` of 1, 1 and 2, the three entries show a reward already taken, one ready to
 * take and one still a view short.
 */
export const openings: Content['openings'] = {
  KrRechargeAlertView: ['购买确认', NOTE],
  'KrAdRewardView watched': {
    steps: [
      {
        n_11801: {
          reward: [
            { id: 1, lookCount: 1, takeCount: 1 },
            { id: 2, lookCount: 1, takeCount: 0 },
            { id: 3, lookCount: 1, takeCount: 0 },
          ],
        },
      },
    ],
  },
};
