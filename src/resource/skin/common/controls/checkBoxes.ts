/*
 * Builds the skins of check boxes from one factory, and a switch as a plain object. The `checkBox`
 * factory gives each skin the same parts and the same table of states; the tick starts hidden and
 * the three selected states show it. The switch has no states, so the code that uses it has to
 * show either `imgClose` or `imgOpen`.
 */
import type { ImageProps, SkinData, TextProps } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * The key is the id of the part to change, so it must stay equal to the `id: 'tick'` in
 * `checkBox`.
 */
const ticked = { tick: { visible: true } } as const;
const states = { up: {}, down: {}, disabled: {}, upAndSelected: ticked, downAndSelected: ticked, disabledAndSelected: ticked } as const;

/**
 * `id` and `visible` are left out because `checkBox` sets them after the spread, and its values
 * win.
 */
type Tick = Omit<ImageProps, 'id' | 'visible'>;
type Text = Omit<TextProps, 'id'>;

/** Box, text and tick; a tap on the text counts as well. */
const checkBox = (box: string, tick: Tick, label: Text, size = {}) =>
  ({
    ...size,
    kids: [
      { is: 'image', src: box },
      // Outlined, since boxes also stand on pictures.
      { is: 'label', id: 'labelDisplay', color: COLOR.text, stroke: 1.6, strokeColor: 0x1a1233, touch: false, ...label },
      { is: 'image', ...tick, id: 'tick', visible: false },
    ],
    states,
  }) as const satisfies SkinData;

const beside = { x: 47, cy: -2, size: 24 };

export const CheckBoxSkin = checkBox('btn_select_01_png', { src: 'btn_select_02_png', x: 1, y: -1 }, beside);
export const CheckBox1Skin = checkBox('btn_select_03_png', { src: 'btn_select_02_png', scale: 0.6, x: 6, cy: -1 }, { x: 36, cy: 0, size: 18 });
/**
 * The text begins at x 40, beyond the 34 of the skin's own width.
 */
export const CheckBox2Skin = checkBox('xszh_k_dg_png', { src: 'xszh_icn_dg_png', x: 0, y: 0 }, { x: 40, cy: 0, size: 18 }, { w: 34, h: 34 });
export const CheckBox3Skin = checkBox('xszh_k_dg_png', { src: 'btn_select_02_png', scale: 0.85, x: 2.5, y: 4.5 }, beside);

/** A switch: the thumb stands at "关" or at "开". */
export const CheckSwitchSkin = {
  w: 270,
  h: 56,
  kids: [
    { is: 'image', src: 'ghbosszs_btw_d_png' },
    { is: 'image', id: 'imgClose', src: 'ghbosszs_btw_guan_png', x: 12.5, y: 2 },
    { is: 'image', id: 'imgOpen', src: 'ghbosszs_btw_kai_png', x: 136.1, y: 2, visible: false },
    { is: 'label', text: '关', size: 24, color: 0x8989b7, cx: -64, cy: 0 },
    { is: 'label', text: '开', size: 24, color: COLOR.white, cx: 58, cy: 0 },
  ],
} as const satisfies SkinData;
