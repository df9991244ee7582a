/*
 * Lays out what stands over the field during a battle: the state of the fight, a small ranking,
 * the next reward, the list of targets, announcements and the views for a fallen player. The text
 * styles at the top build on one another, from `small` to `line` and `shout`, so a change to
 * `small` reaches nearly every label. Groups that merely inform switch touches off, which leaves
 * taps there to what lies below. Several groups start hidden and wait for code to show them by
 * `id`.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton, option, optionsDrawer } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';

/**
 * Touch is off because these labels lie over the field or within boxes that handle a tap as a
 * whole.
 */
const small = { ...onPicture, size: 18, touch: false } as const;
/**
 * For the left-aligned texts in the panels. `x` is the panel's inner margin, and texts in a second
 * column replace it, as `txtPerson` does with 132. Staying on one line keeps a long text from
 * running into the line below.
 */
const line = { ...small, size: 16, x: 10, multiline: false } as const;
/**
 * Both keys are needed: `cx` centres the label's box, and `align` centres the text inside a box
 * that is wider than its text, such as `txtRwdName` with its 120.
 */
const centre = { cx: 0, align: 'center' } as const;
/** A bold announcement with a red outline. */
const shout = { ...small, bold: true, stroke: 3, strokeColor: 0xd12c00, ...centre, cy: 0 } as const;
/**
 * The width is tied to the `TabBar`: a second tab at 118 leaves a gap of 6 and ends at 230, the
 * width of the bar. The `tag` of each tab, 0 or 1, tells the two rankings apart.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn7Skin', w: 112 } as const;

/** Passing announcements cover the strip above this height. */
const BELOW_NOTICES = 160;

/**
 * `infoGrp` and `bossBar` share one corner, so they would overlap if shown together; the bar
 * starts hidden. The ranking follows the info panel by sum, 160 + 126 + 6 = 292, and has to move
 * along if that panel grows. `userGroup` is held by `top` and `bottom` instead of a height, so it
 * stretches with the screen and the list inside it does the same. `rwdGrp` turns touch off for its
 * kids but not for itself, so the reward box takes a tap as one piece.
 */
export const EternalBattleFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'infoGrp',
      x: 6,
      y: BELOW_NOTICES,
      w: 290,
      h: 126,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'txtMapName', y: 10, color: COLOR.caption },
        { ...line, id: 'txtPerson', x: 132, y: 10 },
        { ...line, id: 'txtRemainTime', y: 38 },
        { ...line, id: 'txtBossTime', y: 66, color: COLOR.highlight },
        {
          is: 'group',
          id: 'cKillGrp',
          x: 10,
          y: 92,
          h: 26,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'zd_icn_js_png', w: 26, h: 26 },
            { ...small, id: 'txtKillNum', text: '0', size: 16 },
          ],
        },
        { is: 'image', src: 'yhzc_icn_sj_png', x: 132, y: 90, w: 20, h: 26 },
        { ...line, id: 'txtFlagNum', text: 'X0', x: 158, y: 95 },
      ],
    },
    { is: 'BossHpBarView', id: 'bossBar', x: 6, y: BELOW_NOTICES, scale: 0.78, visible: false },
    {
      is: 'group',
      id: 'scoreInfoGrp',
      x: 6,
      y: 292,
      w: 290,
      h: 212,
      through: true,
      kids: [
        { ...well, ...whole },
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 30,
          y: 6,
          w: 230,
          h: 43,
          kids: [
            { ...tab, tag: 0, label: '积分榜' },
            { ...tab, tag: 1, label: '击杀榜', x: 118 },
          ],
        },
        { is: 'list', id: 'rankList', x: 10, y: 56, layout: 'column', gap: 4, touch: false, rowClass: 'EeterRankThreeRender' },
        { ...line, id: 'txtMyScore', y: 182 },
        { ...onPicture, id: 'btnScoreRank', x: 176, y: 168, w: 108, h: 42, size: 18, color: COLOR.good, align: 'center', valign: 'middle' },
      ],
    },
    {
      is: 'group',
      id: 'startTimeGrp',
      cx: 0,
      bottom: 300,
      w: 380,
      h: 40,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [{ ...shout, id: 'txtStartTime', size: 24 }],
    },
    { is: 'group', id: 'needScoreGrp', x: 300, y: 262, w: 232, h: 30, touch: false, touchKids: false, kids: [{ ...shout, id: 'txtNextScore', size: 18 }] },
    {
      is: 'group',
      id: 'rwdGrp',
      x: 386,
      y: 130,
      w: 130,
      h: 126,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgBx', src: 'yzbx_icn_bx_png', cx: 0, y: 4, w: 52, h: 48 },
        { ...small, id: 'txtRwdName', w: 120, ...centre, y: 54, size: 16, color: COLOR.caption, multiline: false },
        { ...small, id: 'txtRwdScore', ...centre, y: 77, size: 16 },
        { ...small, id: 'txtRwdScore0', ...centre, y: 101, size: 14 },
      ],
    },
    { ...fieldButton('btnReward', 'srsj_btn_jl_png', '奖励'), x: 526, y: 136 },
    { ...fieldButton('btnWen', 'kfboss_btn_wen_png', '规则'), x: 10, y: 514 },
    {
      is: 'group',
      id: 'userGroup',
      right: 2,
      top: 240,
      bottom: 346,
      w: 104,
      through: true,
      kids: [{ is: 'SceneTargetsListView', id: 'userList', right: 0, top: 0, bottom: 0 }],
    },
    {
      is: 'group',
      id: 'killNoGrp',
      cx: 0,
      y: 584,
      w: 200,
      h: 60,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [
        { is: 'image', src: 'zd_icn_js_png', x: 20, cy: 0 },
        { is: 'bitmapLabel', id: 'killNo', font: 'yhzc_numb_fnt', x: 96, cy: 0 },
      ],
    },
    { is: 'DieInfoContent', id: 'dieInfoGrp', cx: 0, y: 540 },
    { ...optionsDrawer([option('autoCounterattack', '自动反击'), option('reliveCheck', '自动复活')], 301), right: 18, bottom: 290 },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/** A line of either ranking. */
export const EterScroRenderSkin = {
  w: 270,
  h: 20,
  kids: [
    { is: 'image', id: 'imgRank', src: 'szgd_icn_1_png', x: 2, cy: 0, w: 24, h: 24 },
    { ...small, id: 'txtInfo0', x: 0, w: 28, size: 16, align: 'center', cy: 0 },
    { ...small, id: 'txtInfo1', x: 36, w: 150, size: 16, cy: 0, multiline: false },
    { ...small, id: 'txtInfo2', right: 4, size: 16, cy: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;
