/*
 * Describes the cells that show one book: a larger one with lock, add and level parts, and two
 * smaller ones for lists. They spread the same frame, icon and name pieces and override just the
 * position, so a change to a shared piece reaches the three skins.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well } from '#skin/common/pieces';

const name = { ...onPicture, id: 'lblName', text: '铁壁圣典', size: 18, cx: 0 } as const;
/**
 * Centred in a cell 110 wide, as (110 - 84) / 2 = 13. The 120 wide cell overrides x with 18 for
 * the same reason.
 */
const frame = { is: 'image', id: 'imgBg', src: 'color_0_png', x: 13, y: 6, w: 84, h: 84 } as const;
/**
 * Sits 4 px inside the frame on each side, so its offsets must follow those of the frame.
 */
const icon = { is: 'image', id: 'imgIcon', x: 17, y: 10, w: 76, h: 76 } as const;

/**
 * boxName and boxLock both write at y 96, so they are alternatives for an open and a locked slot.
 */
export const ScripturesItemSkin = {
  w: 120,
  h: 120,
  kids: [
    { ...frame, x: 18 },
    { is: 'image', id: 'imgAdd', src: 'fw_icn_+_png', cx: 0, y: 30 },
    { ...icon, x: 22 },
    { is: 'image', id: 'imgSelect', src: 'btn_xz2_png', x: 10, y: -2, w: 100, h: 100, touch: false },
    {
      is: 'group',
      id: 'boxName',
      w: 120,
      kids: [
        { ...onPicture, id: 'lblLvl', text: '3级', size: 16, right: 24, y: 68 },
        { ...well, x: 8, y: 92, w: 104, h: 26 },
        { ...name, y: 96 },
      ],
    },
    {
      is: 'group',
      id: 'boxLock',
      w: 120,
      kids: [
        { is: 'image', src: 'js_icn_suo_png', cx: 0, y: 28 },
        {
          is: 'group',
          cx: 0,
          y: 96,
          layout: 'row',
          gap: 2,
          kids: [
            { ...onPicture, id: 'lblLockName', size: 18, color: COLOR.highlight },
            { ...onPicture, text: '解锁', size: 18 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The selection picture starts hidden, unlike in the larger cell, and its id is spelled img_select
 * here.
 */
export const ScripturesRenderSkin = {
  w: 110,
  h: 118,
  kids: [frame, icon, { is: 'image', id: 'img_select', src: 'btn_xz2_png', x: 7, y: 0, w: 96, h: 96, touch: false, visible: false }, { ...name, y: 96 }],
} as const satisfies SkinData;

export const SComposeRenderSkin = {
  w: 110,
  h: 118,
  kids: [frame, icon, { ...name, y: 96 }, { is: 'group', id: 'boxCount', right: 20, y: 66, kids: [{ ...onPicture, id: 'lblCount', text: '+0', size: 18 }] }],
} as const satisfies SkinData;
