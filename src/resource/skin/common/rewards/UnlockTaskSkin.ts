/*
 * Lays out a panel with tasks to complete, the reward for them and the button that opens it, along
 * with the row for one task. The list takes the height left between the heading and the reward:
 * 400 - 60 - 132 = 208, enough for two rows and their gap, 2 * 98 + 8 = 204.
 */
import type { SkinData } from '#engine';
import { caption, rowGround, value, well, whole } from '../pieces.ts';

/** Room for two tasks; more of them scroll, unless the place is higher. */
export const UnlockTaskSkin = {
  w: 600,
  h: 400,
  kids: [
    { ...well, ...whole },
    { ...caption, text: '完成以下任务即可开启', cx: 0, y: 18, size: 22, bold: true },
    { is: 'scroller', x: 16, w: 568, top: 60, bottom: 132, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'UnlockTaskRender' }] },
    {
      is: 'group',
      id: 'grpReward',
      x: 28,
      bottom: 28,
      w: 180,
      h: 92,
      kids: [
        { ...caption, text: '开启\n奖励', cy: 0, lineSpacing: 6 },
        { is: 'GridTipsItemView', id: 'reward', x: 52, y: 0 },
      ],
    },
    { is: 'ScaleButton', id: 'btnOpen', skin: 'Button3Skin', label: '开启', cx: 0, bottom: 44, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * `imgComplete` starts at 446, within the button's span of 434 to 552, and neither starts hidden,
 * so a row has to show just one.
 */
export const UnlockTaskRenderSkin = {
  w: 568,
  h: 98,
  kids: [
    rowGround,
    {
      is: 'group',
      x: 22,
      w: 400,
      h: 98,
      layout: 'column',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...caption, id: 'lblTitle', bold: true },
        { ...value, id: 'lblTask', w: 400, wrap: true },
      ],
    },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', x: 434, y: 25, w: 118, h: 48 },
    { is: 'image', id: 'imgComplete', src: 'unlock_bq_ywc_png', x: 446, cy: 0 },
  ],
} as const satisfies SkinData;
