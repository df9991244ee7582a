/*
 * Supplies the wedding feature with its rows, wording, picture descriptions and sample view
 * openings. Couple achievements are written as short lists of steps and expanded to full rows by
 * one helper, while recharge gifts get their ids from their position. The notice numbers declared
 * here are the ids of rows in the message table, so code that sends a notice and the text shown
 * for it meet at one constant. The openings at the end combine a few shared messages and partners
 * to put the views in the states single, engaged and claimed.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { CoupleAchievementRow, CoupleGiftRow } from '#module/marriage/tables';
import type { Content, Messages } from '../Content.ts';
import { LONGEST_NAME, MARKUP_NAME } from '../world/robots.ts';

/** Rows of `sysMSG` with messages of the server. */
export const MarriageNotice = {
  engaged: 108_601,
  taken: 108_602,
  giftSent: 108_603,
  unknown: 108_604,
  left: 108_605,
  giftKnown: 108_606,
  away: 108_607,
  sameSex: 108_608,
  asked: 108_609,
  isVoid: 108_610,
  hasPartner: 108_611,
} as const;

/** The types of the couple's achievements. */
export const CoupleDeed = { days: 1, roses: 2, blessings: 3 } as const;

/**
 * Expands the steps of one achievement type into rows. The id is the type times 100 plus the
 * step's place from one, so the second rose step becomes 202, and ids stay apart while a type has
 * fewer than 100 steps. The numeral comes from a string of four characters: a fifth step would get
 * "undefined" in its name. Spreading an undefined `moduleID` adds no key, so rows without a module
 * lack the field altogether.
 */
const chain = (
  type: number,
  name: string,
  desc: (need: number) => string,
  steps: readonly (readonly [need: number, reward: string])[],
  moduleID?: number,
): CoupleAchievementRow[] =>
  steps.map(([need, reward], i) => ({
    id: type * 100 + i + 1,
    type,
    need,
    name: `${name}${'一二三四'[i]}`,
    desc: desc(need),
    reward: costs(reward),
    ...(moduleID && { moduleID }),
  }));

/**
 * Position decides both id and numeral, so a step put in the middle renumbers those after it; add
 * steps at the end to keep existing ids. The blessings have three steps and take ids 301 to 303.
 * Only the rose rows carry a `moduleID`, the shop's.
 */
const marriageActive = [
  ...chain(CoupleDeed.days, '相伴', (need) => `与伴侣携手相伴${need}天`, [
    [1, '1:50'],
    [7, '1:100'],
    [30, '1225:20'],
    [99, '1225:50'],
  ]),
  ...chain(
    CoupleDeed.roses,
    '赠人玫瑰',
    (need) => `赠送伴侣${need}朵玫瑰`,
    [
      [9, '1:50'],
      [99, '1225:10'],
      [520, '1225:30'],
      [999, '1225:60'],
    ],
    Module.shop,
  ),
  ...chain(CoupleDeed.blessings, '众人祝福', (need) => `收到${need}条祝福`, [
    [3, '2:50000'],
    [10, '2:100000'],
    [50, '1:200'],
  ]),
];

/**
 * Ids follow the order of the list: the gift for 98 is row 3. The `as const` keeps each pair a
 * tuple, so that `needNumber` is typed as a number and `reward` as a string; without it both would
 * be a union that neither field accepts.
 */
const marriageRechargeAcc: CoupleGiftRow[] = (
  [
    [6, '1225:10,1210:9,2:100000'],
    [30, '1225:20,1210:19,1102:2'],
    [98, '1225:40,1004:5,1102:3'],
    [198, '1225:60,1005:2,1103:1'],
    [328, '1225:99,1005:5,1103:2'],
  ] as const
).map(([needNumber, reward], i) => ({ id: i + 1, needNumber, reward: costs(reward) }));

/**
 * Values in `common` are strings, even for single numbers. Rows 6113 to 6115 are parallel lists
 * and must keep the same length and order: index 1 gives 丘比特, the picture main_tx_4 and message
 * 20622, whose text is in `sysMSG` below. Row 6135 is taken from `CoupleDeed`, so it follows if
 * the number of the rose type changes. A new entry in `MarriageNotice` needs its own row here too.
 */
