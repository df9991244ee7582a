/*
 * Lays out a popup for the bonds of one goddess, the row for each bond and the small head used in
 * those rows. The popup shows the figure, her combat value and current properties at the top, and
 * a scrolling list of bonds below. A bond row holds up to four heads, its properties and either a
 * button or a state text.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

const line = { is: 'group', layout: 'row', gap: 6, valign: 'middle' } as const;
/**
 * The direction and gap are left to each user: a column in the popup, a row in the bond row.
 */
const props = { is: 'list', id: 'list_curAttr', row: 'PropRender5Skin', rowClass: 'PropRender' } as const;
const star = { is: 'image', id: 'img_star', src: 'zb_icn_star_01_png', w: 24, h: 24 } as const;
/**
 * Heads are 88 wide and stand 94 apart, so 6 lies between them; the fourth ends at 302 + 88 = 390,
 * before the well at 400.
 */
const head = { is: 'GodDessJiBanHeadView', y: 48 } as const;

/**
 * The properties scroll within 144 to 280, so a long list cannot run into group_godProp at 296.
 * lbl_none lies over the bond list and is meant for when that list is empty.
 */
export const GodDessJiBanSkin = {
  w: 600,
  h: 900,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '女神羁绊', w: 600, h: 900 },
    { ...well, x: 22, y: 84, w: 556, h: 250 },
    { is: 'group', id: 'group_god', x: 140, y: 290, scale: 0.72, touch: false, touchKids: false },
    { ...onPicture, id: 'lbl_godName', bold: true, x: 40, w: 200, align: 'center', y: 300 },
    {
      ...line,
      x: 280,
      y: 98,
      kids: [
        { ...caption, text: '羁绊战力', bold: true },
        { is: 'CombatNum', id: 'fnt_zplus', font: 'js_numb_fnt', letterSpacing: -4 },
      ],
    },
    { is: 'scroller', x: 280, y: 144, w: 280, h: 136, horizontal: 'off', kids: [{ ...props, layout: 'column', gap: 8 }] },
    {
      ...line,
      id: 'group_godProp',
      x: 280,
      y: 296,
      kids: [
        { ...caption, id: 'lbl_godProp' },
        { ...value, id: 'lbl_godValue', color: COLOR.good },
      ],
    },
    { is: 'scroller', x: 22, y: 344, w: 556, h: 524, kids: [{ is: 'list', id: 'list_jiban', layout: 'column', gap: 8, rowClass: 'GodDessJiBanRender' }] },
    { ...value, id: 'lbl_none', text: '她还没有与其他女神结下羁绊', color: COLOR.quiet, cx: 0, y: 580 },
  ],
} as const satisfies SkinData;

/**
 * btn_active and lbl_godState share the well at the right, and neither is hidden here, so the code
 * must pick one.
 */
export const GodDessJiBanRenderSkin = {
  w: 556,
  h: 184,
  kids: [
    rowGround,
    { ...caption, id: 'lbl_godName', size: 22, bold: true, x: 20, y: 14 },
    { ...line, right: 20, y: 14, h: 24, gap: 2, kids: [{ ...value, id: 'lbl_des', size: 18 }, star] },
    { ...head, id: 'head0', x: 20 },
    { ...head, id: 'head1', x: 114 },
    { ...head, id: 'head2', x: 208 },
    { ...head, id: 'head3', x: 302 },
    { ...props, x: 20, y: 146, layout: 'row', gap: 0 },
    { ...well, x: 400, y: 58, w: 144, h: 68 },
    { is: 'ScaleButton', id: 'btn_active', skin: 'Button3Skin', label: '激活', w: 128, h: 50, x: 408, y: 67 },
    { ...value, id: 'lbl_godState', size: 18, x: 400, w: 144, align: 'center', y: 83 },
  ],
} as const satisfies SkinData;

/**
 * The star group is pinned to the right corner, so a longer number pushes to the left and stays on
 * the head.
 */
export const GodDessJiBanHeadSkin = {
  w: 88,
  h: 88,
  kids: [
    { is: 'image', id: 'img_bg', src: 'color_3_png', w: 88, h: 88 },
    { is: 'image', id: 'img_icon', x: 5, y: 5, w: 78, h: 78 },
    { is: 'image', id: 'img_type', src: 'goddess_1_png', w: 28, h: 28 },
    { ...line, id: 'group_star', right: 4, bottom: 4, gap: 0, kids: [{ ...onPicture, id: 'lbl_star', bold: true }, star] },
  ],
} as const satisfies SkinData;
