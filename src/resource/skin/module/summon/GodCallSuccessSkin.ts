/*
 * Lays out what a summons shows: a full screen with ten cards, the introduction of a single
 * goddess, and a small popup for the common pool. The screen stacks its layers from the sky
 * through stars, cards and flash to the side covers, and the controls come last so that nothing
 * lies over them. That screen and the popup use the same ids for score, shared text, cost and the
 * two buttons. In both, the shared text stands over btn_sure and the cost over btn_call. On the
 * screen, costView and grpLimit take nearly the same place, so showing both makes them overlap.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, whole } from '#skin/common/pieces';

/**
 * The layers of a card lie on one another from the same corner. img_bg is drawn in by 4 on every
 * side (4 + 92 + 4 = 100, 4 + 142 + 4 = 150), so a full-size layer hides its edge. The 32 left
 * below the face are for the name.
 */
const face = { is: 'image', x: 0, y: 0, w: 100, h: 150 } as const;

/** One result of a summons: a goddess fills her card, anything else lies in a cell. */
export const GodHeightCallSuccessItemSkin = {
  w: 100,
  h: 182,
  kids: [
    { ...face, id: 'img_bg', x: 4, y: 4, w: 92, h: 142 },
    { ...face, id: 'img_itemBg' },
    { ...face, id: 'img_itemBg2', src: 'zhhd_bg_wpk_png' },
    { ...face, id: 'img_god' },
    { ...face, id: 'img_wholeBg' },
    { is: 'GridTipsItemView', id: 'itemView', x: 12, y: 36, scale: 0.84 },
    { is: 'group', id: 'group_effect', w: 100, h: 150, touch: false, touchKids: false },
    { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 158 },
  ],
} as const satisfies SkinData;

/**
 * The ten cards get an id but no position, so they lie on one another at the origin until code
 * places them.
 */
const card = { is: 'GodHeightCallSuccessItemView' } as const;
/** Stars and cards are placed from this point. */
const origin = { is: 'group', cx: 0, cy: 0, w: 0, h: 0 } as const;
/**
 * The right strips start at 490, since 490 + 150 meets the screen's edge at 640. Both strips of a
 * side share one x and have no y, so they coincide until they are moved. At 1470 they are taller
 * than the 1100 of the screen.
 */
const edge = { is: 'image', src: 'zh_panel_lx_3_png', w: 150, h: 1470 } as const;
/**
 * With a width of 0 the covers hide nothing until code widens them. They start at the two edges of
 * the 640 layout, the left at 0 and the right at 640. They take no touches, so they don't block
 * what lies below.
 */
const side = { is: 'rect', color: 0x000000, y: 0, w: 0, ph: 100, touch: false } as const;
/**
 * The id is part of the shared piece, so a skin can use it once. Each use adds its place. The
 * outline keeps the text readable over a picture as well as on a popup.
 */
const share = { is: 'RichTextField', id: 'lbl_share', size: 18, color: COLOR.good, stroke: 2, strokeColor: COLOR.ink } as const;

/** The sky opens, and what was summoned comes down star by star. */
export const GodHeightCallSuccessSkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'group_bg',
      cx: 0,
      cy: 0,
      w: 640,
      ph: 100,
      minH: 1280,
      kids: [
        { is: 'image', id: 'img_top', src: 'zhhd_bg_0_1_jpg', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'img_bottom', src: 'zhhd_bg_0_jpg', x: 0, w: 640, top: 256, bottom: 0 },
      ],
    },
    { ...origin, id: 'group_dbEffect', touchKids: false },
    {
      is: 'group',
      id: 'group_shootStar',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { ...edge, id: 'img_star_left1', x: 0 },
        { ...edge, id: 'img_star_left2', x: 0 },
        { ...edge, id: 'img_star_right1', x: 490 },
        { ...edge, id: 'img_star_right2', x: 490 },
      ],
    },
    { is: 'group', id: 'group_top', cx: 0, top: 5, w: 640, h: 200, kids: [{ is: 'image', src: 'zhhd_title_zhhd_png', cx: 0, bottom: 0 }] },
    {
      ...origin,
      id: 'group_items',
      kids: [
        { ...card, id: 'item0' },
        { ...card, id: 'item1' },
        { ...card, id: 'item2' },
        { ...card, id: 'item3' },
        { ...card, id: 'item4' },
        { ...card, id: 'item5' },
        { ...card, id: 'item6' },
        { ...card, id: 'item7' },
        { ...card, id: 'item8' },
        { ...card, id: 'item9' },
      ],
    },
    { ...origin, id: 'group_star', touchKids: false },
    { is: 'rect', id: 'flash', color: COLOR.white, ...whole, touch: false, visible: false },
    { ...side, id: 'maskLeft' },
    { ...side, id: 'maskRight', x: 640 },
    {
      is: 'group',
      id: 'group_bottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 270,
      kids: [
        { ...onPicture, id: 'lbl_score', color: COLOR.caption, cx: 0, y: 0 },
        { ...share, cx: -130, y: 56 },
        { is: 'ReplaceCostView', id: 'costView', cx: 130, y: 52 },
        {
          is: 'group',
          id: 'grpLimit',
          cx: 130,
          y: 48,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgIconLimit', w: 36, h: 36 },
            { ...onPicture, id: 'lblCostLimit' },
          ],
        },
        { is: 'ScaleButton', id: 'btn_sure', skin: 'Button2Skin', label: '确定', w: 159, h: 59, cx: -130, y: 92 },
        { is: 'ScaleButton', id: 'btn_call', skin: 'Button1Skin', label: '抽取', w: 170, h: 59, cx: 130, y: 92 },
        { ...onPicture, id: 'lbl_time', size: 18, cx: 0, y: 172 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The introduction of a goddess who was just summoned. */
export const GodCallSuccesSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', id: 'img_back', ...whole },
    { is: 'group', id: 'boxMc', cx: 0, cy: 0, touchKids: false },
    { is: 'group', id: 'boxDragon', cx: 0, cy: 90, touchKids: false },
    {
      is: 'group',
      id: 'boxView',
      left: 0,
      right: 0,
      bottom: 0,
      h: 260,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.85, ...whole },
        { is: 'image', src: 'zh_txt_gxhd_png', cx: 0, y: 24 },
        { is: 'image', id: 'imgName', cx: 0, y: 76, scale: 1.5 },
        { is: 'image', id: 'imgType', cx: -60, y: 142, w: 52, h: 52 },
        { is: 'image', id: 'img_quality', cx: 30, y: 152, scale: 1.3 },
        { ...value, text: '点击任意位置继续', size: 18, cx: 0, y: 214 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The result of the common pool. */
export const GodCallSureSkin = {
  w: 544,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zh_txt_gxhd_png', w: 544, h: 520 },
    {
      is: 'group',
      x: 22,
      y: 84,
      w: 500,
      h: 250,
      kids: [{ is: 'list', id: 'list_items', cx: 0, cy: 0, layout: 'tile', columns: 5, gap: [8, 16], rowClass: 'GridTipsItemView' }],
    },
    { ...caption, id: 'lbl_score', size: 18, cx: 0, y: 356 },
    { ...share, cx: -110, y: 394 },
    { is: 'ReplaceCostView', id: 'costView', cx: 110, y: 388 },
    { is: 'ScaleButton', id: 'btn_sure', skin: 'Button2Skin', label: '确定', w: 159, h: 59, cx: -110, y: 424 },
    { is: 'ScaleButton', id: 'btn_call', skin: 'Button1Skin', label: '抽取', w: 170, h: 59, cx: 110, y: 424 },
  ],
} as const satisfies SkinData;
