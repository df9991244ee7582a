/*
 * Holds the layouts for a small gift button, its reward tip, and a paged showcase of features. The
 * showcase is split in three: a frame with arrows and thumbnails, a full-size page for its list,
 * and a small thumbnail for the strip below. Frame and page share one size, so both measure from
 * the same foot.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well, whole } from '#skin/common/pieces';
import { chestParts } from '#skin/common/rewards/chests';

/**
 * At scale 0.7 the button is 75.6 wide and 72.8 high, so from x 36 it ends just inside the width
 * of 112, and the name at y 72 sits on its lower edge.
 */
export const MainModuleGiftBtnSkin = {
  w: 112,
  h: 100,
  kids: [
    { is: 'ScaleButton', id: 'btn', skin: 'Button89Skin', label: '', x: 36, w: 108, h: 104, scale: 0.7 },
    { ...onPicture, id: 'lblName', text: '功能预告', cx: 14, y: 72, size: 18, bold: true },
    { is: 'group', id: 'group_effect', cx: 0, cy: 0, touch: false, touchKids: false },
    { is: 'image', id: 'img_time', cx: 0, y: 98, touch: false },
    { ...onPicture, id: 'lbl_time', cx: 0, y: 100, size: 14, color: COLOR.time, visible: false },
  ],
} as const satisfies SkinData;

export const ModuleGiftBoxTipsSkin = {
  w: 544,
  h: 400,
  kids: [...chestParts(''), { ...value, text: '功能开启后即可领取以下奖励', cx: 0, y: 106 }],
} as const satisfies SkinData;

/** Pages are aligned to the foot of the screen, and higher than any stage: it cuts off their top. */
const page = { w: 640, h: 1536 } as const;
/**
 * Measured from the bottom, since the top of a page may be cut off.
 */
const arrow = { is: 'ScaleButton', bottom: 690 } as const;
/**
 * Its 750 from the bottom puts the dot 60 higher than the arrow's foot; move the two together.
 */
const dot = { is: 'image', src: 'icn_yd_png', bottom: 750, touch: false } as const;

/**
 * Scrolling is off both ways, so a drag doesn't turn the pages. Pages are 640 wide with no gap,
 * which puts the third one at 1280; a gap would shift each later page further off.
 */
export const MoreWaysToPlaySkin = {
  ...page,
  kids: [
    {
      is: 'scroller',
      ...page,
      horizontal: 'off',
      vertical: 'off',
      bounce: false,
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 0, rowClass: 'MoreWaysRender', virtual: true }],
    },
    { ...arrow, id: 'btn_left', skin: 'ButtonLeft10Skin', left: 8 },
    { ...arrow, id: 'btn_right', skin: 'ButtonRight10Skin', right: 8 },
    { ...dot, id: 'img_leftRed', left: 64 },
    { ...dot, id: 'img_rightRed', right: 64 },
    { ...well, x: 12, bottom: 112, w: 616, h: 108 },
    { is: 'list', id: 'grp_imgs', cx: 0, bottom: 120, layout: 'row', gap: 24, rowClass: 'MoreWaysThumbRender' },
    { is: 'ScaleButton', id: 'btnBack', skin: 'Button2Skin', label: '返回', cx: 0, bottom: 30, w: 159, h: 59 },
  ],
} as const satisfies SkinData;

/**
 * Flipped about its top edge, img_bg0 covers y 1 to 257 and overlaps img_bg1 by one, leaving no
 * seam. The text group stands 230 from the foot, just clear of the thumbnail strip, which reaches
 * 112 + 108 = 220.
 */
export const MoreWaysRenderSkin = {
  ...page,
  kids: [
    // The upper picture, mirrored for tall stages.
    { is: 'image', id: 'img_bg0', y: 257, w: 640, h: 256, scaleY: -1 },
    { is: 'image', id: 'img_bg1', y: 256, w: 640, h: 256 },
    { is: 'image', id: 'img_bg2', y: 512, w: 640, h: 1024 },
    { ...onPicture, id: 'txt_name', cx: 0, y: 506, size: 52, bold: true, color: COLOR.caption, stroke: 4 },
    { is: 'image', id: 'img_feature', cx: 0, y: 636, w: 340, h: 340 },
    {
      is: 'group',
      x: 12,
      bottom: 230,
      w: 616,
      h: 250,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'txt_des', x: 40, y: 20, w: 536, h: 76, size: 24, align: 'center', valign: 'middle', lineSpacing: 8, wrap: true },
        { ...value, id: 'txt_contidion', cx: 0, y: 114, size: 22 },
        { is: 'image', id: 'imgHasGet', src: 'icn_ylq02_png', cx: 0, cy: 72 },
        { is: 'ScaleButton', id: 'btn_open', skin: 'Button1Skin', cx: 0, y: 166, w: 180, h: 60 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Five of these with gaps of 24 take 556 of the strip's 616; a sixth would make 672.
 */
export const MoreWaysThumbRenderSkin = {
  w: 92,
  h: 92,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, cy: 0, w: 76, h: 76 },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', grid: [30, 30, 42, 42], w: 92, h: 92 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 2, y: 2 },
  ],
} as const satisfies SkinData;
