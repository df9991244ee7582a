/*
 * Layouts for the house tasks, for choosing who is sent on one, and for the achievements. The task
 * list opens with rows that carry needs, rewards and a state; the sending popup sets the chosen
 * places above a grid of candidates. Row and tile sizes are tied to the scrollers around them, so
 * the two have to change together. Many labels and overlays for different states lie on top of
 * each other and start visible, which leaves it to code to show the ones that apply.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godGridSize } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Later keys override it: btnRenew takes a width of 220, and btnAuto takes another skin.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/**
 * The width equals that of the scroller in the task list, so a row fills it from edge to edge.
 */
const ROW = { w: 556, h: 136 } as const;

/**
 * btnRenew has no label; its content is grpCost, which repeats the button's right, bottom, width
 * and height and is drawn over it. Move or resize both together. grpCost has touch and touchKids
 * off so that taps reach the button underneath. In the list, four rows of 136 with gaps of 4 take
 * 556, while five need 696, just over the 692 in view.
 */
export const WedTaskMainSkin = {
  w: 600,
  h: 880,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 600, h: 880 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 22,
      y: 84,
      w: 556,
      h: 692,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'WedTask1Render' }],
    },
    { ...value, id: 'lblCount', x: 40, bottom: 52 },
    { ...button, id: 'btnRenew', right: 40, bottom: 32, w: 220 },
    {
      is: 'group',
      id: 'grpCost',
      right: 40,
      bottom: 32,
      w: 220,
      h: 60,
      touch: false,
      touchKids: false,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgCost', w: 32, h: 32 },
            { ...onPicture, id: 'lblCost', size: 22, bold: true },
            { ...onPicture, text: '刷新', size: 24, bold: true },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Nearly everything has touch off, so a tap counts for the row; listRwd is left touchable for its
 * reward items. imgDoneBg comes right after the ground so that its tint lies under texts and
 * icons. lblTime, grpBar and lblAct compete for the right edge: the bar group covers y 14 to 126,
 * which includes the other two, so it can't be shown along with them without overlap. The fill is
 * inset by 4 on each side, 161 of 169.
 */
export const WedTask1RenderSkin = {
  ...ROW,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'rect', id: 'imgDoneBg', color: COLOR.good, alpha: 0.14, left: 6, right: 6, top: 6, bottom: 6, touch: false },
    { is: 'image', id: 'imgGrade', src: 'xw_icn_2_png', x: 12, y: 10, w: 48, h: 48, touch: false },
    { ...caption, id: 'lblName', x: 68, y: 22, size: 22, bold: true, touch: false },
    { is: 'list', id: 'listNeed', x: 14, y: 72, layout: 'row', gap: 6, rowClass: 'WedTypeRender', touch: false },
    { is: 'list', id: 'listRwd', x: 232, y: 71, layout: 'row', gap: 12, scale: 0.64, rowClass: 'GridTipsItemView' },
    { ...value, id: 'lblTime', right: 18, y: 26, size: 18, color: COLOR.highlight, touch: false },
    {
      is: 'group',
      id: 'grpBar',
      right: 16,
      y: 14,
      w: 169,
      h: 112,
      touch: false,
      touchKids: false,
      kids: [
        { ...value, id: 'lblLine', cx: 0, y: 0, size: 18 },
        { is: 'image', src: 'jw_bar_01_png', x: 0, y: 26, w: 169, h: 20, grid: [59, 16, 263, 2] },
        { is: 'image', id: 'imgBar', src: 'jw_bar_02_png', x: 4, y: 30, w: 161, h: 12, grid: [7, 5, 302, 3] },
        { ...onPicture, id: 'lblCount', cx: 0, y: 50, size: 18, color: COLOR.time },
      ],
    },
    { is: 'image', id: 'imgDone', src: 'xwhy_bq_wcrw_png', x: 244, y: 14, w: 76, h: 38, touch: false },
    { ...value, id: 'lblAct', right: 18, bottom: 16, size: 22, bold: true, color: COLOR.good, touch: false },
  ],
} as const satisfies SkinData;

/** The requirement of one place of a task. */
export const WedTypeRenderSkin = { w: 44, h: 44, touch: false, touchKids: false, kids: [{ is: 'image', id: 'imgIcon', ...whole }] } as const satisfies SkinData;

/**
 * The place cards are 210 high and start at 136, 14 below the top of their panel and 14 above its
 * end at 360. Across its 576, four cards with gaps of 12 take 556, while five would need 698.
 * lblNone lies in the middle of the scroller area and starts visible, so it has to be hidden once
 * there are candidates.
 */
