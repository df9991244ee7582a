/*
 * Stacks layers over one item cell. The three text boxes, the selection frame and the red mark
 * start hidden; `boxMc` does not.
 */
import type { SkinData } from '#engine';
import { onPicture } from '../pieces.ts';

/**
 * Has the size of the whole slot, so positions inside a box are also positions in the slot.
 */
const overlay = { is: 'group', w: 90, h: 108, visible: false, touch: false } as const;
/**
 * Lies first in its boxes, behind the texts. It ends at 83, and `right: 9` ends a text at 81, just
 * inside it.
 */
const plate = { is: 'image', src: 'icn_djk_sld_png', x: 6, y: 65, w: 77, h: 19, grid: [31, 6, 11, 7] } as const;

/**
 * An equipment slot: the cell of its piece, and over it the boxes that only some screens show (strengthening, refining,
 * suit).
 */
export const RoleEquipItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemBase' },
    {
      ...overlay,
      id: 'boxStreng',
      kids: [plate, { ...onPicture, id: 'lblStreng', right: 9, y: 66, size: 16 }, { ...onPicture, id: 'lblStar', x: 9, y: 66, size: 16 }],
    },
    { ...overlay, id: 'boxStage', kids: [plate, { is: 'bitmapLabel', id: 'fntStage', font: 'pb_numb_fnt', right: 9, y: 63, scale: 0.7 }] },
    {
      ...overlay,
      id: 'boxSuit',
      kids: [
        { is: 'image', id: 'imgSuitLock', src: 'js_icn_suo_png', cx: 0, cy: -9 },
        { ...onPicture, id: 'lblSuit', cx: 0, y: 90, size: 18 },
      ],
    },
    { is: 'image', id: 'imgSelect', src: 'ns_panel_xz_png', cx: 0, cy: -9, w: 100, h: 100, visible: false, touch: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', w: 24, h: 24, x: 72, y: -6, visible: false },
    { is: 'group', id: 'boxMc', x: 45, y: 45, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
