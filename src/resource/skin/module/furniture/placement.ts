/*
 * Describes, as plain data, the skins for placing furniture in the house and for its housekeepers.
 * Each skin is a tree of parts with places and sizes; no behaviour lives here, so the `id` and
 * `rowClass` strings are what ties a tree to the code that fills it. Later kids are drawn over
 * earlier ones, which makes the order within `kids` matter. The small constants are spread into
 * the trees first and then given an id, a place or another size, while `as const satisfies
 * SkinData` checks the shape and keeps the literal ids in the type.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { button, close } from './parts.ts';

/** A piece on the map of the house. The picture gives the size. */
export const WRoomGearItemSkin = {
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgGear' },
    { is: 'group', id: 'grpFood', kids: [{ is: 'image', id: 'imgFood', w: 64, h: 48 }] },
    { is: 'group', id: 'grpEff' },
    // A text above the piece.
    { is: 'group', id: 'grpPanel', visible: false, kids: [{ ...onPicture, id: 'lblPanel' }] },
  ],
} as const satisfies SkinData;

/**
 * Holds no id, skin or place, so each use must add them. The width of 36 is counted in the x
 * values around it: an arrow at 12 ends at 48, and the scroller after it starts at 52.
 */
const arrow = { is: 'ScaleButton', w: 36, h: 48 } as const;
/**
 * With vertical scrolling off, the content moves sideways. The defaults fit between two arrows,
 * from 52 to 588. Keys written after the spread win, so the row of tabs narrows to 480 and the
 * housekeepers' row starts at 48 with 544.
 */
const sideways = { is: 'scroller', x: 52, w: 536, vertical: 'off' } as const;

/**
 * Two panels stand one above the other: `grpInfo` from 0 to 186 and the lists from 192 to 512.
 * `grpInfo` starts hidden, so code has to show it once there is a piece to describe. `btnDress`
 * and `lblPlaced` lie on the same spot at its right, and the skin hides neither, so the choice
 * between them belongs to the code that fills the panel. The tab row stops at 532 to leave room
 * for its right arrow at 536 and the close button at 582.
 */
export const WedRoomDressSkin = {
  w: 640,
  h: 512,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'grpInfo',
      x: 12,
      y: 0,
      w: 616,
      h: 186,
      visible: false,
      kids: [
        { is: 'image', src: 'xwhy_bg_zb_png', ...whole, grid: [40, 40, 120, 120] },
        { ...caption, id: 'lblName', x: 28, y: 20, size: 22, bold: true },
        { is: 'list', id: 'listProp', x: 28, y: 62, layout: 'column', gap: 8, row: 'PropRender3Skin', rowClass: 'Prop3Render' },
        { ...button, id: 'btnDress', label: '装扮', right: 28, cy: 0 },
        { ...value, id: 'lblPlaced', text: '已装扮', right: 70, cy: 0, color: COLOR.good, size: 22 },
      ],
    },
    {
      is: 'group',
      x: 0,
      y: 192,
      w: 640,
      h: 320,
      kids: [
        { is: 'image', src: 'xwhy_bg_zb_png', ...whole, grid: [40, 40, 120, 120] },
        { ...arrow, id: 'btnTabLeft', skin: 'ButtonLeft9Skin', x: 12, y: 20 },
        { ...sideways, id: 'scrollTab', y: 18, w: 480, h: 52, kids: [{ is: 'list', id: 'listTab', layout: 'row', gap: 6, rowClass: 'WRoomKeepTab1Render' }] },
        { ...arrow, id: 'btnTabRight', skin: 'ButtonRight9Skin', x: 536, y: 20 },
        { ...close, x: 582, y: 22 },
        { ...arrow, id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 12, y: 166 },
        { ...sideways, id: 'scroller', y: 84, h: 212, kids: [{ is: 'list', id: 'list', layout: 'row', gap: 8, rowClass: 'WRoomDressRender', virtual: true }] },
        { ...arrow, id: 'btnRight', skin: 'ButtonRight9Skin', x: 592, y: 166 },
      ],
    },
    { is: 'HintArrowView', id: 'godArrow', x: 555, y: 260 },
  ],
} as const satisfies SkinData;

/**
 * Four tiles of 128 with three gaps of 8 take 536, exactly the width of `scroller` in
 * `WedRoomDressSkin`, so change these numbers together. `imgDark` is inset by 6 on each side (128
 * − 12 = 116, 196 − 12 = 184) and dims the icon, but not the name and tags listed after it. The
 * two tags fit side by side: `imgNew` ends at 48 and `imgWear` starts at 58.
 */
