/*
 * Lays out what surrounds the speed-turn shops: the ranking, the popup of speed items, the
 * privilege card and the layers on which cards fly. The ranking uses the same pieces twice, large
 * for the first place and smaller in the rows below. The popup of items is put together by one
 * function that takes the middle part, so its full and its empty form share the frame. Some
 * objects are shared between skins by reference and must not be changed in place.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { ownStanding, placeNumber } from '#skin/activity/ranks';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

const line = { ...onPicture, size: 18 } as const;
/**
 * Leaves id, place, scale and gap to the use. The gap lies inside the scaled list, so 12 at scale
 * 0.7 shows as 8.4.
 */
const rewards = { is: 'list', layout: 'row', rowClass: 'GridTipsItemView' } as const;

// ---- the ranking ----

export const ActivitySpeedRankSkin = {
  w: 640,
  h: 902,
  kids: [
    {
      is: 'scroller',
      ...whole,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'image', id: 'imgBg', src: 'sgmh_bg_ph_jpg', w: 640, h: 1252 }] }],
    },
    {
      is: 'group',
      id: 'grpTime',
      right: 14,
      y: 98,
      w: 380,
      h: 30,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', right: 8, cy: 0 },
      ],
    },
    {
      is: 'group',
      id: 'gFirst',
      cx: 0,
      y: 96,
      w: 620,
      h: 262,
      through: true,
      kids: [
        { is: 'RewardFigure', id: 'grpShowRes', x: 12, y: 20, w: 220, h: 236 },
        { ...well, x: 240, y: 40, w: 372, h: 214 },
        {
          is: 'group',
          id: 'boxInfo',
          x: 256,
          y: 50,
          w: 340,
          h: 58,
          kids: [
            { ...onPicture, id: 'lblName', size: 22, color: COLOR.caption },
            { ...line, id: 'lblValue', y: 32, color: COLOR.highlight },
          ],
        },
        { is: 'group', id: 'boxEmpty', x: 52, y: 100, w: 140, h: 60, kids: [{ is: 'image', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 0 }] },
        { ...line, id: 'lblLimit', x: 256, y: 112 },
        { ...rewards, id: 'listRwd', x: 256, y: 144, scale: 0.7, gap: 12 },
        { is: 'list', id: 'lstExItem', x: 428, y: 144, scale: 0.7, layout: 'row', gap: 8, rowClass: 'ActivitySpeedRankExRender' },
      ],
    },
    { ...caption, text: '活动结束后，奖励通过邮件发放', size: 16, x: 266, y: 322 },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: 366,
      bottom: 86,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 6, rowClass: 'ActivitySpeedRankRender' }],
    },
    ownStanding([]),
  ],
} as const satisfies SkinData;

/**
 * One extra reward of 250 at scale 0.72 takes 180 and ends at x 416, 12 before grpInfo begins at
 * 428; a second would run under the name. grpInfo, lblNo and lblLook share the right end and none
 * is hidden here, so the row has to pick what it shows. The name is kept to one line because the
 * value follows 32 below its top.
 */
