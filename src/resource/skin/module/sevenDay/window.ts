/*
 * Describes the seven day event: the main window, its day and type tabs, the progress track with
 * its marks, the reward popup and the opening show. The main window refers to the day cells, the
 * progress view and the list rows by class name and gives them their places. Progress, days, types
 * and tasks follow one another down the window, and just the task area stretches with its height.
 * Which lock, stamp, dot or selection is visible is not decided here.
 */
import type { SkinData } from '#engine';
import { closeButton } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, well, whole } from '#skin/common/pieces';

/**
 * Shared by the skin of a day and by the place it gets in the main window, so the two cannot drift
 * apart.
 */
const CELL = { w: 86, h: 108 } as const;
/**
 * Counts from 0. The step of 88 leaves 2 px between cells, and day 6 stands at 13 + 6 * 88 = 541
 * and ends at 627, which leaves the same 13 px margin on the right as on the left.
 */
const day = <N extends number>(i: N) => ({ is: 'SevenDayRender', id: `day${i}`, x: 13 + i * 88, y: 378, ...CELL }) as const;
/**
 * Spread first, so that an entry can replace a key; the second line does this with its white
 * colour.
 */
const slogan = { ...onPicture, bold: true, stroke: 3, color: COLOR.caption } as const;

/**
 * The well and the task scroller are held by top and bottom, so they grow with the window. At 1060
 * px the scroller is 1060 - 562 - 18 = 480 px high. The type tabs fit exactly five to a view: 5 *
 * 116 + 4 * 6 = 604.
 */
export const SevenDayGoalMainSkin = {
  w: 640,
  h: 1060,
  kids: [
    { is: 'image', src: 'qrhd_bg_01_jpg', ...whole },
    { ...slogan, text: '七日目标', x: 36, y: 52, size: 58 },
    { ...slogan, text: '完成每日目标，女神与你同行', x: 40, y: 134, size: 22, color: COLOR.white },
    { ...onPicture, id: 'lblTime', x: 40, y: 176 },
    { is: 'group', id: 'grpGoddess', x: 380, y: 10, w: 220, h: 250, kids: [{ is: 'RewardFigure', id: 'figure', x: 0, y: 0, w: 220, h: 250 }] },
    { is: 'SevenDayProgressView', id: 'progressView', x: 12, y: 232 },
    day(0),
    day(1),
    day(2),
    day(3),
    day(4),
    day(5),
    day(6),
    { ...well, x: 8, top: 494, w: 624, bottom: 10 },
    {
      is: 'scroller',
      x: 18,
      y: 502,
      w: 604,
      h: 54,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listBtn', layout: 'row', gap: 6, rowClass: 'SevenDayTypeRender' }],
    },
    {
      is: 'scroller',
      x: 16,
      top: 562,
      w: 608,
      bottom: 18,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listContent', layout: 'column', gap: 6, rowClass: 'SevenDayTaskRender' }],
    },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 48, h: 48, right: 10, y: 12 },
  ],
} as const satisfies SkinData;

/**
 * grpFilter holds the ground, the icon and the day's picture. Selection, lock, opening mark and
 * dot stay outside it, so an effect put on the group leaves them as they are. The selection
 * reaches 3 px beyond the cell, more than the 2 px gap between days.
 */
