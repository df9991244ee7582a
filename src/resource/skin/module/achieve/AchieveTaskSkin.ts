/*
 * Lays out the achievement page in three bands and the row of its task list. The stage band runs
 * from y 136 to 308, the level band from 316 to 500, and the list is tied to top 508 and bottom 8,
 * so a change in page height goes to the list alone. Several parts share one spot: the count, the
 * ready text and the finished text are centred in the same small group, and grpTip lies exactly on
 * the reward item. Whoever fills the page has to show the fitting one of those three texts and
 * hide the others.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The background of both framed bands. It has to stay the first kid of its group, because later
 * kids are drawn over earlier ones and it would otherwise cover the texts and pictures. Fields of
 * whole win over those of well, since they are spread last.
 */
const panel = { ...well, ...whole } as const;
/**
 * The dots start hidden and take no touches, so the arrow button under a dot still gets a tap
 * there. The place must be given after the spread: leftRed sets top 58, which replaces the -4 from
 * here and puts the dot near the upper right corner of the arrow at x 12, y 66.
 */
const dot = { is: 'image', src: 'icn_yd_png', w: 20, h: 20, top: -4, touch: false, visible: false } as const;
/**
 * The thin stroke keeps the figures readable where they lie on a bar, whose fill changes beneath
 * them. Uses that need another size or colour set it after the spread, as the row's counts do with
 * size 18.
 */
const number = { ...value, bold: true, stroke: 1.6 } as const;
/** The button that opens the list of all level rewards. */
const pictureButton = {
  kids: [
    { is: 'image', src: 'cj_btn_ckjl_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** From top to bottom: the stages, the achievement level, and the tasks. */
export const AchieveTaskSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'cj_bg_jpg', ...whole },
    {
      is: 'group',
      x: 12,
      y: 136,
      w: 616,
      h: 172,
      kids: [
        panel,
        {
          is: 'group',
          id: 'grpIcon',
          x: 74,
          y: 16,
          w: 140,
          h: 140,
          kids: [
            { is: 'image', src: 'cj_bg_dk_png', w: 140, h: 140 },
            { is: 'group', id: 'grpEff', w: 140, h: 140, touch: false },
            { is: 'image', id: 'img_godIcon', cx: 0, cy: 0, touch: false },
            { is: 'image', id: 'img_status', src: 'bq_ylq_png', cx: 0, cy: 0, touch: false },
            { is: 'image', id: 'img_selected', visible: false },
          ],
        },
        { is: 'image', id: 'img_godDes', x: 234, y: 18 },
        { is: 'image', id: 'img_barDes', x: 234, y: 62 },
        {
          is: 'group',
          x: 234,
          y: 118,
          w: 300,
          h: 24,
          kids: [
            { is: 'image', src: 'ghrw_bar_ac_png', w: 300, h: 24, grid: [3, 2, 25, 20] },
            { is: 'image', id: 'barEff', src: 'ghrw_bar_z_png', w: 300, h: 24, grid: [5, 6, 17, 5] },
            { is: 'group', id: 'barEff1', y: 12, touch: false },
            {
              is: 'group',
              cx: 0,
              cy: 0,
              layout: 'row',
              gap: 0,
              kids: [
                { ...number, id: 'lblCurCount' },
                { ...number, id: 'lblNxtCount' },
              ],
            },
          ],
        },
        {
          is: 'group',
          id: 'grp_get',
          x: 400,
          y: 20,
          w: 150,
          h: 32,
          kids: [{ is: 'label', text: '可升至贵族2级', right: 0, y: 6, size: 18, color: COLOR.good }],
        },
        { is: 'ScaleButton', id: 'arrowLeft', skin: 'ButtonLeft4Skin', x: 12, y: 66, w: 51, h: 40 },
        { is: 'ScaleButton', id: 'arrowRight', skin: 'ButtonRight4Skin', x: 553, y: 66, w: 51, h: 40 },
        { ...dot, id: 'leftRed', x: 42, top: 58 },
        { ...dot, id: 'rightRed', x: 584, top: 58 },
      ],
    },
    { is: 'image', src: 'll_line_png', cx: 0, y: 308, w: 560, h: 8, touch: false },
    {
      is: 'scroller',
      id: 'scroller',
      x: 12,
      w: 616,
      top: 508,
      bottom: 8,
      kids: [{ is: 'list', id: 'list_task', layout: 'column', gap: 6, virtual: true, rowClass: 'AchieveTaskRender' }],
    },
    {
      is: 'group',
      x: 12,
      y: 316,
      w: 616,
      h: 184,
      kids: [
        panel,
        {
          is: 'group',
          x: 24,
          y: 16,
          layout: 'row',
          gap: 16,
          valign: 'middle',
          kids: [
            { ...caption, id: 'lbl_cur', size: 22 },
            { is: 'image', src: 'jw_icn_jt02_png' },
            { ...caption, id: 'lbl_nxt', size: 22 },
          ],
        },
        { is: 'scroller', id: 'scro', x: 44, y: 54, w: 310, h: 118, kids: [{ is: 'list', id: 'list_cur', layout: 'column', gap: 4, rowClass: 'Prop3Render' }] },
        { is: 'GridItemView', id: 'itemView', x: 382, y: 18 },
        { is: 'group', id: 'grpTip', x: 382, y: 18, w: 90, h: 108 },
        { is: 'image', id: 'img_rwdTip', src: 'cj_bq_klq_png', x: 376, y: 12, touch: false },
        {
          is: 'group',
          x: 352,
          y: 144,
          w: 150,
          h: 24,
          kids: [
            {
              is: 'group',
              id: 'grpCount',
              cx: 0,
              layout: 'row',
              gap: 4,
              kids: [
                { ...number, text: '还差', color: COLOR.caption },
                { ...number, id: 'lbl_rwdCount' },
                { ...number, text: '点', color: COLOR.caption },
              ],
            },
            { ...number, id: 'lblGetRwd', text: '可领取', cx: 0, color: COLOR.good },
            { ...number, id: 'lblMax', text: '已全部领取', cx: 0, color: COLOR.quiet },
          ],
        },
        { is: 'ScaleButton', id: 'btn_get', skin: 'Button3Skin', label: '领取', x: 494, y: 116, w: 108, h: 46 },
      ],
    },
    { is: 'group', id: 'grp', x: 234, y: 136, w: 300, h: 30, touch: false, touchKids: false },
    { is: 'group', id: 'grpCenter', visible: false },
    { is: 'image', id: 'imgIcon', visible: false },
    { is: 'ScaleButton', id: 'btnRwd', skin: pictureButton, x: 528, y: 334, w: 64, h: 64 },
  ],
  // At the last level there is no next one to compare with, so the list moves to the middle.
  states: { rising: {}, top: { scro: { x: 24 } } },
} as const satisfies SkinData;

