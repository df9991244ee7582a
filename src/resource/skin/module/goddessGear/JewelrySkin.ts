/*
 * Lays out the jewelry screens: the tab with attributes and set bonuses, the details of one piece,
 * the popup for replacing it, and the popup that lists ways to get one. The skins are constant
 * trees of nodes, built from the shared grounds, texts and buttons. Lists name the class of their
 * rows, and the row skins stand after the popup that uses them. Where a list can be empty, a
 * notice with its own id lies over the same area.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';
import { button, gearPopup, gearRow, gearStates, otherButton, propColumns, quiet } from './parts.ts';

/**
 * Set descriptions run over several lines, so the places that use it give a width and let the
 * height follow the text.
 */
const setText = { ...caption, size: 18, lineSpacing: 8, multiline: true } as const;

/** The jewelry tab of the goddess panel. */
export const GodDessJewelrySkin = {
  w: 640,
  h: 278,
  kids: [
    { ...well, x: 12, y: 0, w: 252, h: 192 },
    { ...well, x: 272, y: 0, w: 356, h: 192 },
    { ...caption, text: '首饰属性', x: 28, y: 12 },
    { is: 'scroller', x: 28, y: 44, w: 228, h: 140, horizontal: 'off', kids: [{ ...propColumns, id: 'list_props', columns: 1, gap: [0, 4] }] },
    { ...quiet, id: 'lbl_noProps', text: '尚未佩戴首饰', x: 12, w: 252, align: 'center', y: 96 },
    { ...caption, text: '套装·升级属性加成', x: 288, y: 12 },
    { is: 'scroller', x: 288, y: 46, w: 332, h: 138, horizontal: 'off', kids: [{ is: 'group', kids: [{ ...setText, id: 'lbl_sets', w: 332 }] }] },
    { ...quiet, id: 'lbl_noSets', text: '佩戴同套首饰可激活', x: 272, w: 356, align: 'center', y: 96 },
    { ...otherButton, id: 'btn_get', label: '获取首饰', x: 130, y: 204 },
    { ...button, id: 'btn_oneKey', label: '一键穿戴', x: 356, y: 204 },
  ],
} as const satisfies SkinData;

/**
 * The two grounds cover 180 to 330 and 340 to 474, and the buttons start at 488. The boost line
 * has a fixed y of 294, which leaves 100 for the attribute list above it. The buttons keep equal
 * margins: 276 + 154 = 430, and 500 - 430 = 70.
 */
export const GodDessJewelryTipsSkin = {
  w: 500,
  h: 580,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panelBg', title: '首饰详情', w: 500, h: 580 },
    { is: 'GridItemView', id: 'item_equip', x: 32, y: 76 },
    { ...caption, id: 'lbl_name', size: 24, bold: true, x: 140, y: 78 },
    { ...caption, id: 'lbl_pos', size: 18, x: 140, y: 114 },
    { ...value, id: 'lbl_zplus', size: 18, color: COLOR.highlight, x: 140, y: 142 },
    { ...well, x: 22, y: 180, w: 456, h: 150 },
    { ...propColumns, id: 'list_props', x: 40, y: 194 },
    { ...caption, id: 'lbl_boost', size: 18, x: 40, y: 294 },
    { ...well, x: 22, y: 340, w: 456, h: 134 },
    { ...setText, id: 'lbl_set', x: 40, y: 356, w: 420 },
    { ...otherButton, id: 'btn_get', label: '获取', x: 70, y: 488 },
    { ...button, id: 'btn_replace', label: '替换', x: 276, y: 488 },
  ],
} as const satisfies SkinData;

/**
 * Passing 176 as bottom ends the list at 800 - 176 = 624 and frees the strip below for the ways to
 * get jewelry, which starts at 640. The worn state moves just the top of the list, from 92 to 212,
 * so its height drops from 532 to 412 and the strip stays put.
 */
export const GodDessJewelryReplaceSkin = {
  w: 560,
  h: 800,
  kids: [
    ...gearPopup('ns_title_zbss_png', 'GodDessJewelryReplaceRender', 176),
    { is: 'image', src: 'ns_txt_sshq_png', cx: 0, y: 640 },
    { is: 'list', id: 'list_getway', cx: 0, y: 676, layout: 'row', gap: 16, rowClass: 'GodDessJewelryGetRender' },
  ],
  states: gearStates,
} as const satisfies SkinData;

