import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** The hourly rewards of the field, before and after the stage was won. */
export const WinPortSkin = {
  w: 560,
  h: 84,
  kids: [
    { is: 'label', id: 'txtStage', cx: 0, y: 0, size: 24, color: 0xffe9a8, stroke: 1.2 },
    { is: 'image', src: 'xicn_jysy_png', x: 52, y: 40, w: 32, h: 32 },
    { is: 'label', text: '挂机经验', x: 90, y: 46, size: 20, color: COLOR.caption },
    { is: 'label', id: 'txtExp', x: 190, y: 46, size: 20, color: COLOR.text },
    { is: 'image', id: 'img_jiantou', src: 'js_icn_jt_png', x: 322, y: 44, w: 24, h: 26 },
    { is: 'label', id: 'txtNextExp', x: 366, y: 46, size: 20, color: COLOR.time },
  ],
} as const satisfies SkinData;
