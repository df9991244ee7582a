/*
 * Shows what each fighter did in a battle, in two scrolling columns, one for each side, under tabs
 * for damage and healing. Both columns build their rows with `BattlePropRender`, and the tabs are
 * told apart by `tag`, 0 and 1. In a row, the head, the dressed face and the item lie over the
 * same corner. A separate small skin holds the button for the statistics.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Width of a row and of the scroller around it. The columns cover 22 to 306 and 318 to 602, which
 * leaves 22 at both edges of the 624 wide page.
 */
const SIDE = 284;
/**
 * Stretched over the row's width but ending 4 above its bottom, so the panel is 80 high.
 */
const panel = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46] } as const;

/** A fighter's damage or healing, and its share in that of its side. */
export const BattlePropRenderSkin = {
  w: SIDE,
  h: 84,
  kids: [
    { ...panel, left: 0, right: 0, top: 0, bottom: 4 },
    { is: 'image', id: 'imgHeadBg', src: 'main_icn_tx_png', x: 8, y: 8, w: 64, h: 64 },
    { is: 'image', id: 'imgHead', x: 13, y: 13, w: 54, h: 54 },
    { is: 'DressfaceView', id: 'faceView', x: 8, y: 8, w: 84, h: 84, scale: 0.76, touch: false, touchKids: false },
    { is: 'GridItemView', id: 'itemView', x: 8, y: 6, scale: 0.7 },
    { is: 'label', id: 'lblName', x: 84, y: 8, w: 190, h: 24, size: 20, color: COLOR.caption, multiline: false },
    { is: 'image', src: 'bar_di_png', x: 83, y: 38, w: 125, h: 12 },
    { is: 'image', id: 'imgBar', src: 'zdtj_bar_hong01_png', x: 85, y: 40, w: 121, h: 8 },
    { is: 'label', id: 'lblValue', x: 84, y: 54, w: 190, h: 20, size: 16, color: COLOR.text },
  ],
} as const satisfies SkinData;

/**
 * With the gap of 4, six rows take 6 * 84 + 5 * 4 = 524 and fit into the scroller's 536; more have
 * to be scrolled.
 */
const list = { layout: 'column', gap: 4, rowClass: 'BattlePropRender' } as const;

/** Both sides of a fight, fighter by fighter. */
export const BattlePropSkin = {
  w: 624,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zdtj_title_zdtj_png', w: 624, h: 760 },
    {
      is: 'TabBar',
      id: 'tabBar',
      x: 22,
      y: 84,
      w: 300,
      h: 50,
      kids: [
        { is: 'TabBtn', id: 'tab0', skin: 'TabBtn7Skin', label: '输出伤害', tag: 0, x: 0, w: 140, h: 46 },
        { is: 'TabBtn', id: 'tab1', skin: 'TabBtn7Skin', label: '治疗量', tag: 1, x: 148, w: 140, h: 46 },
      ],
    },
    { is: 'image', id: 'imgMyResult', x: 34, y: 142, w: 104, h: 42 },
    { is: 'image', id: 'imgOtherResult', x: 330, y: 142, w: 104, h: 42 },
    { is: 'image', id: 'imgMyTitle', x: 170, y: 150 },
    { is: 'image', id: 'imgOtherTitle', x: 466, y: 150 },
    { is: 'scroller', x: 22, y: 192, w: SIDE, h: 536, kids: [{ is: 'list', id: 'listMy', ...list }] },
    { is: 'scroller', x: 318, y: 192, w: SIDE, h: 536, kids: [{ is: 'list', id: 'listOther', ...list }] },
  ],
} as const satisfies SkinData;

/** Opens the statistics of the last fight. */
export const BattlePropBtnSkin = {
  w: 154,
  h: 60,
  kids: [{ is: 'ScaleButton', id: 'btnProp', skin: 'Button3Skin', label: '战斗统计', w: 154, h: 60 }],
} as const satisfies SkinData;
