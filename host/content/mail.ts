/*
 * Holds the mail templates, the notices and a set of sample mails. A sample either names a
 * template by `configId` and supplies the values for its placeholders, or carries its own title
 * and message. `sampleMails` fills in the missing fields and turns ages in days into times, so the
 * samples stay equally old whatever `now` is.
 */
import type { MailInfo } from '#protocol/mail';
import type { Content } from '../Content.ts';
import { rewardRecord } from './item.ts';
import { DAY } from '../world/clock.ts';

/**
 * The table below takes its ids from here, so a notice is renumbered in one place.
 */
export const MailNotice = { nothingToClaim: 91_071, nothingToDelete: 91_072 } as const;

export const tables = {
  sysMSG: [
    { id: MailNotice.nothingToClaim, type: 6, des: '没有可领取的附件' },
    { id: MailNotice.nothingToDelete, type: 6, des: '没有可删除的邮件' },
  ],
  mail: [
    {
      id: 1,
      title: '欢迎来到女神大陆',
      text: "亲爱的{0}，欢迎来到女神大陆！<font color='#ffb739'>女神们</font>已经等候多时，请收下这份见面礼，开启属于你的冒险吧。",
    },
    {
      id: 2,
      title: '竞技场排名奖励',
      text: "上周竞技场结算，您的排名为<font color='#6eb84a'>第{0}名</font>，以下是您的奖励。<u><a href='event:105'>前往竞技场</a></u>",
    },
    {
      id: 3,
      title: '公会通知',
      text: '您的公会在昨日的公会战中取得了第{0}名，会长{1}向每一位成员表示感谢。愿女神继续守护我们的旗帜！',
    },
    {
      id: 4,
      activityId: 2001,
      title: '累计充值火热进行中',
      text: "活动期间累计充值达到指定金额，即可领取<font color='#ffb739'>丰厚奖励</font>。<u><a href='event:recharge'>前往查看</a></u>",
    },
  ],
} satisfies Content['tables'];

export const texts = {
  k_1078: '当前没有可删除的邮件',
  k_1782: '请先领取附件再删除邮件',
} as const;

export const pictures: Content['pictures'] = {
  yj_icn_yd_png: { shows: ['letterOpen', 'blue', 'azure'] },
  yj_icn_lwd_png: { shows: ['gift', 'red', 'ruby'] },
};

/**
 * `id` and `time` are left out because `sampleMails` computes them; `days` is the age of the mail
 * and may be a fraction.
 */
type Sample = Partial<Omit<MailInfo, 'id' | 'time'>> & { days: number };
/**
 * Entries in `replace` go by position: for template 3, `3` belongs to `{0}` and the leader's name
 * to `{1}`. The list runs from newest to oldest, and an age of 0.3 days means 7.2 hours before
 * `now`. The position also gives the id, and the openings below pick mails by index.
 */
const samples: readonly Sample[] = [
  {
    configId: 1,
    days: 0,
    replace: ['旅人'],
    fj: [
      rewardRecord(1, 100),
      rewardRecord(2, 20_000),
      rewardRecord(1014, 5),
      rewardRecord(1003, 30),
      rewardRecord(1101, 1),
      rewardRecord(1110, 1),
    ],
  },
  { configId: 2, days: 0.3, replace: ['12'], fj: [rewardRecord(5, 200)] },
  { configId: 3, days: 1, replace: ['3', '晨曦守望者'] },
  {
    title: '停服维护公告：神域战场跨服赛季即将开启',
    message: [
      '亲爱的冒险者：',
      '为了给大家带来更好的体验，我们将于明日凌晨5点进行停服维护，预计持续两个小时。',
      "维护期间将开启全新的<font color='#ffb739'>神域战场</font>跨服赛季，并修复以下问题：",
      '1、部分时装在竞技场中显示异常；',
      '2、公会捐献记录的顺序有误；',
      '3、战宠岛的体力恢复时间显示不正确。',
      '维护结束后，所有在线的冒险者都会收到一份补偿。感谢大家一直以来的支持与陪伴，祝您游戏愉快！',
    ].join('\n'),
    days: 2,
  },
  {
    title: '维护补偿',
    message: '感谢您的耐心等待。',
    days: 2.2,
    readType: 1,
    isGet: 1,
    fj: [rewardRecord(1, 50)],
  },
  { configId: 4, days: 2.5 },
];

/** The mails with which players start. Only late-game players have all of them. */
export const sampleMails = (now: number): MailInfo[] =>
  samples.map(({ days, ...mail }, i) => ({
    id: i + 1,
    configId: 0,
    title: '',
    message: '',
    replace: [],
    readType: 0,
    isGet: 0,
    fj: null,
    ...mail,
    time: now - days * DAY,
  }));

/**
 * A fixed time instead of the clock keeps these mails the same on each run. Index 0 is a mail from
 * a template with attachments, and index 3 one with its own text and none.
 */
export const openings: Content['openings'] = {
  MailContainView: [sampleMails(DAY * 19_000)[0]],
  'MailContainView plain': { params: [sampleMails(DAY * 19_000)[3]] },
  'MailView claimed': { steps: ['btn_oneKeyGet'] },
  'MailView empty': { steps: [{ n_1903: { mails: null } }] },
};
