/*
 * Describes a shared gift: the popup that tells about it and lists who took a part, one row of
 * that list, and the small panel for the chat. The popup names the row's class, and the row is
 * exactly as wide as the popup's scroller. Texts, icons and the visible state of the stamps are
 * filled in by id from view code.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * lbl_noThing stands inside the well of the list, in the place of the rows, and suits an empty
 * list. The button hangs from the bottom and starts at 740 - 32 - 60 = 648, below the well's end
 * at 634.
 */
export const BigRGiftSkin = {
  w: 544,
  h: 740,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fllb_title_fllb_png', w: 544, h: 740 },
    { ...well, x: 22, y: 84, w: 500, h: 140 },
    { is: 'DressfaceView', id: 'faceView', x: 36, y: 104 },
    { ...caption, id: 'lbl_gift', x: 156, y: 100, size: 26, bold: true },
    { ...value, id: 'lbl_des', x: 156, y: 140, w: 350, size: 18, lineSpacing: 6, wrap: true },
    { ...value, id: 'lbl_left', x: 30, y: 238 },
    { ...value, id: 'lbl_time', right: 30, y: 238, color: COLOR.time },
    { ...well, x: 22, y: 272, w: 500, h: 362 },
    { is: 'scroller', x: 26, y: 276, w: 492, h: 354, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, rowClass: 'BigRGiftRender' }] },
    { ...value, id: 'lbl_noThing', text: '还没有人领取', cx: 0, y: 440, color: COLOR.quiet },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', cx: 0, bottom: 32, w: 200, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Used with count in pairs: an icon at 210 ends at 246 and its number starts at 248. The next icon
 * at 306 leaves 58 px for the first number.
 */
const icon = { is: 'image', cy: 0, w: 36, h: 36 } as const;
const count = { ...value, cy: 0, size: 18 } as const;

export const BigRGiftRenderSkin = {
  w: 492,
  h: 60,
  kids: [
    rowGround,
    { ...caption, id: 'lbl_name', x: 14, cy: 0 },
    { ...count, text: '抢到了', x: 150 },
    { ...icon, id: 'imgIcon1', x: 210 },
    { ...count, id: 'lbl_item1', x: 248 },
    { ...icon, id: 'imgIcon2', x: 306 },
    { ...count, id: 'lbl_item2', x: 344 },
    { is: 'image', id: 'imgGeted', src: 'bq_ylq_02_png', x: 416, y: 4, scale: 0.6, touch: false },
  ],
} as const satisfies SkinData;

/**
 * img_box is placed by its middle through ax and ay, so that it can turn or scale around that
 * point. With 64 px sides, (40, 38) covers 8 to 72 and 6 to 70, the same square as boxMc. The
 * ground sets touch after both spreads, so that neither of them can override it.
 */
export const BigRGiftChatSkin = {
  w: 405,
  h: 77,
  kids: [
    { ...well, ...whole, touch: true },
    { is: 'group', id: 'boxMc', x: 8, y: 6, w: 64, h: 64, touch: false },
    { is: 'image', id: 'img_box', src: 'main_btn_fllb1_png', x: 40, y: 38, w: 64, h: 64, ax: 32, ay: 32 },
    { ...value, id: 'lbl_des', x: 82, cy: 0, w: 314, size: 18, lineSpacing: 6, wrap: true },
  ],
} as const satisfies SkinData;
