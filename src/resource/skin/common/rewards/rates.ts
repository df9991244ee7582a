/*
 * Lays out a popup that scrolls through rewards and their rates, with a notice in the middle that
 * starts hidden and stands in for an empty list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Shared by the scroller and its rows, so that they stay equally wide: 520 less 22 on both sides.
 */
const ROW = 476;

/** The possible rewards of a draw with their probabilities. */
export const GodCallRatePreSkin = {
  w: 520,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xb_title_glbs_png', w: 520, h: 640 },
    {
      is: 'scroller',
      x: 22,
      w: ROW,
      top: 84,
      bottom: 32,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRate', layout: 'column', gap: 6, rowClass: 'RewardRateRender', virtual: true }],
    },
    { is: 'MaxLimitView', id: 'noRate', maxDesc: '暂无概率信息', cx: 0, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The rate hangs from the right edge, so a longer one grows towards the name.
 */
export const RewardRateRenderSkin = {
  w: ROW,
  h: 88,
  kids: [
    { is: 'image', src: '3ji_bg_9g_02_png', w: ROW, h: 88, grid: [24, 7, 26, 46] },
    { is: 'GridTipsItemView', id: 'itemView', x: 12, y: 8, scale: 0.8 },
    { is: 'label', id: 'lblName', x: 98, cy: 0, size: 22, bold: true, stroke: 1.2, strokeColor: 0x0d0824 },
    { is: 'label', id: 'lblRate', right: 20, cy: 0, size: 22, color: COLOR.text },
  ],
} as const satisfies SkinData;
