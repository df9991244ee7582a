/*
 * Defines two hubs with a bar of buttons at the foot, and the overview of goddesses with its cells
 * and role filter. Both hubs are put together in the same way: the shared size, then the pages,
 * then the foot, which comes later and so lies above the pages. `hubBar` takes the buttons in
 * their order and a placement built from `besideGoddess` with a bottom of 6. In the first hub each
 * button carries a `moduleId`; in the second only the equipment button does, so code that reads it
 * must cope with its absence.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/**
 * Holds the frame of the foot without children; each hub spreads it and adds its own `kids`. Both
 * feet thus keep the same id, the full width and the height of 115.
 */
const foot = { is: 'group', id: 'boxBar', left: 0, right: 0, bottom: 0, h: 115, through: true } as const;

/** The hub of the screens that are about all goddesses. */
export const GodDessMainSkin = {
  ...hubSize,
  kids: [
    hubPages,
    {
      ...foot,
      kids: [
        hubGround,
        hubBar(
          [
            { label: '总  览', icon: 'btn_fun_20_0_png', moduleId: Module.goddesses },
            { label: '神  铸', icon: 'btn_fun_20_5_png', moduleId: Module.casting },
            { label: '契  约', icon: 'btn_fun_20_1_png', moduleId: Module.contract },
            { label: '重  生', icon: 'btn_fun_20_3_png', moduleId: Module.rebirth },
          ],
          { ...besideGoddess, bottom: 6 },
        ),
      ],
    },
  ],
} as const satisfies SkinData;

/** The hub of the screens of one goddess. */
export const GodDevelopMainSkin = {
  ...hubSize,
  kids: [
    hubPages,
    {
      ...foot,
      kids: [
        hubGround,
        hubBar(
          [
            { label: '培养', icon: 'btn_fun_14_0_png' },
            { label: '装备', icon: 'btn_fun_20_4_png', moduleId: Module.goddessEquipment },
            { label: '装扮', icon: 'btn_fun_14_1_png' },
            { label: '故事', icon: 'btn_fun_14_2_png' },
          ],
          { ...besideGoddess, bottom: 6 },
        ),
      ],
    },
  ],
} as const satisfies SkinData;

/** The overview of all goddesses, with a filter for their roles in fights. */
export const GodDessOverLookSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'img_quality', src: 'nv_txt_yyyns_png', cx: 0, y: 140 },
    { is: 'ScaleButton', id: 'btnTravel', skin: 'Button4Skin', label: '秘境探险', right: 14, y: 130, w: 124, h: 48 },
    {
      is: 'scroller',
      id: 'scroll_god',
      x: 12,
      w: 616,
      top: 184,
      bottom: 92,
      kids: [{ is: 'list', id: 'list_god', layout: 'tile', columns: 5, gap: [4, 10], rowClass: 'GodDessOverLookRender', virtual: true }],
    },
    { is: 'image', id: 'img_Arrow', src: 'js_icn_jt_png', cx: 0, bottom: 94, visible: false },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 76,
      kids: [
        { ...well, left: 0, right: 0, top: 0, bottom: 0 },
        {
          is: 'group',
          x: 20,
          cy: 0,
          layout: 'row',
          gap: 4,
          kids: [
            { ...caption, text: '女神拥有：' },
            { ...value, id: 'lbl_count' },
          ],
        },
        { is: 'image', id: 'img_godDes', src: 'gh_ghhd_btn_bz_png', x: 212, cy: 0, w: 40, h: 41 },
        { is: 'list', id: 'list_types', right: 16, cy: 0, layout: 'row', gap: 12, rowClass: 'GodDessOverLookTypeRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Five cells of 120 with four gaps of 4 make 616, the width of the scroller. The head sits 5
 * inside the coloured cell on every side, 94 in 104, so the cell shows as a border. `group_look`
 * takes taps as a whole because `touchKids` is off. The team mark lies above that group and has
 * `touch` off, so that a tap on it isn't caught by the mark.
 */
export const GodDessOverLookRenderSkin = {
  w: 120,
  h: 176,
  kids: [
    { ...well, w: 120, h: 176 },
    {
      is: 'group',
      id: 'group_look',
      w: 120,
      h: 140,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_cell', src: 'color_4_png', x: 8, y: 8, w: 104, h: 104 },
        { is: 'image', id: 'img_head', x: 13, y: 13, w: 94, h: 94 },
        { is: 'image', id: 'img_type', x: 4, y: 2, w: 34, h: 34 },
        { ...onPicture, id: 'lbl_level', size: 18, right: 14, y: 86 },
      ],
    },
    { is: 'image', id: 'img_team', src: 'ns_bq_czz_png', x: 4, y: 86, touch: false },
    { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 116 },
    { is: 'StarListView', id: 'starList', cx: 0, y: 144, scale: 0.46, gap: 2 },
  ],
} as const satisfies SkinData;

/**
 * The icon of 50 leaves 5 on each side for the frame, which starts hidden and ignores taps so that
 * it doesn't block the icon once shown. Space in the bar is limited: the list ends at x 600 and
 * the picture to its left at 252, leaving 348. Five types with gaps of 12 take 5 × 60 + 4 × 12 =
 * 348 and would just touch that picture; a sixth would cover it.
 */
export const GodDessOverLookTypeRenderSkin = {
  w: 60,
  h: 60,
  kids: [
    { is: 'image', id: 'img_type', w: 50, h: 50, cx: 0, cy: 0 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', w: 60, h: 60, touch: false, visible: false },
  ],
} as const satisfies SkinData;
