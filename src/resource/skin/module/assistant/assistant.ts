/*
 * Describes, as plain data, the assistant popup, the rows of its list, their check boxes and two
 * small dialogs. A list names its row by `rowClass`: the main list uses `AssistantRender`, whose
 * skin holds a switch and a nested list of `AssistantCheckBox1` rows. The two dialogs share the
 * constants `frame`, `words` and `button`, and later keys of a spread override earlier ones.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';

/**
 * The cost view is placed from the centre, the renew button from the top: 860 / 2 + 368 = 798 is
 * also the button's middle, 768 + 30. Move both together.
 */
export const AssistantMainSkin = {
  w: 544,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '挂机助手', w: 544, h: 860 },
    { ...well, x: 22, y: 84, w: 500, h: 60 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 32, y: 92 },
    { ...value, id: 'lblTime', cx: 30, y: 104, color: COLOR.time },
    {
      is: 'scroller',
      x: 22,
      y: 154,
      w: 500,
      h: 600,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'AssistantRender' }],
    },
    { is: 'CostItem2View', id: 'costView', x: 40, cy: 368, w: 260 },
    { is: 'ScaleButton', id: 'btnRenew', skin: 'Button3Skin', x: 330, y: 768, w: 160, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The lock text and the switch share the right end, so they would overlap if shown together.
 * Options start at y 70 and are 44 high without gaps, so two of them reach y 158, past the `h` of
 * 76, which covers just the heading.
 */
export const AssistantRenderSkin = {
  w: 500,
  h: 76,
  kids: [
    rowGround,
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 12, y: 9, scale: 0.76, touchKids: false },
    { ...caption, id: 'lblName', x: 90, y: 27, size: 22, bold: true },
    { ...onPicture, id: 'lblLock', right: 20, y: 28 },
    { is: 'AssistantCheckBox0', id: 'switchView', right: 16, y: 14 },
    { is: 'list', id: 'list', x: 88, y: 70, layout: 'column', gap: 0, rowClass: 'AssistantCheckBox1' },
  ],
} as const satisfies SkinData;

/**
 * Changes by child id for the selected states. Thumb and word move together to x 52, and 52 + 56 =
 * 108 leaves the same margin of 4 as on the left.
 */
const on = { thumb: { src: 'gjzs_btw_kai_png', x: 52 }, word: { text: '开', x: 52, color: COLOR.white } } as const;
/**
 * The children as written show the off position, so the three unselected states need no changes. A
 * disabled switch looks like an enabled one.
 */
const onOff = {
  w: 112,
  h: 48,
  kids: [
    { is: 'image', src: 'gjzs_btw_d_png', w: 112, h: 48 },
    { is: 'image', id: 'thumb', src: 'gjzs_btw_guan_png', x: 4, y: 3, w: 56, h: 42 },
    { ...onPicture, id: 'word', text: '关', x: 4, cy: 0, w: 56, align: 'center', color: COLOR.quiet },
  ],
  states: { up: {}, down: {}, disabled: {}, upAndSelected: on, downAndSelected: on, disabledAndSelected: on },
} as const satisfies SkinData;

/** Check boxes only show the settings that the server keeps. Taps go to the row or view around them. */
const box = { is: 'checkBox', id: 'selectOpen', touch: false } as const;

/**
 * Both check box skins keep the id `selectOpen`, so code that looks it up works with either.
 */
export const AssistantCheckBox0Skin = { w: 112, h: 48, touchKids: false, kids: [{ ...box, skin: onOff }] } as const satisfies SkinData;

/**
 * Starting at x 88 in the parent row, the width of 390 ends at 478, inside the row's 500.
 */
export const AssistantCheckBox1Skin = {
  w: 390,
  h: 44,
  touchKids: false,
  kids: [
    { ...box, skin: 'CheckBox2Skin', cy: 0 },
    { ...value, id: 'txtDes', x: 44, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Its size repeats the `w` and `h` of both dialogs; change them together.
 */
const frame = { is: 'PopupBackPlaneView', id: 'bgView', title: '挂机助手', w: 544, h: 320 } as const;
/**
 * Centred by its numbers: 52 + 440 leaves 52 at the right. It ends at y 202, 24 above the buttons.
 */
const words = { ...value, x: 52, y: 92, w: 440, h: 110, size: 24, align: 'center', valign: 'middle', lineSpacing: 8, wrap: true } as const;
/**
 * Has no horizontal place of its own, so each use must add `cx`.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', y: 226, w: 154, h: 60 } as const;

/**
 * The middles lie at 272 - 100 = 172 and 272 + 100 = 372, which leaves 46 between two buttons of
 * 154.
 */
export const AssistantNoticeSkin = {
  w: 544,
  h: 320,
  kids: [
    frame,
    { ...words, id: 'lblDesc', text: '自动进行[跨服竞技场对战]' },
    { ...button, id: 'btnClose', skin: 'Button4Skin', label: '取消', cx: -100 },
    { ...button, id: 'btnSure', label: '取消', cx: 100 },
  ],
} as const satisfies SkinData;

/**
 * The text's id is `lblDes` here but `lblDesc` in the dialog above, so code that fills one does
 * not fit the other.
 */
export const AssistantOverdueSkin = {
  w: 544,
  h: 320,
  kids: [
    frame,
    { ...words, id: 'lblDes', text: '您的挂机助手已过期，为了能继续使用助手，请快去前往续费吧' },
    { ...button, id: 'btn_goto', label: '前往', cx: 0 },
  ],
} as const satisfies SkinData;
