/*
 * Draws one reward cell, whose item view stays the same in each state while the state adds marks
 * after it, so that they lie on top.
 */
import type { SkinData } from '#engine';

/**
 * Dims the item: `locked` thins it to 0.8 under the lock, `claimed` uses it at full strength.
 */
const shade = { is: 'image', src: 'common_blackmask_png', x: 1, y: 1, w: 88, h: 88, touch: false } as const;

/** A reward; its states are the marks on it. */
export const RewardCellSkin = {
  w: 90,
  h: 108,
  touchKids: false,
  kids: [{ is: 'GridTipsItemView', id: 'itemView' }],
  states: {
    plain: {},
    locked: {
      add: [
        { ...shade, alpha: 0.8 },
        { is: 'image', src: 'js_icn_suo_png', x: 2, y: 2, w: 34, h: 34, touch: false },
      ],
    },
    ready: {
      add: [
        { is: 'image', src: 'ns_panel_xz_png', x: -6, y: -6, w: 102, h: 100, touch: false },
        { is: 'image', src: 'icn_yd_png', x: 74, y: -4, w: 20, h: 20, touch: false },
      ],
    },
    claimed: { add: [shade, { is: 'image', src: 'bq_ylq_png', cx: 0, cy: -14, touch: false }] },
  },
} as const satisfies SkinData;
