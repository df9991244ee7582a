/*
 * Lays out the popups around a chronicle's dungeon and scene, together with the small cells their
 * lists use. One path leads from the entry popup to its records, the other from the scene popup,
 * where bosses are shown and helpers picked, to the details, states and advice. Lists name a row
 * class and the cells here give the matching sizes and ids. Some cells also serve the display over
 * the scene, so a change to one can show in both places.
 */
import type { SkinData, SkinName } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Spread first in every button, so later fields can replace the skin or the width: `btnScene`, for
 * one, becomes 140 wide but keeps the height and font size.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
/**
 * The scroller around this list has a largest width of 500 and no fixed one, so a few rewards can
 * stay centered while a longer row scrolls sideways.
 */
const goods = { is: 'list', id: 'list_reward', layout: 'row', gap: 18, rowClass: 'GridTipsItemView' } as const;

/** Popup in which the player enters a chronicle's dungeon. */
export const ZjFbEnterSkin = {
  w: 560,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '传记副本', ...whole },
    { is: 'image', id: 'bg', src: 'bns_page_01_jpg', x: 22, y: 84, w: 516, h: 300 },
    { ...onPicture, id: 'txtTitle', size: 26, bold: true, color: COLOR.caption, cx: 0, y: 98 },
    { is: 'group', id: 'grop', x: 280, y: 234, w: 0, h: 0, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 336,
      w: 300,
      h: 38,
      touch: false,
      kids: [
        { is: 'image', src: 'xs_bg_zl_png', ...whole },
        { is: 'image', src: 'yzsl_txt_tjzl_png', x: 20, cy: 0, w: 96, h: 26 },
        { is: 'bitmapLabel', id: 'fntCombat', font: 'main_numb_1_fnt', text: '0', x: 134, cy: 0 },
      ],
    },
    { ...well, x: 22, y: 394, w: 516, h: 96 },
    { ...value, id: 'txtinfo', size: 18, x: 38, y: 404, w: 484, wrap: true, lineSpacing: 6 },
    { ...caption, text: '首次通关奖励', cx: 0, y: 500 },
    { is: 'scroller', cx: 0, y: 530, maxW: 500, h: 112, vertical: 'off', kids: [{ is: 'group', kids: [{ ...goods, padding: [2, 8, 0, 8] }] }] },
    { ...value, id: 'linkGuan', text: '通关记录', size: 18, color: COLOR.time, x: 36, bottom: 50, touch: true },
    { ...button, id: 'btnEnter', skin: 'Button1Skin', label: '挑 战', cx: 0, bottom: 32 },
    { ...button, id: 'btnScene', skin: 'Button2Skin', label: '传记幻境', right: 30, bottom: 32, w: 140 },
  ],
} as const satisfies SkinData;

/** A list of players who have won. `row` is the layout of its rows. */
const records = <const Row extends SkinName>(row: Row) =>
  ({
    w: 548,
    h: 599,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', title: 'ph_title_gqph_png', ...whole },
      { ...well, x: 22, y: 84, w: 504, h: 36 },
      { ...caption, text: '排名', size: 18, x: 30, y: 92, w: 70, align: 'center' },
      { ...caption, text: '名称', size: 18, x: 104, y: 92, w: 160, align: 'center' },
      { ...caption, text: '战斗力', size: 18, x: 268, y: 92, w: 130, align: 'center' },
      { ...caption, text: '等级', size: 18, x: 402, y: 92, w: 120, align: 'center' },
      {
        is: 'scroller',
        x: 22,
        y: 126,
        w: 504,
        h: 440,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'lstRank', row, rowClass: 'CollectRankRender', layout: 'column', gap: 3, virtual: true }],
      },
      { is: 'group', id: 'lblNo', cx: 0, y: 320, w: 200, h: 40, kids: [{ ...value, text: '暂无数据', size: 22, color: COLOR.quiet, cx: 0, cy: 0 }] },
    ],
  }) as const;
/**
 * The row layout is passed by name, and the `SkinName` bound makes a misspelt name fail to
 * compile. `lblNo` lies over the list and is not hidden here, so it must be switched off when
 * there are records.
 */
export const CollectRankSkin = records('CollectRankRenderSkin') satisfies SkinData;
/**
 * Only the row layout's name differs from the list above. The row class stays `CollectRankRender`,
 * so both row layouts must offer the ids which that class uses.
 */
export const ZjFbRankSkin = records('ZjFbRankRenderSkin') satisfies SkinData;

/**
 * Each text is centered in a fixed width and kept to one line, so a long name cannot make the row
 * taller.
 */
const cell = { ...value, size: 18, cy: 0, align: 'center', multiline: false } as const;
/**
 * The columns must match the headings in `records`. Those count from the popup's edge and these
 * from the scroller at x 22: the name is at 22 + 82 = 104, width 160, just as its heading is.
 * `imgRankIndex` and `txtIndex` share the middle x 43, so either can stand for the rank without a
 * shift.
 */
