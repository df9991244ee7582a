/*
 * Building blocks shared by the marriage skins: button skins made from a picture, a popup
 * background, and fragments for buttons, lists and names. The functions take texts, pictures or
 * ids as const type parameters, so the literal values survive in the type of the finished skin.
 * The constants leave out what differs between uses, such as place or row class, and are completed
 * by spreading them.
 */
import type { SkinData } from '#engine';
import { nameLine, vipMark, vipNumber } from '#skin/common/players/marks';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { caption, onPicture, value, whole } from '#skin/common/pieces';

/** A button that is a picture. */
export const picture = <const S extends string>(src: S) =>
  ({ kids: [{ is: 'image', src, pw: 100, ph: 100 }], states: buttonStates }) as const satisfies SkinData;

/** A picture button with its name below. */
export const named = <const S extends string, const T extends string>(src: S, text: T) =>
  ({
    kids: [
      { is: 'image', src, cx: 0, cy: -4, w: 64, h: 64 },
      { ...onPicture, text, size: 20, bold: true, cx: 0, y: 60 },
    ],
    states: buttonStates,
  }) as const satisfies SkinData;

/** The background of a popup: a picture in a frame. */
export const sheet = <const S extends string, const P extends object>(src: S, place: P) =>
  ({
    is: 'group',
    ...place,
    kids: [
      { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
      { is: 'image', src, left: 14, right: 14, top: 14, bottom: 14 },
    ],
  }) as const;

const cross = picture('qrhd_btn_close_png');
/**
 * Carries no position, so users add x or right, and y, after the spread.
 */
export const close = { is: 'ScaleButton', id: 'btnClose', skin: cross, w: 44, h: 44 } as const;
/**
 * Label, id and place come from the user; w, h or skin may be overridden after the spread.
 */
export const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;

/**
 * Needs a rowClass from its user. The id `list` is already set, so a second list in one skin needs
 * its own.
 */
export const rows = { is: 'list', id: 'list', layout: 'column' } as const;
/**
 * Scrolls vertically only. It has no id, so a user who must reach the scroller itself adds one.
 */
export const column = { is: 'scroller', horizontal: 'off' } as const;

/** The marks before a name. Missing ones leave no gap. */
export const marks = {
  ...nameLine,
  id: 'grpVip',
  kids: [
    { ...vipMark, id: 'vip_bg' },
    { ...vipNumber, id: 'fntVip' },
    { is: 'image', id: 'imgCard', w: 26, h: 26 },
    { is: 'image', id: 'imgyue', w: 26, h: 26 },
  ],
} as const;

/**
 * Has no width, so the sex picture and the name are centred together whatever the length of the
 * name. partnerName adds the y.
 */
const line = { is: 'group', cx: 0, layout: 'row', gap: 6, valign: 'middle', touch: false, touchKids: false } as const;
/** Sex and name of a partner, with his level below. */
export const partnerName = <const S extends string, const N extends string, const L extends string>(sex: S, name: N, level: L) =>
  [
    {
      ...line,
      y: 6,
      kids: [
        { is: 'image', id: sex, w: 24, h: 26 },
        { ...caption, ...onPicture, id: name, size: 22 },
      ],
    },
    { ...value, ...onPicture, id: level, size: 18, cx: 0, y: 36 },
  ] as const;
