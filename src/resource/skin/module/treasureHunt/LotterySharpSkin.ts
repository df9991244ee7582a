/*
 * Lays out a question popup with a cancel and a confirm button.
 */
import type { SkinData } from '#engine';
import { well } from '#skin/common/pieces';
import { question } from '#skin/common/frame/MsgBoxSkin';

/**
 * Shared by both buttons: 60 + 154 = 214 and the next starts at 266, leaving 52 between them.
 */
const button = { is: 'ScaleButton', y: 269, w: 154, h: 60, fontSize: 24 } as const;

export const LotterySharpSkin = {
  w: 481,
  h: 358,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '提示', w: 481, h: 358 },
    { ...well, x: 14, y: 63, w: 453, h: 176 },
    question,
    { ...button, id: 'btncal', skin: 'Button4Skin', label: '取消', x: 60 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '确定', x: 266 },
  ],
} as const satisfies SkinData;
