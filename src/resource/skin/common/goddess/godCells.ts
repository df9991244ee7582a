/*
 * Gives the small pictures of goddesses and their skills: parts of a skill cell for other layouts
 * to spread, and three cells that are complete. Each stacks its pictures from back to front, so
 * the order of the kids decides what covers what. Ids such as `img_icon` are the names by which a
 * view finds the parts to fill.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { onPicture } from '../pieces.ts';

const skillIcon = { is: 'image', id: 'img_icon', w: 62, h: 62, cx: 0, y: 8 } as const;
/**
 * Lies over the icon and shows 3 of itself on each side: 68 - 62 = 6 in size, and y 5 against 8.
 * Change the two together.
 */
const skillFrame = { is: 'image', id: 'img_bg', src: 'nv_jnicon_jnbk_png', w: 68, h: 68, cx: 0, y: 5 } as const;
const skillMark = { is: 'image', id: 'img_exit', cx: -22, y: 0, scale: 0.7, touch: false } as const;
/**
 * With `left` and `right` at 0 the group takes the width of its cell, so `cx: 0` inside it finds
 * the middle.
 */
const top = { is: 'group', left: 0, right: 0, y: 0, h: 76 } as const;

/** What `drawGodSkill` fills: 76 high, in the middle of a cell of any width. */
export const godSkillCell = [
  { ...top, id: 'boxSkill', kids: [skillIcon, skillFrame, skillMark] },
  {
    ...top,
    id: 'grpStatus',
    kids: [
      { is: 'rect', color: 0x0f0a24, alpha: 0.45, w: 58, h: 58, cx: 0, y: 10 },
      { is: 'image', id: 'img_states', src: 'ns_txt_wkq_png', cx: 0, cy: 0, scale: 0.7 },
    ],
  },
  { is: 'image', id: 'img_lvlTip', src: 'icn_djk_sld_png', w: 62, h: 20, cx: 0, y: 52, grid: [31, 6, 11, 7] },
  { ...onPicture, id: 'lbl_lvl', size: 16, cx: 0, y: 53 },
] as const;

/**
 * Here `img_bg` comes before the icon and lies under it, unlike the frame in `godSkillCell`, which
 * has the same id and lies on top.
 */
export const GodDessGetTipRenderSkin = {
  w: 116,
  h: 120,
  kids: [
    { is: 'image', id: 'img_bg', src: 'nv_jnicon_dk_png', w: 88, h: 88, cx: 0, y: 0 },
    { is: 'image', id: 'img_icon', w: 76, h: 76, cx: 0, y: 6 },
    { is: 'image', id: 'img_exit', x: 10, y: -4, touch: false },
    { ...onPicture, id: 'lbl_name', cx: 0, y: 94 },
  ],
} as const satisfies SkinData;

const namePlate = { is: 'rect', color: 0x0f0a24, alpha: 0.8 } as const;

export const GodHeadIconSkin = {
  w: 80,
  h: 84,
  touchKids: false,
  kids: [
    { is: 'image', src: 'color_4_png', w: 68, h: 68, cx: 0, y: 0 },
    { is: 'image', id: 'img_head', w: 60, h: 60, cx: 0, y: 4 },
    { ...namePlate, x: 0, y: 62, w: 80, h: 22 },
    { ...onPicture, id: 'lbl_godName', size: 16, cx: 0, y: 64 },
  ],
} as const satisfies SkinData;

/**
 * `lblInfo` stands at 118, below the cell's own height of 114, so whoever places the cell has to
 * leave room under it.
 */
export const HolyLandGoddessItemSkin = {
  w: 132,
  h: 114,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ns_nsbg_4_png', w: 104, h: 104, cx: 0, y: 0 },
    { is: 'image', id: 'imgHead', w: 94, h: 94, cx: 0, y: 5 },
    { is: 'image', src: 'ns_nsbg_namedb_png', w: 132, h: 28, x: 0, y: 86 },
    { ...onPicture, id: 'lblName', cx: 0, y: 89, bold: true },
    { ...onPicture, id: 'lblInfo', text: '全章节3星可获得', size: 16, color: COLOR.caption, cx: 0, y: 118 },
    { is: 'image', id: 'img_quality', x: 0, y: -6 },
  ],
} as const satisfies SkinData;
