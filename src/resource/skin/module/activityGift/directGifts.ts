/*
 * Describes three gift screens and the list rows they show as constant data, with no logic of its
 * own. A screen reaches its rows through the class name in `rowClass`, so the row size and the
 * scroller around the list have to be changed together. Shared pieces are spread first and the
 * keys after them override, which makes key order matter. The order of `kids` matters too, since
 * later ones are drawn over earlier ones. Elements with an `id` are the handles for code that
 * fills in texts, pictures and visibility.
 */
import type { SkinData } from '#engine';
import { panelRows } from '#skin/activity/panels';
import { claimButton, claimedStamp, rewardCells } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { hubGround, hubSize } from '#skin/common/hub';
import { caption, onPicture, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { cells, inLine } from '#skin/common/costs/parts';

const line = { ...onPicture, size: 18 } as const;
/**
 * The text is a placeholder that a user of the piece may override after the spread: the VIP
 * counter below replaces it with '+0', while `lblPrice` keeps the '0'.
 */
const number = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4, text: '0' } as const;
/**
 * One rectangle for both `btnGet` and `grpHas`, so the stamp lands exactly where the button was.
 * Its top edge is 176 + 66 = 242 above the bottom, 8 short of the reward panel at 250.
 */
const BUY = { cx: 0, bottom: 176, w: 200, h: 66 } as const;

/**
 * The upper parts hang from the top edge and the lower ones from the bottom edge, so a change of
 * height is taken up by the showcase between them (`top: 236`, `bottom: 412`). The reward panel
 * reaches 250 + 160 = 410, which leaves 2 free below the showcase. The time strip and `btnAll`
 * share a middle line: 145 + 16 and 138 + 23 are both 161.
 */
