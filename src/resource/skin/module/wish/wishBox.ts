/*
 * Lays out a wish box activity as plain data: the main page, the rows and cells of its lists, two
 * popups and the alert for a prize. A list names the class of its rows by string in `rowClass`,
 * and the layouts of those rows stand here under the same name with `Skin` added, except for
 * `GridTipsItemView`. A row may hold a list itself, as the pool row does with its reward cells.
 * The sizes depend on each other across layouts, so a row and the scroller around it have to
 * change together.
 */
import type { SkinData } from '#engine';
import { panelGround } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * Spread first, so that keys written after it win: `btnRemain` and `btnLog` become 140 wide and
 * keep the height of 60.
 */
const button = { is: 'ScaleButton', w: 170, h: 60 } as const;
/**
 * Starts hidden and takes no taps. The cells that spread it add the position, and they put it
 * after the item view so that it lies on top.
 */
const tick = { is: 'image', id: 'imgSelected', src: 'nscz_icn_gou_png', w: 36, h: 36, touch: false, visible: false } as const;

/**
 * `grpSelect` and `grpPrize` fill the same rectangle from 288 down to the lower edge, so showing
 * one means hiding the other; `grpPrize` starts hidden. The rectangle is 902 - 288 = 614 high. The
 * pool leaves 118 of it for the count and the button, and the remaining 496 is the `maxH` of its
 * scroller. In `grpPrize`, three cells of 214 make the 642 of the scroller, which the scale of 0.8
 * brings down to about 514.
 */
export const ActivityWishBoxSkin = {
  w: 640,
  h: 902,
  kids: [
    panelGround('xyc_bg_jpg'),
    {
      is: 'group',
      cx: 0,
      y: 94,
      w: 616,
      h: 64,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblDes', x: 12, cy: 0, w: 380, size: 18, lineSpacing: 4 },
        { ...onPicture, id: 'lblTime', right: 12, cy: 0, size: 18 },
      ],
    },
    {
      is: 'scroller',
      cx: 0,
      y: 164,
      w: 616,
      h: 120,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listProcess', layout: 'row', gap: 20, padding: [0, 10, 0, 10], rowClass: 'WishBoxProcessRender' }],
    },
    {
      is: 'group',
      id: 'grpSelect',
      left: 0,
      right: 0,
      top: 288,
      bottom: 0,
      through: true,
      kids: [
        {
          is: 'group',
          left: 0,
          right: 0,
          top: 0,
          bottom: 118,
          through: true,
          kids: [
            {
              is: 'scroller',
              cx: 0,
              cy: 0,
              w: 608,
              maxH: 496,
              horizontal: 'off',
              kids: [{ is: 'list', id: 'listPool', layout: 'column', gap: 4, rowClass: 'WishBoxPoolRender' }],
            },
          ],
        },
        { ...onPicture, id: 'lblCount', cx: 0, bottom: 88 },
        { ...button, id: 'btnSure', skin: 'Button1Skin', label: '开始许愿', cx: 0, bottom: 20 },
      ],
    },
    {
      is: 'group',
      id: 'grpPrize',
      left: 0,
      right: 0,
      top: 288,
      bottom: 0,
      through: true,
      visible: false,
      kids: [
        {
          is: 'scroller',
          cx: 0,
          cy: -62,
          w: 642,
          h: 594,
          scale: 0.8,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'listBox', layout: 'tile', columns: 3, gap: [-1, 0], rowClass: 'WishBoxRender' }],
        },
        { ...button, id: 'btnRemain', skin: 'Button3Skin', label: '剩余奖励', w: 140, x: 36, bottom: 24 },
        { ...button, id: 'btnLog', skin: 'Button3Skin', label: '抽取记录', w: 140, right: 36, bottom: 24 },
        { ...button, id: 'btnDraw', skin: 'Button1Skin', label: '抽取', cx: 0, bottom: 20 },
        {
          is: 'group',
          cx: 0,
          bottom: 82,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', id: 'imgCost', w: 30, h: 30 },
            { ...onPicture, id: 'lblCost', size: 22 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Has no horizontal place of its own. The pool row puts one on each side of the title, the right
 * one mirrored, and `cy` has to stay equal to that of the title.
 */
const ornament = { is: 'image', src: 'jhcg_icn_hw_png', cy: -64 } as const;

/**
 * As wide as the scroller of `listPool`. Below y 34 only 128 is left, so the inner scroller of 131
 * is scaled by 0.95 to about 124. Five reward cells take 5 * 102 + 4 * 10 = 550 of its 560; a
 * sixth makes it scroll.
 */
export const WishBoxPoolRenderSkin = {
  w: 608,
  h: 162,
  kids: [
    { ...rowGround, src: 'xyc_bg_jc_png' },
    { ...ornament, cx: -110 },
    { ...ornament, cx: 110, scaleX: -1 },
    { is: 'image', id: 'imgTitle', src: 'xyc_txt_01jpmb_png', cx: 0, cy: -64 },
    { ...caption, id: 'lblLimit', text: '限选', size: 18, x: 20, y: 8 },
    { ...value, id: 'lblSelect', size: 18, right: 20, y: 8 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: 34,
      w: 560,
      h: 131,
      scale: 0.95,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 10, rowClass: 'WishBoxRewardRender' }],
    },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft8Skin', x: -6, cy: 8 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight8Skin', right: -6, cy: 8, w: 48 },
  ],
} as const satisfies SkinData;

