import type { SkinData } from '#engine';
import { COLOR } from './colors.ts';

/** Covers the screen while much is loaded. */
export const PreLoadSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'bgGrp',
      w: 640,
      h: 1280,
      bottom: 0,
      cx: 0,
      kids: [
        { is: 'image', id: 'loadingBgTop', src: 'xinshou_loading2_jpg', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'loadingBg', src: 'xinshou_loading1_jpg', x: 0, y: 256, w: 640, h: 1024 },
        { is: 'image', src: 'logo_5_png', x: 5, y: 70 },
      ],
    },
    // Outside the group, because that grows on tall screens and these words are as wide as the screen.
    { is: 'image', src: 'xinshou_loading3_png', x: 35, y: 764 },
    {
      is: 'group',
      w: 640,
      h: 125,
      bottom: 155,
      cx: 0,
      kids: [
        { is: 'image', src: 'bg_zmd_png', grid: [50, 5, 65, 20], x: 0, y: -14, w: 640, h: 150, alpha: 0.82 },
        { is: 'label', id: 'txtName', cx: 0, y: 4, size: 24, color: 0xffd266, stroke: 1.6 },
        {
          is: 'group',
          x: 10,
          y: 0,
          kids: [
            { is: 'image', src: 'dl_bar_01_png', x: 20, y: 44, w: 581, h: 20, grid: [16, 8, 508, 4] },
            { is: 'image', id: 'bar', src: 'dl_bar_02_png', x: 44, y: 49, w: 5, h: 9, grid: [4, 4, 522, 1] },
            { is: 'image', id: 'barSign', src: 'dl_bar_04_png', ax: 58, x: 49, y: 35 },
            { is: 'label', id: 'txtProgress', text: '1%', x: 45, y: 47, w: 530, size: 20, align: 'center', stroke: 1.4 },
          ],
        },
        { is: 'label', text: '正在载入主文件，请稍后', cx: 0, y: 68, size: 20, color: COLOR.caption, stroke: 1.4 },
        { is: 'label', text: '击杀各类Boss,可获得稀有道具和装备', cx: 0, y: 97, size: 18, color: COLOR.text, stroke: 1.4 },
      ],
    },
  ],
} as const satisfies SkinData;
