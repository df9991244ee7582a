/*
 * Describes a chat emoji panel as plain data: the button that opens it, the panel with two tabs
 * above a scrolling area, and a single cell. The group `group_emojis` starts empty, and the tabs
 * tell themselves apart by `tag` 0 and 1. The scroller ends at 54 + 244 = 298, just inside the
 * dark ground, which ends at 305 - 6 = 299.
 */
import type { SkinData } from '#engine';

/** The button that opens the picker. */
export const emojiButton = {
  kids: [
    { is: 'image', src: 'lt_bq_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** Emoji to pick from, on two tabs. */
export const ChatEmojiSkin = {
  w: 640,
  h: 305,
  // The screen behind is visible beside the tabs, and takes the taps there.
  through: true,
  kids: [
    { is: 'rect', color: 0x1d163c, left: 6, right: 6, top: 48, bottom: 6 },
    { is: 'image', src: '3ji_bg_9g_01_png', left: 0, right: 0, top: 42, bottom: 0, grid: [26, 20, 52, 45] },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 14,
      y: 0,
      w: 260,
      h: 43,
      kids: [
        { is: 'TabBtn', id: 'tab0', skin: 'TabBtn7Skin', label: '普通表情', tag: 0, x: 0, w: 126, h: 43 },
        { is: 'TabBtn', id: 'tab1', skin: 'TabBtn7Skin', label: 'VIP表情', tag: 1, x: 132, w: 126, h: 43 },
      ],
    },
    { is: 'scroller', id: 'scroll_emojis', left: 0, right: 0, y: 54, h: 244, horizontal: 'off', kids: [{ is: 'group', id: 'group_emojis' }] },
  ],
} as const satisfies SkinData;

/**
 * The ground stretches with the cell; the emoji's box stays 20 by 20, with (72 - 20) / 2 = 26 free
 * around it.
 */
export const ChatEmojiItemSkin = {
  w: 72,
  h: 72,
  kids: [
    { is: 'image', id: 'img_bg', src: 'lt_bg_bq2_png', pw: 100, ph: 100, grid: [20, 20, 20, 20] },
    { is: 'EmojiImage', id: 'comp_emoji', cx: 0, cy: 0, w: 20, h: 20 },
  ],
} as const satisfies SkinData;