/**
 * The item view and its kids let taps go, so a tap anywhere on the cell belongs to the cell.
 */
export const WishBoxRewardRenderSkin = {
  w: 102,
  h: 125,
  kids: [
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 6, touch: false, touchKids: false },
    { ...tick, right: 2, y: 2 },
  ],
} as const satisfies SkinData;

/**
 * Here the item view keeps its touch, and `imgHas` lies over it without catching the tap. Five
 * cells need 450 + 80 for gaps + 20 for padding = 550 of the 616 in `listProcess`; six need 660
 * and scroll.
 */
export const WishBoxProcessRenderSkin = {
  w: 90,
  h: 120,
  kids: [
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, scale: 0.9 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', cx: 0, y: 20, scale: 0.6, touch: false, visible: false },
    { ...well, cx: 0, y: 88, w: 90, h: 28 },
    { ...value, id: 'lbl_progress', size: 18, cx: 0, y: 92 },
    { ...unlitDot, id: 'red', right: 0, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * Starts with the same picture as the title of the pool row, but under the id `imgTit` instead of
 * `imgTitle`, so a lookup by id can't be shared between the two rows.
 */
const title = { is: 'image', id: 'imgTit', src: 'xyc_txt_01jpmb_png', cx: 0, y: 8 } as const;

/**
 * The scroller looks wider than the row, but 560 * 0.85 is exactly 476. A change to the scale or
 * to either width breaks this match.
 */
export const WishBoxRemainRenderSkin = {
  w: 476,
  h: 162,
  kids: [
    { ...rowGround, left: 6, right: 6 },
    title,
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: 44,
      w: 560,
      h: 131,
      scale: 0.85,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'list', layout: 'row', gap: 10, cx: 0, rowClass: 'GridTipsItemView' }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * Three rows fill the scroller exactly: 3 * 162 + 2 * 1 = 488. `empty` starts hidden and has to be
 * switched on when the list has no rows.
 */
export const WishBoxRemainPanelSkin = {
  w: 476,
  h: 567,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', skin: 'PopupTipsBackPlaneSkin', title: 'xyc_title_syjl_png', w: 476, h: 567 },
    { is: 'scroller', y: 64, w: 476, h: 488, horizontal: 'off', kids: [{ is: 'list', id: 'list', layout: 'column', gap: 1, rowClass: 'WishBoxRemainRender' }] },
    { is: 'MaxLimitView', id: 'empty', maxDesc: '奖励已全部抽完', cx: 0, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The scroller shows seven whole rows of 35 and most of an eighth. As in the panel above, `empty`
 * starts hidden.
 */
export const WishBoxGetLogPanelSkin = {
  w: 487,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', skin: 'PopupTipsBackPlaneSkin', title: 'xyc_title_cqjl_png', w: 487, h: 350 },
    {
      is: 'scroller',
      cx: 0,
      y: 62,
      w: 454,
      h: 275,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'logList', layout: 'column', gap: 0, virtual: true, rowClass: 'WishBoxLogRender' }],
    },
    { is: 'MaxLimitView', id: 'empty', maxDesc: '暂无抽取记录', cx: 0, cy: 10, scale: 0.8, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The rows follow each other without a gap, so the thin line at the lower edge is what separates
 * them.
 */
export const WishBoxLogRenderSkin = {
  w: 452,
  h: 35,
  kids: [
    { ...value, id: 'lblInfo', size: 18, x: 10, cy: -2 },
    { is: 'rect', x: 4, bottom: 0, w: 444, h: 1, color: COLOR.caption, alpha: 0.3 },
  ],
} as const satisfies SkinData;

/**
 * The box and the item view both start visible and overlap, so code that wants one alone has to
 * hide the other.
 */
export const WishBoxRenderSkin = {
  w: 214,
  h: 198,
  kids: [
    { is: 'image', src: 'ns_nsfj_dp_png', cx: 0, y: 134, w: 200, h: 60 },
    { is: 'image', id: 'imgBox', src: 'xyc_icn_bx_png', cx: 0, y: 36, w: 140, h: 130 },
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 6, scale: 0.9, touch: false, touchKids: false },
    { ...tick, right: 54, y: 4 },
    { is: 'image', id: 'img_fgx', src: 'xyxh_icn_xian_png', cx: 0, bottom: 0, w: 200, h: 6, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Covers half of the 640. The mirrored copy stands at x 640 because the flip makes it run
 * leftwards from there to 320.
 */
const light = { is: 'image', src: 'xyc_bg_gx_png', w: 320, h: 559, y: 0 } as const;
/**
 * For parts that are only looked at: neither the group nor its kids take a tap.
 */
const stage = { is: 'group', touch: false, touchKids: false } as const;

/**
 * The order of the kids in `group_box` matters: `groupGuang` lies over the back of the box and
 * under `img_cover`. The group turns and scales about (106, 146), which stands at (320, 350) on
 * the alert. `img_flycover` has its anchor in its middle, 53 of 106 and 62 of 124, so it spins in
 * place.
 */
export const WishGetAlertSkin = {
  w: 640,
  h: 559,
  kids: [
    {
      ...stage,
      id: 'group_bg',
      ...whole,
      kids: [
        { ...light, x: 0 },
        { ...light, x: 640, scaleX: -1 },
        { is: 'image', src: 'xb_title_gxhd_png', cx: 0, y: 36 },
      ],
    },
    { is: 'image', id: 'img_xian', src: 'xyxh_icn_xian_png', cx: 0, y: 440, w: 420, h: 8, touch: false },
    {
      ...stage,
      id: 'group_box',
      x: 320,
      y: 350,
      ax: 106,
      ay: 146,
      w: 212,
      h: 200,
      kids: [
        { is: 'image', src: 'xyc_icn_bxk_png', cx: 0, bottom: 0, w: 212, h: 180 },
        { is: 'group', id: 'groupGuang', x: 106, y: 60 },
        { is: 'image', id: 'img_cover', src: 'xyc_icn_bx_png', cx: 0, bottom: 0, w: 212, h: 180 },
        { is: 'image', id: 'img_flycover', src: 'xyc_icn_bxg_png', x: 106, y: 20, ax: 53, ay: 62, w: 106, h: 124, rotation: 0, visible: false },
        { is: 'group', id: 'groupYanhua', x: 106, y: -20 },
      ],
    },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 104 },
    { ...stage, id: 'groupGxhd', x: 320, y: 70 },
    { is: 'image', id: 'imgbg_close', src: 'xyc_txt_djgb_png', cx: 0, bottom: 20, touch: false, visible: false },
  ],
} as const satisfies SkinData;
