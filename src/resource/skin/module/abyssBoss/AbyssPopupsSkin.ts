/*
 * Lays out the popups around the abyss boss: reminders, rewards, the prompt to fight, the task of
 * the whole server with its rankings, the opening notice and a story text. Most share one build: a
 * back plane that fills the popup, wells as grounds, then texts and lists over them. Rows appear
 * beside the popups that list them, and their widths are matched to the scrollers. Lists name
 * their skins and classes by strings, which no import checks.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, pictureOnly, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Set as a width with centred text instead of a position, so that a heading centres in its column.
 */
const head = { ...caption, y: 85, align: 'center' } as const;

/**
 * The headings meet edge to edge: 20 + 190 = 210 and 210 + 130 = 340. The rows repeat the widths
 * 190 and 130, so both places must change together.
 */
export const AbyssBossRemindSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'sy_title_bosstx_png', ...whole },
    { ...well, x: 20, y: 78, w: 511, h: 34 },
    { ...head, text: 'BOSS', x: 20, w: 190 },
    { ...head, text: 'BOSS等级', x: 210, w: 130 },
    { ...head, id: 'lblInfo', text: '提醒状态', x: 340, w: 190 },
    {
      is: 'scroller',
      id: 'remindScroll',
      x: 20,
      y: 114,
      w: 511,
      h: 531,
      horizontal: 'off',
      kids: [
        { is: 'list', id: 'remindList', layout: 'column', gap: 4, padding: [0, 0, 0, 3], row: 'AbyssBossRemindRenderSkin', rowClass: 'AbyssBossRemindRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * boxLbl1 lies over the box, which is 130 wide, and ignores touches, so a tap on the words toggles
 * the box. txtNo has the same place and starts hidden; it is meant to stand in for box and label,
 * not beside them.
 */
export const AbyssBossRemindRenderSkin = {
  w: 504,
  h: 50,
  kids: [
    { ...caption, id: 'txtInfo1', x: 0, w: 190, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'txtInfo2', x: 190, w: 130, cy: 0, align: 'center' },
    { is: 'checkBox', id: 'box1', skin: 'CheckBox1Skin', x: 334, cy: 0, w: 130 },
    { ...value, id: 'boxLbl1', text: '复活时提醒', size: 18, x: 372, cy: 0, touch: false },
    { ...value, id: 'txtNo', text: '条件未达成', size: 18, color: COLOR.quiet, x: 372, cy: 0, visible: false },
    { is: 'image', src: 'qftf_icn_x_png', left: 0, right: 0, bottom: 0, h: 2 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is centred and may grow to 424. Cells are 92 wide with gaps of 16 and 8 at either
 * end: three take 324 and stand in the middle, four take 432 and scroll. The height of 126 holds a
 * cell of 118 and the 4 above it. The generic keeps the id of the list a literal type.
 */
const rewards = <const I extends string>(id: I, text: string, y: number) =>
  ({
    is: 'group',
    x: 22,
    y,
    w: 437,
    h: 160,
    kids: [
      { ...well, ...whole },
      { ...caption, text, size: 18, cx: 0, y: 8 },
      {
        is: 'scroller',
        cx: 0,
        y: 32,
        maxW: 424,
        h: 126,
        vertical: 'off',
        kids: [{ is: 'list', id, layout: 'row', gap: 16, padding: [4, 8, 0, 8], row: 'AbyssBossRewardGridRenderSkin', rowClass: 'AbyssBossRewardGridRender' }],
      },
    ],
  }) as const;

/**
 * The two blocks are 160 high, so the first ends at 262, 10 above the second, and the second ends
 * at 432, 10 above the sentence.
 */
export const AbyssBossRewardSkin = {
  w: 481,
  h: 518,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'sjboss_title_jl_png', ...whole },
    { ...caption, text: '概率获得', x: 30, y: 72 },
    { ...value, id: 'txtNum', x: 122, y: 72, visible: false },
    rewards('gsList', '归属奖励', 102),
    rewards('commonList', '参与奖励', 272),
    { ...value, text: 'BOSS被击杀时在BOSS场景内的玩家均会获得奖励。', size: 18, cx: 0, y: 442 },
    { ...value, id: 'txtInfo', text: '', size: 18, color: COLOR.quiet, cx: 0, y: 470 },
  ],
} as const satisfies SkinData;

/**
 * The mark lies over the corner of the grid and lets touches through, so the grid can still be
 * tapped there.
 */
export const AbyssBossRewardGridRenderSkin = {
  w: 92,
  h: 118,
  kids: [
    { is: 'GridTipsItemView', id: 'grid', x: 0, y: 0 },
    { is: 'image', id: 'imgDouble', src: 'jl_icn_sb_png', x: 0, y: 0, w: 44, h: 26, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Drawn at 0.7 of its 40 by 40 where it is used.
 */
const close = pictureOnly('qrhd_btn_close_png');

/**
 * through lets touches in the left margin reach what lies beneath. The icon is centred in a group
 * of 67 by 67 over the round ground, so pictures of different sizes keep the same middle.
 */
export const AybssTipSkin = {
  w: 178,
  h: 212,
  through: true,
  kids: [
    // The margin leaves the boss button and its neighbours free.
    {
      is: 'group',
      x: 24,
      w: 154,
      h: 212,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '暗域Boss', size: 18, cx: 0, y: 10 },
        { is: 'image', src: 'sjboss_bstx_png', x: 43, y: 38, scale: 0.6 },
        { is: 'group', x: 43, y: 38, w: 67, h: 67, kids: [{ is: 'image', id: 'imgIcon', cx: 0, cy: 0, scale: 0.6 }] },
        { ...value, id: 'txtInfo', size: 16, x: 4, y: 112, w: 146, align: 'center', lineSpacing: 4 },
        { is: 'ScaleButton', id: 'btnGan', skin: 'Button1Skin', label: '挑战', fontSize: 18, w: 95, h: 35, cx: 0, bottom: 10 },
        { is: 'ScaleButton', id: 'btnClose', skin: close, right: 2, y: 2, w: 40, h: 40, scale: 0.7 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- the server's task ----

export const AbyssReachGridSkin = {
  w: 75,
  h: 112,
  kids: [
    { is: 'GridItemView', id: 'rwdGrid', x: 0, y: 0, scale: 0.82 },
    { is: 'image', id: 'rwdGet', src: 'bq_ylq_01_png', x: 0, y: 18, w: 75, h: 38, touch: false },
    { ...value, id: 'txtReach', size: 17, x: -12, y: 82, w: 100, align: 'center' },
  ],
} as const satisfies SkinData;

/** The picture has the words. */
const story = {
  kids: [{ is: 'image', id: 'picture', src: 'qftf_btn_aygs_png', ...whole }],
  states: {
    up: { picture: { src: 'qftf_btn_aygs_png' } },
    down: { picture: { src: 'qftf_btn_aygs_png' } },
    disabled: { picture: { src: 'qftf_btn_aygs_png' } },
  },
} as const satisfies SkinData;
/**
 * Shared by the two small buttons of the server popup, which add id, label and place.
 */
const more = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 18, w: 108, h: 42 } as const;

/**
 * The text is 82 wide and starts 10 left of the icon of 62, which centres it below. For x 96 the
 * icon covers 96 to 158 and the text 86 to 168, and the next text begins at 182. Returns a pair,
 * so the caller spreads it into its kids.
 */
const item = <const I extends string, const T extends string>(icon: I, text: T, x: number) =>
  [
    { is: 'image', id: icon, x, y: 0, w: 62, h: 62, touch: true },
    { ...value, id: text, size: 18, x: x - 10, y: 66, w: 82, align: 'center' },
  ] as const;

/**
 * The score bar and itemGrp share one group inside the scroller, so the rewards move with the bar
 * and keep their place under it. That group has no width here, as it depends on the rewards. Four
 * ranking rows of 46 with gaps of 2 take 190 of the 192, so a fifth makes the list scroll.
 * txtScore and txtMyRank stand on the same line as the heading of that list.
 */
export const AbyssServerBossSkin = {
  w: 618,
  h: 944,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'qftf_title_aybs_png', ...whole },
    { is: 'image', src: 'qftf_banner_png', x: 22, y: 84, w: 574, h: 170 },
    { ...caption, text: '全服讨伐积分', x: 40, y: 100 },
    { ...caption, id: 'txtServerScore', size: 34, bold: true, x: 40, y: 130 },
    { is: 'ScaleButton', id: 'btnStory', skin: story, x: 482, y: 94, w: 108, h: 42 },
    { ...more, id: 'btnTarget', label: '讨伐目标', x: 482, y: 144 },
    { ...value, id: 'txtTime', size: 18, x: 40, y: 180 },
    { ...value, id: 'txtOpenTxt', size: 18, x: 40, y: 212 },
    { is: 'ScaleButton', id: 'btnGan', skin: 'Button1Skin', label: '前往挑战', fontSize: 20, w: 130, h: 48, x: 456, y: 196 },
    {
      is: 'scroller',
      id: 'scroll',
      x: 22,
      y: 264,
      w: 574,
      h: 138,
      vertical: 'off',
      kids: [
        {
          is: 'group',
          kids: [
            { is: 'ProgBar', id: 'pBar', skin: 'AbyssScoreBarSkin', x: 0, y: 4, h: 12 },
            { is: 'group', id: 'itemGrp', x: 0, y: 22 },
          ],
        },
      ],
    },
    { ...well, x: 22, y: 410, w: 574, h: 252 },
    { ...caption, text: '公会排行', x: 40, y: 422 },
    { ...value, id: 'txtScore', size: 18, x: 150, y: 423 },
    { ...value, id: 'txtMyRank', size: 18, x: 322, y: 423 },
    { ...more, id: 'btnRank', label: '排名奖励', x: 476, y: 415 },
    {
      is: 'scroller',
      x: 40,
      y: 462,
      w: 538,
      h: 192,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'rankLst', layout: 'column', gap: 2, row: 'AbyssBossServerRankRenderSkin', rowClass: 'AbyssBossServerRankRender' }],
    },
    { ...well, x: 22, y: 670, w: 574, h: 244 },
    { ...caption, text: '提交物资', x: 40, y: 682 },
    { is: 'checkBox', id: 'ckTip', skin: 'CheckBox1Skin', label: '可提交时提醒', x: 400, y: 676 },
    { is: 'group', x: 52, y: 718, kids: [...item('imgIcon1', 'txtCost1', 0), ...item('imgIcon2', 'txtCost2', 96), ...item('imgIcon3', 'txtCost3', 192)] },
    { is: 'ScaleButton', id: 'btnSubmit', skin: 'Button3Skin', label: '全部提交', fontSize: 22, w: 150, h: 56, x: 420, y: 734 },
    { ...caption, text: '获取途径', size: 18, x: 40, y: 846 },
    { is: 'list', id: 'lstWay', x: 136, y: 818, layout: 'row', gap: 16, rowClass: 'BtnGetWayRender' },
  ],
} as const satisfies SkinData;

/**
 * Has no width of its own: ground and thumb are tied to both sides and follow the bar that uses
 * the skin. The thumb keeps 2 free all round, 2 + 8 + 2 = 12 in height.
 */
export const AbyssScoreBarSkin = {
  h: 12,
  kids: [
    { is: 'image', src: 'sjboss_bar_02_png', left: 0, right: 0, h: 12, grid: [4, 3, 79, 2] },
    { is: 'image', id: 'thumb', src: 'sjboss_bar_01_png', left: 2, right: 2, y: 2, h: 8, grid: [3, 2, 79, 2] },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller of the ranking, 538, so the offsets from the right edge hold there.
 */
export const AbyssBossServerRankRenderSkin = {
  w: 538,
  h: 46,
  kids: [
    { is: 'RankItemView', id: 'rankItem', x: 10, cy: 0, scale: 0.6 },
    { ...value, id: 'txtIndex', size: 18, x: 90, cy: 0, multiline: false },
    { ...value, id: 'txtScore', size: 18, right: 30, w: 80, cy: 0, align: 'center' },
    { is: 'image', src: 'qftf_icn_x_png', cx: 0, bottom: 0, w: 271, h: 2 },
  ],
} as const satisfies SkinData;

/**
 * Three reward rows of 158 with gaps of 6 take 486 of the 600; a fourth brings them to 650 and
 * makes the list scroll. The note below is a default text that can be replaced through lblNote.
 */
export const AbyssBossRankRwdSkin = {
  w: 550,
  h: 806,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'qftf_title_pmjl_png', ...whole },
    {
      is: 'scroller',
      x: 15,
      y: 84,
      w: 520,
      h: 600,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'rwdList', layout: 'column', gap: 6, row: 'AbyssbossRwdRenderSkin', rowClass: 'AbyssbossRwdRender' }],
    },
    { ...well, x: 15, y: 694, w: 520, h: 40 },
    { ...caption, id: 'lblNote', text: '开服第3天结束讨伐，奖励通过邮件进行发送', size: 18, cx: 0, y: 704 },
    { ...value, id: 'txtTime', size: 18, cx: 0, y: 746, w: 260, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * Scaled by 1.2, the title picture covers 18 to 222 across and 62 to 134 down, so it ends before
 * the list at 244. grpEff stands at its horizontal middle, 18 + 204 / 2 = 120, and is listed
 * earlier, so an effect in it plays behind the picture.
 */
export const AbyssbossRwdRenderSkin = {
  w: 520,
  h: 158,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIndex', src: 'qftf_txt_bsjl_png', x: 18, y: 14, w: 110, h: 32 },
    { is: 'group', id: 'grpEff', x: 120, y: 96, scale: 1.2 },
    { is: 'image', id: 'icon', src: 'title_30005_png', x: 18, y: 62, w: 170, h: 60, scale: 1.2 },
    { is: 'list', id: 'lstRwd', x: 244, cy: 2, layout: 'row', gap: 14, scale: 0.85, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

/**
 * Either text starts 24 inside its well, at 46 and at 304, and wraps at 200.
 */
const column = { ...value, y: 524, w: 200, h: 190, size: 20, lineSpacing: 17 } as const;

/**
 * The wells span 22 to 270 and 280 to 528, so together they are as wide as the picture above them.
 */
export const AbyssBossOpenEndSkin = {
  w: 550,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'qftf_title_aybs_png', ...whole },
    { is: 'image', src: 'qftf_open_end_png', x: 22, y: 84, w: 506, h: 350 },
    { is: 'image', src: 'qftf_txt_mbjl_png', cx: 0, y: 446, w: 300, h: 44 },
    { ...well, x: 22, y: 500, w: 248, h: 246 },
    { ...well, x: 280, y: 500, w: 248, h: 246 },
    { ...column, id: 'txtPro1', x: 46 },
    { ...column, id: 'txtPro2', x: 304 },
  ],
} as const satisfies SkinData;

/**
 * A bar without a track. The grid leaves 6 at the top and at the bottom of the 40 unstretched, so
 * the ends keep their shape when the thumb changes its length.
 */
const thin = { w: 6, kids: [{ is: 'image', id: 'thumb', src: 'aybs_scroll_png', w: 6, h: 40, grid: [2, 6, 2, 28] }] } as const satisfies SkinData;

/**
 * maxH lets a short text keep the scroller small, while a longer one scrolls from 280 on. At that
 * height it ends at 366, 12 above the end of the well, as at its top. The text ends at 8 + 475 =
 * 483 of the 491, which leaves 8 for the bar of 6.
 */
export const AbyssTaskStorySkin = {
  w: 535,
  h: 440,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'syBOSS_title_syzm_png', ...whole },
    { ...well, x: 16, y: 74, w: 503, h: 304 },
    {
      is: 'scroller',
      id: 'desc_scr',
      x: 22,
      y: 86,
      w: 491,
      maxH: 280,
      horizontal: 'off',
      verticalBar: thin,
      kids: [{ is: 'group', id: 'desc_grp', kids: [{ ...value, id: 'lbl_desc', x: 8, w: 475, size: 20, lineSpacing: 10 }] }],
    },
  ],
} as const satisfies SkinData;
