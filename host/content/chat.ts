/*
 * Provides the chat with its constants, emojis, ready phrases, robot lines and notices, and with
 * view states for a newcomer and a list of blocked players. Notices, phrases and robot lines share
 * the table `sysMSG` and are told apart by `type`. The emoji rows also name the pictures, so both
 * come from one list.
 */
import type { CommonRow, SysMsgRow } from '#core/tables/config';
import type { EmojiRow } from '#common/players/chat/emojis';
import type { Content } from '../Content.ts';

/** Constants: the levels that allow typing, the VIP emojis and the cross-server channel. */
const common: CommonRow[] = [
  { id: 1301, value: '1' },
  { id: 1302, value: '30' },
  { id: 1303, value: '4' },
  { id: 205, value: 'REIN:1' },
];

const COMMON = 36;
const ALL = 46;
/**
 * The first 36 emojis are 32 pixels wide and high, the other ten 64. The change falls between i =
 * 35, which is id 36, and i = 36, which is id 37.
 */
const emoji = Array.from({ length: ALL }, (_, i): EmojiRow => {
  const side = i < COMMON ? 32 : 64;
  return { id: i + 1, res: `emoji_${i + 1}_png`, width: side, height: side };
});

const PHRASE = 5;
const ROBOT = 8;
const phrases = [
  '大家好，我是新来的勇者！',
  '求好友，一起闯荡女神大陆吧！',
  '有没有公会收人呀？',
  '世界首领要刷新了，快来集合！',
  '今天的手气真不错！',
];
/** What robots say: name, sex, VIP level, level and text. */
const robots = [
  '晨曦之歌&1&0&23&刚通关第三章，暗影狼王好难打啊……',
  '铁匠老王&0&2&46&强化石不够用了，大家都在哪里刷？',
  '月下独酌&0&0&31&日常副本三缺一，来个奶妈！',
];
/** Notices that only appear in the chat. */
const notices: readonly Omit<SysMsgRow, 'type'>[] = [
  { id: 99_999, des: '欢迎来到女神大陆！<font color="#ffb739">10级</font>后即可与其他勇者聊天。' },
  {
    id: 91_001,
    des: "恭喜<font color='#43a4f6'>{0}</font>从黄金宝箱中开出了{1}！",
  },
  {
    id: 91_002,
    des: "<font color='#ff7c62'>世界首领</font>正在各地肆虐，<u><a href='event:112'>立即前往</a></u>",
    chat: 2,
  },
  {
    id: 91_003,
    des: "我刚到<font color='#ffb739'>{0}</font>，一起来闯关吧！<u><a href='event:10'>前往关卡</a></u>",
  },
  {
    id: 91_004,
    des: "<font color='#43a4f6'>{0}</font>将{1}强化到了<font color='#ffb739'>{2}</font>，实力大增！",
  },
];

/**
 * Phrases and robot lines take their ids from their position, 92_001 to 92_005 and 93_001 to
 * 93_003, so new ones belong at the end if the old ids are to stay.
 */
export const tables: Content['tables'] = {
  common,
  emoji,
  sysMSG: [
    ...notices.map((row) => ({ ...row, type: 1 })),
    ...phrases.map((des, i) => ({ id: 92_001 + i, type: PHRASE, des })),
    ...robots.map((des, i) => ({ id: 93_001 + i, type: ROBOT, des })),
  ],
};

export const texts = {
  k_863: "<font color='#878792'>已过期</font>",
  k_1314: '屏蔽名单已满',
  chatReport: '举报',
  k_2036: '您输入的内容含有敏感词，请重新输入',
  k_2080: '当前只能发送快捷语言',
  k_2483: '{0}达到{2}',
  k_2484: '后可在跨服频道发言',
  k_2663: '{0}[S{1}]',
} as const;

/**
 * Keys come from `res`, so a new emoji gets its picture entry by itself. The empty objects set no
 * options.
 */
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(emoji.map(({ res }) => [res, {}])),
  ...Object.fromEntries(Array.from({ length: 6 }, (_, i) => [`lt_bg_kuang_${i}_png`, {}])),
  lt_icn_pb_png: { shows: ['shield', 'red', 'ruby'] },
  lt_ixn_gxh_png: { shows: ['dress', 'violet', 'violet'] },
};

/**
 * One name contains markup, so the list also gets a name that would turn bold if it were read as
 * rich text.
 */
const blocked = ['暮影森林的守夜人', '南瓜', '<b>大佬</b>', '小满'].map((name, i) => ({
  playerId: 20_000 + i,
  name,
  head: 1 + i,
  headFrame: i,
  vipLv: i,
  vipCard: 0,
  level: 60,
}));

/** The error for a player who may not type yet. */
const beginner = { reinStage: 0, reinPoint: 0, times: 0, aItemUseTimes: 0, bItemUseTimes: 0, doneTask: 0 };
/**
 * Given as `before`, so that level 12 without VIP is in place when the chat opens and
 * `lbl_notChat` is used.
 */
const newcomer = {
  n_1021: { level: 12 },
  n_3603: { vipLv: 0, vipExp: 0, hidden: 0 },
  n_5301: { info: beginner },
};

export const openings: Content['openings'] = {
  'ChatView emoji': { steps: ['btn_emoji'] },
  'ChatView newcomer': { before: newcomer, steps: ['lbl_notChat'] },
  'ChatPingBiView full': { steps: [{ n_7110: { players: blocked } }] },
};
