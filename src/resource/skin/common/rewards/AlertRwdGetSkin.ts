import type { SkinData } from '#engine';

/** The rewards that the player has just received, in a burst of light. */
export const AlertRwdGetSkin = {
  w: 640,
  kids: [
    { is: 'group', id: 'mcGrp', touch: false, touchKids: false, through: true },
    // Backgrounds that spread from where they meet.
    { is: 'image', id: 'imgBg', src: 'bb_bg_hdjl_png', x: 320, y: 233, ax: 320, ay: 233, grid: [80, 242, 480, 29] },
    { is: 'image', id: 'imgBg1', src: 'bb_bg_hdjl02_png', x: 320, y: 227, ax: 320, ay: 100 },
    { is: 'image', id: 'imgBg2', src: 'bb_bg_hd_png', x: 318, y: 232, ax: 230, ay: 73, grid: [58, 17, 348, 102] },
    { is: 'image', id: 'imgtitle', src: 'xb_title_gxhd_png', cx: 0, y: 75 },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 368 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 320,
      y: 130,
      kids: [
        {
          is: 'list',
          id: 'rewardList',
          layout: 'tile',
          columns: 4,
          rows: 3,
          // The names below the cells take room, too.
          cellH: 108,
          gap: 15,
          padding: [50, 0, 0, 50],
        },
      ],
    },
  ],
} as const satisfies SkinData;
