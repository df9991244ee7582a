/*
 * Lays out goddesses in a grid and on the cards of those who go into a fight. The grid's size,
 * parts and power badge are separate pieces for a layout to join; the badge ends at 82 + 21 = 103,
 * just where the picture does (9 + 94). A card holds the contents of a filled place and of an
 * empty one over each other, and its row of skills uses cells made from `godSkillCell`. The last
 * pieces build numbered parts for three places.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, onPicture, rowGround, value, well, whole } from '../pieces.ts';
import { godSkillCell } from './godCells.ts';

/**
 * Goes with `godGridCell`, whose `boxGray` repeats the same 112 by 132; change both together.
 */
export const godGridSize = { w: 112, h: 132, touchKids: false } as const;

/** What `drawGodGridCell` fills. */
export const godGridCell = [
  { is: 'image', id: 'imgBg', src: 'color_4_png', x: 4, y: 4, w: 104, h: 104 },
  {
    is: 'group',
    id: 'boxGray',
    w: 112,
    h: 132,
    kids: [
      { is: 'image', id: 'imgIcon', x: 9, y: 9, w: 94, h: 94 },
      { is: 'rect', color: 0x0f0a24, alpha: 0.8, x: 4, y: 106, w: 104, h: 24 },
      { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 109 },
    ],
  },
  { is: 'image', id: 'imgType', x: 2, y: 2, w: 32, h: 32 },
  {
    is: 'group',
    id: 'boxFight',
    kids: [
      { is: 'image', src: 'ns_panel_xz_png', w: 112, h: 112 },
      { is: 'image', src: 'nscz_icn_gou_png', x: 70, y: 6, w: 38, h: 36 },
    ],
  },
] as const;

/** A goddess's combat power, over the foot of her picture; `drawGodFighter` fills it and the cell. */
export const godPowerBadge = {
  is: 'group',
  id: 'boxInfo',
  x: 9,
  y: 82,
  w: 94,
  h: 21,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'rect', color: 0x0f0a24, alpha: 0.75, ...whole },
    { is: 'bitmapLabel', id: 'fntCombat', font: 'mrlb_numb_fnt', letterSpacing: -4, scale: 0.6, cx: 0, cy: 0 },
  ],
} as const;

/**
 * Shared by the card, the two groups that cover it and the list row around it, so they keep one
 * size.
 */
const card = { w: 188, h: 364 } as const;

/**
 * `group_godInfo` and `group_none` both cover the whole card and neither starts hidden, so the
 * view has to show one at a time. In the state `locked` the ground of the hint grows from 64 to
 * 120 for a longer text: it then ends at 226 + 120 = 346, still inside the card's 364.
 */
export const GodOutFightGodItemSkin = {
  ...card,
  kids: [
    rowGround,
    { is: 'group', id: 'group_god', x: 94, y: 196, scale: 0.68, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'group_godInfo',
      ...card,
      kids: [
        { is: 'image', id: 'img_godType', x: 8, y: 8, w: 34, h: 34 },
        { ...well, x: 6, y: 204, w: 176, h: 76 },
        { ...caption, id: 'lbl_godName', bold: true, cx: 0, y: 210 },
        { ...caption, text: '附加角色：', size: 16, cx: 0, y: 238 },
        { ...value, id: 'lbl_hurtNum', size: 16, color: COLOR.good, cx: 0, y: 258 },
        {
          is: 'scroller',
          cx: 0,
          y: 282,
          maxW: 176,
          h: 78,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list_skill', layout: 'row', rowClass: 'GodOutFightSkillRender' }],
        },
      ],
    },
    {
      is: 'group',
      id: 'group_none',
      ...card,
      kids: [
        { is: 'image', src: 'ns_bg_ns_png', cx: 0, y: 56, w: 120, h: 140 },
        { ...well, id: 'img_tipsBg', x: 6, y: 226, w: 176, h: 64 },
        { ...value, id: 'lbl_noneTips', text: '选择出战的女神', size: 18, x: 12, y: 236, w: 164, align: 'center', lineSpacing: 6, wrap: true, multiline: true },
      ],
    },
  ],
  states: { open: {}, locked: { img_tipsBg: { h: 120 } } },
} as const satisfies SkinData;

/**
 * The height is that of the groups in `godSkillCell`, and the card's scroller, 78 high, just holds
 * it.
 */
export const GodOutFightSkillRenderSkin = { w: 80, h: 76, kids: godSkillCell } as const satisfies SkinData;

export const GodOutFightTopRenderSkin = { ...card, kids: [{ is: 'GodOutFightGodItemView', id: 'godItem' }] } as const satisfies SkinData;

/**
 * Builds ids from the number: `place(1, button)` gives `boxGod1`, `imgNoGod1`, `lblTips1` and
 * `btnGod1`. The type parameters are `const`, so the ids stay exact in the types. The id follows
 * the spread and replaces one that `button` may bring.
 */
const place = <const N extends 0 | 1 | 2, const B extends object>(n: N, button: B) =>
  [
    { is: 'group', id: `boxGod${n}` },
    { is: 'image', id: `imgNoGod${n}` },
    { ...value, id: `lblTips${n}` },
    { ...button, id: `btnGod${n}` },
  ] as const;
/**
 * Takes only 1 and 2, so place 0 has no parts for a lock.
 */
const lock = <const N extends 1 | 2>(n: N) =>
  ({
    is: 'group',
    id: `boxLock${n}`,
    kids: [
      { ...value, id: `lblAcheive${n}` },
      { ...value, id: `lblVip${n}` },
    ],
  }) as const;

/** The parts of three places by their names. Nobody sees them: cards in a list show the goddesses who stand there. */
export const unseenPlaces = <const B extends object>(button: B) =>
  ({
    is: 'group',
    visible: false,
    kids: [{ ...value, id: 'lblTips' }, ...place(0, button), ...place(1, button), ...place(2, button), lock(1), lock(2)],
  }) as const;
