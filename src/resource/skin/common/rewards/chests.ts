import type { SkinData } from '#engine';
import { value, well } from '../pieces.ts';

/** A popup of 544 by 400 with rewards and the button that claims them; two lines of text have room above. */
export const chestParts = (title: string) =>
  [
    { is: 'PopupBackPlaneView', id: 'bgView', title, w: 544, h: 400 },
    { ...well, x: 22, y: 152, w: 500, h: 138 },
    { is: 'list', id: 'list_rwd', cx: 0, y: 166, layout: 'row', gap: 28, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'imgHasGet', src: 'icn_ylq02_png', cx: 0, cy: 136 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', cx: 0, y: 306, w: 154, h: 60 },
  ] as const;

export const DailyTaskBoxTipSkin = {
  w: 544,
  h: 400,
  kids: [
    ...chestParts('奖励'),
    {
      is: 'group',
      cx: 0,
      cy: -84,
      layout: 'column',
      align: 'center',
      gap: 8,
      kids: [
        { ...value, id: 'lbl_value' },
        { ...value, id: 'lbl_value0' },
      ],
    },
  ],
} as const satisfies SkinData;
