/*
 * Describes two popups that show an item's cell on top and a scrolling list of its sources below.
 * The scrollers are tied to top and bottom, so their height follows from the popup's h: 473 - 258
 * - 24 = 191 in the first one, just short of two rows of 94 with their gap of 4. Both have a text
 * for an empty list, in the same area as the list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Stretches a back plane over the height of its popup, so that h is written once.
 */
const fill = { top: 0, bottom: 0 } as const;
/**
 * Takes the name of a picture, not a text. The row is centred as a whole, so the ornaments keep
 * their gap of 8 at any picture width; the left one is the same picture mirrored.
 */
const caption = (src: string, y: number) =>
  ({
    is: 'group',
    cx: 0,
    y,
    layout: 'row',
    gap: 8,
    valign: 'middle',
    kids: [
      { is: 'image', src: 'jw_icn_hw_png', scaleX: -1 },
      { is: 'image', src },
      { is: 'image', src: 'jw_icn_hw_png' },
    ],
  }) as const;

/** Where an item can be had. */
export const ItemRoadTipsSkin = {
  w: 481,
  h: 473,
  kids: [
    { is: 'PopupTipsBackPlaneView', w: 481, title: 'module_title_124_png', ...fill },
    { is: 'image', src: 'kjgm_bg_01_png', x: 14, top: 58, bottom: 15 },
    { is: 'image', src: 'icn_djk_01_png', x: 195, y: 104 },
    caption('zb_txt_hqtj_png', 228),
    { is: 'GridItemView', id: 'itemView', x: 196, y: 105 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 25,
      w: 431,
      top: 258,
      bottom: 24,
      kids: [{ is: 'list', id: 'lstWay', layout: 'column', gap: 4, row: 'GetWayRenderSkin', rowClass: 'GetWayRender' }],
    },
    { is: 'MaxLimitView', id: 'noWay', maxDesc: '暂无获取途径', cx: 0, y: 330, visible: false },
  ],
} as const satisfies SkinData;

/** Which stages drop a piece of goddess jewelry. */
export const GodItemRoadTipsSkin = {
  w: 550,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', w: 550, title: 'ns_title_hq_png', ...fill },
    { is: 'image', src: 'hqtj_bg_02_jpg', x: 16, y: 66, w: 518 },
    { is: 'image', src: 'hqtj_bg_3j_sxd02_png', x: 14, w: 520, top: 205, bottom: 25, grid: [45, 54, 360, 67] },
    { is: 'image', src: '3ji_bg_9g_01_png', x: 15, w: 520, top: 65, bottom: 25, grid: [21, 18, 33, 49] },
    caption('ns_hq_txt_sesj_png', 229),
    { is: 'GridItemView', id: 'itemView', x: 230, y: 80 },
    { is: 'BtnGetWayRender', id: 'btnLink', x: 466, y: 147, scale: 0.6 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 21,
      w: 508,
      top: 260,
      bottom: 32,
      kids: [{ is: 'list', id: 'lstItem', layout: 'column', gap: 3, rowClass: 'GodEquipLinkRender' }],
    },
    { is: 'label', id: 'lblNone', text: '暂无掉落关卡，可前往女神圣境收集', cx: 0, y: 410, size: 20, color: COLOR.quiet },
  ],
} as const satisfies SkinData;
