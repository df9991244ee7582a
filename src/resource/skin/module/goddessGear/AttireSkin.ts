/*
 * Lays out the attire screen, its cards and tags, the popup that explains the tags, and a showcase
 * for one attire. The screen has a lower panel of fixed height, PANEL, and the figure, touch area,
 * power plate and test buttons above it are placed relative to that height. Cards are not listed
 * in the skin: group_cards is an empty area for code to fill. The tag row and the row of the
 * explaining popup share tagPicture.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godShowcase, showcaseSize, showcaseSkills } from '#skin/common/goddess/godShowcase';
import { caption, onPicture, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { round, side } from '../goddess/parts.ts';
import { button, panelGround, powerPlate, quiet, stand } from './parts.ts';

/**
 * Raising this lifts what stands above the panel with it, for example the touch area to PANEL + 50
 * = 430 from the bottom. The panel's own contents count from its top and stay put; the lowest of
 * them, the well, ends at 248 + 122 = 370.
 */
const PANEL = 380;
/**
 * At y 92 the middle is 112, level with the cards, whose middle is 18 + 93 = 111. Both arrows keep
 * 36 from the screen's edge.
 */
const arrow = { is: 'ScaleButton', w: 51, h: 40, y: 92 } as const;
/**
 * Sits 14 above the top of the arrows, near their outer or inner corner depending on the x given
 * at use.
 */
const hint = { ...redDot, y: 78 } as const;
const props = { is: 'list', layout: 'column', gap: 0, rowClass: 'Prop3Render' } as const;
/**
 * Passed as an object where other buttons name a skin by string. The states are empty, so pressing
 * or disabling changes nothing in the picture through them.
 */
const testButton = { kids: [{ is: 'image', src: 'ns_icn_x_png', w: 44, h: 44 }], states: { up: {}, down: {}, disabled: {} } } as const satisfies SkinData;