/**
 * A row of the task list, found through the rowClass of list_task. The empty bar and its fill
 * img_bar have the same place and size, 272 by 20 at x 110, so the fill's width against 272 is the
 * share that is done. The two buttons also have one common place, and the state picture overlaps
 * it, so only the one that fits the task may be visible. The description wraps at 350, ending at x
 * 460, which keeps it clear of the buttons at 482.
 */
export const AchieveTaskRenderSkin = {
  w: 616,
  h: 104,
  kids: [
    rowGround,
    { is: 'image', id: 'img_cell', src: 'color_2_png', x: 14, y: 12, w: 80, h: 80 },
    { is: 'image', id: 'img_icon', x: 20, y: 16, w: 68, h: 68, touch: false },
    { ...number, id: 'lbl_nums', right: 526, y: 66, size: 18, color: COLOR.white },
    { is: 'image', id: 'grpAct', src: 'cj_bq_mrsx_png', x: 0, y: 0 },
    { is: 'RichTextField', id: 'desc', x: 110, y: 18, w: 350, size: 20, color: COLOR.caption, wrap: true },
    { is: 'image', src: 'ghrw_bar_ac_png', x: 110, y: 66, w: 272, h: 20, grid: [3, 2, 25, 16] },
    { is: 'image', id: 'img_bar', src: 'ghrw_bar_z_png', x: 110, y: 66, w: 272, h: 20, grid: [5, 6, 17, 5] },
    { is: 'group', x: 110, y: 66, w: 272, h: 20, kids: [{ ...number, id: 'lbl_count', cx: 0, cy: 0, size: 18 }] },
    { is: 'label', id: 'lbl_reward', visible: false },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button4Skin', label: '前往', x: 482, y: 28, w: 118, h: 48 },
    { is: 'ScaleButton', id: 'btn_pull', skin: 'Button3Skin', label: '领取', x: 482, y: 28, w: 118, h: 48 },
    { is: 'image', id: 'state', src: 'bq_ylq_png', x: 494, y: 8 },
  ],
} as const satisfies SkinData;
