import type { SkinData } from '#engine';
import { hubGround, hubSize } from '#skin/common/hub';
import { onPicture } from '#skin/common/pieces';
import { redDot } from '#skin/common/shop/parts';

const arrow = { is: 'ScaleButton', y: 50, w: 45, h: 40, visible: false } as const;
const sideRed = { ...redDot, y: 38, visible: false } as const;

export const WelfareSkin = {
  ...hubSize,
  kids: [
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 104, bottom: 120, through: true },
    hubGround,
    { is: 'image', src: 'mj_3_png', cx: 0, bottom: 110, touch: false },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 125,
      through: true,
      kids: [
        {
          is: 'scroller',
          id: 'scroller',
          right: 65,
          y: 18,
          w: 510,
          h: 102,
          vertical: 'off',
          kids: [{ is: 'list', id: 'listBtn', layout: 'row', gap: 14, rowClass: 'WelfareBtnRender' }],
        },
        { ...arrow, id: 'btnLeft', skin: 'ButtonLeft9Skin', left: 12 },
        { ...arrow, id: 'btnRight', skin: 'ButtonRight9Skin', right: 12 },
        { ...sideRed, id: 'img_leftRed', left: 38 },
        { ...sideRed, id: 'img_rightRed', right: 38 },
      ],
    },
  ],
} as const satisfies SkinData;

export const WelfareBtnRenderSkin = {
  w: 108,
  h: 102,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'ns_select_png', w: 100, h: 102, cx: 0, visible: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 4, w: 80, h: 80 },
    { ...onPicture, id: 'lblName', cx: 0, y: 76, size: 18, bold: true },
  ],
} as const satisfies SkinData;
