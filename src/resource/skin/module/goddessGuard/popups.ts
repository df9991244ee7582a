/*
 * Describes the popups and list rows of the goddess guard as plain data: sizes, places, pictures
 * and the ids by which parts can be found. Nothing runs here beyond building the objects. Shared
 * pieces are spread into an entry first and then given their own place, so the later keys win.
 * Lists name their row class by a string instead of an import, so widths and columns must be kept
 * in step by hand between a list and its row. Writing `as const satisfies SkinData` checks each
 * skin while its ids and sizes stay literal types.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

/**
 * The message scroller lies 12 inside its well on every side: 318 + 12 = 330, 206 + 12 = 218, and
 * 288 x 204 shrinks to 264 x 180. Move or resize the two together. The enter button is centred
 * under the same well, since 385 + 154 / 2 = 462 = 318 + 288 / 2. The goddess picture reaches to x
 * 342, under the well's left edge, so it has to come earlier in the list.
 */
export const GoddessGuardEnterSkin = {
  w: 640,
  h: 573,
  kids: [
    { is: 'image', src: 'swns_bg_db01_png', w: 640, h: 573 },
    { is: 'image', src: 'goddess_halfBody_20_png', x: -8, y: 193, w: 350, h: 380, touch: false },
    { is: 'image', src: 'szgd_title_swns_png', cx: 0, y: 60, w: 320, h: 76, touch: false },
    { is: 'image', id: 'img_swns', src: 'swns_txt_shns_png', cx: 0, y: 140, w: 360, h: 40, touch: false },
    { ...well, x: 318, y: 206, w: 288, h: 204 },
    {
      is: 'scroller',
      x: 330,
      y: 218,
      w: 264,
      h: 180,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'lblMsg', w: 254, size: 20, lineSpacing: 12, color: COLOR.text }] }],
    },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button94Skin', label: '', right: 30, y: 36 },
    { is: 'ScaleButton', id: 'btnEnter', skin: 'Button3Skin', label: '立即前往', x: 385, y: 440, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * `grpContent` is 510 x 540, the size of the ranking page, and ends at 78 + 540 = 618. The tabs
 * and the close button share the strip below it, so the button starts hidden; showing it calls for
 * hiding the tabs.
 */
export const GoddessGuardRankSkin = {
  w: 546,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'main_title_jfph_png', w: 546, h: 700 },
    { is: 'group', id: 'grpContent', x: 18, y: 78, w: 510, h: 540 },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 620, w: 314, h: 55, kids: segments('积分排行', '奖励预览') },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button3Skin', label: '关闭', cx: 0, y: 618, w: 154, h: 54, visible: false },
  ],
} as const satisfies SkinData;

/**
 * A one-line cell, centred in its row. `multiline: false` keeps a long name from growing out of
 * the 45-high row. Each use adds its own `x` and `w`.
 */
const column = { ...value, cy: 0, align: 'center', multiline: false } as const;
/**
 * Title of a column, 7 below the top of the 36-high well.
 */
const head = { ...caption, y: 7, align: 'center' } as const;

/**
 * The titles stay outside the scroller, so they remain while the rows move. Ten rows fit without
 * scrolling: 10 x 45 + 9 x 5 = 495 of 498. `lblNone` is not hidden here and has to be hidden once
 * there are rows.
 */
export const GoddessGuardPlayerRankSkin = {
  w: 510,
  h: 540,
  kids: [
    { ...well, x: 3, y: 0, w: 504, h: 36 },
    { ...head, text: '名次', x: 3, w: 100 },
    { ...head, text: '公会', x: 103, w: 150 },
    { ...head, text: '勇者', x: 253, w: 150 },
    { ...head, text: '积分', x: 403, w: 100 },
    {
      is: 'scroller',
      x: 3,
      y: 42,
      w: 504,
      h: 498,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 5, virtual: true, rowClass: 'GoddessGuardRankRender' }],
    },
    { ...value, id: 'lblNone', text: '暂无排行', color: COLOR.quiet, size: 22, cx: 0, cy: 10 },
  ],
} as const satisfies SkinData;

/**
 * Columns follow the titles of the ranking page, whose scroller starts at x 3. A guild cell thus
 * covers 106 to 250 on the page, centred under its title at 103 to 253. The icon, number and
 * picture of the rank share one centre.
 */
