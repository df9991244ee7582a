/*
 * Describes the welfare hub, where stackView holds the pages under a strip of picture tabs, and
 * the tab used in that strip.
 */
import type { SkinData } from '#engine';
import { hubGround, hubSize, pictureTabs } from '#skin/common/hub';
import { onPicture } from '#skin/common/pieces';

export const WelfareSkin = {
  ...hubSize,
  kids: [
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 104, bottom: 120, through: true },
    hubGround,
    { is: 'image', src: 'mj_3_png', cx: 0, bottom: 110, touch: false },
    pictureTabs({ id: 'scroller', y: 18, w: 510, h: 102 }, { gap: 14, rowClass: 'WelfareBtnRender' }, ['img_leftRed', 'img_rightRed']),
  ],
} as const satisfies SkinData;

/**
 * Four tabs take 4 × 108 + 3 × 14 = 474 of the strip's 510; a fifth needs scrolling. imgSelect
 * starts hidden.
 */
export const WelfareBtnRenderSkin = {
  w: 108,
  h: 102,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'ns_select_png', w: 100, h: 102, cx: 0, visible: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 4, w: 80, h: 80 },
    { ...onPicture, id: 'lblName', cx: 0, y: 76, size: 18, bold: true },
  ],
} as const satisfies SkinData;
