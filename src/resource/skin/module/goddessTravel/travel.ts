/*
 * Describes the map of the realms and the popups reached around it: sending a goddess, watching
 * her journey, choosing one from a list, and seeing who is away. All of it is data; ids are the
 * handles by which code fills texts and shows or hides groups. Parts that return in several popups
 * are built once, either as constants that are spread or as small functions that take the sizes
 * that differ. Several groups share one place as alternatives, so they must be switched together.
 * Sample texts only show what kind of words belong there.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';
import { emptyNote, realmPoint, TITLE } from './parts.ts';

// The realms, and the goddesses who explore them.

const wide = { is: 'ScaleButton', skin: 'Button3Skin', cx: 0, w: 154, h: 60 } as const;
/** A goddess before a picture of her realm. */
const figure = {
  is: 'group',
  id: 'grpGod',
  cx: 0,
  w: 200,
  h: 228,
  touch: false,
  touchKids: false,
  kids: [{ is: 'GodTravelFigureView', id: 'figure', cx: 0, bottom: 0, scale: 1.3 }],
} as const;

/** Below the edge of the view: the map's foot lies under the main screen's bar. */
const UNDER_BAR = 76;
/**
 * Builds one entry of the row at the foot of the map: a picture of 84 with its word below. The
 * `const` type parameter keeps the id as a literal type, so `'btnShop'` does not widen to `string`
 * in the finished skin. Five entries take 5 x 104 + 4 x 4 = 536; starting at x 14 they end at 550
 * and leave 90 free at the right for the main screen's goddess.
 */
const way = <const Id extends string>(id: Id, label: string, src: string) =>
  ({
    is: 'group',
    id,
    w: 104,
    h: 100,
    kids: [
      { is: 'image', src, cx: 0, y: 0, w: 84, h: 84 },
      { ...onPicture, text: label, size: 18, cx: 0, bottom: 0, touch: false },
    ],
  }) as const;

/**
 * The lower edges of `imgMap` and `grpRealms` must meet, or the realms drift off their places. The
 * map hangs 76 below the view. The realms sit in `bosView`, which already ends 5 above the edge,
 * so they need 5 more: 5 - 81 = -76. Whoever changes `bottom` of `bosView` must change that 5 too.
 * The map starts hidden, and until it is shown the plain sea colour covers the ground.
 */
