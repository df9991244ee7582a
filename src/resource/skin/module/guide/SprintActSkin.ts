/*
 * Lays out a 544 by 700 popup for a reward that can be earned by meeting either of two conditions,
 * with the reward item beside them, a time line and one button below.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

/**
 * The images btnBg and imgHas are centred on the button: 700 / 2 + 283 = 633, against 604 + 30 =
 * 634 for btnGo. Move all three together.
 */
export const SprintActSkin = {
  w: 544,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '冲刺奖励', w: 544, h: 700 },
    { is: 'image', id: 'img_godBg', x: 22, y: 84, w: 500, h: 220 },
    { ...well, x: 22, y: 314, w: 500, h: 226 },
    { ...caption, text: '在限定时间内达成任意一项即可领取', cx: 0, y: 334 },
    { is: 'GridItemView', id: 'btnRwd', x: 56, y: 394 },
    { ...value, id: 'txtPort', x: 190, y: 396, size: 22 },
    { ...caption, text: '或', x: 190, y: 434, color: COLOR.highlight },
    { ...value, id: 'txtDay', x: 190, y: 470, size: 22 },
    { ...value, id: 'txtTm', cx: 0, y: 560, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button1Skin', label: '', cx: 0, y: 604, w: 190, h: 60 },
    { is: 'image', id: 'btnBg', cx: 0, cy: 283, touch: false },
    { is: 'image', id: 'imgHas', src: 'icn_ylq02_png', cx: 0, cy: 283, visible: false },
  ],
} as const satisfies SkinData;