export const WedTaskGodSkin = {
  w: 620,
  h: 900,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 620, h: 900 },
    { ...caption, id: 'lblName', cx: 0, y: 86, size: 24, bold: true },
    { ...well, x: 22, y: 122, w: 576, h: 238 },
    { is: 'list', id: 'listPlace', cx: 0, y: 136, layout: 'row', gap: 12, rowClass: 'WedTaskActRender' },
    { ...value, id: 'lblTime', cx: 0, y: 372, color: COLOR.highlight },
    {
      is: 'scroller',
      x: 22,
      y: 404,
      w: 576,
      h: 390,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listGod', layout: 'tile', columns: 5, gap: [3, 8], rowClass: 'WedTaskGodRender', virtual: true }],
    },
    { ...value, id: 'lblNone', text: '没有符合条件的女神', cx: 0, y: 560, size: 22, color: COLOR.quiet },
    { ...button, id: 'btnAuto', skin: 'Button4Skin', label: '一键派遣', x: 110, bottom: 32 },
    { ...button, id: 'btnSend', label: '开始任务', right: 110, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * Size and content come from the shared goddess grid, and grpAway is added after them so that its
 * dark cover lies on top of the cell. It starts visible: a candidate who is free needs it hidden.
 * lblAway is filled by code, under the fixed text.
 */
export const WedTaskGodRenderSkin = {
  ...godGridSize,
  kids: [
    ...godGridCell,
    {
      is: 'group',
      id: 'grpAway',
      x: 4,
      y: 4,
      w: 104,
      h: 102,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.72, ...whole },
        { ...onPicture, text: '已派出', cx: 0, y: 26 },
        { ...onPicture, id: 'lblAway', cx: 0, y: 56, size: 16, color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * touchKids is off, so a tap counts for the whole card and not for one of its pictures. The order
 * matters: ground, portrait, frame, then icons. The portrait is inset by 5 on each side, 120 of
 * 130, and the frame drawn after it covers its edge. imgAdd comes last and would lie over the
 * middle of a portrait if left visible; imgName starts hidden.
 */
export const WedTaskActRenderSkin = {
  w: 130,
  h: 210,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nscz_dk_3_png', ...whole },
    { is: 'image', id: 'imgGod', src: 'nscz_jy_2_png', x: 5, y: 5, w: 120, h: 200 },
    { is: 'image', id: 'imgFrame', src: 'nscz_zl_3_png', ...whole },
    { is: 'image', id: 'imgQuality', x: 4, y: 4, w: 48, h: 30 },
    { is: 'image', id: 'imgType', right: 6, bottom: 8, w: 36, h: 36 },
    { is: 'image', id: 'imgName', cx: 0, bottom: 10, visible: false },
    { is: 'image', id: 'imgAdd', src: 'tl_btn_+_png', cx: 0, cy: 0, w: 48, h: 48 },
  ],
} as const satisfies SkinData;

// ---- achievements ----

export const WedActiveSkin = {
  w: 600,
  h: 820,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 600, h: 820 },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 556,
      h: 706,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [5, 6], rowClass: 'WedActiveRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * Three tiles of 182 with two gaps of 5 give 556, exactly the width of the scroller, so a wider
 * tile would no longer fit three times. Three lines of 230 with gaps of 6 take 702 of its 706, so
 * nine tiles are in view at once. imgGet and imgDone are drawn over the item and both start
 * visible, so code has to choose between them. The name stays on one line within 170, because
 * wrapped text would run down into lblProgress at 190.
 */
export const WedActiveRenderSkin = {
  w: 182,
  h: 230,
  kids: [
    rowGround,
    { is: 'StarListView', id: 'starList', gap: 0, scale: 0.8, cx: 0, y: 8 },
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 56, touch: false, touchKids: false },
    { ...caption, id: 'lblName', x: 6, y: 158, w: 170, size: 18, align: 'center', multiline: false },
    { ...value, id: 'lblProgress', cx: 0, y: 190, size: 18 },
    { is: 'image', id: 'imgGet', src: 'xwhy_txt_djlq_png', cx: 0, y: 118, w: 116, h: 38, touch: false },
    { is: 'image', id: 'imgDone', src: 'bq_ylq04_png', cx: 0, y: 74, touch: false },
  ],
} as const satisfies SkinData;