export const tables: Content['tables'] = {
  marriageActive,
  marriageRechargeAcc,
  common: [
    { id: 6103, value: '1210:9,1210:52,1210:99' },
    { id: 6104, value: '1:90,1:520,1:990' },
    { id: 6111, value: '祝新婚快乐，百年好合！' },
    { id: 6112, value: '30' },
    // Lists for the system's blessings: the blessing's id is the index.
    { id: 6113, value: '月老,丘比特,女神伊莉雅' },
    { id: 6114, value: 'main_tx_2,main_tx_4,main_tx_1' },
    { id: 6115, value: '20621,20622,20623' },
    { id: 6135, value: String(CoupleDeed.roses) },
    { id: 6160, value: '40' },
  ],
  sysMSG: [
    { id: 20_413, type: 1, des: '恭喜你成功在茫茫人海中寻得真爱牵手' },
    { id: 20_421, type: 1, des: "收到了<font color='#ffb739'>{0}</font>赠送的玫瑰，心里甜甜的" },
    { id: 20_422, type: 1, des: "把玫瑰送给了<font color='#ffb739'>{0}</font>，爱意又浓了几分" },
    { id: 20_606, type: 1, des: '愿得一人心，白首不相离' },
    { id: 20_607, type: 1, des: '世界那么大，我只想和你一起冒险' },
    { id: 20_608, type: 1, des: '一起刷副本，一起看星星，你愿意吗？' },
    {
      id: 20_609,
      type: 1,
      des: "<font color='#ffb739'>{0}</font>与<font color='#ffb739'>{1}</font>举行了婚礼，愿他们百年好合",
    },
    {
      id: 20_610,
      type: 1,
      des: "<font color='#ffb739'>{0}</font>与<font color='#ffb739'>{1}</font>互许真心，约定携手一生",
    },
    { id: 20_621, type: 1, des: '千里姻缘一线牵，祝你们恩爱到白头' },
    { id: 20_622, type: 1, des: '爱神之箭已经射中你们的心' },
    { id: 20_623, type: 1, des: '愿女神的祝福永远伴随你们' },
    { id: MarriageNotice.engaged, type: 6, des: '你与{0}已互许真心，快去选一枚戒指举行婚礼吧' },
    { id: MarriageNotice.taken, type: 6, des: '对方已经有伴侣了' },
    { id: MarriageNotice.giftSent, type: 6, des: '贺礼已送达，新人向你道谢' },
    { id: MarriageNotice.unknown, type: 6, des: '找不到这位玩家' },
    { id: MarriageNotice.left, type: 6, des: '{0}已与你缘尽，你恢复了单身' },
    { id: MarriageNotice.away, type: 6, des: '对方不在线，请稍后再求婚' },
    { id: MarriageNotice.asked, type: 6, des: '已向对方求婚，请耐心等待答复' },
    { id: MarriageNotice.isVoid, type: 6, des: '这次求婚已经失效了' },
    { id: MarriageNotice.hasPartner, type: 6, des: '你已经有伴侣了' },
    { id: MarriageNotice.sameSex, type: 6, des: '只能向异性玩家求婚' },
    { id: MarriageNotice.giftKnown, type: 6, des: '你已经为这对新人送过贺礼了' },
  ],
};

/**
 * Numbers in braces refer to arguments by index, not by their order in the sentence: in `k_2457`
 * the colour is {2} although it comes first. `k_2350` takes the named parts Y, M and D instead.
 * Keep the placeholders when rewording, as the caller's arguments depend on them.
 */
export const texts = {
  k_1228: "<font color='#ffb739'>{0}</font>向你求婚，你愿意与对方携手一生吗？",
  k_1246: '<u>残忍拒绝</u>',
  k_1259: "确定要与<font color='#ffb739'>{0}</font>缘尽于此吗？你会失去婚戒，誓约也暂不生效",
  k_1263: '寻找伴侣',
  k_1272: '请先选择一枚戒指',
  k_1275: '已申请',
  k_1276: '已向对方求婚，请耐心等待答复',
  k_1277: '{0}婉拒了你的求婚',
  k_1280: '你还没有伴侣',
  k_1312: '已被拒',
  k_1330: '你已经有伴侣了',
  k_1332: '对方已经拒绝了你的求婚',
  k_1337: '已经给这对新人送过贺礼了',
  k_1481: '祝福语最多{0}个字',
  k_1576: '确定不为这对新人送上祝福吗？',
  k_1835: '举行婚礼',
  k_1842: '发布恋爱宣言',
  k_2279: '朵',
  k_2280: "拥有：<font color='#6eb84a'>{0}</font>",
  k_2295: '前往充值',
  k_2340: '玫瑰不足，可领取每日心意或挑战情缘副本获得',
  k_2350: '{Y}年{M}月{D}日',
  k_2376: '<u>玫瑰记录</u>',
  k_2386: '请写下或选择一句恋爱宣言',
  k_2457: "与伴侣累计充值<font color='{2}'>{0}</font>/{1}",
  k_2722: '{0}钻石',
} as const;

