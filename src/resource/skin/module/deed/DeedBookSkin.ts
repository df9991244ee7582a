/*
 * Lays out the deed book: the main popup with its row of books and list of rewards, the popup that
 * lists the books' properties, and the display shown on success. The same floating book appears in
 * three sizes through bookShow, which reuses the ids grp_eff and img_book, so a skin can hold only
 * one of them without repeating an id. Pictures without a src here, such as img_name, get no
 * content from the layout.
 */
import type { SkinData } from '#engine';
import { caption, onPicture, rowGround, value } from '#skin/common/pieces';

/** A book of this size, floating before its light. */
const bookShow = (x: number, y: number, side: number) =>
  ({
    is: 'group',
    x,
    y,
    w: side,
    h: side + 20,
    touch: false,
    kids: [
      { is: 'group', id: 'grp_eff', w: side, h: side + 20 },
      { is: 'image', id: 'img_book', y: 0, w: side, h: side },
    ],
  }) as const;

/**
 * Shared by the main popup and the tip rows, which add only the position.
 */
const activated = { is: 'image', id: 'img_yjh', src: 'qyzs_bq_yjh_png' } as const;

/**
 * The background's id is bagView here but bgView in the tip popup. The upper scroller moves
 * sideways only and shows five books, as 5 * 111 = 555 fits its 556.
 */
export const DeedBookSkin = {
  w: 600,
  h: 920,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bagView', title: 'qyzs_title_qyzs_png', w: 600, h: 920 },
    {
      is: 'scroller',
      x: 22,
      y: 82,
      w: 556,
      h: 120,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_btn', layout: 'row', gap: 0, rowClass: 'DeedBookBtnRender' }],
    },
    { is: 'image', src: 'qyzs_bg_place_jpg', x: 22, y: 206, w: 556, h: 186 },
    bookShow(48, 222, 136),
    { is: 'image', id: 'img_name', x: 210, y: 220 },
    { ...onPicture, id: 'txt_prop', x: 214, y: 276, w: 344, lineSpacing: 6 },
    { ...onPicture, id: 'txt_act', x: 214, y: 352 },
    { ...activated, x: 456, y: 308 },
    { is: 'ScaleButton', id: 'btnEffects', skin: 'Button18Skin', label: '', x: 520, y: 214 },
    { is: 'scroller', x: 22, y: 400, w: 556, h: 488, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'DeedBookRender' }] },
  ],
} as const satisfies SkinData;

/**
 * The selection frame is 98 wide at -5, so it stands out by 5 around the 88 of the ground. The
 * group's own offset of 11 and 6 keeps that rim inside the cell.
 */
export const DeedBookBtnRenderSkin = {
  w: 111,
  h: 120,
  kids: [
    {
      is: 'group',
      id: 'grp',
      x: 11,
      y: 6,
      w: 88,
      h: 112,
      kids: [
        { is: 'image', src: 'color_0_png', w: 88, h: 88 },
        { is: 'image', id: 'imgIcon', x: 10, y: 9, w: 68, h: 68 },
        { is: 'image', id: 'imgLock', src: 'qyzs_icn_suo_png', x: 54, y: 48, w: 28, h: 32 },
        { is: 'image', id: 'img_select', src: 'btn_xz_png', x: -5, y: -5, w: 98, h: 98 },
        { is: 'image', id: 'imgName', cx: 0, y: 87, scale: 0.62 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button and imgGet cover the same area, both centred at height 85 (60 + 25 and 75 + 10), so
 * they are meant to take turns.
 */
export const DeedBookRenderSkin = {
  w: 556,
  h: 150,
  kids: [
    rowGround,
    { ...caption, id: 'txt_name', x: 22, y: 14 },
    { is: 'list', id: 'rewardList', x: 24, y: 44, layout: 'row', gap: 26, scale: 0.9, rowClass: 'GridTipsItemView' },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '领取', x: 408, y: 60, w: 128, h: 50 },
    { is: 'image', id: 'imgGet', src: 'qyzs_bq_ylq_png', x: 420, cy: 10 },
  ],
} as const satisfies SkinData;

/**
 * With ay at half the height of bgGrp, y 320 is the group's middle: it reaches from 90 to 550 and
 * leaves imgClose at 586 free. Keep ay at half of h when the height changes. Touch is off for the
 * skin and its kids, so imgClose is a hint and not a button.
 */
export const DeedBookSucSkin = {
  w: 640,
  h: 640,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'group', id: 'mcGrp', w: 640, h: 240 },
    {
      is: 'group',
      id: 'bgGrp',
      y: 320,
      ay: 230,
      w: 640,
      h: 460,
      kids: [
        { ...rowGround, left: 60, right: 60, top: 70 },
        { is: 'image', src: 'jhcg_title_jhcg_png', cx: 0, y: 6 },
        bookShow(230, 100, 180),
        { is: 'image', id: 'img_name', cx: 0, y: 316 },
        { ...value, id: 'txt_prop', cx: 0, y: 378, w: 460, size: 22, align: 'center', lineSpacing: 8 },
      ],
    },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 586 },
  ],
} as const satisfies SkinData;

/**
 * Five rows fit without scrolling: 5 * 130 + 4 * 2 = 658 of 662.
 */
export const DeedBookTipSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'qyzs_title_qyzs_png', w: 568, h: 780 },
    { is: 'scroller', x: 22, y: 84, w: 524, h: 662, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, rowClass: 'DeedBookTipRender' }] },
  ],
} as const satisfies SkinData;

/**
 * The text ends at 138 + 270 = 408, right before the badge at 410.
 */
export const DeedBookTipRenderSkin = {
  w: 524,
  h: 130,
  kids: [
    rowGround,
    bookShow(22, 10, 94),
    { is: 'image', id: 'img_name', x: 134, y: 14, scale: 0.85 },
    { ...value, id: 'txt_prop', x: 138, y: 64, w: 270, lineSpacing: 6 },
    { ...activated, x: 410, cy: 0 },
  ],
} as const satisfies SkinData;
