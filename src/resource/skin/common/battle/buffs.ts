/*
 * Lays out buffs as a small tile with a price, as a dialog that sells one, and as a row of words
 * that a second dialog embeds. The tile and the first dialog draw the icon through `framed`, which
 * spreads the place after its own size, so a place may change the size but not the children. The
 * tile's mask repeats the icon's inset of 4 and size of 64, and it covers the icon only while the
 * frame stays at 0, 0.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, onPicture, rowGround, value, well, whole } from '../pieces.ts';

// Buffs that are bought during a fight, and described.

/** The picture of a buff in a frame. */
const framed = <const Place extends object>(place: Place) =>
  ({
    is: 'group',
    w: 72,
    h: 72,
    ...place,
    kids: [
      { is: 'image', src: 'jw_icn_jndk_png', w: 72, h: 72 },
      { is: 'image', id: 'imgIcon', x: 4, y: 4, w: 64, h: 64 },
    ],
  }) as const;

/** A buff for sale; while it works, the time that it has left stands in place of its price. */
export const CrossBuffGridSkin = {
  w: 72,
  h: 96,
  kids: [
    framed({ x: 0, y: 0 }),
    { is: 'rect', id: 'imgMask', x: 4, y: 4, w: 64, h: 64, color: 0x080416, alpha: 0.5, visible: false },
    {
      is: 'group',
      cx: 0,
      y: 72,
      h: 24,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgZs', w: 32, h: 32, scale: 0.8 },
        { ...onPicture, id: 'txtTime', size: 15, color: COLOR.caption },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button has an empty label because the row with icon and price is laid over it at the same y.
 * That row takes no touches, as it would otherwise stand between the finger and the button. It
 * comes after the button in `kids` so that it is drawn on top.
 */
export const CrossBuyBuffSkin = {
  w: 530,
  h: 376,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '购买增益', ...whole },
    { ...well, x: 22, y: 66, w: 486, h: 154 },
    framed({ x: 34, y: 84 }),
    { ...caption, id: 'lblName', text: '戒指', x: 118, y: 80 },
    { ...value, id: 'lblDesc', x: 118, y: 112, w: 378, size: 18, lineSpacing: 4 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '', cx: 0, y: 236, w: 154, h: 60 },
    {
      is: 'group',
      cx: 0,
      y: 236,
      h: 56,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgIcon1', src: 'item_1_png', w: 32, h: 32 },
        { ...onPicture, id: 'txtInfo', text: '50', size: 22 },
      ],
    },
    { is: 'checkBox', id: 'checkLogin', label: '本次登陆不再提示', skin: 'CheckBoxSkin', x: 165, y: 318, scale: 0.8 },
  ],
} as const satisfies SkinData;

/** A buff in words. Its row grows with a second line. */
export const FamilySLBuffRenderSkin = {
  w: 504,
  h: 106,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'SkillGridRender', id: 'skillView', skin: 'SkillGridSkin', x: 2, y: 10 },
    { ...caption, id: 'lblName', x: 98, y: 9 },
    { ...value, id: 'lblDesc1', x: 98, y: 36, w: 398, size: 18, color: COLOR.good },
    { ...value, id: 'lblDesc', x: 98, y: 36, w: 398, h: 60, size: 18, lineSpacing: 2 },
  ],
} as const satisfies SkinData;

/**
 * The row is centred by its numbers: 13 + 504 leaves 13 of 530 at the right. It ends at 66 + 106 =
 * 172, and the button begins at 276 - 28 - 60 = 188, so only 16 remain for a taller row.
 */
export const CrossSceneBuffSkin = {
  w: 530,
  h: 276,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '购买增益', ...whole },
    { is: 'FamilySLBuffRender', id: 'curBuff', x: 13, y: 66, w: 504 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '确 定', cx: 0, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
