import { COLOR } from '#skin/common/colors';
import { onPicture, value, well, whole } from '#skin/common/pieces';

/** A button that is a picture, with a label. */
export const pictureButton = <const Id extends string>(id: Id, src: string, w: number, h: number, label = '') =>
  ({
    is: 'ScaleButton',
    id,
    label,
    w,
    h,
    skin: {
      kids: [
        { is: 'image', src, ...whole },
        { ...onPicture, id: 'labelDisplay', size: 18, cx: 0, bottom: 0, align: 'center' },
      ],
      states: { up: {}, down: {}, disabled: {} },
    },
  }) as const;

/** Level and power of a player, below his server and name: what `showFighter` fills. */
export const fighterInfo = <const G extends string, const S extends string, const N extends string, const L extends string, const P extends string>(
  id: G,
  [server, name, level, power]: readonly [S, N, L, P],
) =>
  ({
    is: 'group',
    id,
    w: 240,
    h: 116,
    touch: false,
    touchKids: false,
    kids: [
      { ...well, ...whole },
      { ...value, id: server, size: 16, color: COLOR.caption, cx: 0, y: 10 },
      { ...value, id: name, size: 20, cx: 0, y: 32 },
      { ...value, id: level, size: 18, cx: 0, y: 60 },
      {
        is: 'group',
        cx: 0,
        y: 84,
        h: 24,
        layout: 'row',
        gap: 4,
        valign: 'middle',
        kids: [
          { is: 'image', src: 'tips_txt_zdl_png', scale: 0.7 },
          { is: 'bitmapLabel', id: power, font: 'mrlb_numb_fnt', letterSpacing: -4, scale: 0.7 },
        ],
      },
    ],
  }) as const;

/** The point on the ground where a player's figure stands. */
export const figure = { is: 'group', scale: 0.8, touch: false, touchKids: false } as const;
/** Two pictures behind a page. They meet at a height that is the same on phones of all lengths. */
export const grounds = (upper: string, lower: string) =>
  [
    { is: 'image', id: 'imgTop', src: upper, y: 0, w: 640, h: 256, touch: false },
    { is: 'image', id: 'imgBottom', src: lower, top: 256, bottom: 0, w: 640, touch: false },
  ] as const;

export const stamp = { is: 'GodMatchWinFailSignView', touch: false } as const;
