import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** Drop-down panel with modules of the channel. The view changes its size to fit them. */
export const PltModuleSkin = {
  w: 290,
  h: 110,
  kids: [
    { is: 'image', src: 'gzfx_bg_04_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 20, 80, 60] },
    { is: 'list', id: 'mList', x: 10, y: 10, layout: 'tile', columns: 3, gap: 0, rowClass: 'PltEnterButtonView' },
  ],
} as const satisfies SkinData;

export const PltEnterButtonSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, y: 0, w: 66, h: 68 },
    { is: 'label', id: 'lblName', size: 16, cx: 0, y: 66, align: 'center', stroke: 2, strokeColor: COLOR.ink, color: 0xfff4d6, touch: false },
  ],
} as const satisfies SkinData;
