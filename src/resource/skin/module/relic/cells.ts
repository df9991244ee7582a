/*
 * Lays out the small cells of the relic screens as plain data: each constant gives a size and a
 * tree of kids, and holds no logic. Kids are listed from back to front, so a ground comes first
 * and a lock or mark later. Parts with an id are those that other code can reach, to set a picture
 * or text or to show and hide them; a kid with neither id nor src is fixed decoration. Where there
 * are states, each one lists by id just what differs from the kids as written.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Both locks of RelicPartItemSkin come from this one piece, so they sit at the same spot in either
 * box. It carries no id: each use adds its own after the spread, which keeps the two apart.
 */
const lock = { is: 'image', src: 'js_icn_suo_png', cx: 0, y: 14 } as const;
/**
 * The 88 by 88 here is the full size of RelicPartItemSkin. There is no src, so a picture must be
 * given at run time to whichever part spreads this.
 */
const square = { is: 'image', x: 0, y: 0, w: 88, h: 88 } as const;

/**
 * boxEquip and boxSkill have the same size and no position of their own, so they lie on top of
 * each other. Neither starts hidden; whoever fills the cell has to choose between them. Several
 * parts reach past the 88 by 88 box: imgBg runs from -4 to 92, imgSelect from -6 to 94, and
 * lblName starts at y 95, below the cell. A parent that sets these cells in a row must leave room
 * for that.
 */
export const RelicPartItemSkin = {
  w: 88,
  h: 88,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'boxEquip',
      w: 88,
      h: 88,
      kids: [
        { ...well, id: 'imgBg', x: -4, y: -4, w: 96, h: 96 },
        { ...square, id: 'imgQuality' },
        { is: 'image', id: 'imgIcon', x: 10, y: 10, w: 68, h: 68 },
        { ...lock, id: 'imgEquipLock' },
      ],
    },
    {
      is: 'group',
      id: 'boxSkill',
      w: 88,
      h: 88,
      kids: [
        { ...square, id: 'imgSkillIcon' },
        { ...lock, id: 'imgSkillLock' },
      ],
    },
    { is: 'image', id: 'imgWord', src: 'sw_txt_wjh_png', cx: 0, y: 58 },
    {
      is: 'group',
      id: 'boxLvl',
      x: 36,
      y: 62,
      w: 48,
      h: 22,
      kids: [
        { is: 'rect', w: 48, h: 22, color: 0x000000, alpha: 0.75 },
        { ...onPicture, id: 'lbllvl', size: 17, bold: true, cx: 0, cy: 0 },
      ],
    },
    { ...onPicture, id: 'lblName', size: 17, color: COLOR.caption, cx: 0, y: 95 },
    { is: 'image', id: 'imgSelect', src: 'ns_panel_xz_png', x: -6, y: -6, w: 100, h: 100, visible: false },
  ],
} as const satisfies SkinData;

/**
 * img_select fills all 100 by 100 and is listed first, so the plate above it, from 9 to 91, leaves
 * just a 9 wide rim of it in view. Moving it later in the list would cover the icon. It does not
 * start hidden. The icon is raised by 6: its centre is at 44 and it spans 9 to 79, level with the
 * top of the plate, and the well at y 72 covers its lowest 7.
 */
export const RelicBtnRenderSkin = {
  w: 100,
  h: 100,
  kids: [
    { is: 'image', id: 'img_select', src: 'sw_btn_xzswxz_png', w: 100, h: 100 },
    { is: 'image', src: 'color_0_png', x: 9, y: 9, w: 82, h: 82 },
    { is: 'image', id: 'img_icon', cx: 0, cy: -6, w: 70, h: 70 },
    { is: 'image', id: 'img_fighting', src: 'bq_czz01_png', x: 2, y: 2, scale: 0.8 },
    { ...well, x: 6, y: 72, w: 88, h: 24 },
    { ...onPicture, id: 'lbl_level', size: 17, cx: 0, y: 75 },
  ],
} as const satisfies SkinData;

/**
 * imgActive is centred at y 101 (half of 134, plus 34) and btnGo starts at y 82, so they share the
 * lower part of the cell. Neither starts hidden, so the cell needs one of them switched off when
 * it is filled.
 */