export const GodTravelSkin = {
  w: 640,
  h: 1280,
  kids: [
    { is: 'image', src: 'yj_bg_dk_png', ...whole, grid: [40, 40, 40, 40] },
    // The colour of the map's upper edge: on tall screens the sea goes on above the map.
    { is: 'rect', color: 0x6fd0e8, ...whole, touch: false },
    { is: 'image', id: 'imgMap', src: 'hc_bg_02_jpg', x: 0, bottom: -UNDER_BAR, w: 640, h: 1280, visible: false },
    {
      is: 'group',
      id: 'bosView',
      left: 0,
      right: 0,
      top: 54,
      bottom: 5,
      through: true,
      kids: [
        // As large as the map, so that realms keep their places on it.
        { is: 'group', id: 'grpRealms', x: 0, bottom: -UNDER_BAR - 5, w: 640, h: 1280, through: true },
        {
          is: 'group',
          // The main screen's goddess reaches up at the right.
          x: 14,
          // Above the shadow of the main menu, which darkened the words.
          bottom: 22,
          h: 100,
          layout: 'row',
          gap: 4,
          kids: [
            way('btnInfo', '探险信息', 'goddessTravel_btn_info_png'),
            way('btnIncome', '秘境收益', 'goddessTravel_btn_income_png'),
            way('btnLevels', '探险等级', 'goddessTravel_btn_levels_png'),
            way('btnShop', '秘境商店', 'goddessTravel_btn_shop_png'),
            way('btnLog', '秘境记录', 'goddessTravel_btn_log_png'),
          ],
        },
      ],
    },
    {
      is: 'group',
      x: 6,
      y: 140,
      w: 226,
      h: 44,
      kids: [
        { is: 'image', src: 'nsmj_bg_mjds_png', ...whole },
        { ...realmPoint, x: 6, cy: 0 },
        { ...onPicture, id: 'lblCount', text: '秘境点数', x: 48, cy: 0 },
        { is: 'ScaleButton', id: 'btnExplin', skin: pictureOnly('gh_ghhd_btn_bz_png'), right: 2, cy: 0, w: 40, h: 40, scale: 0.9 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A realm on the map, with the goddess who is there. */
export const GodTravelRealmSkin = {
  w: 200,
  h: 210,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgRealm', cx: 0, y: 0, w: 150, h: 150 },
    { is: 'GodTravelFigureView', id: 'figure', cx: 44, y: -36 },
    { is: 'image', id: 'imgLock', src: 'nsmg_suo_png', cx: 0, y: 60, w: 45, h: 51 },
    { is: 'image', src: 'zc_bg_mp_png', cx: 0, y: 136, w: 176, h: 58 },
    { ...onPicture, id: 'lblName', text: '秘境', cx: 0, y: 141, bold: true, color: COLOR.caption },
    { ...onPicture, id: 'lblState', text: '2小时', size: 18, cx: 0, y: 167 },
  ],
} as const satisfies SkinData;

/** A realm that waits for a goddess: what it brings, who could go, and what it takes. */
export const GodTravelDisPatchSkin = {
  w: 550,
  h: 830,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: TITLE, w: 550, h: 830 },
    { is: 'image', id: 'imgRealm', x: 22, y: 84, w: 506, h: 270 },
    { ...well, x: 22, y: 360, w: 506, h: 104 },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 26, y: 190 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', right: 26, y: 190 },
    { is: 'group', x: 34, y: 94, w: 220, h: 30, touch: false, kids: [{ ...onPicture, id: 'lblLimit0', size: 18 }] },
    { is: 'group', x: 34, y: 322, w: 220, h: 26, touch: false, kids: [{ ...onPicture, id: 'lblCount', text: '派遣中 0/3', size: 18 }] },
    { is: 'list', id: 'listRwd', cx: 0, y: 370, layout: 'row', gap: 12, scale: 0.8, rowClass: 'GodTravelRwdRender' },
    {
      is: 'group',
      id: 'grpLimit',
      cx: 0,
      y: 672,
      w: 500,
      h: 58,
      touch: false,
      kids: [
        { ...value, id: 'lblLimit', text: '探险要求', size: 18, cx: 0, y: 0 },
        {
          is: 'group',
          id: 'grpTwo',
          cx: 0,
          y: 26,
          h: 32,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { ...caption, id: 'lblCostName', text: '派遣消耗' },
            { is: 'image', id: 'lblCostIcon', w: 30, h: 30 },
            { ...value, id: 'lblCost', text: '10' },
          ],
        },
      ],
    },
    { ...wide, id: 'btnGoto', label: '派遣女神', y: 736 },
    {
      is: 'group',
      id: 'grpSelect',
      cx: 0,
      y: 472,
      w: 500,
      h: 110,
      kids: [
        { is: 'list', id: 'listSelect', cx: 0, y: 0, layout: 'row', gap: 10, rowClass: 'GodTravelDisPatchRender' },
        { ...value, id: 'lblNone', text: '符合要求的女神都在忙碌中', cx: 0, cy: 0, color: COLOR.quiet },
      ],
    },
    { is: 'image', id: 'imgNoGod', src: 'ns_bg_ns_png', cx: 0, y: 140, w: 150, h: 180 },
    {
      is: 'group',
      id: 'grpunLock',
      cx: 0,
      y: 488,
      w: 500,
      h: 80,
      visible: false,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...value, text: '秘境未解锁', color: COLOR.bad, cx: 0, cy: 0 },
      ],
    },
    {
      is: 'group',
      right: 34,
      y: 94,
      w: 160,
      h: 70,
      touch: false,
      kids: [
        { ...onPicture, id: 'lblLvl', text: '探险等级 Lv.1', size: 18, right: 0, y: 0 },
        { is: 'image', id: 'imgTitle', src: 'title_00001_png', right: 0, y: 24, w: 140, h: 44 },
      ],
    },
    { ...figure, y: 116 },
    {
      is: 'group',
      id: 'group_prop',
      cx: 0,
      y: 620,
      w: 500,
      h: 46,
      touch: false,
      kids: [
        { is: 'image', id: 'img_propTitle', src: 'nscz_txt_sytj_png', x: 0, cy: 0, w: 120, h: 30 },
        { ...value, id: 'lbl_prop', text: '基础奖励收益提升', size: 16, x: 130, w: 370, cy: 0, lineSpacing: 6, wrap: true, multiline: true },
      ],
    },
    { is: 'image', src: 'nscz_icn_fgx_png', cx: 0, y: 614, w: 480, h: 2 },
    {
      is: 'group',
      x: 25,
      y: 586,
      w: 500,
      h: 26,
      kids: [
        { is: 'textLink', id: 'lblDisPatch', text: '选择派遣女神', size: 18, color: COLOR.good, x: 0, y: 0 },
        { ...value, id: 'lblColorDes', text: '可获得100%探险收益', size: 18, right: 0, y: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A reward of a realm. A mark shows rewards that only some journeys bring. */
export const GodTravelRwdRenderSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridTipsItemView', id: 'itemView' },
    { is: 'image', id: 'imgRare', src: 'goddessTravel_bq_rare_png', x: -4, y: -6, w: 52, h: 26, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Two pictures lie on the same spot at the same scale, and only the upper one has an id. Choosing
 * a goddess thus means showing or hiding `img_select`, while the lower picture stays. It is not
 * hidden here, so a row must set it for goddesses that are not chosen as well. Five cells fit into
 * the 500-wide group of the popup: 5 x 90 + 4 x 10 = 490.
 */
export const GodTravelDisPatchRenderSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'GridItemView', id: 'itemView' },
    { is: 'image', src: 'btn_select_01_png', x: 0, y: 0, scale: 0.7 },
    { is: 'image', id: 'img_select', src: 'btn_select_02_png', x: 0, y: 0, scale: 0.7 },
  ],
} as const satisfies SkinData;

/** The goddesses that can be chosen, under a line about the choice. */
const choice = <const Row extends object>(h: number, listHeight: number, list: Row) =>
  [
    { is: 'PopupBackPlaneView', id: 'bgView', title: TITLE, w: 550, h },
    { ...well, x: 33, y: 116, w: 484, h: listHeight + 16 },
    {
      is: 'scroller',
      id: 'scrol',
      x: 45,
      y: 124,
      w: 460,
      h: listHeight,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: [10, 2], rowClass: 'GodTravelSelectRender', ...list }],
    },
  ] as const;

