import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** A relic or grace has come to life, with what it gives. */
export const ItemActSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'group', id: 'boxClose', w: 640, h: 1100 },
    { is: 'image', src: 'bb_bg_hdjl_png', cx: 0, y: 180, w: 640, h: 680, grid: [80, 313, 480, 21], touch: false },
    { is: 'image', src: 'jhcg_title_jhcg_png', cx: 0, y: 198, touch: false },
    { is: 'image', src: 'jhcg_bg02_png', cx: 0, y: 240, touch: false },
    { is: 'image', id: 'img_di', src: 'jhcg_bg_03_png', cx: 0, y: 444, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 568,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      touch: false,
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { is: 'image', src: 'jhcg_txt_sxts_png' },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
    { is: 'list', id: 'lstProps', w: 410, cx: 0, y: 604, layout: 'tile', gap: [0, 10], columns: 2, row: 'PropRender5Skin', rowClass: 'Prop5Render' },
    { is: 'label', id: 'txtDes', w: 460, h: 50, cx: 0, y: 690, size: 20, color: COLOR.caption, align: 'center', valign: 'middle' },
    { is: 'group', id: 'avatarGrp', x: 320, y: 484, touch: false, touchKids: false, through: true },
    { is: 'image', src: 'click_area_close_png', cx: 0, y: 800, touch: false },
  ],
} as const satisfies SkinData;