/**
 * Shared with the gear popup. The button's id is btn_repleace in this spelling, and a lookup has
 * to match it.
 */
export const GodDessJewelryReplaceRenderSkin = gearRow satisfies SkinData;

/**
 * Wraps a single button, so that it can serve as a row of list_getway.
 */
export const GodDessJewelryGetRenderSkin = { w: 100, h: 90, kids: [{ is: 'BtnGetWayRender', id: 'btnWay', cx: 0, y: 2 }] } as const satisfies SkinData;

// ---- where jewelry can be had ----

export const GodEquipLinkSkin = {
  w: 552,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'ns_title_hq_png', w: 552, h: 720 },
    { ...well, x: 22, y: 84, w: 508, h: 176 },
    { ...caption, id: 'lbl_slot', cx: 0, y: 96 },
    {
      is: 'scroller',
      x: 30,
      y: 124,
      w: 492,
      h: 128,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_pieces', layout: 'row', rowClass: 'GodEquipLinkItemRender' }],
    },
    { ...well, x: 22, y: 270, w: 508, h: 418 },
    { is: 'scroller', x: 22, y: 274, w: 508, h: 410, kids: [{ is: 'list', id: 'list_ways', layout: 'column', gap: 3, rowClass: 'GodEquipLinkRender' }] },
    { ...quiet, id: 'lbl_none', text: '暂无获取途径', cx: 0, y: 466 },
  ],
} as const satisfies SkinData;

/**
 * The box is inset by 10 and 6, and the selection frame reaches 6 beyond the picture on each side
 * (10 - 6 = 4, 6 - 6 = 0). The cell's 124 fits the scroller's 128, so nothing is cut off with
 * vertical scrolling off. Taps go to the cell because its kids take none.
 */
export const GodEquipLinkItemSkin = {
  w: 110,
  h: 124,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'boxEquip',
      x: 10,
      y: 6,
      w: 90,
      h: 116,
      kids: [
        { is: 'image', id: 'imgBg', w: 90, h: 90 },
        { is: 'image', id: 'imgEquip', w: 72, h: 72, x: 9, y: 9 },
        { is: 'image', id: 'imgChip' },
        { is: 'image', id: 'imgEquipLock', src: 'ns_bg_icnzz_png', w: 90, h: 90, alpha: 0.7 },
        { is: 'image', id: 'imgWipe', src: 'ns_txt_ksd_png', cx: 0, y: 4, scale: 0.7 },
        { is: 'image', id: 'imgWord', src: 'ns_txt_wkq_png', cx: 0, y: 24, scale: 0.7 },
        { ...onPicture, id: 'lblLink', size: 18, right: 8, y: 64 },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 95 },
        { ...redDot, id: 'imgCanEquip', x: 74, y: -4 },
      ],
    },
    { is: 'image', id: 'img_select', src: 'icn_djk_ns_xz_png', x: 4, y: 0, w: 102, h: 102, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The boxes boxCompose and boxHoly overlap and are meant as alternatives for one row. The
 * scroller's size is given before scaling: at 0.8 its 425 by 112 becomes 340 by about 90, so it
 * ends at 360, just left of the button at 368, and at about 130 of the row's 134.
 */
export const GodEquipLinkRenderSkin = {
  w: 508,
  h: 134,
  kids: [
    rowGround,
    {
      is: 'group',
      id: 'boxCompose',
      kids: [
        { is: 'BtnGetWayRender', id: 'img_icon', x: 22, y: 24, touchKids: false },
        { ...caption, text: '装备合成', size: 22, bold: true, x: 128, y: 36 },
        { ...value, text: '通过合成获得', x: 128, y: 74 },
      ],
    },
    {
      is: 'group',
      id: 'boxHoly',
      kids: [
        { ...caption, id: 'lblTips', x: 20, y: 12 },
        {
          is: 'scroller',
          x: 20,
          y: 40,
          w: 425,
          h: 112,
          scale: 0.8,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstItem', layout: 'row', gap: 16, rowClass: 'GridTipsItemView' }],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button3Skin', label: '前往', w: 128, h: 50, x: 368, cy: 0 },
  ],
} as const satisfies SkinData;
