import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, value, well } from '../pieces.ts';
import { cells } from './parts.ts';

/** A pack before it is paid for. */
export const DayWeekBuySkin = {
  w: 501,
  h: 392,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panel_bg', title: 'mrlb_title_mrlb_png', w: 501, h: 392 },
    { ...well, x: 22, y: 72, w: 457, h: 140 },
    { ...cells, id: 'list_reward', cx: 0, y: 88 },
    { ...caption, id: 'lbl_des', text: '礼包每周限购1次', cx: 0, y: 226 },
    { ...value, id: 'lbl_vipExpDes', text: '购买可获得{0}vip经验', cx: 0, y: 258, color: COLOR.good },
    { is: 'ScaleButton', id: 'btn_buy', skin: 'Button3Skin', label: '购买', fontSize: 24, cx: 0, y: 300, w: 200, h: 60 },
  ],
} as const satisfies SkinData;
