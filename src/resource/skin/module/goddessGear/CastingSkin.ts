/*
 * Describes the gear casting pages as plain data: nested nodes with a type, a position, kids and,
 * where a node must be found by name, an id. Small constants hold the nodes that recur, and the
 * pages spread them in and set further fields after the spread, so a change to one constant moves
 * several pages. The first two pages stack a work area, a cost strip, a quality row and a shelf of
 * gear; the split page stretches the same shelf and puts its gains beneath. The row skins at the
 * end have sizes that fit those lists.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { innerHub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { button, otherButton, propColumns, quiet } from './parts.ts';

/**
 * The labels carry the same words as the main buttons of the three page skins below, in the same
 * order.
 */
export const GodDessShenZhuMainSkin = innerHub([
  { label: '神  铸', icon: 'nszb_icn_sz_png' },
  { label: '神  炼', icon: 'nszb_icn_sl_png' },
  { label: '拆  解', icon: 'nszb_icn_cj_png' },
]);

/**
 * Nodes placed by bottom depend on this height: the shelf runs from 574 to 847 - 8 = 839.
 */
const page = { w: 640, h: 847 } as const;
const forge = { is: 'image', src: 'nszb_bg_forge_jpg', ...whole, touch: false } as const;
const material = { is: 'GodEquipMaterialItemView' } as const;
const effect = { is: 'group', touch: false, touchKids: false } as const;

/**
 * Rows are 46 high, so the list ends at 566 and leaves 8 before the shelf at 574.
 */
const qualities = { is: 'list', id: 'list_quality', cx: 0, y: 520, layout: 'row', gap: 8, rowClass: 'GodEquipQualityRender' } as const;
const shelf = { ...well, x: 12, w: 616, top: 574, bottom: 8 } as const;
/**
 * Sits 6 inside the shelf above and below and 8 at each side, so rows scroll within the edge of
 * the ground.
 */
const shelfScroller = { is: 'scroller', x: 20, w: 600, top: 580, bottom: 14 } as const;
/**
 * Five cells of 120 without a gap fill the scroller's 600 exactly; a wider cell or a gap would
 * need fewer columns.
 */
const pieces = { is: 'list', id: 'list_items', layout: 'tile', columns: 5, gap: [0, 0], virtual: true } as const;

/** The cost beside the button. */
const materials = [
  { ...well, x: 12, y: 376, w: 616, h: 134 },
  {
    is: 'group',
    x: 28,
    y: 388,
    layout: 'row',
    gap: 16,
    kids: [
      { ...material, id: 'item0' },
      { ...material, id: 'item1' },
      { ...material, id: 'item2' },
      { ...material, id: 'item3' },
    ],
  },
] as const;
/**
 * Centred on the cost strip: 413 + 30 equals 376 + 67. Four material cells of 90 with gaps of 16
 * end at 436, just left of it.
 */
const action = { ...button, x: 458, y: 413 } as const;

/**
 * The effect group is a point, set at the middle of the enlarged item: 84 + 90 * 1.3 / 2 is about
 * 142. The attribute list sets columns to 1 after the spread, which replaces the two of
 * propColumns.
 */