export const ActivitySpeedRankRenderSkin = {
  w: 618,
  h: 138,
  kids: [
    { ...rowGround, src: 'hddt_bg_lbdk01_png' },
    { ...placeNumber, x: 18, y: 8, h: 34 },
    { ...line, id: 'lblLimit', x: 206, y: 16 },
    { ...rewards, id: 'lstItem', x: 18, y: 46, scale: 0.72, gap: 12 },
    { is: 'list', id: 'lstExItem', x: 236, y: 46, scale: 0.72, layout: 'row', gap: 8, rowClass: 'ActivitySpeedRankExRender' },
    {
      is: 'group',
      id: 'grpInfo',
      right: 10,
      cy: 0,
      w: 180,
      h: 60,
      touch: false,
      kids: [
        { ...value, id: 'lblName', w: 180, size: 18, align: 'center', multiline: false },
        { ...value, id: 'lblValue', y: 32, w: 180, size: 18, align: 'center', color: COLOR.highlight },
      ],
    },
    { is: 'image', id: 'lblNo', src: 'jjbz_txt_xwyd_png', right: 50, cy: 0, touch: false },
    { is: 'textLink', id: 'lblLook', text: '查看排行', size: 20, right: 60, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Both users shrink this cell, to 0.7 and 0.72, so the text of 24 shows at about 17, close to the
 * 18 of the lines around it. The badge hangs 4 over the corner and takes no touch, which leaves
 * taps to the item under it.
 */
export const ActivitySpeedRankExRenderSkin = {
  w: 250,
  h: 112,
  kids: [
    { is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin' },
    { is: 'image', src: 'sgmh_bq_ew_png', x: -4, y: -4, w: 52, h: 26, touch: false },
    { ...line, id: 'lblLimit', x: 100, y: 34, size: 24 },
  ],
} as const satisfies SkinData;

// ---- speed items ----

const foodie = <const M extends readonly object[]>(middle: M) =>
  ({
    w: 600,
    h: 640,
    kids: [
      { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '加速道具', w: 600, h: 640 },
      { ...value, id: 'lblSpeedCount', cx: 0, y: 68 },
      ...middle,
      { ...caption, text: '获取途径', size: 18, cx: 0, y: 442 },
      { is: 'list', id: 'btnList', cx: 0, y: 476, layout: 'row', gap: 40, rowClass: 'ActivitySpeedGetWayRender' },
    ],
  }) as const;
/**
 * Both forms of the popup hold this one object, since spreading shelf copies only its top level.
 */
const items = { is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivitySpeedTmRender' } as const;
/**
 * Runs from 102 to 432 and so ends 10 above the caption at 442. A taller shelf needs the caption
 * and the list below it moved in foodie.
 */
const shelf = { is: 'scroller', cx: 0, y: 102, w: 552, h: 330, horizontal: 'off', kids: [items] } as const;
export const ActivitySpeedFoodieSkin = foodie([shelf]) satisfies SkinData;
/**
 * The shelf stays in the tree, only hidden, so the id list exists in this form as well. The
 * picture and the text take its place within the same 102 to 432.
 */
export const ActivitySpeedNoFoodieSkin = foodie([
  { ...shelf, visible: false },
  { is: 'image', src: 'common_icn_empty_png', cx: 0, y: 170, w: 160, h: 140, touch: false },
  { ...value, text: '暂无加速道具', cx: 0, y: 330, color: COLOR.quiet },
]) satisfies SkinData;

/**
 * With the popup's gap of 40, three ways take 410 and four take 560 of its 600. The icon has no
 * src here and has to be given one.
 */
export const ActivitySpeedGetWayRenderSkin = {
  w: 110,
  h: 130,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, y: 0, w: 90, h: 90 },
    { ...line, id: 'lblName', cx: 0, y: 96 },
  ],
} as const satisfies SkinData;

// ---- the privilege card ----

const told = { ...value, size: 20, x: 358, w: 244, lineSpacing: 4 } as const;
/**
 * The four texts stand 62 apart. Two lines of 20 with a spacing of 4 take 44, while three take 68
 * and would reach the next text. grpSpirit at x 183 is the middle of the picture, 26 + 314 / 2. In
 * grpGn the row layout lets 元 follow the number however wide it gets. img_yyy starts hidden and
 * lies in the place of grp_btn.
 */
export const ActivityPrivilegeSkin = {
  w: 620,
  h: 520,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '转盘特权', w: 620, h: 520 },
    { is: 'image', src: 'sgmh_bg_tq_jpg', x: 26, y: 74, w: 314, h: 322, touch: false },
    { is: 'group', id: 'grpSpirit', x: 183, y: 240, touch: false, touchKids: false },
    { ...told, id: 'txt_0', y: 84 },
    { ...told, id: 'txt_1', y: 146 },
    { ...told, id: 'txt_2', y: 208 },
    { ...told, id: 'txt_3', y: 270 },
    {
      is: 'group',
      id: 'grp_btn',
      cx: 0,
      bottom: 28,
      w: 400,
      h: 72,
      kids: [
        { ...value, id: 'txtPrice', x: 0, cy: 0, w: 150, align: 'right', size: 24 },
        {
          is: 'group',
          id: 'grpGn',
          x: 40,
          cy: 0,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'CombatNum', id: 'fntYuan', font: 'main_numb_1_fnt', text: '' },
            { ...value, text: '元', size: 24 },
          ],
        },
        { is: 'ScaleButton', id: 'btnRecharge', skin: 'Button3Skin', label: '立即购买', x: 180, cy: 0, w: 170, h: 64 },
      ],
    },
    { is: 'image', id: 'img_yyy', src: 'bq_yyy_png', cx: 0, bottom: 34, touch: false, visible: false },
  ],
} as const satisfies SkinData;

// ---- cards on their way ----

/** The layer over the whole stage on which cards fly. */
const sky = { w: 640, h: 1136, touch: false, kids: [{ is: 'group', id: 'grpCard', x: 320, y: 500 }] } as const;
/**
 * grpCard has no size and stands at half the width, so its kids count their x from the middle of
 * the stage. With touch off, the layer does not itself take the taps meant for the screen under
 * it.
 */
export const ActivitySpeedMaskSkin = sky satisfies SkinData;
/**
 * This is the same object as ActivitySpeedMaskSkin, not a copy. If one of the two has to differ,
 * it needs an object of its own.
 */
export const ActivitySpeedShopMallMaskSkin = sky satisfies SkinData;
