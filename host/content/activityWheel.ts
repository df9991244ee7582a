/*
 * Supplies two ticket items and the wording, pictures and sample views for the prize wheels. The
 * ids in `WheelTicket` are exported so that other content can hand out the same tickets that
 * `tables` defines. Sample results are passed to the views as literal rewards and chances, so they
 * don't depend on a draw.
 */
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** Tickets for the wheel of the whole server, and for a spin of the diamond wheel. */
export const WheelTicket = { whole: 14_211, gold: 14_212 } as const;

/**
 * The diamond ticket's text promises that one ticket replaces 100 diamonds. That figure is plain
 * wording and doesn't follow a price set elsewhere.
 */
export const tables: Content['tables'] = {
  item: [
    item(WheelTicket.whole, '全服抽奖券', 'ticket', 4, '可在全服转盘中抽奖1次，累计抽奖可获得'),
    item(
      WheelTicket.gold,
      '钻石转盘券',
      'ticket',
      5,
      '转动钻石转盘时，每张可代替100钻石，开启幸运宝盒有机会获得',
    ),
  ],
};

/**
 * Some labels exist with and without a number: `activityWheelSpins` ends at the colon for a view
 * that shows the count separately, `activityWheelSpinsLeft` takes it as {0}. In `activityWheelLog`
 * the order is player, prize, amount.
 */
export const texts = {
  k_485: '{0}使用了{1}获得了{2}倍返还，共计{3}',
  drawCloses: '{0}秒后自动关闭',
  activityWheelRound: '第{0}轮：{1}/{2}',
  activityWheelSpins: '剩余次数：',
  activityWheelSpinsLeft: '剩余次数：{0}',
  activityWheelPoints: '幸运积分：',
  activityWheelMore: '再充值',
  activityWheelEach: '每充值',
  activityWheelOneSpin: '可抽奖1次',
  activityWheelOnePoint: '可得1幸运积分',
  activityWheelNoSpins: '抽奖次数不足，充值可获得更多次数',
  activityWheelShare: '奖池{0}%',
  activityWheelToday: '今日已抽：{0}次',
  activityWheelTodayPoints: "今日已抽：{0}次（每次可得<font color='#ffb739'>{1}积分</font>）",
  activityWheelLog: '{0}抽中了{1}x{2}',
} as const;

export const pictures: Content['pictures'] = {
  activity_btn_xyzp_png: { shows: ['star', 'violet', 'amber'] },
  activity_btn_zszp_png: { shows: ['diamond', 'blue', 'azure'] },
  activity_btn_jfzp_png: { shows: ['trophy', 'amber', 'ruby'] },
  activity_btn_qmzp_png: { shows: ['crown', 'rose', 'amber'] },
  activity_btn_fzzp_png: { shows: ['gift', 'teal', 'ruby'] },
  activity_btn_czxy_png: { shows: ['coins', 'green', 'amber'] },
  activity_btn_czzs_png: { shows: ['crystal', 'blue', 'azure'] },
  hdzp_btn_zp_png: { shows: ['star', 'red', 'amber'] },
  hdzp_banner_01_jpg: { motif: 'luck', w: 620, h: 229 },
  hdzp_banner_02_jpg: { motif: 'fund', w: 620, h: 229 },
  hdzp_bg_01_jpg: { place: 'stars', veil: 0.3, w: 640, h: 1000 },
  hdzp_bg_02_jpg: { place: 'treasury', veil: 0.5, w: 640, h: 1000 },
  hdzp_bq_ywc_png: { text: '已完成' },
  jfzp_bg_zp_jpg: { place: 'temple', veil: 0.5, w: 640, h: 1280 },
  jfzp_txt_slogan_png: { text: '转盘赢大奖 积分换豪礼' },
  qmdzp_bg_01_jpg: { place: 'throne', veil: 0.5, w: 640, h: 1280 },
  qmdzp_txt_jcjl_png: { text: '奖池奖励' },
  qmdzp_txt_gj_png: { text: '共计' },
  qmdzp_txt_jc1_png: { text: '特等奖' },
  qmdzp_txt_jc2_png: { text: '一等奖' },
  qmdzp_txt_jc3_png: { text: '二等奖' },
};

/**
 * The outer array lists parameters. `ActivityWholePrizeView` gets two numbers, while
 * `ActivityProbabilityShowView` gets one list of two prizes, hence the doubled brackets. Chances
 * are fractions here: 0.005 is half a percent, which `treasurePrizes` would write as a weight of
 * 5. The ten rewards of the sure view include two repeats, so rows can't be told apart by reward
 * alone.
 */
export const openings: Content['openings'] = {
  ActivityTurnHintView: [500],
  ActivityWholePrizeView: [1, 88_888],
  ActivityWholeSureView: [
    ['2:100000', '1003:10', '1006:5', '1007:5', '1008:20', '1009:5', '1102:2', '1103:2', '1003:10', '1006:5'],
  ],
  'ActivityWholeLotteryView ten': { steps: ['btn1', 4500] },
  'ActivityLuckTurntableView won': { steps: ['btnTurn', 4500] },
  ActivityProbabilityShowView: [
    [
      { reward: { key: 1003, value: 10 }, chance: 0.25 },
      { reward: { key: 1006, value: 5 }, chance: 0.005 },
    ],
  ],
};
