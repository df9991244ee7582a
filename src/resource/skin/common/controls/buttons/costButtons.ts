/*
 * Skins for buttons that show an icon and a text over a face. Nearly all take both from the shared
 * parts, whose ids `iconDisplay` and `labelDisplay` must stay as they are. Fields after a spread
 * replace those of the part, so the order inside an entry matters. Only `Button5Skin` lists
 * states.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../../colors.ts';
import { buttonStates, caption, iconPart, middle } from './parts.ts';

/**
 * The icon of the first four skins, each of which sets its own size for it.
 */
const PRICE = 'itemIcon_1_png';
/**
 * `Button7Skin` uses the same picture without this grid and scales it as a whole.
 */
const face = { is: 'image', src: 'qrhd_bg_an01_new_png', grid: [11, 10, 107, 29] } as const;

/** Icon and price in a row; without an icon the price stands in the middle. */
export const Button5Skin = {
  w: 128,
  h: 47,
  kids: [
    { ...face, id: 'imgBg' },
    {
      is: 'group',
      cx: 0,
      y: 6,
      h: 34,
      layout: 'row',
      gap: 0,
      valign: 'middle',
      kids: [
        { ...iconPart, src: PRICE, scale: 0.5 },
        { ...caption, h: 18, size: 22, valign: 'middle', text: '500' },
      ],
    },
  ],
  states: buttonStates,
} as const satisfies SkinData;

/**
 * Icon and text are both 35 high, which keeps them on one line in the row.
 */
export const Button6Skin = {
  w: 128,
  h: 50,
  kids: [
    { ...face, id: 'imgBg', pw: 100, ph: 100 },
    {
      is: 'group',
      cx: 0,
      y: 6,
      layout: 'row',
      align: 'center',
      valign: 'middle',
      kids: [
        { ...iconPart, src: PRICE, w: 35, h: 35 },
        { ...caption, h: 35, valign: 'middle', color: COLOR.text, text: '999' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * No row layout here: the text stays at 34 whatever the icon is, one less than the icon's width of
 * 35.
 */
export const Button7Skin = {
  kids: [
    { is: 'image', id: 'imgBg', src: 'qrhd_bg_an01_new_png', scale: 0.85 },
    {
      is: 'group',
      cx: 0,
      y: 6,
      kids: [
        { ...iconPart, src: PRICE, w: 35, h: 35 },
        { ...caption, x: 34, y: 6, color: COLOR.text, text: '999' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Built like `Button7Skin`, with the text at 44 beside an icon 45 wide.
 */
export const Button54Skin = {
  w: 248,
  h: 78,
  kids: [
    { is: 'image', src: 'sc_btn_ff_png' },
    {
      is: 'group',
      cx: 0,
      y: 12,
      kids: [
        { ...iconPart, src: PRICE, w: 45, h: 45 },
        { ...caption, x: 44, cy: 0.5, text: '1000开通' },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- words as a picture, over a face ----

export const Button8Skin = {
  w: 87,
  h: 87,
  kids: [
    { is: 'image', src: 'ns_btn_tybt_png' },
    { ...caption, ...middle, size: 18, color: 0xede7c9 },
    { ...iconPart, ...middle, src: 'ns_btn_txt_jj_png' },
  ],
} as const satisfies SkinData;

/**
 * The text comes after the picture of words and so lies over it; in `Button8Skin` it lies below.
 */
export const Button51Skin = {
  kids: [
    { is: 'image', src: 'cbw_btn_hssc_png' },
    { ...iconPart, ...middle, src: 'cbw_txt_jxz_png' },
    { ...caption, ...middle },
  ],
} as const satisfies SkinData;

/**
 * Same order as `Button51Skin`, but with a fixed height and a smaller text.
 */
export const Button71Skin = {
  h: 88,
  kids: [
    { is: 'image', src: 'hklb_btn_qw_png' },
    { ...iconPart, ...middle, src: 'hklb_btn_txt_png' },
    { ...caption, ...middle, size: 18 },
  ],
} as const satisfies SkinData;

/** The icon is the whole button. */
export const Button46Skin = {
  kids: [
    { ...iconPart, cx: 0, y: 0 },
    { ...caption, ...middle },
  ],
} as const satisfies SkinData;

/** The words are a picture, `lableDisplay`: the code knows it by this misspelt name. */
export const Button56Skin = {
  w: 122,
  h: 111,
  kids: [
    { is: 'image', src: 'ccjn_btn_tsxj01_png' },
    { is: 'image', src: 'ccjn_btn_tsxj02_png', cx: 0.5, cy: 3 },
    { is: 'image', id: 'lableDisplay', src: 'ccjn_btn_txt_tsxj_png', cx: 0, cy: 3 },
  ],
} as const satisfies SkinData;

/**
 * The icon starts 5 above the upper edge, so a parent that clips would cut it.
 */
export const Button92Skin = {
  h: 39,
  kids: [
    { is: 'image', src: 'main_btn_png', ...middle },
    { ...iconPart, x: 0, y: -5 },
    // Holds an effect.
    { is: 'group', id: 'btnEff', x: 62, y: 20 },
    { ...caption, ...middle, size: 18, color: COLOR.white, font: 'SimHei', text: '自动战斗' },
  ],
} as const satisfies SkinData;