/** A goddess in an attire, and below her its card among the others. */
export const GodDressSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'nszb_bg_room_jpg', ...whole, touch: false },
    stand(PANEL, 0.62),
    { is: 'group', id: 'group_clickArea', x: 170, w: 300, top: 140, bottom: PANEL + 50 },
    { is: 'image', id: 'img_name', x: 12, y: 144, touch: false },
    { is: 'list', id: 'list_tags', x: 12, y: 190, layout: 'column', gap: 6, rowClass: 'GodDressTagRender' },
    { ...side, id: 'btnDetail', skin: round('js_btn_xq_png'), label: '详情', y: 140 },
    { ...side, id: 'img_lookGod', skin: round('ns_btn_yl_png'), label: '预览', y: 232 },
    {
      is: 'group',
      id: 'group_soundEff',
      x: 558,
      y: 330,
      w: 64,
      h: 64,
      touchKids: false,
      kids: [{ is: 'image', id: 'img_sound', src: 'icn_nslb_png', w: 52, h: 52, cx: 0, cy: 0 }],
    },
    { ...powerPlate, cx: 0, bottom: PANEL + 4 },
    {
      is: 'group',
      id: 'group_test',
      left: 12,
      right: 12,
      bottom: PANEL + 8,
      h: 44,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnTestLeft', skin: testButton, w: 44, h: 44, left: 0 },
        { is: 'ScaleButton', id: 'btnTestRight', skin: testButton, w: 44, h: 44, right: 0 },
      ],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: PANEL,
      kids: [
        ...panelGround,
        { is: 'group', id: 'group_cards', x: 110, y: 18, w: 420, h: 186 },
        { ...arrow, id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 36 },
        { ...arrow, id: 'btnRight', skin: 'ButtonRight4Skin', x: 553 },
        { ...hint, id: 'img_tipLeft', x: 72 },
        { ...hint, id: 'img_tipRight', x: 590 },
        { ...value, id: 'lbl_des', size: 18, x: 20, w: 600, y: 216, align: 'center' },
        { ...well, x: 12, y: 248, w: 420, h: 122 },
        { ...caption, text: '装扮属性', x: 28, y: 258 },
        { ...props, id: 'list_prop', x: 28, y: 286 },
        { is: 'group', id: 'group_godProp', x: 220, y: 286, kids: [{ ...props, id: 'list_godProp' }] },
        { is: 'group', id: 'group_noneProp', x: 12, y: 304, w: 420, kids: [{ ...quiet, text: '该装扮没有属性加成', cx: 0 }] },
        {
          is: 'group',
          id: 'group_item',
          cx: 216,
          y: 252,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'img_itemIcon', w: 44, h: 44 },
            { ...value, id: 'lbl_itemNum' },
          ],
        },
        { ...button, id: 'btn_oper', label: '激活', cx: 216, y: 304 },
        { is: 'image', id: 'img_dress', src: 'bq_yhh_png', cx: 216, cy: 122 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As high as group_cards, 186. The selection picture reaches 4 beyond the card on each side, so
 * neighbouring cards need room for it, and it starts hidden.
 */
export const GodDressCardItemSkin = {
  w: 134,
  h: 186,
  kids: [
    { is: 'image', id: 'img_bg', src: 'nszb_panel_nspf_png', w: 134, h: 186 },
    { is: 'image', id: 'img_dress', x: 4, y: 4, w: 126, h: 178 },
    { ...onPicture, id: 'lbl_name', cx: 0, y: 154 },
    { is: 'image', id: 'img_select', src: 'nszb_panel_xz_png', x: -4, y: -4, w: 142, h: 194, touch: false, visible: false },
    { is: 'ScaleButton', id: 'btn_share', skin: 'Button4Skin', label: '分享', fontSize: 18, w: 64, h: 40, x: 64, y: 6 },
  ],
} as const satisfies SkinData;

/**
 * Leaves out x, which differs between the two rows; centring makes it fit heights of 44 and 88
 * alike.
 */
const tagPicture = { is: 'image', id: 'img_tag', src: 'nszb_tag1_png', w: 40, h: 40, cy: 0 } as const;

/**
 * The ground stretches with the row, while the name's x is fixed: 6 + 40 for the picture, then 8
 * of space.
 */
export const GodDressTagRenderSkin = {
  w: 112,
  h: 44,
  kids: [
    { ...well, ...whole },
    { ...tagPicture, x: 6 },
    { ...onPicture, id: 'lbl_name', x: 54, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 456. Three rows with their gaps take 3 × 88 + 2 × 8 = 280 of
 * its 296, so a fourth one needs scrolling.
 */
export const GodDressTagPreSkin = {
  w: 500,
  h: 400,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '装扮标签', w: 500, h: 400 },
    { is: 'scroller', x: 22, y: 74, w: 456, h: 296, kids: [{ is: 'list', id: 'list_items', layout: 'column', gap: 8, rowClass: 'GodDressTagPreRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Both texts start at 78, which is 18 past the picture's right edge at 60.
 */
export const GodDressTagPreRenderSkin = {
  w: 456,
  h: 88,
  kids: [rowGround, { ...tagPicture, x: 20 }, { ...caption, id: 'lbl_name', x: 78, y: 18 }, { ...value, id: 'lbl_des', size: 18, x: 78, y: 50 }],
} as const satisfies SkinData;

/**
 * Size and figure come from the shared showcase, and img_line2 precedes them to stay behind. The
 * dark rect is inset by 2 so that it does not show outside the well's edge. The text box ends at
 * 680 + 142 = 822, and the skills follow 12 below; their y has to come after the spread to take
 * effect.
 */
export const GodDressItemTipsSkin = {
  ...showcaseSize,
  kids: [
    { is: 'image', id: 'img_line2', src: 'srsj_panel_lxa_4_3_png', x: 0, y: -70, w: 640, h: 1100, alpha: 0.5, touch: false },
    ...godShowcase,
    { is: 'image', id: 'img_title', src: 'ns_title_hdzb_png', cx: 0, y: 30, touch: false },
    {
      is: 'group',
      x: 20,
      y: 680,
      w: 600,
      h: 142,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x1c173d, alpha: 0.9, left: 2, right: 2, top: 2, bottom: 2 },
        { ...well, ...whole },
        { ...caption, id: 'lbl_name', size: 24, bold: true, color: COLOR.highlight, cx: 0, y: 12 },
        { ...value, id: 'lbl_des', size: 18, cx: 0, y: 48 },
        { is: 'list', id: 'list_prop', x: 100, y: 78, layout: 'tile', columns: 2, gap: [40, 2], rowClass: 'ActivityGoddessPropRender' },
      ],
    },
    { ...showcaseSkills, y: 834 },
  ],
} as const satisfies SkinData;