export const ActivityDirectBuySkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'zglb_bg_jpg', ...whole },
    {
      is: 'group',
      x: 16,
      y: 145,
      w: 300,
      h: 32,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', cx: 0, cy: 0 },
      ],
    },
    { is: 'ScaleButton', id: 'btnAll', skin: 'Button3Skin', label: '礼包一览', right: 16, y: 138, w: 124, h: 46 },
    {
      is: 'group',
      cx: 0,
      top: 236,
      bottom: 412,
      w: 460,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgShowBox', src: 'zglb_icn_0_png', cx: 0, cy: 0, w: 260, h: 240 },
        {
          is: 'group',
          id: 'grpRebate',
          right: 0,
          cy: -70,
          w: 124,
          h: 74,
          kids: [
            { is: 'image', src: 'zglb_icn_fl_png', ...whole },
            { ...onPicture, text: '返利', size: 18, cx: 0, y: 10 },
            { ...onPicture, id: 'lblRebate', text: '1000%', size: 26, bold: true, color: COLOR.highlight, cx: 0, y: 34 },
          ],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 250,
      w: 600,
      h: 160,
      kids: [
        { ...well, ...whole },
        {
          ...inLine,
          cx: 0,
          y: 6,
          kids: [
            { ...caption, text: '礼包价值' },
            { ...number, id: 'lblPrice', scale: 0.8 },
            { is: 'image', src: 'itemIcon_1_png', w: 28, h: 28 },
          ],
        },
        { ...cells, id: 'listRwd', cx: 0, y: 42 },
      ],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '', ...BUY },
    { is: 'group', id: 'grpHas', ...BUY, touch: false, kids: [{ is: 'image', src: 'bq_ylq_02_png', cx: 0, cy: 0 }] },
    hubGround,
    {
      is: 'scroller',
      cx: 0,
      bottom: 8,
      w: 630,
      h: 150,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listBtn', layout: 'row', gap: 0, rowClass: 'ActivityDirectBuyRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The scroller for these cells is 630 wide, which is exactly five cells of 126 with no gap. A
 * wider cell would cut off the fifth.
 */
const BOX = { w: 126, h: 141 } as const;
/**
 * `imgHas` stays outside `grpBox`, so scaling or fading the group leaves the stamp as it is.
 * `imgSelect` comes before `imgBox` and therefore frames the picture without covering it.
 */
export const ActivityDirectBuyRenderSkin = {
  ...BOX,
  kids: [
    {
      is: 'group',
      id: 'grpBox',
      ...BOX,
      kids: [
        { is: 'image', src: 'zglb_bg_lbk_png', ...whole },
        { is: 'image', id: 'imgSelect', src: 'zglb_bg_xzk_png', ...whole, visible: false },
        { is: 'image', id: 'imgBox', src: 'zglb_xicn_0_png', cx: 0, y: 14, w: 94, h: 86 },
        { ...redDot, id: 'imgTip', right: 4, top: 4 },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, bottom: 12 },
      ],
    },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, cy: -14, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * `lblTime` at 206 lies on the foot of the banner, which ends at 84 + 156 = 240. The strip below
 * runs from 242 to 278 and the list from 284 to 724.
 */
export const ActivityDirectGiftSkin = {
  w: 550,
  h: 762,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zglb_title_zglb_png', w: 550, h: 762 },
    { is: 'image', src: 'zglb_banner_jpg', x: 22, y: 84, w: 506, h: 156 },
    { ...line, id: 'lblTime', x: 36, y: 206 },
    {
      is: 'group',
      x: 22,
      y: 242,
      w: 506,
      h: 36,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lbl_des', right: 12, cy: 0 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      y: 284,
      w: 510,
      h: 440,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass: 'ActivityDirectGiftRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The reward scroller is laid out 310 wide but drawn at 0.8, so it takes 248 and ends at 12 + 248
 * = 260, just before the VIP group at 268. Raising the scale or the width makes the two overlap.
 * The stamp's centre, 255 + 178 = 433, falls on the column of the limit label and the button.
 */
export const ActivityDirectGiftRenderSkin = {
  w: 510,
  h: 115,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'scroller', x: 12, y: 12, scale: 0.8, w: 310, h: 110, vertical: 'off', kids: [{ ...rewardCells, x: 0 }] },
    {
      is: 'group',
      x: 268,
      cy: 0,
      w: 96,
      h: 70,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'zglb_txt_vipjy_png', cx: 0, y: 4, w: 92, h: 28 },
        { ...number, id: 'fntVip', text: '+0', scale: 0.7, cx: 0, y: 34 },
      ],
    },
    { ...value, id: 'lblLimit', right: 12, y: 14, w: 128, align: 'center', size: 17 },
    { ...claimButton, right: 12, y: 46 },
    { ...claimedStamp, src: 'bq_ysk_01_png', cx: 178, cy: 0 },
  ],
} as const satisfies SkinData;

// ---- large gifts ----

export const ActivityLimitTimeGiftSkin = {
  ...hubSize,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xslb_bg_xslb_jpg', ...whole },
    {
      is: 'group',
      x: 0,
      y: 142,
      w: 330,
      h: 32,
      kids: [
        { is: 'image', src: 'hddt_bg_mswz_png', ...whole },
        { ...line, id: 'lblTime', x: 16, cy: 0 },
      ],
    },
    { ...line, id: 'lbl_qq', text: '适度游戏，理性消费', right: 16, y: 148, visible: false },
    { ...panelRows(184, { gap: 0, rowClass: 'LimitTimeGiftRender' }), bottom: 8 },
  ],
} as const satisfies SkinData;

/**
 * The ground is inset by 3 at top and bottom because the list has no gap, so neighbouring rows
 * still show 6 between them. `effShow` and `imgShow` share one rectangle, with the picture on top.
 */
export const LimitTimeGiftRenderSkin = {
  w: 618,
  h: 238,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'xslb_panel_01_png', top: 3, bottom: 3 },
    { is: 'group', id: 'effShow', x: 20, y: 14, w: 190, h: 208, touch: false, touchKids: false },
    { is: 'image', id: 'imgShow', x: 20, y: 14, w: 190, h: 208, touch: false },
    { ...rewardCells, x: 226, y: 28, scale: 0.95 },
    { ...value, id: 'lblLimit', x: 226, y: 160 },
    { ...claimButton, y: 150, w: 160, h: 60 },
    { ...claimedStamp, cy: 60 },
  ],
} as const satisfies SkinData;