export const SevenDayRenderSkin = {
  ...CELL,
  kids: [
    {
      is: 'group',
      id: 'grpFilter',
      ...whole,
      kids: [
        { is: 'image', src: 'qrhd_bg_rq_png', ...whole },
        { is: 'image', id: 'imgIcon', cx: 0, y: 10, w: 66, h: 66 },
        { is: 'image', id: 'imgDay', src: 'qrhd_txt_d1t02_png', cx: 0, y: 80, w: 76, h: 24 },
      ],
    },
    { is: 'image', id: 'img_select', src: 'ns_select_png', left: -3, right: -3, top: -3, bottom: -3, touch: false },
    { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', cx: 0, y: 26, w: 34, h: 34, touch: false },
    { is: 'image', id: 'imgOpen', src: 'bq_mrkq_png', cx: 0, y: 30, w: 84, h: 30, touch: false },
    { ...redDot, id: 'imgRed', right: -2, top: -4 },
  ],
} as const satisfies SkinData;

/**
 * The tab button is untouchable and serves as the picture of the tab, so that a tap is left to the
 * row around it.
 */
export const SevenDayTypeRenderSkin = {
  w: 116,
  h: 50,
  kids: [
    { is: 'TabBtn', id: 'btn', skin: 'TabBtn6Skin', label: '主线', w: 116, h: 50, touch: false },
    { ...redDot, id: 'imgRed', right: 2, top: 0 },
  ],
} as const satisfies SkinData;

/**
 * Placed at x 12 in the main window, this width ends at 628 and leaves 12 px on the other side
 * too. Inside, the scroller ends at 98 + 510 = 608. Both bars and spMask start with the scroller's
 * width of 510; a longer track needs all three kept in step.
 */
const W = 616;
/** The progress track with its rewards. It is as wide as all of its marks, and scrolls. */
export const SevenDayProgressSkin = {
  w: W,
  h: 140,
  kids: [
    { ...well, x: 0, y: 0, w: W, h: 140 },
    { ...caption, text: '累积进度', x: 12, y: 12, size: 18 },
    { is: 'bitmapLabel', id: 'fntTotal', font: 'tarot_num_big_fnt', x: 12, y: 44, w: 74, align: 'center' },
    { is: 'ScaleButton', id: 'btnAll', skin: 'Button3Skin', label: '总览', x: 8, y: 94, w: 82, h: 36, fontSize: 18 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 98,
      y: 4,
      w: 510,
      h: 132,
      vertical: 'off',
      kids: [
        {
          is: 'group',
          id: 'grpProgress',
          h: 132,
          kids: [
            {
              is: 'group',
              id: 'grpBar',
              y: 100,
              h: 14,
              kids: [
                { is: 'image', id: 'img_di', src: 'ghrw_bar_ac_png', x: 0, y: 0, w: 510, h: 14, grid: [3, 2, 25, 20] },
                { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', x: 0, y: 0, w: 510, h: 14, grid: [5, 6, 17, 5] },
                { is: 'rect', id: 'spMask', w: 510, h: 14 },
              ],
            },
            { is: 'group', id: 'grpItem', x: 0, y: 6, h: 126 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * At the top of grpItem, which starts at y 6, a mark has its number at 106, over the bar that runs
 * from 100 to 114. The height of 124 fits the 126 px of that group.
 */
export const SevenDayProgressRenderSkin = {
  w: 76,
  h: 124,
  kids: [
    { is: 'GridItemView', id: 'itemView', x: 2, y: 6, scale: 0.8, touch: false },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, y: 22, w: 76, touch: false },
    { ...redDot, id: 'imgTip', x: 56, y: 0 },
    { ...onPicture, id: 'lblNum', cx: 0, y: 100, size: 18, bold: true, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The scroller keeps 14 px to the well on each side: 448 - 28 = 420 and 370 - 28 = 342. Both must
 * change with the well.
 */
export const SevenDayRewardSkin = {
  w: 480,
  h: 460,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '累积活跃度奖励', w: 480, h: 460 },
    { ...well, x: 16, y: 68, w: 448, h: 370 },
    {
      is: 'scroller',
      x: 30,
      y: 82,
      w: 420,
      h: 342,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: [18, 14], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;

/**
 * An untouchable holder, positioned and filled by id. In the opening show, first and second sit at
 * the origin of their parent, so moving grpbg1 or grpbg2 moves both. grpFigure ends up at 70 + 250
 * = 320, the middle of the 640 px width. The dark ground spreads over the whole skin, while the
 * holder of the show keeps its size and stays centred.
 */
const light = { is: 'group', touch: false, touchKids: false } as const;

/** The opening show of the event, as large as the stage. */
export const SevenDayOpenAlertSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'group', id: 'grpMask', ...whole, kids: [{ is: 'rect', color: 0, alpha: 0.8, ...whole }] },
    {
      ...light,
      cx: 0,
      cy: 0,
      w: 640,
      h: 1100,
      kids: [
        {
          ...light,
          id: 'grpbg1',
          x: 320,
          y: 380,
          kids: [
            { ...light, id: 'first1' },
            { ...light, id: 'second1' },
          ],
        },
        {
          ...light,
          id: 'grpbg2',
          x: 320,
          y: 510,
          kids: [
            { ...light, id: 'first2' },
            { ...light, id: 'second2' },
          ],
        },
        { ...light, id: 'grpGoddess', x: 70, y: 160, kids: [{ ...light, id: 'grpFigure', x: 250, y: 340 }] },
        { is: 'image', id: 'img_jgjl', src: 'qrhd_txt_jgjl_png', cx: 0, y: 760, w: 480, h: 110, touch: false },
        { is: 'image', src: 'click_area_close_png', cx: 0, y: 900, touch: false },
      ],
    },
  ],
} as const satisfies SkinData;
