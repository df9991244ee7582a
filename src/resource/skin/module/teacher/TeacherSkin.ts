/*
 * Describes the master and pupil screens as static data: a hub with two tabs, the main page with
 * its pupil cells and progress marks, and the daily task popup with its rows. Code fills the parts
 * through their `id`. Several places hold two views on the same rectangle, such as `grpStudy` and
 * `grpNostudy`, and none of these pairs starts hidden, so code has to show one and hide the other.
 * `BAR_Y` ties the two progress bars to the marks in the study cell, so a bar should be moved
 * through that constant.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * `h` stands after the spread so that 940 wins over any height `hub` returns.
 */
export const TeacherMainSkin = {
  ...hub(
    [
      { label: '师 徒', icon: 'st_tab_st_png' },
      { label: '师 父 墙', icon: 'st_tab_sfq_png' },
    ],
    besideGoddess,
  ),
  h: 940,
} as const satisfies SkinData;

/**
 * The picture takes the top 68 of the button and the text sits on its bottom edge. Neither has
 * content here: the three buttons using this skin differ by `id` alone, and code sets their
 * picture and text.
 */
const iconAndLabel = {
  kids: [
    { is: 'image', id: 'iconDisplay', cx: 0, y: 0, w: 68, h: 68 },
    { ...onPicture, id: 'labelDisplay', size: 18, bold: true, cx: 0, bottom: 0 },
  ],
  states: buttonStates,
} as const satisfies SkinData;
/**
 * Three of these with gaps of 14 make a column 298 high (3 * 90 + 2 * 14).
 */
const action = { is: 'ScaleButton', skin: iconAndLabel, w: 84, h: 90 } as const;
const rules = { kids: [{ is: 'image', src: 'st_btn_gz_png', w: 56, h: 56 }], states: buttonStates } as const satisfies SkinData;
/**
 * Both the empty and the filled picture spread this, so the fill covers its track exactly. The
 * width 489 is repeated by `grpProgress`, `grpItem` and `spMask`; change them together.
 */
const bar = { is: 'image', w: 489, h: 14 } as const;
const empty = { ...value, cx: 0, cy: 0, size: 22 } as const;
/** The heights of the two progress bars. */
const BAR_Y = { master: 68, pupil: 140 };

/**
 * `grpItem` comes last, so whatever code adds to it is drawn over both bars. It starts at y 0 and
 * is 204 high, the height of `TeacherStudentStudyRenderSkin`; a cell placed at its top therefore
 * has its marks on the bars. The captions sit 4 above their bar's top to look level with it, since
 * text is taller than the 14 of the bar.
 */
const study = {
  is: 'group',
  id: 'grpStudy',
  x: 12,
  bottom: 46,
  w: 616,
  h: 204,
  kids: [
    { ...caption, text: '师父', x: 30, y: BAR_Y.master - 4 },
    { ...caption, text: '徒弟', x: 30, y: BAR_Y.pupil - 4 },
    {
      is: 'group',
      id: 'grpProgress',
      x: 78,
      w: 489,
      h: 204,
      kids: [
        {
          is: 'group',
          id: 'grpBar',
          y: BAR_Y.master,
          w: 489,
          h: 14,
          kids: [
            { ...bar, src: 'st_bar_01_png' },
            { ...bar, id: 'imgBar', src: 'st_bar_02_png' },
            { is: 'rect', id: 'spMask', w: 489, h: 14 },
          ],
        },
        {
          is: 'group',
          id: 'grpChild',
          y: BAR_Y.pupil,
          kids: [
            { ...bar, src: 'st_bar_01_png' },
            { ...bar, id: 'imgChildBar', src: 'st_bar_02_png' },
          ],
        },
        { is: 'group', id: 'grpItem', w: 489, h: 204 },
      ],
    },
  ],
} as const;

/**
 * The pupil row fits its scroller exactly: a cell of 106 plus padding of 4 above and below is 114.
 * Four pupils need 4 * 112 + 3 * 40 + 8 = 576, within `maxW` 596, so the row stays centred; a
 * fifth makes 728 and it scrolls. `grpNoStudent` covers the same well as the scroller, and
 * `grpNostudy` has the rectangle of `study`, so each pair must be switched together.
 */