export const RelicLevItemRenderSkin = {
  w: 118,
  h: 134,
  kids: [
    { ...well, ...whole },
    { ...caption, id: 'txtPro', size: 18, cx: 0, y: 16 },
    { ...value, id: 'txtValue', cx: 0, y: 46 },
    { is: 'image', id: 'imgActive', src: 'sw_txt_yjh_png', cx: 0, cy: 34 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往', scale: 0.8, cx: 0, y: 82 },
  ],
} as const satisfies SkinData;

/**
 * The kids as written are already the dark look, which is why that state is empty; light just
 * reveals imgLit over the faint dot. The label is 75 wide on a 26 wide point, so it sticks out
 * 24.5 on either side and hangs below the box from y 28.
 */
export const RelickPartPointSkin = {
  w: 26,
  h: 26,
  kids: [
    { is: 'image', src: 'bjtc_icn_dian01_png', w: 26, h: 26, alpha: 0.2 },
    { is: 'image', id: 'imgLit', src: 'bjtc_icn_dian03_png', w: 26, h: 26, visible: false },
    { ...value, id: 'lbl_attr', size: 16, w: 75, cx: 0, y: 28, align: 'center' },
  ],
  states: { dark: {}, light: { imgLit: { visible: true } } },
} as const satisfies SkinData;

/**
 * light and yellow override nothing, so both show the src written on imgStar itself. The other
 * three states bring their own src. Changing the picture in kids therefore alters light and yellow
 * together and leaves dark, orange and red as they are.
 */
export const RelicStarSkin = {
  w: 42,
  h: 42,
  kids: [{ is: 'image', id: 'imgStar', src: 'zb_icn_star_01_png', x: 2, y: 2, w: 38, h: 38 }],
  states: {
    dark: { imgStar: { src: 'zb_icn_star_02_png' } },
    light: {},
    yellow: {},
    orange: { imgStar: { src: 'zb_icn_star_cheng_png' } },
    red: { imgStar: { src: 'zb_icn_star_hong_png' } },
  },
} as const satisfies SkinData;

// ---- cells of rare relics ----

export const RareEquipSkillGridSkin = {
  w: 126,
  h: 86,
  touchKids: false,
  kids: [
    { is: 'image', src: 'jhcg_bg_03_png', cx: 0, y: 44, w: 120, h: 42 },
    { is: 'image', id: 'img_select', src: 'btn_xz2_png', cx: 0, y: -10, w: 90, h: 90, visible: false },
    {
      is: 'group',
      id: 'opGrp',
      cx: 0,
      y: 0,
      w: 68,
      h: 68,
      kids: [
        { is: 'image', src: 'color_0_png', w: 142, h: 142, scale: 0.48 },
        { is: 'image', id: 'imgSuo', src: 'wjzt_icn_suo_png', cx: 0, cy: 0 },
        { is: 'image', id: 'imgJia', src: 'pt_icn_jh_png', cx: 0, cy: 0, w: 40, h: 40 },
      ],
    },
    { is: 'image', id: 'imgIcon', cx: 0, y: -17, w: 112, h: 112, scale: 0.75 },
  ],
} as const satisfies SkinData;

/**
 * imgJia and imgClose are both centred and both start visible, so the code that fills the cell
 * must settle which one shows. img_select is 85 wide on a 70 wide cell and so stands out by 7.5
 * all round once it is shown.
 */
export const RareRelicSkillGridSkin = {
  w: 70,
  h: 70,
  kids: [
    { is: 'image', src: 'color_0_png', w: 70, h: 70 },
    { is: 'image', id: 'imgIcon', x: 4, y: 4, w: 62, h: 62 },
    { is: 'image', id: 'imgJia', src: 'bs_icn+_png', cx: 0, cy: 0 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', cx: 0, cy: 0, w: 85, h: 85, visible: false },
    { is: 'image', id: 'imgClose', src: 'btn_icn_close_png', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Here img_select is a group of two pictures, so one switch of visible acts on both. It comes
 * before the icon and stays behind it. The grid leaves borders of 30: 30 + 82 + 30 is the width
 * 142, and 30 + 98 + 30 is the height 158, so a new cell size needs new grid numbers. skillGrp is
 * laid out at 146 and scaled by 0.3, which makes it about 44 wide on screen, from x 92 to 136.
 */
export const RareNormalSkillGridSkin = {
  w: 142,
  h: 158,
  kids: [
    { is: 'image', src: 'fbfm_bg_sw_png' },
    {
      is: 'group',
      id: 'img_select',
      ...whole,
      kids: [
        { is: 'image', src: 'fbfm_bg_sw_1_png', ...whole, grid: [30, 30, 82, 98] },
        { is: 'image', src: 'btn_xz2_png', ...whole },
      ],
    },
    { is: 'image', src: 'jhcg_bg_03_png', cx: 0, y: 82, w: 120, h: 40 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 6, w: 112, h: 112, scale: 0.9 },
    { is: 'group', id: 'skillGrp', x: 92, y: 74, w: 146, h: 146, scale: 0.3, kids: [{ is: 'image', id: 'imgSkillIcon', w: 146, h: 146 }] },
    { ...onPicture, id: 'txtName', color: COLOR.caption, cx: 0, y: 126 },
    { is: 'image', id: 'imgFight', src: 'bq_czz01_png', x: 2, y: 2, visible: false, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The shade in grpLock repeats the cx, y and size of imgSkillIcon so that it covers the icon
 * exactly; move or resize both together. The group comes last, so it lies over the rest of the
 * cell, and hiding it removes shade and lock at once.
 */
export const RareSkillGridSkin = {
  w: 118,
  h: 130,
  kids: [
    { is: 'image', src: 'sw_bg_ewtj_png' },
    { ...caption, id: 'txtName', size: 18, cx: 0, y: 7 },
    { is: 'image', id: 'imgSkillIcon', cx: 0, y: 28, w: 76, h: 76 },
    { ...value, id: 'txtLvl', size: 18, cx: 0, y: 106 },
    {
      is: 'group',
      id: 'grpLock',
      ...whole,
      kids: [
        { is: 'image', src: 'sw_bg_ewtj_zz_png', cx: 0, y: 28, w: 76, h: 76 },
        { is: 'image', src: 'bs_icn_s_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The heading group has no width, just cx 0, so number and title stay centred as a pair when
 * txtJie gets longer. proList starts at y 50, under the 40 high heading, and grows downwards,
 * while txtHole is held 12 above the bottom edge: more rows bring the two closer together.
 */
export const RareRelicSuitProRenderSkin = {
  w: 494,
  h: 170,
  kids: [
    { is: 'image', src: 'xysw_icn_png', w: 494, h: 40 },
    {
      is: 'group',
      cx: 0,
      h: 40,
      layout: 'row',
      valign: 'middle',
      kids: [
        { is: 'bitmapLabel', id: 'txtJie', font: 'xysw_mumb_fnt' },
        { is: 'image', src: 'xysw_title_jfmjh_png' },
      ],
    },
    { is: 'list', id: 'proList', x: 160, y: 50, layout: 'column', gap: 7, row: 'PropRenderSkin', rowClass: 'Prop14Render' },
    { ...value, id: 'txtHole', size: 18, x: 160, bottom: 12 },
  ],
} as const satisfies SkinData;
