import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { name, onPicture, value } from '#skin/module/goddess/parts';

const edges = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** One result of a summons: a goddess fills her card, anything else lies in a cell. */
export const GodHeightCallSuccessItemSkin = {
  w: 122,
  h: 206,
  kids: [
    { is: 'group', id: 'group_effect', x: 61, y: 90, touchKids: false },
    { is: 'image', id: 'img_bg', w: 122, h: 170, grid: [24, 24, 42, 42] },
    { is: 'group', id: 'boxGod', x: 7, y: 7, w: 108, h: 156, touchKids: false, kids: [{ is: 'image', id: 'img_god', w: 270, h: 240, cx: 0, y: 0 }] },
    { is: 'GridTipsItemView', id: 'itemView', x: 16, y: 36 },
    { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 176 },
  ],
} as const satisfies SkinData;

const card = { is: 'GodHeightCallSuccessItemView', w: 122, h: 206 } as const;

/** The sky opens, and what was summoned comes down star by star. */
export const GodHeightCallSuccessSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', id: 'img_bottom', src: 'zhhd_bg_0_jpg', ...edges },
    // Comes with the cards; until then it is only loaded.
    { is: 'image', id: 'img_top', src: 'zhhd_bg_1_jpg', ...edges, alpha: 0 },
    { is: 'group', id: 'group_dbEffect', cx: 0, cy: 0, touchKids: false },
    { is: 'group', id: 'group_star', cx: 0, cy: 0, touchKids: false },
    { is: 'image', id: 'img_title', src: 'zh_txt_gxhd_png', cx: 0, cy: -330, scale: 1.6, touch: false },
    {
      is: 'group',
      id: 'group_items',
      cx: 0,
      cy: -40,
      w: 626,
      h: 430,
      kids: [
        { ...card, id: 'item0', x: 0, y: 0 },
        { ...card, id: 'item1', x: 126, y: 0 },
        { ...card, id: 'item2', x: 252, y: 0 },
        { ...card, id: 'item3', x: 378, y: 0 },
        { ...card, id: 'item4', x: 504, y: 0 },
        { ...card, id: 'item5', x: 0, y: 222 },
        { ...card, id: 'item6', x: 126, y: 222 },
        { ...card, id: 'item7', x: 252, y: 222 },
        { ...card, id: 'item8', x: 378, y: 222 },
        { ...card, id: 'item9', x: 504, y: 222 },
      ],
    },
    { is: 'rect', id: 'flash', color: COLOR.white, ...edges, touch: false, visible: false },
    {
      is: 'group',
      id: 'group_bottom',
      left: 0,
      right: 0,
      bottom: 60,
      h: 190,
      kids: [
        { ...name, id: 'lbl_score', size: 18, cx: 0, y: 0 },
        {
          is: 'group',
          cx: 130,
          y: 34,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'img_cost', w: 36, h: 36 },
            { ...onPicture, id: 'lbl_cost' },
          ],
        },
        { is: 'ScaleButton', id: 'btn_sure', skin: 'Button2Skin', label: '确定', w: 159, h: 59, cx: -130, y: 74 },
        { is: 'ScaleButton', id: 'btn_call', skin: 'Button1Skin', label: '抽取', w: 170, h: 59, cx: 130, y: 74 },
        { ...value, id: 'lbl_time', size: 18, color: COLOR.quiet, cx: 0, y: 150 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A goddess has come. */
export const GodCallSuccesSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', id: 'img_back', src: 'zhhd_bg_0_jpg', ...edges },
    { is: 'group', id: 'boxMc', cx: 0, cy: 0, touchKids: false },
    { is: 'group', id: 'boxDragon', cx: 0, cy: 90, touchKids: false },
    {
      is: 'group',
      id: 'boxView',
      left: 0,
      right: 0,
      bottom: 0,
      h: 260,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.6, ...edges },
        { is: 'image', src: 'zh_txt_gxhd_png', cx: 0, y: 24 },
        { is: 'image', id: 'imgName', cx: 0, y: 76, scale: 1.5 },
        { is: 'image', id: 'imgType', cx: -60, y: 142, w: 52, h: 52 },
        { is: 'image', id: 'img_quality', cx: 30, y: 152, scale: 1.3 },
        { ...value, text: '点击任意位置继续', size: 18, color: COLOR.quiet, cx: 0, y: 214 },
      ],
    },
  ],
} as const satisfies SkinData;

/** What a summons of the common pool has brought. */
export const GodCallSureSkin = {
  w: 544,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zh_txt_gxhd_png', w: 544, h: 520 },
    {
      is: 'group',
      x: 22,
      y: 90,
      w: 500,
      h: 270,
      kids: [{ is: 'list', id: 'list_items', cx: 0, cy: 0, layout: 'tile', columns: 5, gap: [8, 16], rowClass: 'GridTipsItemView' }],
    },
    { ...name, id: 'lbl_score', size: 18, cx: 0, y: 378 },
    { is: 'ScaleButton', id: 'btn_sure', skin: 'Button2Skin', label: '确定', w: 159, h: 59, cx: -110, y: 424 },
    { is: 'ScaleButton', id: 'btn_call', skin: 'Button1Skin', label: '抽取', w: 170, h: 59, cx: 110, y: 424 },
  ],
} as const satisfies SkinData;