export const GoddessGuardRankRenderSkin = {
  w: 504,
  h: 45,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole },
    {
      is: 'group',
      id: 'grpRank',
      x: 0,
      cy: 0,
      w: 100,
      h: 36,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'jw_icn_png', cx: 0, cy: 0, scale: 0.7 },
        { ...value, id: 'lblRank', size: 18, cx: 0, cy: 0 },
        { is: 'image', id: 'imgRank', src: 'jw_icn_mc1_png', cx: 0, cy: 0, scale: 0.65 },
      ],
    },
    { ...column, id: 'lblGuild', x: 103, w: 144 },
    { ...column, id: 'lblName', x: 253, w: 144 },
    { ...column, id: 'lblScore', x: 403, w: 100, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/** A line of the short ranking. */
export const GoddessGuardRank1RenderSkin = {
  w: 208,
  h: 24,
  kids: [
    { is: 'image', src: 'szgd_icn_1_png', x: 2, cy: 0, w: 24, h: 24 },
    { ...onPicture, id: 'lblRank', text: '1', x: 2, w: 24, size: 15, align: 'center', cy: 0 },
    { ...onPicture, id: 'lblName', x: 32, w: 130, size: 16, cy: 0, multiline: false },
    { ...onPicture, id: 'lblValue', right: 2, size: 16, cy: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * Two lists scroll in different directions, so each scroller switches off the other axis. The
 * upper one shows exactly three reward rows: 3 x 110 + 2 x 5 = 340. The lower one is as high as
 * its 115-high cells.
 */
export const GoddessGuardRwdPreSkin = {
  w: 516,
  h: 540,
  kids: [
    { is: 'image', src: 'szgd_jltxt_grjfpm_png', cx: 0, y: 0 },
    {
      is: 'scroller',
      cx: 0,
      y: 36,
      w: 504,
      h: 340,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 5, rowClass: 'GoddessGuardRewardRender' }],
    },
    { is: 'image', src: 'szgd_jltxt_grjfdb_png', cx: 0, y: 384 },
    {
      is: 'scroller',
      cx: 0,
      y: 420,
      w: 504,
      h: 115,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listScore', layout: 'row', gap: 2, rowClass: 'GoddessGuardScoreRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * `rwdView` gets only a place and no size; below y 84 there are 671 - 84 = 587 units for it.
 */
export const GoddessGuardRewardSkin = {
  w: 546,
  h: 671,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'szgd_jltxt_jlyl_png', w: 546, h: 671 },
    { is: 'GoddessGuardRwdPreviewView', id: 'rwdView', cx: 0, y: 84 },
  ],
} as const satisfies SkinData;

/**
 * `grpHigh` and `lblRank` are two ways to show the rank in the same 115-wide place. Neither starts
 * hidden, so one must be switched off for each row or they overlap. The items begin at 132, past
 * the end of that place at 123.
 */
export const GoddessGuardRewardRenderSkin = {
  w: 504,
  h: 110,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole },
    {
      is: 'group',
      id: 'grpHigh',
      x: 8,
      cy: 0,
      w: 115,
      h: 43,
      kids: [
        { ...caption, text: '第', x: 2, cy: 0 },
        { is: 'image', src: 'jw_icn_png', cx: 0, cy: 0, scale: 0.8 },
        { is: 'bitmapLabel', id: 'fntRank', font: 'main_numb_1_fnt', text: '1', cx: 0, cy: 0 },
        { ...caption, text: '名', right: 2, cy: 0 },
      ],
    },
    { ...caption, id: 'lblRank', x: 8, w: 115, cy: 0, align: 'center' },
    { is: 'list', id: 'list', x: 132, y: 10, layout: 'row', gap: 10, scale: 0.9, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

/**
 * The points fill x 4 to 58 and the items start at 60. The thin line at the right edge parts
 * neighbouring cells.
 */
export const GoddessGuardScoreRenderSkin = {
  w: 154,
  h: 115,
  kids: [
    rowGround,
    { ...caption, id: 'lblNum', text: '100', x: 4, w: 54, y: 32, align: 'center' },
    { ...value, text: '积分', size: 18, x: 4, w: 54, y: 58, align: 'center' },
    { is: 'list', id: 'list', x: 60, y: 10, layout: 'row', gap: 20, scale: 0.9, rowClass: 'GridTipsItemView' },
    { is: 'rect', right: 0, y: 10, w: 1, h: 95, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;
