/*
 * Provides the rewards for inviting friends, the daily cash packets, their rules, wording and
 * pictures, and sample states of the views. Small builders turn short argument lists into rows and
 * write the required number into both the data and the sentence shown, so the two can't drift
 * apart. The sample messages at the end are chosen to fit the invite rows.
 */
import { Module } from '#core/jumps/modules';
import type { CashRow, InviteRow } from '#module/miniGame/tables';
import type { Content } from '../Content.ts';

/**
 * For a number of friends, whatever their level, hence `level` 0, and to be claimed once.
 * `friends(2, 3, …)` is row 2 and its text asks for 3个.
 */
const friends = (id: number, number: number, reward: string): InviteRow => ({
  id,
  reward,
  recTimes: 1,
  level: 0,
  number,
  dec: `成功邀请<font color='#ffb739'>${number}个</font>好友`,
});
/** Can be claimed once for each friend who has reached the level. */
const grown = (id: number, level: number, reward: string): InviteRow => ({
  id,
  reward,
  recTimes: 5,
  level,
  dec: `邀请的好友达到<font color='#ffb739'>${level}级</font>`,
});
/**
 * A day without the flag still has the key `canCash`, with the value undefined. Days 1, 3 and 7
 * set it to 1.
 */
const day = (id: number, max: number, canCash?: number): CashRow => ({ id, max, canCash });

/**
 * Both builders fill one table, so their ids run on from 1 to 7 without a clash. The `satisfies`
 * checks the rows against the table types while keeping their exact shape for importers. The
 * rule's text is a single string with line breaks; its promise of seven days goes with the seven
 * rows of `cash`.
 */
export const tables = {
  invite: [
    friends(1, 1, '1:100,1001:5,1003:30'),
    friends(2, 3, '1:200,1002:3,1006:10'),
    friends(3, 5, '1:300,1014:3,1101:1'),
    friends(4, 10, '1:600,1014:5,1101:2'),
    grown(5, 30, '1:50,2:50000'),
    grown(6, 60, '1:80,1012:10'),
    grown(7, 90, '1:120,1002:2'),
  ],
  cash: [day(1, 30, 1), day(2, 50), day(3, 100, 1), day(4, 100), day(5, 150), day(6, 200), day(7, 500, 1)],
  rule: [
    {
      id: Module.cashPacket,
      moduleId: Module.cashPacket,
      desc: [
        "<font color='#ffb739'>现金红包</font>",
        '1、创建角色后的七天内，每天登录都可以领取一个红包。',
        '2、红包须按天数依次领取，每天只能领取一个。',
        '3、领取的金额会存入余额，可随时提现。',
        '4、七天结束后未领取的红包将失效，余额仍可提现。',
      ].join('\n'),
    },
  ],
} satisfies Content['tables'];

/**
 * The braces in `k_1561` and `k_1563` take the reason for a failure; the other placeholders take
 * amounts or counts.
 */
export const texts = {
  k_1513: '剩余可领：{0}次',
  k_1524: '红包领取成功，已存入余额',
  k_1561: '红包领取失败（{0}）',
  k_1562: '提现成功，请留意到账通知',
  k_1563: '提现失败：{0}',
  k_1565: '添加彩签',
  k_1568: '<u>活动规则</u>',
  k_1570: '最高{0}元',
  k_1598: '还没到领取时间，明天再来吧',
  k_1607: '这个红包已经领取过了',
  k_1613: '已累计领取{0}天',
  k_1630: '请先关注公众号，再来领取奖励',
  k_1631: '手机绑定成功',
  k_2082: '尚未达到领取条件',
} as const;

/**
 * The size shared by four banners, spread into each entry beside its motif.
 */
const BANNER = { w: 500, h: 150 };
/**
 * As high as `BANNER` but 52 wider. The invitation's banner has this width too, with a height of
 * its own.
 */
const WIDE = { w: 552, h: 150 };
/**
 * The last entries are made from seven numerals, with the key counted from 1: the first is
 * dlhb_txt_ld1t_png with 第一天. An eighth cash day would need another numeral here.
 */
export const pictures: Content['pictures'] = {
  wxyq_banner_png: { motif: 'guild', w: 552, h: 130 },
  wxyq_txt_yqhy_png: { text: '邀请好友 一起冒险' },
  wxzf_btn_gb_png: { shows: ['cross', 'violet', 'violet'] },
  wxzf_icn_hy_png: { shows: ['heart', 'green', 'green'] },
  wxzf_icn_zj_png: { shows: ['coin', 'amber', 'gold'] },
  qqcq_banner_png: { motif: 'luck', ...BANNER },
  wxgz_banner_png: { motif: 'gift', ...BANNER },
  wxsj_banner_png: { motif: 'recharge', ...BANNER },
  wxsc_banner_png: { motif: 'fund', ...BANNER },
  wxsc_icn_1_png: { shows: ['chat', 'teal', 'teal'] },
  wxsc_icn_2_png: { shows: ['star', 'amber', 'gold'] },
  wxsc_icn_3_png: { shows: ['gift', 'green', 'green'] },
  wxgz_txt_1_png: { text: '1' },
  wxgz_txt_2_png: { text: '2' },
  wxgz_txt_3_png: { text: '3' },
  dlhb_banner_png: { motif: 'fund', ...WIDE },
  dlhb_txt_ktx_png: { text: '可提现' },
  btn_fun_11001_png: { shows: ['heart', 'rose', 'rose'] },
  btn_fun_11002_png: { shows: ['speaker', 'teal', 'teal'] },
  btn_fun_11003_png: { shows: ['star', 'amber', 'gold'] },
  btn_fun_11004_png: { shows: ['plus', 'green', 'green'] },
  btn_fun_11009_png: { shows: ['flag', 'violet', 'violet'] },
  btn_fun_11011_png: { shows: ['letter', 'red', 'ruby'] },
  ...Object.fromEntries(
    ['一', '二', '三', '四', '五', '六', '七'].map((n, i) => [
      `dlhb_txt_ld${i + 1}t_png`,
      { text: `第${n}天` },
    ]),
  ),
};

/**
 * Read against the invite rows, three friends have joined and two of them have reached level 30.
 * Row 1 has been claimed and allows one claim; row 5 has been claimed once out of five, so the
 * second friend still leaves something to collect.
 */
export const openings: Content['openings'] = {
  FriendPayView: ['6元'],
  'WxminiGzhView ready': { before: { n_8301: { infos: [{ id: 11_001, status: 1 }] } } },
  'MiniInviteFirendView friends': {
    before: {
      n_10850: {
        recInfo: [
          { param: 1, num: 1 },
          { param: 5, num: 1 },
        ],
        levelInfo: [
          { param: 0, num: 3 },
          { param: 30, num: 2 },
        ],
        helpNum: 0,
      },
    },
  },
};
