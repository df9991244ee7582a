/*
 * Lays out the popup of blocked players and one cell of its list. The list and the message for an
 * empty list fill the same rectangle and neither starts hidden, so `group_noneRole` has to be
 * switched to suit the data. Three cells of 130 with two gaps of 10 need 410 of the scroller's
 * 412.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/** The list of blocked players. */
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
      kids: [{ is: 'list', id: 'list_pingBi', layout: 'tile', columns: 3, gap: [10, 10], rowClass: 'ChatPingBiRender', virtual: true }],
    },
    {
      is: 'group',
      id: 'group_noneRole',
      x: 23,
      y: 68,
      w: 412,
      h: 252,
      touch: false,
      kids: [{ is: 'label', id: 'lbl_noneRole', text: '太好了，你的黑名单里没有一个勇者', cx: 0, cy: 0, size: 20, color: COLOR.quiet }],
    },
  ],
} as const satisfies SkinData;

/**
 * A wider cell would not fit three to a line. The button ends at 139 of the 143 height.
 */
export const ChatPingBiRenderSkin = {
  w: 130,
  h: 143,
  kids: [
    { is: 'group', x: 27, y: 0, w: 76, h: 76, kids: [{ is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8 }] },
    { is: 'label', id: 'lbl_name', cx: 0, y: 80, size: 18, color: COLOR.text },
    { is: 'ScaleButton', id: 'btn_pingBi', skin: 'Button33Skin', label: '取消屏蔽', cx: 0, y: 106, w: 86, h: 33 },
  ],
} as const satisfies SkinData;
