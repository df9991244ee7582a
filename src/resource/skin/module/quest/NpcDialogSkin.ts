/*
 * Lays out character dialogue: a screen-wide talk page, the speech item inside it, an announcement
 * with a portrait, and a reward dialogue. The page hosts `NpcDialogItemView` in a 640 by 380
 * container, the same size as the item skin, so the two must change together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value } from '#skin/common/pieces';

/**
 * Shared with `speech` by two dialogue skins, so both offer the same ids and text style and differ
 * only in position.
 */
const speaker = { ...caption, id: 'lbl_name', size: 24, bold: true } as const;
const speech = { ...value, id: 'lbl_msg', size: 22, lineSpacing: 8, wrap: true } as const;
/**
 * `grid` lets one picture stretch to bubbles of 620 by 210 and 600 by 270.
 */
const bubble = { is: 'image', src: 'npcdh_bg_01_png', grid: [30, 30, 40, 40] } as const;

/**
 * The continue prompt comes after the dialogue container and sits 6 above its lower edge, so it
 * lies over the bubble. The seconds text is only a starting value.
 */
export const NpcDialogSkin = {
  w: 640,
  h: 1136,
  kids: [
    { is: 'group', id: 'com_contain', cx: 0, bottom: 180, w: 640, h: 380, touchKids: false, kids: [{ is: 'NpcDialogItemView', id: 'lineView' }] },
    {
      is: 'group',
      id: 'group_clickNext',
      cx: 0,
      bottom: 186,
      w: 220,
      h: 44,
      touchKids: false,
      kids: [
        { is: 'image', src: '3ji_bg_9g_03_png', w: 220, h: 44, grid: [24, 7, 26, 30] },
        { is: 'image', src: 'npcdh_djjx_png', x: 18, cy: 0, w: 26, h: 26 },
        { ...value, text: '点击继续', x: 56, cy: 0 },
        { ...value, id: 'lbl_time', text: '(3s)', x: 148, cy: 0, color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The portrait ends at 270 and the speech starts at 276, wrapping at 600, inside the bubble's
 * right edge at 630.
 */
export const NpcDialogItemSkin = {
  w: 640,
  h: 380,
  kids: [
    { ...bubble, id: 'img_bg', cx: 0, y: 170, w: 620, h: 210 },
    { is: 'image', id: 'img_role', left: 0, bottom: 8, w: 270, h: 240 },
    { ...speaker, y: 192 },
    { ...speech, x: 276, y: 234, w: 324 },
  ],
} as const satisfies SkinData;

/**
 * The title has 76 of height before the description starts at 260; a title wrapping beyond that
 * runs into it.
 */
export const NpcFuncOpenSkin = {
  w: 600,
  h: 380,
  kids: [
    { ...bubble, id: 'bg', x: 0, y: 110, w: 600, h: 270 },
    { is: 'image', id: 'imgPhoto', x: -8, y: 132, w: 270, h: 240 },
    { is: 'image', id: 'imgName', x: 244, y: 126 },
    { ...value, id: 'txtTitle', x: 248, y: 184, w: 326, lineSpacing: 6, wrap: true },
    { ...value, id: 'txtDesc', x: 248, y: 260, w: 326, lineSpacing: 6, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * `grp_round` is anchored at its middle (68 of 136), so `x: 80, y: 124` place its centre and
 * turning it keeps it there. The item picture shares that centre: 42 + 38 = 80 and 86 + 38 = 124.
 */
export const NpcPlayDialogSkin = {
  w: 640,
  h: 860,
  kids: [
    { is: 'image', id: 'img_npc', src: 'goddess_halfBody_12_png', cx: 0, y: 40, w: 540, h: 480 },
    { is: 'image', id: 'img_bg', src: 'wfnpczs_bg_png', cx: 0, y: 500, w: 600, h: 290 },
    { ...speaker, x: 56, y: 530 },
    { ...speech, x: 56, y: 578, w: 350 },
    {
      is: 'group',
      id: 'grp_reward',
      x: 430,
      y: 526,
      w: 160,
      h: 240,
      kids: [
        { is: 'image', src: 'wfnpczs_txt_jl_png', cx: 0, y: 0 },
        {
          is: 'group',
          id: 'grp_round',
          x: 80,
          y: 124,
          w: 136,
          h: 136,
          ax: 68,
          ay: 68,
          kids: [
            { is: 'image', src: 'wfnpczs_jt1_png', left: 0, cy: 0, w: 24, h: 24 },
            { is: 'image', src: 'wfnpczs_jt2_png', right: 0, cy: 0, w: 24, h: 24 },
          ],
        },
        { is: 'image', id: 'itemImg', src: 'itemIcon_1_png', x: 42, y: 86, w: 76, h: 76 },
        { ...onPicture, id: 'num', cx: 0, y: 200, size: 22 },
      ],
    },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 814 },
  ],
} as const satisfies SkinData;
