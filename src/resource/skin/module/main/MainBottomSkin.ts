/*
 * Lays out the bottom bar with its tabs, the experience bar and the chat lines above it. The
 * places are tied together by number: city button, tabs and goddess button fill 2 to 94, 95 to 545
 * and 546 to 638 of the 640. The chat ends 130 below the top of the 246, while a chosen tab's
 * picture begins at 138. The parts marked through let touches on their empty areas reach the field
 * behind.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** A tab of the bar: the chosen one rises above it. */
const tab = {
  w: 90,
  h: 98,
  kids: [
    { is: 'image', id: 'imgOn', src: 'main_btn_tab_png', x: -12, y: -10, visible: false, touch: false },
    { is: 'image', id: 'iconDisplay', cx: 0, y: 20, w: 50, h: 50, touch: false },
    { is: 'label', id: 'labelDisplay', cx: 0, y: 69, size: 17, bold: true, color: 0xfff9e3, stroke: 1.6, strokeColor: 0x150e30, touch: false },
  ],
  states: { up: {}, down: { imgOn: { visible: true }, iconDisplay: { y: 5, w: 60, h: 60 }, labelDisplay: { y: 67, size: 20 } } },
} as const satisfies SkinData;

/**
 * The order matters: the index becomes both the tag and the place of the tab. The fourth entry
 * gets tag 3 and x 3 * 90 = 270. Five tabs of 90 fill the TabBar's 450, so another entry needs new
 * widths. boxFull is placed by hand over the second tab, and doesn't follow if the order changes.
 */
const tabs = [
  ['角色', 'main_icn_js_png'],
  ['背包', 'main_icn_bb_png'],
  ['技能', 'main_icn_jn_png'],
  ['锻造', 'main_icn_dz_png'],
  ['收藏', 'main_icn_cj_png'],
] as const;

/**
 * Gives two kids, to be spread into a group 92 wide. Neither takes touches, so a tap on the sign
 * counts for the group.
 */
const plate = (text: string) =>
  [
    { is: 'image', src: 'main_bg_mcp_png', cx: 0, y: 72, touch: false },
    { is: 'label', text, cx: 0, y: 78, size: 16, bold: true, color: 0x4a2110, touch: false },
  ] as const;

/**
 * The picture is sized in percent, so one skin serves buttons of 72 by 72, 60 by 62 and 64 by 64.
 * The empty states mean that the skin itself looks the same when pressed or disabled.
 */
const ways = { kids: [{ is: 'image', id: 'iconDisplay', pw: 100, ph: 100 }], states: { up: {}, down: {}, disabled: {} } } as const satisfies SkinData;

/**
 * Has no width, as the bar is stretched between left and right. The anchor of dian lies on y 4,
 * half the height of 8, so at scale 0.5 it stays on the middle line. It has no x and starts
 * hidden, so it must be placed before it is shown.
 */
export const MainExpBarSkin = {
  h: 8,
  kids: [
    { is: 'rect', color: 0x1b1440, pw: 100, ph: 100 },
    { is: 'image', id: 'thumb', src: 'main_bar_exp_png', pw: 100, ph: 100 },
    { is: 'image', id: 'dian', src: 'exp_dian_png', ax: 55, ay: 25, y: 4, scale: 0.5, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/** The bar at the foot of the main screen and of every module. */
export const MainBottomSkin = {
  h: 246,
  through: true,
  kids: [
    { is: 'image', id: 'imgGround', src: 'main_bg_db_png', left: 0, right: 0, bottom: 0, h: 96 },
    {
      is: 'group',
      cx: 0,
      bottom: 0,
      w: 640,
      h: 178,
      through: true,
      kids: [
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 95,
          y: 80,
          w: 450,
          h: 98,
          through: true,
          kids: tabs.map(([label, icon], i) => ({ is: 'TabBtn' as const, skin: tab, label, icon, tag: i, x: i * 90, y: 0, w: 90, h: 98 })),
        },
        {
          is: 'group',
          id: 'btnCity',
          x: 2,
          y: 76,
          w: 92,
          h: 102,
          kids: [{ is: 'image', src: 'main_btn_zcrk_png', cx: 0, y: 0, w: 86, h: 86, touch: false }, ...plate('主城')],
        },
        {
          is: 'group',
          id: 'boxGod',
          x: 546,
          y: 76,
          w: 92,
          h: 102,
          kids: [
            { is: 'image', id: 'imgGod', src: 'main_tx_1_png', cx: 0, y: 6, w: 72, h: 72, touch: false },
            { is: 'image', src: 'main_icn_tx_png', cx: 0, y: 0, w: 86, h: 86, touch: false },
            ...plate('女神'),
            { is: 'group', id: 'boxGodCon', pw: 100, ph: 100, touch: false, touchKids: false },
          ],
        },
        {
          is: 'group',
          id: 'boxFull',
          x: 196,
          y: 82,
          w: 66,
          h: 30,
          visible: false,
          touchKids: false,
          kids: [{ is: 'image', id: 'imgFull', src: 'main_bq_bbym_png', x: 33, y: 15, ax: 33, ay: 15, w: 66, h: 30 }],
        },
        { is: 'ScaleButton', id: 'backView', skin: ways, icon: 'common_102_png', x: 8, y: 92, w: 72, h: 72, visible: false },
      ],
    },
    { is: 'ScaleButton', id: 'boxExit', skin: ways, icon: 'common_102_png', right: 14, bottom: 182, w: 60, h: 62, visible: false },
    { is: 'MainChatBottomView', id: 'chatView', cx: 0, bottom: 116 },
    { is: 'ExpBar', id: 'barExp', skin: 'MainExpBarSkin', left: 0, right: 0, bottom: 0, h: 8, touch: false },
  ],
} as const satisfies SkinData;

/** The last words of the chat. */
export const MainChatBottomSkin = {
  w: 640,
  h: 56,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'boxChat',
      x: 8,
      y: 0,
      w: 560,
      h: 56,
      kids: [
        { is: 'image', src: 'main_ltbg_png', x: 0, y: 0, w: 560, h: 56, touch: false },
        { is: 'list', id: 'lstChat', x: 8, y: 4, w: 544, h: 48, layout: 'column', gap: 0, rowClass: 'ChatBottomRender', touch: false },
      ],
    },
    { is: 'ScaleButton', id: 'img_mail', skin: ways, icon: 'main_icn_yj_png', x: 572, y: -4, w: 64, h: 64 },
  ],
} as const satisfies SkinData;

/**
 * One line, centred in its height, so that name, message and end tag stay level within the row of
 * 24.
 */
const words = { is: 'RichTextField', size: 17, y: 1, h: 22, valign: 'middle', multiline: false } as const;

/**
 * Two rows of 24 fill the 48 of lstChat. Name and message both start at x 48 and lbl_endTag has no
 * x, because their places depend on how wide the name and the message turn out.
 */
export const ChatBottomRenderSkin = {
  w: 544,
  h: 24,
  kids: [
    { is: 'image', id: 'imgIcon', x: 0, y: 2, w: 42, h: 20 },
    { ...words, id: 'lbl_name', x: 48, color: COLOR.highlight },
    // As high as its line, so that emoji shrink to it.
    { ...words, id: 'lbl_msg', x: 48, h: 20, color: COLOR.text },
    { ...words, id: 'lbl_endTag', text: '...', color: COLOR.text, visible: false },
  ],
} as const satisfies SkinData;
