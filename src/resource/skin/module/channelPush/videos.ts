/*
 * Lays out two pages that start at `TOP`, the cell for the first page's list, and a separate alert
 * popup. On the video page a fixed strip for the daily target ends at `TOP + 180`, and the
 * scroller starts 8 below it. The scroller is 624 wide, which three cells of 208 with no gap fill
 * exactly, so the cell width, the column count and the scroller width must change together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';
import { cells } from '#skin/common/costs/parts';
import { page, TOP } from '#skin/module/recharge/parts';

/** These layouts are pages in the window of hot gifts. */
export const KrAdRewardSkin = {
  ...page,
  through: true,
  kids: [
    { is: 'image', src: 'krgg_bg_jpg', x: 0, w: 640, top: TOP, bottom: 0, touch: false },
    {
      is: 'group',
      x: 12,
      y: TOP + 8,
      w: 616,
      h: 172,
      kids: [
        { ...rowGround },
        { ...caption, id: 'lbl_daBiaoDes', text: '观看视频达到0/2次即可领取奖励', x: 24, y: 20, size: 22 },
        { ...cells, id: 'list_daBiaoRwd', x: 22, y: 58 },
        { is: 'ScaleButton', id: 'btn_getDaBiaoRwd', skin: 'Button3Skin', label: '领取', right: 22, cy: 14, w: 128, h: 50 },
      ],
    },
    {
      is: 'scroller',
      x: 8,
      w: 624,
      top: TOP + 188,
      bottom: 220,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: 0, rowClass: 'KrAdRewardRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Since the list sets no gap, this margin is what separates the cells: 4 + 4 = 8 between columns
 * and 3 + 3 = 6 between rows. It is spread after `rowGround`, so its edges win over the piece's
 * own.
 */
const inset = { left: 4, right: 4, top: 3, bottom: 3 } as const;

/**
 * The order of the kids matters: `group_hasLook` comes last so that its shade and badge lie over
 * the whole cell. It starts hidden and has touch off. `group_loopVideo` takes the tap as one
 * button, with touch off for its kids. Its arrow picture is placed by its middle (anchor 15, 15 of
 * 30 by 30), so the turn of 90 degrees leaves it in place.
 */
export const KrAdRewardRenderSkin = {
  w: 208,
  h: 272,
  kids: [
    { ...rowGround, ...inset },
    { ...caption, id: 'lbl_limitBuy', text: '0/1', cx: 0, y: 16 },
    { is: 'image', src: 'krgg_icn_sp_png', cx: 0, y: 42, w: 64, h: 64, touch: false },
    { ...cells, id: 'list_reward', cx: 0, y: 112, gap: 0, touch: false },
    {
      is: 'group',
      id: 'group_loopVideo',
      cx: 0,
      bottom: 14,
      w: 172,
      h: 50,
      touch: true,
      touchKids: false,
      kids: [
        { is: 'image', src: 'qrhd_bg_an01_new_png', left: 0, right: 0, top: 0, bottom: 0 },
        { is: 'image', src: 'krgg_icn_bf_png', x: 33, y: 24, ax: 15, ay: 15, rotation: 90, w: 30, h: 30 },
        { ...onPicture, id: 'lbl_lookVideo', text: '观看视频', x: 56, cy: -1, size: 22 },
      ],
    },
    {
      is: 'group',
      id: 'group_hasLook',
      ...inset,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [
        { is: 'rect', color: 0x080416, alpha: 0.55, left: 3, right: 3, top: 3, bottom: 4 },
        { is: 'image', src: 'bq_ylq_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * All heights count from `TOP`, so the panel, picture and button move together. The panel runs
 * from 150 to 480 below it; the picture starts 40 under its upper edge and the button ends 40
 * above its lower one.
 */
export const KrOneStoreSkin = {
  ...page,
  through: true,
  kids: [
    { is: 'image', src: 'krgg_bg_jf_jpg', x: 0, w: 640, top: TOP, bottom: 0, touch: false },
    { ...well, x: 60, w: 520, top: TOP + 150, h: 330 },
    { is: 'image', src: 'krgg_icn_jf_png', cx: 0, top: TOP + 190, w: 140, h: 140, touch: false },
    { is: 'ScaleButton', id: 'btn_openOneStore', skin: 'Button3Skin', label: '포인트존', cx: 0, top: TOP + 376, w: 190, h: 64, fontSize: 26 },
  ],
} as const satisfies SkinData;

/**
 * Both buttons share this row. At x 60 and 266 with a width of 154 they leave 52 between them and
 * about 60 at each side of the 481 wide popup.
 */
const button = { is: 'ScaleButton', y: 340, w: 154, h: 60, fontSize: 24 } as const;

/**
 * The text is 410 wide in a scroller of 414 and wraps, so long content grows downwards and only
 * vertical scrolling is needed. `boxCheck` starts hidden, and its caption is a separate text
 * because the check box itself has an empty label.
 */
export const KrRechargeAlertSkin = {
  w: 481,
  h: 438,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', w: 481, h: 438 },
    { ...well, x: 14, y: 63, w: 453, h: 262 },
    { ...caption, id: 'lbl_title', cx: 0, y: 78, w: 420, size: 22, align: 'center', wrap: true },
    {
      is: 'scroller',
      x: 34,
      y: 114,
      w: 414,
      h: 200,
      horizontal: 'off',
      kids: [
        { is: 'group', id: 'boxText', kids: [{ is: 'RichTextField', id: 'lbl_content', w: 410, size: 20, lineSpacing: 8, color: COLOR.text, wrap: true }] },
      ],
    },
    {
      is: 'group',
      id: 'boxCheck',
      x: 0,
      y: 276,
      w: 480,
      h: 50,
      visible: false,
      kids: [
        { is: 'checkBox', id: 'btnCheck', skin: 'CheckBoxSkin', label: '', x: 148, y: 2 },
        { ...value, text: '本次登陆不再提醒', x: 195, y: 13, color: COLOR.caption },
      ],
    },
    { ...button, id: 'btncal', skin: 'Button4Skin', label: '取消', x: 60 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '确定', x: 266 },
  ],
} as const satisfies SkinData;
