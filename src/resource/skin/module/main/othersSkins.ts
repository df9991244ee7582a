/*
 * Lays out a list of other players that scrolls only up and down, with a settings button and a
 * checkbox above it. That upper row reaches beyond the panel: `maskGrp` starts at 54 and is 130
 * wide, so it ends at 184 against a width of 118.
 */
import type { SkinData } from '#engine';
import { pictureOnly } from '#skin/common/pieces';

/**
 * The size of 46 by 46 is set on `btnSetting`, not here.
 */
const gear = pictureOnly('sjboss_btn_sz_png');

/** Other players near the hero. */
export const MainOtherListSkin = {
  w: 118,
  h: 500,
  through: true,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sjboss_panel_kgj01_png', x: 0, y: 50, w: 118, h: 452, grid: [12, 12, 60, 60] },
    {
      is: 'scroller',
      x: 6,
      y: 56,
      w: 108,
      h: 440,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstOther', layout: 'column', gap: -4, rowClass: 'FightPlayerBarView' }],
    },
    { is: 'ScaleButton', id: 'btnSetting', skin: gear, x: 4, y: 0, w: 46, h: 46 },
    {
      is: 'group',
      id: 'maskGrp',
      x: 54,
      y: 3,
      w: 130,
      h: 40,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'checkGrp',
          x: 0,
          y: 0,
          w: 130,
          h: 40,
          kids: [{ is: 'checkBox', id: 'checkAuto', skin: 'CheckBox1Skin', label: '自动反击', x: 2, cy: 0 }],
        },
      ],
    },
  ],
} as const satisfies SkinData;