/**
 * The height 760 is given twice, once for the skin and once for the back plane inside `choice`,
 * and the two must stay equal. The list height of 476 makes a well of 492, from 116 to 608, with
 * the scroller 8 inside it at top and bottom. That leaves room for `lblDes2` at 622 and the button
 * at 660; a higher list would run into them. Four goddesses take 4 x 107 + 3 x 10 = 458 of the
 * 460, so a wider cell would not fit.
 */
export const GodTravelSelectSkin = {
  w: 550,
  h: 760,
  kids: [
    ...choice(760, 476, { virtual: true }),
    { ...value, id: 'lblDes1', text: '探险时长8小时', cx: 0, y: 84 },
    { ...value, id: 'lblDes2', text: '要求：探险等级达到1级且战力达到10万', size: 18, cx: 0, y: 622, visible: false },
    { ...wide, id: 'btnOk', label: '确认', y: 660 },
    emptyNote('暂无合适的女神'),
  ],
} as const satisfies SkinData;

/**
 * Uses the same list as the popup for choosing a traveller, but has no button to confirm, which is
 * why it is lower. The well ends at 116 + 473 + 16 = 605, just above `lblDes2` at 622. The button
 * at the upper right ends at 74 + 42 = 116, exactly where the well begins, so it cannot grow
 * downwards without covering the list. The empty note has to be hidden when there are goddesses to
 * show.
 */
export const GodTravelExploreSkin = {
  w: 550,
  h: 685,
  kids: [
    ...choice(685, 473, { virtual: true }),
    { ...caption, id: 'lblDes1', text: '选择要提升等级的女神', cx: 0, y: 84 },
    { ...value, id: 'lblDes2', text: '女神探险等级越高获得收益越大', size: 18, cx: 0, y: 622 },
    { is: 'ScaleButton', id: 'btn', skin: pictureOnly('nsmj_btn_djyl_png'), right: 34, y: 74, w: 104, h: 42 },
    emptyNote('暂无激活女神'),
  ],
} as const satisfies SkinData;