export const GodEquipShenZhuSkin = {
  ...page,
  kids: [
    forge,
    { ...well, x: 12, y: 140, w: 616, h: 226 },
    { is: 'GridTipsItemView', id: 'item_equip', x: 84, y: 178, scale: 1.3 },
    { ...effect, id: 'group_effect', x: 142, y: 236 },
    { ...caption, text: '基础属性', bold: true, x: 300, y: 172 },
    { ...propColumns, id: 'list_prop', columns: 1, x: 300, y: 210 },
    ...materials,
    { ...action, id: 'btn_cast', label: '神铸' },
    qualities,
    shelf,
    { ...shelfScroller, kids: [{ ...pieces, rowClass: 'GodEquipShenZhuGridRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Kids of group_piece count from its corner at 12, 140, so the stars at 491, 65 lie on the middle
 * of the right item (446 + 45, 20 + 45). The prompt lbl_choose stands outside that group but over
 * the same area, so the two can be shown in turn.
 */
export const GodEquipShenLianSkin = {
  ...page,
  kids: [
    forge,
    { ...well, x: 12, y: 140, w: 616, h: 226 },
    {
      is: 'group',
      id: 'group_piece',
      x: 12,
      y: 140,
      w: 616,
      h: 226,
      kids: [
        { is: 'GridTipsItemView', id: 'shiLianFromItem', x: 80, y: 20 },
        { is: 'GridTipsItemView', id: 'shiLianToItem', x: 446, y: 20 },
        { ...caption, id: 'lbl_shenLianProgress', cx: 0, y: 26 },
        { is: 'image', src: 'jw_icn_jt02_png', cx: 0, y: 58 },
        {
          is: 'group',
          id: 'group_successRate',
          cx: 0,
          y: 100,
          layout: 'row',
          gap: 6,
          kids: [
            { ...caption, text: '成功率' },
            { ...value, id: 'lbl_successRate', color: COLOR.good },
          ],
        },
        { ...value, id: 'lbl_des', cx: 0, y: 152 },
        { ...value, id: 'lbl_activieDes', color: COLOR.good, cx: 0, y: 186 },
        { ...effect, id: 'group_effectBall', x: 308, y: 70 },
        { ...effect, id: 'group_effectStars', x: 491, y: 65 },
      ],
    },
    { ...quiet, id: 'lbl_choose', text: '请选择要神炼的装备', cx: 0, y: 242 },
    ...materials,
    { ...action, id: 'btn_shenLian', label: '神炼' },
    qualities,
    shelf,
    { ...shelfScroller, kids: [{ ...pieces, rowClass: 'GodEquipShenLianGridRender' }] },
    { is: 'group', id: 'group_none', cx: 0, y: 694, kids: [{ ...quiet, id: 'lbl_none', text: '暂无该品质的装备' }] },
  ],
} as const satisfies SkinData;

/**
 * Here the shelf ends at 847 - 262 = 585, and the lower group of 252 begins at 595. Changing that
 * group's height means changing both bottom values above it. The prompt lbl_choose shares its
 * place with the list of gains.
 */
export const GodEquipSplitSkin = {
  ...page,
  kids: [
    forge,
    { ...shelf, top: 140, bottom: 262 },
    { ...shelfScroller, top: 146, bottom: 268, kids: [{ ...pieces, rowClass: 'GodEquipSplitGridRender' }] },
    { ...quiet, id: 'lbl_none', text: '没有可以拆解的装备', cx: 0, y: 350 },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 252,
      bottom: 0,
      kids: [
        { ...well, w: 616, h: 168 },
        { ...caption, text: '拆解可得', cx: 0, y: 12 },
        {
          is: 'scroller',
          cx: 0,
          y: 44,
          maxW: 590,
          h: 116,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list_gains', layout: 'row', gap: 20, rowClass: 'GridTipsItemView' }],
        },
        { ...quiet, id: 'lbl_choose', text: '点击上方装备进行选择', cx: 0, y: 84 },
        { ...otherButton, id: 'btn_oneKey', label: '一键选择', x: 118, y: 180 },
        { ...button, id: 'btn_split', label: '拆解', x: 344, y: 180 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The selection picture has the full size of the row and starts hidden.
 */
export const GodEquipQualityRenderSkin = {
  w: 144,
  h: 46,
  kids: [
    rowGround,
    { ...onPicture, id: 'lbl_name', bold: true, cx: 0, cy: 0 },
    { is: 'image', id: 'img_select', src: 'nszb_pz_xz_png', w: 144, h: 46, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * With touchKids off, a tap counts for the cell and not for a picture inside it.
 */
const gridCell = { w: 120, h: 124, touchKids: false } as const;
const gridItem = { is: 'GridItemView', id: 'gridItem', x: 15, y: 8 } as const;
/**
 * Reaches 6 beyond a 90 wide item on each side: 15 - 6 = 9, 8 - 6 = 2, 90 + 12 = 102. Move it
 * together with gridItem.
 */
const chosen = { is: 'image', id: 'img_select', src: 'icn_djk_ns_xz_png', x: 9, y: 2, w: 102, h: 102, visible: false } as const;

export const GodEquipShenZhuGridRenderSkin = { ...gridCell, kids: [gridItem, chosen] } as const satisfies SkinData;

export const GodEquipShenLianGridRenderSkin = {
  ...gridCell,
  kids: [gridItem, chosen, { is: 'image', id: 'img_dress', src: 'tips_bq_zbz_png', x: 13, y: 6, scale: 0.7 }],
} as const satisfies SkinData;

/**
 * Marks a choice with a cover and a corner sign instead of the frame. The cover lies 4 inside the
 * item: 15 + 4 = 19 and 8 + 4 = 12, with 82 left of 90.
 */
export const GodEquipSplitGridRenderSkin = {
  ...gridCell,
  kids: [
    gridItem,
    { is: 'rect', id: 'img_cover', color: 0x0f0a24, alpha: 0.5, x: 19, y: 12, w: 82, h: 82 },
    { is: 'image', id: 'img_selectSplit', src: 'tl_btn_-_png', x: 78, y: 0, w: 40, h: 40 },
  ],
} as const satisfies SkinData;
