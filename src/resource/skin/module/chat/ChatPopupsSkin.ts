import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** Emoji to pick from, on two tabs. */
export const ChatEmojiSkin = {
  w: 640,
  h: 305,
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

export const ChatEmojiItemSkin = {
  w: 72,
  h: 72,
  kids: [
    { is: 'image', id: 'img_bg', src: 'lt_bg_bq2_png', pw: 100, ph: 100, grid: [20, 20, 20, 20] },
    { is: 'image', id: 'comp_emoji', cx: 0, cy: 0, pw: 78, ph: 78 },
  ],
} as const satisfies SkinData;

/** Everybody whom the player has blocked. */
export const ChatPingBiSkin = {
  w: 456,
  h: 345,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panel_bg', title: '屏蔽名单', w: 460, h: 345 },
    {
      is: 'scroller',
      x: 23,
      y: 68,
      w: 412,
      h: 252,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_pingBi', layout: 'tile', columns: 3, gap: [10, 10], rowClass: 'ChatPingBiRender' }],
    },
    {
      is: 'group',
      id: 'group_noneRole',
      x: 23,
      y: 68,
      w: 412,
      h: 252,
      touch: false,
      kids: [{ is: 'label', id: 'lbl_noneRole', text: '太好了，你的黑名单里没有一个勇者', cx: 0, cy: 0, size: 20, color: COLOR.caption }],
    },
  ],
} as const satisfies SkinData;

export const ChatPingBiRenderSkin = {
  w: 130,
  h: 143,
  kids: [
    { is: 'group', x: 27, y: 0, w: 76, h: 76, kids: [{ is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8 }] },
    { is: 'label', id: 'lbl_name', cx: 0, y: 80, size: 18, color: COLOR.text },
    { is: 'ScaleButton', id: 'btn_pingBi', skin: 'Button33Skin', label: '取消屏蔽', cx: 0, y: 106, w: 86, h: 33 },
  ],
} as const satisfies SkinData;
