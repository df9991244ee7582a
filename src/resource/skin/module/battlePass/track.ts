/*
 * Lays out the pages of the battle pass: the hub with its tabs, the rewards for each level, and
 * the tasks that raise the level. Both pages start from pageSize and pageGround and show the
 * season's time through the same group, each at its own place. The level bar is built once and
 * exported at two widths, and the pages place it by the view names TokenRewardProgressView and
 * TokenTaskProgressView. Top and bottom anchors let the lists take the height that the fixed parts
 * leave. Overlays such as marks, locks and red dots come after what they cover.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { round, side } from '#skin/module/goddess/parts';

/**
 * Label and icon stand in one entry, so a tab can be moved without parting them. The numbers at
 * the end of the icon names follow the present order.
 */
export const TokenTaskMainSkin = hub(
  [
    { label: '荣耀战令', icon: 'btn_fun_180_0_png' },
    { label: '战令任务', icon: 'btn_fun_180_1_png' },
    { label: '赛季任务', icon: 'btn_fun_180_2_png' },
  ],
  besideGoddess,
);

/** The frame's title covers the top of the pages. */
export const pageSize = { w: 640, h: 947 } as const;
/**
 * Must be the first of the kids, as it covers the whole page and would hide anything listed before
 * it.
 */
const pageGround = { is: 'image', src: 'nssy_bg_01_jpg', ...whole } as const;

/**
 * Has no y, so the page adds one: 180 for the rewards, while the tasks use 166 and also move x to
 * 36. The row layout keeps the time right after its caption. Touch is off for the group and its
 * kids, so it takes no taps.
 */
const seasonTime = {
  is: 'group',
  x: 30,
  h: 24,
  layout: 'row',
  gap: 4,
  touch: false,
  touchKids: false,
  kids: [
    { ...onPicture, text: '赛季剩余：', size: 18 },
    { ...onPicture, id: 'lblTime', size: 18, color: COLOR.time },
  ],
} as const;

/**
 * The empty bar. The caller gives x, y and w, and must give the same to fill.
 */
const track = { is: 'image', src: 'ghrw_bar_ac_png', grid: [3, 2, 25, 20], h: 24 } as const;
/**
 * Lies over track at the same place and starts at full width, so a full bar covers the track
 * exactly. The id lets code change how much of it shows.
 */
