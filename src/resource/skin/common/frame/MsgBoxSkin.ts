import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

const button = { w: 154, h: 60, fontSize: 24 } as const;

/** The text of a question, over the well of a box 481 wide. */
export const question = {
  is: 'group',
  x: 40,
  y: 62,
  w: 400,
  h: 180,
  kids: [
    {
      is: 'RichTextField',
      id: 'LblMsg',
      w: 400,
      cx: 0,
      cy: 0,
      size: 20,
      lineSpacing: 16,
      align: 'center',
      color: COLOR.text,
      wrap: true,
      autoScale: false,
      useMask: false,
    },
  ],
} as const;

/** A question with one answer or two, and room for "don't ask again". */
export const MsgBoxSkin = {
  kids: [
    // Reaches below the buttons, so that they stand clear of its edge.
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', w: 481, h: 358 },
    { is: 'image', src: '3ji_bg_9g_02_png', x: 14, y: 63, w: 453, h: 176, grid: [24, 7, 26, 46] },
    { ...question, id: 'boxText' },
    {
      is: 'group',
      id: 'boxCheck',
      x: 0,
      y: 180,
      w: 480,
      h: 60,
      kids: [
        { is: 'image', src: 'usually_sanjixian_1_png', x: 35, y: 7, w: 410 },
        { is: 'checkBox', id: 'btnCheck', skin: 'CheckBoxSkin', label: '', x: 148, y: 10 },
        { is: 'label', text: '本次登陆不再提醒', x: 195, y: 21, size: 20, color: COLOR.caption },
      ],
    },
    {
      is: 'group',
      id: 'boxYesNo',
      x: 0,
      y: 259,
      w: 480,
      h: 80,
      kids: [
        { is: 'ScaleButton', id: 'btncal', skin: 'Button4Skin', label: '取消', ...button, x: 60, y: 10 },
        { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', ...button, x: 266, y: 10 },
      ],
    },
    { is: 'ScaleButton', id: 'btnCommon', skin: 'Button3Skin', label: '确定', ...button, x: 164, y: 269 },
  ],
} as const satisfies SkinData;
