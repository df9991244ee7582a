import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

const text = { is: 'label', size: 16, cx: 0, align: 'center', stroke: 2 } as const;

/** The way into a module on the main screen; its area gives it a size. */
export const EnterButtonSkin = {
  w: 67,
  h: 74,
  kids: [
    { is: 'group', id: 'btnGrp', pw: 100, ph: 100 },
    { is: 'image', id: 'imgIcon', cx: 0, cy: 0, touch: false },
    { ...text, id: 'lblName', bottom: 3, color: 0xfff4d6, strokeColor: COLOR.ink, touch: false },
    { ...text, id: 'lblTm', y: 73, color: 0x60ff00 },
  ],
} as const satisfies SkinData;