export const CollectRankRenderSkin = {
  w: 504,
  h: 43,
  kids: [
    { ...rowGround, id: 'rendBg' },
    { is: 'image', id: 'imgRankIndex', x: 25, cy: 0, w: 36, h: 38 },
    { ...cell, id: 'txtIndex', x: 8, w: 70 },
    { ...cell, id: 'txtName', x: 82, w: 160 },
    { ...cell, id: 'txtFight', x: 246, w: 130 },
    { ...cell, id: 'txtValue', x: 380, w: 120 },
  ],
} as const satisfies SkinData;
/**
 * This is the same object under a second name, so an edit to the row above changes both lists.
 */
export const ZjFbRankRenderSkin = CollectRankRenderSkin;

// ---- the scene of a biography ----

const frame = { is: 'image', src: 'jw_icn_jndk_png', w: 72, h: 72 } as const;

/**
 * Three lists stand one above another: bosses, helpers to choose from, and helpers chosen. Each
 * has a fixed y and must end before the next title; the first ends at 216 + 93 = 309, ahead of the
 * title at 326. The limit of 3 helpers is only text here, so the code that fills `lstChosen` has
 * to keep it. Three cells of 72 with gaps of 36 take 288.
 */
export const ZjFbSceneEnterSkin = {
  w: 560,
  h: 790,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '传记幻境', ...whole },
    { ...well, x: 22, y: 84, w: 516, h: 86 },
    { ...value, id: 'txtInfo', size: 18, x: 38, y: 94, w: 484, wrap: true, lineSpacing: 6 },
    { is: 'PropTitleView', title: '幻境首领', w: 516, x: 22, y: 180 },
    { is: 'list', id: 'lstMons', cx: 0, y: 216, layout: 'row', gap: 40, rowClass: 'ZjFbSceneMonsRender' },
    { is: 'image', id: 'imgPass', src: 'bns_txt_pass_png', right: 40, y: 236, w: 76, h: 34, touch: false },
    { is: 'PropTitleView', title: '选择助战', w: 516, x: 22, y: 326 },
    { is: 'list', id: 'lstAssist', cx: 0, y: 364, layout: 'row', gap: 12, rowClass: 'ZjfbChoiceRender' },
    { is: 'PropTitleView', title: '出战助战', w: 516, x: 22, y: 456 },
    { is: 'list', id: 'lstChosen', cx: 0, y: 494, layout: 'row', gap: 36, rowClass: 'zjFbAssitSkillGridRender' },
    { ...value, text: '最多可携带3个助战，在幻境中点击图标召唤', size: 18, color: COLOR.quiet, cx: 0, y: 586 },
    { ...button, id: 'btnMethod', skin: 'Button2Skin', label: '攻 略', x: 36, bottom: 32, w: 140 },
    { ...button, id: 'btnEnter', skin: 'Button1Skin', label: '进入幻境', cx: 0, bottom: 32, w: 170 },
    { ...button, id: 'btnRank', skin: 'Button2Skin', label: '通关记录', right: 36, bottom: 32, w: 140 },
  ],
} as const satisfies SkinData;

/**
 * The cell is wider than its frame to make room for the health bar: 87 wide from 9 - 7 = 2, it
 * ends at 89 of 90. `img_select` reaches 4 beyond the frame on each side. Both selection marks
 * start hidden, but `grpSpecial` does not, so an ordinary monster needs it switched off. The list
 * in the scene display uses this cell too.
 */
