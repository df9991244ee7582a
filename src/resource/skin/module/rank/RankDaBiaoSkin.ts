/*
 * Layout of the popup with a ranking's goals and of one row in its list. The popup names the row
 * class as a string, and the row skin fixes 500 by 144, which fits the 510 wide scroller without
 * sideways scrolling.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value } from '#skin/common/pieces';

/** The goals of a ranking. */
export const RankDaBiaoSkin = {
  w: 542,
  h: 636,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '达标奖励', w: 545, h: 640 },
    {
      is: 'scroller',
      x: 22,
      y: 88,
      w: 510,
      h: 509,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'RankDaBiaoRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The button and the img_hasGet picture lie on nearly the same spot, so a row is meant to show one
 * of them at a time. The face is scaled to about 70 units (84 × 0.84), which keeps it clear of the
 * texts that start at 102.
 */
export const RankDaBiaoRenderSkin = {
  w: 500,
  h: 144,
  kids: [
    { is: 'image', src: 'phb_bg_gxph_png', w: 500, h: 144 },
    { ...value, id: 'lbl_des', x: 20, y: 14, w: 440, color: COLOR.highlight },
    { is: 'DressfaceView', id: 'faceView', x: 20, y: 52, w: 84, h: 84, scale: 0.84 },
    { ...caption, text: '首位达成', x: 102, y: 60, size: 18 },
    { ...value, id: 'lbl_name', x: 102, y: 90, color: 0xc6c6ff },
    { is: 'GridTipsItemView', id: 'itemView', x: 256, y: 46, scale: 0.8 },
    { is: 'ScaleButton', id: 'btn_getReward', skin: 'Button3Skin', label: '领取', x: 358, y: 62, w: 154, h: 60, scale: 0.8 },
    { is: 'image', id: 'img_hasGet', src: 'bq_ylq1_png', x: 366, y: 52 },
  ],
} as const satisfies SkinData;