/**
 * Has a fixed size, unlike `sheet`, and is spread into its entry, which therefore owns a copy.
 */
const page = { motif: 'love', w: 640, h: 1280 } as const;
/**
 * One object shared by several entries below, so a field added here changes the look of every
 * picture that uses it. An entry that needs a difference should spread it into a new object.
 */
const sheet = { motif: 'love' } as const;
/**
 * Keys are picture names with the dot before the extension written as an underscore. The value
 * tells what to draw: a motif, a place, a line of text or a set of shapes and colours. Spaces
 * inside a text are part of the lettering.
 */
export const pictures: Content['pictures'] = {
  module_title_86_png: { text: '结 婚' },
  la_qh_bg_jpg: { place: 'holyLand' },
  la_ea_bg_jpg: { place: 'garden' },
  la_laq_bg_jpg: { ...page },
  la_qh_bg_tc_png: sheet,
  la_bg_qhcg_png: sheet,
  la_bg_zfk_png: sheet,
  la_bg_xfsc_png: { text: '愿得一人心　白首不相离' },
  la_bg_zhufu_png: sheet,
  la_bg_sl_png: sheet,
  lalh_bg_png: sheet,
  hycj_bg_xy_png: sheet,
  hycj_banner_png: sheet,
  la_icn_ax_png: { shows: ['heart', 'rose', 'ruby'] },
  la_laq_bq_tj_png: { text: '推 荐' },
  la_bq_yxz_png: { text: '已选择' },
  lalh_txt_gg01_png: { text: '初见倾心' },
  lalh_txt_gg02_png: { text: '两情相悦' },
  lalh_txt_gg03_png: { text: '心心相印' },
  lalh_txt_gg04_png: { text: '情比金坚' },
  lalh_txt_gg05_png: { text: '白首不离' },
};

/**
 * Two partners of different sex, 0 and 1, in keeping with the notice that refuses a proposal to
 * the same sex. Between them they bring both special names from the robots into the views that
 * show a couple.
 */
const [LONG, TYPED] = [
  { name: LONGEST_NAME, sex: 0, head: 2, headFrame: 0 },
  { name: MARKUP_NAME, sex: 1, head: 5, headFrame: 0 },
];
/**
 * Holds the partners in the same order in which `WeddingGiftView` gets their names, with the same
 * number 7 that follows them there.
 */
const couple = { marriageId: 7, marryInfo: [LONG, TYPED] };
/**
 * The message has an empty body. It also comes first in the engaged opening, so that both states
 * of `WeddingView` start from the same point.
 */
const single: Messages = { n_8513: {} };
/**
 * The state between a promise and a wedding: no wedding held, no time of marriage and no ring on
 * either side. `sex` has to stand after the spread of `LONG`, whose own value 0 would otherwise
 * win.
 */
const engaged: Messages = {
  n_8502: {
    target: {
      ...LONG,
      sex: 1,
      playerId: 7,
      level: 5100,
      chatFrame: 0,
      vipLv: 3,
      vipCard: 0,
      familyOrder: 0,
      channelId: '',
      blueDiamondInfo: null,
      showStand: null,
      wingId: 0,
    },
    holdWedding: 0,
    marryTime: 0,
    ring: null,
    targetRing: null,
    sendRingIds: [],
  },
};

/**
 * The part of a key before the space is the view and the rest names a variant, since an object
 * can't hold one key twice. A plain array is the view's parameters; an object can add messages
 * that come `before`, or `steps`, which mix messages with names of buttons. In the claimed gifts,
 * a recharge of 40 passes the needs 6 and 30 but not 98, and `recList` has gift 1 alone, so taken,
 * reached and unreached gifts appear together.
 */
export const openings: Content['openings'] = {
  MakeMargeTipsView: [{ target: 7, targetName: LONGEST_NAME }],
  MakeMargeView: [{ target: 7, targetName: LONGEST_NAME }],
  WedSendTipView: [{ info: couple }],
  WedZhuFuView: [{ info: couple }],
  WeddingGiftView: [LONGEST_NAME, MARKUP_NAME, 7],
  'WeddingView single': { steps: [single] },
  'WeddingView engaged': { steps: [single, engaged] },
  'WedWallView single': { steps: ['btnCause', 'btnGo', 'btnOk'] },
  'MakeMargeView single': { before: single, params: [{ target: 7, targetName: MARKUP_NAME }] },
  'WedZhuFuTotalView single': { before: single, params: [{ info: couple }] },
  'MarriageRecordView empty': { before: { n_8578: { records: null } } },
  'MarriageGiftView claimed': { before: { n_8568: { recharge: 40, recList: [1] } } },
};
