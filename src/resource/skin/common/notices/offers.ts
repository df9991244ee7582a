/*
 * Lays out three small offers and hints about single items. The first two pair an item's cell with
 * its name and a button `btnSure`; only the first also has a cross to dismiss it. The second adds
 * a row with the gain in combat power, centred as one, so it stays in the middle however long the
 * number gets. The third has no button and only shows the item beside a line of text.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { upArrow } from '../attributes/parts.ts';

/**
 * Fills the size its user gives it. `QuickItemSkin` also scales it by 0.65, so its 44 become about
 * 29 and end just inside the panel's 152.
 */
const closeButton = {
  kids: [
    { is: 'image', src: '2ji_btn_close_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * Carries the id, so a layout can hold it once. It has no width: one user centres it with `cx`,
 * the other gives it the full 203, and `align` centres the text in that.
 */
const name = { is: 'label', id: 'lblName', h: 20, size: 20, color: 0xede6c9, stroke: 1.2, align: 'center' } as const;

/** Offers to use what the player has just gained. */
export const QuickItemSkin = {
  w: 152,
  h: 203,
  kids: [
    { is: 'image', src: 'dj_bg_01_png', x: 5, y: 10 },
    { is: 'GridItemView', id: 'gridItem', x: 30, y: 54 },
    { ...name, cx: 0, y: 24 },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, label: '', w: 44, h: 44, scale: 0.65, x: 120, y: 6 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '使用', w: 115, h: 45, fontSize: 20, scale: 0.85, x: 27, y: 153 },
  ],
} as const satisfies SkinData;

/** Offers to put on what is better than what the character wears. */
export const RecommendEquipSkin = {
  w: 203,
  h: 246,
  kids: [
    { is: 'image', src: 'js_bg_02_png' },
    { is: 'image', id: 'imgGain', src: 'js_bg_01_png', x: 5, y: 147 },
    { is: 'GridItemView', id: 'gridItem', x: 57, y: 41 },
    { ...name, w: 203, y: 17 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '装备', w: 115, h: 45, fontSize: 20, x: 44, y: 194 },
    {
      is: 'group',
      cx: 0,
      y: 150,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'js_txt_pf_png', w: 42, h: 26 },
        { is: 'CombatNum', id: 'fntCombat', font: 'combat_fnt', letterSpacing: -8, scale: 0.8, text: '0' },
        { ...upArrow, id: 'imgArrow' },
      ],
    },
  ],
} as const satisfies SkinData;

/** An item that the player still needs, with a line about it. */
export const NeedWeaponTipSkin = {
  w: 311,
  h: 91,
  kids: [
    {
      is: 'group',
      id: 'boxTips',
      w: 311,
      h: 91,
      kids: [
        { is: 'image', src: 'sy_bg_dk_png' },
        { is: 'image', src: 'sy_title_hdjpjl_png', x: 110, y: 15, scale: 0.88 },
        { is: 'image', src: 'sy_bg_bdk_png', x: 84, y: 46 },
        { is: 'GridTipsItemView', id: 'itemView', scale: 0.8, x: 10, y: 10 },
        { is: 'label', id: 'lblTips', size: 22, color: COLOR.highlight, cx: 32, y: 52 },
      ],
    },
  ],
} as const satisfies SkinData;
