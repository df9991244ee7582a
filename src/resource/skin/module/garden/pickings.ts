/*
 * Describes the list of the player's pickings, its rows and the goddess heads in them, and the
 * popup of a garden's tip. A row is one skin for several states: three groups lie on the same
 * place, and code shows the one that applies. `godHead` builds two heights of head, one of them
 * for use outside this list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The buttons below replace its size, and some its skin, with keys after the spread.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;

/** The player's pickings. */
export const WedFlowerInfoSkin = {
  w: 526,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 526, h: 760 },
    { ...value, id: 'lblNo', text: '当前无采摘信息', cx: 0, cy: 0, size: 24, color: COLOR.quiet },
    {
      is: 'scroller',
      x: 18,
      y: 84,
      w: 490,
      h: 590,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, virtual: true, rowClass: 'WedInfoTopRender' }],
    },
    { ...well, x: 22, y: 686, w: 482, h: 48 },
    { ...caption, id: 'lblDes', cx: 0, y: 699 },
  ],
} as const satisfies SkinData;

/**
 * The scale applies to the gap too. Three heads of 131 take (393 − 28) × 0.8 = 292, which stays
 * left of the time at 312.
 */
const goddesses = { is: 'list', layout: 'row', gap: -14, rowClass: 'WedInfoTopGodRender', scale: 0.8 } as const;
/**
 * The shared box of the three states. Each use adds an id and kids.
 */
const state = { is: 'group', x: 14, y: 46, w: 462, h: 104, through: true } as const;

/**
 * `btnGo` stands outside the state groups, so it can go with each of them. It starts at 156 − 8 −
 * 48 = 100, below `btnGet`, which ends at 94. Two lines of `lblRobbed` end at about 98; a third
 * would run under the button.
 */
export const WedInfoTopRenderSkin = {
  w: 490,
  h: 156,
  kids: [
    rowGround,
    { ...caption, id: 'lblOwner', x: 20, y: 14 },
    { ...value, id: 'lblFlower', x: 250, y: 14 },
    {
      ...state,
      id: 'grpUpper',
      kids: [
        { ...goddesses, id: 'listGod', x: 0, y: 12 },
        { ...caption, id: 'lblTimeDes', text: '采摘中', x: 312, w: 150, y: 2, size: 18, align: 'center' },
        { ...value, id: 'lblTime', x: 312, w: 150, y: 26, size: 18, align: 'center', color: COLOR.time },
      ],
    },
    { ...state, id: 'grpMiddle', kids: [{ ...value, id: 'lblRobbed', x: 6, y: 10, w: 446, size: 18, wrap: true, lineSpacing: 6 }] },
    {
      ...state,
      id: 'grpLower',
      kids: [
        { ...goddesses, id: 'listGod1', x: 0, y: 12 },
        { ...button, id: 'btnGet', label: '领取', right: 8, y: 0, w: 130, h: 48 },
      ],
    },
    { ...button, id: 'btnGo', skin: 'Button4Skin', label: '前往', right: 22, bottom: 8, w: 130, h: 48 },
  ],
} as const satisfies SkinData;

/** A goddess's head above her name. */
const godHead = (h: number) =>
  ({
    w: 131,
    h,
    touchKids: false,
    kids: [
      { is: 'image', id: 'imgBg', src: 'ns_nsbg_4_png', w: 104, h: 104, cx: 0, y: 0 },
      { is: 'group', id: 'boxGray', w: 131, h, kids: [{ is: 'image', id: 'imgIcon', w: 92, h: 92, cx: 0, y: 6 }] },
      { is: 'rect', color: 0x0f0a24, alpha: 0.8, cx: 0, w: 104, bottom: 0, h: 24 },
      { ...onPicture, id: 'lblName', size: 18, cx: 0, bottom: 3 },
    ],
  }) as const satisfies SkinData;
/**
 * At this height the name strip starts at 82 and covers the foot of the icon.
 */
export const WedInfoTopGodRenderSkin = godHead(106);
/**
 * With 20 more, the strip starts at 102, clear of the icon, which ends at 98.
 */
export const WedHasOutRenderSkin = godHead(126);

/** The popup of a garden's tip. */
export const WedFlowerMsgSkin = {
  w: 500,
  h: 190,
  kids: [
    { is: 'image', src: 'npcdh_bg_01_png', ...whole, grid: [41, 36, 3, 6] },
    { is: 'image', src: 'hp_panel_hua_png', x: 20, bottom: 24, w: 100, h: 130, touch: false },
    { ...value, id: 'txtInfo', x: 136, y: 24, w: 340, h: 78, align: 'center', valign: 'middle', lineSpacing: 8, wrap: true },
    { ...button, id: 'btnGo', label: '前  往', x: 236, y: 116, w: 140, h: 54 },
  ],
} as const satisfies SkinData;