export const ZjFbSceneMonsRenderSkin = {
  w: 90,
  h: 93,
  kids: [
    {
      is: 'group',
      id: 'boxMonster',
      x: 9,
      y: 4,
      w: 72,
      h: 84,
      kids: [
        frame,
        { is: 'image', id: 'imgMonster', x: 4, y: 4, w: 64, h: 64 },
        { is: 'image', id: 'img_select', src: 'cbw_xz_png', grid: [20, 20, 80, 60], x: -4, y: -4, w: 80, h: 80, touch: false, visible: false },
        { is: 'ProgBar', id: 'hpbar', skin: 'PlayerHpBarSkin', x: -7, y: 76, w: 87, h: 8 },
        { is: 'image', id: 'img_select1', src: 'zd_icn_js_png', x: 40, y: 36, scale: 0.7, visible: false, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'grpSpecial',
      x: 0,
      y: 0,
      w: 48,
      h: 24,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'icn_xh_png', ...whole },
        { ...onPicture, id: 'txtSpecial', text: '首领', size: 14, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The picture of 60 sits 6 inside the frame of 72, which leaves an even border.
 */
export const zjFbAssitSkillGridRenderSkin = {
  w: 72,
  h: 72,
  kids: [frame, { is: 'image', id: 'imgSkill', x: 6, y: 6, w: 60, h: 60 }],
} as const satisfies SkinData;

/**
 * The tick comes last so that it lies over the picture. It starts hidden, and its touch is off so
 * that a tap on that corner still counts for the cell.
 */
export const ZjfbChoiceRenderSkin = {
  w: 72,
  h: 72,
  kids: [
    frame,
    { is: 'image', id: 'img_icon', x: 6, y: 6, w: 60, h: 60 },
    { is: 'image', id: 'imgselect', src: 'nscz_icn_gou_png', right: 2, bottom: 2, w: 32, h: 28, visible: false, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Cell for a helper in the scene display. The order of the kids matters: the mask dims only the
 * picture, not the frame, and `txtCd` comes after it so that the text stays bright. The mask
 * starts hidden, while the text has no content until it is set.
 */
export const zjFbAssitBuffGridRenderSkin = {
  w: 72,
  h: 72,
  kids: [
    frame,
    { is: 'image', id: 'imgSkill', x: 6, y: 6, w: 60, h: 60 },
    { is: 'rect', id: 'imgMask', color: 0x080416, alpha: 0.7, x: 6, y: 6, w: 60, h: 60, visible: false, touch: false },
    { ...onPicture, id: 'txtCd', size: 18, cx: 0, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * `grpMons` and `grpSkill` share the same place, and neither starts hidden: show the first for a
 * monster with an arrow to a skill, the second for a single picture. The title of `bgView` is left
 * empty because `txtTitle` carries it.
 */
export const ZjFbSelectInfoSkin = {
  w: 490,
  h: 440,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '', ...whole },
    { ...onPicture, id: 'txtTitle', size: 22, bold: true, cx: 0, y: 20, color: COLOR.caption },
    {
      is: 'group',
      id: 'grpMons',
      cx: 0,
      y: 76,
      w: 260,
      h: 90,
      kids: [
        { is: 'image', id: 'imgMons', x: 0, y: 0, w: 90, h: 90 },
        { is: 'image', src: 'pvp_icn_jiantou_png', cx: 0, cy: 0, w: 30, h: 26 },
        { is: 'image', id: 'imgSkill', right: 0, y: 5, w: 80, h: 80 },
      ],
    },
    { is: 'group', id: 'grpSkill', cx: 0, y: 76, w: 90, h: 90, kids: [{ is: 'image', id: 'imgSkill1', ...whole }] },
    { ...well, x: 22, y: 182, w: 446, h: 156 },
    { ...value, id: 'txtInfo', size: 18, x: 38, y: 194, w: 414, wrap: true, lineSpacing: 6 },
    { ...button, id: 'btnChoice', label: '选 择', cx: 0, bottom: 28 },
  ],
} as const satisfies SkinData;

/**
 * `lblEmpty` lies in the middle of the list area and is visible at first, so it has to be hidden
 * when `lstBuff` has rows.
 */
export const ZjFbFIghtBuffSkin = {
  w: 550,
  h: 669,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '状态列表', ...whole },
    {
      is: 'scroller',
      x: 23,
      y: 84,
      w: 504,
      h: 552,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstBuff', rowClass: 'FamilySLBuffRender', layout: 'column', gap: 3 }],
    },
    { ...value, id: 'lblEmpty', text: '当前没有增益状态', size: 22, color: COLOR.quiet, cx: 0, y: 330 },
  ],
} as const satisfies SkinData;

/**
 * Three rows of 109 with two gaps of 6 need 339, a little more than the 330 shown, so scrolling
 * starts with the third row.
 */
export const ZjFbMethodSkin = {
  w: 552,
  h: 420,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '攻略', ...whole },
    {
      is: 'scroller',
      x: 22,
      y: 66,
      w: 508,
      h: 330,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstMethod', rowClass: 'ZjFbMethodRender', layout: 'column', gap: 6 }],
    },
  ],
} as const satisfies SkinData;
/**
 * The row is as wide as its scroller. `txtDanger` is held to the right edge and grows towards the
 * name, so the two share one line. The advice wraps at 384, but the row height is fixed: from y 44
 * there is room for about three lines of size 16 with a spacing of 4.
 */
export const ZjFbMethodRenderSkin = {
  w: 508,
  h: 109,
  kids: [
    rowGround,
    { is: 'image', id: 'imgMons', x: 12, cy: 0, w: 86, h: 84 },
    { ...caption, id: 'txtName', x: 112, y: 12 },
    { ...value, id: 'txtDanger', size: 18, color: COLOR.highlight, right: 16, y: 14 },
    { ...value, id: 'txtInfo', size: 16, x: 112, y: 44, w: 384, wrap: true, lineSpacing: 4 },
  ],
} as const satisfies SkinData;
