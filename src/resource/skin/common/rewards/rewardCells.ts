import type { SkinData } from '#engine';

/** A received reward, which grows from the middle of its cell. */
export const AlertRwdRenderSkin = {
  w: 88,
  h: 90,
  kids: [
    { is: 'group', id: 'grp', w: 90, h: 90, cx: 0, cy: 0, kids: [{ is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin', x: 44, y: 56, ax: 44, ay: 56 }] },
  ],
} as const satisfies SkinData;

/** The rewards of a chest or a goal. */
export const RwdDetailSkin = {
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '奖励详情', w: 550, h: 330 },
    { is: 'image', src: '3ji_bg_9g_02_png', x: 18, y: 85, w: 512, h: 220, grid: [10, 10, 60, 60] },
    {
      is: 'scroller',
      cx: 0,
      y: 143,
      maxW: 474,
      maxH: 175,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', row: 'GridItemSkin', layout: 'row', gap: 10, padding: [0, 10, 0, 10] }],
    },
  ],
} as const satisfies SkinData;