const fill = { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', grid: [5, 6, 17, 5], h: 24 } as const;

/** The level of the pass, with its bar and a link that sells levels. */
const levelBar = <const W extends number>(w: W, isBuying: boolean) =>
  ({
    w: 500,
    h: 66,
    kids: [
      { is: 'image', src: 'nssy_icn_dj_png', x: 0, y: 0, w: 66, h: 66 },
      { ...onPicture, id: 'lblLevel', x: 0, w: 66, y: 22, align: 'center', bold: true },
      { ...track, x: 74, y: 20, w },
      { ...fill, x: 74, y: 20, w },
      { ...onPicture, id: 'lblProgress', x: 74, y: 22, w, align: 'center', size: 18 },
      { ...onPicture, id: 'lblUpgrade', text: '提升等级', x: 74 + w + 14, y: 8, h: 48, valign: 'middle', color: COLOR.time, visible: isBuying },
    ],
  }) as const;

/**
 * With a bar of 288, the link starts at 74 + 288 + 14 = 376, which leaves 124 of the 500 for its
 * text.
 */
export const TokenRewardProgressSkin = levelBar(288, true) satisfies SkinData;
/**
 * The bar may be longer here because the link is not shown. lblUpgrade is hidden rather than left
 * out, so both skins have the same ids and one piece of code can serve both.
 */
export const TokenTaskProgressSkin = levelBar(310, false) satisfies SkinData;

/**
 * Shared by the rows of the list and by showReward, which is the same kind of row fixed below the
 * list. The width equals that of the scroller.
 */
const ROW = { w: 616, h: 116 } as const;

/**
 * The page is 947 high, and the scroller takes what is left between 246 from the top and 242 from
 * the bottom: 459, or nearly four rows of 116 with gaps of 4. Below it, showReward runs from 747
 * to 863 and the buttons start at 873. grpBuy and imgHas share the place at cx 130, so only one of
 * them should show at a time. grpSub is last and starts hidden; once shown, it lies over
 * everything from y 96 down.
 */
export const TokenRewardSkin = {
  ...pageSize,
  kids: [
    pageGround,
    { is: 'TokenRewardProgressView', id: 'progressView', x: 24, y: 106 },
    { ...seasonTime, y: 180 },
    { ...side, id: 'btnLook', skin: round('nssy_btn_ckdj_png'), label: '查看奖励', y: 104 },
    { ...well, x: 8, top: 208, w: 624, bottom: 234 },
    { ...caption, text: '等级', x: 30, y: 216 },
    { ...caption, text: '免费奖励', x: 136, y: 216 },
    { ...caption, text: '皇家战令奖励', x: 366, y: 216 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 12,
      top: 246,
      w: 616,
      bottom: 242,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'TokenRewardRender', virtual: true }],
    },
    { ...onPicture, text: '珍稀等级奖励', x: 20, bottom: 204, color: COLOR.highlight },
    { is: 'TokenRewardRender', id: 'showReward', x: 12, bottom: 84, ...ROW },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '一键领取', cx: -130, bottom: 14, w: 190, h: 60 },
    {
      is: 'group',
      id: 'grpBuy',
      cx: 130,
      bottom: 14,
      w: 190,
      h: 60,
      kids: [{ is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '激活战令', w: 190, h: 60 }],
    },
    { is: 'image', id: 'imgHas', src: 'nssy_txt_yjh_png', cx: 130, bottom: 20, touch: false },
    { is: 'group', id: 'grpSub', left: 0, right: 0, top: 96, bottom: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Used for the free and the paid rewards of one level. The id and x are added in the row, as they
 * are all that differs.
 */
const rewards = { is: 'list', layout: 'row', gap: 6, rowClass: 'TokenRewardGridRender' } as const;

/**
 * The cells are 76 wide with gaps of 6. Two free ones take 158, from 106 to 264, just short of the
 * divider at 270. Four paid ones take 322, from 284 to 606, inside the 616. More than that would
 * cross the divider or the edge, as the lists do not scroll. The headings in TokenRewardSkin are
 * placed by hand above these columns, so move them together.
 */
export const TokenRewardRenderSkin = {
  ...ROW,
  kids: [
    rowGround,
    { ...onPicture, id: 'fntLevel', x: 6, w: 90, cy: 0, size: 26, bold: true, align: 'center', color: COLOR.caption },
    { ...rewards, id: 'list0', x: 106, cy: 0 },
    { is: 'rect', color: 0x6a55b8, alpha: 0.6, x: 270, y: 14, w: 2, h: 88 },
    { ...rewards, id: 'list1', x: 284, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The marks have touch off, so a tap on them still reaches the item below. The lock and the red
 * dot share the top right corner, and the dot comes later, so it lies on top if both show. The
 * item is scaled by 0.84 to suit a cell of 76; changing the cell also changes how many fit in
 * TokenRewardRenderSkin.
 */
export const TokenRewardGridRenderSkin = {
  w: 76,
  h: 76,
  kids: [
    { is: 'GridTipsItemView', id: 'itemView', scale: 0.84 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, cy: 0, w: 74, touch: false },
    { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', right: 0, y: 0, w: 26, h: 28, touch: false },
    { ...redDot, id: 'imgRed', right: 0, y: -2 },
  ],
} as const satisfies SkinData;

// ---- tasks ----

export const TokenTaskSkin = {
  ...pageSize,
  kids: [
    pageGround,
    { is: 'image', src: 'nssy_banner_rw_png', x: 12, y: 100, w: 616, h: 176, touch: false },
    { is: 'rect', color: 0x0f0a24, alpha: 0.7, x: 14, y: 198, w: 612, h: 70, touch: false },
    { ...onPicture, text: '战令任务', x: 36, y: 116, size: 34, bold: true, color: COLOR.caption, stroke: 3 },
    { ...seasonTime, x: 36, y: 166 },
    { is: 'TokenTaskProgressView', id: 'progressView', x: 30, y: 200 },
    { is: 'list', id: 'listType', x: 14, y: 282, layout: 'row', gap: 6, rowClass: 'TokenTaskTypeRender' },
    {
      is: 'group',
      id: 'grpReset',
      right: 24,
      y: 294,
      h: 26,
      layout: 'row',
      gap: 4,
      touch: false,
      touchKids: false,
      kids: [
        { ...onPicture, id: 'lblType', size: 18 },
        { ...onPicture, id: 'lblResetTime', size: 18, color: COLOR.time },
      ],
    },
    { ...well, id: 'grpListBg', x: 8, top: 330, w: 624, bottom: 8 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 12,
      top: 335,
      w: 616,
      bottom: 14,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listTask', layout: 'column', gap: 6, rowClass: 'TokenTaskRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The button has touch off, so the tap belongs to the list's row and not to the button. imgBg is a
 * thin divider outside the tab: right -5 with a width of 4 puts it at 151 to 155, in the gap of 6
 * before the next tab.
 */
export const TokenTaskTypeRenderSkin = {
  w: 150,
  h: 46,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nssy_bg_yq_png', right: -5, cy: 0, w: 4, h: 36 },
    { is: 'TabBtn', id: 'tabBtn', skin: 'TabBtn30Skin', label: '每日任务', w: 150, h: 46, touch: false },
    { ...redDot, id: 'imgRed', right: 2, top: 0 },
  ],
} as const satisfies SkinData;

/**
 * btn, imgHas and grpTip all lie at the right end, for example btn from 468 to 600 and grpTip from
 * 422 to 606, so code must show just the one that fits the state of the task. The reward list is
 * scaled as a whole, so its gap of 12 appears as about 9. lblGo has a height of 46 to give the
 * link a larger area to tap.
 */
export const TokenTaskRenderSkin = {
  w: 616,
  h: 130,
  kids: [
    rowGround,
    { is: 'image', id: 'imgType', src: 'nssy_icn_ptrw_png', x: 12, cy: 0, w: 70, h: 70 },
    { ...value, id: 'lblTitle', x: 94, y: 10 },
    { is: 'list', id: 'listRwd', x: 94, y: 38, scale: 0.76, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'imgKuFu', src: 'kuanfu_png', x: 2, y: 2, touch: false },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 16, cy: 0, w: 132, h: 54, fontSize: 22 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', right: 24, cy: 0, touch: false },
    {
      is: 'group',
      id: 'grpTip',
      right: 10,
      y: 22,
      w: 184,
      h: 92,
      kids: [
        { ...value, text: '需要开启皇家战令', size: 18, cx: 0, y: 8 },
        { ...value, id: 'lblGo', text: '前往开启', cx: 0, y: 36, h: 46, valign: 'middle', color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;
