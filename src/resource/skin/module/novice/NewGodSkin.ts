/*
 * Lays out a window with a large figure above and a panel below that holds the condition, the
 * reward button and the time. The figure's area and the panel overlap by 30, and the panel is
 * drawn later, so it covers the figure's lower edge.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value } from '#skin/common/pieces';

/**
 * Handed to its button as an object, not by name like the reward button's skin.
 */
const playButton = {
  w: 64,
  h: 64,
  kids: [
    { is: 'image', src: 'btn_bf_png', w: 64, h: 64 },
    { ...value, id: 'labelDisplay', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * rect_mask repeats the rectangle of group_god, so change both together. The figure's origin, x
 * 288, is the middle of that 576 wide area.
 */
export const NewGodSkin = {
  w: 600,
  h: 900,
  kids: [
    { is: 'image', src: 'xsns_bg_01_png', w: 600, h: 900 },
    { is: 'group', id: 'group_god', x: 12, y: 12, w: 576, h: 628, touchKids: false, kids: [{ is: 'group', id: 'group_figure', x: 288, y: 440, scale: 0.78 }] },
    { is: 'rect', id: 'rect_mask', x: 12, y: 12, w: 576, h: 628, touch: false },
    { is: 'image', src: 'xsns_bg_03_png', cx: 0, y: 610, w: 568, h: 274 },
    { is: 'image', src: 'xsns_title_cjhl_png', cx: 0, y: 24, touch: false },
    { is: 'image', src: 'xsns_txt_xc1_png', cx: 0, y: 628 },
    {
      is: 'group',
      x: 476,
      y: 490,
      w: 100,
      h: 100,
      kids: [
        { is: 'ScaleButton', id: 'btn_preViewSkill', skin: playButton, cx: 0, y: 0 },
        { is: 'image', src: 'txt_dzyl_png', cx: 0, y: 66, touch: false },
      ],
    },
    { ...onPicture, id: 'lbl_need', cx: 0, y: 696, size: 22 },
    {
      is: 'group',
      id: 'group_getReward',
      cx: 0,
      y: 740,
      w: 216,
      h: 72,
      kids: [{ is: 'ScaleButton', id: 'btn_getReward', skin: 'Button71Skin', cx: 0, cy: 0, w: 260, scale: 0.8 }],
    },
    { ...onPicture, id: 'lbl_time', cx: 0, y: 828, size: 24, color: COLOR.time },
  ],
} as const satisfies SkinData;
