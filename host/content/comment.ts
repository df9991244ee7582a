/*
 * Lists the subjects that players can comment on, with the messages, texts and pictures that go
 * with them. Subjects come from two sources, the rows of the goddess table and a short list of
 * features, and end up in one table. The service's error codes double as ids of message rows, so a
 * code leads straight to its text.
 */
import { Module } from '#core/jumps/modules';
import type { CommentRow } from '#module/comment/CommentModel';
import type { Review } from '#module/comment/service';
import type { MotifName } from '#art/choices';
import type { Content } from '../Content.ts';
import { LONGEST_NAME } from '../world/robots.ts';
import { tables as goddessTables } from './goddess.ts';

/** The service's error codes, which are rows of `sysMSG`. */
export const CommentError = { gone: 151, badText: 152, liked: 153, reported: 154, stranger: 155 } as const;

/**
 * Read while this module loads, so the goddess tables must exist by then; a missing table would
 * make the mapping below throw.
 */
const goddesses = goddessTables!.goddess!;
/** Module, theme, name, banner. */
const features: readonly (readonly [number, number, string, MotifName])[] = [
  [Module.guildWar, 3, '公会战', 'war'],
  [Module.treasureBay, 3, '藏宝湾', 'gift'],
  [Module.soul, 4, '精炼大师', 'magic'],
  [Module.giftCodeWall, 5, '激活码', 'signIn'],
  [Module.speedTurn, 7, '极速转盘', 'luck'],
  [Module.speedTurnMall, 8, '积分商城', 'shop'],
];

/**
 * Goddesses share one `menuId` and differ by `param`, while a feature is identified by its module
 * alone and has no `param`. Goddess 5 gets id 1005 and a feature keeps its module's number, so the
 * two ranges must not meet.
 */
const comment: CommentRow[] = [
  ...goddesses.map(({ id, name }) => ({
    id: 1000 + id,
    menuId: Module.goddesses,
    param: id,
    theme: 1,
    name,
    icon: `godHead_${id}`,
  })),
  ...features.map(([menuId, theme, name]) => ({
    id: menuId,
    menuId,
    theme,
    name,
    banner: `pl_banner_${menuId}`,
  })),
];

export const tables: Content['tables'] = {
  comment,
  sysMSG: [
    { id: CommentError.gone, type: 6, des: '这条评论已经不存在了' },
    { id: CommentError.badText, type: 6, des: '评论内容不符合要求' },
    { id: CommentError.liked, type: 6, des: '已经点过赞了' },
    { id: CommentError.reported, type: 6, des: '已经举报过这条内容了' },
    { id: CommentError.stranger, type: 6, des: '请重新登录后再试' },
  ],
};

/**
 * The rules are joined with line breaks, and the empty entry leaves a blank line between the two
 * sections.
 */
export const texts = {
  k_1660: '{0}小时前',
  k_1661: '{0}分钟前',
  k_1662: '{0}天前',
  k_1663: '说说你的看法吧',
  k_1664: '请输入{0}的评论内容',
  k_1665: '(剩余{0}字)',
  k_1671: "举报<font color='#ffb739'>{0}</font>的评论：",
  k_1672: '补充说明（选填）',
  commentCount: '共{0}条评论',
  commentLike: '赞 {0}',
  commentLiked: '已赞 {0}',
  commentLikedBefore: '已经点过赞了',
  commentReply: "<font color='#6cc3f8'>{0}：</font>{1}",
  commentAllReplies: '查看全部{0}条回复',
  commentPublished: '发布成功',
  commentReported: '举报已提交，感谢你的反馈',
  commentOffline: '评论服务暂时无法连接，请稍后再试',
  commentRules: [
    "<font color='#ffb739'>请勿发布以下内容：</font>",
    '1、广告、交易信息，以及任何形式的诈骗。',
    '2、辱骂、骚扰他人，或泄露他人的隐私。',
    '3、违反法律法规或低俗的内容。',
    '4、与话题无关的重复刷屏。',
    '',
    "<font color='#ffb739'>关于举报：</font>",
    '1、点击评论下的“举报”，或点击一条回复，即可举报。',
    '2、举报经核实后，相关内容将被删除，发布者可能被禁言。',
    '3、请如实举报，恶意举报同样会受到处罚。',
  ].join('\n'),
} as const;

const BANNER = { w: 546, h: 192 };

/**
 * Banner keys are built from the same module numbers as `banner` in the rows above, with the file
 * type added. A new feature therefore gets its row and its picture from one entry.
 */
export const pictures: Content['pictures'] = {
  pl_btn_pl_png: { shows: ['chat', 'teal', 'teal'] },
  pl_banner_01_png: { motif: 'goddess', ...BANNER },
  ...Object.fromEntries(
    features.map(([menuId, , , motif]) => [`pl_banner_${menuId}_jpg`, { motif, ...BANNER }]),
  ),
  ...Object.fromEntries(goddesses.map(({ id }) => [`godHead_${id}_jpg`, { w: 104, h: 104 }])),
};

/**
 * The content is filled up to 90 characters, tags included. The opening words take 12, so the
 * nine-character filler fits eight times and a ninth copy is cut after six.
 */
const review: Review = {
  id: 1,
  content: '<b>强烈推荐</b>！'.padEnd(90, '前期养她绝对不亏，'),
  player: { playerId: 1, name: LONGEST_NAME, sex: 0, head: 2, headFrame: 0 },
  time: 0,
  likes: 0,
  isLiked: false,
  replies: [],
  replyCount: 0,
};

export const openings: Content['openings'] = {
  CommentaryView: [Module.goddesses, 1],
  'CommentaryView banner': { params: [200], steps: [500, 'list.0.btnLike', 500, 'list.0.lblMore', 500] },
  'CommentaryView empty': { params: [502] },
  CommentInputView: [1, 200, LONGEST_NAME],
  CommentReportView: [1, review],
};