/**
 * The realm's picture, both arrows and the goddess have the same places as in
 * `GodTravelDisPatchSkin`, so turning from a waiting realm to one under way does not make them
 * jump. Change them in both skins. The goddess stands inside the picture: 116 + 228 = 344, and the
 * picture ends at 84 + 270 = 354. The ornament after the caption is the same picture as the one
 * before it, mirrored by `scaleX: -1`.
 */
export const GodTravelingSkin = {
  w: 550,
  h: 556,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: TITLE, w: 550, h: 556 },
    { is: 'image', id: 'imgRealm', x: 22, y: 84, w: 506, h: 270 },
    { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 26, y: 190 },
    { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight9Skin', right: 26, y: 190 },
    {
      is: 'group',
      cx: 0,
      y: 362,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      touch: false,
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { ...caption, text: '极品奖励预览' },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
    { is: 'list', id: 'listRwd', cx: 0, y: 394, layout: 'row', gap: 12, scale: 0.9, row: 'GridItemSkin', rowClass: 'GridTipsItemView' },
    { ...value, id: 'lblEndTime', text: '探险结束时间', color: COLOR.time, cx: 0, y: 500 },
    { ...figure, y: 116 },
  ],
} as const satisfies SkinData;

/**
 * The titles stay fixed above the scroller, and the cells of a row lie 16 further right than their
 * own `x` says. Six rows fit whole, as 6 x 75 + 5 x 6 = 480 of 526, and a part of the seventh
 * stays visible. The empty note comes before the scroller here and so lies beneath it.
 */
export const GodTravelInfoSkin = {
  w: 540,
  h: 650.66,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: TITLE, w: 540, h: 650.66 },
    { ...caption, text: '女神名字', x: 76, y: 84 },
    { ...caption, text: '探险信息', x: 238, y: 84 },
    { ...caption, text: '剩余时间', x: 382, y: 84 },
    emptyNote('暂无女神信息'),
    {
      is: 'scroller',
      id: 'scrol',
      x: 16,
      y: 108,
      w: 509,
      h: 526,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'GodTravelInfoRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The cells leave almost no slack. The name ends at 76 + 90 = 166, where the info begins; the time
 * ends at 354 + 96 = 450, and the button starts at 505 - 8 - 46 = 451. Widening one cell means
 * narrowing another. Name and info stay on one line through `multiline: false`. The icon is 72
 * wide but scaled by 0.8 to 57.6, so it fits on its plate of 62 with about 2 free on each side.
 */
export const GodTravelInfoRenderSkin = {
  w: 505,
  h: 75,
  kids: [
    { is: 'image', src: 'nsmj_bg_mjxxdb_png', ...whole },
    { is: 'image', id: 'imgBg', src: 'color_small_5_png', x: 6, cy: 0, w: 62, h: 62 },
    { is: 'image', id: 'imgIcon', x: 8, cy: 0, w: 72, h: 72, scale: 0.8 },
    { ...caption, id: 'lblName', text: '女神', size: 18, x: 76, w: 90, cy: 0, multiline: false },
    { ...value, id: 'lblInfo', text: '秘境·8小时', size: 18, x: 166, w: 186, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'lblTime', text: '00:00:00', size: 18, color: COLOR.time, x: 354, w: 96, cy: 0, align: 'center' },
    { is: 'ScaleButton', id: 'btnEndCD', skin: pictureOnly('flds_btn_kj_png'), right: 8, cy: 0, w: 46, h: 46 },
  ],
} as const satisfies SkinData;

/** A goddess with the title of her exploration level. */
export const GodSkin = {
  w: 154,
  h: 175,
  kids: [
    // She stands on the plate with her level.
    { is: 'group', id: 'grpMC', cx: 0, bottom: 26, w: 2, h: 2, touch: false, touchKids: false },
    { is: 'image', id: 'imgTitle', src: 'title_00001_png', cx: 0, y: 0, scale: 0.8, grid: [40, 10, 40, 10] },
    {
      is: 'group',
      id: 'group',
      cx: 0,
      bottom: 0,
      w: 90,
      h: 26,
      visible: false,
      kids: [
        { is: 'image', src: 'nsmj_bg_djdk_png', ...whole },
        { is: 'image', id: 'imgType', src: 'nsmj_icn_dj_png', x: 4, cy: 0, w: 24, h: 24 },
        { ...onPicture, id: 'lblLvl', text: '1', size: 18, x: 36, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
