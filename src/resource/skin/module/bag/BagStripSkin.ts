/*
 * Lays out the row of tabs and the strip of actions that stand below the bag's cells. In the
 * strip, `grpInfo` spans the whole width and overlaps `grpAdd` and the button, so its centred text
 * has to stay short or replace them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Base for the texts of the strip; `lblInfo` overrides the colour.
 */
const text = { is: 'label', size: 20, color: COLOR.text } as const;

/** The kinds, side by side. */
export const BagBtnSkin = {
  w: 616,
  h: 54,
  kids: [{ is: 'list', id: 'lstBtn', cx: 0, y: 3, layout: 'row', gap: 6, rowClass: 'BagBtnRender' }],
} as const satisfies SkinData;

/**
 * The ground is sized in percent and follows the button. The state `down` swaps the picture and
 * restyles the label, while `up` restores what the children declare.
 */
const kind = {
  w: 97,
  h: 48,
  kids: [
    { is: 'image', id: 'bg', src: 'ns_btn_yqb02_png', pw: 100, ph: 100, grid: [20, 16, 110, 18] },
    { is: 'image', id: 'iconDisplay', visible: false },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0, size: 20, color: 0x9a96b0 },
  ],
  states: { up: {}, down: { bg: { src: 'ns_btn_yqb01_png' }, labelDisplay: { color: 0xfce4ba, bold: true, stroke: 1.6 } } },
} as const satisfies SkinData;

/**
 * Six tabs with gaps of 6 take 6 * 97 + 5 * 6 = 612 of the row's 616; a seventh would not fit.
 */
export const BagBtnRenderSkin = { w: 97, h: 48, kids: [{ is: 'TabBtn', id: 'btn', skin: kind, w: 97, h: 48 }] } as const satisfies SkinData;

/** The strip with the actions for all items of a kind. */
export const BagOptionSkin = {
  w: 616,
  h: 56,
  kids: [
    {
      is: 'group',
      id: 'grpAdd',
      x: 10,
      cy: 0,
      w: 230,
      h: 44,
      kids: [
        { is: 'image', src: '3ji_bg_9g_03_png', x: 0, y: 2, w: 220, h: 39, grid: [71, 5, 22, 33] },
        { is: 'image', src: 'bb_icn_gz_png', x: 8, y: 4, w: 36, h: 36 },
        { ...text, id: 'lblCount', cx: 0, cy: 0 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 184, y: 2, w: 40, h: 40 },
      ],
    },
    { is: 'group', id: 'grpInfo', left: 0, right: 0, cy: 0, h: 40, kids: [{ ...text, id: 'lblInfo', cx: 0, cy: 0, color: COLOR.caption }] },
    { is: 'ScaleButton', id: 'btnOperate', skin: 'Button3Skin', label: '熔 炼', right: 6, cy: 0, w: 130, h: 50 },
  ],
} as const satisfies SkinData;