export const TeachersSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'st_bg_jpg', ...whole },
    {
      is: 'group',
      id: 'grpMaster',
      cx: 0,
      cy: -140,
      w: 320,
      h: 350,
      kids: [
        { is: 'RewardFigure', id: 'myRole', w: 320, h: 280 },
        { ...well, x: 30, y: 282, w: 260, h: 68 },
        { ...caption, id: 'myName', size: 22, cx: 0, y: 288 },
        {
          is: 'group',
          cx: 0,
          y: 316,
          layout: 'row',
          gap: 8,
          valign: 'middle',
          kids: [
            { ...caption, text: '战力' },
            { is: 'CombatNum', id: 'fntCombat', font: 'main_numb_1_fnt', scale: 0.8 },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnExpain', skin: rules, x: 22, y: 146, w: 56, h: 56 },
    {
      is: 'group',
      id: 'grpBtn',
      right: 16,
      y: 146,
      layout: 'column',
      gap: 14,
      kids: [
        { ...action, id: 'btnChat' },
        { ...action, id: 'btnDaily' },
        { ...action, id: 'btnLeval' },
      ],
    },
    { ...well, x: 12, bottom: 272, w: 616, h: 124 },
    {
      is: 'scroller',
      id: 'scrl',
      cx: 0,
      bottom: 276,
      maxW: 596,
      h: 114,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listStudent', layout: 'row', gap: 40, padding: 4, rowClass: 'TeacherStudentRender' }],
    },
    { is: 'group', id: 'grpNoStudent', x: 12, bottom: 272, w: 616, h: 124, kids: [{ ...empty, text: '还没有徒弟，去师父墙发布收徒信息吧' }] },
    { ...well, x: 12, bottom: 8, w: 616, h: 256 },
    study,
    { is: 'group', id: 'grpNostudy', x: 12, bottom: 46, w: 616, h: 204, kids: [{ ...empty, text: '暂无修行进度' }] },
    { ...value, id: 'lblDes', cx: 0, bottom: 18, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * `grpRole` shows a pupil and `grpDi` a vacant place; both fill the cell, so code shows one at a
 * time. The selection frame and the red dot lie outside these groups, come later to stay on top,
 * and start hidden.
 */
export const TeacherStudentRenderSkin = {
  w: 112,
  h: 106,
  kids: [
    {
      is: 'group',
      id: 'grpRole',
      ...whole,
      kids: [
        { is: 'DressfaceView', id: 'boxFace', cx: 0, y: 2, scale: 0.8 },
        { ...onPicture, id: 'lblPlayerName', size: 16, cx: 0, bottom: 0, align: 'center' },
        { ...onPicture, id: 'lblType', size: 18, cx: 0, y: 58, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'grpDi',
      ...whole,
      kids: [
        { is: 'image', src: 'sz_kuang_dk_png', cx: 0, y: 6, w: 72, h: 72 },
        { is: 'image', src: 'main_icn_tx_png', cx: 0, y: 2, scale: 0.8 },
        { is: 'image', id: 'imgNo', src: 'syxw_txt_kw_png', cx: 0, y: 30 },
      ],
    },
    { is: 'image', id: 'img_select', src: 'main_xzk_png', cx: 0, y: -2, w: 86, h: 86, visible: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 10, y: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The mark is 18 high on a bar of 14. Its group starts at `BAR_Y` - 2, so it stands out by 2 on
 * both sides: 66 to 84 over a bar from 68 to 82.
 */
const tick = { is: 'image', src: 'jbp_bar01_a_png', cx: 0, w: 6, h: 18 } as const;
/**
 * Starts just below the mark, which ends at 18. Give it an `id` after the spread, as both counts
 * are filled by code.
 */
const count = { ...value, size: 18, cx: 0, y: 20 } as const;
const counted = { ...caption, text: '日常任务', size: 16, cx: 0, y: 42 } as const;

/**
 * One reward point along the bars, with `txt` on the master's bar and `txt0` on the pupil's.
 * `imgEff` comes first so that it glows behind the chest, and both share a centre at y 32 (-6 + 38
 * and 2 + 30). `imgHas` takes no touch, so it does not block a tap on the chest below it.
 */
export const TeacherStudentStudyRenderSkin = {
  w: 90,
  h: 204,
  kids: [
    { is: 'image', id: 'imgEff', src: 'st_icn_bxxz_png', cx: 0, y: -6, w: 76, h: 76 },
    { is: 'image', src: 'jbp_icn_bx_png', cx: 0, y: 2, w: 60, h: 60 },
    { is: 'image', id: 'imgTip', src: 'icn_yd_png', right: 8, y: 0 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, y: 14, touch: false },
    { is: 'group', w: 90, y: BAR_Y.master - 2, kids: [tick, { ...count, id: 'txt' }, counted] },
    { is: 'group', w: 90, y: BAR_Y.pupil - 2, kids: [tick, { ...count, id: 'txt0' }, counted] },
  ],
} as const satisfies SkinData;

/**
 * The title is the name of a picture, not text as in other popups. The scroller is inset by 4 on
 * the four sides of the well, and its width of 503 is that of `TeacherTaskRenderSkin`.
 */
export const TeacherDailyTaskSkin = {
  w: 547,
  h: 666,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'st_title_rcrw_png', w: 547, h: 673 },
    { ...well, x: 18, y: 80, w: 511, h: 566 },
    {
      is: 'scroller',
      id: 'scrol',
      x: 22,
      y: 84,
      w: 503,
      h: 558,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'TeacherTaskRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * `imgHas` takes the place of `btnGoto`: its centre is at x 433.5 (251.5 + 182), and the button's
 * is at 433. Code should show one of them. `lbl_des` wraps at 160 and so ends at 178, short of the
 * rewards at 192. `listRwd` lies outside `grpBg`, so hiding or changing the group leaves the
 * rewards alone.
 */
export const TeacherTaskRenderSkin = {
  w: 503,
  h: 124,
  kids: [
    {
      is: 'group',
      id: 'grpBg',
      ...whole,
      kids: [
        { is: 'image', id: 'imgBg', src: '2ji_bg02_png', ...whole },
        { ...caption, id: 'lbl_des', size: 22, x: 18, cy: 0, w: 160, wrap: true, lineSpacing: 6 },
        { is: 'ScaleButton', id: 'btnGoto', skin: 'Button3Skin', label: '前往', right: 12, y: 54, w: 116, h: 52 },
        { ...value, id: 'lblLimit', size: 18, right: 12, y: 22, w: 116, align: 'center' },
        { is: 'image', id: 'imgHas', src: 'bq_ylq04_png', cx: 182, cy: 20 },
      ],
    },
    { is: 'list', id: 'listRwd', x: 192, y: 14, layout: 'row', gap: 18, scale: 0.82, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;
