import type { SkinData } from '#engine';

/** An item of which the player chooses how many: a tap anywhere adds one, the minus takes one back. */
export const GridCountItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'gridItem', touch: false },
    { is: 'group', id: 'btnAdd', w: 90, h: 107 },
    { is: 'image', id: 'btnSub', src: 'tl_btn_-_png', x: 50, y: 4, w: 37, h: 37, pixelHit: true },
  ],
} as const satisfies SkinData;

/** An item that can be chosen, with a tick. */
export const GridSelectGouItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 0 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', cx: 0, y: -4 },
    { is: 'image', id: 'img_assist', src: 'nscz_btn_gou_png', cx: 22, y: -1, visible: false },
  ],
} as const satisfies SkinData;

/** An item that can be chosen. */
export const GridSelectItemSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 0 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', x: -2, y: -2, w: 94, h: 93 },
  ],
} as const satisfies SkinData;

/** A skill or buff that was gained. */
export const GridSkillSkin = {
  w: 103,
  h: 101,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'buffIcon_101_png', w: 61, h: 61, scale: 1.2, cx: 0, y: 2 },
    { is: 'image', src: 'jw_icn_80%jndk02_png', w: 66, h: 66, scale: 1.2, cx: 0, y: -1 },
    { is: 'label', id: 'lblName', w: 150, h: 22, cx: 0, y: 79, size: 18, color: 0xfeb739, stroke: 1.6, align: 'center', valign: 'middle', text: '技能名字' },
  ],
} as const satisfies SkinData;
