/*
 * Holds the building blocks that the relic popups spread into their skins. Shapes that never vary
 * are constants, and those that depend on an id or a position are functions. The popup adds what
 * is left out here, mostly x and y, after the spread, so that its values win.
 */
import { COLOR } from '#skin/common/colors';
import { onPicture, value } from '#skin/common/pieces';

/**
 * The figure itself is added at run time, as the group has no kids. With both touch flags off,
 * neither the group nor what is put in it takes taps.
 */
export const figure = { is: 'group', id: 'relicGrp', touch: false, touchKids: false } as const;
/**
 * Needs x and y from its user. It names a rowClass and no row skin.
 */
export const propList = { is: 'list', id: 'lstProps', layout: 'column', gap: 6, rowClass: 'Prop2Render', touch: false } as const;
/**
 * The type parameter keeps the id as a literal: partCell('item_0', 28, 274) has the id type
 * 'item_0' and not string, so the exact ids survive in the type of the finished skin.
 */
export const partCell = <const I extends string>(id: I, x: number, y: number) => ({ is: 'RelicPartItemView', id, x, y }) as const;
/**
 * Id, icon and place come from the user, as with btnShop.
 */
export const medallion = { is: 'ScaleButton', skin: 'CaptionButtonSkin' } as const;

/** The plate of the hint of a cap, and its text. */
export const capPlate = (y: number, w = 320) =>
  ({ is: 'image', id: 'imgMax', src: 'bb_rl_bg01_png', grid: [14, 3, 84, 17], cx: 0, y, w, h: 30, touch: false }) as const;
/**
 * Takes the same y as capPlate and adds the inset itself. With 584 the plate covers 584 to 614 and
 * the text starts at 590, which leaves 6 above and below its size of 18.
 */
export const capText = (y: number) => ({ ...value, id: 'txt_Max', size: 18, cx: 0, y: y + 6 }) as const;

/** A rare relic's own skill. */
export const rareSkill = {
  is: 'group',
  id: 'rareSkillGrp',
  w: 96,
  h: 104,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgRareSkillIcon', x: 10, y: 0, w: 76, h: 76 },
    { is: 'image', id: 'imgRareLvLDi', src: 'sw_bg_ewtj_zz_png', x: 10, y: 0, w: 76, h: 76 },
    { is: 'image', id: 'rareSkillNo', src: 'js_icn_suo_png', cx: 0, y: 12 },
    { ...onPicture, id: 'txtRareSkillLvl', size: 16, right: 14, y: 56 },
    { ...onPicture, id: 'txtRareSkillName', size: 18, color: COLOR.caption, cx: 0, y: 82 },
  ],
} as const;