export const WRoomDressRenderSkin = {
  w: 128,
  h: 196,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sy_bg_dk02_png', ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, y: 30, w: 108, h: 108 },
    { is: 'rect', id: 'imgDark', color: 0x0f0a24, alpha: 0.55, x: 6, y: 6, w: 116, h: 184, touch: false },
    { ...onPicture, id: 'lblName', cx: 0, y: 158, size: 18 },
    { is: 'image', id: 'imgNew', src: 'xwhy_bq_xin_png', x: 4, y: 4, w: 44, h: 28, touch: false },
    { is: 'image', id: 'imgWear', src: 'xwhy_bq_yzb_png', right: 4, y: 4, w: 66, h: 28, touch: false },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', ...whole, grid: [30, 30, 42, 42], touch: false, visible: false },
  ],
} as const satisfies SkinData;

/** A title in a list of the house. */
export const WRoomTitleRenderSkin = {
  w: 180,
  h: 120,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, cy: -14 },
    { is: 'group', id: 'grpEff', x: 90, y: 46, touch: false, touchKids: false },
    { ...caption, id: 'lblName', cx: 0, y: 88, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * Starts hidden and sits in the top right corner. It comes last in `groupTab`, so neither ground
 * covers it.
 */
const dot = { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 0, y: 0, w: 18, h: 18, touch: false, visible: false } as const;
/**
 * Has the quiet colour of a tab that is not chosen; a different colour for the chosen one has to
 * be set in code.
 */
const tabName = { ...value, id: 'lblName', cx: 0, cy: 0, color: COLOR.quiet } as const;

/**
 * The width is the one thing that differs between the tabs, as both grounds stretch with it. Four
 * tabs of 130 with gaps of 6 take 538 of the 540 in the housekeepers' scroller; four of 109 take
 * 454 of the 480 in `scrollTab`. Wider tabs would make four of them scroll.
 */
const groupTab = (w: number) =>
  ({
    w,
    h: 50,
    kids: [
      { is: 'image', src: 'btn_yq_01_png', ...whole, grid: [34, 0, 51, 51] },
      { is: 'image', id: 'img_select', src: 'btn_yq_02_png', ...whole, grid: [34, 0, 51, 51], visible: false },
      tabName,
      dot,
    ],
  }) as const satisfies SkinData;

/** A group of housekeepers. */
export const WRoomKeepTabRenderSkin = groupTab(130);
/** A group of furniture in the placement screen. */
export const WRoomKeepTabRender1Skin = groupTab(109);

// ---- housekeepers ----

const BAR = 442;
/**
 * Several parts share a place, so code must pick one of them for the current state: `grpHire` or
 * `grpUp`, `grpSkillLvl` or `grpNoAct`, and `btnAct`, `imgMax` or `lblLimit`. The figure is larger
 * than its well but centred on it: −126 + 480 / 2 = 114, half of 228. `BAR` is the full length of
 * `imgBar`; its trough is 8 wider, which leaves 4 at either end.
 */
export const WedRoomKeeperSkin = {
  w: 640,
  h: 670,
  kids: [
    { is: 'image', src: 'xwhy_bg_gj_png', ...whole, grid: [40, 40, 120, 120] },
    {
      is: 'scroller',
      x: 20,
      y: 18,
      w: 540,
      h: 52,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listTab', layout: 'row', gap: 6, rowClass: 'WRoomKeepTabRender' }],
    },
    { ...close, x: 582, y: 20 },
    { ...value, id: 'lblSoon', text: '敬请期待', cx: 0, y: 310, size: 26, color: COLOR.quiet },
    {
      is: 'group',
      id: 'grpInfo',
      x: 16,
      y: 78,
      w: 608,
      h: 390,
      kids: [
        { ...well, x: 0, y: 0, w: 228, h: 296 },
        { is: 'RewardFigure', id: 'figure', x: -126, y: -172, w: 480, h: 448 },
        { ...onPicture, id: 'lblName', x: 12, y: 14, w: 24, size: 20, bold: true, color: COLOR.caption, lineSpacing: 2, align: 'center' },
        { ...onPicture, id: 'lblLvl', x: 40, y: 266, w: 148, size: 20, align: 'center' },
        {
          is: 'group',
          id: 'grpWear',
          x: 160,
          y: 8,
          w: 62,
          h: 74,
          kids: [
            { is: 'image', id: 'imgWear', src: 'syxw_btn_gz_png', cx: 0, y: 0, w: 50, h: 50, touch: false },
            { ...onPicture, id: 'lblWear', size: 16, cx: 0, y: 52, touch: false },
          ],
        },
        { ...value, id: 'lblDecoration', x: 246, y: 8 },
        {
          is: 'group',
          id: 'grpSkill',
          x: 240,
          y: 42,
          w: 368,
          h: 132,
          kids: [
            { ...well, ...whole },
            { is: 'image', id: 'imgSkill', x: 14, y: 16, w: 68, h: 68 },
            { ...caption, id: 'lblSkill', x: 96, y: 14, bold: true },
            { is: 'group', id: 'grpSkillLvl', right: 16, y: 14, kids: [{ ...value, id: 'lblSkillLvl', size: 18 }] },
            { is: 'group', id: 'grpNoAct', right: 16, y: 14, kids: [{ ...value, text: '未激活', size: 18, color: COLOR.quiet }] },
            { ...value, id: 'lblSkillDes', x: 96, y: 46, w: 258, size: 18, lineSpacing: 6, wrap: true },
          ],
        },
        {
          is: 'group',
          id: 'grpHire',
          x: 240,
          y: 190,
          w: 368,
          h: 40,
          kids: [
            { ...caption, text: '雇佣花费', x: 8, cy: 0 },
            { is: 'image', id: 'imgCost', x: 100, cy: 0, w: 34, h: 34 },
            { ...value, id: 'lblCost', x: 140, cy: 0 },
          ],
        },
        {
          is: 'group',
          id: 'grpUp',
          x: 240,
          y: 190,
          w: 368,
          h: 40,
          kids: [
            { ...caption, text: '升级道具', x: 8, cy: 0 },
            { is: 'image', id: 'imgCost1', x: 100, cy: 0, w: 34, h: 34 },
            { ...value, id: 'lblHold', x: 140, cy: 0 },
          ],
        },
        { ...value, id: 'lblLimit', x: 240, y: 244, w: 368, size: 18, align: 'center', wrap: true, color: COLOR.highlight },
        { ...button, id: 'btnAct', label: '激活', x: 347, y: 236 },
        { is: 'image', id: 'imgMax', src: 'xwhy_txt_yzgj_png', x: 347, y: 240, w: 154, h: 50 },
        {
          is: 'group',
          id: 'grpLvl',
          cx: 0,
          y: 318,
          w: BAR + 8,
          h: 30,
          kids: [
            { is: 'image', src: 'jw_bar_01_png', ...whole, grid: [59, 16, 263, 2] },
            { is: 'image', id: 'imgBar', src: 'jw_bar_02_png', x: 4, y: 5, w: BAR, h: 20, grid: [7, 5, 302, 3] },
            { ...onPicture, id: 'lblBar', cx: 0, cy: 0, size: 18 },
          ],
        },
      ],
    },
    { ...arrow, id: 'btnLeft', skin: 'ButtonLeft9Skin', x: 8, y: 544 },
    { ...sideways, id: 'scroller', x: 48, w: 544, y: 466, h: 190, kids: [{ is: 'list', id: 'list', layout: 'row', gap: 8, rowClass: 'WRoomKeeperRender' }] },
    { ...arrow, id: 'btnRight', skin: 'ButtonRight9Skin', x: 596, y: 544 },
  ],
} as const satisfies SkinData;

/**
 * `imgDark` is inset by 6 all round, so its size follows the tile's: 154 − 12 = 142 and 186 − 12 =
 * 174. `imgSoon` comes after it and stays bright on a dimmed tile. `img_select` is last and hidden
 * until code shows it.
 */
export const WRoomKeeperRenderSkin = {
  w: 154,
  h: 186,
  kids: [
    { is: 'image', src: 'sy_bg_dk04_png', ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, y: 14, w: 126, h: 126 },
    { is: 'rect', id: 'imgDark', color: 0x0f0a24, alpha: 0.55, x: 6, y: 6, w: 142, h: 174, touch: false },
    { ...onPicture, id: 'lblName', cx: 0, y: 150, size: 18 },
    { is: 'image', id: 'imgWear', src: 'xwhy_bq_gzz_png', x: 4, y: 4, w: 74, h: 30, touch: false },
    { is: 'image', id: 'imgSoon', src: 'xwhy_txt_jqqd_png', cx: 0, cy: 0, w: 124, h: 40, touch: false },
    { is: 'image', id: 'img_select', src: 'fw_panel_xz_png', ...whole, grid: [30, 30, 42, 42], touch: false, visible: false },
  ],
} as const satisfies SkinData;
